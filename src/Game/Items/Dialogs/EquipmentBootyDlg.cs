namespace GaleHarbour;

/// <summary>Equipment that the player has carried off and that is on its way home, or what another lord has taken so.</summary>
public class EquipmentBootyDlg : UIForm
{
    public enum Components { Button_Return, Button_Help, Grid_ItemList, Label_Empty }

    Rows<PLUNDER_EQUIP_INFO> _pieces = null!;
    /// <summary>Of another lord; the server is asked for them once.</summary>
    List<PLUNDER_EQUIP_INFO>? _others;

    protected virtual IEnumerable<PLUNDER_EQUIP_INFO> Mine =>
        Territory.Instance.Plunder.WorkPlunderEquipDic.Values.Where(piece => piece.UserID == User.Instance.UID);
    IEnumerable<PLUNDER_EQUIP_INFO> Shown => _others ?? Mine;
    protected virtual string About => "UI_BOOTY_HELP";

    public override eGameEvent[] updateEventIDs => [eGameEvent.WorksUpdated];

    /// <summary>Looks at what another lord has carried off.</summary>
    public static void OpenOf(long lord) => Ask(b => b.GS_PLUNDER_EQUIPITEM_OTHERUSER_INFO_REQ(lord), ack =>
    {
        if (UIFormManager.Instance.GetUIForm<EquipmentBootyDlg>() is not { } form) return;
        form._others = [.. ack.PlunderEquipInfo.Select(piece => new PLUNDER_EQUIP_INFO(piece))];
        form.Open();
    });

    public override void BindUIControls() => _pieces = BindList<GridItem_ItemList, PLUNDER_EQUIP_INFO>(Components.Grid_ItemList);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Help, () => PublicUIMethod.OpenHelpDlg(Text(About + "_TITLE"), Text(About), "chest"));
    }

    public override void Open()
    {
        base.Open();
        Show(Shown);
        Call(_pieces.RefreshRows, 1, 1);
    }

    /// <summary>Closes when the last piece has left.</summary>
    public override void Refresh()
    {
        if (!Visible) return;
        // Of another lord's, only the player's own can leave while he looks.
        _others?.RemoveAll(piece => piece.VALUE1 == User.Instance.UID
            && Territory.Instance.Plunder.GetWorkPlunderEquipInfo(piece._EquipItem._id) == null);
        if (Shown.Any()) Show(Shown);
        else Close();
    }

    void Show(IEnumerable<PLUNDER_EQUIP_INFO> pieces)
    {
        _pieces.SetData(pieces.OrderBy(piece => piece.COMPLETETIME), toStart: false);
        SetActive(Components.Label_Empty, _pieces.Count == 0);
    }
}
