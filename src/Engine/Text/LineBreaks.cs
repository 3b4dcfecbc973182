namespace GaleHarbour.Engine;

/// <summary>Where a line may end, for languages with and without blanks between words.</summary>
static class LineBreaks
{
    const string NeverFirst = "!%),.:;?]}¢°’”‰′″℃、。〃々〉》」』】〕〗〞︰︱︳﹐､﹒﹔﹕﹖！％），．：；？］｝｡｣｠¨·ˇˉ―‖…～ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
    const string NeverLast = "$([{£¥‘“〈《「『【〔〖〝﹗﹙﹛＄（［｛￡￥｢";

    /// <summary>May a new line start at this index?</summary>
    public static bool Before(ReadOnlySpan<char> text, int at)
    {
        char last = text[at - 1], next = text[at];
        if (next == ' ') return false;
        if (last is ' ' or '\t' or '\u200B') return next != '%' && (at < 2 || text[at - 2] != '×') && !OpensWithNumber(text[..(at - 1)]);   // 10 %, × 3, (15 min)
        if (last == '-') return at > 1 && char.IsLetter(text[at - 2]) && char.IsLetter(next);
        if (IsThai(last) && IsThai(next)) return Within(text, at) && ThaiBreaks.Before(text, at);
        return (IsWide(last) || IsWide(next)) && !NeverFirst.Contains(next) && !NeverLast.Contains(last);
    }

    static bool OpensWithNumber(ReadOnlySpan<char> before) => before.TrimEnd("0123456789") is [.., '('] && char.IsDigit(before[^1]);

    /// <summary>May the text be cut here when a single word is wider than the line? Never within what is drawn as one sign.</summary>
    public static bool Within(ReadOnlySpan<char> text, int at) =>
        !char.IsLowSurrogate(text[at]) && !JoinsLast(text[at]) && text[at - 1] != '\u200D' && text[at - 1] is not (>= 'เ' and <= 'ไ');

    /// <summary>Marks that stand above, below or closely behind the character before them.</summary>
    public static bool JoinsLast(char c) =>
        c is '\u200D' or (>= '\uFE00' and <= '\uFE0F') or (>= '\u0300' and <= '\u036F') or 'ั' or (>= 'ิ' and <= 'ฺ') or (>= '็' and <= '๎')
            or 'ะ' or 'า' or 'ำ' or 'ๅ' or 'ๆ' or 'ฯ';

    static bool IsThai(char c) => c is >= '\u0E01' and <= '\u0E5B';

    /// <summary>Chinese and Japanese; Korean has blanks and keeps its words whole.</summary>
    static bool IsWide(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';
}
