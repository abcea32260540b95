namespace Orvo.Quest;

/// <summary>The face of a card: its picture, frame, cost, range, number of units and life.</summary>
public sealed class QuestCardFace : Component
{
    /// <summary>Size of a card in units of the world; a lane is 100 wide.</summary>
    public static readonly Vector2 Size = new(63, 90);

    public Quad body = null!, rim = null!, rarity = null!, life = null!;
    public SceneObject glow = null!, cost = null!, range = null!, gauge = null!;
    public QuestCardStack stack = null!;

    /// <summary>The part of the gauge that was lost a moment ago.</summary>
    public SceneObject wound = null!;

    public Text3D textCost = null!, textRange = null!;

    /// <summary>Colours of the frame by rarity. Only cards in the hand have them: on the board it matters more whose card it is.</summary>
    public Color[] rarityColors = [];

    public Color colorPlayer, colorEnemy, lifePlayer, lifeEnemy;

    /// <summary>The share of the gauge by which the wound shrinks in a second.</summary>
    public float woundSpeed = 0.9f;

    int _cost = -1, _rarity;

    public void Begin(QuestCard card)
    {
        _rarity = Math.Min(card.Rarity, rarityColors.Length - 1);
        rarity.texture = World.The<Pictures>()[$"lane/rarity-{_rarity + 1}"];
        rim.color = card.IsPlayer ? colorPlayer : colorEnemy;
        life.color = card.IsPlayer ? lifePlayer : lifeEnemy;
        range.IsActive = !card.IsVehicleCard;
        textRange.text = card.Range switch { 1 => "S", 2 => "M", _ => "L" };
        stack.Object.IsActive = card.IsStackCard;
    }

    public void Show(QuestCard card, bool isInHand, bool glows)
    {
        body.color = isInHand ? rarityColors[_rarity] : rim.color;
        rim.enabled = !isInHand;
        glow.IsActive = glows;
        cost.IsActive = card.CostVisible;
        rarity.enabled = isInHand;
        if (card.Cost != _cost)
        {
            _cost = card.Cost;
            textCost.text = QuestUtil.Text(_cost);
        }

        stack.StackNumber = card.StackNum;
        gauge.IsActive = card.Cell != Cell.None;
        float share = card.MaxLife > 0 ? Math.Clamp(card.Life / card.MaxLife, 0, 1) : 0;
        life.Object.LocalScale = new Vector3(share, 1, 1);
        wound.LocalScale = new Vector3(card.ExistsOnStage ? Math.Max(share, wound.LocalScale.X - woundSpeed * Clock.Delta) : 0, 1, 1);
    }
}
