namespace Orvo.Engine;

/// <summary>
/// A flat picture with several material slots, drawn one over the other. Its own picture, if it has one, takes the place of
/// those of all slots.
/// </summary>
public sealed class LayeredQuad : Quad
{
    /// <summary>The slots as the template has them, the lowest first.</summary>
    public List<MaterialSlot> slot = [];

    /// <summary>The changed copies that are drawn in place of the template's slots. Null as long as there are none.</summary>
    public MaterialSlot[]? Instances { get; set; }

    internal override void Draw(DrawView view)
    {
        var own = (material, texture, color);
        for (int i = 0; i < (Instances?.Length ?? slot.Count); i++)
        {
            var layer = Instances?[i] ?? slot[i];
            if (layer.IsEmpty)
                continue;
            material = layer.material;
            texture = own.texture ?? layer.texture;
            color = layer.color.WithAlpha(layer.color.A * own.color.A);
            base.Draw(view);
        }
        (material, texture, color) = own;
    }
}
