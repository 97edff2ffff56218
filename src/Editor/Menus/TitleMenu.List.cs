/*
 * Keeps the lists of level files and imported layouts and shows one of them, cut down by a search
 * word and two number ranges. Source picks the list, UpdateLevelsDropdownOptions filters it into
 * _filteredLevelEntries, and the rows of the dropdown and the steps to the previous or next level
 * are indexes into that result. So a change of source, word, bounds or entries has to be followed
 * by that method before an index is used. Opening ends in LoadLayerEntry for a layout and in the
 * OnSkipLevel event for a level.
 */
namespace GameEditorScripts;

// The list of levels or layouts, its filters, and the way from one to the next.
public sealed partial class TitleMenu
{
    public const string FilterCountMinKey = "level_filter_count_min";
    public const string FilterCountMaxKey = "level_filter_count_max";
    public const string FilterLayersMinKey = "level_filter_layers_min";
    public const string FilterLayersMaxKey = "level_filter_layers_max";

    /// <summary>A bound that is off.</summary>
    const int NoBound = -1;

    [Bind] readonly Button skip = null!;
    [Bind] readonly Button lastLevel = null!;
    [Bind] readonly Button nextLevel = null!;
    [Bind] readonly LevelList levelsDropdown = null!;
    [Bind] readonly Button SearchBtn = null!;
    [Bind] readonly TextInput SearchInput = null!;
    [Bind] readonly TextInput countInput1 = null!;
    [Bind] readonly TextInput countInput2 = null!;
    [Bind] readonly TextInput layerInput1 = null!;
    [Bind] readonly TextInput layerInput2 = null!;
    [Bind] readonly Button toggleLevelSourceBtn = null!;
    [Bind] readonly Button switchModeBtn = null!;

    /// <summary>
    /// Entries of the last scan by path, from which ReloadLevelFileEntries takes over those that
    /// aren't stale.
    /// </summary>
    Dictionary<string, LevelEntry> _known = [];
    List<LevelEntry> _levelFileEntries = [], _layerEntries = [], _filteredLevelEntries = [];
    LevelSourceMode _currentLevelSource;
    string _levelSearchKeyword = "";

    List<LevelEntry> Source => _currentLevelSource == LevelSourceMode.Levels ? _levelFileEntries : _layerEntries;

    LevelSourceMode OtherSource => _currentLevelSource == LevelSourceMode.Levels ? LevelSourceMode.Layers : LevelSourceMode.Levels;

    void CreateList()
    {
        levelsDropdown.Chosen += index => LoadLevelEntry(_filteredLevelEntries[index]);
        lastLevel.Clicked += () => Step(-1, "已经是第一个文件");
        nextLevel.Clicked += () => Step(1, "已经是最后一个文件");
        skip.Clicked += OnSkipClick;
        SearchBtn.Clicked += () => Search(SearchInput.Text);
        SearchInput.Changed += Search;
        toggleLevelSourceBtn.Clicked += () => SwitchLevelSource(OtherSource);
        switchModeBtn.Clicked += SwitchLevelSourceWithReload;
        importLayer.Clicked += OnImportLayerClick;
        importAllLayersBtn.Clicked += OnImportAllLayersClick;
        // The filters come before the first fill, because they put the stored bounds into the
        // fields that the fill reads.
        BindFilter(countInput1, countInput2, FilterCountMinKey, FilterCountMaxKey);
        BindFilter(layerInput1, layerInput2, FilterLayersMinKey, FilterLayersMaxKey);
        PopulateLevelsDropdown();
    }

    void PopulateLevelsDropdown()
    {
        ReloadLevelFileEntries();
        UpdateLevelsDropdownOptions();
    }

    void ReloadLevelFileEntries()
    {
        _levelFileEntries = [.. EditorConfigMgr.ListFiles(Levels.LevelsFolder)
            .Select(path => _known.TryGetValue(path, out var entry) && !entry.IsStale ? entry : new(path, isLayer: false))];
        _known = _levelFileEntries.ToDictionary(entry => entry.LayerPath);
    }

    /// <summary>The designer asked for other levels.</summary>
    void ApplyLevelFilter()
    {
        UpdateLevelsDropdownOptions();
        AutoLoadAfterFilter();
    }

    /// <summary>
    /// Just the upper bound needs a test for NoBound: as a lower bound, -1 lets any count from zero
    /// up pass. With (-1, 40), 30 is in and 41 is out.
    /// </summary>
    static bool IsWithin(int value, (int Min, int Max) range) => value >= range.Min && (range.Max == NoBound || value <= range.Max);

    void UpdateLevelsDropdownOptions()
    {
        var tiles = (Bound(countInput1), Bound(countInput2));
        var layers = (Bound(layerInput1), Bound(layerInput2));
        // AsOrdered keeps the order of the source, on which the row numbers and Step rely. The
        // counts are read on several threads, and only for a range with a bound set, after the
        // name has matched.
        _filteredLevelEntries = [.. Source.AsParallel().AsOrdered().Where(entry => entry.Name.Contains(_levelSearchKeyword, StringComparison.OrdinalIgnoreCase)
            && (tiles == (NoBound, NoBound) || IsWithin(entry.TileCount, tiles)) && (layers == (NoBound, NoBound) || IsWithin(entry.LayersCount, layers)))];
        var isLayers = _currentLevelSource == LevelSourceMode.Layers;
        if (_filteredLevelEntries.Count > 0) levelsDropdown.Show(_filteredLevelEntries.ConvertAll(entry => entry.Name));
        else levelsDropdown.Show([isLayers ? "无Layer" : "无关卡"], canChoose: false);
        // Select gets -1 when the open level isn't among the filtered ones.
        levelsDropdown.Select(IndexOf(_filteredLevelEntries, CurrentLevelName));
        toggleLevelSourceBtn.Node.GetBelow<Label>()[0].Text = isLayers ? "显示关卡列表" : "显示Layer列表";
        switchModeBtn.Node.GetBelow<Label>()[0].Text = isLayers ? "切换到Levels" : "切换到Layers";
    }

