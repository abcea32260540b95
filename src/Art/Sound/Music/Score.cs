namespace Orvo.Art;

/// <summary>A note of an instrument. Beats count from the start of the piece.</summary>
sealed record Note(Timbre Timbre, float Beat, float Beats, int Pitch, float Strength, float Pan = 0);

/// <summary>A stroke on a drum.</summary>
/// <param name="Pitch">The pitch, for drums that are tuned.</param>
sealed record Stroke(Drum Drum, float Beat, float Strength, int Pitch = 0);

sealed record Score(MusicDesign Design, int Bars, IReadOnlyList<Note> Notes, IReadOnlyList<Stroke> Strokes);
