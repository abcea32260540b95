namespace Orvo.Tutorial;

/// <summary>The texts of the prologue in one language, and the first card of one player.</summary>
sealed class TutorialTexts
{
    readonly Json _table, _card;

    /// <param name="readTextData">Reads the text that comes with the program under a path.</param>
    public TutorialTexts(string language, string userId, Func<string, string> readTextData)
    {
        Language = Consts.Language.List.Contains(language) ? language : Consts.Language.EN;
        _table = Json.Read(readTextData("Json/Tutorial/tutorial_string" + (Language == Consts.Language.EN ? "" : "_" + Language)));
        bool isOdd = userId is [.., '1' or '3' or '5' or '7' or '9'];
        _card = _table[isOdd ? "typeC" : "typeB"];
        BattleJsonSignature = isOdd ? "Y" : "L";
    }

    /// <summary>The language of the table: English for all that have none of their own.</summary>
    public string Language { get; }

    /// <summary>The letter for the first card in the names of the battles' files.</summary>
    public string BattleJsonSignature { get; }

    public string CardName => Need(_card, "card_name");

    public string CardImage => Need(_card, "card_image");

    public string CardComment => Need(_card, "card_comment");

    public string Label(string key) => Need(_table["keyValue"], key);

    public string Story(string key) => Need(_table["story"], key);

    /// <summary>Names the two files that make the script of a battle when they are joined.</summary>
    public string[] BattleFiles(int index) => [$"Json/Tutorial/Battle0{index}Front", $"Json/Tutorial/Battle0{index}{BattleJsonSignature}{Language}"];

    /// <summary>Finds a text. A missing one shows its key: an empty one would hide the mistake.</summary>
    static string Need(Json texts, string key) => texts[key].Text ?? key;
}
