/*
 * Deals 18 cards to each side once, then moves everything by sine waves of the clock. Positions
 * and angles are worked out anew from the time at each update, so no error builds up and a stopped
 * clock stops the scene. The scene objects must be set before OnCreated, which deals onto two of
 * them.
 */
namespace Orvo.Gallery;

/// <summary>Deals the cards of the sample board, and keeps them, the blade and the camera moving.</summary>
sealed class SampleBoard : Component
{
    const int Columns = 6, Rows = 3;

    public SceneObject Crane = null!, Own = null!, Enemy = null!, Blade = null!;

    readonly List<SceneObject> _cards = [];

    protected override void OnCreated()
    {
        Deal(Own, firstCard: 1000);
        Deal(Enemy, firstCard: 1018);
    }

    protected override void OnUpdate()
    {
        float time = (float)Clock.Time;
        for (int i = 0; i < _cards.Count; i++)
            _cards[i].LocalPosition = _cards[i].LocalPosition with { Y = 0.1f + 0.06f * MathF.Sin(time * 2 + i) };
        Crane.LocalAngles = new Vector3(0, 10 * MathF.Sin(time * 0.5f - 1), 0);
        Blade.LocalAngles = new Vector3(60, 0, 70 * MathF.Sin(time * 5));
    }

    void Deal(SceneObject side, int firstCard)
    {
        var pictures = World.The<Pictures>();
        for (int i = 0; i < Columns * Rows; i++)
        {
            int id = firstCard + i + 1;
            var card = World.Templates.Copy("Prefab/Gallery/BoardCard", side);
            // Six columns are centred on 0, from -2.75 to 2.75. The rows lie at -1.885, -0.435 and
            // 1.015, a little off centre.
            card.LocalPosition = new Vector3((i % Columns - 2.5f) * 1.1f, 0, (i / Columns - 1.3f) * 1.45f);
            // The folder is the id without its last digit: 1001 lies in "card/chara/100".
            card.Find<Quad>("Face")!.texture = pictures[$"card/chara/{id / 10}/{id}_m"];
            card.Find<Quad>("Frame")!.texture = pictures[$"ui/card-{i % 5 + 1}"];
            // Cards 2, 7, 12 and 17 of a side show a stack, so that both looks are seen.
            card.Find<Text3D>("Stack")!.text = i % 5 == 2 ? $"×{i}" : "";
            _cards.Add(card);
        }
    }
}
