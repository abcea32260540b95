namespace Orvo.Engine.Tests;

public class PlaceTests
{
    readonly World _world = new();

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(35, 120, 0)]
    [InlineData(300, 10, 250)]
    [InlineData(90, 40, 0)]
    public void DegreesComeBackAsTheyWereSet(float x, float y, float z)
    {
        var item = new SceneObject("Item") { LocalAngles = new Vector3(x, y, z) };
        Assert.True(Vector3.Distance(new Vector3(x, y, z), item.LocalAngles) < 0.1f, $"{item.LocalAngles}");
    }

    [Fact]
    public void TurnedRightItLooksToTheRight()
    {
        var item = new SceneObject("Item") { LocalAngles = new Vector3(0, 90, 0) };
        AssertNear(Vector3.UnitX, item.Forward);
        item.Rotation = Rotations.Towards(new Vector3(0, 5, 0), Vector3.UnitY);
        AssertNear(Vector3.UnitY, item.Forward);
    }

    [Fact]
    public void ChildrenFollowAndCanKeepTheirPlace()
    {
        var parent = new SceneObject("Parent") { LocalPosition = new Vector3(10, 0, 0), LocalAngles = new Vector3(0, 90, 0), LocalScale = new Vector3(2) };
        var child = new SceneObject("Child", parent) { LocalPosition = new Vector3(0, 0, 1) };
        AssertNear(new Vector3(12, 0, 0), child.Position);

        parent.LocalPosition = Vector3.Zero;
        AssertNear(new Vector3(2, 0, 0), child.Position);
        child.SetParent(null, keepsPlace: true);
        AssertNear(new Vector3(2, 0, 0), child.Position);
        AssertNear(new Vector3(2), child.LocalScale);
        AssertNear(new Vector3(0, 90, 0), child.LocalAngles);
    }

    [Fact]
    public void BoxesStretchAndPinWithTheirParent()
    {
        var canvas = new SceneObject("Canvas").EnsureBox();
        canvas.Pin(Vector2.Zero, Vector2.Zero, new Vector2(320, 568));
        var root = _world.Find("Canvas")!;
        var panel = new SceneObject("Panel", root);
        panel.Box!.Height = 100;
        panel.Box.Fill(10, 20, 30, null);
        var corner = new SceneObject("Corner", panel);
        corner.Box!.Pin(Vector2.One, new Vector2(-3, -3), new Vector2(34, 34));

        Assert.Equal(new Vector2(280, 100), panel.Box.Size);
        AssertNear(new Vector3(290 - 3, 548 - 3, 0), corner.Position);
        canvas.Height = 600;
        AssertNear(new Vector3(290 - 3, 580 - 3, 0), corner.Position);
        panel.Box.AnchoredPosition += new Vector2(5, 0);
        AssertNear(new Vector3(295 - 3, 580 - 3, 0), corner.Position);
        Assert.True(corner.Box.Contains(new Vector3(280, 560, 0)));
        Assert.False(corner.Box.Contains(new Vector3(250, 560, 0)));
    }

    static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} is not {expected}");
}
