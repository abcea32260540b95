namespace Orvo.Quest;

/// <summary>How many units a stack has left. It is part of the card's body, so it comes and goes with that.</summary>
public sealed class QuestCardStack : Component
{
    public Text3D textMesh = null!;

    int _stackNumber = -1;

    public int StackNumber
    {
        set
        {
            if (Math.Max(0, value) is var units && units != _stackNumber)
                textMesh.text = QuestUtil.Text(_stackNumber = units);
        }
    }
}
