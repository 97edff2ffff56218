using Anvil;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>
/// Gives out the landscapes. They come in an archive, which is unpacked into the player's folder at the first start; until then,
/// and where one is missing, a plain one stands in.
/// </summary>
[TAnvilSingletonName("Manager/SceneMgr")]
public sealed class SceneMgr : TAnvilSingleton<SceneMgr>
{
    /// <summary>A new number has the archive unpacked anew.</summary>
    const int SceneConfigVersion = 5;
    const int m_TextureCacheLimit = 2;

    static readonly string SceneCryptoKey = BuildSettings.Get("SceneKey");

    readonly Dictionary<string, Picture> m_TextureCache = [];
    /// <summary>The names in the cache; the one used last is the last.</summary>
    readonly List<string> m_CacheOrder = [];
    Dictionary<string, string> m_Configs = [];
    ResLoader? m_DefaultLoader;
    Picture? m_DefaultTexture;
    string m_Root = "";

    public void Init()
    {
        m_Root = PathHelper.persistentDataPath + "Scenes/";
        InitConfigs().Forget();
    }

    /// <summary>The landscape of that name, or the plain one.</summary>
    public Picture LoadSceneImage(string? fileName) => Cached(fileName) ?? AddTextureToCache(fileName, LoadImage(PathOf(fileName))) ?? LoadDefaultSceneImage();

    /// <summary>The same, with the file read on another thread. Who cancels gets the plain one.</summary>
    public async Task<Picture> LoadSceneImageAsync(string? fileName, CancellationToken token)
    {
        if (Cached(fileName) is { } known) return known;
        Picture? loaded = null;
        if (PathOf(fileName) is { } path)
            try
            {
                var bytes = await Task.Run(() => File.ReadAllBytes(path), token);
                token.ThrowIfCancellationRequested();
                loaded = Cached(fileName) ?? AddTextureToCache(fileName, Picture.Read(path, bytes));
            }
            catch (OperationCanceledException) { }
            catch (Exception e)
            {
                Log.e($"LoadImageAsync error: {e.Message}");
            }
        return loaded ?? LoadDefaultSceneImage();
    }

    public override void OnSingletonRelease()
    {
        base.OnSingletonRelease();
        ClearTextureCache();
        m_DefaultLoader?.Recycle2Cache();
        (m_DefaultLoader, m_DefaultTexture) = (null, null);
    }

    async Task InitConfigs()
    {
        if (ReadConfigs()) return;
        // None yet, or what a broken-off start left.
        UnZipConfigs();
        await Wait.NextFrame(Node.Destroyed);
        ReadConfigs();
    }

    bool ReadConfigs()
    {
        var path = $"{m_Root}config_{SceneConfigVersion}.json";
        if (!File.Exists(path)) return false;
        m_Configs = JsonHelper.ToObject<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];
        return m_Configs.Count > 0;
    }

    void UnZipConfigs()
    {
        var loader = ResLoader.Allocate("SceneMgr");
        if (loader.LoadSync("scene_bg_configs") is TextAsset archive) ZipUtility.Unzip(archive.bytes, m_Root, SceneCryptoKey);
        loader.Recycle2Cache();
    }

    string? PathOf(string? fileName) =>
        fileName is not null && m_Configs.TryGetValue(fileName, out var file) && File.Exists(m_Root + file) ? m_Root + file : null;

    static Picture? LoadImage(string? path)
    {
        try
        {
            return path is null ? null : Picture.Read(path, File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.e($"{path}: {e.Message}");
            return null;
        }
    }

    Picture? Cached(string? fileName)
    {
        if (fileName is null || !m_TextureCache.TryGetValue(fileName, out var picture)) return null;
        TouchCacheKey(fileName);
        return picture;
    }

    Picture? AddTextureToCache(string? fileName, Picture? picture)
    {
        if (fileName is null || picture is null) return null;
        m_TextureCache[fileName] = picture;
        TouchCacheKey(fileName);
        TrimTextureCache();
        return picture;
    }

    void TouchCacheKey(string fileName)
    {
        m_CacheOrder.Remove(fileName);
        m_CacheOrder.Add(fileName);
    }

    /// <summary>Throws away what was used longest ago. What a screen still shows waits for the next time.</summary>
    void TrimTextureCache()
    {
        while (m_CacheOrder.Count > m_TextureCacheLimit && m_CacheOrder.SkipLast(1).FirstOrDefault(name => !IsShown(m_TextureCache[name])) is { } oldest)
        {
            m_CacheOrder.Remove(oldest);
            m_TextureCache.Remove(oldest, out var gone);
            gone!.Dispose();
        }
    }

    void ClearTextureCache()
    {
        foreach (var picture in m_TextureCache.Values) picture.Dispose();
        m_TextureCache.Clear();
        m_CacheOrder.Clear();
    }

    static bool IsShown(Picture picture) => Stage.Current.Root.GetBelow<Image>(includeInactive: true).Exists(image => image.Picture == picture);

    Picture LoadDefaultSceneImage()
    {
        m_DefaultLoader ??= ResLoader.Allocate("SceneMgr_Default");
        return m_DefaultTexture ??= (Picture)m_DefaultLoader.LoadSync("scene_bg1")!;
    }
}
