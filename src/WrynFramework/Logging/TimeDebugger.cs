/*
 * Measures the seconds from StartRecord, which must come first, to each ShowCostTime, whose line
 * needs Log's Game category.
 */
using System.Diagnostics;

namespace WrynFramework;

/// <summary>Logs how long something took.</summary>
public sealed class TimeDebugger
{
    long m_StartTime;

    public void StartRecord() => m_StartTime = Stopwatch.GetTimestamp();

    public void ShowCostTime(string tag) => Log.Log_Game($"{tag} cost:{Stopwatch.GetElapsedTime(m_StartTime).TotalSeconds}");
}
