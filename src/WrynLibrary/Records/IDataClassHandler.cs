/*
 * Lets code work with a handler without knowing its record type.
 */
namespace WrynFramework;

public interface IDataClassHandler
{
    void EnableAutoSave();
    void SetFileName(string fileName);
    void Load();
    void RefreshDataByDay();
    M? GetData<M>() where M : IDataClass;
    void SetData(IDataClass data);
}
