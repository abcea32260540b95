namespace Orvo.Art;

/// <summary>The recipe of a picture: one line of a file in <c>assets/Art/pictures</c>, or a card.</summary>
/// <param name="Path">The path as the game asks for it, without <c>img/</c> and ending.</param>
/// <param name="Painter">The painter's name, the first word of the recipe.</param>
/// <param name="Words">The words after it, which tell the painter what to draw.</param>
sealed record Recipe(string Path, int Width, int Height, string Painter, string[] Words)
{
    /// <summary>Finds the word at a place, or else picks one of the choices by the path: so every id has its own picture.</summary>
    public string Word(int place, params ReadOnlySpan<string> choices) =>
        place < Words.Length ? Words[place] : new RandomStream(Path, "word " + place).Pick(choices);
}
