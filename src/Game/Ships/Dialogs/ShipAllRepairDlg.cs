namespace GaleHarbour;

/// <summary>What it costs to mend all ships in the port; that is done at once.</summary>
public sealed class ShipAllRepairDlg : UIForm
{
    public enum Components { Button_Repair, Button_x, Ships, Grid_ResourceList }

    Rows<GridItem_ShipInfo> _ships = null!;

    static Ship[] Damaged => [.. User.Instance.Ships.GetRepairShipIDList().Select(User.Instance.Ships.GetShipFromShipID).OfType<Ship>()];

    public OrderDesk Desk { get; private set; } = null!;
    public override eGameEvent[] updateEventIDs => [.. OrderDesk.Events, eGameEvent.ShipDataUpdated];

    public override void BindUIControls() => _ships = BindList<GridItem_ShipForSale, GridItem_ShipInfo>(Components.Ships);

    public override void BindUIEvents() => Desk = new(this)
    {
        Order = Components.Button_Repair, Needs = Components.Grid_ResourceList,
        Price = () => Damaged is { Length: > 0 } ships
            ? ships.Aggregate(OrderPrice.None, (sum, ship) => sum + ShipRepairDlg.PriceOf(ship)) : null,
        Send = _ => SendBytes(b => b.GS_SHIP_REPAIR_REQ(Damaged.Select(ship => ship.shipUID).ToArray(), AllRepair: true)),
    };

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Closing) return;
        var ships = Damaged;
        if (ships.Length == 0)
        {
            Close();
            return;
        }
        _ships.SetData([.. ships.Select(ship => ship.GetShipInfo).OfType<NrShipDataInfo>()
            .Select(row => new GridItem_ShipInfo(row, true))]);
        Desk.Refresh();
    }
}
