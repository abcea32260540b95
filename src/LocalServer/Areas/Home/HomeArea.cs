/*
 * Joins the home screen to the server: its routes come from HomeCalls, and its demo links name the
 * tutorial and popup values that HomeCalls knows, or force the next reply of api/unity to fail or
 * be late.
 */
namespace Orvo.Server;

/// <summary>The home screen.</summary>
sealed class HomeArea : Area
{
    public override void AddRoutes(Routes routes) => HomeCalls.Add(routes);

    public override IEnumerable<DemoGroup> Demo(Call call) =>
    [
        new("Home",
        [
            new("Tutorial: explore", "/demo/switch?tutorial=quest"),
            new("Tutorial: battle", "/demo/switch?tutorial=battle"),
            new("Popup: event", "/demo/switch?popup=event"),
            new("Popup: daily", "/demo/switch?popup=daily"),
            DemoLink.Force("Next home: error", "api/unity", "code=500&message=UNITY_CLIENT_ERROR_NETWORK_UNKNOWN"),
            DemoLink.Force("Next home: late", "api/unity", "delay=10"),
        ]),
    ];
}
