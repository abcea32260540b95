namespace Orvo.Engine;

/// <summary>A template that another one names, such as the rows of a list.</summary>
public sealed class Template(string path)
{
    public string Path => path;

    public SceneObject Copy(SceneObject? parent = null) => (parent?.World ?? World.Current).Templates.Copy(path, parent);

    public override string ToString() => path;
}
