namespace Orvo.Gallery;

using Orvo.Host;

/// <summary>Shows states one after another, each in a world of its own.</summary>
sealed class GalleryRunner(GameHost host)
{
    /// <summary>Steps after which fades, slides and numbers that run have come to rest.</summary>
    const int Settling = 90;

    /// <summary>The longest wait for the server: on a busy computer it takes its time to draw a picture.</summary>
    static readonly TimeSpan Timeout = TimeSpan.FromMinutes(1);

    /// <summary>Saves a picture of each state that a search finds.</summary>
    /// <returns>The number of states that could not be reached or logged an error.</returns>
    public int Save(string search, string folder)
    {
        var states = State.Search(search);
        if (states.Count == 0)
        {
            Console.Error.WriteLine(State.Missing(search));
            return 1;
        }

        int failed = 0;
        foreach (var state in states)
        {
            bool isReady = Open(state);
            host.Save(Path.Combine(folder, $"{state.Name.Replace('/', '-')}.png"));
            if (isReady && host.World.Log.Errors == 0)
                continue;
            failed++;
            Console.Error.WriteLine($"{state}: {(isReady ? "logged an error" : "was never reached")}");
        }

        return failed;
    }

    /// <summary>Opens a state, and lets it come to rest.</summary>
    /// <returns>Whether the state was reached in time.</returns>
    public bool Open(State state) => Settle(host.Renew(), state);

    internal static bool Settle(World world, State state)
    {
        bool isReady = Reach(world, state);
        world.Run(Settling);
        return isReady;
    }

    internal static bool Reach(World world, State state)
    {
        world.JobTimeout = Timeout;
        var stage = Stage.Show(state);
        for (double end = world.Clock.RealTime + Stage.TimeoutSeconds; !stage.IsReady && world.Clock.RealTime < end;)
            world.Run(1);
        return stage.IsReady;
    }
}
