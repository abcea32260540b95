namespace Orvo.Game.Tests;

using Orvo.Host;

public class TemplateFilesTests
{
    /// <summary>Whoever breaks a template reads here what is wrong, with file and line.</summary>
    [Fact]
    public void AllAreSound()
    {
        using var game = new TestGame();

        // Only the server reads the key text, and does so by itself.
        var mistakes = game.World.Templates.Check().Where(mistake => !mistake.Contains("GoosefishConstantData"));
        Assert.Equal("", string.Join('\n', mistakes));
    }

    /// <summary>Flat things are seen on a canvas only, others by a camera: without either the screen stays black.</summary>
    [Fact]
    public void ScenesCanBeSeen()
    {
        using var game = new TestGame();
        var templates = game.World.Templates;
        var black = Directory.EnumerateFiles(Path.Combine(ProgramFolders.Assets, "Scene"))
            .Select(static file => $"Scene/{Path.GetFileNameWithoutExtension(file)}")
            .Where(scene => !templates.Has<Canvas>(scene) && !templates.Has<Camera>(scene));
        Assert.Equal(["Scene/EmptyContent", "Scene/Map", "Scene/Start"], black.Order(StringComparer.Ordinal));
    }
}
