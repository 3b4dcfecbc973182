namespace GaleHarbour;

/// <summary>The player's navigators, in the order that is asked for.</summary>
public sealed class NavigatorManagementDlg2 : UIForm
{
    public enum Components { Label_Title, Button_Return, Popup_Sort1, Popup_Sort2, Popup_Sort3, Label_Sort1, Label_Sort2, Label_Sort3,
        Sort1_On, Sort2_On, Sort3_On, Grid_Management, Label_Empty, Button_NavigatorBook }

    enum Order { Tier, Element, Level }

    const int Elements = 5;

    static readonly PerWorld<HashSet<int>> _new = new(() => []);

    Rows<ShipMate> _mates = null!;
    Order _order;
    /// <summary>A second tap on the same order turns it round, or goes on to the next element.</summary>
    int _turn;

    internal static bool IsNew(int kind) => _new.Value.Contains(kind);

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShipDataUpdated, eGameEvent.Items];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Fill(toStart: false);

    public override void BindUIControls()
    {
        BindControl<Components>();
        _mates = BindList<GridItem_MateManage2, ShipMate>(Components.Grid_Management,
            mate => NavigatorInfoDlg.Show(mate, NavigatorInfoDlg.UIMode.Manage));
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        for (var i = 0; i < 3; i++)
        {
            var order = (Order)i;
            BindButton(Components.Popup_Sort1 + i, () =>
            {
                (_turn, _order) = (order == _order ? _turn + 1 : 0, order);
                Fill(toStart: true);
            });
        }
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
        var (down, element) = (_turn % 2 == 0, _turn % Elements + 1);
        for (var i = 0; i < 3; i++) SetActive(Components.Sort1_On + i, i == (int)_order);
        SetText(Components.Label_Sort1, Text(_order == Order.Tier && !down ? "UI_MATE_SORT_TIER_LOW" : "UI_MATE_SORT_TIER_HIGH"));
        SetText(Components.Label_Sort2, _order == Order.Element ? PublicUIMethod.GetTalismanName((eSHIPMATE_ATTRIBUTE)element)
            : Text("UI_MATE_SORT_ATB"));
        SetText(Components.Label_Sort3, Text(_order == Order.Level && !down ? "UI_MATE_SORT_LEVEL_LOW" : "UI_MATE_SORT_LEVEL_HIGH"));
        var mine = User.Instance._dicMateInfo.Values.Where(mate => mate.mateID > 0 && mate.IsGreeting()
            && NavigatorCard.RowOf(mate) != null);
        var sorted = _order switch
        {
            Order.Tier when down => mine.OrderByDescending(Famous).ThenByDescending(mate => mate.GetTear())
                .ThenByDescending(mate => mate.level),
            Order.Tier => mine.OrderBy(mate => mate.GetTear()).ThenByDescending(mate => mate.level),
            Order.Element =>
                mine.OrderByDescending(mate => NavigatorCard.RowOf(mate)!.mateAttribute == element).ThenByDescending(Famous)
                .ThenByDescending(mate => mate.GetTear()).ThenByDescending(mate => mate.level),
            _ when down => mine.OrderByDescending(mate => mate.level).ThenByDescending(Famous),
            _ => mine.OrderBy(mate => mate.level).ThenByDescending(Famous),
        };
        _mates.SetData(sorted.ThenBy(mate => mate.mateKind), toStart);
        SetActive(Components.Label_Empty, _mates.Count == 0);

        static bool Famous(ShipMate mate) => NavigatorCard.RowOf(mate)!.IsUnique();
    }
}
