namespace GaleHarbour;

/// <summary>What the Crow brings day by day, and which days he has brought already.</summary>
public sealed class MonthlyBonusListDlg2 : UIForm
{
    public enum Components { Label_Title, Button_X, Back_Collider, Label_Left, Grid_Goods }

    Rows<GridItem_Goods2.Day> _days = null!;
    MonthRewardShopItem? _offer;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateData();

    public override void BindUIControls() => _days = BindList<GridItem_Goods2, GridItem_Goods2.Day>(Components.Grid_Goods);

    public void SetKind(MonthRewardShopItem offer)
    {
        _offer = offer;
        UpdateData();
        _days.Grid.JumpOnTarget(Math.Max(0, offer.SaveMonthRewardDays.Count - 1));
        Call(ShowTime, 0, 1);
    }

    void UpdateData()
    {
        if (_offer?.Row is not { } row) return;
        SetText(Components.Label_Title, Text(row.Product_Title));
        _days.SetData([.. row.MonthlyRewardItems.Take(row.TotalDay)
            .Select((day, i) => new GridItem_Goods2.Day(i + 1, MonthRewardShopItem.GiftsOf(day), _offer.SaveMonthRewardDays.Contains(i + 1)))]);
    }

    void ShowTime() => SetText(Components.Label_Left, string.Format(Text("UI_CROW_LEFT"), PublicMethod.TimeToString(_offer?.Left ?? 0)));

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
    }
}
