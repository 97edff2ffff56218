namespace WrynFramework;

/// <summary>State that several parts of screens share.</summary>
public interface IModel
{
    void OnInit();
}
