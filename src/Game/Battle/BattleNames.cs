namespace GaleHarbour;

/// <summary>What those who fight are called on the screen, and how they look.</summary>
static class BattleNames
{
    /// <summary>Pirates sail under this alliance.</summary>
    const string Pirates = "999";
    const int PlainIsle = 1;

    /// <summary>The name that her lord gave her, or that of her class.</summary>
    public static string ShownName(this CombatShip ship) =>
        ship.GetShipName() is { Length: > 0 } own ? own
        : TableShipInfo.Instance.Get(ship.GetShipKind(), ship.GetShipLevel()) is { } row ? Text(row.strName) : "";

    /// <summary>Others do not learn what a lord calls his ships.</summary>
    public static string ShownName(this JsonShip ship) =>
        ship.UserID == User.Instance.UID && ship.ShipName != "" ? ship.ShipName
        : TableShipInfo.Instance.Get(ship.ShipKind, ship.ShipLevel) is { } row ? Text(row.strName) : "";

    static NrFieldIsleInfo? IsleOf(BATTLE_RESULT lord) => lord.IsleKind > 0 ? TableFieldIsleInfo.Instance.Get(lord.IsleKind) : null;

    /// <summary>The player himself may have a number as low as the guards have.</summary>
    static bool IsSomebody(this BATTLE_RESULT lord) => lord.IsPlayer || lord.ID == User.Instance.UID;

    public static string ShownName(this BATTLE_RESULT lord) =>
        TowerStage.KindOf(lord.ID) > 0 ? Text(lord.LordName)
        : IsleOf(lord) is { } isle ? Text(isle.name)
        : lord.IsSomebody() || lord.GuildName == Pirates
            ? PublicUIMethod.MergeGuildAndLrodName(lord.GuildName, TableAINameInfo.Instance.Parse(lord.LordName))
        : Text("EMPIRE_GUARD");

    public static string Portrait(this BATTLE_RESULT lord) =>
        lord.IsSomebody() ? PublicUIMethod.GetLordPicName(lord.LordImage)
        : lord.GuildName == Pirates || IsleOf(lord) is { type: not PlainIsle } ? PublicUIMethod.GetPirateSmallImage()
        : PublicUIMethod.GetEmpireMailImage();
}
