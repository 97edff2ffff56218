/*
 * Brings layout files from the layers folder into the menu. One named file is applied to the open
 * level, while the bulk import adds the files with new names to _layerEntries, shows that list and
 * opens the first of them. Both read through TryRead, which turns a failed read into null and a
 * message. LoadLayerEntry opens a layout once it is listed.
 */
namespace GameEditorScripts;

// Layouts from the drawing tool: one into the open level, or all of them into the list.
public sealed partial class TitleMenu
{
    [Bind] readonly Button importLayer = null!;
    [Bind] readonly Button importAllLayersBtn = null!;
    [Bind] readonly TextInput importLayerInput = null!;

    void OnImportLayerClick()
    {
        var name = EditorConfigMgr.NormalizeLevelName(importLayerInput.Text);
        var path = Path.Combine(Levels.LayersFolder, name + ".json");
        // The checks run in this order and the file is read in the last one, so
        // ApplyImportedLayout is reached just with a loaded config and a layout that could be
        // read.
        if (name.Length == 0) ShowToast("请输入文件名");
        else if (!File.Exists(path)) ShowToast($"未找到文件: {name}.json");
        else if (Levels.Config is null) ShowToast("关卡配置尚未加载");
        else if (TryRead(new(path, isLayer: true), out var problem) is not { } layout) ShowToast($"导入失败，{problem}");
        else
        {
            Levels.ApplyImportedLayout(layout);
            ShowToast("导入成功");
        }
    }

    void OnImportAllLayersClick()
    {
        if (!Directory.Exists(Levels.LayersFolder))
        {
            ShowToast("未找到Layers目录");
            return;
        }
        var known = _levelFileEntries.Concat(_layerEntries).Select(entry => entry.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
        List<LevelEntry> files = [.. EditorConfigMgr.ListFiles(Levels.LayersFolder).Select(path => new LevelEntry(path, isLayer: true))];
        if (files.Count == 0)
        {
            ShowToast("没有可导入的Layer文件");
            return;
        }
        // known.Add is false for a name that is listed already or was met earlier, so such files
        // are dropped without being read. ToLookup runs at once, so a remaining file is read a
        // single time however often found is used below.
        var found = files.Where(entry => known.Add(entry.Name)).ToLookup(entry => TryRead(entry, out _) is not null);
        var failed = string.Join("，", found[false].Select(entry => entry.Name + ".json"));
        if (!found[true].Any())
        {
            ShowToast(failed.Length > 0 ? $"导入失败文件: {failed}" : "没有新的Layer可导入");
            return;
        }
        _layerEntries = [.. _layerEntries.Concat(found[true]).OrderBy(entry => entry.Name, StringComparer.OrdinalIgnoreCase)];
        SetSource(LevelSourceMode.Layers);
        UpdateLevelsDropdownOptions();
        ShowToast($"导入完成，成功{found[true].Count()}个{(failed.Length > 0 ? $"，失败文件: {failed}" : "")}");
        LoadLevelEntry(found[true].First());
    }

    /// <summary>Opens a layout as a new level of its name, or goes on with what was made of it.</summary>
    void LoadLayerEntry(LevelEntry entry)
    {
        // A draft or level file of the same name wins over the layout, so that earlier work is
        // opened again instead of being started over.
        if (Levels.HasDraft(entry.Name) || IndexOf(_levelFileEntries, entry.Name) >= 0) LoadLevelFileInternal(entry.Name);
        else if (TryRead(entry, out _) is not { } layout) ShowToast($"导入失败: {entry.Name}");
        else if (Levels.Config is null) ShowToast("关卡配置尚未加载");
        else
            try
            {
                Levels.LoadLayout(entry.Name, layout);
            }
            catch (Exception exception) when (LevelEntry.IsUnreadable(exception))
            {
                Journal.Error($"[TitleMenu] 应用Layer失败({entry.Name}): {exception.Message}");
                ShowToast("草稿写入失败，未切换关卡");
                // Shows the state of Levels again, because the list may already point at the
                // layout that didn't open.
                Init();
            }
    }

    static LayerLayout? TryRead(LevelEntry entry, out string? problem)
    {
        problem = null;
        try
        {
            return entry.ReadLayout();
        }
        catch (Exception exception) when (LevelEntry.IsUnreadable(exception))
        {
            problem = exception is InvalidDataException ? exception.Message : "读取文件异常";
            Journal.Warning($"[TitleMenu] 读取布局失败({entry.Name}): {exception.Message}");
            return null;
        }
    }
}
