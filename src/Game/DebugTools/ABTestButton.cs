/*
 * Carries a group's number from `InitGroup` to the click, where whoever set `OnItemClick` hears
 * which group was chosen.
 */
using Anvil;
using WrynFramework;

namespace GameScripts.DebugMode.Views;

/// <summary>Sets one group of a test.</summary>
public sealed class ABTestButton : Component
{
    int _index;

    public MyRichLabel? group;
    public MyButton? button;

    public int Index => _index;
    [NotAuthored] public Action<int>? OnItemClick { get; set; }

    public void InitGroup(int gr)
    {
        _index = gr;
        group?.Text = GetGroupText(gr);
    }

    /// <summary>
    /// 1 gives "A" and 8 gives "H"; a number outside that range gives an empty caption.
    /// </summary>
    public static string GetGroupText(int gr) => gr is >= 1 and <= 8 ? ((char)('A' + gr - 1)).ToString() : "";

    protected override void OnStart() => button?.Clicked += () => OnItemClick?.Invoke(_index);
}
