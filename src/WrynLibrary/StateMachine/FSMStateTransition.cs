/*
 * Names the two ends of a transition; records with equal names are equal.
 */
namespace WrynFramework;

[Serializable]
public sealed record FSMStateTransition<T>(string sourceStateName, string targetStateName);
