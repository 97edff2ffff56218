/*
 * Shows the open level's name, tile count and split into colours, and saves the level under the
 * typed name. Levels holds the shared state; Init copies it into the fields, and UpdateCount
 * follows changes of the layout. A colour with one pair takes 2 tiles and one with two pairs takes
 * 4, and UpdateCountText tells when the split and the tile count disagree. A new split goes out
 * through OnColorTypeChange, as this class keeps the numbers but doesn't colour the tiles.
 */
namespace GameEditorScripts;

/// <summary>Names the level and its colours, saves it, and lists the others.</summary>
public sealed partial class TitleMenu : AbstractUIElement
{
    [Bind] readonly TextInput level = null!;
    [Bind] readonly Label count = null!;
    [Bind] readonly TextInput colorType = null!;
    [Bind] readonly TextInput colorTypeInput2 = null!;
    [Bind] readonly Button updateColor = null!;
    [Bind] readonly Button saveLevelBtn = null!;
    [Bind] readonly Button revertBtn = null!;

    int _colorType2, _colorType4, _blocks;

    /// <summary>The designer asks for this level.</summary>
    public event Action<string>? OnSkipLevel;
    /// <summary>Colours with one pair, and with two.</summary>
    public event Action<int, int>? OnColorTypeChange;
    public event Action? OnRevert;
    public event Action<string>? OnShowToast;

    static EditorConfigMgr Levels => LevelEditor.Levels;

    public int ColorPair2 => _colorType2;
    public int ColorPair4 => _colorType4;

    public float GetMenuHeight() => 164;

    /// <summary>The name of the open level, or of the one that can't be read.</summary>
    static string CurrentLevelName => Levels.CurrentFileName ?? "";

    /// <summary>Shows the level that is open now.</summary>
    public void Init()
    {
        // Set before UpdateColorTypes, which writes the count text from it.
        _blocks = Levels.Config?.count ?? 0;
        level.SetWithoutNotify(CurrentLevelName);
        var (colors, colors4) = Levels.GetColorTypes();
        UpdateColorTypes(colors, colors4);
        PopulateLevelsDropdown();
    }

    /// <summary>The layout changed: at first every colour stands on one pair.</summary>
    public void UpdateCount(int tiles)
    {
        // An unchanged number keeps the split that the designer chose. A new one resets it: 48
        // tiles give 24 colours with one pair, and 7 give 3, which leaves a tile over and brings
        // the warning.
        if (tiles != _blocks)
        {
            _blocks = tiles;
            UpdateColorTypes(Math.Max(tiles, 0) / 2, 0);
            if (tiles > 0) OnColorTypeChange?.Invoke(_colorType2, _colorType4);
            if (tiles % 2 != 0) ShowToast("当前块数为奇数，色块数量可能不匹配");
        }
        UpdateCountText();
    }

    public void UpdateColorTypes(int colorType2, int colorType4)
    {
        (_colorType2, _colorType4) = (colorType2, colorType4);
        colorType.SetWithoutNotify($"{colorType2}");
        colorTypeInput2.SetWithoutNotify($"{colorType4}");
        UpdateCountText();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // This number follows from the other one and the tile count, so it can't be typed.
        colorTypeInput2.Interactable = false;
        updateColor.Clicked += OnUpdateColorClick;
        saveLevelBtn.Clicked += OnSaveClick;
        revertBtn.Clicked += () => OnRevert?.Invoke();
        CreateList();
    }

    void ShowToast(string text) => OnShowToast?.Invoke(text);

    void UpdateCountText()
    {
        if (Levels.Config is null)
        {
            count.Text = $"关卡无法读取: {CurrentLevelName}.json";
            return;
        }
        var total = 2 * _colorType2 + 4 * _colorType4;
        var problem = _blocks <= 0 || _blocks % 2 != 0 ? ", 地图无效"
            : total != _blocks ? ", 数量不匹配"
            : _colorType2 + _colorType4 > TileEditorUtil.MaxColors ? ", 色块种类超过上限" : "";
        count.Text = $"当前块数:{_blocks}, 2块色块:{_colorType2}, 4块色块:{_colorType4}, 合计:{total}{problem}";
    }

    /// <summary>Takes the typed number of colours with one pair; the other tiles get colours with two.</summary>
    void OnUpdateColorClick()
    {
        var isNumber = int.TryParse(colorType.Text, out var typed);
        // Counted as a long, so a huge typed number can't overflow. With 48 tiles, 20 typed leaves
        // 8, which makes 2 colours with two pairs; 21 leaves 6, which 4 doesn't divide, and is
        // refused.
        var rest = _blocks - 2L * typed;
        var problem = _blocks <= 0 ? "请先构建题板"
            : !isNumber || typed < 0 ? "请输入合法的2块色块数量"
            : rest < 0 ? "2块色块数量过多"
            : rest % 4 != 0 ? "剩余块数无法组成4块色块"
            : typed + rest / 4 > TileEditorUtil.MaxColors ? "色块种类不能超过41" : null;
        if (problem is not null)
        {
            ShowToast(problem);
            // Puts the numbers still in force back over the refused text.
            UpdateColorTypes(_colorType2, _colorType4);
            return;
        }
        // The rest lies between 0 and _blocks here, so the cast, which comes before the division,
        // loses nothing.
        UpdateColorTypes(typed, (int)rest / 4);
        OnColorTypeChange?.Invoke(_colorType2, _colorType4);
    }

    void OnSaveClick()
    {
        var name = EditorConfigMgr.NormalizeLevelName(level.Text);
        if (Levels.Config is not { } config) ShowToast("关卡尚未加载");
        else if (config.seeds?.Count > 1)
        {
            ShowToast("存在多个种子，无法保存。请先删除多余的种子");
            Journal.Warning($"[TitleMenu] 保存失败：存在 {config.seeds.Count} 个种子，只允许存在1个种子");
        }
        else if (name.Length == 0) ShowToast("请输入关卡名");
        else Save(name);
    }

    void Save(string name)
    {
        // Asked before saving, since afterwards the file is there in either case.
        var exists = File.Exists(Path.Combine(Levels.LevelsFolder, name + ".json"));
        try
        {
            Levels.SaveLevelAs(name);
        }
        catch (Exception exception) when (LevelEntry.IsUnreadable(exception))
        {
            Journal.Error($"[TitleMenu] 保存关卡失败: {exception.Message}");
            ShowToast("保存失败");
            return;
        }
        // The field takes the normalized name, and the new scan lists a file that was just made.
        level.SetWithoutNotify(name);
        PopulateLevelsDropdown();
        ShowToast(exists ? "保存成功，已覆盖同名文件" : "保存成功");
    }
}
