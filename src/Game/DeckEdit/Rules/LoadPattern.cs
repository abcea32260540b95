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
}

static class DeckEditExtend
{
    public static string ParamsName(this LoadPattern pattern) => pattern == LoadPattern.Auto ? "auto_all" : $"temp{(int)pattern}";
}
