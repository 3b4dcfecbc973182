namespace GaleHarbour;

/// <summary>The player's navigators, in the order that is asked for.</summary>
public sealed class NavigatorManagementDlg2 : UIForm
{
    public enum Components { Label_Title, Button_Return, Popup_Sort1, Popup_Sort2, Popup_Sort3, Label_Sort1, Label_Sort2, Label_Sort3,
        Sort1_On, Sort2_On, Sort3_On, Grid_Management, Label_Empty, Button_NavigatorBook }

    static readonly PerWorld<HashSet<int>> _new = new(() => []);

    Rows<ShipMate> _mates = null!;
    NavigatorOrder _order = null!;

    internal static bool IsNew(int kind) => _new.Value.Contains(kind);

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShipDataUpdated, eGameEvent.Items];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Fill(toStart: false);

    public override void BindUIControls() => _mates = BindList<GridItem_MateManage2, ShipMate>(Components.Grid_Management,
        mate => NavigatorInfoDlg.Show(mate, NavigatorInfoDlg.UIMode.Manage));

    public override void BindUIEvents()
    {
        _order = new(this, Components.Popup_Sort1, Components.Label_Sort1, Components.Sort1_On,
            new("UI_MATE_SORT_LEVEL_HIGH", "UI_MATE_SORT_LEVEL_LOW", mate => mate.level), () => Fill(toStart: true));
        BindButton(Components.Button_NavigatorBook, () =>
        {
            UIFormManager.Instance.GetUIForm<NavigatorBookDlg>()?.Open([this]);
        });
    }

    public override void Open()
    {
        base.Open();
        _new.Value = NewMateList.Mine;
        Fill(toStart: true);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        NewMateList.Forget();
    }

    void Fill(bool toStart)
    {
        _mates.SetData(_order.Sort(User.Instance.Navigators._dicMateInfo.Values
            .Where(mate => mate.mateID > 0 && mate.IsGreeting() && NavigatorCard.RowOf(mate) != null)), toStart);
        SetActive(Components.Label_Empty, _mates.Count == 0);
    }
}
