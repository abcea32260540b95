namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>The input since the last step, in its order. The window fills it, and so do tests and tools that play.</summary>
public sealed class InputQueue
{
    readonly List<InputEvent> _waiting = [];
    readonly List<InputEvent> _step = [];

    public bool IsEmpty => _waiting.Count == 0;

    public void Add(in InputEvent input)
    {
        // A fast mouse reports a thousand moves a second; only where it got to matters.
        if (input.Kind == InputKind.PointerMove && _waiting is [.., { Kind: InputKind.PointerMove }])
            _waiting[^1] = input;
        else
            _waiting.Add(input);
    }

    /// <summary>Moves the pointer to a pixel, and clicks there.</summary>
    public void Tap(Vector2 pixel)
    {
        Add(InputEvent.PointerMove(pixel));
        Add(InputEvent.PointerDown(pixel));
        Add(InputEvent.PointerUp(pixel));
    }

    /// <summary>Presses a key and lets it go.</summary>
    public void Press(Key key)
    {
        Add(InputEvent.KeyDown(key));
        Add(InputEvent.KeyUp(key));
    }

    /// <summary>
    /// Takes the input of one step. A press and its release never share a step, or code that looks
    /// at "held down" once a step would miss a quick tap; the rest stays for the next one.
    /// </summary>
    public ReadOnlySpan<InputEvent> TakeStep()
    {
        int count = 0;
        while (count < _waiting.Count && !EndsPressBefore(count))
            count++;

        _step.Clear();
        _step.AddRange(CollectionsMarshal.AsSpan(_waiting)[..count]);
        _waiting.RemoveRange(0, count);
        return CollectionsMarshal.AsSpan(_step);
    }

    bool EndsPressBefore(int index)
    {
        var input = _waiting[index];
        if (!input.IsRelease)
            return false;
        for (int i = 0; i < index; i++)
        {
            if (_waiting[i].IsPress && _waiting[i].Button == input.Button && _waiting[i].Key == input.Key)
                return true;
        }

        return false;
    }
}
