namespace Orvo.Art;

/// <summary>A judge, oracle or healer in a wide robe, with light floating over the hands. The variant names the headdress.</summary>
sealed class Envoy(CardLook card) : PosedFigure(card)
{
    bool IsElder => Card.Weapon == "NONE";

    protected override Build Prepare()
    {
        Painter.Turn *= 0.75f;
        Palette["glove"] = Palette["skin"];
        // Those who carry a lantern instead of a weapon are the elders.
        if (IsElder)
            Palette["hair"] = Tones.Hex("E8E2D6");
        string poses = Card.Weapon.Contains("VOSSEL") ? "1-blades" : IsElder ? "lantern" : "casting";
        return new(poses, new("robe", new(116, 80)), 424, 1.22f);
    }

    protected override bool IsPosedAlike(CardLook other) => other.Weapon == "NONE" == IsElder;

    protected override string Held(Arm arm) => arm.Task == "tool" ? "lantern-held" : base.Held(arm);

    protected override void DrawBody()
    {
        Painter.Draw(Vary("envoy-back"));
        Painter.Draw(Vary("robe"));
        Painter.Draw(Random.Pick("neck-rings", "neck-rings", "neck-high"));
    }

    protected override void DrawHead()
    {
        string headdress = Vary(Card.Variant);
        var place = Geometry.Place(new(0, -96));
        Painter.DrawIfAny(headdress + "-back", place);
        new Face(Person, Card.Races, Card.Variant == "moon" ? "" : "none", "", "", "scarf", "veil").Draw(Painter, 0, -96, 1.02f);
        Painter.Draw(headdress, place);
    }
}
