namespace Orvo.Localizations;

/// <summary>
/// Shows the text of a key beside it, and gives the text another look in languages that need one. For all others
/// <c>text="@KEY"</c> in the template is enough.
/// </summary>
public sealed partial class Localization : Component
{
    public string key = "";
    public bool toUpper;
    public LocalizedFontData[] localizedFontDataList = [];

    /// <summary>The text's own look, while one for the language is on it.</summary>
    TextLook? _originalData;

    public string Key
    {
        get => key;
        set
        {
            key = value;
            SetText();
        }
    }

    public bool ToUpper
    {
        get => toUpper;
        set
        {
            toUpper = value;
            SetText();
        }
    }

    public IReadOnlyList<LocalizedFontData> LocalizedFontDataList
    {
        get => localizedFontDataList;
        set
        {
            localizedFontDataList = [.. value];
            SetText();
        }
    }

    protected override void OnCreated() => LocalizationManager.Instance.Register(SetText);

    protected override void OnStart()
    {
        if (key.Length == 0 && Object.Get<Text>() is { text.Length: > 0 } text)
            key = text.text;
        SetText();
    }

    protected override void OnDestroyed() => LocalizationManager.Instance.Unregister(SetText);

    void SetText()
    {
        if (Object.Get<Text>() is not { } text)
            return;
        var manager = LocalizationManager.Instance;
        var entry = Array.Find(localizedFontDataList, data => data.Language == manager.Language);
        _originalData?.ApplyTo(text);
        _originalData = entry == null ? null : TextLook.Of(text);
        entry?.Look.ApplyTo(text);
        text.text = manager.GetValue(key, entry?.ToUpper ?? toUpper);
    }
}
