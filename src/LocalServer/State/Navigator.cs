namespace GaleHarbour.Server;

/// <summary>A navigator whom the player knows.</summary>
public sealed class Navigator : Stored
{
    public long Id;
    public int Kind;
    public long Exp;
    /// <summary>The ship it serves on, and since when; 0 for none.</summary>
    public long Ship, ShipSince;
    /// <summary>When the player first said hello, 0 before; the last visit, and whether an invitation brought it.</summary>
    public long MetAt, CameAt;
    public bool Invited;
    /// <summary>The frame around the face; who has seen the end of the cave has a golden one.</summary>
    public int Border;

    [System.Text.Json.Serialization.JsonIgnore] public NrShipMateInfo? Row => TableShipMateInfo.Instance.Get(Kind);
    [System.Text.Json.Serialization.JsonIgnore] public int Level =>
        Row is { } row ? TableShipMateExpInfo.Instance.GetLevelFromExp(row.mateExpTableKind, Exp) : 0;

    /// <summary>Skills grow at some levels.</summary>
    public int SkillLevel(int skill)
    {
        if (Row?.mateSkillUID.ElementAtOrDefault(skill) is not (> 0 and var kind)) return 0;
        var grown = TableShipMateSkillGrowInfo.Instance.Get(Row!.mateGrowingType)?.GrowLevels.Count(level => level <= Level) ?? 0;
        return Math.Min(1 + grown, TableSkillDetailInfo.Instance.GetMaxLevel((int)kind));
    }
}
