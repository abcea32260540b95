/*
 * Reads the attributes of an object into its plan: simple ones directly, those about its place
 * into a Placing, which becomes the plan's Place. Cells come last, because they need the span and
 * a grid from an object above. ForgetOldPlace belongs to an earlier step: Fill calls it before it
 * writes new attributes over those that came with "from".
 */
namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>Reads what a file says about the object itself.</summary>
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
                    case "active": plan.IsActive = (bool)readers.Read(typeof(bool), written.Text); break;
                    case "layer": plan.Layer = written.Text; break;
                    case "tag": plan.Tag = written.Text; break;
                    case "grid": plan.Grid = CellGrid.Parse(written.Text); break;
                    // Left for PutInCell, so that it doesn't matter which of the two is written
                    // first.
                    case "cell" or "span": break;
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

        if (plan.Written.TryGetValue("cell", out var cell))
            PutInCell(placing, plan, cell);
        // Any written attribute is enough, even a lone "tag". With none, Place stays as it was.
        if (plan.Written.Count > 0)
            plan.Place = placing.Put;
    }

    void PutInCell(Placing placing, ObjectPlan plan, Written cell)
    {
        try
        {
            // Without a span the object takes one cell each way.
            var span = plan.Written.TryGetValue("span", out var written) ? Placing.Pair(written.Text) : Vector2.One;
            placing.PutInCell(GridOf(plan), (int)readers.Read(typeof(int), cell.Text), span);
        }
        catch (TemplateException e)
        {
            Report(cell.Source, $"object.cell: {e.Message}");
        }
    }

    /// <summary>Drops the place that came with "from" when a file gives a new one: an object lies in its parent in one way.</summary>
    static void ForgetOldPlace(Dictionary<string, Written> old, XElement element)
    {
        // Only the new element is asked here. If it has "pin" and the old file had "fill", the old
        // "fill" goes; an old "at" stays, and goes only with a new "fill".
        bool isFilled = element.Attribute("fill") != null, isPinned = element.Attribute("pin") != null || element.Attribute("cell") != null;
        if (isPinned)
            old.Remove("fill");
        if (isFilled || isPinned)
            old.Remove("cell");
        if (!isFilled)
            return;
        old.Remove("pin");
        old.Remove("at");
    }

    /// <summary>
    /// Starts at the parent, so an object's own grid is for what lies in it. The nearest grid wins.
    /// </summary>
    static CellGrid GridOf(ObjectPlan plan)
    {
        for (var above = plan.Parent; above != null; above = above.Parent)
        {
            if (above.Grid is { } grid)
                return grid;
        }

        throw new TemplateException("there is no grid round it");
    }
}
