/*
 * Lays pictures out in a grid whose columns are equally wide, while each row is as tall as its
 * tallest picture after scaling. Draw computes the sheet's size from the same rows and heights
 * that it then paints with, so both must change together. Save writes a picture as PNG.
 */
namespace Orvo.Art;

/// <summary>Draws many pictures on one sheet, to look at them side by side.</summary>
static class ContactSheet
{
    static readonly SKColor ground = Tones.Hex("0E1530");

    public static SKImage Draw(IReadOnlyList<SKImage> pictures, int cell)
    {
        const int gap = 8;
        // Nine pictures give √14.4, rounded up to 4 columns. No pictures still give one. A cell
        // above 1592 makes the upper limit 0, and Clamp throws.
        int columns = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(pictures.Count * 1.6f)), 1, 1600 / (cell + gap));
        var rows = pictures.Chunk(columns).ToArray();
        int Height(SKImage picture) => (int)MathF.Round(picture.Height * Scale(picture));
        // Fits a picture into a box one cell wide and two high, enlarging small ones too: 448 x
        // 640 in a cell of 112 becomes 112 x 160.
        float Scale(SKImage picture) => Math.Min(cell / (float)picture.Width, cell * 2f / picture.Height);
        return Layer.Draw(columns * (cell + gap) + gap, rows.Sum(row => row.Max(Height) + gap) + gap, canvas =>
        {
            canvas.Clear(ground);
            int top = gap;
            foreach (var row in rows)
            {
                for (int i = 0; i < row.Length; i++)
                {
                    var area = SKRect.Create(gap + i * (cell + gap), top, row[i].Width * Scale(row[i]), Height(row[i]));
                    canvas.DrawImage(row[i], area, Layer.Shrink);
                }
                top += row.Max(Height) + gap;
            }
        });
    }

    public static void Save(SKImage picture, string file)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
