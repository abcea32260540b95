namespace Orvo.Utils;

using System.Runtime.InteropServices;
using SkiaSharp;
using static Orvo.Consts.Faction;

/// <summary>Tints the image or text on its object in the colour of the player's side, or in a fixed one.</summary>
public sealed class GraphicColorMultiplier : Component, IVertexModifier
{
    /// <summary>Whether the player's own side decides, whatever <see cref="mode"/> says.</summary>
    public bool useSystemData = true;

    /// <summary>Whether it turns grey first.</summary>
    public bool isLuminance;

    public FactionType mode;

    /// <summary>The tint for no side.</summary>
    public Color color = Color.White;

    FactionType _faction, _prevFaction;

    public bool UseSystemData { get => useSystemData; set => Change(ref useSystemData, value); }

    public bool IsLuminance { get => isLuminance; set => Change(ref isLuminance, value); }

    public FactionType Mode { get => mode; set => Change(ref mode, value); }

    public Color Color { get => color; set => Change(ref color, value); }

    void IVertexModifier.Modify(List<GraphicVertex> vertices)
    {
        var side = useSystemData ? _faction : mode;
        var tint = side == FactionType.Unknown ? color : Consts.Color.Color32s[side];
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
            vertex.Color = (SKColor)(Ground(vertex.Color) * tint);
    }

    protected override void OnEnabled()
    {
        _faction = ReadFaction();

        // What was drawn in a side's colour already must not get it twice.
        switch (Object.Get<Graphic>())
        {
            case Image image when IsSideColor(image.color): image.color = Color.White; break;
            case Text text when IsSideColor(text.color): text.color = Color.White; break;
        }
    }

    protected override void OnUpdate()
    {
        _faction = ReadFaction();
        if (!useSystemData || _faction == _prevFaction)
            return;
        _prevFaction = _faction;
        Object.Get<Graphic>()?.Rebuild();
    }

    static bool IsSideColor(Color color) => color == Consts.Color.Color32s[FactionType.Light] || color == Consts.Color.Color32s[FactionType.Dark];

    /// <summary>Reads the player's side. Somebody may have asked for the next read to go past the cache: that one isn't for us.</summary>
    static FactionType ReadFaction()
    {
        bool useCache = SystemData.UseCache;
        SystemData.UseCache = true;
        var faction = SystemData.Faction;
        SystemData.UseCache = useCache;
        return faction;
    }

    Color Ground(Color vertex)
    {
        if (!isLuminance)
            return vertex;
        float grey = 0.299f * vertex.R + 0.587f * vertex.G + 0.114f * vertex.B;
        return new Color(grey, grey, grey);
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        if (IsRunning)
            Object.Get<Graphic>()?.Rebuild();
    }
}
