using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A face that is glad with the player when a tile turns the game around.</summary>
public sealed partial class GamePanel
{
    const float EmojiEffectLifeTime = 2, EmojiV2CooldownSeconds = 1;
    const int EmojiV2SortOrder = 1200;

    /// <summary>The faces of a level, one after the other and then from the start.</summary>
    static readonly int[] EmojiV2Sequence = [1, 2, 3, 3, 4];

    int m_EmojiV2TriggerCount;
    MahjongItem? m_LastEmojiV2TriggeredItem;
    double _nextEmojiTime;

    public void OnTaken(MahjongItem item, Vector3 place, bool turnsGame, int comingCombo)
    {
        if (turnsGame) OnMahjongClickedForCollectV2(item, place);
        // The word for the coming merge may appear where the player looks.
        if (comingCombo > 0 && GameVersionMgr.S.IsNewEncouragingLocation()) ShowEncourageWordAtPosition(comingCombo, place);
    }

    /// <summary>The tile that was taken from this place turned the game around.</summary>
    public void OnMahjongClickedForCollectV2(MahjongItem clicked, Vector3 clickedWorldPos)
    {
        var now = Stage.Current.Clock.Time;
        if (now < _nextEmojiTime || m_IsUsingProp || !GameVersionMgr.S.IsEmoji35TestGroup()) return;
        _nextEmojiTime = now + EmojiEffectLifeTime + EmojiV2CooldownSeconds;
        // A tile that was taken back and comes again gets the same face.
        if (clicked != m_LastEmojiV2TriggeredItem) m_EmojiV2TriggerCount++;
        m_LastEmojiV2TriggeredItem = clicked;
        var level = EmojiV2Sequence[(m_EmojiV2TriggerCount - 1) % EmojiV2Sequence.Length];
        Log.i("[EmojiV2]:", $"Trigger #{m_EmojiV2TriggerCount} emojiLevel={level}");
        PlayEmojiV2Effect(level, clickedWorldPos);
    }

    void PlayEmojiV2Effect(int level, Vector3 worldPos)
    {
        AudioHelper.S.PlaySoundShoot($"sound_emojiv2_{level}");
        EffectMgr.S.ShowUIEffectInPanel($"emojiv2_{level}", worldPos, EmojiEffectLifeTime, effectRoot, EmojiV2SortOrder);
    }

    void ResetEmojiState() => (m_EmojiV2TriggerCount, m_LastEmojiV2TriggeredItem, _nextEmojiTime) = (0, null, 0);
}
