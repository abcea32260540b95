namespace Orvo.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string _path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName(), "settings.json");
    readonly Log _log = new();

    [Fact]
    public void ValuesOfAllKindsComeBack()
    {
        var first = new Preferences(_path, _log);
        first.Set("count", 3);
        first.Set("volume", 0.8f);
        first.Set("full", 1f);
        first.Set("name", "Größe 勝利");

        var second = new Preferences(_path, _log);
        Assert.Equal((3, 0.8f, 1f, "Größe 勝利", "none"),
            (second.Get("count", 0), second.Get("volume", 0f), second.Get("full", 0f), second.Get("name", ""), second.Get("missing", "none")));
    }

    [Fact]
    public void ADamagedFileIsKeptAsideAndTheLastGoodOneIsUsed()
    {
        var first = new Preferences(_path, _log);
        first.Set("login", "old");
        first.Set("login", "new");
        File.WriteAllText(_path, "{\"login\":");

        var second = new Preferences(_path, _log);
        Assert.Equal("new", second.Get("login", ""));
        Assert.Equal("new", new Preferences(_path, _log).Get("login", ""));
        Assert.True(File.Exists($"{_path}.damaged"));
        Assert.Equal(1, _log.Errors);
    }

    [Fact]
    public void ANumberThatCanNotBeStoredSpoilsNoOther()
    {
        var first = new Preferences(_path, _log);
        first.Set("volume", 0.8f);
        first.Set("volume", float.NaN);
        first.Set("count", 3);
        Assert.Equal("""{"volume":0.8,"count":3}""", File.ReadAllText(_path));
    }

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_path)!, recursive: true);
}
