namespace Orvo.Host;

using Orvo.Localizations;

/// <summary>Gives a world what every game needs: settings, files, texts, pictures, input and a way to the servers.</summary>
static class Launcher
{
    /// <param name="dataFolder">The folder for settings and downloads; made if it isn't there.</param>
    public static World Configure(World world, string dataFolder, IDesktop desktop)
    {
        Directory.CreateDirectory(dataFolder);
        World.The<Display>().Desktop = desktop;
        world.Set(new DataFolder(dataFolder));
        world.Set(new Preferences(Path.Combine(dataFolder, "settings.json"), world.Log));
        world.Set(new DeviceStore(Path.Combine(dataFolder, "device.json"), world.Log));
        world.Set(new Resources(ProgramFolders.Assets));
        world.Set(new Http(world.Jobs));

        world.Scenes.Build = ScreenBuilder.BuildScene;

        world.Templates.Folders.Add(ProgramFolders.Assets);
        world.Templates.Use(typeof(Launcher).Assembly);
        world.Templates.Texts.Localized = static key => LocalizationManager.Instance.GetValue(key, defaultValue: null!);
        world.Templates.Texts.OfPage = static name => Controller.PageParams.Variable[name].Text;
        World.The<Pictures>().Sources.Add(ArtPictures.Find);
        World.The<Pictures>().AddFolder(ProgramFolders.Assets);
        World.The<Pictures>().AddFolder(ProgramFolders.Art);
        World.The<Pictures>().Sources.Add(ArtPictures.Drawn(Path.Combine(dataFolder, "pictures")));
        World.The<Input>();
        return world;
    }
}
