/*
 * Drives the map scene with pointer, keys and buttons, and checks walking, sight, the small map,
 * dragging and the ways out of a map. Open starts a map from the query of its address, Point
 * queues an input event, Rest lets steps pass, and Cell tells where the player stands as
 * column_row. Rows count from the top, so 1_1 is the start of the usual map. Tests that change the
 * window's size put it back themselves.
 */
namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using Orvo.MapBase;

/// <summary>
/// The signed-in game comes from outside the class as a fixture, so what one test changes in it can
/// reach the next.
/// </summary>
public sealed class MapBoardTests(SignedInGame game) : MapGame(game)
{
    [Fact]
    public void AHeldCellShowsATrailAndItsWalkStopsOnAContainer()
    {
        // The container stands on 2_3, on the way from 1_3 to 4_3. The walk has to end there, and
        // the container must be gone afterwards.
        Open("at=1_3");
        var far = PixelOf(4, 3);
        Point(InputEvent.PointerDown(far));
        Rest();
        Assert.Equal(6, Board.MapPlayer.pathFinding.TrailPool.Children.Count(static marker => marker.IsActive));

        Point(InputEvent.PointerUp(far));
        Rest(40);
        Assert.Equal(("2_3", false), (Cell, Board.Map.isExistMapObject(Board.MapPlayer.point)));
    }

    /// <param name="acts">What happens while the cell is held. A place is where the pointer goes.</param>
    [Theory]
    [InlineData("focus")]
    [InlineData("Escape")]
    [InlineData("Escape Escape")]
    [InlineData("UiHighSpeedToggle")]
    [InlineData("beside")]
    public void AHeldCellCanBeGivenUpAndTheNextClickWalks(string acts)
    {
        var window = World.The<Display>().Desktop;
        var usual = window.Size;
        window.Resize(1280, 720);
        Open("at=6_1&search_allopen=1");
        Rest(60);
        var held = PixelOf(4, 1);
        var end = held;
        Point(InputEvent.PointerDown(held));
        Rest();
        foreach (string act in acts.Split(' '))
        {
            // The pointer leaves the held cell in two of the cases; in the others it stays, so the
            // release falls on the very cell that was pressed and still must not start a walk.
            end = act switch { "beside" => PixelOf(1, 1), "UiHighSpeedToggle" => MiddleOf(act), _ => held };
            Point(act switch
            {
                "focus" => new InputEvent { Kind = InputKind.FocusLost },
                "Escape" => InputEvent.KeyDown(Key.Escape),
                _ => InputEvent.PointerMove(end),
            });
            Rest();
        }

        Point(InputEvent.PointerUp(end));
        Rest(60);
        string given = Cell;
        // Some acts may have opened a dialog, which would take the next click.
        Controller.GetTopDialog()?.Dismiss();
        Rest(60);
        Point(InputEvent.PointerDown(held));
        Point(InputEvent.PointerUp(held));
        Rest(60);
        // The size is restored before the assertion, so a failure here does not leave the window
        // changed for other tests.
        window.Resize(usual.Width, usual.Height);
        Assert.Equal(("6_1", "4_1"), (given, Cell));
    }

    /// <summary>The sides of a wide window show the sky, too, as finely as it is drawn here.</summary>
    [Fact]
    public void TheSkyHasItsSizeFromTheFirstPictureOn()
    {
        Game.Begin();
        Game.Show("EmptyContent");
        Controller.LoadUrl(NetworkManager.GetUri("demo/map?map=karrow"));
        Quad? sky = null;
        // The map is loaded by its address instead of through Open, so that the sky is caught as
        // soon as it is enabled and has its texture; its size then must be the same 60 steps
        // later.
        Game.RunUntil(() => (sky = Game.World.All<MapBackground>().FirstOrDefault()?.Object.Get<Quad>()) is { enabled: true, texture: not null });
        var size = sky!.size;
        Rest(60);
        Assert.Equal(sky.size, size);
    }

    [Fact]
    public void AQuickClickCountsThoughItsRouteIsNotFoundYet()
    {
        Open("");
        // Press and release are queued together, so no step passes between them in which the route
        // could be found.
        Point(InputEvent.PointerDown(PixelOf(3, 5)));
        Point(InputEvent.PointerUp(PixelOf(3, 5)));
        Rest(60);
        Assert.Equal("3_5", Cell);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("wall_visible=1", false)]
    public void WallsMayBlockTheSight(string query, bool isSeen)
    {
        Open("at=4_1&" + query);
        // Three steps to the right lead from 4_1 along the top row into column 7, where the cell
        // two rows below is seen unless walls block the sight.
        Walk("RRR");
        Assert.Equal(isSeen, Board.Map.GetMapPiece(new MapUtil.Point(7, 3))!.IsVisible);
    }

