namespace GaleHarbour;

/// <summary>Characters that names and texts may not hold: some as they stand, others by their code, such as u00a9 or uac00-ud7a3.</summary>
public sealed class TableSpecialCharacter : ListTable<TableSpecialCharacter, NrFilteringInfo>
{
    readonly List<string> _codes = [];

    TableSpecialCharacter() { }

    public override void Clear()
    {
        base.Clear();
        _codes.Clear();
    }

    public override void Add(NrFilteringInfo row)
    {
        var text = row.strFilteringData.ToLowerInvariant();
        if (!text.Contains('u')) base.Add(row);
        else _codes.Add(text.Split('-') is [var first, var last, ..] ? $@"[\{first}-\{last}]" : $@"\{text}");
    }

    /// <summary>A regular expression for the characters given by code; empty without any.</summary>
    public string GetUnicode() => string.Join('|', _codes);
}
