namespace GaleHarbour;

/// <summary>The names of the lords that the server plays.</summary>
public sealed class TableAINameInfo : KeyTable<TableAINameInfo, string, NrAINameInfo>
{
    TableAINameInfo() : base(row => row.type, Duplicates.Refuse) { }

    /// <summary>Puts a coded name, which begins with @, into words; the names of players stay as they are.</summary>
    public string Parse(string name)
    {
        var dummy = TableGuildBattleGroundDummyInfo.Instance;
        if (!name.StartsWith(TableConst.AT)) return dummy.IsDummyUserName(name) ? dummy.ParseDummyUserName(name) : name;

        var pirate = TableAIPirateNameInfo.Instance.Parse_PirateName(name);
        var parts = name.Split('_');
        if (pirate != name || parts.Length < 5) return pirate;
        for (var i = 0; i < parts.Length - 1; i++)
            if (Get(parts[i]) is { } part) parts[i] = NTextManager.Instance.GetText(part.name);
        return $"{parts[0]}_{parts[3]}{parts[4]}";
    }
}
