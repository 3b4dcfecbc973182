namespace GaleHarbour;

// The isles of players, and of lords whom the server plays.
public static partial class FieldMenu
{
    /// <summary>Up to this castle level the player is asked whether he knows what he attacks.</summary>
    const int Careless = 5;

    static IEnumerable<MenuButton> Isle(FieldObject target)
    {
        var there = target.foBuild;
        if (there.uid == User.Instance.UID) return Own(there);
        if (User.Instance.HasGuild() && GuildManager.Instance.GetMemberInfoFromPersonID(there.uid) != null) return OfAlly(there);
        return there.assalutState == AssalutState.MainIsle ? AwayFromHome(target) : OfStranger(target);
    }

    static MenuButton Info => new("UI_LORD_DETAIL_INFO", "icon_CaptainInfo", PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS);

    static IEnumerable<MenuButton> Own(FieldObjBuilder there)
    {
        yield return new("UI_FIELD_MENU_ENTER_TRADE_CITY", "icon_admission", () =>
        {
            PublicSoundMethod.PlayChangeStage(PublicSoundMethod.NEXT_STAGE.TERRITORY);
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
            GameCameraController.Instance.UnSelectFieldObject();
        }) { Urgent = false };
        yield return new("UI_BUILDING_CITY_BUFF", "icon_BaseBuff", () => Open<BaseBuffDlg>());
        yield return new("UI_FIELD_MENU_CITY_SUPPORT_FLEET", "icon_SupportShip", () => Open<FleetSupportDlg>());
        if (there.assalutState == AssalutState.AssalutIsle) yield return new("UI_FIELD_MENU_ASSULT_RETREAT", "icon_Retreat", () => SailHome(there));
    }

    static void SailHome(FieldObjBuilder there) => NFlatBufferBuilder.SendBytes(b => Fb.GS_FIELD_ASSAULT_RETREAT_REQ.CreateGS_FIELD_ASSAULT_RETREAT_REQ(b, User.Instance.Field_StoryID(there.fieldType), there.x, there.y));

    static IEnumerable<MenuButton> OfAlly(FieldObjBuilder there)
    {
        if (there.assalutState != AssalutState.MainIsle) yield return new("UI_FIELD_MENU_REINFORCEMENT", "icon_SupportShip", () => Open<FleetSupportDlg>());
        yield return Info;
    }

    /// <summary>Its lord has sailed out with it; a chain keeps it from coming back.</summary>
    static IEnumerable<MenuButton> AwayFromHome(FieldObject target)
    {
        yield return new("UI_FIELD_MENU_ASSULT_BLOCK", "icon_admission", PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS);
        if (!target.foBuild.IsEmpireNPC) yield return Info;
    }

    static IEnumerable<MenuButton> OfStranger(FieldObject target)
    {
        var ai = target.foBuild.IsEmpireNPC;
        yield return new("UI_FIELD_MENU_ATTACK", "icon_Attcak", () => Attack(target, () => ChooseFleet(ai ? ePRESET_ADVICE_TYPE.ATTACK_NPC : ePRESET_ADVICE_TYPE.ATTACK_USER)));
        if (User.Instance.HasGuild()) yield return new("UI_FIELD_MENU_ATTACK_RALLY", "icon_DeclareWar", () => Attack(target, () => Open<AssembleTimeDlg>()));
        if (!ai) yield return new("UI_FIELD_MENU_MONSTER_SHARK", "icon_Torpedo", () => Open<TorpedoAttackDlg>());
        yield return new("UI_FIELD_MENU_SCOUT", "icon_Scout", () =>
        {
            if (!ai || MessageBoxDlg.Check_Stamina_Scouting()) FieldScoutDlg.OpenRequest();
        });
        if (!ai) yield return Info;
    }

    static void Attack(FieldObject target, Action attack)
    {
        var there = target.foBuild;
        if (!HasFleet()) return;
        if (there.cell.shield && !(there.cell.assault && target.occupancy == Occupancy.Isle))
        {
            PublicSoundMethod.PlayClickFail();
            ErrorNetworkHandler.OnError((int)eRESULT.R_FAIL_ISLE_SHIELD_STATE);
            return;
        }
        GivingUpTruce(there.fieldType == FieldType.PVP, () => KnowingIt(there, () =>
        {
            if (CanFight(there)) attack();
        }));
    }

    /// <summary>Beginners do better to scout first.</summary>
    static void KnowingIt(FieldObjBuilder there, Action attack)
    {
        if (Port.GetCastleLevel() > Careless || there.fieldType == FieldType.STORY || User.Instance.mailBox.GetReconMail(there.uid, SCOUT_REFRESH_SEC) != null) attack();
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_SHIP_ORGANIZATION_ALERT_SCOUT"), Text("UI_FIELD_MENU_ATTACK"), attack, Text("UI_FIELD_MENU_SCOUT"), FieldScoutDlg.OpenRequest,
                MessageBoxDlg.DlgTypeFlag.NoButtonGray | MessageBoxDlg.DlgTypeFlag.YesButtonRed);
    }

    /// <summary>Lords whom the server plays are fought for a ticket, and not by ports that are much weaker.</summary>
    static bool CanFight(FieldObjBuilder there)
    {
        if (!there.IsEmpireNPC) return true;
        if (TableAITicketInfo.Instance.GetbyLevel(there.level) is not { } ticket) return false;
        if (Inventory.Instance.GetItemKindNum(ticket.itemKind) < 1)
        {
            if (TableItemInfo.Instance.Get(ticket.itemKind) is { } item) PopUpAlarmDlg.Tell(string.Format(Text("UI_NPC_MESSAGE_ENOUGHTICKET"), Text(item.itemName)));
            return false;
        }
        var (castle, rules) = (Port.GetCastleLevel(), TableConstData.Instance);
        if (there.IsNotoriousPirate || castle >= there.level || castle > Math.Max(0, rules.CONST_KVL_PROTECT_BASE_LEVEL) || castle + Math.Max(0, rules.CONST_KVL_LIMIT_LEVEL) > there.level) return true;
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), string.Format(Text("UI_MESSAGE_TOO_HARD_KVL_LEVEL10"), rules.CONST_KVL_LIMIT_LEVEL), Text("UI_COMMON_CONFIRM_CHECK"));
        return false;
    }
}
