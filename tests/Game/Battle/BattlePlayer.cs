namespace Orvo.Battle.Tests;

using System.Runtime.CompilerServices;
using Orvo.Game.Tests;
using Orvo.Host;
using Orvo.Server;

/// <summary>Plays whole battles without a window.</summary>
sealed class BattlePlayer : IDisposable
{
    /// <summary>Twenty minutes at normal speed, which has 30 steps a second: more than the longest battle takes.</summary>
    const int MostSeconds = 600;

    readonly TestGame _game = new();

    public BattlePlayer(string script, int speed = -3)
    {
        Core.SystemData.SetBattleSpeed(speed);
        Battle = World.Templates.Copy("Scene/Battle").Get<BattleManager>()!;
        Battle.paramsJson = script;
        World.Log.Written += entry => IsRefused |= entry.Message.StartsWith("The battle can't be shown", StringComparison.Ordinal);
    }

    public BattleManager Battle { get; }

    public World World => _game.World;

    public IReadOnlyDictionary<string, object?> Facts => ((IFacts)Battle).Facts;

    /// <summary>The player was told that there is no battle to see.</summary>
    public bool IsRefused { get; private set; }

    public static SampleBattles Samples { get; } = new(new ServerOptions { DataFolder = Path.GetTempPath(), AssetsFolder = ProgramFolders.Assets, Seed = 1 });

    /// <summary>Plays on until a condition holds, or the battle hangs.</summary>
    public void Until(Func<bool> isSo, [CallerArgumentExpression(nameof(isSo))] string? condition = null) => World.RunUntil(isSo, MostSeconds, condition);

    public void PlayToEnd() => Until(() => Battle.IsOver);

    /// <summary>The board has the script's numbers, and nothing still counts as running.</summary>
    public void CheckBoard(IEnumerable<string> expected)
    {
        var facts = new Json(Json.Read(Json.Write(Facts)).Value);
        var units = facts["units"].Items.OrderBy(unit => unit["id"].Int)
            .Select(unit =>
                $"{unit["id"].Int} at {(unit["side"].Int, unit["cell"][0].Int, unit["cell"][1].Int)}: {unit["life"].Int} x{unit["stack"].Int}");
        Assert.True(expected.SequenceEqual(units), $"expected:\n{string.Join('\n', expected)}\nfound:\n{string.Join('\n', units)}");
        Assert.All(facts["running"].Members, counter => Assert.Equal(0, counter.Value.Int));
    }

    public void Dispose() => _game.Dispose();
}
