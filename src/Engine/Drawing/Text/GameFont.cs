namespace Orvo.Engine;

/// <summary>The typeface that comes with the game, so that text is the same on every machine. tools/cut-font makes its files.</summary>
public static class GameFont
{
    public const string Family = "Noto Sans CJK JP";

    static readonly SKTypeface Regular = Read("Regular"), Bold = Read("Bold");

    public static SKTypeface Get(bool isBold) => isBold ? Bold : Regular;

    /// <summary>Reads a font. The file stays where it is, in the program's own memory: copying it would take longer than all the rest.</summary>
    static unsafe SKTypeface Read(string style)
    {
        var file = (UnmanagedMemoryStream)typeof(GameFont).Assembly.GetManifestResourceStream($"NotoSansCJKjp-{style}.otf")!;
        return SKTypeface.FromData(SKData.Create((nint)file.PositionPointer, (int)file.Length));
    }
}
