using Anvil;

namespace WrynFramework;

/// <summary>Shows how much memory is in use, and warns when it is too much. For developers.</summary>
[TAnvilSingletonName("[App]/MemoryMgr")]
public sealed class MemoryMgr : TAnvilSingleton<MemoryMgr>, IUpdate
{
    const float Megabyte = 1 << 20;

    // Limits in megabytes.
    public int m_MaxMemoryUse = 170;
    public int m_MaxHeapMemoryUse = 50;
    public bool m_DisplayOnGUI = true;

    bool m_ToldMemory, m_ToldHeapMemory;
    Label? m_Label;

    public void Init() => Log.i("InitMrmoryMgr");

    public void Update()
    {
        if (m_Label is null && !m_DisplayOnGUI) return;
        m_Label ??= OnScreenText.Add(Node, Color.White);
        m_Label.Text = m_DisplayOnGUI ? $"""
            Reserved：{ByteToM(Environment.WorkingSet)}M, TotalAllocated:{ByteToM(Allocated)}M
            Heap：{ByteToM(Heap)}M, HeadUsed:{ByteToM(HeapUsed)}M
            ResLoader:{ResLoader.activeResLoaderCount}, Res:{ResMgr.S.totalResCount}, AB:{AssetBundleRes.s_ActiveCount}
            """ : "";
    }

    /// <summary>Writes an error when a limit is passed, once until the figure has come back below it.</summary>
    public void MonitorMemorySize()
    {
        if (ByteToM(Environment.WorkingSet) > 0.7f * m_MaxMemoryUse)
            Tell(ref m_ToldMemory, ByteToM(Heap) > m_MaxMemoryUse, $"总内存超标告警 ！当前总内存使用量： {ByteToM(Allocated)}M");
        if (ByteToM(HeapUsed) > 0.7f * m_MaxHeapMemoryUse)
            Tell(ref m_ToldHeapMemory, ByteToM(HeapUsed) > m_MaxHeapMemoryUse, $"堆内存超标告警 ！当前堆内存使用量： {ByteToM(HeapUsed)}M");
    }

    static long Allocated => GC.GetGCMemoryInfo().TotalCommittedBytes;
    static long Heap => GC.GetGCMemoryInfo().HeapSizeBytes;
    static long HeapUsed => GC.GetTotalMemory(false);

    static float ByteToM(long byteCount) => byteCount / Megabyte;

    static void Tell(ref bool told, bool over, string message)
    {
        if (over && !told) Journal.Error(message);
        told = over;
    }
}
