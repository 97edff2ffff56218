namespace Tilewren.Content;

/// <summary>Something in a content file that its author has to mend.</summary>
sealed class ContentError(string message, int line = 1, int column = 1) : Exception(message)
{
    /// <summary>In the form in which the build shows errors with their place.</summary>
    public string At(string file) => $"{file}({line},{column}): error CONTENT: {Message}";
}
