namespace Orvo.Art;

/// <summary>
/// The three layers on which a subject draws itself. Only <see cref="Body"/> gets rim light and shadows; what shines (blades, flames,
/// shots) goes behind or in front of it.
/// </summary>
sealed class Stage : IDisposable
{
    readonly SKPictureRecorder _behind = new(), _body = new(), _front = new();
    readonly List<(Vector2 At, float Radius, SKColor Colour)> _lights = [];

    public Stage()
    {
        Behind = Begin(_behind);
        Body = Begin(_body);
        Front = Begin(_front);
    }

    public Ink Behind { get; }
    public Ink Body { get; }
    public Ink Front { get; }

    /// <summary>The matrix from the subject's own space to the 600 × 800 of a card.</summary>
    public Matrix3x2 View { get; set; } = Matrix3x2.Identity;

    /// <summary>The distance of the subject from its usual place. The disc follows it.</summary>
    public Vector2 Aside { get; set; }

    /// <summary>Adds coloured light that falls on the body and on nothing else.</summary>
    public void Shine(Vector2 at, float radius, SKColor colour, float strength) => _lights.Add((at, radius, colour.Veil(strength)));

    /// <summary>Ends the drawing. The result can be lit and drawn any number of times.</summary>
    public LitSubject Finish() => new(_behind.EndRecording(), _body.EndRecording(), _front.EndRecording(), [.. _lights], View);

    static Ink Begin(SKPictureRecorder recorder) => new(recorder.BeginRecording(new SKRect(-4000, -4000, 4000, 4000)));

    public void Dispose()
    {
        _behind.Dispose();
        _body.Dispose();
        _front.Dispose();
    }
}
