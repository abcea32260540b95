namespace Orvo.Server;

/// <summary>The description of a presentation, as a page hands it to the game.</summary>
sealed class Show
{
    public const string Draw = "Tween/Gacha/Gacha/Main", TenCards = "Tween/Gacha/Free10/Main", Reward = "Tween/Tutorial/Clear/Main";

    /// <summary>The cards whose pictures move, and the bundles that hold their frames.</summary>
    static readonly Dictionary<long, string> MovingPictures = new() { [1088] = "support/night_trader" };

    readonly Call _call;
    readonly string _bundle;
    int _cards;

    /// <param name="back">The page that follows the presentation.</param>
    public Show(Call call, string bundle, string back)
    {
        _call = call;
        _bundle = bundle;
        Variables["callback"] = call.Link(back);
    }

    public JsonObject Variables { get; } = [];

    /// <summary>The addresses of pictures, by the names that the presentation has for them.</summary>
    public JsonObject Images { get; } = [];

    /// <summary>Sets a variable. The presentation reads every value from its text.</summary>
    public Show With(string variable, object value)
    {
        Variables[variable] = $"{value}";
        return this;
    }

    /// <summary>Adds the next card of a draw.</summary>
    public Show WithCard(Card card, bool isNew, bool isBoosted = false)
    {
        Images[$"card_img_id[{_cards}]"] = $"{_call.Base}img/{MovingPictures.GetValueOrDefault(card.Id) ?? card.Picture + "_l"}.png";
        _cards++;
        int number = _cards;
        return With("card_num", number)
            .With("card_now", 1)
            .With($"card_name_{number}", card.Name(_call.Language))
            .With($"card_rare_{number}", card.Rarity)
            .With($"is_new_{number}", isNew ? 1 : 0)
            .With($"is_boost{number}", isBoosted ? 1 : 0)
            .With($"is_side{number}", card.Side switch { Side.Light => 1, Side.Dark => 2, _ => 3 });
    }

    /// <summary>The page that starts the presentation.</summary>
    public Reply Play()
    {
        var description = new JsonObject { ["tweenBehaviourAssetBundlePath"] = _bundle, ["variable"] = Variables, ["image"] = Images };
        return Page.Send(_call, PageMessage.To("tweenc.open", ("params", description.ToJsonString())));
    }
}
