/*
 * Marks tiles of the selected colouring as face-down, with one number per tile in which 1 means
 * covered. The refresh button checks the wanted total and has CoverTiles spread it, while the
 * delete button clears every mark. Both go through FindSeed, which gives the level and colouring
 * or says why not, and Change, which stores the result and reports it. Init has to supply the
 * RandomMenu first, as the selection is read from there.
 */
using System.Globalization;
using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>Lays a number of the chosen colouring's tiles face-down, evenly over the middle layers.</summary>
public sealed class BackMenu : AbstractUIElement
{
    [Bind] readonly Button refresh = null!;
    [Bind] readonly Button delall = null!;
    [Bind] readonly TextInput totalBackTileCountInput = null!;
    [Bind] readonly Label backTileCountText = null!;

    RandomMenu? _randomMenu;

    public event Action<List<int>>? OnBackTypesUpdate;
    public event Action<string>? OnShowToast;

    public void Init(RandomMenu randomMenu)
    {
        _randomMenu = randomMenu;
        UpdateBackTileCountDisplay(0);
    }

    /// <summary>
    /// A colouring without a list counts as having none covered.
    /// </summary>
    public void UpdateBackTypes(EditorSeed seed) => UpdateBackTileCountDisplay(seed.types?.Count(type => type == 1) ?? 0);

    protected override void OnCreate()
    {
        base.OnCreate();
        refresh.Clicked += OnRefreshClick;
        delall.Clicked += OnDelAllClick;
    }

    void UpdateBackTileCountDisplay(int count)
    {
        // The share is taken of the selected colouring's list: 12 covered among 48 gives 25
        // percent. With no list, or an empty one, it is left out, which also avoids dividing by
        // zero.
        var share = _randomMenu?.GetSelectedSeed()?.types is { Count: > 0 } types
            ? string.Create(CultureInfo.InvariantCulture, $" ({(float)count / types.Count:P1})") : "";
        backTileCountText.Text = $"盖牌数量: {count}{share}";
    }

    void OnRefreshClick()
    {
        if (FindSeed("填充") is not var (level, seed)) return;
        // The check returns the problem, or null when the text holds a usable total.
        if (CoverTiles.ValidateTotalBackTileCount(level, totalBackTileCountInput.Text, out var total) is { } problem)
        {
            Refuse(problem, problem);
            UpdateBackTileCountDisplay(0);
            return;
        }
        // The plan is only written to the journal; AllocateBackTiles is given the level and the
        // total, not these counts.
        foreach (var (layer, count) in CoverTiles.CalculateLayerBackCounts(level, total)) Journal.Info($"[BackMenu] 层 {layer}: 计划分配 {count} 个盖牌");
        // A fresh seed is drawn at each click, so the same total can fall on other tiles.
        var types = CoverTiles.AllocateBackTiles(level, total, new SeededRandom(Stage.Current.Host.Random.Next()));
        if (types.Count == 0) Refuse("计算出的每层盖牌数量总和为0，无法分配盖牌", "计算出的每层盖牌数量总和为0，无法分配盖牌");
        Change(seed, types);
    }

    void OnDelAllClick()
    {
        // A new array is all zeros, so each of the level's tiles gets a 0 and lies face-up.
        if (FindSeed("清除") is var (level, seed)) Change(seed, [.. new int[level.count]]);
    }

    void Change(EditorSeed seed, List<int> types)
    {
        seed.types = types;
        Journal.Info($"[BackMenu] 已填充 types，总数: {types.Count}，盖牌数: {types.Count(type => type == 1)}");
        // The level is updated before the label, whose share is read through the menu's selection.
        // FindSeed has already made sure that the menu is there.
        LevelEditor.Levels.UpdateSeed(_randomMenu!.GetSelectedSeedIndex(), seed);
        UpdateBackTypes(seed);
        OnBackTypesUpdate?.Invoke(types);
    }

    /// <summary>The chosen colouring as the level has it. Without one it says why.</summary>
    (EditorLevelConfig, EditorSeed)? FindSeed(string purpose)
    {
        // A missing menu ends here too, so the lines below can use it unchecked.
        if (_randomMenu?.GetSelectedSeed() is null) return Refuse($"未选择种子，无法{purpose} types", "请先选择一个种子");
        if (LevelEditor.Levels.Config is not { seeds.Count: > 0 } level) return Refuse($"配置或种子为空，无法{purpose} types", "配置或种子为空");
        // Changes go to the colouring stored in the level under the selected index, not to the
        // object the menu returned.
        if (!level.seeds.TryGetValue(_randomMenu.GetSelectedSeedIndex(), out var seed)) return Refuse($"未找到对应的种子，无法{purpose} types", "未找到对应的种子");
        if (seed.seed <= 0) return Refuse($"种子无效，无法{purpose} types", "种子无效");
        return (level, seed);
    }

    (EditorLevelConfig, EditorSeed)? Refuse(string problem, string toast)
    {
        // The journal gets the full reason and the user the short one; the null lets FindSeed
        // refuse and return in one step.
        Journal.Warning($"[BackMenu] {problem}");
        OnShowToast?.Invoke(toast);
        return null;
    }
}
