using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A bonus after a won level: a reel with boosters spins, and what it stops at can be had for an advertisement. The better the
/// draw, the longer it spins; meanwhile the machine turns from blue to purple and gold.
/// </summary>
public class SucceedSlotBtn : AbstractUIElement
{
    /// <param name="Weight">How often the tier is drawn.</param>
    sealed record RewardTier(string Name, int Weight, RewardRow[] Rows);

    /// <param name="Chance">How often the row is drawn in its tier.</param>
    sealed record RewardRow(int Chance, params (RewardType Type, int Count)[] Items);

    /// <param name="Rows">How many rows go by before the last one.</param>
    /// <param name="Run">Seconds of the run, and after it of each move until the reel stands.</param>
    protected readonly record struct Spin(int Rows, float Run, float Settle);

    const RewardType Hint = RewardType.Hint, Undo = RewardType.Undo, Shuffle = RewardType.Shuffle;

    static readonly RewardTier[] TierConfig =
    [
        new("低档", 50,
        [
            new(40, (Hint, 1), (Undo, 2)),
            new(40, (Hint, 2), (Undo, 1)),
            new(20, (Hint, 2), (Undo, 2)),
        ]),
        new("中档", 40,
        [
            new(25, (Shuffle, 1), (Hint, 1)),
            new(40, (Shuffle, 1), (Undo, 3)),
            new(20, (Shuffle, 2)),
            new(10, (Shuffle, 2), (Undo, 1)),
            new(5, (Shuffle, 2), (Hint, 1)),
        ]),
        new("高档", 10,
        [
            new(25, (Shuffle, 2), (Undo, 2)),
            new(40, (Shuffle, 2), (Undo, 3)),
            new(20, (Shuffle, 2), (Hint, 2)),
            new(10, (Shuffle, 2), (Undo, 5)),
            new(5, (Shuffle, 2), (Hint, 3)),
        ]),
    ];

    /// <summary>The machine by tier.</summary>
    public Picture[] looks = [];
    /// <summary>What it says about the middle and the high tier.</summary>
    public Node[] praise = [];

    [Bind("machine")] readonly MyButton btn = null!;
    [Bind("machine")] readonly Image btnIcon = null!;
    [Bind("machine/window/reel")] readonly Node connect = null!;
    [Bind("machine/ad")] readonly Node ad = null!;

    readonly List<SucceedSlotBtn_PropConnect> _rows = [];
    Action<(RewardType, int)[]>? _onBtnClick;
    (RewardType Type, int Count)[] _finalItems = [];
    Sequence? _scrollSequence;

    /// <summary>What was drawn: 0 to 2.</summary>
    public int TierIndex { get; private set; }

    protected virtual Spin[] Spins => [new(5, 1.08f, 0.36f), new(15, 1.76f, 0.4533333f), new(20, 2.7f, 0.8333333f)];
    /// <summary>When the machine shows that the tier is better than the lowest, and than the middle one.</summary>
    protected virtual float[] ShowTimes => [1.4f, 2.5f];

    /// <summary>Draws and spins.</summary>
    /// <param name="onBtnClick">Is told what was drawn when the player wants it.</param>
    public void Init(Action<(RewardType Type, int Count)[]> onBtnClick)
    {
        _onBtnClick = onBtnClick;
        var tier = GameData.S.IsSlotForceHighTier() ? 2 : PickByWeight(TierConfig, static tier => tier.Weight);
        GameData.S.RecordSlotTier(tier);
        Play(tier);
    }

    /// <summary>Spins a tier, for tests.</summary>
    public void TestPlayWithTier(int tier) => Play(tier);
    public void TestPlayLow() => Play(0);
    public void TestPlayMid() => Play(1);
    public void TestPlayHigh() => Play(2);

    // Steps that clips of the machine may call, too.
    public void EnableBtn() => btn.Interactable = ad.Active = true;
    public void PlaySoundMid() => AudioHelper.S.PlaySoundShoot("sound_slot_mid");
    public void PlaySoundHigh() => AudioHelper.S.PlaySoundShoot("sound_slot_high");

