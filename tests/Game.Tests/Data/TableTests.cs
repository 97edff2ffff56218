/*
 * Checks the tables in TableDataConfig: that they all load, how a level table is chosen by its
 * group, and the values two tables work out from a rule or a letter. Those values may differ from
 * call to call, so the tests match them against patterns.
 */
using System.Collections;
using System.Text.RegularExpressions;
using MainGame;
using TableDataConfig;

namespace Tilewren.Tests.Data;

public sealed class TableTests : GameDataTest
{
    [Fact]
    public void Every_table_is_there_and_its_rows_fill_their_fields()
    {
        // Found by reflection, so a new table is covered without being listed. The fixed count
        // fails if the filter misses one, and has to change when a table is added.
        var tables = typeof(LevelConfig).Assembly.GetTypes().Where(type => type is { Namespace: "TableDataConfig", IsSealed: true } && type.GetProperty("data") != null).ToList();
        Assert.Equal(24, tables.Count);
        foreach (var table in tables)
        {
            var rows = (IDictionary)table.GetProperty("data")!.GetValue(Activator.CreateInstance(table))!;
            Assert.NotEmpty(rows);
            // The first field is the key.
            Assert.All(rows.Keys.Cast<object>(), key => Assert.Equal(key, rows[key]!.GetType().GetFields()[0].GetValue(rows[key])));
        }
        // A table may have rows and still have complained while loading; the journal would show
        // it.
        Assert.Empty(Lines);
    }

    [Fact]
    public void A_level_table_is_found_by_its_group_or_is_that_for_everybody()
    {
        var tables = TableMgr.S.tableCfg;
        var table = tables.GetLevelConfig("_1_10_3_A");
        Assert.Same(tables.GetDataConfig<LevelConfig_1_10_3_A>(), table);
        Assert.Equal(30, table.Get(30)!.num);
        Assert.False(table.CheckAndGet(-1, out var none));
        Assert.Null(none);
        // A group without a table of its own gets LevelConfigA.
        Assert.IsType<LevelConfigA>(tables.GetLevelConfig("_nobody"));
    }

    /// <summary>
    /// "3_7" gives a number from 3 to 7, both included, and "&amp;" adds a second part. For
    /// "5_5&amp;a_1_2" that is 16 or 17, the sum of level 10, the first number 5, and 1 or 2. A
    /// malformed second part is dropped; a malformed first part makes the whole result null.
    /// </summary>
    [Theory]
    [InlineData("3_7", "[3-7]")]
    [InlineData("4_4", "4")]
    [InlineData("3_7&10_12", "[3-7] 1[0-2]")]
    [InlineData("5_5&a_1_2", "5 1[67]")]
    [InlineData("3_7&a_1", "[3-7]")]
    [InlineData("3_7&1_x", "[3-7]")]
    [InlineData("3_7&b_1_2", "[3-7]")]
    [InlineData("&1_2", null)]
    [InlineData("3_7_9", null)]
    [InlineData("x_7", null)]
    [InlineData(null, null)]
    public void A_comment_s_numbers_follow_its_rule(string? rule, string? expected)
    {
        // Repeated, since a single draw could miss a number outside the range.
        for (var i = 0; i < 20; i++)
        {
            var numbers = new LevelDanmuConfig().ParseConfigValue(rule, level: 10);
            if (expected == null) Assert.Null(numbers);
            else Assert.Matches($"^{expected}$", string.Join(' ', numbers!.Select(number => Regex.Match(number, "^<color=#FFED4E>(.*)</color>$").Groups[1].Value)));
        }
    }

    [Fact]
    public void Levels_without_figures_get_some_that_fit_their_letter()
    {
        var table = new OpenGameEncourageConfig();
        var row = table.data.Values.First();
        // A level file with its own row keeps its figures, whatever letter is given.
        Assert.Equal(row.X, table.GetEncourageData(row.level_file, "D").X);
        // "b", null and the empty text get 70.00 to 80.00 and a time from 2:00 to 3:59. "D", "A1"
        // and "AB" get 55.00 to 65.00 and 3:00 to 4:59.
        foreach (var (diff, easy) in (ReadOnlySpan<(string?, bool)>)[("b", true), (null, true), ("", true), ("D", false), ("A1", false), ("AB", false)])
        {
            var figures = table.GetEncourageData("nobody", diff);
            Assert.Matches(easy ? @"^(7\d\.\d\d|80\.00)$" : @"^(5[5-9]|6[0-4])\.\d\d|65\.00$", figures.X);
            Assert.Matches(easy ? @"^([23]:[0-5]\d)$" : @"^([34]:[0-5]\d)$", figures.A);
        }
    }
}
