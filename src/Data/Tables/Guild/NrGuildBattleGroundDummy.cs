namespace GaleHarbour;

/// <summary>A made-up opponent for the battleground of the guilds.</summary>
public sealed class NrGuildBattleGroundDummy : ISetRow
{
    public record struct DummyPirateInfo(int pirateKind, int pirateCount);

    public sealed record DummyShipInfo(int shipKind, List<DummyPirateInfo> pirates, int mateKind, int mateLevel);

    public int lordImage;
    public string lordName = "", guildName = "", guildNickName = "";
    public int guildFlag, guildSymbol, battlePower;
    public readonly List<DummyShipInfo> ships = [];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref lordImage).To(ref lordName).To(ref guildName).To(ref guildNickName).To(ref guildFlag)
            .To(ref guildSymbol)
            .To(ref battlePower);
        for (var i = 0; i < BATTLEGROUND_SHIP_NUM_MAX; i++)
        {
            int ship = 0, mate = 0, level = 0;
            List<DummyPirateInfo> pirates = [];
            cells = cells.To(ref ship).Pairs(ref pirates, (kind, count) => new(kind, count)).Pair(ref mate, ref level);
            ships.Add(new(ship, pirates, mate, level));
        }
    }
}
