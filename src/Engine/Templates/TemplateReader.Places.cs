namespace Orvo.Engine;

using System.Numerics;

/// <summary>What a file says about the object itself.</summary>
sealed partial class TemplateReader
{
    void ReadObject(ObjectPlan plan)
    {
        var placing = new Placing();
        foreach (var (name, written) in plan.Written)
        {
            try
            {
                switch (name)
                {
                    case "active": plan.IsActive = (bool)readers.Find(typeof(bool))!(written.Text); break;
                    case "layer": plan.Layer = written.Text; break;
                    case "tag": plan.Tag = written.Text; break;
                    case "grid": plan.Grid = CellGrid.Parse(written.Text); break;
                    case "cell": placing.PutInCell(GridOf(plan), (int)readers.Find(typeof(int))!(written.Text), SpanOf(plan)); break;
                    case "span": break;
                    default:
                        if (!placing.Read(name, written.Text))
                            Report(written.Source, $"object has no field '{name}'");
                        break;
                }
            }
            catch (TemplateException e)
            {
                Report(written.Source, $"object.{name}: {e.Message}");
            }
        }

        if (plan.Written.Count > 0)
            plan.Place = placing.Put;
    }

    static CellGrid GridOf(ObjectPlan plan)
    {
        for (var round = plan.Parent; round != null; round = round.Parent)
        {
            if (round.Grid is { } grid)
                return grid;
        }

        throw new TemplateException("there is no grid round it");
    }

    static Vector2 SpanOf(ObjectPlan plan) => plan.Written.TryGetValue("span", out var span) ? Placing.Pair(span.Text) : Vector2.One;
}
