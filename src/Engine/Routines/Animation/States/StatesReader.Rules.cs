namespace Orvo.Engine;

using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>Reads what leads from one state to the next.</summary>
sealed partial class StatesReader
{
    /// <summary>
    /// Reads a rule. Without a time, a state that ends by itself is left at its end, and others as soon as the conditions hold. A
    /// trigger always means now.
    /// </summary>
    AnimationRule ReadRule(XElement item, bool endsByItself)
    {
        string name = (string?)item.Attribute("state") ?? "";
        int to = _states.FindIndex(state => NameOf(state) == name);
        if (to < 0)
            throw new TemplateException($"there is no state '{name}'");
        const StringSplitOptions tidy = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;
        var conditions = Array.ConvertAll(((string?)item.Attribute("when") ?? "").Split(" and ", tidy), ReadCondition);
        bool isAtOnce = conditions.Length > 0 && (!endsByItself || _parameters.Values.Any(parameter => parameter.IsTrigger && AsksFor(parameter)));
        float? at = (string?)item.Attribute("at") is { } written ? ValueReaders.Number(written) : isAtOnce ? null : 1;
        return new AnimationRule(to, at, ValueReaders.Number((string?)item.Attribute("blend") ?? "0"), conditions);

        bool AsksFor(AnimationParameter parameter) => conditions.Any(condition => condition.Parameter == parameter.Index);
    }

    /// <param name="text">The condition as it is written: "rarity >= 4", or for a bool or a trigger "isCaution" and "!isCaution".</param>
    AnimationCondition ReadCondition(string text)
    {
        if (Rule().Match(text) is not { Success: true } match || !_parameters.TryGetValue(match.Groups["name"].Value, out var parameter))
            throw new TemplateException($"'{text}' asks for none of {string.Join(", ", _parameters.Keys)}");
        if (!match.Groups["sign"].Success)
            return new AnimationCondition(parameter.Index, match.Groups["not"].Length > 0 ? Comparison.Equal : Comparison.NotEqual, 0);
        return new AnimationCondition(parameter.Index, match.Groups["sign"].Value switch
        {
            "==" => Comparison.Equal,
            "!=" => Comparison.NotEqual,
            "<" => Comparison.Less,
            ">" => Comparison.Greater,
            "<=" => Comparison.LessOrEqual,
            _ => Comparison.GreaterOrEqual,
        }, ReadNumber(match.Groups["value"].Value));
    }

    [GeneratedRegex(@"^(?<not>!?)(?<name>\w+)( *(?<sign>==|!=|<=|>=|<|>) *(?<value>\S+))?$")]
    private static partial Regex Rule();
}
