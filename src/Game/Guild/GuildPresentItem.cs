namespace GaleHarbour;

/// <summary>A present from a member of the guild; what is in it shows when it is opened.</summary>
public sealed class GuildPresentItem(Fb.GUILD_PRESENT_ITEM table)
{
    public readonly long Idx = table.IDX, UserID = table.UserID, SendUserID = table.SendUserID, ReceiveTime = table.ReceiveTime;
    public readonly int ItemKind = table.ItemKind, ItemCount = table.ItemCount;
    public bool IsOpen = table.OpenState != 0;
    /// <summary>What was in it.</summary>
    public Item[] Content = Array.FindAll(
        [
            new Item(table.OpenItemKind01, table.OpenItemCount01), new Item(table.OpenItemKind02, table.OpenItemCount02),
            new Item(table.OpenItemKind03, table.OpenItemCount03),
        ], item => item.kind != 0);
}
