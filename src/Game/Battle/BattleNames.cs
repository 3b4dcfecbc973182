namespace GaleHarbour;

/// <summary>What those who fight are called on the screen, and how they look.</summary>
static class BattleNames
{
    const int PlainIsle = 1;

    /// <summary>Whoever has the number and the name of a monster is one.</summary>
    static NrMonsterDataInfo? MonsterOf(long uid, string name) =>
        uid is > 0 and < int.MaxValue && TableMonsterInfo.Instance.Get((int)uid) is { } row && row.MonsterName == name ? row : null;

    public static NrMonsterDataInfo? Monster(this CombatUser side) => MonsterOf(side.m_uid, side.m_lordname);
    public static NrMonsterDataInfo? Monster(this BATTLE_RESULT lord) => MonsterOf(lord.ID, lord.LordName);

    /// <summary>What swims instead of a ship; merchants, patrols and the ships of memories sail.</summary>
    public static NrMonsterDataInfo? Beast(this CombatUser side) => BeastOf(side.Monster());
    public static NrMonsterDataInfo? Beast(this CombatShip ship) => BeastOf(MonsterOf(ship.m_lordUid, ship.m_lordName));
    static NrMonsterDataInfo? BeastOf(NrMonsterDataInfo? row) => row?.MonsterPortrait is > 0 and <= 10 or 12 or 13 ? row : null;

    /// <summary>How she is seen in battle.</summary>
    public static string ModelName(this CombatShip ship) =>
        ship.Beast() is { } beast ? $"R_Beast_{beast.Look}" : $"R_Ship_{Look(ship.GetShipKind()):D2}";

    /// <summary>Ships of the stories look like no other.</summary>
    static int Look(int kind) => TableShipInfo.Instance.IsUniqueShip(kind) ? kind : Ship.GetTier(kind);

    /// <summary>Her picture in lists.</summary>
    public static string Picture(this CombatShip ship) =>
        ship.Beast() is { } beast ? TableMonsterInfo.GetSpriteName(beast.MonsterKind)
        : PublicUIMethod.GetShipSpriteName(ship.GetShipKind());

    /// <summary>The name that her lord gave her, or that of her class.</summary>
    public static string ShownName(this CombatShip ship) =>
        ship.Beast() is { } beast ? Text(beast.MonsterName)
        : ship.GetShipName() is { Length: > 0 } own ? own
        : TableShipInfo.Instance.Get(ship.GetShipKind(), ship.GetShipLevel()) is { } row ? Text(row.strName) : "";

    /// <summary>A ship in the report of her lord. Others do not learn what he calls her.</summary>
    public static string ShownName(this JsonShip ship, BATTLE_RESULT lord) =>
        BeastOf(lord.Monster()) is { } beast ? Text(beast.MonsterName)
        : ship.UserID == User.Instance.UID && ship.ShipName != "" ? ship.ShipName
        : TableShipInfo.Instance.Get(ship.ShipKind, ship.ShipLevel) is { } row ? Text(row.strName) : "";

    public static string Picture(this JsonShip ship, BATTLE_RESULT lord) => BeastOf(lord.Monster()) is { } beast
        ? TableMonsterInfo.GetSpriteName(beast.MonsterKind) : PublicUIMethod.GetShipSpriteName(ship.ShipKind);

    /// <summary>The key of what is said when nothing is left of her.</summary>
    public static string End(this CombatShip ship) => ship.Beast() != null ? "UI_REPLAY_STATUS_BEATEN" : "UI_REPLAY_STATUS_SINK";

    static NrFieldIsleInfo? IsleOf(BATTLE_RESULT lord) => lord.IsleKind > 0 ? TableFieldIsleInfo.Instance.Get(lord.IsleKind) : null;

    /// <summary>The player himself may have a number as low as the guards have.</summary>
    static bool IsSomebody(this BATTLE_RESULT lord) => lord.IsPlayer || lord.ID == User.Instance.UID;

    public static string ShownName(this BATTLE_RESULT lord) =>
        TowerStage.KindOf(lord.ID) > 0 || lord.Monster() != null ? Text(lord.LordName)
        : IsleOf(lord) is { } isle ? Text(isle.name)
        : lord.IsSomebody() || lord.LordName.StartsWith(TableConst.AT)   // pirates and the Company's posts travel as codes
            ? PublicUIMethod.MergeGuildAndLrodName(lord.GuildName, TableAINameInfo.Instance.Parse(lord.LordName))
        : Text("EMPIRE_GUARD");

    /// <summary>Only houses and monsters have gold levels.</summary>
    public static string NameWithLevel(this BATTLE_RESULT lord) => lord.IsSomebody()
        ? PublicUIMethod.GetLevelAndName(lord.LordLevel, lord.ShownName()) : PublicUIMethod.GetSLevelAndName(lord.LordLevel, lord.ShownName());

    public static string Portrait(this BATTLE_RESULT lord) =>
        lord.Monster() is { } monster ? TableMonsterInfo.GetSpriteName(monster.MonsterKind) :
        TowerStage.KindOf(lord.ID) > 0 ? PublicUIMethod.GetLordPicName(ChallengeNode.FaceOf(lord.LordImage)) :
        lord.IsSomebody() ? PublicUIMethod.GetLordPicName(lord.LordImage)
        : lord.GuildName == GameDefine.NOTORIOUS_PIRATE_GUILD || IsleOf(lord) is { type: not PlainIsle }
            ? PublicUIMethod.GetPirateSmallImage()
        : PublicUIMethod.GetEmpireMailImage();
}
