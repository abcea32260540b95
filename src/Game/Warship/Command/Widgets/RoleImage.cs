namespace Orvo.WarshipCombat;

/// <summary>Gives the image beside it the picture of a guild role.</summary>
public sealed class RoleImage : Component
{
    /// <param name="name">The name of the role's picture. Null, or one that the game has no picture for, leaves the image empty.</param>
    public void Show(string? name)
    {
        var image = Object.Get<Image>()!;
        image.sprite = getSpriteRole(name);
        image.enabled = image.sprite != null;
    }

    static Picture? getSpriteRole(string? name) => GuildRole.PicturePath(name) is { } path ? World.The<Pictures>().Find(path) : null;
}
