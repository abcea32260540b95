namespace Orvo.Engine;

/// <summary>A whole template. Reading files and looking up types happened before; copying only makes objects and sets fields.</summary>
sealed class TemplatePlan
{
    readonly ObjectPlan _root;
    readonly int _objects, _components;

    /// <param name="root">The plan of the topmost object. It is complete, and not changed any more.</param>
    public TemplatePlan(ObjectPlan root)
    {
        _root = root;
        foreach (var item in root.Below.Prepend(root))
        {
            item.Index = _objects++;
            foreach (var component in item.Components)
                component.Index = _components++;
        }
    }

    public bool Has(Type component) => _root.Below.Prepend(_root).Any(item => item.Components.Exists(found => found.Type.Type == component));

    public SceneObject Copy(SceneObject? parent)
    {
        var parts = new CopyParts(new SceneObject[_objects], new Component[_components]);
        Make(_root, parent, parts);
        Set(_root, parts);

        // Parents first, and all are complete before the first one is switched on. One may destroy others, or itself.
        foreach (var component in parts.Components)
        {
            if (!component.IsDestroyed)
                component.Create();
        }

        foreach (var component in parts.Components)
        {
            if (!component.IsDestroyed)
                component.Switch();
        }

        return parts.Objects[0];
    }

    static void Make(ObjectPlan plan, SceneObject? parent, CopyParts parts)
    {
        var item = new SceneObject(plan.Name, parent) { Tag = plan.Tag, Layer = plan.Layer };
        parts.Objects[plan.Index] = item;
        if (!plan.IsActive)
            item.IsActive = false;
        plan.Place?.Invoke(item);
        foreach (var component in plan.Components)
            item.Attach(parts.Components[component.Index] = (Component)component.Type.Create());
        foreach (var child in plan.Children)
            Make(child, item, parts);
    }

    static void Set(ObjectPlan plan, CopyParts parts)
    {
        foreach (var component in plan.Components)
        {
            var target = parts.Components[component.Index];
            foreach (var (member, value) in component.Settings)
            {
                try
                {
                    value.Put(target, member, parts);
                }
                catch (Exception e)
                {
                    target.World.Log.Error($"{target.Object.Path}: {component.Type.Name}.{member.Name} could not be set", e.InnerException ?? e);
                }
            }
        }

        foreach (var child in plan.Children)
            Set(child, parts);
    }
}
