using WrynFramework;

namespace MainGame;

/// <summary>Chooses what to say, so that nothing comes again before all else had its turn.</summary>
public static class Phrases
{
    /// <summary>One of the numbers by chance.</summary>
    /// <param name="history">What was said since the last full turn; the choice is added.</param>
    public static int Next(IReadOnlyCollection<int> all, List<int> history)
    {
        if (!all.Except(history).Any()) history.Clear();
        var phrase = ListHelper.Random([.. all.Except(history)]);
        history.Add(phrase);
        return phrase;
    }
}
