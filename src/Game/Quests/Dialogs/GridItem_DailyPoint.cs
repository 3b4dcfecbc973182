namespace GaleHarbour;

public sealed class DailyPointInfo(NrDailyPointData row)
{
    public readonly NrDailyPointData Row = row;
}

/// <summary>A chest on the bar of daily points: closed, ready to be opened, or empty.</summary>
public sealed class GridItem_DailyPoint : Row<DailyPointInfo>
{
    public enum Components { Button_First_1, Sprite_First_1, Label_First_1, Fx_Glow, Sprite_Check }

    NrDailyPointData _row = null!;

    protected override void BindEvents() => BindButton(Components.Button_First_1, OnClick);

    DailyPoint.PointState State => User.Instance.DPoint.GetPointState(_row.Kind);

    protected override void Show(DailyPointInfo info)
    {
        _row = info.Row;
        SetText(Components.Label_First_1, _row.RequiredPoint, false);
        SetActive(Components.Fx_Glow, State == DailyPoint.PointState.COMPLEDTED);
        SetActive(Components.Sprite_Check, State == DailyPoint.PointState.REWARDED);
        SetSpriteGray(Components.Sprite_First_1, State == DailyPoint.PointState.REWARDED);
    }

    void OnClick()
    {
        if (State == DailyPoint.PointState.COMPLEDTED) Ask(b => b.GS_DAILY_POINT_REWARD_GET_REQ((byte)_row.Kind));
        else TellContents();
    }

    void TellContents()
    {
        var contents = _row.Rewards.Select(gift => GrownGift.At(Territory.Instance.GetCastleLevel(), gift.kind, (int)gift.num))
            .Select(gift => $"{Text(TableItemInfo.Instance.Get(gift.Kind)?.itemName ?? "")} × {gift.Count:N0}");
        PublicUIMethod.SetPopUpAlarmMsg($"{Text("UI_QUEST_DAILY_REWARD")}: {string.Join(", ", contents)}");
    }
}
