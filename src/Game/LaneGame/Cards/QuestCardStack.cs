namespace Orvo.Quest;

/// <summary>The number of units that a stack has left. It is part of the card's body, so it comes and goes with that.</summary>
public sealed class QuestCardStack : Component
{
    public Text3D textMesh = null!;

    int _stackNumber = -1;

    public int StackNumber
    {
        set
        {
            int units = Math.Max(0, value);
            if (units == _stackNumber)
                return;
            _stackNumber = units;
            textMesh.text = QuestUtil.Text(units);
        }
    }
}
