namespace WrynFramework;

/// <summary>A file on its way from the server. It is there when all of it has come and is what was expected.</summary>
public sealed class HotUpdateRes : NetRes
{
    public const string PREFIX_KEY = "HotUpdateRes:";

    string m_LocalPath = "";
    Func<byte[], bool>? m_Checker;

    public static HotUpdateRes Allocate(string name)
    {
        var res = ObjectPool<HotUpdateRes>.S.Allocate();
        (res.name, res.m_Url) = (name, "");
        return res;
    }

    /// <summary>To be called before the load.</summary>
    /// <param name="checker">Says of the bytes whether they are right.</param>
    public void SetUpdateInfo(string localPath, string url, Func<byte[], bool>? checker) => (m_LocalPath, m_Url, m_Checker) = (localPath, url, checker);

    public override void Recycle2Cache() => ObjectPool<HotUpdateRes>.S.Recycle(this);

    protected override object Read(byte[] bytes)
    {
        if (m_Checker?.Invoke(bytes) == false) throw new InvalidDataException("another file than expected");
        Directory.CreateDirectory(Path.GetDirectoryName(m_LocalPath)!);
        if (!IOHelper.WriteFile(m_LocalPath, bytes)) throw new IOException("the file can't be written");
        return m_LocalPath;
    }
}
