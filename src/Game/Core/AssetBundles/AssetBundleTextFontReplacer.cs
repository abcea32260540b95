namespace Orvo.AssetBundles;

/// <summary>Gives a text from a bundle one of the fonts that come with the program, so that bundles need not carry any.</summary>
public sealed class AssetBundleTextFontReplacer : Component
{
    /// <summary>The name of a file in the folder <c>Font</c>, without its ending.</summary>
    public string fontName = "";

    static Memory State => World.The<Memory>();

    protected override void OnCreated() => State.RefCount++;

    protected override void OnEnabled()
    {
        if (fontName.Length == 0 || Object.Get<Text>() is not { } text)
            return;
        if (!State.CachedFonts.TryGetValue(fontName, out var font))
            State.CachedFonts[fontName] = font = World.The<Resources>().TryBytes($"Font/{fontName}", out byte[] file) ? Fonts.Read(file) : null;
        if (font != null)
            text.Fonts = font;
        else
            World.Log.Warning($"AssetBundle font is not found ({fontName}).");
    }

    protected override void OnDestroyed()
    {
        if (--State.RefCount == 0)
            State.CachedFonts.Clear();
    }

    sealed class Memory
    {
        /// <summary>The number of replacers. The fonts go with the last one.</summary>
        public int RefCount { get; set; }

        /// <summary>The fonts by name. Null for those that are missing.</summary>
        public Dictionary<string, Fonts?> CachedFonts { get; } = [];
    }
}
