namespace GaleHarbour;

// Boxes for one purpose, and the checks that show one when something is lacking.
public partial class MessageBoxDlg
{
    /// <summary>A ship that cannot be kept is sold, or a place for it is bought with gold.</summary>
    public void SetShipSale(string title, string contents, string buttonSell, Action? onSell, string buttonGold, Action? onGold) =>
        SetType(DlgTypeFlag.OnlyText | DlgTypeFlag.ShipSell, title, contents, "", buttonGold, onGold, buttonSell, onSell, null,
            eRESOURCE_TYPE.eZERO, 0, null, true);

    public void SetIconPopup(string title, string contents, string sprite, string buttonYes, Action? onOK = null, string buttonNo = "",
        Action? onNo = null) =>
        SetType((buttonNo != "" || onNo != null ? DlgTypeFlag.TwoButton
            : DlgTypeFlag.OneButton) | DlgTypeFlag.TextAndIcon | DlgTypeFlag.BasicIcon, title, contents, sprite, buttonYes, onOK, buttonNo,
            onNo, null, eRESOURCE_TYPE.eZERO, 0, null, true);

    public void SetBattleRoyalContinue(string title, string contents, long goldSub, string buttonYes, Action? onOK, string buttonNo,
        Action? onNo) =>
        SetType(DlgTypeFlag.TwoButton | DlgTypeFlag.OnlyText | DlgTypeFlag.BattleRoyalContinue, title, contents, "", buttonYes, onOK,
            buttonNo, onNo, null, eRESOURCE_TYPE.eGOLDMINE, goldSub, null, true);

    /// <summary>What a guild demands of those who want to join.</summary>
    public void SetGuildJoinErrorPopup(string title, string contents, string requirement, string button)
    {
        SetType(DlgTypeFlag.OneButton | DlgTypeFlag.OnlyText | DlgTypeFlag.TextAndIcon, title, contents, "", button, null, "", null, null,
            eRESOURCE_TYPE.eZERO, 0, null, true);
        SetText(Components.Label_Contensts2, requirement);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Shows an item and how many of it in a box with an icon.</summary>
    public void SetIconResource(int kind, long value, string content)
    {
        if (TableItemInfo.Instance.Get(kind) is not { } item) return;
        SetSprite(Components.Sprite_ItemIcon, item.atlasName, item.itemIcon);
        SetText(Components.Label_ItemVol_01, value, true);
        SetText(Components.Label_Contensts2, content);
    }

    static MessageBoxDlg? Warn(string text, string title = "UI_COMMON_WARNING") =>
        PublicUIMethod.SetMessageBox(Text(title), Text(text), Text("UI_COMMON_CONFIRM_CHECK"));

    static void OfferShop(string text, Action shop) =>
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text(text), Text("UI_SHOP_BUTTON_ENTER_SHOP"), shop,
            Text("UI_COMMON_CONFIRM_CANCEL"));

    /// <summary>The lord is too tired: offers what refreshes him.</summary>
    public static void Open_LackStamina() => OfferShop("ERROR_NOT_ENOUGH_STAMINA", PurchaseStaminaDlg.OpenStamina);
    public static void Open_LackShipStamina(long shipUID) =>
        OfferShop("UI_UNIQUESHIP_STAMINA_NOT_ENOUGH_CHARGE", () => PurchaseStaminaDlg.OpenShipStamina(shipUID));
    public static void Open_LackGold() => Warn("ERROR_NOT_ENOUGH_CASH");
    public static void OpenERROR_NOT_DEVELOPMENT_CONTENTS() => Warn("ERROR_NOT_DEVELOPMENT_CONTENTS", "UI_COMMON_NOTICE");

