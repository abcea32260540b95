namespace Orvo.Pages;

/// <summary>Pixels, a share of the room there is, both, or a formula of the room such as <c>min(100%, 300px)</c>.</summary>
readonly record struct Length(float Pixels, float Share = 0, Func<float, float>? Formula = null)
{
    public static readonly Length Auto = new(float.NaN);
    public static readonly Length MinContent = new(float.NaN, 1);
    public static readonly Length MaxContent = new(float.NaN, 2);
    public static readonly Length FitContent = new(float.NaN, 3);

    public bool IsAuto => float.IsNaN(Pixels) && Share == 0;

    /// <summary>Depends on what is inside, but is not <c>auto</c>.</summary>
    public bool IsIntrinsic => float.IsNaN(Pixels) && Share != 0;

    public bool IsNumber => !float.IsNaN(Pixels);

    /// <summary>Needs the room round it to become a number.</summary>
    public bool IsRelative => IsNumber && (Share != 0 || Formula != null);

    public float In(float room) => Formula != null ? Formula(room) : Share == 0 ? Pixels : Pixels + Share * room;

    /// <summary>As a number, or <paramref name="otherwise"/> for <c>auto</c> and the like.</summary>
    public float In(float room, float otherwise) => IsNumber ? In(room) : otherwise;
}
