namespace Orvo.Gallery;

/// <summary>Makes a page of the gallery of any template, without a line of code: for a look at it while it is being written.</summary>
static class TemplatePage
{
    public static State Of(string path) => new(path, stage => Show(stage, path));

    public static IEnumerable<State> Search(string text) => World.Current.Templates.Paths
        .Where(path => path.Contains(text, StringComparison.OrdinalIgnoreCase) && !path.StartsWith("Animation/", StringComparison.Ordinal))
        .Order(StringComparer.Ordinal)
        .Select(Of);

    static IEnumerator<Wait> Show(Stage stage, string path)
    {
        var shown = Copy(stage, path);
        stage.World.Templates.Changed += _ =>
        {
            shown.Destroy();
            Stage.ClearErrors();
            shown = Copy(stage, path);
        };
        yield return Wait.Step;
    }

    static SceneObject Copy(Stage stage, string path)
    {
        var templates = stage.World.Templates;
        var log = stage.World.Log;
        int errors = log.Errors;
        var shown = templates.Has<Camera>(path) ? templates.Copy(path) : stage.Copy(path);
        if (shown is { Parent: null, Box: not null })
            shown.GetOrAdd<Canvas>();
        else if (shown.Box?.Size == Vector2.Zero)
            shown.Box.Fill(0, 0, 0, 0);

        // Copying finds most mistakes. Wrong text keys and states would show only later, or never.
        var named = log.Entries.Where(static entry => entry.Kind == "error").TakeLast(log.Errors - errors).Select(static entry => entry.Message);
        foreach (string mistake in templates.Check([path]).Except(named).ToList())
            log.Error(mistake);
        return shown;
    }
}
