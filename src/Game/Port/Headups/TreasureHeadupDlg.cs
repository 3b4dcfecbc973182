namespace GaleHarbour;

/// <summary>The head-up over the treasure house: it calls when there are pieces to put into the treasures.</summary>
public sealed class TreasureHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
        [Free, Guild, new(State.GAIN_TREASURE, "Pic_Treasure", () => UIFormManager.Instance.OpenUIForm<TreasureBookListDlg>(),
            WaitsForUpgrade: true), Unlock];
    protected override State Conditions(TerritoryBuilding building) =>
        Inventory.Instance.TreasureInven.HasTreasure() ? State.GAIN_TREASURE : State.NONE;
}
