namespace Orvo.DeckEdit;

/// <summary>Where a loaded deck comes from. The six decks have the numbers of their slots.</summary>
enum LoadPattern
{
    Auto,
    Temp1,
    Temp2,
    Temp3,
    Temp4,
    Temp5,
    Temp6,
    Copy,
    Clear,
}

static class DeckEditExtend
{
    /// <summary>The word for a source in requests; empty for those that are never sent.</summary>
    public static string ParamsName(this LoadPattern pattern) => pattern switch
    {
        LoadPattern.Auto => "auto_all",
        >= LoadPattern.Temp1 and <= LoadPattern.Temp6 => $"temp{(int)pattern}",
        _ => "",
    };
}
