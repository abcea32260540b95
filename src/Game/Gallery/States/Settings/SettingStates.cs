/*
 * Opens the settings over the home screen and moves on to one page by tapping its row. All does
 * the shared part, and Open adds the tap and a pause for the page to come in. States that need a
 * forced reply call All and tap by themselves, since the reply must be in place between the two.
 */
namespace Orvo.Gallery;

using System.Text;
using Orvo.Server;
using Orvo.Settings;

/// <summary>The pages of the settings.</summary>
static class SettingStates
{
    const string PushInfo = "api/setting/push_notification/info";

    [State("Settings/All")]
    static IEnumerator<Wait> All(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(stage.Load("Home"));
        yield return Wait.Seconds(0.5f);
        SettingManager.Open();
        yield return Wait.Seconds(0.3f);
    }

    [State("Settings/Language")]
    static IEnumerator<Wait> Language(Stage stage) => Open(stage, "Language");

    [State("Settings/Sound")]
    static IEnumerator<Wait> Sound(Stage stage)
    {
        // Set before the page opens, so that its controls start with these values.
        SystemData.SetBgmVolume(0.3f);
        SystemData.SetSeVolume(0.8f);
        yield return Wait.All(Open(stage, "Sound"));
    }

    [State("Settings/Sound off")]
    static IEnumerator<Wait> SoundOff(Stage stage)
    {
        yield return Wait.All(Open(stage, "Sound"));
        yield return Wait.All(stage.Tap(Find("Pages/Sound/Choices/Off")));
    }

    [State("Settings/Graphics")]
    static IEnumerator<Wait> Graphic(Stage stage) => Open(stage, "Graphic");

    [State("Settings/Notifications")]
    static IEnumerator<Wait> Push(Stage stage) => Open(stage, "Push");

    [State("Settings/Notifications, waiting")]
    static IEnumerator<Wait> PushWaiting(Stage stage)
    {
        yield return Wait.All(All(stage));
        // The tap asks for this address, and a silent reply keeps the page waiting for it.
        stage.Server.Force(PushInfo, new ForcedReply { Silent = true });
        yield return Wait.All(stage.Tap(Find("Pages/Main/Rows/Push")));
    }

    [State("Settings/Notifications, not on this device")]
    static IEnumerator<Wait> PushUnable(Stage stage)
    {
        yield return Wait.All(All(stage));
        stage.Server.Force(PushInfo, new ForcedReply
        {
            Body = Encoding.UTF8.GetBytes("""{"enablable":false,"enable":false,"is_DST":false,"timestamp_h":9,"timestamp_m":5,"time_start":22,"time_end":6}"""),
        });
        yield return Wait.All(stage.Tap(Find("Pages/Main/Rows/Push")));
    }

    [State("Settings/Hours")]
    static IEnumerator<Wait> Hours(Stage stage)
    {
        // Push ends with its page open, so the window's Start can be tapped straight away.
        yield return Wait.All(Push(stage));
        yield return Wait.All(stage.Tap(Find("Pages/Push/Window/Start")));
    }

    [State("Settings/Data")]
    static IEnumerator<Wait> Data(Stage stage) => Open(stage, "Data");

    static IEnumerator<Wait> Open(Stage stage, string page)
    {
        yield return Wait.All(All(stage));
        // The page name is also the row's name: Sound leads to Pages/Main/Rows/Sound.
        yield return Wait.All(stage.Tap(Find($"Pages/Main/Rows/{page}")));
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>
    /// Searches below the settings' own object, so the settings must be open.
    /// </summary>
    static SceneObject Find(string path) => World.The<SettingManager>().Object.Find(path)!;
}
