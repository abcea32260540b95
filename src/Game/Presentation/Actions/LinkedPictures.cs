namespace Orvo.Tween;

using Orvo.Presentation;

/// <summary>Puts the pictures of a presentation on renderers, for the texture actions and the card of a draw.</summary>
static class LinkedPictures
{
    public static string Linkage(string key, int index) => $"{key}[{index}]";

    /// <summary>
    /// Shows a picture on a renderer. That has one player at most, and none under a still picture: an old one would paint over what
    /// comes next.
    /// </summary>
    /// <typeparam name="TPlayer">Plays the picture if it moves.</typeparam>
    public static void ShowPicture<TPlayer>(this TweenManager manager, string linkage, SurfaceRenderer renderer)
        where TPlayer : Component, IAnimationCardPlayer, new()
    {
        foreach (var old in renderer.Object.Components.Where(static component => component is IAnimationCardPlayer).ToArray())
        {
            old.enabled = false;
            old.Destroy();
        }

        renderer.Set("_MainTex", manager.GetTexture(linkage, asWhiteTextureOnFailToLoad: true));
        if (manager.GetAnimationCardData(linkage) is { } frames)
            renderer.Object.Add<TPlayer>().AnimationCardData = frames;
    }

    /// <summary>Changes the picture of one material slot. Where that can't be, it warns, and mostly shows the picture on the whole renderer.</summary>
    /// <returns>The renderer's own copies of its slots, if it has taken any.</returns>
    public static MaterialSlot[]? ShowPictureInSlot<TPlayer>(this TweenActionBase action, string linkage, SurfaceRenderer renderer, int slot)
        where TPlayer : Component, IAnimationCardPlayer, new()
    {
        var log = action.World.Log;
        bool isAnimated = action.manager.GetAnimationCardData(linkage) != null;
        if (isAnimated || renderer is not LayeredQuad { slot.Count: >= 2 } layered)
        {
            action.manager.ShowPicture<TPlayer>(linkage, renderer);
            log.Warning(isAnimated ? $"The value type (AnimationCard) is not supported in {action.GetType().Name}." : "Material size is less than 2.");
            return null;
        }
        if (slot >= layered.slot.Count)
        {
            log.Warning("The material index is greater than material size.");
            return null;
        }

        var own = layered.Instances ??= [.. layered.slot.Select(static shared => shared.Copy())];
        if (own[slot].IsEmpty)
            log.Warning("Material is none or missing.");
        else
            own[slot].texture = action.manager.GetTexture(linkage, asWhiteTextureOnFailToLoad: true);
        return own;
    }

    /// <summary>Ends the copies that <see cref="ShowPictureInSlot"/> has made: the renderer shows its template's slots again.</summary>
    public static void DropSlots(SceneObject item, MaterialSlot[]? own)
    {
        if (item.Get<LayeredQuad>() is { } layered && layered.Instances == own)
            layered.Instances = null;
    }
}
