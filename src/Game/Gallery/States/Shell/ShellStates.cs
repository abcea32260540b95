/*
 * Starts the game's shell and brings it into one display for each gallery state. The steps build
 * on one another: Scenery starts the shell and loads a picture, Bars waits for that and for the
 * header to open, Open then sets a menu, and Marks changes the opened menu and the footer. They
 * share the static Controller, so each step must have ended before the next one uses it.
 */
namespace Orvo.Gallery;

using Orvo.Controllers.Slidable;

/// <summary>The bars and menus round the content.</summary>
static class ShellStates
{
    [State("Shell/Bars")]
    internal static IEnumerator<Wait> Bars(Stage stage)
    {
        yield return Wait.All(Scenery(stage));
        Controller.SetContentArea(spread: false, withAnimation: true);
        while (Controller.Header!.State != StateType.Opened)
            yield return Wait.Step;
    }

    /// <summary>Shows the bars as on a tablet.</summary>
    [State("Shell/Slim bars")]
    static IEnumerator<Wait> Slim(Stage stage)
    {
        // Slim has no yield, so this runs at the call itself, while the body of Marks starts only
        // at its first step. The value is thus in place before the shell starts.
        World.The<DeviceStore>().Set("ScreenDpi", 20f);
        return Marks(stage);
    }

    [State("Shell/Screen that is not there")]
    static IEnumerator<Wait> Missing(Stage stage)
    {
        yield return Wait.All(Bars(stage));
        // The raw literal keeps its backslashes, so the JSON holds escaped quotes and the sign
        // reads R&D = "灯".
        yield return Wait.All(stage.Load("Observatory", """{"variable":{"sign":"R&D = \"灯\""},"image":{}}"""));
    }

    [State("Shell/Explore menu")]
    static IEnumerator<Wait> Explore(Stage stage) => Open(stage, Controller.MenuType.Explore);

    [State("Shell/Card menu")]
    static IEnumerator<Wait> Card(Stage stage) => Open(stage, Controller.MenuType.Card);

    /// <summary>Marks something new in one menu and in the chat, and trouble in another menu.</summary>
    [State("Shell/Marks")]
    static IEnumerator<Wait> Marks(Stage stage)
    {
        yield return Wait.All(Open(stage, Controller.MenuType.Card));
        // The menu is fetched only after Open has set it. The indexes below need two warnings in
        // the menu and four buttons in the footer.
        var menu = Controller.GetMenu(Controller.MenuType.Card)!;
        menu.Notifications[0].text = "1";
        menu.Warnings[1].Object.IsActive = true;
        var buttons = Controller.Footer!.ButtonSettings;
        buttons[0].Warning = true;
        buttons[3].Notification = true;
    }

    [State("Shell/Ally menu")]
    static IEnumerator<Wait> Ally(Stage stage) => Open(stage, Controller.MenuType.Ally);

    [State("Shell/Global menu")]
    static IEnumerator<Wait> Global(Stage stage) => Open(stage, Controller.MenuType.Global);

    /// <summary>Shows the shell, with a picture for its content.</summary>
    internal static IEnumerator<Wait> Scenery(Stage stage)
    {
        stage.StartShell();
        Controller.Load("Prefab/Gallery/Scenery");
        yield return Wait.Step;
    }

    static IEnumerator<Wait> Open(Stage stage, Controller.MenuType menu)
    {
        yield return Wait.All(Bars(stage));
        Controller.SetMenu(menu);
    }
}
