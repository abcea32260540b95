namespace Orvo.Engine;

/// <summary>The base of what is drawn in space, with a sorting number and a material.</summary>
public abstract class SurfaceRenderer : Renderer
{
    public Color color = Color.White;

    /// <summary>The sorting number. Higher ones are drawn over lower ones, whatever their distance.</summary>
    public int order;

    /// <summary>The name of the material, one of <see cref="Materials"/>.</summary>
    public string material = "";

    public Picture? texture;

    Material? _found;
    string? _foundFor;
    float _alpha = 1;

    /// <summary>The picture, which is also <see cref="texture"/>: templates use both names.</summary>
    public Picture? sprite
    {
        get => texture;
        set => texture = value;
    }

    /// <summary>The named values that only this material's code knows. Null as long as there are none.</summary>
    internal MaterialValues? Values { get; private set; }

    private protected Material Material
    {
        get
        {
            if (_foundFor != material)
            {
                _found = World.The<Materials>()[material];
                _foundFor = material;
            }

            return _found!;
        }
    }

    /// <summary>
    /// Lays a value over the material for this object alone. "_MainTex", "_Color", "_TintColor" and "_Alpha" exist
    /// everywhere and cost nothing; each other one makes a draw call of its own.
    /// </summary>
    public void Set(string name, float number)
    {
        if (name == "_Alpha")
            _alpha = number;
        else
            (Values ??= new MaterialValues()).Set(name, number);
    }

    public void Set(string name, Color value)
    {
        if (name is "_Color" or "_TintColor")
            color = value;
        else
            (Values ??= new MaterialValues()).Set(name, value);
    }

    public void Set(string name, Picture? picture)
    {
        if (name == "_MainTex")
            texture = picture;
        else
            (Values ??= new MaterialValues()).Set(name, picture);
    }

    public float GetNumber(string name) => name == "_Alpha" ? _alpha : Values?.Number(name) ?? 0;

    /// <summary>Finds the premultiplied colour, as the material wants it.</summary>
    private protected uint Tint(DrawView view, Material material) => material.TintOf(color, _alpha * view.Opacity);

    /// <summary>Reserves surfaces, with all that the material needs.</summary>
    private protected Span<Corners> Add(DrawView view, Material material, TextureArea area, Vector3 position, int count, bool isSmooth = false)
    {
        if (Values != null)
        {
            foreach (ref var value in Values.All)
            {
                if (value.Picture != null)
                    value.Texture = view.FindWhole(value.Picture, repeats: true).Texture;
            }
        }

        return view.Batcher.Add(view.OrderOf(order, position), view.Shaders.Find(material, isSmooth), area.Texture, view.Space, count, Values);
    }
}
