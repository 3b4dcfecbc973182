namespace GaleHarbour;

/// <summary>A present from a member of the guild; what is in it shows when it is opened.</summary>
public sealed class GuildPresentItem(Fb.GUILD_PRESENT_ITEM table)
{
    const int Waits = OneDay;

    public readonly long Idx = table.IDX, UserID = table.UserID, SendUserID = table.SendUserID, ReceiveTime = table.ReceiveTime;
    public readonly int ItemKind = table.ItemKind, ItemCount = table.ItemCount;
    public bool IsOpen = table.OpenState != 0;

    /// <summary>Seconds until it is gone.</summary>
    public long Left => Math.Max(0, ServerClock.Left(ReceiveTime + Waits));

    public static IEnumerable<Item> ContentOf(Fb.GUILD_PRESENT_OPEN_ITEM_INFO present) =>
        new Item[]
        {
            new(present.OpenItemKind1, present.OpenItemCount1), new(present.OpenItemKind2, present.OpenItemCount2),
            new(present.OpenItemKind3, present.OpenItemCount3),
        }.Where(thing => thing.kind != 0);
}
