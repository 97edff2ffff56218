namespace Tilewren.Sound;

/// <summary>Something in a recipe that its author has to mend.</summary>
public sealed class RecipeError(string message, int line) : Exception(message)
{
    public int Line => line;
}
