namespace Orvo.Engine;

using System.Collections;

/// <summary>Gives a field an array or a list, a new one in each copy.</summary>
sealed class ListValue(Type type, Type itemType, List<PlannedValue> items) : PlannedValue
{
    public override object For(CopyParts parts)
    {
        var list = type.IsArray ? Array.CreateInstance(itemType, items.Count) : (IList)Activator.CreateInstance(type)!;
        for (int i = 0; i < items.Count; i++)
        {
            if (type.IsArray)
                list[i] = items[i].For(parts);
            else
                list.Add(items[i].For(parts));
        }

        return list;
    }
}
