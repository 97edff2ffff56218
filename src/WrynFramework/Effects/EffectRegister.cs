namespace WrynFramework;

/// <summary>Where a game fills pools for its effects at the start. None is pooled: each is loaded when it shows.</summary>
public static class EffectRegister
{
    public static void Register() { }
}