    /// <summary>? is dark, # a wall, . a road, S the start, G the goal, e an enemy, a an ally, c a container, o something else.</summary>
    [Theory]
    [InlineData("map=karrow&at=2_3", "S..#..?? #.#..??? ..e.???? .##????? c.?????? .??????? ????????")]
    [InlineData("map=gallery", "eeeeeeoee S........ aa.ooocca")]
    [InlineData("at=7_6", "S.....?? .##.#??? .c..???? .#.???.? ..???.## #???#c.G")]
    public void TheSmallMapShowsWhatIsKnown(string query, string plan)
    {
        Open(query);
        // Each tile is turned back into a sign by its colour; First throws on a colour that is not
        // listed. Tiles are sorted by x before they are grouped, because grouping keeps that order
        // within a row, and y is rounded so that tiles of one row share a key.
        var small = Board.Object.All<MiniMap>().First();
        (Color Color, char Sign)[] signs =
        [
            (small.hidden, '?'), (small.wall, '#'), (small.road, '.'), (small.goal, 'G'), (Map.MINIMAP_START_COLOR, 'S'), (Map.MINIMAP_ENEMY_COLOR, 'e'),
            (Map.MINIMAP_ALLY_COLOR, 'a'), (Map.MINIMAP_CONTAINER_COLOR, 'c'), (Map.MINIMAP_UNSEARCH_COLOR, 'o'),
        ];
        var shown = from tile in small.Tiles.Surfaces
                    orderby tile.TopLeft.Position.X
                    group signs.First(sign => sign.Color.ToTint() == tile.TopLeft.Tint).Sign by MathF.Round(tile.TopLeft.Position.Y) into row
                    orderby row.Key descending
                    select string.Concat(row);
        Assert.Equal(plan, string.Join(' ', shown));
        Assert.Equal(signs[..3], signs[..3].OrderBy(static sign => sign.Color.R + sign.Color.G + sign.Color.B)); // roads are the brightest
    }

    [Fact]
    public void WithoutTurningBackEveryArrowFollowsTheRoadAndADeadEndHolds()
    {
        // The player came from 1_5 and a wall stands above 2_5, so the sole way on is down to 2_6,
        // and even the up arrow leads there. From 2_6 there is just the way back, so the next
        // arrow does nothing.
        Open("player_not_back=1&at=2_5&player_position_x_old=1&player_position_y_old=5");
        Walk("U");
        Assert.Equal("2_6", Cell);
        Walk("U");
        Assert.Equal(("2_6", MoveSequence.None), (Cell, Board.MapPlayer.moveSequence));
    }

    [Fact]
    public void TheBoardStaysUnderThePointerAndEasesBack()
    {
        Open("map=karrow");
        var start = PixelOf(3, 1) + new Vector2(0, -150);
        var way = new Vector2(-120, 80);
        var before = PixelOf(1, 1);
        Point(InputEvent.PointerDown(start));
        Rest(2);
        Point(InputEvent.PointerMove(start + way));
        Rest(2);
        // Cell 1_1 has to move by as much as the pointer did, to within a pixel. The arrow buttons
        // can't be used until the board has eased back.
        Assert.InRange(Vector2.Distance(before + way, PixelOf(1, 1)), 0, 1);
        Assert.False(Find("UiLeftButton")!.IsInteractable);

        Point(InputEvent.PointerUp(start + way));
        Rest(90);
        Assert.InRange(Vector2.Distance(before, PixelOf(1, 1)), 0, 1);
        Assert.True(Find("UiLeftButton")!.IsInteractable);
    }

    [Fact]
    public void TheLastEnergyOpensANoticeAndTheSpeedEndsWithTheMap()
    {
        Game.Begin();
        // The content area starts out narrow, so that the end of the test can tell whether the map
        // gave it back.
        Controller.SetContentArea(spread: false, withAnimation: false);
        Open("ep=1");
        Assert.True(Controller.IsContentAreaSpread);
        Press("UiHighSpeedToggle");
        // The energy is enough for one step: the second R is not walked, and the notice has no
        // negative button to refuse with.
        Walk("RR");
        Assert.Equal(("2_1", 2, null), (Cell, Game.World.Clock.Scale, Find("NegativeButton")));

        Press("PositiveButton");
        AssertLeftFor("/demo/map/exit");
        Assert.Equal((1, 60, false), (Game.World.Clock.Scale, Game.World.Clock.Rate, Controller.IsContentAreaSpread));
    }

    [Fact]
    public void TheReadersSpeakOfTheOpenMapOnly()
    {
        Open("whole=7&part=1.5&flag=True&blank=");
        int whole = 0;
        // The value 3 must survive, because 1.5 can't be read as a whole number and the reader
        // then leaves the variable alone.
        int unreadable = 3;
        float part = 0f;
        MapUtil.SetIntParams(ref whole, "whole");
        MapUtil.SetIntParams(ref unreadable, "part");
        MapUtil.SetFloatParams(ref part, "part");
        Assert.Equal((7, 3, 1.5f), (whole, unreadable, part));
        Assert.Equal((true, true, false), (MapUtil.GetKey("flag"), MapUtil.CheckKey("blank"), MapUtil.CheckKeyNotEmpty("blank")));

        Press("UiLeftButton");
        AssertLeftFor("/demo/map/exit");
        // Once the map has been left, its parameters may no longer be found.
        Assert.False(MapUtil.CheckKey("flag"));
    }

    [Fact]
    public void NothingKeepsAMapThatWasLeft()
    {
        // The map is visited in a method that is not inlined, so that no local variable keeps its
        // board alive when the memory is collected.
        var map = Visit();
        Open("");
        GC.Collect();
        Assert.False(map.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Visit()
        {
            Open("map=gallery");
            Walk("RD");
            return new WeakReference(Board);
        }
    }

    [Theory]
    [InlineData("event_type=-")]
    [InlineData("event_type=7")]
    [InlineData("map_scale_x=101")]
    [InlineData("player_position_x=9")]
    public void AMapThatCannotBePlayedLeadsHome(string query)
    {
        // A playable map is opened first, so that the scene is not already Home and the wait below
        // can't end at once.
        Open("");
        Controller.LoadUrl(NetworkManager.GetUri("demo/map?" + query));
        Game.RunUntil(static () => Controller.SceneName == "Home");
    }

    static Vector2 MiddleOf(string button)
    {
        // The canvas turns the button's area into pixels, which is what pointer events are given
        // in.
        var area = Find(button)!.Object.Above<Canvas>()!.Ground.ToPixels(Find(button)!.Object);
        return new Vector2(area.MidX, area.MidY);
    }
}
