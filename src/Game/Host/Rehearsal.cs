namespace Orvo.Host;

using Orvo.Network;

/// <summary>
/// Warms up the just-in-time compiler: most of the start is code that runs for the first time. While the window opens, other
/// threads run the same code for nothing, and the game then finds it compiled.
/// </summary>
static class Rehearsal
{
    public static void Start()
    {
        Task.Run(static () => new Fonts().CapitalHeight);
        Task.Run(static () => ArtPictures.Find("ui/button"));
        new Thread(BringUpShell) { Name = nameof(Rehearsal) }.Start(); // not in the background: its folder must go
    }

    /// <summary>Brings up a shell in a world and a folder of its own, without a server.</summary>
    static void BringUpShell()
    {
        try
        {
            var folder = Directory.CreateTempSubdirectory("orvo");
            using (var world = Launcher.Configure(new World(), folder.FullName, new NoWindow()))
            {
                world.Log.Output = TextWriter.Null;
                world.Set(new ConstantData());
                Controller.Create();
                Controller.Load(EntryPoint.Splash);
                world.Step();
            }

            folder.Delete(recursive: true);
        }
        catch (Exception)
        {
            // Whatever is wrong, the game itself meets it too, and tells the player.
        }
    }
}
