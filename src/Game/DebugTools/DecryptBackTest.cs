/*
 * Reads one packaged level file, decrypts it, parses the JSON and logs the tiles' extent and
 * positions. A missing file, a failed decryption and unusable JSON each log an error and end the
 * run. The first pass over the layers gathers the bounds while logging tile counts; the second
 * lists each tile in sorted order.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Writes what a packaged level file holds into the journal, when the button beside it is pressed.</summary>
public sealed class DecryptBackTest : Component
{
    const string FileName = "Res/FileMode/LevelData/backTest.txt";

    protected override void OnStart() => Node.Get<Button>()?.Clicked += DecryptAndAnalyze;

    public void DecryptAndAnalyze()
    {
        var path = PathHelper.streamingAssetsPath + FileName;
        if (!File.Exists(path))
        {
            Journal.Error("文件不存在: " + path);
            return;
        }
        // Null and empty text both count as a failed decryption.
        if (CryptoUtility.DecryptLevel(File.ReadAllBytes(path), Constants.LevelCryptoKey) is not { Length: > 0 } json)
        {
            Journal.Error("解密失败");
            return;
        }
        Journal.Info("解密后的 JSON:\n" + json);
        if (JsonHelper.ToObject<LevelInfo>(json)?.layers is not { } layers)
        {
            Journal.Error("JSON 解析失败");
            return;
        }

        // Each bound starts at the opposite extreme, so the first tile replaces them all.
        int minRow = int.MaxValue, maxRow = int.MinValue, minCol = int.MaxValue, maxCol = int.MinValue, maxLayer = int.MinValue;
        foreach (var (layer, tiles) in layers)
        {
            Journal.Info($"Layer {layer}: {tiles.Count} tiles");
            foreach (var tile in tiles)
            {
                (minRow, maxRow) = (Math.Min(minRow, tile.x), Math.Max(maxRow, tile.x));
                (minCol, maxCol) = (Math.Min(minCol, tile.y), Math.Max(maxCol, tile.y));
                // Updated per tile, so a layer without tiles doesn't raise it.
                maxLayer = Math.Max(maxLayer, layer);
            }
        }
        Journal.Info("=== 坐标范围分析 ===");
        // Both ends count: rows 2 to 5 make 5 - 2 + 1 = 4.
        Journal.Info($"minRow: {minRow}, maxRow: {maxRow} (行数: {maxRow - minRow + 1})");
        Journal.Info($"minCol: {minCol}, maxCol: {maxCol} (列数: {maxCol - minCol + 1})");
        Journal.Info($"maxLayer: {maxLayer}");
        Journal.Info("\n=== 各层坐标详情 ===");
        foreach (var (layer, tiles) in layers.OrderBy(pair => pair.Key))
        {
            Journal.Info($"\nLayer {layer}:");
            foreach (var tile in tiles.OrderBy(tile => tile.x).ThenBy(tile => tile.y)) Journal.Info($"  ({tile.x}, {tile.y}) group={tile.group}");
        }
    }
}
