namespace GaleHarbour;

/// <summary>A navigator of the player's ships, who has shore leave.</summary>
public sealed class TerritoryUnit_ShipMate : TerritoryWalker
{
    const int Most = 6;

    int _mate;

    /// <summary>Those who serve on a ship walk about; the others have not moved in yet.</summary>
    public static void UpdateShipMate()
    {
        if (!GameMain.IsTerritoryStage || TerritoryController.Instance is not { } port) return;
        var (mates, there) = (User.Instance.Navigators._dicMateInfo.Values.Where(mate => mate.shipID > 0
            && mate.mateKind != SHIP_MATE_KIND_ROOK_VANNOR).Take(Most).ToList(),
            port.territoryUnitRoot.AllBelow<TerritoryUnit_ShipMate>());
        foreach (var unit in there)
            if (!mates.Exists(mate => mate.mateKind == unit._mate)) unit.DestroyUnit();
        foreach (var mate in mates) (there.Find(unit => unit._mate == mate.mateKind) ?? Begin(mate))?.Name(mate);
    }

    static TerritoryUnit_ShipMate? Begin(ShipMate mate)
    {
        if (TableShipMateInfo.Instance.Get(mate.mateKind) is not { } row
            || Take<TerritoryUnit_ShipMate>(FigureOf(row.mateImageID)) is not { } unit)
            return null;
        unit._mate = mate.mateKind;
        unit.LandAt("SpawnPoint_GuildMember");
        return unit;
    }

    void Name(ShipMate mate) =>
        SetCastleInfo($"{string.Format(Text("UI_COMMON_LEVEL_FORMAT"), mate.level)} {PublicUIMethod.GetShipMateName(mate.mateKind)}");

    public override void OnClick()
    {
        base.OnClick();
        PublicSoundMethod.PlayClickCommon();
        ShowName(true);
        Movement.Run(Movement.HelloAsync(2, null));
    }
}
