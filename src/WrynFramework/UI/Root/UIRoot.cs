using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>The node below which all screens live. It knows which place in the stack comes next, and where hidden panels are parked.</summary>
public sealed class UIRoot : Component
{
    public const int FLOAT_PANEL_INDEX = 20000001;
    public const int GM_PANEL_INDEX = 20000000;
    public const int TOP_PANEL_INDEX = 10000000;
    const int Step = 10;
    const float ParkingStep = 1000;

    int m_AutoPanelOrder = 10;
    int m_TopPanelOrder = TOP_PANEL_INDEX;
    Vector3 m_NextFreePos = new(5000, 5000, 0);

    /// <summary>The parent of all open panels.</summary>
    public Node panelRoot { get; set; } = null!;
    /// <summary>Where panels are made. It is switched off, so that they don't wake before they have their ids.</summary>
    public Node hideRoot { get; set; } = null!;
    public Node effectRoot { get; set; } = null!;

    /// <summary>Below it all panels are drawn.</summary>
    public Canvas rootCanvas => Stage.Current.Root.Get<Canvas>()!;
    /// <summary>Sees the screens as the player does.</summary>
    public Camera uiCamera => Node.GetOrAdd<Camera>();
    /// <summary>The engine fits the screen into the window, so that a panel always has the same width.</summary>
    public CanvasScaler canvasScaler => new(scaleFactor: 1, matchWidthOrHeight: 0);
    public bool IsFitWidth => canvasScaler.matchWidthOrHeight == 0;

    public int RequireNextPanelSortingOrder(PanelType panelType) => panelType switch
    {
        PanelType.Bottom => 0,
        PanelType.Auto => m_AutoPanelOrder += Step,
        PanelType.Top => m_TopPanelOrder += Step,
        _ => m_AutoPanelOrder,
    };

    /// <summary>Only the newest place of a layer is given out again.</summary>
    public void ReleasePanelSortingOrder(int sortingIndex)
    {
        if (sortingIndex == m_AutoPanelOrder) m_AutoPanelOrder -= Step;
        else if (sortingIndex == m_TopPanelOrder) m_TopPanelOrder -= Step;
    }

    public Vector3 RequireNextFreePos() => m_NextFreePos += new Vector3(0, ParkingStep, 0);

    public void ReleaseFreePos(Vector3 pos)
    {
        if (pos.Y == m_NextFreePos.Y) m_NextFreePos.Y -= ParkingStep;
    }

    protected override void OnCreate() => Node.Persistent = true;
}
