namespace Orvo.Shell;

/// <summary>Makes screens from their templates, or a placeholder: since pages name them, there may be none of that name.</summary>
static class ScreenBuilder
{
    public static void BuildScene(string name) => Build($"Scene/{name}");

    public static void Build(string template)
    {
        if (World.Current.Templates.Has(template))
            World.Current.Templates.Copy(template);
        else
            Placeholder.Show(template, Controller.PageParams.Text);
    }
}
