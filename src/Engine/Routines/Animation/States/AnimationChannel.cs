namespace Orvo.Engine;

/// <summary>A thing that animations change: an object, seen from the animator's own, and what of it.</summary>
/// <param name="Field">The component and its number, such as "TitleBackground.range". Empty for all other kinds.</param>
readonly record struct AnimationChannel(string Of, AnimationKind Kind, string Field = "")
{
    /// <summary>Finds the first component of an object that has the field.</summary>
    public static T? OwnerOf<T>(string field, IEnumerable<T> components, Func<T, Type> typeOf) where T : class =>
        components.FirstOrDefault(component => typeOf(component).Name == field[..field.IndexOf('.')] && NumberMember.Has(typeOf(component), NameOf(field)));

    public static string NameOf(string field) => field[(field.IndexOf('.') + 1)..];
}
