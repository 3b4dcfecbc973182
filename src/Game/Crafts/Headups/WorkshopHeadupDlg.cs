namespace GaleHarbour;

/// <summary>The workshop's head-up: a finished piece of equipment waits there.</summary>
public sealed class HeadupDlg_WorkShop : BuildingHeadupDlg
{
    protected override Sign[] Signs => [new(State.CRAFTED, "Pic_Equipment", OnClick_EquipmentCrafted), Free, Guild, Unlock];
    protected override State Conditions(TerritoryBuilding building) =>
        Inventory.Instance.CraftedSomthing != null ? State.CRAFTED : State.NONE;

    void OnClick_EquipmentCrafted()
    {
        if (!Inventory.Instance.TakeCrafted()) return;
        PublicSoundMethod.Play_CommonN3DIcon();
        NextState(State.CRAFTED);
    }
}
