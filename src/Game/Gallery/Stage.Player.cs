namespace Orvo.Gallery;

using System.Text.Json.Nodes;
using Orvo.AssetBundles;
using Orvo.Host;
using Orvo.Login;
using Orvo.Network;
using Orvo.Pages;
using Orvo.Server;

/// <summary>The game behind screens that need one: a server of their own, and a new player who is signed in.</summary>
public partial class Stage
{
    /// <summary>The server of the stage, whose next answers can be forced.</summary>
    internal LocalGameServer Server { get; private set; } = null!;

    /// <summary>Signs a new player in, and waits until he is. Which screen he sees first is for the caller to choose.</summary>
    public IEnumerator<Wait> SignIn()
    {
        PageBrowser.WarmUp().Wait(Timeout.Infinite); // else the virtual clock gives the first page up
        var jobs = World.Jobs;
        var log = World.Log;
        var options = new Options { Data = World.The<DataFolder>().Path, Seed = 1, SkipsPrologue = true };
        Server = World.Set(BuiltInServer.Start(options, fault => jobs.Post(() => log.Error($"The game server: {fault}")), new StepTime(World)));
        World.Set(ConstantData.Of(Server.Address.AbsoluteUri));
        StartShell();
        while (InitCheck.InitState != InitCheck.InitCheckState.FINISHED)
            yield return Wait.Step;
        yield return Wait.All(ReadBundleVersions());

        // The true first page may come within the step, and would bring in the bars now and then.
        Server.Force("content_viewer/initialize", new ForcedReply { Body = "<p>Signed in</p>"u8.ToArray() });
        LoginBase.GetInstance<LoginCreateKey>().Execute(null);
        while (NetworkManager.SessionID.Length == 0)
            yield return Wait.Step;
        Controller.StopWebViewLoading();
        Server.ForceNothing();
    }

    /// <summary>Shows a screen with the server's own reply, in which some things are different, and waits until it has taken that in.</summary>
    /// <param name="address">The address that the screen asks for; <paramref name="route"/> is the part of it that the server tells apart.</param>
    internal IEnumerator<Wait> LoadWithReply(string scene, string address, string route, Action<JsonNode>? change)
    {
        var request = ServerRequest.Get("sample", NetworkManager.GetUri(address));
        yield return Wait.Until(request);
        request.TryReadText(out string text);
        var reply = JsonNode.Parse(text)!;
        change?.Invoke(reply);
        Server.Force(route, ForcedReply.Of(reply.ToJsonString()));
        yield return Wait.All(Load(scene));
        yield return Wait.Seconds(0.2f);
        yield return Controller.ProcessingEnd;
    }

    /// <summary>Reads the list of bundles without them. The loader would fetch them all for the title first.</summary>
    static IEnumerator<Wait> ReadBundleVersions()
    {
        var request = ServerRequest.Get("sample", $"{NetworkManager.GetBaseServer(isSecure: true)}api/init/check_unity");
        yield return Wait.Until(request);
        if (request.TryReadJson(out var file))
            AssetBundleManager.SetAssetBundleVersionList(file["asset_data"]);
    }
}