    public void SetAllSlotTierStyle(int tier)
    {
        foreach (var row in _rows) row.SetTierStyle(tier);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        btn.Clicked += () => _onBtnClick?.Invoke(_finalItems);
    }

    /// <summary>Lets the reel come to its end, with all moves after the run.</summary>
    /// <param name="end">Its last place.</param>
    protected virtual void Settle(Sequence spin, Node reel, float end, float duration)
    {
        const float overshootDistance = 40;
        spin.Append(reel.MoveLocalYTo(end + overshootDistance, duration).Ease(Ease.OutQuad))
            .Append(reel.MoveLocalYTo(end, duration).Ease(Ease.OutBounce));
    }

    void Play(int tier)
    {
        _scrollSequence?.Kill();
        TierIndex = tier;
        var spin = Spins[tier];
        Fill(TierConfig[tier].Rows, spin.Rows);
        Log.i($"[Slot] 档位: {TierConfig[tier].Name} | 最终奖励:{string.Concat(_finalItems.Select(static item => $" (id={item.Type}, num={item.Count})"))}");

        btn.Interactable = ad.Active = false;
        btnIcon.Picture = looks[0];
        foreach (var word in praise) word.Active = false;
        connect.LocalPosition = default;
        // It begins with a row of the template that keeps the secret.
        var end = _rows.Count * SucceedSlotBtn_PropConnect.Height;
        var passed = 0;
        _scrollSequence = new Sequence(this).Append(connect.MoveLocalYTo(0.85f * end, spin.Run).Ease(Ease.InQuad));
        Settle(_scrollSequence, connect, end, spin.Settle);
        for (var better = 1; better <= tier; better++)
        {
            var look = better;
            _scrollSequence.Call(ShowTimes[look - 1], () => ShowTier(look));
        }
        _scrollSequence.OnUpdate(_ =>
        {
            var row = (int)(connect.LocalPosition.Y / SucceedSlotBtn_PropConnect.Height);
            if (row <= passed) return;
            passed = row;
            AudioHelper.S.PlaySoundShoot("sound_slot_move");
        }).Then(() =>
        {
            EnableBtn();
            btn.Node.DoScalePop(1.08f, 0.4f).Then(() => btn.TryAddButtonIdle());
        });
    }

    /// <summary>The rows of the tier go by in turn. The last one is drawn, and never the one before it.</summary>
    void Fill(RewardRow[] rows, int count)
    {
        foreach (var row in _rows) row.Node.Destroy();
        _rows.Clear();
        for (var i = 0; i < count; i++) Add(rows[i % rows.Length]);
        var last = (count - 1) % rows.Length;
        int drawn;
        do drawn = PickByWeight(rows, static row => row.Chance);
        while (drawn == last);
        Add(rows[drawn]);
        _finalItems = rows[drawn].Items;
    }

    void Add(RewardRow row)
    {
        var node = Stage.Current.Assets.Template("SlotBtn_PropConnect").Clone(connect);
        _rows.Add(node.Get<SucceedSlotBtn_PropConnect>()!);
        node.LocalPosition = new(0, -_rows.Count * SucceedSlotBtn_PropConnect.Height, 0);
        _rows[^1].SetData(row.Items, 0);
    }

    /// <summary>It turns out to be better.</summary>
    void ShowTier(int tier)
    {
        btnIcon.Picture = looks[tier];
        foreach (var (i, word) in praise.Index()) word.Active = i == tier - 1;
        SetAllSlotTierStyle(tier);
        btn.Node.DoScalePop(1.12f, 0.4f);
        if (tier == 1) PlaySoundMid();
        else PlaySoundHigh();
    }

    static int PickByWeight<T>(T[] items, Func<T, int> weight) =>
        ListHelper.RandomByWeights([.. Enumerable.Range(0, items.Length)], [.. items.Select(weight)]);
}
