namespace Orvo.Server;

/// <summary>The formation editor's states that players meet rarely.</summary>
static class FormationDemo
{
    static readonly (string Label, string How)[] Answers =
        [("503", "code=503"), ("HTTP 500", "status=500&empty=1"), ("late", "delay=8"), ("silent", "silent=1")];

    static readonly (string Label, string Path)[] Calls =
        [("save", FormationCalls.SavePath), ("name", FormationCalls.NamePath), ("load", FormationCalls.LoadPath)];

    public static DemoGroup Group => new("Formation editor",
    [
        new("Classic", "/" + FormationPage.Path),
        new("Reformed", "/demo/formation?show=reformed"),
        new("No characters", "/demo/formation?show=nocharacters"),
        new("Damaged formation page", "/demo/formation?show=damaged"),
        new("Formation without parameters", PageMessage.Open(FormationPage.Scene)),
        .. Calls.SelectMany(call => Answers.Select(answer => Force($"{call.Label}: {answer.Label}", call.Path, answer.How))),
        Force("load: nonsense", FormationCalls.LoadPath, "body=nonsense"),
    ]);

    public static void Add(Routes routes) => routes.Page("demo/formation", call => (call["show"] switch
    {
        "reformed" => FormationPage.Reformed(call),
        "nocharacters" => FormationPage.Of(call, view => view.Card.Kind != CardKind.Character),
        _ => Damaged(call),
    }).Open());

    static DemoLink Force(string label, string path, string how) => DemoLink.Force("Next formation " + label, path, how, "/" + FormationPage.Path);

    static EditorPage Damaged(Call call)
    {
        var page = FormationPage.Of(call);
        page.Damage();
        page["cost_max"] = null;
        return page;
    }
}
