namespace GaleHarbour;

/// <summary>What the merchants from overseas have brought: bought for any stock, and exchanged for other goods a few times a day.</summary>
public sealed class Delegation2Dlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_ResourceBread, Label_Bread, Button_ResourceWood, Label_Wood, Button_ResourceSilver, Label_Silver, Button_Gold,
        Label_Cash, Sprite_Goldbox, Button_Honor_Point, Honor_Point, Resource_Point,
        Resource_Bread, Resource_Wood, Resource_Silver, Resource_Gold, Label_Renewal_Time_01, Free, Label_Free_01, Button_Renewal_01,
        Reflash, Label_Reflash_01, Label_Gold_01, Button_Renewal_02, Button_Return,
        Delegation_Ship, Sprite_Gold_01, ScrollView_ItemList, Grid_ItemList,
    }

    const int MAX_DELEGATION_ITEM_COUNT = 6;
    /// <summary>Where merchants are, people talk: the harbour's music waits.</summary>
    const string Murmur = "AMB_T_Pub";

    Rows<GridItem_DelegationInfo> _goods = null!;
    /// <summary>The last change of goods cost nothing: he is asked before the next one does.</summary>
    bool _wasFree;

    static DelegationShop Market => DelegationShop.Instance;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.UserAssetsUpdated];

    public override void BindUIControls() => _goods = BindList<GridItem_Delegation, GridItem_DelegationInfo>(Components.Grid_ItemList);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Renewal_01, ButtonRefresh);
        BindButton(Components.Button_Renewal_02, ButtonRefresh);
    }

    public override void Open()
    {
        base.Open();
        AudioManager.Instance.CurBGMPause();
        AudioManager.Instance.PlayAMB(Murmur);
        DelegationShop.SEND_SERVER_TDSHOP_LIST_GET_REQ();
        Refresh();
        if (!IsCalling(UpdateInitRemainTime)) Call(UpdateInitRemainTime, 0, 1);
    }

    public override void Close_End()
    {
        base.Close_End();
        AudioManager.Instance.StopAMB(Murmur);
        AudioManager.Instance.CurBGMResume();
        CancelCall(UpdateInitRemainTime);
    }

    public override void Refresh()
    {
        var price = Market.RefreshPrice;
        SetActive(Components.Free, price == 0);
        SetActive(Components.Reflash, price > 0);
        SetText(Components.Label_Free_01, string.Format(Text("UI_MARKET_FREE_COUNT"), Market.FreeCount));
        SetText(Components.Label_Gold_01, price, true);
        GetGameObject(Components.Button_Renewal_02)?.Get<Cell>()?.Lay();   // a longer price needs more room
        SetText(Components.Honor_Point, User.Instance.HonorPoint, true);
        SetActive(Components.Resource_Point, User.Instance.HonorPoint > 0 || Market.SellsForHonour);
        Node.Get<Cell>()?.Lay();

        _goods.SetData(Enumerable.Range(0, MAX_DELEGATION_ITEM_COUNT).Select(slot => Market.GetShopItem(slot) is { } good
            ? new GridItem_DelegationInfo(good, slot, 0) : new GridItem_DelegationInfo(null, slot, OpensAt(slot))), toStart: false);
    }

    /// <summary>The level of the building at which a merchant comes to that place.</summary>
    static int OpensAt(int slot) => TableBuildingInfo.Instance.Get(GameDefine.KIND_BUILD_TRADING_DELEGATION)?.listLevelData
        .Find(step => step.Goods > slot)?.buildingLevel ?? 0;

    void UpdateInitRemainTime() => SetText(Components.Label_Renewal_Time_01,
        string.Format(Text("UI_MARKET_RENEWAL_TIME"), DelegationShop.UntilNewGoods.ToString(@"hh\:mm\:ss")));

    void ButtonRefresh()
    {
        var price = Market.RefreshPrice;
        if (price > User.Instance.Gold) PublicUIMethod.WarningEnoughGold();
        else if (price > 0 && _wasFree)
            UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"), Text("UI_MARKET_FREE_OVER"), price,
                eRESOURCE_TYPE.eGOLDMINE, Caption.Translate("Other goods"), ChangeGoods);
        else ChangeGoods();
    }

    void ChangeGoods()
    {
        _wasFree = Market.RefreshPrice == 0;
        Ask(b => b.GS_TDSHOP_REFRESH_REQ(User.Instance.UID), _ => MeanAnew());
    }

    public void OnClickPurchase(DelegationShopItem item, int slot)
    {
        var player = User.Instance;
        Ask(b => b.GS_TDSHOP_PURCHASE_REQ(item.m_i32ID, (short)slot, player.assets.MakeToFlatBuffer(b), player.HonorPoint),
            _ => MeanAnew());   // other goods lie there now
    }
}
