using Anvil;

namespace WrynFramework;

/// <summary>A part of a screen. Its fields marked with <see cref="BindAttribute"/> are set when it wakes.</summary>
public abstract class AbstractUIElement : Component, IView
{
    protected override void OnCreate() => UIBinding.Bind(this);
}
