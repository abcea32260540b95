namespace Orvo.Game.Tests;

using System.Reflection;
using System.Runtime.CompilerServices;
using Orvo.Engine;
using Orvo.Host;
using Orvo.Pages;

/// <summary>What keeps worlds apart and names clear, in all code of the client.</summary>
public class RuleTests
{
    const BindingFlags OwnStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly[] Client = [typeof(World).Assembly, typeof(PageBrowser).Assembly, typeof(Launcher).Assembly];

    /// <summary>Tests and pages of the gallery run side by side: what one changes, no other may see.</summary>
    [Fact]
    public void NoStaticFieldChanges() => Assert.Empty(
        from assembly in Client
        from type in assembly.GetTypes()
        where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && type.Name[0] != '<'
        from field in type.GetFields(OwnStatic)
        where !field.IsInitOnly && !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute)) && !field.Name.StartsWith("<>")
        select $"{type}.{field.Name}");

    /// <summary>Else its name means something else in half of the files.</summary>
    [Fact]
    public void NoTypeOfTheLayerIsNamedLikeANamespace()
    {
        var spaces = Client.SelectMany(static assembly => assembly.GetTypes()).Select(static type => type.Namespace?.Split('.')[^1]).ToHashSet();
        Assert.DoesNotContain(Client[0].GetExportedTypes(), type => spaces.Contains(type.Name));
    }
}
