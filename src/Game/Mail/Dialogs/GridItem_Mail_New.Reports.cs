namespace GaleHarbour;

// Reports of battles and of scouts.
public sealed partial class GridItem_Mail_New
{
    /// <summary>Battles that were fought at no place of the sea map.</summary>
    static bool HasPlace(eMAIL_TYPE type) =>
        type is not (eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND or eMAIL_TYPE.MAIL_TYPE_TOWEROFCHALLENGE or eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND);

    void Lay(MailTitle_Battle title, MailContents_Battle battle)
    {
        if (title.mailType == eMAIL_TYPE.MAIL_TYPE_TORPEDO)
        {
            LayTorpedo(title.titleInfo);
            return;
        }
        if (battle.flatBattleData == null) return;
        var isKnown = title.mailType != eMAIL_TYPE.MAIL_TYPE_BATTLE_POWER_GAP;
        Add<MailBattle>().Show(title, battle, NoteOn(title, battle), HasPlace(title.mailType), isKnown);
        ShowSpoils(title, battle);
        if (!isKnown) return;
        (string, Action) fleets = (Caption.Translate("Fleets"), () => MailBattleDetailInfoNDlg.Open(title, battle));
        if (BattleReplay.IsOutdated(battle.flatBattleData))
        {
            Add<MailText>().Show(Text("ERROR_REPLAY_NOT_CORRECT_VERSION"));
            Add<MailMenu>().Show(fleets);
        }
        else
            Add<MailMenu>().Show((Caption.Translate("Watch"), () => Click_Replay(title, battle)), fleets,
                battle.SideOf(true).Ships > 0 && battle.SideOf(false).Ships > 0
                    ? (Caption.Translate("Gunfire"), () => BattleReplaySeaFireLogDlg.OpenFor(battle.flatBattleData)) : default);
    }

    /// <summary>Where fleets are made whole again, the player is told.</summary>
    static string NoteOn(MailTitle_Battle title, MailContents_Battle battle) => title.mailType switch
    {
        eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND or eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND => Text("UI_BATTLE_REPORT_NOT_DAMAGE_RESULT"),
        eMAIL_TYPE.MAIL_TYPE_TOWEROFCHALLENGE when title.TowerStage is { Difficulty: not 3 } => Text("NOTICE_BATTLE_ABYSSAL_CAVE_RESTORE"),
        _ when title.titleInfo.IsWin && battle.SideOf(title.IsAttacker) is { KillCount.SurvivedCount: 0 } own
            && own.KillCount.DeadShipCount >= own.Ships => Text("UI_BATTLE_REPORT_NOBODY_LEFT"),
        _ => "",
    };

    void ShowSpoils(MailTitle_Battle title, MailContents_Battle battle)
    {
        var own = battle.SideOf(title.IsAttacker);
        var me = own.Users.Find(user => user.ID == User.Instance.UID) ?? own.Leader;
        var together = title.IsAttacker && own.Users.Exists(user => user.ID != me.ID);
        var caption = !title.IsAttacker ? "UI_MAIL_BATTLE_REPORT_LOST_RESOURCE" : together ? "UI_MAIL_BATTLE_REPORT_TOTAL_GET_RESOURCE"
            : "UI_MAIL_BATTLE_REPORT_GET_RESOURCE";
        var (stocks, all) = (own.AssetOf(me.ID), own.TotalAsset);
        if (all.Bread + all.Wood + all.Silver > 0) Add<MailStocks>().Show(Text(caption), stocks, together ? all : null);
        if (battle.equip is { } equip)
            Add<MailEquipment>().Show(equip, Text(title.IsAttacker ? "BOOTY_GET_EQUIPMENT" : "BOOTY_LOSS_EQUIPMENT"));
        if (me.EarnedItem.Count > 0) Add<MailGifts>().Show(me.EarnedItem, caption: Text("UI_MATE_GET_ITEM_TEXT"));
    }

    void LayTorpedo(JsonBattleTitle about)
    {
        var (kind, losses) = (about.TorpedoKind, about.KillCount);
        if (TableItemInfo.Instance.Get(kind) is { } torpedo && TableTorpedoInfo.Instance.Get(torpedo.itemUseType) is { } row)
            Add<MailHead>().Show($"Torpedo_Pic_{row.Tier:00}", Text(torpedo.itemName));
        Add<MailFacts>().Show(
            ("soldier", Caption.Translate("Troops hit"), $"{losses.DeadSoldierCount + losses.InjuriedCount:N0}"),
            ("skull", Caption.Translate("Dead"), $"{losses.DeadSoldierCount:N0}"),
            ("heart", Caption.Translate("Wounded"), $"{losses.InjuriedCount:N0}"),
            ("wall", Caption.Translate("Damage to the wall"), $"{about.WallDamage:N0}"));
    }

