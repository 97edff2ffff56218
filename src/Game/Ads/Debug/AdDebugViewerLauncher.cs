/*
 * Clones the test button at start and makes the clone open and close the ad debug window. When the
 * model is missing, has no Button or the clone exists already, it only logs why. The window is
 * made at the first click, then hidden and shown again, and goes when this component is destroyed.
 */
using System.Numerics;
using Anvil;

namespace SdkAdapter.AdDebugViewer;

/// <summary>Puts a button for the advertisements' window beside the one of the developers' overlay.</summary>
public sealed class AdDebugViewerLauncher : Component
{
    const string c_LogTag = "[AdDebugViewer]", c_AdTestBtnPath = "Canvas/adTestBtn", c_NewBtnName = "adDebugBtn", c_BtnLabel = "AdDebug";

    AdDebugViewerPanel? m_Panel;

    protected override void OnStart()
    {
        if (Node.Find(c_AdTestBtnPath) is not { } model) Tell("adTestBtn not found, AdDebugViewer button creation skipped");
        else if (model.Get<Button>() is null) Tell("adTestBtn has no Button component, AdDebugViewer button creation skipped");
        else if (model.Parent!.Find(c_NewBtnName) is not null) Tell("adDebugBtn already exists, skip creation");
        else CreateButton(model);
    }

    /// <summary>
    /// The window was cloned under the stage's root and made persistent, so it has to be destroyed
    /// explicitly.
    /// </summary>
    protected override void OnDestroy() => m_Panel?.Node.Destroy();

    public void TogglePanel()
    {
        if (m_Panel is null)
        {
            m_Panel = AdDebugViewerPanel.Create(new AdsMgrSnapshotProvider());
            Tell("AdDebugViewerPanel created");
        }
        // A window just made is inactive, so the first click shows it.
        if (m_Panel.Node.Active) m_Panel.Hide();
        else m_Panel.Show();
    }

    void CreateButton(Node model)
    {
        var made = model.Clone(model.Parent);
        made.Name = c_NewBtnName;
        made.Rect.AnchoredPosition += new Vector2(model.Rect.Width + 10, 0);
        // Must come before TogglePanel is added, which it would otherwise remove as well. It keeps
        // the model's own action off the clone.
        made.Get<Button>()!.RemoveListeners();
        made.Get<Button>()!.Clicked += TogglePanel;
        if (made.GetBelow<Label>(includeInactive: true).FirstOrDefault() is { } label) (label.Text, label.Color) = (c_BtnLabel, new(0.18f, 0.56f, 0.85f));
        Tell("adDebugBtn created");
    }

    static void Tell(string message) => AdsMgr.S.Log(c_LogTag + message);
}
