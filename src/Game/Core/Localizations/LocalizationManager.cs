/*
 * Holds one language's texts in memory and hands them out by key. The constructor loads them;
 * Refresh loads them again, has the templates translated and then calls the registered actions, so
 * that these already find the new texts.
 */
namespace Orvo.Localizations;

using System.Globalization;

/// <summary>The texts of the current language, by key.</summary>
public sealed class LocalizationManager
{
    readonly Dictionary<string, string> _dictionary = [];
    readonly List<Action> _setTexts = [];
    NumberFormatInfo? _numberFormat;

    public LocalizationManager() => LoadDictionary();

    public static LocalizationManager Instance => World.The<LocalizationManager>();

    public string Language { get; private set; } = Consts.Language.EN;

    public string GetValue(string key, bool toUpper = false, string defaultValue = "Undefined")
    {
        if (!_dictionary.TryGetValue(key, out string? text))
            text = _dictionary.GetValueOrDefault(key.TrimStart('@'), defaultValue);
        return toUpper ? text.ToUpperInvariant() : text;
    }

    /// <summary>The signs that the language writes into numbers.</summary>
    public NumberFormatInfo NumberFormat => _numberFormat ??= new()
    {
        NumberGroupSeparator = GetValue("APP_THOUSANDS_SEPARATOR"),
        NumberDecimalSeparator = GetValue("APP_DECIMAL_SEPARATOR"),
    };

    /// <summary>Adds an action that is called after each change of language.</summary>
    public void Register(Action setText)
    {
        // Delegates for the same method of the same object are equal, so a second registration
        // adds nothing and Unregister finds its entry.
        if (!_setTexts.Contains(setText))
            _setTexts.Add(setText);
    }

    public void Unregister(Action setText) => _setTexts.Remove(setText);

    /// <summary>Loads and shows the texts anew, since the language of the settings may have changed.</summary>
    public void Refresh()
    {
        LoadDictionary();
        World.Current.Templates.Translate();
        // Runs over a copy, because an action that registers or unregisters would otherwise break
        // the loop.
        foreach (var setText in _setTexts.ToArray())
            setText();
    }

    void LoadDictionary()
    {
        _dictionary.Clear();
        // The separators come from the table, so they must be made anew with it.
        _numberFormat = null;
        Language = SystemData.GetLanguage();
        var resources = World.The<Resources>();
        foreach (string path in resources.In($"Json/Localization/{Language}"))
        {
            if (!resources.TryText(path, out string text) || !Json.TryRead(text, out var table) || !table.IsObject)
            {
                World.Current.Log.Error($"{path} is no table of texts: the texts of this language are missing");
                // One bad file drops the texts of those read before it, too.
                _dictionary.Clear();
                return;
            }

            foreach (var (key, value) in table.Members)
            {
                if (!_dictionary.TryAdd(key, value.Text ?? ""))
                    World.Current.Log.Warning($"Key \"{key}\" already contains dictionary. This process is skipped.");
            }
        }
    }
}
