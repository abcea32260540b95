namespace Orvo.Server;

/// <summary>Moments are stored in universal time. Players count days and months by their own clock.</summary>
static class LocalTime
{
    public static DateTimeOffset ToLocal(this TimeProvider clock, DateTimeOffset moment) => TimeZoneInfo.ConvertTime(moment, clock.LocalTimeZone);
}
