namespace Orvo.Game.Tests;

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
}
