namespace Orvo.Home;

/// <summary>An entry of the server's list, with its picture once that has come.</summary>
sealed class CarouselBanner(Json record)
{
    public Json Record => record;

    public Picture? getImage { get; set; }
}