    static int IndexOf(List<LevelEntry> entries, string name) => entries.FindIndex(entry => name.Equals(entry.Name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Goes on to the first listed level when the open one isn't listed. Unsaved work stays.</summary>
    void AutoLoadAfterFilter()
    {
        if (Levels is { Config: not null, HasUnsavedWork: false } && _filteredLevelEntries is [var first, ..] && IndexOf(_filteredLevelEntries, CurrentLevelName) < 0)
            LoadLevelEntry(first);
    }

    void LoadLevelEntry(LevelEntry entry)
    {
        var source = entry.IsLayer ? LevelSourceMode.Layers : LevelSourceMode.Levels;
        // The entry can come from the list that isn't shown, as with a typed name, so the list is
        // switched before it opens.
        if (source != _currentLevelSource)
        {
            SetSource(source);
            UpdateLevelsDropdownOptions();
        }
        if (entry.IsLayer) LoadLayerEntry(entry);
        else LoadLevelFileInternal(entry.Name);
    }

    void LoadLevelFileInternal(string name) => OnSkipLevel?.Invoke(name);

    void Step(int by, string atEnd)
    {
        // With three rows, a step of 1 from index 2 gives 3, which is past the end, so atEnd is
        // shown.
        var at = IndexOf(_filteredLevelEntries, CurrentLevelName);
        if (_filteredLevelEntries.Count == 0) ShowToast("没有可切换的关卡");
        else if (at < 0) ShowToast("当前关卡不在列表中");
        else if (at + by < 0 || at + by >= _filteredLevelEntries.Count) ShowToast(atEnd);
        else LoadLevelEntry(_filteredLevelEntries[at + by]);
    }

    /// <summary>Opens the typed level; a name without a file begins a new one.</summary>
    void OnSkipClick()
    {
        var name = EditorConfigMgr.NormalizeLevelName(level.Text);
        // The name is looked up in both whole lists, not in the filtered one. Level files come
        // first, so a level wins over a layout of the same name.
        if (name.Length == 0) ShowToast("请输入关卡名");
        else if (_levelFileEntries.Concat(_layerEntries).FirstOrDefault(entry => name.Equals(entry.Name, StringComparison.OrdinalIgnoreCase)) is { } entry) LoadLevelEntry(entry);
        else
        {
            SetSource(LevelSourceMode.Levels);
            UpdateLevelsDropdownOptions();
            LoadLevelFileInternal(name);
        }
    }

    /// <summary>
    /// Returns false and changes nothing while no layout has been imported.
    /// </summary>
    bool SwitchLevelSource(LevelSourceMode mode)
    {
        if (mode == LevelSourceMode.Layers && _layerEntries.Count == 0)
        {
            ShowToast("请先批量导入Layer");
            return false;
        }
        SetSource(mode);
        UpdateLevelsDropdownOptions();
        AutoLoadFirstEntry();
        return true;
    }

    void SwitchLevelSourceWithReload()
    {
        // The folder is read before the switch, so that the filter and the first entry come from
        // the fresh list.
        if (OtherSource == LevelSourceMode.Levels) ReloadLevelFileEntries();
        if (SwitchLevelSource(OtherSource))
            Journal.Info(_currentLevelSource == LevelSourceMode.Layers ? "[TitleMenu] 切换到 Layers 模式" : "[TitleMenu] 已重新加载 Levels 数据");
    }

    /// <summary>
    /// Changes just the state, so the caller has to refresh the list. A real change drops the
    /// search word; the field is cleared without notifying, since Search would otherwise filter and
    /// perhaps open a level in the middle of the switch.
    /// </summary>
    void SetSource(LevelSourceMode mode)
    {
        if (mode == _currentLevelSource) return;
        (_currentLevelSource, _levelSearchKeyword) = (mode, "");
        SearchInput.SetWithoutNotify("");
    }

    void AutoLoadFirstEntry()
    {
        if (_filteredLevelEntries is [var first, ..]) LoadLevelEntry(first);
        else ShowToast(_currentLevelSource == LevelSourceMode.Layers ? "没有可用Layer" : "没有可用关卡");
    }

    void Search(string text)
    {
        _levelSearchKeyword = text.Trim();
        ApplyLevelFilter();
    }

    /// <summary>Two fields with the bounds of a filter. A bound takes the other one along; no number switches it off.</summary>
    void BindFilter(TextInput min, TextInput max, string minKey, string maxKey)
    {
        foreach (var (input, key) in ((TextInput, string)[])[(min, minKey), (max, maxKey)])
        {
            input.SetWithoutNotify($"{StoredPreferences.GetInt(key, NoBound)}");
            input.Ended += _ =>
            {
                // If the bounds cross, the field just edited wins. With 50 and 30, an edit of the
                // lower one makes both 50, and an edit of the upper one makes both 30.
                var (from, to) = (Bound(min), Bound(max));
                if (from != NoBound && to != NoBound && to < from) from = to = Bound(input);
                foreach (var (field, name, value) in ((TextInput, string, int)[])[(min, minKey, from), (max, maxKey, to)])
                {
                    // Writes back what was understood, so text that is no number turns into -1 on
                    // screen and in the preferences.
                    field.SetWithoutNotify($"{value}");
                    StoredPreferences.SetInt(name, value);
                }
                ApplyLevelFilter();
            };
        }
    }

    static int Bound(TextInput input) => int.TryParse(input.Text, out var value) ? value : NoBound;
}
