namespace GaleHarbour;

/// <summary>An effect that comes with the rule over the sea, and for whom.</summary>
public sealed class GridItem_RewardBuffList : Row<NrMarentineRewardInfo>
{
    public enum Components { Sprite_BuffIcon, Label_BuffTitle, Label_Detail }

    protected override void Show(NrMarentineRewardInfo reward)
    {
        SetSprite(Components.Sprite_BuffIcon, reward.SpriteName);
        SetText(Components.Label_BuffTitle, Text(reward.targetUser == TableMarentineRewardInfo.ForAll ? "UI_MARENTINESEA_CONQUEST_FOR_ALL"
            : "UI_MARENTINESEA_CONQUEST_FOR_RULERS"));
        SetText(Components.Label_Detail, PublicUIMethod.MakeBuffString(TableBuffElemInfo.Instance.Get((uint)reward.rwdItemData.itemKind),
            reward.rwdItemData.itemCnt));
    }
}
