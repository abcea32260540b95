namespace Orvo.Pages;

/// <summary>One row or column of a flex container.</summary>
sealed class FlexLine
{
    public List<FlexItem> Items { get; } = [];

    /// <summary>How large it is across, and how large its content makes it.</summary>
    public float Size { get; set; }

    public float Natural { get; set; }

    /// <summary>Where it begins, counted from the side that the first line stands at.</summary>
    public float Start { get; set; }

    /// <summary>How far the items that share a baseline reach above and below it.</summary>
    public float Ascent { get; set; } = float.NegativeInfinity;

    public float Descent { get; set; } = float.NegativeInfinity;
}
