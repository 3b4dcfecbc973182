using System.Text.RegularExpressions;

namespace GaleHarbour.Server;

/// <summary>A neighbour who talks, each in his own way.</summary>
/// <param name="Says">What he says unasked. In braces stand things that are so: {city} sells {goods} cheap, {market} pays well for {ware},
/// a {monster} swims at {place}.</param>
/// <param name="Answers">{lord} is who has asked.</param>
sealed partial record Talker(string Name, string[] Says, Dictionary<Topic, string[]> Answers)
{
    static readonly (Topic Topic, Regex Words)[] _topics =
    [
        (Topic.Thanks, ThanksWords()), (Topic.Allies, AllianceWords()), (Topic.Trade, TradeWords()), (Topic.Fight, FightWords()),
        (Topic.Help, HelpWords()), (Topic.Hello, HelloWords()),
    ];

    /// <summary>Who asks so wants an answer, whoever gives it.</summary>
    public static bool IsForAnybody(string text) => AnybodyWords().IsMatch(text);

    public static Topic TopicOf(string text) => Array.Find(_topics, each => each.Words.IsMatch(text)).Topic;

    const RegexOptions Loose = RegexOptions.IgnoreCase | RegexOptions.CultureInvariant;
    [GeneratedRegex(@"\b(hi|hello|hey|ahoy|greetings|good (morning|day|evening))\b", Loose)] private static partial Regex HelloWords();
    [GeneratedRegex(@"\b(any(body|one)|every(body|one)|some(body|one))\b", Loose)] private static partial Regex AnybodyWords();
    [GeneratedRegex(@"\b(thanks?|thank you|cheers)\b", Loose)] private static partial Regex ThanksWords();
    [GeneratedRegex(@"\b(trad\w+|sell\w*|buy\w*|prices?|cit(y|ies)|goods|silver|gold|cheap|market|merchants?)\b",
        Loose)] private static partial Regex TradeWords();
    [GeneratedRegex(@"\b(monsters?|crabs?|krakens?|eels?|fight\w*|fought|attack\w*|battles?|sinks?|sank|cannons?|raid\w*|war)\b",
        Loose)] private static partial Regex FightWords();
    [GeneratedRegex(@"\b(help|how|what|where|why|when|which|anybody|anyone)\b", Loose)] private static partial Regex HelpWords();
    [GeneratedRegex(@"\b(alliances?|guilds?|join\w*|members?|allies|ally)\b", Loose)] private static partial Regex AllianceWords();
}
