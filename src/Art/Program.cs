namespace Orvo.Art;

using SkiaSharp;

static class Program
{
    static int Main(string[] arguments)
    {
        if (arguments is ["--cards", var file, var width, .. var words])
        {
            CardSheet.Save(file, int.Parse(width, System.Globalization.CultureInfo.InvariantCulture), words);
            return 0;
        }
        if (arguments is ["--sounds", var folder])
        {
            SoundFiles.Write(folder);
            return 0;
        }
        var filter = arguments.Length > 2 ? arguments[2] : "";
        var pictures = VectorShape.Names.Where(name => name.Contains(filter)).Select(name => Layer.Draw(200, 200, canvas =>
        {
            var shape = VectorShape.Find(name)!;
            canvas.Clear(Tones.Hex("1D2746"));
            shape.Draw(canvas, name.StartsWith("ui") ? new SKRect(10, 10, 190, 120) : new SKRect(10, 10, 190, 190), SKColors.White, 2);
        })).ToList();
        ContactSheet.Save(ContactSheet.Draw(pictures, 100), arguments[1]);
        return 0;
    }
}
