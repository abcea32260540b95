namespace Orvo.Pages;

/// <summary>Pixels, a share of the room there is, both, or a formula of the room such as <c>min(100%, 300px)</c>.</summary>
readonly record struct Length(float Pixels, float Share = 0, Func<float, float>? Formula = null)
{
    public static readonly Length Auto = new(float.NaN);
    public static readonly Length MinContent = new(float.NaN, 1);
    public static readonly Length MaxContent = new(float.NaN, 2);
    public static readonly Length FitContent = new(float.NaN, 3);

    /// <summary>0%, which counts as <c>auto</c> where the room is not known.</summary>
    public static readonly Length NoShare = new(0, 0, _ => 0);

    public bool IsAuto => float.IsNaN(Pixels) && Share == 0;

    /// <summary>Whether it is <c>min-content</c>, <c>max-content</c> or <c>fit-content</c>.</summary>
    public bool IsIntrinsic => float.IsNaN(Pixels) && Share != 0;

    public bool IsNumber => !float.IsNaN(Pixels);

    /// <summary>Whether it is a share of the containing block, or has one in its formula.</summary>
    public bool IsRelative => IsNumber && (Share != 0 || Formula != null);

    /// <summary>Whether it is the same in any room.</summary>
    public bool IsPixels => IsNumber && !IsRelative;

    /// <summary>Whether it is less than nothing in any room.</summary>
    public bool IsNegative => Formula == null && Pixels <= 0 && Share <= 0 && Pixels + Share < 0;

    public float In(float room) => Formula != null ? Formula(room) : Share == 0 ? Pixels : Pixels + Share * room;

    /// <summary>The length in pixels, or <paramref name="otherwise"/> for <c>auto</c> and the like.</summary>
    public float In(float room, float otherwise) => IsNumber ? In(room) : otherwise;
}
