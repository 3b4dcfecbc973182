namespace GaleHarbour;

/// <summary>The bag: resources and items, equipment, materials.</summary>
public sealed class MainItemDlg : UIForm
{
    public void UpdateItemData(int itemKind = 0) => Pending.Do();
    public void UpdateEquipItemData() => Pending.Do();
    /// <summary>Pieces of equipment are gone.</summary>
    public void AfterSale() => Pending.Do();
    public void UpdateNewItemCount() => Pending.Do();
    /// <summary>Something new has come into the bag.</summary>
    public void AckAddItem() => Pending.Do();
}
