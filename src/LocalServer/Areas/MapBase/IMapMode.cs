namespace Orvo.Server;

/// <summary>An area whose boards <c>demo/map</c> can open. The last area is asked first; the quest map takes every link that is left.</summary>
interface IMapMode
{
    /// <summary>Starts a run apart from the real ones.</summary>
    /// <returns>The board; null if the link is not meant for this mode.</returns>
    Reply? OpenDemo(Call call, MapDemo demo);
}
