namespace Orvo.Art;

/// <summary>How a picture is made: one line of a file in <c>assets/Art/pictures</c>, or a card.</summary>
/// <param name="Path">as the game asks for it, without <c>img/</c> and ending</param>
/// <param name="Painter">the first word of the recipe</param>
/// <param name="Words">what the painter needs to know</param>
sealed record Recipe(string Path, int Width, int Height, string Painter, string[] Words)
{
    /// <summary>The word at a place, or one of the choices, picked by the path: so every id has its own picture.</summary>
    public string Word(int place, params ReadOnlySpan<string> choices) =>
        place < Words.Length ? Words[place] : new RandomStream(Path, "word " + place).Pick(choices);
}
