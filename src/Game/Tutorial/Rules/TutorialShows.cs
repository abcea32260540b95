namespace Orvo.Tutorial;

using Orvo.Apps;
using Orvo.Network;

/// <summary>The three presentations of the prologue, as the messages that start them. Each leads back into the story.</summary>
/// <param name="server">The plain address of the game server.</param>
sealed class TutorialShows(TutorialTexts texts, string server)
{
    static readonly string[] TenCards =
        ["1081730210", "1013310220", "1060010120", "1060010120", "1060010120", "1029110220", "1063930220", "1067030220", "1027310220", "1081730210"];

    public string FirstDraw => Message(JsonObject(
        Text("sf_error_url", Callback(6)),
        Raw("variable", JsonObject(
            Text("maxFrameSkip", "3"),
            Text("is_tutorial", "1"),
            Text("txt_next", texts.Label("txt_next")),
            Text("txt_skip", texts.Label("txt_skip")),
            Text("is_new_1", "1"),
            Text("card_rare_1", "2"),
            Text("card_name_1", texts.CardName),
            Text("card_num", "1"),
            Text("card_now", "1"),
            Text("card_max", "150"),
            Text("is_tutorial", "1"),
            Text("music_file_tutorial", "bg_graventhor"),
            Text("gacha_num", "1"),
            Text("callback", Callback(6)))),
        Raw("image", JsonObject(Picture(0, texts.CardImage, "l"))),
        Text("rootPath", server + "swf/gacha/en/gacha/"),
        Raw("fullScreen", "false"),
        Raw("isTweenBehaviour", "true"),
        Text("tweenBehaviourAssetBundlePath", "Tween/Gacha/Gacha/Main"),
        Raw("autoTouch", "false")));

    public string Reward => Message(JsonObject(
        Text("sf_error_url", Callback(41)),
        Raw("variable", JsonObject(
            Text("maxFrameSkip", "3"),
            Text("title_text1", texts.Story("23-1")),
            Text("main_text1", texts.Story("23-2")),
            Text("title_text2", texts.Story("23-3")),
            Text("main_text2", texts.Story("23-4")),
            Text("txt_next", texts.Label("txt_reward")),
            Text("callback", Callback(40)))),
        Raw("isTweenBehaviour", "true"),
        Text("tweenBehaviourAssetBundlePath", "Tween/Tutorial/Clear/Main")));

    /// <summary>The variable that marks the other variant's first card as new to this player.</summary>
    string OtherFirstCard => texts.CardImage == TenCards[0] ? "is_new_3" : "is_new_1";

    /// <param name="front">The beginning of the message, which opens the object and holds its variables, up to a comma.</param>
    public string TenCardDraw(string front) => Message(front.Replace("is_new_other", OtherFirstCard, StringComparison.Ordinal) + string.Join(',',
        Raw("image", JsonObject([.. TenCards.Select((card, index) => Picture(index, card, "ms"))])),
        Text("rootPath", server + "swf/gacha/en/gacha_free_ten/"),
        Text("sf_error_url", Callback(21)),
        Raw("width", "320"),
        Raw("fullScreen", "false"),
        Raw("isTweenBehaviour", "true"),
        Text("tweenBehaviourAssetBundlePath", "Tween/Gacha/Free10/Main"),
        Raw("autoTouch", "false")) + "}");

    string Picture(int index, string card, string size) => Text($"card_img_id[{index}]", $"{server}img/card/chara/{card[..^1]}/{card}_{size}.png");

    static string Message(string json) => CustomScheme.CreateCustomScheme("tweenc.open", $$"""{"params":"{{NetworkUtility.Escape(json)}}"}""");

    static string Callback(int resumeValue) => CustomScheme.CreateCustomScheme("unity.open", $$"""{"scene":"Tutorial", "params":"{{resumeValue}}"}""");

    /// <summary>Writes an object. It is joined by hand, because a member may stand twice.</summary>
    static string JsonObject(params string[] members) => $"{{{string.Join(',', members)}}}";

    static string Text(string name, string text) => Raw(name, Json.Write(text));

    static string Raw(string name, string json) => $"\"{name}\":{json}";
}
