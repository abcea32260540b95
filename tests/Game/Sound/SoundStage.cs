namespace Ixtrel.Tests;

using Orvo.Game.Tests;

/// <summary>A world with a sound library: masters BGM and SE, a category without limit for each, and clips of one and of ten seconds.</summary>
sealed class SoundStage : IDisposable
{
    readonly World _world = new(seed: 1);

    public SoundStage()
    {
        AudioManager.Initialize();
        Assert.True(AudioManager.LoadBinaryTable(TableWriter.Masters(("BGM", 1), ("SE", 1)), 0));
        Assert.True(AudioManager.LoadBinaryTable(TableWriter.Categories(("music", 0, "BGM"), ("effects", 0, "SE")), 0));
        AudioManager.AddAudioClip([Constant("short", 1), Constant("long", 10)]);
    }

    public World World => _world;
    public Mixer Mixer { get; } = World.The<Mixer>();

    /// <summary>Registers a label that plays the long clip in the category for effects, unless it is changed.</summary>
    public static void Add(string name, Action<AudioManager.AudioLabelSettings>? change = null, string category = "effects", int loadId = 0)
    {
        var label = new AudioManager.AudioLabelSettings { name = name, clipName = "long", categoryName = category };
        change?.Invoke(label);
        Assert.True(AudioManager.LoadBinaryTable(TableWriter.Labels(3, label), loadId));
    }

    public static void AddCategory(string name, int limit) =>
        Assert.True(AudioManager.LoadBinaryTable(TableWriter.Categories((name, limit, "SE")), 0));

    public static int Play(string label) => AudioManager.Play(label, 0);

    public void Wait(double seconds) => _world.RunSeconds(seconds);

    public void Dispose() => _world.Dispose();

    /// <summary>Every sample is a quarter of full volume, so that what comes out tells the volume of what plays.</summary>
    static Clip Constant(string name, int seconds)
    {
        short[] samples = new short[seconds * Mixer.Rate];
        Array.Fill(samples, (short)8192);
        return new Clip(name, samples, 1, Mixer.Rate);
    }
}
