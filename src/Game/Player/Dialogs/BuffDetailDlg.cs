namespace GaleHarbour;

/// <summary>One effect of the port with the items that give it: to be used, or bought for gold.</summary>
public sealed class BuffDetailDlg : UIForm
{
    public enum Components
    {
        Grid_Bufflist, Button_Return, Label_Name, Label_Explanation, Label_Empty, Label_Bread, Resource_Bread, Label_Wood, Resource_Wood,
        Label_Silver, Resource_Silver, Button_Gold, Label_Cash, Resource_Gold,
    }

    Rows<BuffDetaillistGridItemInfo> _items = null!;
    NrCityBuffInfo? _buff;
    /// <summary>The place of the sea map that a shield is for; none for the port.</summary>
    short _x, _y;

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items, eGameEvent.WorksUpdated];

    public override void BindUIControls()
    {
        _items = BindList<GridItem_BuffDetaillist, BuffDetaillistGridItemInfo>(Components.Grid_Bufflist);
    }

    public static void Show(int cityBuffKind, short x = 0, short y = 0)
    {
        if (TableCityBuffInfo.Instance.Get(cityBuffKind) is not { } buff
            || UIFormManager.Instance.GetUIForm<BuffDetailDlg>() is not { } dialog) return;
        dialog._buff = buff;
        dialog._x = x;
        dialog._y = y;
        dialog.Open();
        dialog.SetText(Components.Label_Name, Text(buff.City_Buff_Name));
        dialog.SetText(Components.Label_Explanation, Text(buff.City_Buff_Tip));
        dialog.Fill(toStart: true);
    }

    public override void Refresh() => Fill(toStart: false);

    void Fill(bool toStart)
    {
        const int OnlyHeld = 1;
        if (_buff is not { } buff) return;
        List<BuffDetaillistGridItemInfo> rows = [];
        foreach (var (kind, buyType) in buff.City_Buff_Position.Zip(buff.City_Buff_BuyType))
            if (TableItemInfo.Instance.Get(kind) is { } item
                && (buff.City_Buff_Tab != OnlyHeld || Inventory.Instance.GetItemKindNum(kind) > 0
                    || CityBuffs.Running(buff.City_Buff_Kind, kind) != null))
                rows.Add(new(this, buff, item, buyType));
        SetActive(Components.Label_Empty, rows.Count == 0);
        Node.Get<Cell>()?.Lay();
        _items.SetData(rows, toStart);
    }

    public void UseItem(NrItemDataInfo item)
    {
        Ask(b => b.GS_ITEM_USE_REQ(UseItem: b.USE_ITEM(item.itemKind, 1, Held(item.itemKind)), BuildX: _x, BuildY: _y));
        if (!PublicMethod.IsShieldItem(item.itemKind)) AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.FORCE);
    }

    public void BuyItem(NrItemDataInfo item)
    {
        if (!PublicMethod.IsBattleRoyalServer() || _buff?.City_Buff_Kind != CityBuffs.SHIELD)
        {
            Pay(item);
            return;
        }
        // There peace costs battle points and the castle's strength.
        var c = TableConstData.Instance;
        UIFormManager.Instance.OpenUIForm<MessageBoxSecondDlg>()?.Set(Text("UI_COMMON_NOTICE"),
            string.Format(Text("UI_COMBINE_SERVER_BATTLE_NOTICE_SHIELD_USE"), c.CONST_BATTLEROYAL_DEC_BATTLEPOINT_USE_SHIELD,
            c.CONST_BATTLEROYAL_DEC_CASTLEDURABILLITY_USE_SHIELD,
                c.CONST_BATTLEROYAL_DEC_BATTLEPOINT_PER_PERIOD * c.CONST_BATTLEROYAL_PERIOD,
                c.CONST_BATTLEROYAL_DEC_CASTLEDURABILLTY_PER_PERIOD * c.CONST_BATTLEROYAL_PERIOD),
            Text("UI_COMMON_BUY"), () =>
            {
                if (User.Instance.BattleRoyalPoint > c.CONST_BATTLEROYAL_DEC_BATTLEPOINT_USE_SHIELD) Pay(item);
                else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ROYAL_TRUCE_POINTS", User.Instance.BattleRoyalPoint));
            }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    static void Pay(NrItemDataInfo item) => Ask(b => b.GS_CITY_BUFF_USE_GOLD_REQ(CurrentUserGold: User.Instance.Gold,
        NeedGold: (int)item.GoldPrice, ItemKind: item.itemKind, ClientItemCount: Inventory.Instance.GetItemNum(item.itemKind),
        ClientPeriodItemCount: Inventory.Instance.GetPeriodItemNum(item.itemKind)));

    public static int Held(int itemKind) => Inventory.Instance.GetItemNum(itemKind) + Inventory.Instance.GetPeriodItemNum(itemKind);
}
