using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>Ships of a player that are at sea together, and the leg of their voyage that they are on.</summary>
public sealed class Fleet : Stored
{
    public const int Values = 10;
    /// <summary>Seconds.</summary>
    public const int Shortest = 2;

    public long Id;
    public List<long> Ships = [];
    public eFIELD_COMMAND_TYPE Command;
    /// <summary>Which leg it is, in the numbers of the moves.</summary>
    public byte Move;
    /// <summary>On the sea of which part of the story it sails; 0 on the one that all share.</summary>
    public int Story;
    public int FromX, FromY, ToX, ToY;
    /// <summary>From the port to the target, also on the way home.</summary>
    public List<Vector2> Way = [];
    public long Start, End;
    /// <summary>How long the leg takes by itself, and how long the whole way does.</summary>
    public long Whole, Journey;
    /// <summary>What wind from the bag has done: the speed, and the share of the leg that was covered when it came.</summary>
    public float Haste = 1, Covered;

    // ---- what it is about, as its command wants it

    /// <summary>The rally that it sails with; none when it guards an ally's port.</summary>
    public long Rally;
    /// <summary>So many lords sail together, where it is a whole rally.</summary>
    public int Lords;
    /// <summary>Whose building at sea it sails to.</summary>
    public long Alliance;
    /// <summary>Where it trades, or what it fights for; the cave's isle.</summary>
    public int City;
    /// <summary>A merchant's load.</summary>
    public int Crates;
    /// <summary>What is to be gathered, and what it brings home in the end.</summary>
    public long Aim, Catch;
    /// <summary>What the place yields more than others, in hundredths of a percent: as much as its lord was promised.</summary>
    public int? Bonus;
    /// <summary>The kind of place that the catch is from, or what the waters of an alliance have yielded.</summary>
    public int Place, Yields;
    /// <summary>Used up for a raid on an outpost.</summary>
    public int Licence;
    /// <summary>The item that bursts at the target.</summary>
    public int Torpedo;
    /// <summary>A token has opened the nightmare of the cave.</summary>
    public bool Dreams;
    /// <summary>Bread, wood, iron and silver for the alliance's cellar, or out of it.</summary>
    public long[] Stocks = new long[4];

    /// <summary>The monsters that it hunts by itself, one after the other; 0 for a single voyage.</summary>
    public int Prey;
    public HuntTally Hunted = new();
    public bool HasLost;
    /// <summary>It has left without room in the sack, and brings no plunder home.</summary>
    public bool LeavesAll;
    /// <summary>It was sent to drive somebody away from where it is to gather.</summary>
    public bool Drives;
    /// <summary>It gathers where it has driven somebody away.</summary>
    public bool HasTaken;
    /// <summary>What the ships have room for.</summary>
    public long Hold;
    /// <summary>What it brings home from a raid.</summary>
    public Price Spoils;
    /// <summary>Goods of a trader, and what he has got for others.</summary>
    public List<Parcel> Goods = [];
    public long Silver;
    /// <summary>He has sold something for more than it cost.</summary>
    public bool HasProfit;

    /// <summary>The ten numbers in which messages say what it is about; each command has its own.</summary>
    internal long[] Told
    {
        get
        {
            long[] told = Command switch
            {
                eFIELD_COMMAND_TYPE.RALLY => [Rally, 0, 0, 0, Lords],
                eFIELD_COMMAND_TYPE.TRADE_CITY => [City, 0, 0, Crates],
                eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE => [City, 0, 0, 0, Dreams ? 1 : 0],
                eFIELD_COMMAND_TYPE.RESOURCE_COLLECT when GoesHome => [Place, Catch],
                eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT when GoesHome => [Yields, Catch],
                eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT => [Aim],
                eFIELD_COMMAND_TYPE.BATTLE_USER when Licence > 0 => [0, 0, Licence, 1],   // the client takes it out of the bag then
                eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT => [Alliance],
                eFIELD_COMMAND_TYPE.BATTLE_TORPEDO when Charge is { } charge =>
                    [GameDefine.TORPEDO_SHIP_START_KIND + charge.Tier - 1, Torpedo, charge.Kind],
                eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE => [.. Stocks],
                _ => [],
            };
            Array.Resize(ref told, Values);
            return told;
        }
    }

