using System.Numerics;

namespace WrynFramework;

/// <summary>Calls each time a watched place passes a threshold on one axis. The callback says how far the next one lies.</summary>
public sealed class PositionTrigger
{
    public enum DirMode { X, Y, Z }

    public delegate Vector3 TargetPositionGetter();
    public delegate float OnTriggerActive();

    Vector3 m_TriggerPosition;
    TargetPositionGetter? m_PositionGetter;
    OnTriggerActive? m_OnTriggerActive;
    int INDEX;

    public void Init(Vector3 initTriggerPos, TargetPositionGetter positionGetter, OnTriggerActive callBack, DirMode dirMode)
    {
        (m_TriggerPosition, m_PositionGetter, m_OnTriggerActive) = (initTriggerPos, positionGetter, callBack);
        INDEX = (int)dirMode;
    }

    /// <summary>To be called once a frame.</summary>
    public void Update()
    {
        if (m_PositionGetter is null) return;
        var position = m_PositionGetter();
        while (IsPassTrigger(position))
        {
            var distance = m_OnTriggerActive?.Invoke() ?? 0;
            // A threshold that stays behind would call for ever.
            if (!(distance > 0)) return;
            AddTriggerOffset(distance);
        }
    }

    public void AddTriggerOffset(float value) => m_TriggerPosition[INDEX] += value;
    public bool IsPassTrigger(Vector3 targetPosition) => targetPosition[INDEX] >= m_TriggerPosition[INDEX];
}
