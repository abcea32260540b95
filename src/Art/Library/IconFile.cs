namespace Orvo.Art;

/// <summary>Writes the program's icon for Windows: an .ico file holds a picture for each size.</summary>
static class IconFile
{
    static readonly int[] sizes = [16, 24, 32, 48, 256];

    public static void Save(string file)
    {
        byte[][] pictures = [.. sizes.Select(Draw)];
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write((short)0);
        writer.Write((short)1); // icons, not mouse pointers
        writer.Write((short)sizes.Length);
        int start = 6 + 16 * sizes.Length;
        foreach (var (size, picture) in sizes.Zip(pictures))
        {
            writer.Write((byte)size); // 0 stands for 256
            writer.Write((byte)size);
            writer.Write((short)0);
            writer.Write((short)1); // colour plane
            writer.Write((short)32); // bits a pixel
            writer.Write(picture.Length);
            writer.Write(start);
            start += picture.Length;
        }
        foreach (byte[] picture in pictures)
            writer.Write(picture);
    }

    static byte[] Draw(int size)
    {
        using var picture = Layer.Draw(size, size, canvas => VectorShape.Find("ui/app-icon")!.Draw(canvas, SKRect.Create(size, size), SKColors.White));
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
