namespace GaleHarbour;

/// <summary>Every navigator there is, also those whom the player has not met.</summary>
public sealed class NavigatorBookDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Popup_Sort1, Popup_Sort2, Popup_Sort3, Label_Sort1, Label_Sort2, Label_Sort3,
        Sort1_On, Sort2_On, Sort3_On, Grid_Book, Label_Count }

    Rows<ShipMate> _mates = null!;
    NavigatorOrder _order = null!;

    public override void BindUIControls() => _mates = BindList<GridItem_MateManage2, ShipMate>(Components.Grid_Book, mate =>
    {
        TellOf(mate.mateKind);
    });

    /// <summary>Tells what a navigator can become.</summary>
    public static void TellOf(int mateKind)
    {
        var grown = new ShipMate { mateKind = mateKind };
        grown.SetMateDummyInfo();
        NavigatorInfoDlg.Show(grown, NavigatorInfoDlg.UIMode.Book);
    }

    public override void BindUIEvents() => _order = new(this, Components.Popup_Sort1, Components.Label_Sort1, Components.Sort1_On,
        new("UI_MATE_LIST_SORT_HAVE", "UI_MATE_LIST_SORT_NOTHAVE", mate => mate.mateID > 0 ? 1 : 0), Fill);

    public override void Open(UIForm[]? prevUIForms)
    {
        base.Open(prevUIForms);
        Fill();
    }

    public override void Open()
    {
        base.Open();
        Fill();
    }

    void Fill()
    {
        ShipMate[] all = [.. TableShipMateInfo.Instance.GetAll().Values.Where(row => row.IsPlayable())
            .Select(row => User.Instance.Navigators.GetShipMateByKind(row.mateKind) ?? new() { mateKind = row.mateKind })];
        _mates.SetData(_order.Sort(all), toStart: true);
        SetText(Components.Label_Count, $"{all.Count(mate => mate.mateID > 0)}/{all.Length}");
    }
}
