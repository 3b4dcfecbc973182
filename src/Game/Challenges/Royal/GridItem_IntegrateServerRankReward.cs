namespace GaleHarbour;

/// <summary>What earns a prize, and what is in it; a tap lists it by name.</summary>
public sealed class GridItem_IntegrateServerRankReward : Row<SeasPrize>
{
    public enum Components
    {
        Label_List_RankReward, ReceiveItem_01, ReceiveItem_02, ReceiveItem_03, ReceiveItem_04, Sprite_ReceiveItemIcon_01,
        Sprite_ReceiveItemIcon_02, Sprite_ReceiveItemIcon_03, Sprite_ReceiveItemIcon_04, Label_IconNum_01, Label_IconNum_02,
        Label_IconNum_03, Label_IconNum_04,
    }

    const int REWARD_MAX_COUNT = 4;

    protected override void BindEvents() => BindTap(() =>
    {
        PublicSoundMethod.PlayClickCommon();
        UIFormManager.Instance.OpenUIForm<IntegratedServerRewardDlg>()?.Show(Record);
    });

    protected override void Show(SeasPrize prize)
    {
        SetText(Components.Label_List_RankReward, prize.Title);
        (string Atlas, string Icon, string Count)[] things =
            [.. prize.Items.Select(item => (TableItemInfo.Instance.Get(item.itemKind), item.itemCnt))
            .Where(item => item.Item1 != null).Select(item => (item.Item1!.atlasName, item.Item1.itemIcon, $"{item.itemCnt:N0}")),
            .. prize.Honour is { } honour ? [(honour.Atlas, honour.Icon, "")] : ((string, string, string)[])[]];
        for (var i = 0; i < REWARD_MAX_COUNT; i++)
        {
            SetActive(Components.ReceiveItem_01 + i, i < things.Length);
            if (i >= things.Length) continue;
            SetSprite(Components.Sprite_ReceiveItemIcon_01 + i, things[i].Atlas, things[i].Icon);
            SetText(Components.Label_IconNum_01 + i, things[i].Count);
        }
    }
}
