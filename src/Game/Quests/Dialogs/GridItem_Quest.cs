namespace GaleHarbour;

public sealed class GridItem_QuestInfo(TansyDlg board, IQuest quest)
{
    public readonly TansyDlg Board = board;
    public readonly IQuest Quest = quest;
}

/// <summary>A quest of any kind on the board: what to do, how far it is, what it gives.</summary>
public sealed class GridItem_Quest : Row<GridItem_QuestInfo>
{
    public enum Components
    {
        Label_QuestList1, Label_Information1, Sprite_lord_01, Sprite_Band02, Slider_Count, Label_CountNum, Button_QuestMove,
            Button_QuestReward, Quest_Complete,
        Reward1, Reward2, Reward3, Reward4, Sprite_Icon1, Sprite_Icon2, Sprite_Icon3, Sprite_Icon4, Label_Reward1Num, Label_Reward2Num,
            Label_Reward3Num, Label_Reward4Num,
    }

    const int RewardSlots = 4, Long = 100_000;

    GridItem_QuestInfo _info = null!;

    protected override void BindEvents()
    {
        BindButton(Components.Button_QuestMove, () => _info.Board.Go(_info.Quest));
        BindButton(Components.Button_QuestReward, () => _info.Board.Claim(_info.Quest));
    }

    protected override void Show(GridItem_QuestInfo info)
    {
        _info = info;
        var quest = _info.Quest;
        (string Title, string About, string? Count, long Now, long Target, List<QuestReward> Rewards) shown = quest switch
        {
            DailyQuest day =>
                (Text(day.Info.Contents), Text(day.Info.Desc), null, day.CurrentTotalValue(), day.CurrentTargetValue(),
                    day.CurrentReward()),
            ChallengeQuest feat =>
                ($"{Text(feat.Info.Title)}  {feat.CurrentLevel()}",
                    PublicUIMethod.WithOpening(feat.Info.GetContentsString(), Opening.Of((eEVENTCONDITION_TYPE)feat.ConditionKind)),
                    null, feat.CurrentTotalValue(), feat.CurrentTargetValue(),
                [new((int)eRESOURCE_TYPE.eGOLDMINE, quest.CompleteType == QuestCompleteType.COMPLETED ? feat.CurrentReward()
                    : feat.PossibleReward())]),
            TableQuest own =>
                (Text(own.Row.Subject), $"{own.GetDesc()} {own.GetValueText()}", own.GetTargetText(), own.CurrentValue(),
                    own.Row.TargetValue, own.Row.Rewards),
            _ => throw new ArgumentException($"The board cannot show a {quest.GetType().Name}"),
        };
        SetText(Components.Label_QuestList1, shown.Title);
        SetText(Components.Label_Information1, shown.About);
        SetActive(Components.Sprite_Band02, quest.RecommandLabel > 0);
        if (TableEventConditionUIInfo.Instance.Get(quest.ConditionKind) is { } icon)
            SetSprite(Components.Sprite_lord_01, icon.AtlasName, icon.IconName);

        SetActive(Components.Button_QuestReward, quest.CompleteType == QuestCompleteType.COMPLETED);
        SetActive(Components.Button_QuestMove, quest.CompleteType == QuestCompleteType.PROCESSING);
        SetActive(Components.Quest_Complete, quest.CompleteType == QuestCompleteType.REWARDED);
        var count = shown.Count ?? (shown.Target < Long ? $"{shown.Now:N0} / {shown.Target:N0}"
            : $"{PublicUIMethod.GetUnitizedString(shown.Now)} / {PublicUIMethod.GetUnitizedString(shown.Target)}");
        SetText(Components.Label_CountNum, count);
        SetActive(Components.Slider_Count, count != "");   // what is done at once has no steps
        SetSlider(Components.Slider_Count, shown.Now / (float)Math.Max(1, shown.Target));
        ShowRewards(quest.CompleteType == QuestCompleteType.REWARDED ? [] : shown.Rewards);
    }

    void ShowRewards(List<QuestReward> rewards)
    {
        for (var i = 0; i < RewardSlots; i++)
        {
            var item = i < rewards.Count ? TableItemInfo.Instance.Get(rewards[i].Kind) : null;
            SetActive(Components.Reward1 + i, item != null);
            if (item == null) continue;
            SetSprite(Components.Sprite_Icon1 + i, item.atlasName, item.itemIcon);
            // a pack says how much is in it
            var (count, pack) = (PublicUIMethod.GetUnitizedString(rewards[i].Quantity), item.itemVolumeIcon);
            SetText(Components.Label_Reward1Num + i, pack == "" ? count : rewards[i].Quantity == 1 ? pack : $"{count} × {pack}");
        }
        Node.Get<Cell>()?.Lay();
    }
}
