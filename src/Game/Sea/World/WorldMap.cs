namespace GaleHarbour;

/// <summary>All seas that there are, as the server has told of them last.</summary>
public sealed class WorldMap : NrTSingleton<WorldMap>
{
    readonly SortedDictionary<int, GridItem_ServerList.Info> _seas = [];

    WorldMap() { }

    public IEnumerable<GridItem_ServerList.Info> All => _seas.Values;
    /// <summary>Without those on which nobody is at home.</summary>
    public IEnumerable<GridItem_ServerList.Info> Shown => All.Where(sea => !PublicMethod.IsSeaOfDeathServer(sea.Id));
    public GridItem_ServerList.Info? Get(int server) => _seas.GetValueOrDefault(server);

    public void Set(IEnumerable<GridItem_ServerList.Info> seas)
    {
        _seas.Clear();
        foreach (var sea in seas) _seas[sea.Id] = sea;
    }
}