    /// <summary>All fleets are out: research gives more of them, and then the last castles.</summary>
    public static void Open_LackFleet()
    {
        var (now, most) = (User.Instance.Ships.GetFleetsMaxCount(), TableConstData.Instance.CONST_FLEETS_MAX_COUNT);
        if (now == most || !AddSlotGuideDlg.CanLearn)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_MAX_FLEET"));
            if (now < most && !GameMain.IsStoryStage) UIFormManager.Instance.OpenUIForm<AddSlotGuideDlg>();
            return;
        }
        var (title, text) =
            (Text("ERROR_SAILING_FLEET_LIMIT_TITLE"), Text("ERROR_SAILING_FLEET_LIMIT_MESSAGE_GUIDE", now, most));
        if (GameMain.Instance.mainStage == "StoryStage") PublicUIMethod.SetMessageBox(title, text, Text("UI_COMMON_CONFIRM_CHECK"));
        else
            PublicUIMethod.SetMessageBox(title, text, Text("ERROR_SAILING_FLEET_LIMIT_BUTTON_RESEARCH"),
                () => PublicUIMethod.MoveToTerritory(ClickRoyalSociety),
                Text("UI_SHOP_BUTTON_ENTER_SHOP"), () =>
                    UIFormManager.Instance.GetUIForm<MainTopDlg>()?.Open_Package_Store(), DlgTypeFlag.NoButtonGreen);
    }

    static void ClickRoyalSociety() => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_ROYALSOCIETY)?.OnClick();

    /// <summary>The depot is full.</summary>
    public static void Open_ResourceCapacityLimit()
    {
        if (GameFramework.Instance.FindLoginDlg() != null) return;
        if (PublicMethod.IsUpgradeableBuilding(KIND_BUILD_DEPOT))
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("ERROR_RESOURCE_CAPACITY_LIMIT"), Text("UI_BUTTON_MOVE_DEPOT"),
                GoToDepot, Text("UI_COMMON_CONFIRM_CANCEL"));
        else Warn("ERROR_RESOURCE_CAPACITY_LIMIT_MAXLEVEL", "UI_COMMON_NOTICE");
    }

    /// <summary>A reward does not fit into the depot.</summary>
    public static void Open_ResourceCapacityLimitQuest(int result)
    {
        if (Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_DEPOT) >= PublicMethod.GetMaxBuildLevelFromServerAge())
        {
            Warn("ERROR_RESOURCE_CAPACITY_LIMIT_QUEST_MAXLEVEL", "UI_COMMON_NOTICE");
            return;
        }
        var text = result is >= R_FAIL_MAX_BREAD and <= R_FAIL_MAX_SILVER
            ? string.Format(Text("ERROR_RESOURCE_CAPACITY_LIMIT_QUEST"),
                $"[b]{((eRESOURCE_TYPE)(result - R_FAIL_MAX_BREAD + 1)).GetResourceTypeName2()}[/b]")
            : Text("ERROR_RESOURCE_CAPACITY_LIMIT");
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), text, Text("UI_BUTTON_MOVE_DEPOT"), GoToDepot,
            Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    static void GoToDepot()
    {
        UIFormManager.Instance.CloseAllNonStatic();
        if (GameMain.Instance.mainStage != "TerritoryStage") GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        PublicMethod.SetTargetCameraPos(KIND_BUILD_DEPOT, 0.5f, true, false);
    }

    static bool HasStamina(long required)
    {
        if (User.Instance.LORD.IsStaminaEnough((int)required)) return true;
        Open_LackStamina();
        return false;
    }

    // True when the lord can; otherwise the box is already open.
    public static bool Check_Stamina_MonsterAttack() =>
        GameMain.IsStoryStage || HasStamina(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK);
    public static bool Check_Stamina_MonsterRallying() => HasStamina(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_RALLYING);
    public static bool Check_Stamina_NPCAttack() => HasStamina(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_NPC_ATTACK);
    public static bool Check_Stamina_NPCRallying() => Check_Stamina_NPCAttack();
    public static bool Check_Stamina_Scouting() => HasStamina(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_SCOUTING);
    public static bool Check_Stamina_Trading() => HasStamina(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_TRADING);
    public static bool Check_Stamina_TowerOfChallenge() => HasStamina(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_CHALLENGE);

    public static bool Check_CreateFleet()
    {
        if (User.Instance.Ships.CanCreateFleet()) return true;
        Open_LackFleet();
        return false;
    }

    /// <summary>Whether the player has the gold for a resource item; others cost none.</summary>
    public static bool Check_ShopResourceGold(int itemKind)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } item)
        {
            Log.Warning($"There is no item of kind {itemKind}");
            return false;
        }
        if (item.itemType != (int)eITEM_TYPE.ITEM_TYPE_RESOURCE || TableShopResourceInfo.Instance.Get(itemKind) is not { } offer
            || User.Instance.Gold >= offer.itemPrice) return true;
        PublicUIMethod.WarningEnoughGold();
        return false;
    }
}
