namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>
/// Named numbers and pictures that one object lays over its material, which others share.
/// Each set costs a draw call of its own.
/// </summary>
public sealed class MaterialValues
{
    readonly List<Value> _all = [];

    public float Number(string name) => TryGet(name, out var value) ? value.Number.X : 0;

    public void Set(string name, float number) => ValueOf(name).Number = new Vector4(number, 0, 0, 0);

    public void Set(string name, Color color) => ValueOf(name).Number = new Vector4(color.R, color.G, color.B, color.A);

    public void Set(string name, Picture? picture) => ValueOf(name).Picture = picture;

    internal Span<Value> All => CollectionsMarshal.AsSpan(_all);

    internal bool TryGet(string name, out Value value)
    {
        int index = Find(name);
        value = index >= 0 ? _all[index] : default;
        return index >= 0;
    }

    ref Value ValueOf(string name)
    {
        int index = Find(name);
        if (index < 0)
        {
            index = _all.Count;
            _all.Add(new Value { Name = name });
        }

        return ref All[index];
    }

    int Find(string name)
    {
        for (int i = 0; i < _all.Count; i++)
        {
            if (_all[i].Name == name)
                return i;
        }

        return -1;
    }

    internal struct Value
    {
        public string Name;
        public Vector4 Number;
        public Picture? Picture;

        /// <summary>The texture in which the drawer keeps the picture in this frame.</summary>
        public uint Texture;
    }
}
