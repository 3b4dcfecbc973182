using System.Collections;

namespace GaleHarbour;

/// <summary>The buildings that guilds raise on the sea map.</summary>
public sealed class TableGuildBuildingInfo : Table<TableGuildBuildingInfo, NrGuildBuildinglnfo>
{
    TableGuildBuildingInfo() { }

    readonly Dictionary<int, NrGuildBuildinglnfo> _first = [];

    public override ICollection Keys => _first.Keys;

    public override void Clear() => _first.Clear();

    public override void Add(NrGuildBuildinglnfo row)
    {
        if (!_first.TryAdd(row.KIND, row)) _first[row.KIND].listLevelData.Add(row);
    }

    /// <summary>The number of kinds.</summary>
    public int Count() => _first.Count;

    public NrGuildBuildinglnfo? Get(int kind) => _first.GetValueOrDefault(kind);

    /// <summary>The first row of a kind stands for level 0.</summary>
    public NrGuildBuildinglnfo? Get(int kind, int level) =>
        level == 0 ? Get(kind) : Get(kind)?.listLevelData.Find(row => row.LEVEL == level);
}
