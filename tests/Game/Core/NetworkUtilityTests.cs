namespace Orvo.Game.Tests;

using Orvo.Network;

public class NetworkUtilityTests
{
    [Theory]
    [InlineData("http://s/a", "http://s/a?k=v%20%C3%A9*")]
    [InlineData("http://s/a?b", "http://s/a?b&k=v%20%C3%A9*")]
    public void PairsAreAddedAndEscaped(string url, string expected) =>
        Assert.Equal(expected, NetworkUtility.AddQuery(url, new Dictionary<string, string> { ["k"] = "v é*" }));

    [Theory]
    [InlineData("http://s/a", "")]
    [InlineData("http://s/a?", "")]
    [InlineData("http://s/?a=1=2&b=%26&a=3", "a=3 b=&")]
    [InlineData("http://s/?a&&b=", "a= b=")]
    public void QueriesAreReadInOrder(string url, string expected) =>
        Assert.Equal(expected, string.Join(' ', NetworkUtility.GetQuery(url).Select(pair => $"{pair.Key}={pair.Value}")));

    [Fact]
    public void AddressesEndWithTheSession()
    {
        using var world = new World();
        world.Set(new ConstantData { afd = ["http", "://s"], asd = ["https://s"], add = ["/d/"] });
        Assert.Equal("http://s/d/home", NetworkManager.GetUri("home"));

        NetworkManager.SessionID = "s 1";
        NetworkManager.UserID = "7";
        Assert.Equal("https://s/d/help?id=x&PHPSESSID=s%201&opensocial_viewer_id=7", NetworkManager.GetUri("help?id=x", null, isSecure: true));
        Assert.Equal("http://s/d/?PHPSESSID=s%201&opensocial_viewer_id=7", NetworkManager.GetUri("", new Dictionary<string, string> { ["lost"] = "1" }));

        NetworkManagerSecured.Instance.OverrideFqdn = "";
        Assert.StartsWith("/d/home?", NetworkManager.GetUri("home"));
    }
}
