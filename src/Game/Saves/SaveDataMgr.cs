using Vesko.MMKV;
using WrynFramework;

namespace MainGame;

/// <summary>Owns the one instance of each save record, loaded from the store when first asked for.</summary>
public sealed class SaveDataMgr : TSingleton<SaveDataMgr>
{
    readonly Dictionary<Type, BaseMMKVData> dataDic = [];

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        MMKV.Init();
        foreach (var type in RecordTypes) dataDic.Add(type, (BaseMMKVData)Activator.CreateInstance(type)!);
        InitData();
    }

    internal static IEnumerable<Type> RecordTypes => typeof(SaveDataMgr).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(BaseMMKVData)) && type.IsDefined(typeof(BindMMKVDataAttribute), false));

    /// <summary>The record of exactly this class; null when it isn't marked as one.</summary>
    public T? GetData<T>() where T : BaseMMKVData => (T?)dataDic.GetValueOrDefault(typeof(T));

    public void RefreshDataByDay() => Refresh(data => data.RefreshDataByDay(), nameof(RefreshDataByDay));
    public void RefreshDataByUpgrade() => Refresh(data => data.RefreshDataByUpgrade(), nameof(RefreshDataByUpgrade));

    /// <summary>Loads every record again from the store.</summary>
    internal void InitData()
    {
        foreach (var data in dataDic.Values) data.LoadAllFieldsFromMMKV();
    }

    void Refresh(Action<BaseMMKVData> refresh, string name)
    {
        foreach (var data in dataDic.Values)
            try
            {
                refresh(data);
            }
            catch (Exception e)
            {
                Log.e($"{name} data:{data} error:{e.Message}");
            }
    }
}
