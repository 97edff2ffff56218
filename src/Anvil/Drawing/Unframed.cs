namespace Anvil;

/// <summary>
/// What lies below its node is drawn as far as the window reaches, and not only inside the virtual screen. What fills that screen
/// does so by itself: a landscape, or the dark behind a dialog.
/// </summary>
public sealed class Unframed : Component;
