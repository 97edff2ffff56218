using System.Numerics;
using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>The square of one colouring: chosen with a click, put elsewhere by dragging. The first one, "+", makes a new one.</summary>
public sealed class RandomSeed : Component, IPointerPress, IPointerClick, IPointerDrag
{
    public const int Add = -1;

    public Label seed = null!;
    public Image image = null!;
    public Color select, unselect, drag;

    RandomSeedLayout? _layout;
    Vector2 _dragOffset;
    bool _isMove, _isDragging, _isGenerating;

    public event Action<int>? OnRandomSeedClick, OnGenerationStarted;
    /// <summary>A run ended, with what was asked for or not.</summary>
    public event Action<int, bool>? OnGenerationFinished;
    public event Action<int, EditorSeed>? OnSeedUpdate;
    public event Action? ShowTopMessage;
    public event Action<string>? UpdateMessage, OnShowToast;

    static EditorConfigMgr Levels => LevelEditor.Levels;

    /// <summary>The place of the colouring in the level's list.</summary>
    public int Index { get; private set; }
    public EditorSeed Seed { get; private set; } = new();
    public bool IsSelect { get; private set; }

    /// <summary>Shows a colouring. An empty one is made first.</summary>
    public async Task Init(int key, EditorSeed value, CancellationToken cancel)
    {
        (Index, Seed) = (key, value);
        seed.Text = key == Add ? "+" : $"{key}";
        Node.Name = $"seed {seed.Text}";
        UpdateSelectSeed(false);
        if (key != Add && value.seed == -1) await UpdateSeed(cancel);
    }

    public void SetLayout(RandomSeedLayout layout) => _layout = layout;

    public void UpdateSelectSeed(bool selected)
    {
        IsSelect = selected && Index != Add;
        image.Color = IsSelect ? select : unselect;
    }

    /// <summary>Makes another colouring in place of this one.</summary>
    public Task UpdateSeed(CancellationToken cancel) => _isGenerating ? Task.CompletedTask : GenerateSeedAsync(cancel);

    public void PointerDown(PointerEvent pointer) => _isMove = false;
    public void PointerUp(PointerEvent pointer) { }

    public void PointerClick(PointerEvent pointer)
    {
        // A drag that ends on the square is no click.
        if (!_isMove) OnRandomSeedClick?.Invoke(Index);
    }

    public void DragStarted(PointerEvent pointer)
    {
        if (_layout is null || Index == Add) return;
        _isMove = _isDragging = true;
        _dragOffset = Node.Position.AsVector2() - pointer.PressPosition;
        image.Color = drag;
        _layout.StartDrag(this);
    }

    public void Dragged(PointerEvent pointer)
    {
        if (_isDragging) Node.Position = new(pointer.Position + _dragOffset, 0);
    }

    public void DragEnded(PointerEvent pointer)
    {
        if (!_isDragging) return;
        _isDragging = false;
        UpdateSelectSeed(IsSelect);
        _layout!.EndDrag(this);
    }

    async Task GenerateSeedAsync(CancellationToken cancel)
    {
        _isGenerating = true;
        var matched = false;
        ShowTopMessage?.Invoke();
        OnGenerationStarted?.Invoke(Index);
        try
        {
            // Colours that changed meanwhile want another colouring.
            SeedGenerationResult result;
            do result = await GenerateSeedInternal(cancel);
            while (Levels.GetColorTypes() != (result.Seed.color, result.Seed.color4));

            (Seed, matched) = (result.Seed, result.Matched);
            Levels.SetPendingSimulateInfo(Seed.seed, result.Info);
            OnSeedUpdate?.Invoke(Index, Seed);
            var outcome = matched ? "种子生成完成" : "未找到满足条件，使用最后一次结果";
            UpdateMessage?.Invoke(outcome);
            if (!matched) OnShowToast?.Invoke(outcome);
        }
        catch (OperationCanceledException) { }
        catch (Exception exception)
        {
            Journal.Error($"[RandomSeed] 生成种子失败: {exception}");
            OnShowToast?.Invoke("生成种子失败");
            UpdateMessage?.Invoke("生成种子失败");
        }
        await Wait.Seconds(0.25);
        _isGenerating = false;
        OnGenerationFinished?.Invoke(Index, matched);
    }

    /// <summary>Looks for a colouring on other threads, on a copy of the level.</summary>
    async Task<SeedGenerationResult> GenerateSeedInternal(CancellationToken cancel)
    {
        var generation = new SeedGeneration(Levels.CopyConfig()!, Levels.SeedFilter, new SeededRandom(Stage.Current.Host.Random.Next()));
        var run = Task.Run(() => generation.Run(cancel), cancel);
        while (!run.IsCompleted)
        {
            UpdateMessage?.Invoke($"正在生成种子... {generation.Tried}/{SeedGeneration.MaxLoop}");
            await Wait.NextFrame(cancel);
        }
        return await run;
    }
}
