namespace GaleHarbour;

/// <summary>Troops of one kind as they go into battle.</summary>
public readonly record struct ReportTroops(int Kind, int Count, TroopStats Stats)
{
    /// <summary>All who fight; whoever has no class does not.</summary>
    /// <param name="buff">Puts the player's buffs on the stats; nobody's without it.</param>
    public static ReportTroops[] Of(IEnumerable<KeyValuePair<int, int>> crew, Action<MultiStatTable>? buff = null) =>
    [
        .. from troops in crew
           let row = TableBarrackInfo.Instance.Get(troops.Key)
           where row is { Army_Class: not 0 } && troops.Value > 0
           select new ReportTroops(troops.Key, troops.Value, buff == null ? new(row) : TroopStats.Of(row, buff)),
    ];
}
