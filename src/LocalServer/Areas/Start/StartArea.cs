namespace Orvo.Server;

/// <summary>What clients fetch before anybody has signed in.</summary>
sealed class StartArea : Area
{
    public override IEnumerable<string> ScenesWithParameters => ["EmptyContent", "Start"];

    public override void AddRoutes(Routes routes) => StartCalls.Add(routes);

    public override IEnumerable<DemoGroup> Demo(Call call) =>
    [
        new("Start",
        [
            new("Maintenance on", "/demo/switch?assetver=1"),
            new("Clients refused", "/demo/switch?assetver=0"),
            new("Update required", "/demo/switch?need_versionup=1"),
        ]),
    ];
}
