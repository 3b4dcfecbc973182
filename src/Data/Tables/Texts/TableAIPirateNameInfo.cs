namespace GaleHarbour;

/// <summary>The names of notorious pirates.</summary>
public sealed class TableAIPirateNameInfo : KeyTable<TableAIPirateNameInfo, string, NrAIPirateNameInfo>
{
    TableAIPirateNameInfo() : base(row => row._type, Duplicates.Refuse) { }

    /// <summary>Puts the coded name of a notorious pirate into words: his rank decides the title, the boss has a name of his own.</summary>
    public string Parse_PirateName(string name)
    {
        var parts = name.Split('_');
        if (!name.StartsWith(TableConst.AT) || parts.Length != 6 || !long.TryParse(parts[1], out var guild)
            || guild != NOTORIOUS_PIRATE_GUILDID) return name;

        int.TryParse(parts[3], out var rank);
        int.TryParse(parts[4], out var number);
        if (rank == NOTORIOUS_PIRATE_BOSS_RANK) return Word((number + 200).ToString()) ?? name;
        if (Word(parts[4]) is not { } first) return name;
        return Word(parts[3]) is { } second ? $"{first} {second}" : first;
    }

    string? Word(string key) => Get(key) is { } row ? NTextManager.Instance.GetText(row._name) : null;
}
