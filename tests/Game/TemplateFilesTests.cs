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

    /// <summary>Whatever fades or moves away begins as it was shown: else it jumps first.</summary>
    [Fact]
    public void WhatHidesBeginsAsItWasShown()
    {
        using var game = new TestGame();
        var jumps =
            from file in Directory.EnumerateFiles(Path.Combine(ProgramFolders.Assets, "Animation"), "*.xml", SearchOption.AllDirectories)
            let states = game.World.Templates.States(Path.ChangeExtension(Path.GetRelativePath(ProgramFolders.Assets, file), null))!
            from shown in states.States
            let hidden = states.Find(shown.Name.Replace("Show", "Hide").Replace("FadeIn", "FadeOut").Replace("Open", "Close"))
            where hidden >= 0 && states.States[hidden] != shown
            from start in states.States[hidden].Curves
            let end = Array.Find(shown.Curves, curve => curve.Channel == start.Channel)
            where end != null && end.Curve.Keys[^1].Value != start.Curve.Keys[0].Value
            select $"{Path.GetFileName(states.Path)}: {states.States[hidden].Name} {states.Channels[start.Channel].Of}";
        Assert.Equal(["Card: Hide Stance/Body", "Card: Hide Stance/Body/Flash"], jumps); // a card of the lane game flashes up as it falls
    }
}
