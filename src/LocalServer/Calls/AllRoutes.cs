/*
 * Builds the server's route table: Create makes one Routes object, passes it to the Add method of
 * each area in turn, and returns it once they have all put their handlers in.
 */
namespace Orvo.Server;

/// <summary>The whole protocol, area by area.</summary>
static class AllRoutes
{
    public static Routes Create()
    {
        var routes = new Routes();
        StartCalls.Add(routes);
        AccountCalls.Add(routes);
        BasicPages.Add(routes);
        HomeCalls.Add(routes);
        NewsCalls.Add(routes);
        SettingCalls.Add(routes);
        ChatCalls.Add(routes);
        ShopCalls.Add(routes);
        GiftPages.Add(routes);
        GuildPages.Add(routes);
        CardPages.Add(routes);
        ShopPages.Add(routes);
        BattlePages.Add(routes);
        DemoPages.Add(routes);
        return routes;
    }
}
