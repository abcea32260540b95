namespace Orvo.Home;

using Orvo.Utils;

/// <summary>A small banner that tells when it begins, ends or comes next.</summary>
public sealed class SquareBanner : BannerBase
{
    public ElementBase?[] dates = [];

    public enum DateType
    {
        Start,
        End,
        Next,
    }

    public IReadOnlyList<ElementBase?> Dates => dates;

    public override bool Valid => Array.TrueForAll(dates, static date => date.Exists) && base.Valid;
}
