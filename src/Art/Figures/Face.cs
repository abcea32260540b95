namespace Orvo.Art;

/// <summary>A face of flesh and blood, calm and half hidden. Hats take the place of hair, covers that of beards.</summary>
sealed class Face
{
    readonly string _shape, _eyes, _hair, _beard, _cover, _paint, _hat;

    /// <param name="hat">The name of a design after "hat-". Empty for bare hair, or "none" when a headdress is drawn over the face later.</param>
    /// <param name="covers">The names after "cover-" to choose from. An empty one leaves the face free.</param>
    public Face(RandomStream random, string races, string hat, params string[] covers)
    {
        bool woman = races.Contains("Femal") || !races.Contains("Male") && random.Chance(0.5f);
        _hat = hat;
        _shape = woman ? random.Pick("long", "long", "round") : random.Pick("square", "round", "square");
        _eyes = woman ? random.Pick("open", "open", "closed", "stern") : random.Pick("open", "stern", "stern");
        _cover = random.Pick<string>(covers);
        _hair = (woman, bare: hat == "") switch
        {
            (true, true) => random.Pick("long", "knot", "braid", "curls", "short"),
            (true, false) => random.Pick("long", "braid", ""),
            (false, true) => random.Pick("short", "spikes", "curls", "knot"),
            _ => "",
        };
        _beard = woman || _cover is "breather" or "scarf" or "veil" ? "" : random.Pick("", "beard-full", "beard-point", "beard-braids", "moustache");
        _paint = _cover is "" or "monocle" ? random.Pick("", "1", "2", "3", "4") : "";
    }

    public void Draw(Painter painter, float x, float y, float scale = 1)
    {
        void Part(string design) => painter.Draw(design, x, y, 0, scale);
        if (_hair != "" && Designs.Exists($"hair-{_hair}-back"))
            Part($"hair-{_hair}-back");
        Part("face-" + _shape);
        if (_paint != "")
            Part("paint-" + _paint);
        if (_cover is not ("goggles" or "visor"))
            Part("eyes-" + _eyes);
        if (_beard != "")
            Part(_beard);
        if (_hair != "" && _hat == "")
            Part("hair-" + _hair);
        if (_cover != "")
            Part("cover-" + _cover);
        if (Designs.Exists("hat-" + _hat))
            painter.Draw("hat-" + _hat, x, y - 14 * scale, 0, scale);
    }
}
