namespace Orvo.Shop;

/// <summary>Shows and hides objects by their place in a list.</summary>
public sealed class DispCanvasObject : Component
{
    public SceneObject[] m_DispObjects = [];

    [Callable]
    public void Show(int id) => Disp(id, flag: true);

    [Callable]
    public void Hide(int id) => Disp(id, flag: false);

    public void Disp(int id, bool flag) => m_DispObjects[id].IsActive = flag;
}
