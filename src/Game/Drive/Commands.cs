/*
 * Turns each parsed command into an enumerator that the driver advances, with the game moving on
 * between steps, until it ends. Input commands queue their events and then wait in UntilTaken,
 * while those wrapped in Once finish without a wait. Results go into the Answer, and an exception
 * becomes a refusal in Driver.Continue.
 */
namespace Orvo.Drive;

using System.Collections;
using Orvo.Host;

/// <summary>The commands of the driver. One that takes game time yields once for each picture.</summary>
sealed partial class Commands(GameHost host)
{
    const double TimeoutSeconds = 30;

    static World World => World.Current;

    static InputQueue Input => World.The<Display>().Desktop.Input;

    /// <summary>
    /// Numbers for "tap", "step" and "wait" are read while the switch is evaluated, so a bad one
    /// throws before any input is queued.
    /// </summary>
    public IEnumerator Run(Command command, Answer answer) => command.Name switch
    {
        "tree" => Once(() => answer["items"] = Tree(command.Rest)),
        "click" => Click(command.Rest, answer),
        "tap" => Tap(new Vector2((float)command.Number(0), (float)command.Number(1))),
        "drag" => Drag(command),
        "key" => Press(command.Rest),
        "type" => Type(command.Rest),
        "step" => Steps((long)command.Number(0)),
        "wait" => Seconds(command.Number(0)),
        "until" => Until(command, answer),
        "open" => Open(command.Rest, answer),
        "shot" => Once(() => host.Save(command.Text(0, command.Words.Count))),
        "state" => Once(() => State(answer)),
        "facts" => Once(() => Facts(answer)),
        "journal" => Once(() => Journal(answer)),
        "record" => Once(() => Record(command.Rest)),
        "reply" => Once(() => Reply(command)),
        "get" => Once(() => answer["value"] = Get(command.Word(0))),
        "set" => Once(() => Set(command.Word(0), command.Text(1, command.Words.Count))),
        "quit" => Once(World.The<Application>().Quit),
        _ => Once(() => answer.Refuse($"there is no command '{command.Name}'")),
    };

    /// <summary>
    /// Being an iterator, it runs the action only at the first MoveNext, which then returns false,
    /// so no picture passes.
    /// </summary>
    static IEnumerator Once(Action action)
    {
        action();
        yield break;
    }

    /// <summary>
    /// This is no iterator: the tap is queued by the call itself, and only the waiting is deferred.
    /// </summary>
    static IEnumerator Tap(Vector2 at)
    {
        Input.Tap(at);
        return UntilTaken();
    }

    static IEnumerator Drag(Command command)
    {
        var from = new Vector2((float)command.Number(0), (float)command.Number(1));
        var to = new Vector2((float)command.Number(2), (float)command.Number(3));
        double end = World.Clock.RealTime + command.Number(4) / 1000, start = World.Clock.RealTime;
        Input.Add(InputEvent.PointerMove(from));
        Input.Add(InputEvent.PointerDown(from));
        yield return null;
        while (World.Clock.RealTime < end)
        {
            // After 125 ms of a 500 ms drag the share is 0.25. A duration of 0 skips the loop, and
            // with it the division.
            float share = (float)((World.Clock.RealTime - start) / (end - start));
            Input.Add(InputEvent.PointerMove(Vector2.Lerp(from, to, share)));
            yield return null;
        }

        // The last step of the loop may stop short of the target, so the pointer is put there
        // before the release.
        Input.Add(InputEvent.PointerMove(to));
        yield return null;
        Input.Add(InputEvent.PointerUp(to));
        for (var rest = UntilTaken(); rest.MoveNext();)
            yield return null;
    }

    static IEnumerator Press(string name)
    {
        if (!Keys.TryParse(name, out var key))
            throw new FormatException($"there is no key '{name}'");
        Input.Press(key);
        return UntilTaken();
    }

    static IEnumerator Type(string text)
    {
        Input.Add(InputEvent.Typed(text));
        return UntilTaken();
    }

    static IEnumerator Steps(long count)
    {
        for (long end = World.Clock.Step + count; World.Clock.Step < end;)
            yield return null;
    }

    static IEnumerator Seconds(double count)
    {
        // The small allowance keeps a rounding error in the clock from costing one more picture.
        for (double end = World.Clock.RealTime + count - 1e-6; World.Clock.RealTime < end;)
            yield return null;
    }

    /// <summary>Waits until the game has heard of the input, and has had a step to react.</summary>
    static IEnumerator UntilTaken()
    {
        while (!Input.IsEmpty)
            yield return null;
        // The step is counted from here, once the queue is empty, because Steps reads the clock at
        // its first MoveNext.
        for (var rest = Steps(1); rest.MoveNext();)
            yield return null;
    }
}
