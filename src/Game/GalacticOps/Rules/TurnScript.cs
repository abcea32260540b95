/*
 * Turns a flat status reply, whose keys look like "turn3_action" and "turn3_card", into a typed
 * list of steps. Read counts the numbers up from 1 and decides where the script stops; ReadStep
 * builds one step from the fields under its number, or returns null when they don't fit. A bad
 * step costs only itself, as reading goes on with the next number.
 */
namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>Reads the numbered steps of a status reply.</summary>
static class TurnScript
{
    public static bool IsIn(MapValues reply) => reply.Contains("turn1_action");

    /// <summary>Reads the steps up to "pcaction", "ending" or the first gap. Those that can't be played are reported and left out.</summary>
    public static List<TurnStep> Read(MapValues reply, Action<string> warn)
    {
        var steps = new List<TurnStep>();
        int number = 1;
        for (; reply.Text($"turn{number}_action") is { } action; number++)
        {
            if (action == "pcaction")
                return steps;
            if (action == "ending")
                return [.. steps, new TurnStep.Ending()];
            // Without a card there is nothing to take away, so this passes silently; ReadStep
            // would return null and cause a warning.
            if (action == "disappear" && !reply.Contains($"turn{number}_card"))
                continue;
            if (ReadStep(reply, number, action) is { } step)
                steps.Add(step);
            else
                warn($"Step {number} of the turn script ('{action}') is unknown or incomplete, and is skipped.");
        }

        // Reached only through a gap: both regular ends return from within the loop. The steps
        // read so far are still played.
        warn($"The turn script has no step {number}, and has not given the turn back.");
        return steps;
    }

    static TurnStep? ReadStep(MapValues reply, int number, string action)
    {
        // For number 3 the prefix is "turn3_", so the card is read from "turn3_card".
        string turnStr = $"turn{number}_";
        if (reply.Int(turnStr + "card") is not { } card)
            return null;
        var cell = reply.Point(turnStr + "position_x", turnStr + "position_y");
        // A move is running if the next number moves the same card: with card 7 in moves 3 and 4
        // and card 8 in move 5, only step 3 runs. For "item_appear" the card field holds the
        // item's type, so 2 gives Bronze_Container.
        return (action, cell) switch
        {
            ("move", { } to) when reply.Point(turnStr + "position_x_before", turnStr + "position_y_before") is { } from =>
                new TurnStep.Move(card, from, to, reply.Text($"turn{number + 1}_action") == "move" && reply.Int($"turn{number + 1}_card") == card),
            ("attack", _) when reply.Int(turnStr + "enemy") is { } enemy => new TurnStep.Attack(card, enemy),
            ("damage", _) when reply.Int(turnStr + "card_life") is { } life => new TurnStep.Damage(card, life),
            ("recover", _) when reply.Int(turnStr + "card_life") is { } life => new TurnStep.Recover(card, life),
            ("appear" or "boss_appear", { } at) => new TurnStep.Appear(card, at, action == "boss_appear"),
            ("item_appear", { } at) => new TurnStep.ItemAppear((ItemType)card, at),
            ("disappear", _) => new TurnStep.Disappear(card),
            _ => null,
        };
    }
}
