/*
 * Draws one reward row by gathering items and resources into a single list of gains, which gives
 * both the line of text and the picture.
 */
namespace GaleHarbour;

/// <summary>What friends are good for, besides being friends.</summary>
public sealed class GridItem_RewardList : Row<NrPlatformRewardInfo>
{
    public enum Components { Sprite_Reward, Label_Title, Label_Reward }

    protected override void Show(NrPlatformRewardInfo reward)
    {
        (string Icon, string Name, long Count)[] gains =
        [
            .. reward.items.Select(item => TableItemInfo.Instance.Get(item.itemKind) is { } row
                ? (row.itemIcon, Text(row.itemName), item.itemCnt) : ("", "", 0L)),
            Of(eRESOURCE_TYPE.eGOLDMINE, reward.gold), Of(eRESOURCE_TYPE.eBREAD, reward.bread), Of(eRESOURCE_TYPE.eWOOD, reward.wood),
            Of(eRESOURCE_TYPE.eSILVERMINE, reward.silver), Of(eRESOURCE_TYPE.eSTAMINA, reward.stamina),
        ];
        // Drops resources the reward does not give, and items missing from the table, which were
        // entered with a count of 0.
        gains = Array.FindAll(gains, gain => gain.Count > 0);
        SetText(Components.Label_Title, Text(reward.title));
        SetText(Components.Label_Reward,
            string.Join("  ·  ", gains.Select(gain => $"{gain.Name} × {gain.Count:N0}")));
        // Items stand before resources in the list, so a reward of an item and some gold shows the
        // item's picture. With no gains left, the general gift is shown.
        SetSprite(Components.Sprite_Reward, gains is [var first, ..] ? first.Icon : "gift");
    }

    static (string, string, long) Of(eRESOURCE_TYPE type, long count) => (type.GetItemSpriteName(), type.GetResourceTypeName2(), count);
}
