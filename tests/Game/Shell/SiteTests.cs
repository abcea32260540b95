namespace Orvo.Game.Tests;

/// <summary>Both sides of a wide window show a site as soon as it is there, long before the board is seen.</summary>
public sealed class SiteTests
{
    [Theory]
    [InlineData("battle/start", "boss", "7", "Battle")] // the picture of its site comes from the server
    [InlineData("battle/start", "rival", "1", "Battle")]
    [InlineData("quest/line/start", "", "2", "Quest")]
    public void NoOtherOneIsThereBefore(string path, string kind, string number, string scene)
    {
        using var player = new SignedInGame();
        Controller.LoadUrl(NetworkManager.GetUri(path), new Dictionary<string, string> { ["kind"] = kind, ["number"] = number });
        var seen = new HashSet<string>();
        player.RunUntil(() =>
        {
            if (Controller.SceneName != scene)
                return false;
            var skies = player.World.All<Quad>().Where(static quad => quad is { IsRunning: true, order: <= -100 }).Select(static quad => quad.texture);
            var images = player.World.All<Image>().Where(static image => image is { IsRunning: true, aspect: Aspect.cover, Object.Box.Width: >= 320 })
                .Select(static image => image.sprite);
            seen.UnionWith(skies.Concat(images).OfType<Picture>().Select(static picture => picture.Name));
            return seen.Count > 0 && Controller.ProcessingState == Apps.Dialog.StateType.Idle;
        });
        Assert.Single(seen);
    }
}
