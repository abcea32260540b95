namespace Orvo.Engine;
/// <summary>
/// A component that changes how the image or text on its object is drawn. It gets six corners for each surface: upper left,
/// upper right, lower right, and again lower right, lower left, upper left. It may add surfaces to a text.
/// </summary>
public interface IVertexModifier
{
    void Modify(List<GraphicVertex> vertices);
}