    void Click_Replay(MailTitle_Battle title, MailContents_Battle battle)
    {
        User.Instance.IsTutorialReplay = title.mailType == eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL;
        TutorialManager.Instance.OnClear(TutorialStep_Type.REPLAY_RESOURCE, Node.Name);
        TutorialManager.Instance.OnClear(TutorialStep_Type.REPLAY_EMPIRE, Node.Name);
        if (battle.SideOf(true).LostBattlePower + battle.SideOf(false).LostBattlePower == 0)
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_PERPECT_VICTORY"));
        else
        {
            BattleReplay.BeginOver(null, Node.GetAbove<MailboxDlg>());
            BattleReplay.Watch(battle.flatBattleData!);
        }
    }

    // ---- scouts

    /// <summary>A watchtower sees more of weak ports than of strong ones.</summary>
    void Lay(MailTitle_Recon title, MailContents_Recon seen)
    {
        var (about, lord, rules) = (title.titleInfo, seen.Leader, TableConstData.Instance);
        var strange = about.CastleLevel - seen.reconInfo.User.WatchTowerLevel;
        var (isPort, isHouse) = (title.mailType == eMAIL_TYPE.RECON_CITY, title.mailType == eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT);
        var counted = isHouse || strange <= rules.CONST_RECON_SHOW_RANDOM;
        var place = new BookmarkInfo { _iPosX = about.CellX, _iPosY = about.CellY };
        var name = lord.LordName == "" ? Text("UI_FIELD_RESOURCE_GATHER_OCCUPIED_ACC_LABEL")
            : lord.NameWithLevel();
        Add<MailHead>().Show(lord.Portrait(), name, title.title, lord.VipLevel, place);

        BATTLE_RESULT[] friends = [.. seen.Supporters];
        string Count(Func<BATTLE_RESULT, long> count) => !counted ? Text("UI_QUESTION_MARK")
            : friends.Length == 0 ? $"{count(lord):N0}" : $"{count(lord):N0} (+{friends.Sum(count):N0})";
        List<(string, string, string)> facts =
        [
            ("swords", Caption.Translate("Battle power"), Count(user => user.BattlePower)),
            ("ship", Caption.Translate("Ships"), Count(user => user.Ships.Count)),
            ("soldier", Caption.Translate("Troops"), Count(user => user.AllTroops.Sum(unit => unit.Seen))),
        ];
        if (isPort)
            facts.Add(("wall", Caption.Translate("Wall"), counted && lord.GetWall() is { } wall
                ? $"{wall.Durability:N0}/{lord.Wall.MaxDurability:N0}" : Text("UI_QUESTION_MARK")));
        var house = isHouse
            ? TableGuildBuildingInfo.Instance.Get(about.GuildBuildKind, about.GuildBuildLevel) : null;
        if (house != null && lord.GetBuilding(about.GuildBuildKind) is { } stands)
            facts.Add(("wall", Caption.Translate("Durability"), $"{stands.Durability:N0}/{house.DURABILITY:N0}"));
        Add<MailFacts>().Show([.. facts]);
        if (about.CollectBread + about.CollectWood + about.CollectSilver > 0)
            Add<MailStocks>().Show(Text("UI_MAIL_SCOUT_TARGET_POSSESS_RESOURCE"),
                new() { Bread = about.CollectBread, Wood = about.CollectWood, Silver = about.CollectSilver });
        if (isPort) Add<MailStocks>().Show(Text("UI_MAIL_SCOUT_TARGET_POSSESS_RESOURCE"), counted ? lord.Asset : null);
        if (!counted) Add<MailText>().Show(Caption.Translate("A higher watchtower would see more."));
        if (isHouse || strange <= rules.CONST_RECON_SHOW_ALL)
            Add<MailMenu>().Show((Caption.Translate("Fleets"), () => MailBattleDetailInfoNDlg.Open(seen)));
    }

    /// <summary>Somebody's scouts were here.</summary>
    void LayScouted(MailTitle_Recon title, MailContents_Recon seen)
    {
        var (about, scout) = (title.titleInfo, seen.reconInfo.User);
        var name = PublicUIMethod.MergeGuildAndLrodName(scout.GuildName, TableAINameInfo.Instance.Parse(scout.LordName));
        Add<MailHead>().Show(PublicUIMethod.GetLordPicName(about.LordImage), name, vip: scout.VipLevel,
            place: new() { _iPosX = scout.CellX, _iPosY = scout.CellY });
        var key = title.mailType switch
        {
            eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT => "UI_GUILD_FORTRESS_RECON_ENEMY_NOTICE",
            eMAIL_TYPE.RECON_RESOURCE => "UI_MAIL_SCOUT_SCOUTED_CONTENTS_FLEET",
            _ => "UI_MAIL_SCOUT_SCOUTED_CONTENTS_CITY",
        };
        object[] who = [PublicUIMethod.GuildName(scout.GuildName), TableAINameInfo.Instance.Parse(scout.LordName)];
        if (title.mailType == eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT)
            who = [TableGuildBuildingInfo.Instance.Get(about.GuildBuildKind, 1) is { } building ? Text(building.NAME) : "", .. who];
        Add<MailText>().Show(MailJson.Fill(Text(key), who).Replace("  ", " ").TrimStart());   // he may belong to no alliance
    }
}
