namespace GaleHarbour;

/// <summary>Says who sails on a ship, from the navigator down.</summary>
public sealed class CrewOrganization2Dlg : CrewOrganizationDlg
{
    /// <summary>They go on where those of the plainer dialog end.</summary>
    public new enum Components { Grid_Navigator = CrewOrganizationDlg.Components.Button_Barracks + 1, Label_Navigator }

    Rows<ShipMate> _mates = null!;

    protected override long Navigator => _mates.Chosen?.mateID ?? 0;

    public override void BindUIControls()
    {
        base.BindUIControls();
        _mates = BindList<GridItem_Navigator, ShipMate>(Components.Grid_Navigator, _ => ShowNavigator());
    }

    protected override void Fill()
    {
        if (Ship is not { } ship) return;
        ShipMate[] all = [.. NavigatorOrganizationDlg.Choice(ship)];
        _mates.SetData(all);
        _mates.Chosen = all.FirstOrDefault(mate => mate.mateKind == ship.shipMateKind) ?? all.FirstOrDefault();
        if (_mates.Chosen is { } now) _mates.JumpOnTarget(now, center: true);
        base.Fill();
        ShowNavigator();
    }

    void ShowNavigator()
    {
        SetText(Components.Label_Navigator, _mates.Chosen is { mateKind: > 0 and var kind }
            ? string.Format(Text("UI_CREW_ORGANIZATION_NAVIGATOR"), PublicUIMethod.GetShipMateName(kind))
            : Caption.Translate("Nobody steers her."));
        CalcShipFreightInfo();
    }
}
