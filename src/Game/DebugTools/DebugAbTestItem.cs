/*
 * Clones one button per group into a test's row and passes each click on to `ABTestMgr`. The
 * longer `Init` stores title and key first, because both the click and the redrawing look the
 * group up by that key. The one-argument `Init` only dresses the row as a heading and leaves the
 * key empty.
 */
using Anvil;
using GameScripts.DebugMode.Views;

namespace MainGame;

/// <summary>A row that shows a test's group and sets another; or the heading of a section.</summary>
public sealed class DebugAbTestItem : Component
{
    static readonly Color Chosen = new(0, 1, 1);

    readonly List<ABTestButton> _items = [];
    string _key = "", _title = "";

    public Label? title;
    public Node? items;
    /// <summary>What the buttons are made from.</summary>
    public ABTestButton? button;
    public Node? background;
    public Label? TitleText;

    public void Init(string title)
    {
        background?.Active = true;
        TitleText?.Text = title;
    }

    public void Init(string title, string key, int lastGroup)
    {
        (_title, _key) = (title, key);
        // Groups count from 1, so a `lastGroup` of 3 makes A, B and C.
        for (var group = 1; group <= lastGroup; group++)
        {
            var made = button!.Node.Clone(items).Get<ABTestButton>()!;
            made.InitGroup(group);
            made.OnItemClick = OnItemClick;
            _items.Add(made);
        }
        Show(ABTestMgr.S.GetABTestGroup(key));
    }

    void OnItemClick(int group)
    {
        if (_key.Length == 0) return;
        ABTestMgr.S.SetAbTestGroup(_key, group);
        Show(group);
    }

    void Show(int group)
    {
        title?.Text = $"{_title}, Group: {GetGroups()}";
        foreach (var item in _items) item.Node.Get<Image>()?.Color = item.Index == group ? Chosen : Color.White;
    }

    /// <summary>
    /// A group outside 1 to 6, such as 0, reads "None".
    /// </summary>
    string GetGroups() => ABTestMgr.S.GetABTestGroup(_key) is >= 1 and <= 6 and var group ? ABTestButton.GetGroupText(group) : "None";
}
