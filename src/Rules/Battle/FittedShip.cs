namespace GaleHarbour;

/// <summary>A ship with all that is built into her, and whoever sails on her.</summary>
public sealed record FittedShip(long Uid, int Kind, int Level)
{
    /// <summary>Levels of her fittings by their kind.</summary>
    public KeyValuePair<int, int>[] Upgrades = [];
    /// <summary>By the stat that each raises, in ten-thousandths.</summary>
    public KeyValuePair<int, int>[] Blessings = [];

    /// <summary>Who steers her, if anybody does, with his battle skills.</summary>
    public (int Kind, int Level) Navigator;
    public int NavigatorBorder;
    public (int Kind, int Level)[] Skills = [];

    /// <summary>Troops aboard by their kind.</summary>
    public KeyValuePair<int, int>[] Crew = [];
    /// <summary>What is left of her hull, as a share of it.</summary>
    public double Sound = 1;

    public NrShipDataInfo? Row => TableShipInfo.Instance.Get(Kind, Level) ?? TableShipInfo.Instance.Get(Kind, 1);
}
