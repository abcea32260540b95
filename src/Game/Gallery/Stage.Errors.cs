namespace Orvo.Gallery;

/// <summary>The errors of a page, which are written on it.</summary>
public partial class Stage
{
    internal static void ClearErrors() => World.Current.Find("/Errors")?.Destroy();

    static void ShowError(Log.Entry entry)
    {
        if (entry.Kind != "error")
            return;
        var canvas = World.Current.Find("/Errors") ?? NewErrors();
        if (canvas.Find<Text>("Text") is { } text) // not yet there when its own template is to blame
            text.text = $"{text.text}\n{entry.Message}".TrimStart();
    }

    static SceneObject NewErrors()
    {
        var canvas = new SceneObject("Errors") { IsKept = true };
        canvas.Add<Canvas>().order = 30000;
        World.Current.Templates.Copy("Prefab/Gallery/Errors", canvas).Name = "Text";
        return canvas;
    }
}
