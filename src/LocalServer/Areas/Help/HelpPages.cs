namespace Orvo.Server;

/// <summary>Help, and the pages that are open to everybody.</summary>
static class HelpPages
{
    /// <summary>Where help lists the pages beside it.</summary>
    public const string More = "/help/detail#more";

    const int LongestInquiry = 2000;

    static readonly (string Value, string Name)[] Topics = [("account", "My account"), ("battle", "A battle"), ("other", "Something else")];

    public static void Add(Routes routes)
    {
        routes.Page("help/detail", Questions);
        routes.Open("GET", "help/user_policy", call => Page.Show(call, "policy.html", back: More));
        routes.Open("GET", "help/termsof_use", call => Page.Show(call, "policy.html", back: WayBack.OrShop(call)));
        routes.Open("GET", "help/japan_rule", call => Page.Show(call, "payment.html", back: WayBack.OrShop(call)));
        routes.Open("GET", "help/company", call => Page.Notice(call, "gate", "Orvo", "This game server runs on your own computer."));
        routes.Open("GET", "help/error", ErrorPages.Error);
        routes.Open("GET", "contact/form", InquiryForm);
        routes.Open("POST", "contact/form", Inquiry);
    }

    static Reply Questions(Call call) =>
        Page.Show(call, "faq.html", new JsonObject { ["race"] = SaltRoadRace.Invitation(call), ["showsDemo"] = call.World.ShowsDemo });

    static Reply InquiryForm(Call call) => Page.Show(call, "contact.html", new JsonObject
    {
        ["action"] = WayBack.Keep(call, "/contact/form"),
        ["missing"] = call.Has("text"), // else the form has not been sent yet
        ["topics"] = new JsonArray([.. Topics.Select(topic => new JsonObject
        {
            ["value"] = topic.Value,
            ["name"] = call.Say(topic.Name),
            ["isChosen"] = topic.Value == call["topic"],
        })]),
        ["mail"] = call["mail"],
        ["longest"] = LongestInquiry,
    }, WayBack.Of(call, More));

    static Reply Inquiry(Call call)
    {
        string text = call["text"].Trim();
        if (text == "" || text.Length + call["mail"].Length + call["topic"].Length > 2 * LongestInquiry)
            return InquiryForm(call);
        string entry = $"{call.Now:u} {(call.IsSignedIn ? call.Account.Id : "-")} {call["topic"]} {call["mail"]}\n{text}\n\n";
        string back = WayBack.Of(call, More);
        if (!call.World.Inquiries.TryKeep(entry, call.Now))
            return Page.Notice(call, "mail", "Contact us", "Too many messages have arrived. Please try again later.", back) with { Status = 429 };
        return Page.Notice(call, "mail", "Thank you", "Your message has arrived.", back);
    }
}
