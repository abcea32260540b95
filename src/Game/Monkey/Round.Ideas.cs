namespace Orvo.Monkey;

using Orvo.Drive;
using SkiaSharp;

/// <summary>The part that plays: what comes to the player's mind.</summary>
partial class Round
{
    static readonly SKSizeI[] Sizes = [new(320, 480), new(540, 960), new(720, 1280), new(1200, 1500), new(1280, 720)];
    static readonly string[] Texts = ["7", "Orvo", "ｶｰﾄﾞ", "<b>", "{0} & ☃ 𠮷"];
    static readonly string[] Keys = ["Escape", "Escape", "Escape", "Return", "Tab", "Backspace", "PageDown"];

    static NoWindow Window => (NoWindow)World.The<Display>().Desktop;

    void Act()
    {
        switch (_dice.Next(40))
        {
            case < 2 when _places.Count > 0: Do($"open {_dice.Any(_places)}"); break;
            case < 4: Do($"wait {_dice.Next(2, 20)}"); break; // battles and downloads need time
            case < 9: Do($"key {_dice.Any(Keys)}"); break;
            case < 11: Do($"type {_dice.Any(Texts)}"); break;
            case < 15: Do($"drag {Spot()} {Spot()} {_dice.Next(50, 600)}"); break;
            case < 17: Do($"tap {Spot()}"); break;
            case < 18: Roll(); break;
            case < 19: Resize(); break;
            case < 22: PressTwice(); break;
            default: Do(Press()); break;
        }
    }

    /// <summary>Finds something that can be pressed.</summary>
    /// <returns>The command that taps on it.</returns>
    string Press()
    {
        var things = Commands.Things.Where(static thing => thing is { IsEnabled: true, IsPressable: true, Cover: null }).ToList();
        if (things.Count == 0)
            return $"tap {Spot()}";
        var middle = _dice.Any(things).Middle;
        return $"tap {(int)middle.X} {(int)middle.Y}";
    }

    /// <summary>Taps twice, the second time before the screen has answered the first.</summary>
    void PressTwice()
    {
        string first = Press(), second = _dice.Next(2) == 0 ? first : Press();
        Do(first);
        Do(second);
    }

    void Roll()
    {
        int lines = _dice.Next(-10, 10);
        _done.Add($"wheel {lines}");
        Window.Input.Add(InputEvent.Roll(new Vector2(Window.Size.Width / 2, _dice.Next(Window.Size.Height)), new Vector2(0, lines)));
    }

    void Resize()
    {
        var size = _dice.Any(Sizes);
        _done.Add($"resize {size.Width} {size.Height}");
        Window.Resize(size.Width, size.Height);
    }

    string Spot() => $"{_dice.Next(Window.Size.Width)} {_dice.Next(Window.Size.Height)}";
}
