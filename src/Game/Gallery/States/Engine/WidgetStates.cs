/*
 * Copies sample pages into the stage and brings their parts into states that need a player's hand.
 * Pages that need no input go through Show. The others first wait for Settling, since Press and
 * Tap aim at places on the screen that are right only after layout, and then queue pointer and key
 * events in the desktop's input.
 */
namespace Orvo.Gallery;

/// <summary>The ready parts of <c>assets/Prefab/Ui</c>, in all their states.</summary>
static class WidgetStates
{
    /// <summary>Seconds until layouts have put everything in its place.</summary>
    const float Settling = 0.1f;

    static readonly string[] Pictures = ["crystal", "credits", "energy", "ticket", "medal", "core", "chest", "key"];

    [State("Widgets/Controls")]
    static IEnumerator<Wait> Controls(Stage stage)
    {
        var page = stage.Copy("Prefab/Gallery/Controls");
        yield return Wait.Seconds(Settling);
        Press(page.Find("States/Pressed")!);
        yield return Wait.Step;
        // Selected only after a step has passed, so that the press is dealt with first. The End
        // key that follows is then meant for this field.
        World.The<Input>().Select(page.Find("Inputs/Filled"));
        World.The<Display>().Desktop.Input.Add(InputEvent.KeyDown(Key.End));
    }

    [State("Widgets/Controls, other states")]
    static IEnumerator<Wait> MoreControls(Stage stage) => Show(stage, "MoreControls");

    [State("Widgets/Cards, rows and chat")]
    static IEnumerator<Wait> Cards(Stage stage)
    {
        var page = stage.Copy("Prefab/Gallery/Cards");
        yield return Wait.Seconds(Settling);
        Press(page.Find("Panel/Sound")!);
    }

    [State("Widgets/Frames")]
    static IEnumerator<Wait> Frames(Stage stage) => Show(stage, "Frames");

    [State("Widgets/Text fields")]
    static IEnumerator<Wait> TextFields(Stage stage)
    {
        var page = stage.Copy("Prefab/Gallery/TextFields");
        yield return Wait.Seconds(Settling);
        yield return Wait.All(stage.Tap(page.Find("Filled")!));
        // On a Mac, these keys extend the selection from the caret to the start of the line.
        World.The<Display>().Desktop.Input.Add(InputEvent.KeyDown(Key.Left, KeyModifiers.Shift | KeyModifiers.Command));
        yield return Wait.Step;
    }

    /// <summary>Shows 1,000 rows with pictures, of which only those in view exist.</summary>
    [State("Widgets/Long list")]
    static IEnumerator<Wait> LongList(Stage stage)
    {
        var list = stage.Copy("Prefab/Gallery/LongList").Find<List>()!;
        // The callback gets everything from the index, so a row can be filled at any time and in
        // any order.
        list.Show(1000, static (index, row) =>
        {
            // The eight pictures repeat: row 0 and row 8 both get "crystal".
            row.Find<Image>("Icon")!.sprite = World.The<Pictures>()[$"picture/{Pictures[index % Pictures.Length]}"];
            row.Find<Text>("Text")!.Set($"{index + 1}");
            // Mixed but repeatable values: index 3 gives 111 % 100 = 11. As 37 and 100 share no
            // factor, a value comes back only after 100 rows.
            row.Find<Text>("Value")!.Set($"{index * 37 % 100} %");
        });
        yield return Wait.Step;
        // Goes to the middle, so the picture shows rows from deep within the list and not its
        // beginning.
        list.Object.Above<Scroll>()!.Position = 0.5f;
        yield return Wait.Step;
    }

    /// <summary>Drags a large card over four places, each of which overlaps the others.</summary>
    [State("Widgets/Editor grid")]
    static IEnumerator<Wait> EditorGrid(Stage stage)
    {
        var page = stage.Copy("Prefab/Gallery/EditorGrid");
        yield return Wait.Seconds(Settling);
        var from = Press(page.Find("Grid/Large/Place1")!);
        for (int i = 1; i <= 10; i++)
        {
            yield return Wait.Step;
            // Counted from the start and not from the last move: the tenth is (90, 15) times the
            // scale away. No release follows, so the card stays in the air.
            World.The<Display>().Desktop.Input.Add(InputEvent.PointerMove(from + new Vector2(9, 1.5f) * i * World.The<Display>().Layout.Scale));
        }
    }

    static IEnumerator<Wait> Show(Stage stage, string page)
    {
        stage.Copy($"Prefab/Gallery/{page}");
        yield return Wait.Step;
    }

    /// <summary>Presses an object, and keeps the pointer there.</summary>
    static Vector2 Press(SceneObject item)
    {
        // The pointer moves there before it goes down, and no release is queued. The middle is
        // returned so that a drag can go on from it.
        var middle = Stage.MiddleOf(item);
        World.The<Display>().Desktop.Input.Add(InputEvent.PointerMove(middle));
        World.The<Display>().Desktop.Input.Add(InputEvent.PointerDown(middle));
        return middle;
    }
}
