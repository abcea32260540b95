/*
 * Reads the page's variables for the deck editor, and wraps small calls for sound, race bits,
 * renderers and waiting. VariableDic and ImageDic are fetched from the controller at each use, so
 * nothing is kept here between calls. The setters for numbers share SetNumber and differ only in
 * type and number style.
 */
namespace Orvo.DeckEdit;

using System.Globalization;
using Ixtrel;
using Orvo.Editors;

/// <summary>The deck editor's small tools. The readers of page variables never fail: what is missing or unreadable leaves the target as it was.</summary>
static class DeckEditUtil
{
    public static Json VariableDic => Controller.PageParams.Variable;

    public static Json ImageDic => Controller.PageParams.Image;

    public static void Play(string label) => AudioManager.Play(label, -1);

    public static bool CheckKey(string key) => VariableDic[key].Exists;

    /// <summary>
    /// Only an empty text is refused: a variable that exists but has a null Text still passes.
    /// </summary>
    public static bool CheckKeyNotEmpty(string key) => CheckKey(key) && VariableDic[key].Text != "";

    public static bool CheckImageKey(string key) => ImageDic[key].Exists;

    public static bool GetKey(string key) => VariableDic[key].IsOneOrTrue();

    /// <summary>
    /// Unlike the ref setters below, this one overwrites its target whatever the page sent, since
    /// an out parameter must be assigned.
    /// </summary>
    public static void SetParams(out bool param, string key) => param = GetKey(key);

    public static void SetStringParams(ref string param, string key) => param = VariableDic[key].Text ?? param;

    public static void SetStringParams(Text? param, string key) => param.Live?.Set(VariableDic[key].Text ?? param!.text);

    /// <summary>
    /// "12" and "-3" are taken, while "1.5", "1,000" or a number too large for an int, such as
    /// 3000000000, leave the old value.
    /// </summary>
    public static void SetIntParams(ref int param, string key) => SetNumber(ref param, key, NumberStyles.Integer);

    public static void SetLongParams(ref long param, string key) => SetNumber(ref param, key, NumberStyles.Integer);

    public static void SetFloatParams(ref float param, string key) => SetNumber(ref param, key, NumberStyles.Float);

    public static bool CheckKeyInDictionary(string key, IReadOnlyDictionary<string, string>? dic) => dic?.GetValueOrDefault(key) != null;

    public static bool GetBoolInDictionary(string key, IReadOnlyDictionary<string, string>? dic) => new Json(dic?.GetValueOrDefault(key)).IsOneOrTrue();

    public static int GetRaceCount(Race race) => race.RaceToIndexList().Length;

    /// <summary>The numbers of a race's bits, rising.</summary>
    public static int[] GetRaceBitNum(Race race) => race.RaceToIndexList();

    /// <returns>The number of the lowest bit; -1 when there is none.</returns>
    public static int RaceToIndex(Race race) => race.RaceToIndexList().FirstOrDefault(-1);

    public static void SetColor(SurfaceRenderer renderer, Color color) => renderer.Set("_Color", color);

    public static void SetFloat(SurfaceRenderer renderer, string key, float value) => renderer.Set(key, value);

    public static void SetTexture(SurfaceRenderer renderer, string paramName, Picture? texture)
    {
        // Without a texture the renderer keeps the one it had, and a warning is logged.
        if (texture == null)
            renderer.World.Log.Warning("texture is null");
        else
            renderer.Set(paramName, texture);
    }

    /// <param name="time">The share of the state that is waited for.</param>
    public static IEnumerator<Wait> WaitAnimation(Animator animator, string animName, Action callback, float time)
    {
        // As this is an iterator, even the rebind waits until the routine is first advanced.
        animator.Rebind();
        animator.Play(animName);
        yield return Wait.Until(animator, animName, time);
        callback();
    }

    public static IEnumerator<Wait> WaitMethod(float time, Action callback) => Wait.Seconds(time).Then(callback);

    /// <summary>
    /// TryParse returns false for null, so a missing variable takes the same way as an unreadable
    /// one. The invariant culture reads "1.5" alike on machines that write a decimal comma.
    /// </summary>
    static void SetNumber<T>(ref T param, string key, NumberStyles style) where T : struct, INumber<T> =>
        param = T.TryParse(VariableDic[key].Text, style, CultureInfo.InvariantCulture, out var number) ? number : param;
}
