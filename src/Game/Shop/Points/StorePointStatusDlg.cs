namespace GaleHarbour;

/// <summary>Where the player's points came from and where they went, the newest first; more come when the list is pulled beyond its
/// end.</summary>
public sealed class StorePointStatusDlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_Title, Label_AvailablePoint, Label_Description, Sprite_Tab1, Tab1_On, Tab1_Off, Label_Tab1, Sprite_Tab2,
            Tab2_On,
        Tab2_Off, Label_Tab2, Label_Empty, Grid_Earn,
    }

    const int Page = 10, Hours = 24;

    readonly List<ShopPointEntry> _entries = [];
    Rows<ShopPointEntry> _list = null!;
    Tabs<bool> _spent = null!;
    long _expiring;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowTotal();

    public override void BindUIControls()
    {
        _list = BindList<GridItem_ShopPointStatus, ShopPointEntry>(Components.Grid_Earn);
        _list.Grid.SetLimitOverCallback(null, AskForMore);
    }

    public override void BindUIEvents()
    {
        _spent = BindTabs(Fill, (false, Components.Sprite_Tab1, null), (true, Components.Sprite_Tab2, null));
    }

    public static void OpenList()
    {
        if (User.EnableShop())
            Ask(b => b.GS_SHOP_POINT_DESTRUCTION_GET_REQ(User.Instance.UID), ack =>
            {
                if (UIFormManager.Instance.GetUIForm<StorePointStatusDlg>() is not { } dialog) return;
                dialog._expiring = ack.DestructionShopPoint;
                dialog.Open();
            });
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("UI_POINT_LIST"));
        SetText(Components.Label_Tab1, Text("UI_COMMON_POINT_SAVING"));
        SetText(Components.Label_Tab2, Text("UI_COMMON_POINT_USE"));
        ShowTotal();
        _spent.Choose(false);
    }

    void ShowTotal()
    {
        SetText(Components.Label_AvailablePoint, Text("UI_BUILDING_MENU_POINTSHOP_USABLE", $"{User.Instance.ShopPoint:N0}"));
        SetActive(Components.Label_Description, _expiring > 0);
        SetText(Components.Label_Description, string.Format(Text("UI_BUILDING_MENU_POINTSHOP_UNUSABLE"), $"{_expiring:N0}", Hours));
    }

    void Fill()
    {
        _entries.Clear();
        _list.SetData([]);
        AskForMore();
    }

    void AskForMore()
    {
        var (uid, below, spent) = (User.Instance.UID, _entries.Count == 0 ? 0 : _entries.Min(entry => entry.Id), _spent.Chosen);
        if (spent) Ask(b => b.GS_SHOP_POINT_LOG_LIST_GET_REQ(uid, below, Page), ack =>
            Take(spent, below, ack.ShopPointLogInfos.Select(ShopPointEntry.Of)));
        else Ask(b => b.GS_SHOP_POINT_LIST_GET_REQ(uid, below, Page), ack =>
            Take(spent, below, ack.ShopPointInfos.Select(ShopPointEntry.Of)));
    }

    /// <param name="below">Where the page begins; what does not lie below is known already.</param>
    void Take(bool spent, long below, IEnumerable<ShopPointEntry> page)
    {
        if (spent != _spent.Chosen) return;   // the player has turned to the other list
        _entries.AddRange(page.Where(entry => below == 0 || entry.Id < below));
        _list.SetData(_entries, toStart: below == 0);
        SetActive(Components.Label_Empty, _entries.Count == 0);
        Node.Get<Cell>()?.Lay();
    }
}
