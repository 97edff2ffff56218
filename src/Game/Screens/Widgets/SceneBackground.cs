using Anvil;
using WrynFramework;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>Shows the landscape that the current level is played in, on the node's image, and follows when it changes.</summary>
public sealed class SceneBackground : Component
{
    SceneInfo? _info;
    CancellationTokenSource? _cts;
    Node? _bgEffect;

    public void UpdateSceneWithLevel(int level)
    {
        _info = ConfigMgr.S.GetSceneInfo(level);
        UpdateScene();
    }

    /// <summary>Shows what there is at once, and the picture itself as soon as it is read.</summary>
    public void UpdateScene()
    {
        if (_info is null || Node.Get<Image>() is not { } image) return;
        CancelLoad();
        image.Picture = SceneMgr.S.LoadSceneImage(_info.sc);
        _cts = new();
        Load(image, _info.sc, _cts.Token).Forget();
        ShowEffect(_info.efName);
    }

    protected override void OnEnable()
    {
        EnumEventSystem.S.Register(GameEvent.SceneChange, OnSceneChange);
        if (_info is null) UpdateSceneWithLevel(LevelMgr.S.Level);
    }

    protected override void OnDisable()
    {
        CancelLoad();
        EnumEventSystem.S.UnRegister(GameEvent.SceneChange, OnSceneChange);
    }

    protected override void OnDestroy() => ShowEffect(null);

    /// <summary>What moves in the landscape, right above it, for the groups that have it.</summary>
    void ShowEffect(string? name)
    {
        if (_bgEffect is not null) EffectMgr.S.RecycleEffect(_bgEffect);
        _bgEffect = string.IsNullOrEmpty(name) || GameVersionMgr.S.GetBackgroundOrderTestGroup() is not (1 or 3) ? null : EffectMgr.S.AllocateEffectObj(name);
        if (_bgEffect is null) return;
        _bgEffect.SetParent(Node.Parent);
        _bgEffect.Index = Node.Index + 1;
        (_bgEffect.LocalPosition, _bgEffect.Scale) = (Node.LocalPosition, new(1));
        _bgEffect.SetAllLayer(Node.Layer);
    }

    static async Task Load(Image image, string? picture, CancellationToken token)
    {
        var loaded = await SceneMgr.S.LoadSceneImageAsync(picture, token);
        if (!token.IsCancellationRequested && image.Alive) image.Picture = loaded;
    }

    void OnSceneChange(int key, object[] args) => UpdateSceneWithLevel(LevelMgr.S.Level);

    void CancelLoad()
    {
        _cts?.Cancel();
        _cts = null;
    }
}
