namespace Orvo.Engine;

/// <summary>One thing that animations change: an object, seen from the animator's own, and what of it.</summary>
/// <param name="Field">Such as "TitleBackground.range", when it is a number of a component.</param>
readonly record struct AnimationChannel(string Of, AnimationKind Kind, string Field = "")
{
    /// <summary>The first component of an object that the field belongs to.</summary>
    public static T? OwnerOf<T>(string field, IEnumerable<T> components, Func<T, Type> typeOf) where T : class =>
        components.FirstOrDefault(component => typeOf(component).Name == field[..field.IndexOf('.')] && NumberMember.Has(typeOf(component), NameOf(field)));

    public static string NameOf(string field) => field[(field.IndexOf('.') + 1)..];
}
