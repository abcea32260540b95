namespace Orvo.Editors;

/// <summary>A row of race icons, one in each of its children. Races beyond the last child, and those without an icon, are not shown.</summary>
sealed class RaceIcons : Component
{
    /// <returns>The icon of a race; null for one that has none.</returns>
    public static Picture? Of(int race) => World.The<Pictures>().Find($"2DImage/Formation/Icon/Attribute_{race}");

    public void Show(IReadOnlyList<int> races)
    {
        Object.IsActive = races.Count > 0;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            var icon = Object.Children[i].Get<Image>()!;
            icon.sprite = i < races.Count ? Of(races[i]) : null;
            icon.Object.IsActive = icon.sprite != null;
        }
    }

    /// <summary>Copies a template that has an icon, and names it after the race that it shows.</summary>
    public static SceneObject Copy(string template, SceneObject parent, int race, string icon = "Icon")
    {
        var item = parent.World.Templates.Copy(template, parent);
        item.Name = $"{Races.OfIndex(race)}";
        item.Find<Image>(icon)!.sprite = Of(race);
        return item;
    }
}
