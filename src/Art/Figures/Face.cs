namespace Orvo.Art;

/// <summary>A face of flesh and blood, calm and half hidden. Hats take the place of hair, covers that of beards.</summary>
sealed class Face
{
    readonly string shape, eyes, hair, beard, cover, paint, hat;

    /// <param name="hat">design below hat-, nothing for bare hair, or "none" when a headdress is drawn over the face later</param>
    /// <param name="covers">designs below cover- to choose from; an empty one leaves the face free</param>
    public Face(RandomStream random, string races, string hat, params string[] covers)
    {
        var woman = races.Contains("Femal") || !races.Contains("Male") && random.Chance(0.5f);
        this.hat = hat;
        shape = woman ? random.Pick("long", "long", "round") : random.Pick("square", "round", "square");
        eyes = woman ? random.Pick("open", "open", "closed", "stern") : random.Pick("open", "stern", "stern");
        cover = random.Pick<string>(covers);
        hair = (woman, bare: hat == "") switch
        {
            (true, true) => random.Pick("long", "knot", "braid", "curls", "short"),
            (true, false) => random.Pick("long", "braid", ""),
            (false, true) => random.Pick("short", "spikes", "curls", "knot"),
            _ => "",
        };
        beard = woman || cover is "breather" or "scarf" or "veil" ? "" : random.Pick("", "beard-full", "beard-point", "beard-braids", "moustache");
        paint = cover is "" or "monocle" ? random.Pick("", "1", "2", "3", "4") : "";
    }

    public void Draw(Painter painter, float x, float y, float scale = 1)
    {
        void Part(string design) => painter.Draw(design, x, y, 0, scale);
        if (hair != "" && Designs.Exists($"hair-{hair}-back")) Part($"hair-{hair}-back");
        Part("face-" + shape);
        if (paint != "") Part("paint-" + paint);
        if (cover is not ("goggles" or "visor")) Part("eyes-" + eyes);
        if (beard != "") Part(beard);
        if (hair != "" && hat == "") Part("hair-" + hair);
        if (cover != "") Part("cover-" + cover);
        if (Designs.Exists("hat-" + hat)) painter.Draw("hat-" + hat, x, y - 14 * scale, 0, scale);
    }
}
