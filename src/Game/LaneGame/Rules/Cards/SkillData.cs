namespace Orvo.Quest;

/// <summary>A skill: it changes one parameter of some cards on the board, when its own card is put.</summary>
public sealed class SkillData
{
    /// <param name="source">The skill to copy; without one it is empty.</param>
    public SkillData(SkillData? source = null)
    {
        if (source == null)
            return;
        Name = source.Name;
        Comment = source.Comment;
        Level = source.Level;
        Opportunity = source.Opportunity;
        Priority = source.Priority;
        Parameter = source.Parameter;
        Targets = [.. source.Targets];
        Probability = source.Probability;
        Effect = source.Effect;
    }

    [Bound] public string Name { get; set; } = "";
    [Bound] public string Comment { get; set; } = "";
    [Bound] public int Level { get; set; }

    /// <summary>The event that sets the skill off. Only 0, the putting of its card, ever does.</summary>
    [Bound] public int Opportunity { get; set; }

    [Bound] public int Priority { get; set; }

    /// <summary>The name of a card's parameter, or "Effect" for that of the targets' own skills.</summary>
    [Bound] public string Parameter { get; set; } = "";

    /// <summary>The <see cref="CardParameters.Uid"/>s of cards of either side.</summary>
    [Bound] public List<int> Targets { get; set; } = [];

    [Bound] public float Probability { get; set; }

    /// <summary>The change in percent.</summary>
    [Bound] public float Effect { get; set; }
}
