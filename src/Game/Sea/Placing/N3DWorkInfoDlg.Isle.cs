namespace GaleHarbour;

// The player's own isle goes elsewhere: for good, or to attack from there.
public sealed partial class N3DWorkInfoDlg
{
    const int IsleSize = SeaPlace.IsleSize;

    static NrItemDataInfo? MoveTicket => TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE);

    /// <summary>Tickets do not count where the last harbour afloat wins.</summary>
    static bool HasMoveTicket => !PublicMethod.IsBattleRoyalServer()
        && AssaultUtil.GetItemCount(eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE) > 0;

    static long MovePrice =>
        PublicMethod.IsBattleRoyalServer() && TableSeaOfDeathConditionInfo.Instance.GetFromServerID(User.Instance.m_ServerID) is { } row
        ? row._itemKind1Value : MoveTicket?.GoldPrice ?? 0;

    /// <summary>Shows the player's isle where he has tapped, to be moved there or near.</summary>
    public static void OpenForIsle(WorkInfoFlag flag, int x, int y)
    {
        var at = new Vector3(x, 0, y);
        GameCameraController.Instance?.SetTargetPos(at + new Vector3(IsleSize, 0, IsleSize) / 2);
        OpenAt(new(flag), at)?.SetFieldObjectInfo(FieldObjBuilder.Castle(Territory.Instance.GetCastleLevel()), IsleSize, 0,
            GUILD_REGION_CHECK_TYPE.NONE);
    }

    /// <summary>One ticket, or so much gold; nothing when it is free.</summary>
    void ShowCost()
    {
        var moves = WorkInfo!.Flag == WorkInfoFlag.IsleMove;
        var byTicket = moves ? HasMoveTicket : !AssaultUtil.IsAvailableFreeAssault();
        SetText(Components.Label_Confirm_1, Text(moves ? "UI_FIELD_MENU_TELEPORT" : "UI_FIELD_MENU_ASSULT"));
        SetActive(Components.Price, moves || byTicket);
        SetActive(Components.Sprite_Gord, !byTicket);
        SetActive(Components.Sprite_Item, byTicket);
        SetSprite(Components.Sprite_Item, moves ? "item_Town_Move" : "item_Assault");
        SetText(Components.Label_Confirm_2, byTicket ? 1 : MovePrice, true);
    }

    /// <summary>Whoever goes into the waters of another guild gives up his truce.</summary>
    internal static void IntoWaters(FieldMapMono map, Vector3 cell, Action go)
    {
        if (Territory.Instance.Works.IsleStateShield() && map.InRegionOtherGuild(User.Instance.GUILDID, cell, IsleSize))
            Ask(Text("UI_ITEM_PROTECT_CONFIRM_CLEAR_ALERT_2"), Caption.Translate("Go on"), go);
        else go();
    }

    void Sail(FieldMapMono map, FieldBuildingCellController isle, Action<int, int> go)
    {
        if (!isle.Fits)
        {
            Refuse("ERROR_LOCATION_CANT_MOVE");
            return;
        }
        PublicSoundMethod.Play_CommonN3DIcon();
        var cell = isle.Cell;
        Close();
        IntoWaters(map, cell, () => go((int)cell.X, (int)cell.Z));
    }

    static void Ask(string question, string deed, Action yes) => UIFormManager.Instance.OpenUIForm<MessageBoxSecondDlg>()?.Set(
        Text("UI_COMMON_NOTICE"), question, deed, yes, Text("UI_COMMON_CONFIRM_CANCEL"), null);

    static void MoveIsle(int x, int y)
    {
        if (MoveTicket is not { } ticket) return;
        var price = MovePrice;
        void Send() => SendBytes(b => b.GS_FIELD_MOVE_ISLE_REQ(x, y, ticket.itemKind, CurGold: User.Instance.Gold,
            CurItemCount: HasMoveTicket ? AssaultUtil.GetItemCount(eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE) : 0));
        void Buy()
        {
            if (User.Instance.Gold < price) PublicUIMethod.WarningEnoughGold();
            else Send();
        }
        if (HasMoveTicket)
        {
            Ask(ChallengesMethod.Warned(Text("UI_COMMON_TAKES_ONE", Text("UI_FIELD_MESSAGE_CONFIRM_TELEPORT"), Text(ticket.itemName))),
                Text("UI_FIELD_MENU_TELEPORT"), Send);
            return;
        }
        var isLast = PublicMethod.IsBattleRoyalServer();
        var question = string.Format(Text(isLast ? "ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_MOVETICKET"
            : "UI_FIELD_MESSAGE_CONFIRM_BUY_ITEM"), Text(ticket.itemName));
        UIFormManager.Instance.OpenUIForm<MessageBoxSecondDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"),
            ChallengesMethod.Warned(question), price, eRESOURCE_TYPE.eGOLDMINE,
            Text(isLast ? "UI_FIELD_MENU_TELEPORT" : "UI_COMMON_BUY"), Buy);
    }

    static void Assault(int x, int y)
    {
        var isFree = AssaultUtil.IsAvailableFreeAssault();
        if (!isFree && AssaultUtil.GetAssaultTicketCount() < 1) return;
        Ask(ChallengesMethod.Warned(Text(isFree ? "UI_FIELD_MESSAGE_CONFIRM_ASSULT_FREE" : "UI_FIELD_MESSAGE_CONFIRM_ASSULT_BUY")),
            Text("UI_SHIP_ORGANIZATION_SAIL"), () =>
        {
            if (Map?.IsMovableZone(new(x, 0, y), IsleSize) != true)   // somebody has come there meanwhile
            {
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_LOCATION_CANT_MOVE"));
                FieldMapManager.RequestFieldData();
                return;
            }
            SendBytes(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_REQ(User.Instance.Field_StoryID(User.Instance.Field_Type), x, y,
                isFree ? 0 : AssaultUtil.GetAssaultTicketKind(), isFree ? 0 : AssaultUtil.GetAssaultTicketCount()));
        });
    }
}
