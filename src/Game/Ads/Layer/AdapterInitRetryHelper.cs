using WrynFramework;

namespace SdkAdapter;

/// <summary>
/// Starts a service: gives each attempt a time, tries again where that is allowed, and reports the last failure once. A success
/// counts however late it comes, and all begins anew when the network is back. The main thread only.
/// </summary>
public sealed class AdapterInitRetryHelper
{
    public sealed class Config
    {
        public int maxAttempts = 1;
        /// <summary>Seconds that the attempt with this number gets, and that lie before the next one. 2, 4, 8 and so on by default.</summary>
        public Func<int, float>? delayEvaluator;
        public bool listenNetworkRecovery = true;
    }

    readonly Action m_StartAttempt, m_OnSuccess, m_OnFinalFailure;
    readonly Config m_Config;
    bool m_IsAttemptInFlight, m_Succeeded, m_NotifiedFailure, m_NetworkListenerRegistered;
    int m_TimerId = -1;

    public AdapterInitRetryHelper(Action startAttempt, Action onSuccess, Action onFinalFailure) : this(null, startAttempt, onSuccess, onFinalFailure) { }

    public AdapterInitRetryHelper(Config? config, Action startAttempt, Action onSuccess, Action onFinalFailure)
    {
        (m_StartAttempt, m_OnSuccess, m_OnFinalFailure) = (startAttempt, onSuccess, onFinalFailure);
        m_Config = config ?? new();
        m_Config.maxAttempts = Math.Max(m_Config.maxAttempts, 1);
        m_Config.delayEvaluator ??= attempt => attempt < 1 ? 0 : MathF.Pow(2, attempt);
        if (m_Config.listenNetworkRecovery) m_NetworkListenerRegistered = EnumEventSystem.S.Register(EventID.OnNetStateChange, OnNetStateChange);
    }

    /// <summary>Attempts begun so far.</summary>
    public int CurrentAttempt { get; private set; }

    bool HasAttemptsLeft => CurrentAttempt < m_Config.maxAttempts;

    public void Begin()
    {
        if (m_Succeeded || m_IsAttemptInFlight) return;
        if (!HasAttemptsLeft)
        {
            TriggerFailure();
            return;
        }
        if (m_NotifiedFailure && !m_Config.listenNetworkRecovery) return;
        CurrentAttempt++;
        m_IsAttemptInFlight = true;
        ScheduleNextAttempt(m_Config.delayEvaluator!(CurrentAttempt));
        m_StartAttempt();
    }

    /// <summary>The service has answered. A failure that comes after the attempt's time changes nothing any more.</summary>
    public void NotifyAttemptResult(bool success)
    {
        if (m_Succeeded || !success && !m_IsAttemptInFlight) return;
        m_IsAttemptInFlight = false;
        if (success)
        {
            CancelTimer();
            m_Succeeded = true;
            m_OnSuccess();
        }
        else if (HasAttemptsLeft) ScheduleNextAttempt(m_Config.delayEvaluator!(CurrentAttempt));
        else
        {
            CancelTimer();
            TriggerFailure();
        }
    }

    /// <summary>Begins again with the first attempt, unless the service runs.</summary>
    public void Restart()
    {
        if (m_Succeeded) return;
        CancelTimer();
        CurrentAttempt = 0;
        m_IsAttemptInFlight = m_NotifiedFailure = false;
        Begin();
    }

    /// <summary>Reports the last failure, unless that is done.</summary>
    public void TriggerFailure()
    {
        if (m_NotifiedFailure) return;
        m_NotifiedFailure = true;
        m_OnFinalFailure();
    }

    public void Dispose()
    {
        CancelTimer();
        if (m_NetworkListenerRegistered) EnumEventSystem.S.UnRegister(EventID.OnNetStateChange, OnNetStateChange);
        m_NetworkListenerRegistered = false;
    }

    void ScheduleNextAttempt(float delay)
    {
        CancelTimer();
        if (delay <= 0) OnTimer();
        else m_TimerId = Timer.S.Post2Really(_ => OnTimer(), delay);
    }

    void OnTimer()
    {
        m_TimerId = -1;
        if (m_Succeeded) return;
        m_IsAttemptInFlight = false;
        if (HasAttemptsLeft) Begin();
        else TriggerFailure();
    }

    void CancelTimer()
    {
        if (m_TimerId != -1) Timer.S.Cancel(m_TimerId);
        m_TimerId = -1;
    }

    void OnNetStateChange(int key, object[] args)
    {
        if (!m_Succeeded && GameUtility.IsOnLine()) Restart();
    }
}
