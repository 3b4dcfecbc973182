/*
 * Puts a repair icon on the dock's head-up while IsDockNeedShipRepair holds; ship and building
 * events both bring a fresh SetControl, and a tap opens ShipAllRepairDlg.
 */
namespace GaleHarbour;

/// <summary>The dock's head-up: with one tap all ships are mended.</summary>
public sealed class DockHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs => [Free, Guild, Unlock, new(State.REPAIR_SHIPS, "Pic_Repair", OnClick_Repair)];

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.ShipDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();

    /// <summary>
    /// Asked of the player's ships, so the building itself plays no part.
    /// </summary>
    protected override State Conditions(TerritoryBuilding building) =>
        User.Instance.Ships.IsDockNeedShipRepair() ? State.REPAIR_SHIPS : State.NONE;

    static void OnClick_Repair()
    {
        UIFormManager.Instance.OpenUIForm<ShipAllRepairDlg>();
    }
}
