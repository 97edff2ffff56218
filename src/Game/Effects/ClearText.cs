using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The word for an emptied tray, drawn in three languages; all others get the English one.</summary>
public sealed class ClearText : Component
{
    public Node txt_en = null!;
    public Node? txt_es;
    public Node? txt_pt;

    public void SetText(AllLanguage language)
    {
        var word = language switch { AllLanguage.Spanish => txt_es, AllLanguage.Portuguese => txt_pt, _ => null } ?? txt_en;
        foreach (var node in new[] { txt_en, txt_es, txt_pt })
            if (node is not null) node.Active = node == word;
    }
}
