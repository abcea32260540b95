namespace Orvo.Game.Tests;

/// <summary>A panel whose file can't be read is missed alone.</summary>
public sealed class BrokenPanelTests : IDisposable
{
    readonly TestGame _game = new();
    readonly TempFolder _folder = new();

    [Theory]
    [InlineData("Header")]
    [InlineData("Footer")]
    [InlineData("CardMenu")]
    [InlineData("ChatWindow")]
    public void TheShellGoesOn(string panel)
    {
        string panels = Directory.CreateDirectory(Path.Combine(_folder.Path, "Prefab", "Controllers")).FullName;
        File.WriteAllText(Path.Combine(panels, $"{panel}.xml"), "<object");
        var world = _game.World;
        world.Templates.Folders.Insert(0, _folder.Path);
        world.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();

        Controller.Create();
        Controller.SetContentArea(spread: false, withAnimation: false);
        Controller.LoadScene("Home");
        world.Step();

        Assert.Equal("Home", Controller.SceneName);
        Assert.False(Controller.IsContentAreaSpread);
        Assert.Contains(world.Log.Entries, entry => entry.Message.Contains($"{panel}.xml:1", StringComparison.Ordinal));
        Assert.DoesNotContain(world.Log.Entries, static entry => entry.Message.Contains("Controller failed", StringComparison.Ordinal));
    }

    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
    }
}
