namespace Orvo.Quest;

using Orvo.Quest.Weapon;

/// <summary>The board in space: where its cells and the two sides are, and what all cards on it share.</summary>
public sealed class QuestBoard : Component
{
    /// <summary>The cells: a child for each line, the player's first, and in each of those a child for each lane.</summary>
    public SceneObject cells = null!;

    public SceneObject anchorPlayer = null!, anchorEnemy = null!;

    /// <summary>The place where vehicles hover while they strike.</summary>
    public SceneObject anchorVehicle = null!;

    public Template card = null!, explosion = null!;
    public QuestCamera camera = null!;
    public QuestHand hand = null!;
    public QuestGameUIManager uiManager = null!;
    public WeaponManager weapons = null!;

    readonly Queue<SceneObject> _explosions = new();

    public int Lines => cells.Children.Count;

    public int Rows => cells.Children[0].Children.Count;

    public Vector3 PositionAnchorPlayer => anchorPlayer.Position;

    public Vector3 PositionAnchorEnemy => anchorEnemy.Position;

    /// <returns>The middle of a cell; zero for one outside the board.</returns>
    public Vector3 GetAnchorPosition(int line, int row) =>
        line >= 0 && line < Lines && row >= 0 && row < Rows ? cells.Children[line].Children[row].Position : Vector3.Zero;

    /// <summary>The point straight ahead of a card at which it hits the other side.</summary>
    public Vector3 GoalOf(QuestCardView view) => view.PositionCardBody with { Z = (view.Card.IsPlayer ? PositionAnchorEnemy : PositionAnchorPlayer).Z };

    public QuestCardView CreateView(QuestCard shown)
    {
        var view = card.Copy(Object).Get<QuestCardView>()!;
        view.Begin(shown, this);
        return view;
    }

    /// <summary>Shows an explosion. Two for each lane can be seen at once; then the oldest makes way.</summary>
    public void PlayExplosion(Vector3 position)
    {
        var blast = _explosions.Count < 2 * Rows ? explosion.Copy(Object) : _explosions.Dequeue();
        blast.IsActive = false;
        blast.Position = position;
        blast.IsActive = true;
        _explosions.Enqueue(blast);
    }
}
