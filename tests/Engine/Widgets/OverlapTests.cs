/*
 * Moves a finger across four places in a row and compares the order in which they hear of it,
 * gathered in one shared list.
 */
namespace Orvo.Engine.Tests;

public class OverlapTests
{
    readonly TestScreen _screen = new();
    readonly List<string> _calls = [];

    [Fact]
    public void PlacesHearInOrderWhatIsDraggedOverThem()
    {
        for (int i = 1; i <= 4; i++)
        {
            var place = _screen.Add($"{i}", i * 50, 0, 50, 50);
            place.Add<Area>().enabled = i < 4;
            place.Add<Listener>().Calls = _calls;
        }

        var tip = _screen.Add("Finger", 0, 0, 20, 20);
        var finger = tip.Add<Finger>();
        // The finger covers 85 to 105: 15 units of place 1 and 5 of place 2. The expected order
        // has the less covered place first, both here and on leaving.
        MoveTo(85);  // over 1 and a little of 2
        MoveTo(95);  // more of 2
        MoveTo(190); // 3, and 4 which is off
        // Switching the finger off must itself bring "-3", as no step follows.
        finger.enabled = false;
        Assert.Equal("+2 +1 -1 -2 +3 -3", string.Join(' ', _calls));

        void MoveTo(float x)
        {
            tip.Box!.AnchoredPosition = new Vector2(x, 0);
            _screen.World.Step();
        }
    }

    sealed class Listener : Component, IOverlapped
    {
        public List<string> Calls { get; set; } = [];

        public void OnEntered(Finger finger) => Calls.Add($"+{Object.Name}");

        public void OnLeft(Finger finger) => Calls.Add($"-{Object.Name}");
    }
}
