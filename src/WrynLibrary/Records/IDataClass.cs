using System.Text.Json.Serialization;

namespace WrynFramework;

/// <summary>A record that is kept whole in a file of its own, by a <see cref="DataClassHandler{T}"/>.</summary>
public class IDataClass
{
    protected readonly DataDirtyRecorder m_DirtyRecorder = new();

    [JsonIgnore]
    public bool isDirty => m_DirtyRecorder.GetIsDirty();

    public void SetDataDirty() => m_DirtyRecorder.SetIsDirty(true);
    public void ResetDataDirty() => m_DirtyRecorder.SetIsDirty(false);

    public override string ToString() =>
        string.Concat(GetType().GetFields().Select(field => $"[name={field.Name},value={field.GetValue(this)}]"));

    /// <summary>Fills a record that no file has.</summary>
    public virtual void InitWithDefaultData() { }
    public virtual void RefreshDataByDay() { }
    public virtual void OnDataLoadFinish() { }
}
