namespace GaleHarbour;

// Marks on what the player has not looked at.
public sealed partial class Inventory
{
    public int NewItemCount() => Pending.Value<int>();
    public bool IsNewItem(int kind) => Pending.Value<bool>();
    public bool IsNewEquip(int kind) => Pending.Value<bool>();
    public bool IsNewMaterial(int kind) => Pending.Value<bool>();
    public void RemoveNewItemKind(int kind) => Pending.Do();
    public void RemoveNewEquipKind(int kind) => Pending.Do();
    public void RemoveNewMaterialKind(int kind) => Pending.Do();
    /// <summary>Sets a count and marks the kind as new.</summary>
    public void set_item_update_newitem(int itemKind, long itemCount) => Pending.Do();

    public void ReqRemoveNewItem() => Pending.Do();
    public void ReqRemoveNewEquip() => Pending.Do();
    public void ReqRemoveNewMaterial() => Pending.Do();
    public void ReqRemoveAllNewItem() => Pending.Do();
}
