namespace Orvo.Server;

/// <summary>Stores when the player may be notified, and tells the game.</summary>
static class SettingCalls
{
    public static void Add(Routes routes)
    {
        routes.Get("api/setting/push_notification/info", Info);
        routes.Get("setting/update", Update);
    }

    static Reply Info(Call call)
    {
        var now = call.World.Clock.GetLocalNow();
        var push = call.Account.Push;
        return Reply.Json(new JsonObject
        {
            ["enablable"] = true,
            ["enable"] = push.IsOn,
            ["is_DST"] = push.IsSummerTime,
            ["timestamp_h"] = now.Hour,
            ["timestamp_m"] = now.Minute,
            ["time_start"] = push.Start,
            ["time_end"] = push.End,
        });
    }

    static Reply Update(Call call)
    {
        if (call.Int("enable", 0, 1) is not { } on || call.Int("start_time", 0, 23) is not { } start
            || call.Int("end_time", 0, 23) is not { } end || call.Int("is_dst", 0, 1) is not { } summer)
            return Reply.Json(new JsonObject { ["result"] = false });
        call.Account.Push = new PushWindow { IsOn = on == 1, Start = start, End = end, IsSummerTime = summer == 1 };
        return Reply.Json(new JsonObject { ["result"] = true });
    }
}
