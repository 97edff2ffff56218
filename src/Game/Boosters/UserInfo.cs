namespace GameScripts.Model;

/// <summary>What the player owns, and which one-time gifts were given.</summary>
public sealed class UserInfo
{
    public int coins;
    public int shuffle;
    public int hint;
    public int undo;
    public int revive;
    public int extra;
    public bool extraEverUsed;
    public bool hintUndoInited;
    public bool shuffleInited;
    public bool reviveInited;
    public bool extraInited;
    public bool hintPropUsed;
}
