namespace Orvo.MapBase;

using System.Globalization;

/// <summary>The board's coordinate, readers of the open map's page for code without a manager, and small routines that all map code shares.</summary>
static class MapUtil
{
    /// <summary>The variables of the open map's page; empty while no map is open.</summary>
    public static MapValues VariableDic => World.The<OpenPage>().Params?.VariableDic ?? MapValues.Empty;

    /// <summary>The picture addresses of the open map's page; empty while no map is open.</summary>
    public static MapValues ImageDic => World.The<OpenPage>().Params?.ImageDic ?? MapValues.Empty;

    public static bool CheckKey(string key) => VariableDic.CheckKey(key);

    public static bool CheckKeyNotEmpty(string key) => VariableDic.CheckKeyNotEmpty(key);

    public static bool CheckImageKey(string key) => ImageDic.CheckKey(key);

    public static bool GetKey(string key) => VariableDic.GetKey(key);

    public static void SetParams(out bool target, string key) => target = GetKey(key);

    public static void SetIntParams(ref int target, string key) => target = VariableDic.Int(key) ?? target;

    public static void SetFloatParams(ref float target, string key) => target = VariableDic.Float(key) ?? target;

    /// <summary>Sets a label to the page's text. It keeps its own when the page has none for it.</summary>
    public static void SetStringParams(Text? label, string key) => label?.Set(VariableDic.Text(key) ?? label.text);

    public static bool CheckKeyInDictionary(string key, MapValues? values) => values?.CheckKey(key) ?? false;

    public static bool GetKeyInDictionary(string key, MapValues? values) => values?.GetKey(key) ?? false;

    public static bool GetBoolInDictionary(string key, MapValues? values) => GetKeyInDictionary(key, values);

    /// <summary>Gives a renderer a picture. Without one it keeps the one that it has.</summary>
    public static void SetTexture(SurfaceRenderer renderer, string name, Picture? texture)
    {
        if (texture != null)
            renderer.Set(name, texture);
    }

    public static void SetColor(SurfaceRenderer renderer, Color color) => renderer.color = color;

    public static void SetFloat(SurfaceRenderer renderer, string name, float value) => renderer.Set(name, value);

    /// <summary>Destroys an effect's object once its last particle has gone.</summary>
    public static IEnumerator<Wait> AutoDestroy(Particles effect) => effect.WhenGone(static item => item.Destroy());

    /// <summary>Plays a state from its beginning and calls back once it is all but over.</summary>
    public static IEnumerator<Wait> WaitAnimation(Animator animator, string state, Action? callback = null, float time = 0.95f)
    {
        animator.Restart(state);
        do
            yield return Wait.Step;
        while (animator.Progress < time);
        callback?.Invoke();
    }

    /// <summary>Calls back after some seconds of game time.</summary>
    public static IEnumerator<Wait> WaitMethod(float time, Action action) => Wait.Seconds(time).Then(action);

    /// <summary>Tells which map the readers above speak of. Its manager sets and clears it.</summary>
    public sealed class OpenPage
    {
        public MapParams? Params { get; set; }
    }

    /// <summary>A cell of the board. Columns and rows count from 1 at the top left.</summary>
    public readonly record struct Point(int x, int y)
    {
        public static readonly Point None = new(-1, -1);

        public static Point operator +(Point a, Point b) => new(a.x + b.x, a.y + b.y);

        public static Point operator -(Point a, Point b) => new(a.x - b.x, a.y - b.y);

        public static Point operator *(Point a, Point b) => new(a.x * b.x, a.y * b.y);

        public static Point Abs(Point a) => new(Math.Abs(a.x), Math.Abs(a.y));

        /// <summary>Writes the cell as the keys of pages and posts do: "3_12".</summary>
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{x}_{y}");
    }
}
