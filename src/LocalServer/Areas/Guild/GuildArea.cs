namespace Orvo.Server;

/// <summary>The guild and its chat.</summary>
sealed class GuildArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        ChatCalls.Add(routes);
        GuildPages.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) =>
    [
        new("Guild",
        [
            new("Chat rests", "/demo/switch?chat=rests"),
            new("Leave the guild", "/demo/switch?guild=no"),
            new("Plain member", "/demo/switch?officer=no"),
        ]),
    ];
}
