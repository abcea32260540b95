namespace Orvo.Engine;

public static class Labels
{
    /// <summary>Writes into the <see cref="Text"/> at a path below an object; the template must have one there.</summary>
    public static void SetText(this SceneObject item, string path, string text) => item.Find<Text>(path)!.text = text;
}
