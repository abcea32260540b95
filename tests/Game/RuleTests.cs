namespace Orvo.Game.Tests;

using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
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
        spaces.Remove(nameof(Engine.Tween)); // the presentations' established name; only their own files mean it
        Assert.DoesNotContain(Client[0].GetExportedTypes(), type => spaces.Contains(type.Name));
    }

    /// <summary>Rules are the game without a window: they neither hold things of a scene nor reach for the world's services.</summary>
    [Fact]
    public void RulesKnowNoScene()
    {
        string[] files = [.. Sources("").Where(static file => file.Split(Path.DirectorySeparatorChar).Contains("Rules"))];
        Assert.Empty(
            from type in typeof(Launcher).Assembly.GetTypes()
            where IsIn(files, type)
            from used in TypesUsedBy(type).SelectMany(WithArguments)
            where used.IsAssignableTo(typeof(Entity)) || used == typeof(World) || used == typeof(Wait)
            select $"{type} uses {used}");
        Assert.DoesNotContain(files, static file => Regex.IsMatch(File.ReadAllText(file), @"\b(World\.(The|Current)|Controller\.|AudioManager\.)"));
    }

    [Fact]
    public void CoreKnowsNoShell()
    {
        string[] files = [.. Sources("Shell")];
        var shell = typeof(Launcher).Assembly.GetTypes().Where(type => !type.IsNested && IsIn(files, type)).Select(static type => type.Name).ToHashSet();
        Assert.Contains(nameof(Controller), shell);
        Assert.Empty(
            from file in Sources("Core")
            from line in File.ReadLines(file)
            where !line.TrimStart().StartsWith("//", StringComparison.Ordinal)
            from word in Regex.Matches(line, @"\w+")
            where shell.Contains(word.Value)
            select $"{Path.GetFileName(file)} uses {word}");
    }

    static IEnumerable<string> Sources(string folder) =>
        Directory.EnumerateFiles(Path.Combine(ProgramFolders.Assets, "..", "src", "Game", folder), "*.cs", SearchOption.AllDirectories);

    /// <summary>Another area may have a type of the same name.</summary>
    static bool IsIn(string[] files, Type type) => files.Any(file =>
        Path.GetFileName(file).Split('.')[0] == Outermost(type).Name.Split('`')[0] && File.ReadLines(file).Contains($"namespace {type.Namespace};"));

    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    static IEnumerable<Type> TypesUsedBy(Type type)
    {
        const BindingFlags own = OwnStatic | BindingFlags.Instance;
        return type.GetFields(own).Select(static field => field.FieldType)
            .Concat(type.GetMethods(own).Select(static method => method.ReturnType))
            .Concat(type.GetMembers(own).OfType<MethodBase>().SelectMany(static method => method.GetParameters()).Select(static value => value.ParameterType))
            .Append(type);
    }

    static IEnumerable<Type> WithArguments(Type type) =>
        type.HasElementType ? WithArguments(type.GetElementType()!) : type.GenericTypeArguments.SelectMany(WithArguments).Append(type);
}
