/*
 * Turns a plan written as text into a map, once, when the component is created. Each '#' becomes
 * an object copied from a template. Any other character becomes a flat cell added to both meshes,
 * so that Floor and Light cover the same ground.
 */
namespace Orvo.Gallery;

using SkiaSharp;

/// <summary>Builds the sample map: all floor cells are one mesh, each wall is an object.</summary>
sealed class SampleMap : Component
{
    static readonly string[] Plan =
    [
        "#######",
        "......#",
        ".##.#.#",
        "..#...#",
        "..#.###",
        "......#",
        "...#..#",
    ];

    public Mesh Floor = null!, Light = null!;

    protected override void OnCreated()
    {
        Light.Set("_AnimationTex1", World.The<Pictures>()["map/ruin/scroll0"]);
        Light.Set("_ScrollX", 0.2f);
        for (int row = 0; row < Plan.Length; row++)
        {
            for (int column = 0; column < Plan[row].Length; column++)
            {
                // Centres the plan on the origin, one unit to a cell: with 7 rows, row 0 and
                // column 0 give (-3, 0, 3). Columns are centred by the row count too, so the plan
                // must stay square.
                var place = new Vector3(column - Plan.Length / 2, 0, Plan.Length / 2 - row);
                if (Plan[row][column] == '#')
                    AddWall(place);
                else
                    AddFloor(place);
            }
        }
    }

    void AddWall(Vector3 place)
    {
        var wall = World.Templates.Copy("Prefab/Gallery/MapWall", Object);
        wall.LocalPosition = place;
        wall.Find<Quad>("West")!.Set("_Shadow", 0.5f);
    }

    void AddFloor(Vector3 place)
    {
        var cell = default(Corners);
        // The quarter turn about X lays the cell flat. It comes before the translation, or the
        // place would be turned as well.
        cell.Place(Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(place), -0.5f, 0.5f, 0.5f, -0.5f);
        cell.Paint(SKRect.Create(1, 1), Color.White.ToTint());
        Floor.Surfaces.Add(cell);
        Light.Surfaces.Add(cell);
    }
}
