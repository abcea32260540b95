namespace Orvo.Utils;

/// <summary>Writes a text out on the <see cref="Text"/> beside it, one character after the other. A tap shows all of it.</summary>
public sealed class TextWriter : Component
{
    /// <summary>The seconds from one character to the next.</summary>
    public float interval = 0.5f;

    Routine? _writing;

    /// <summary>The seconds since the last character. They carry over to the next text when one is cut short.</summary>
    double _timeTemp;

    /// <summary>Whether the whole text is there, and nothing is being written.</summary>
    public bool ViewAllFlag { get; private set; } = true;

    [Callable]
    public void SetText(string text)
    {
        ViewAllFlag = false;
        _writing?.Stop();
        _writing = StartRoutine(Write(text));
    }

    /// <summary>Writes a text like <see cref="SetText"/>, for trying it out from a template.</summary>
    [Callable]
    public void TEST(string str) => SetText(str);

    public void SetInterval(float interval) => this.interval = interval;

    IEnumerator<Wait> Write(string text)
    {
        var label = Object.Get<Text>()!;
        label.text = "";
        yield return Wait.Step;

        label.text = text;
        label.shown = 0;
        double prevTime = Clock.RealTime;
        while (Controller.ScreenPointer is not { Phase: PointerPhase.Began })
        {
            _timeTemp += Clock.RealTime - prevTime;
            prevTime = Clock.RealTime;
            if (_timeTemp > interval && label.shown < text.Length)
            {
                label.shown += char.IsSurrogatePair(text, label.shown) ? 2 : 1;
                _timeTemp = 0;
                if (label.shown == text.Length)
                    break;
            }

            yield return Wait.Step;
        }

        label.shown = int.MaxValue;
        ViewAllFlag = true;
    }
}
