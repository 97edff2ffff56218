using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Gifts that were won and not collected yet, kept so that no power cut takes them.</summary>
public static class OwedGifts
{
    const string Key = "user_owed_gifts";

    /// <summary>How many of each booster, by the template of the page that gives them.</summary>
    static Dictionary<string, int> All => CPlayerPrefs.GetRecord<Dictionary<string, int>>(Key) ?? [];

    /// <summary>The player has won a gift; its page is going to be shown.</summary>
    public static void Add(string page, int count) => Change(gifts => gifts[page] = gifts.GetValueOrDefault(page) + count);

    /// <summary>The player got it.</summary>
    public static void Remove(string page) => Change(gifts => gifts.Remove(page));

    /// <summary>0 when the player has none of that page to come.</summary>
    public static int CountOf(string page) => All.GetValueOrDefault(page);

    /// <summary>Opens what a game that ended too early left uncollected, one gift after the other.</summary>
    /// <param name="content">Makes way for them.</param>
    public static void Show(AbstractPanel screen, params Group[] content)
    {
        if (All.Keys.FirstOrDefault() is { } page)
            GiftPage.LayOver<BaseRewardPage>(screen, page, content).ShowRewardPage(CountOf(page), () => Show(screen, content));
    }

    static void Change(Action<Dictionary<string, int>> change)
    {
        var gifts = All;
        change(gifts);
        CPlayerPrefs.SetRecord(Key, gifts);
    }
}
