using System.Globalization;
using System.Reflection;
using System.Text;
using Anvil;

namespace MainGame;

/// <summary>
/// A developers' overlay that writes itself: each of its methods with an <see cref="ABTestBtnAttribute"/> becomes a button, and the
/// fields that their <see cref="ABTestTextAttribute"/>s name are shown with their values.
/// </summary>
public abstract class ABTestBase : Component
{
    const BindingFlags OwnMethods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>The watched fields and their labels, in the order in which they are shown.</summary>
    readonly List<(string Variable, string Label)> _variableText = [];

    protected Button? abTestBtn;
    protected Node? abTestObj;
    protected Label? abText;
    protected Label? debugText;
    protected bool m_Show;
    protected Node? btnGo;

    protected override void OnStart()
    {
        if (abTestBtn is null) AutoFindComponent();
        CreateBtns();
        RefreshABObjShow();
        abTestBtn?.Clicked += () =>
        {
            m_Show = !m_Show;
            RefreshABObjShow();
        };
    }

    public abstract void RefreshABText();
    public abstract void RefreshReportDebugText();

    public void RefreshABObjShow()
    {
        abTestObj?.Active = m_Show;
        // It is made before the saves are open: nothing is read until somebody looks.
        if (m_Show) RefreshAllText();
    }

    public void RefreshAllText()
    {
        RefreshABText();
        RefreshReportDebugText();
        AddText();
    }

    /// <summary>Appends the watched values.</summary>
    public void AddText()
    {
        if (abText is null || SaveDataMgr.S.GetData<GameData>() is not { } data) return;
        var lines = new StringBuilder(abText.Text).Append("\r\n");
        foreach (var (variable, label) in _variableText)
            if (typeof(GameData).GetField(variable) is { } field)
                lines.Append(CultureInfo.InvariantCulture, $"{label} : {field.GetValue(data)}\r\n");
        abText.Text = lines.ToString();
    }

    void AutoFindComponent()
    {
        abTestBtn = Node.Find("Canvas/adTestBtn")?.Get<Button>();
        abTestObj = Node.Find("Canvas/ABObj");
        abText = abTestObj?.Find("AbText")?.Get<Label>();
        debugText = abTestObj?.Find("DebugText")?.Get<Label>();
        btnGo = Node.Find("Canvas/ABObj/ListView/btnGo");
    }

    void CreateBtns()
    {
        if (btnGo is null) return;
        foreach (var method in GetType().GetMethods(OwnMethods))
        {
            foreach (var watched in method.GetCustomAttributes<ABTestTextAttribute>())
                if (!_variableText.Exists(known => known.Variable == watched.variableName)) _variableText.Add((watched.variableName, watched.text));
            if (method.GetCustomAttribute<ABTestBtnAttribute>() is not { } button) continue;
            var press = method.ReturnType == typeof(Task)
                ? (Action)(() => method.CreateDelegate<Func<Task>>(this)().Forget())
                : method.CreateDelegate<Action>(this);
            CreateBtn(string.IsNullOrEmpty(button.btnName) ? method.Name : button.btnName).Clicked += () =>
            {
                press();
                RefreshAfterClick().Forget();
            };
        }
    }

    /// <summary>Not inside the click: who hears of what it changed may still be on the way.</summary>
    async Task RefreshAfterClick()
    {
        await Wait.NextFrame(Node.Destroyed);
        RefreshAllText();
    }

    Button CreateBtn(string name)
    {
        var node = abTestBtn!.Node.Clone(btnGo);
        (node.Scale, node.LocalPosition, node.Angle) = (new(1), default, 0);
        node.Get<Image>()?.Color = Color.White;
        node.GetBelow<Label>(includeInactive: true).FirstOrDefault()?.Text = name;
        return node.Get<Button>()!;
    }
}