    /// <summary>Takes the ten numbers in which older versions have kept it.</summary>
    internal void Take(long[] told)
    {
        switch (Command)
        {
            case eFIELD_COMMAND_TYPE.RALLY:
                Rally = told[0];
                Lords = (int)told[4];
                break;
            case eFIELD_COMMAND_TYPE.TRADE_CITY: City = (int)told[0]; break;
            case eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE:
                City = (int)told[0];
                Dreams = told[4] != 0;
                break;
            case eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT when GoesHome:
                Place = Yields = (int)told[0];
                Catch = told[1];
                break;
            case eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT: Alliance = told[0]; break;
            case eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT when GoesOut: Alliance = told[0]; break;
            case eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT: Aim = told[0]; break;
            case eFIELD_COMMAND_TYPE.BATTLE_TORPEDO: Torpedo = (int)told[1]; break;
            case eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE: Stocks = told[..4]; break;
        }
    }

    internal NrTorpedoDataInfo? Charge =>
        TableItemInfo.Instance.Get(Torpedo) is { } item ? TableTorpedoInfo.Instance.Get(item.itemUseType) : null;

    public bool GoesHome => Move is >= (byte)eFIELD_MOVE_BASE.Return and < (byte)eFIELD_MOVE_BASE.Occupancy;
    public bool IsGathering => Move == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE;
    public bool GoesOut => Move < (byte)eFIELD_MOVE_BASE.Combat;

    /// <summary>The next leg begins where the last one has ended, also when nobody was there to see it.</summary>
    public void Begin(byte move, long seconds)
    {
        Move = move;
        Start = End;
        End += Math.Max(Shortest, seconds);
        Whole = Math.Max(Shortest, seconds);
        Haste = 1;
        Covered = 0;
    }

    /// <summary>Turns round where it is, and needs as long for the way back.</summary>
    /// <returns>False when it goes home already.</returns>
    public bool TurnRound()
    {
        if (GoesHome) return false;
        var now = LocalServer.Now;
        if (GoesOut)
        {
            var share = Share(now);
            (Way, Journey) = (SeaRoute.Until(Way, share), (long)Math.Ceiling(Journey * share));
        }
        End = now;
        return true;
    }

    /// <summary>Wind takes its share of the time that is left.</summary>
    public void Hurry(int percent)
    {
        var now = LocalServer.Now;
        Covered = Share(now);
        Start = now;
        End = now + Math.Max(1, (End - now) * (100 - percent) / 100);
        Haste = Haste * 100 / Math.Max(1, 100 - percent);
    }

    /// <summary>The share of the leg that is over.</summary>
    public float Share(long now) => Covered + (1 - Covered) * Math.Clamp((now - Start) / (float)Math.Max(1, End - Start), 0, 1);

    /// <summary>It sails to a city with goods, or lies before it; ships that fight for the city do not.</summary>
    internal bool Trades => Command == eFIELD_COMMAND_TYPE.TRADE_CITY
        && Move is (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_ or (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_TARADE_CITY;
    internal bool IsBoundFor(SeaThing target) => !GoesHome && (Story, ToX, ToY) == (target.Story, target.X, target.Y);
    /// <summary>It brings home at least half of what was to be gathered; at an alliance's buildings that is counted in points.</summary>
    internal bool HasHaul => Catch > 0
        && Catch * (Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT ? AllianceHaul.Worth((eRESOURCE_TYPE)Yields) : 1) >= Aim / 2;
    internal bool IsTorpedo => Command == eFIELD_COMMAND_TYPE.BATTLE_TORPEDO;
}
