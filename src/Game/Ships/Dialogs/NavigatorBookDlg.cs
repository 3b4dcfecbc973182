namespace GaleHarbour;

/// <summary>Every navigator there is, also those whom the player has not met.</summary>
public sealed class NavigatorBookDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Grid_Book, Label_Count }

    Rows<ShipMate> _mates = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _mates = BindList<GridItem_MateManage2, ShipMate>(Components.Grid_Book, mate =>
        {
            TellOf(mate.mateKind);
        });
    }

    /// <summary>Tells what a navigator can become.</summary>
    public static void TellOf(int mateKind)
    {
        var grown = new ShipMate { mateKind = mateKind };
        grown.SetMateDummyInfo();
        NavigatorInfoDlg.Show(grown, NavigatorInfoDlg.UIMode.Book);
    }

    public override void BindUIEvents() => BindClose(Components.Button_Return);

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
        ShipMate[] all =
            [.. TableShipMateInfo.Instance.GetAll().Values.Where(row => row.IsPlayable()).OrderByDescending(row => row.IsUnique())
                .ThenByDescending(row => row.mateGrade).ThenBy(row => row.mateKind)
            .Select(row => Territory.Instance.GetShipMateByKind(row.mateKind) ?? new() { mateKind = row.mateKind })];
        _mates.SetData(all);
        SetText(Components.Label_Count, $"{all.Count(mate => mate.mateID > 0)}/{all.Length}");
    }
}
