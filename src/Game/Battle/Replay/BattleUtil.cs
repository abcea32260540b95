namespace Orvo.Battle;

using Ixtrel;

/// <summary>Small things that the battle and its effects share. Sounds can be played this way outside a battle too.</summary>
public static class BattleUtil
{
    public enum SOUND_TYPE
    {
        WEAPON = 0,
        DAMAGE = 1,
        OTHER = 2,
        LENGTH = 3,
    }

    static SoundBudget Budget => World.The<SoundBudget>();

    /// <summary>A battle begins: from now on sounds are counted.</summary>
    public static void Initialize()
    {
        Budget.Clear();
        Budget.IsOn = true;
    }

    public static void Destroy() => Budget.IsOn = false;

    /// <param name="manageFlag">Leave it out when there have been too many in this turn.</param>
    public static void PlaySound(string label, SOUND_TYPE type, bool manageFlag = false)
    {
        if (!manageFlag || Budget.Allows(label, type))
            AudioManager.Play(label, -1);
    }

    /// <summary>A new turn: everything may sound again.</summary>
    public static void ClearSound() => Budget.Clear();

    /// <param name="randomize">Wait any time up to this.</param>
    public static IEnumerator<Wait> PlaySoundAsync(string label, float time, bool randomize = false) =>
        CallMethodAsync(() => PlaySound(label, SOUND_TYPE.OTHER), time, randomize);

    /// <param name="randomize">Wait any time up to this.</param>
    public static IEnumerator<Wait> CallMethodAsync(BattleDefine.BattleMethod method, float time, bool randomize = false)
    {
        yield return Wait.Seconds(randomize ? time * World.Current.Random.NextSingle() : time);
        method();
    }

    /// <summary>Switches the object off when its last particle has gone: a pooled one is free again then.</summary>
    public static IEnumerator<Wait> AutoStop(Particles? particles) => particles.WhenGone(static item => item.IsActive = false);

    /// <summary>Destroys the object when its last particle has gone.</summary>
    public static IEnumerator<Wait> AutoDestroy(Particles? particles) => particles.WhenGone(static item => item.Destroy());

    public static void SetAlpha(SurfaceRenderer? renderer, float alpha)
    {
        if (renderer.Exists)
            renderer.color = renderer.color with { A = alpha };
    }

    /// <summary>Sets the opacity of all renderers up to the first that is missing.</summary>
    public static void SetAlpha(SurfaceRenderer?[] renderers, float alpha)
    {
        foreach (var renderer in renderers.TakeWhile(static renderer => renderer.Exists))
            SetAlpha(renderer, alpha);
    }

    public static void SetAlpha(List<SurfaceRenderer> renderers, float alpha) => renderers.ForEach(renderer => SetAlpha(renderer, alpha));

    public static void SetAlpha(BattleDefine.RendererBlock block, float alpha) => SetRenderBlock(block, Color.White.WithAlpha(alpha));

    /// <summary>A block without a picture keeps the one that is shown.</summary>
    public static void SetRenderBlock(BattleDefine.RendererBlock block, Color color)
    {
        if (!block.render.Exists)
            return;
        block.render.color = color;
        block.render.texture = block.tex ?? block.render.texture;
    }

    public static void SetShaderFloat(SceneObject? item, string name, float value) => item.Live?.Get<SurfaceRenderer>()?.Set(name, value);

    public static void SetShaderTexture(SceneObject? item, string name, Picture? value) => item.Live?.Get<SurfaceRenderer>()?.Set(name, value);

    public static float GetShaderFloat(SceneObject? item, string name) => item.Live?.Get<SurfaceRenderer>()?.GetNumber(name) ?? 0;
}
