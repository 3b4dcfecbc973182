namespace GaleHarbour;

/// <summary>What a place, or several, brings when the orders end.</summary>
public sealed class GridItem_SecretMissionRankReward : Row<NrNewSecretMissionRankRewardInfo>
{
    public enum Components { Label_Rank, Label_Least, Sprite_Reward, Label_Reward }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(NrNewSecretMissionRankRewardInfo row)
    {
        SetText(Components.Label_Rank, row._rankMin == row._rankMax ? string.Format(Text("UI_EVENT_RANK"), row._rankMin)
            : string.Format(Text("UI_EVENT_RANKS"), row._rankMin, row._rankMax));
        SetText(Components.Label_Least, string.Format(Text("UI_FESTIVAL_EVENT_RANKING_MIN_01"), row._rankrankPointMin));
        var things = row._listRewardItems.Select(item => (Row: TableItemInfo.Instance.Get(item.itemKind), item.itemCnt))
            .Where(item => item.Row != null).ToList();
        SetActive(Components.Sprite_Reward, things.Count > 0);
        if (things.Count > 0) SetSprite(Components.Sprite_Reward, things[0].Row!.atlasName, things[0].Row!.itemIcon);
        SetText(Components.Label_Reward, string.Join(", ", things.Select(item => $"{item.itemCnt} x {Text(item.Row!.itemName)}")));
    }
}
