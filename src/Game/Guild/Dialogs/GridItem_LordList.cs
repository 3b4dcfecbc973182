namespace GaleHarbour;

/// <summary>A work with which allies can help.</summary>
public sealed class GridItem_LordList : Row<GUILD_WORK_INFO>
{
    public enum Components { Sprite_lord_01, Label_LordName, Label_Work, Slider_Time, Label_Time, Label_Count, Button_Support }

    protected override void BindEvents() =>
        BindButton(Components.Button_Support, () => SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQ(WorkID: Record.WorkID)));

    protected override void TurnedOn() => Call(ShowTime, 1, 1);

    protected override void Show(GUILD_WORK_INFO work)
    {
        SetPortrait_Lord(Components.Sprite_lord_01, work.LordImage, GuildManager.Instance.GetPatronLevel(work.UserID));
        SetText(Components.Label_LordName, Markup.Escape(TableAINameInfo.Instance.Parse(TKString.NEWString(work.LordName))));
        SetText(Components.Label_Work, PublicUIMethod.GetGuildWorkText((eCOMMAND_TYPE)work.WorkType, work.WorkKind));
        SetText(Components.Label_Count, $"{work.SupportCount}/{work.MaxSupportCount}");
        SetActive(Components.Button_Support, work.UserID != User.Instance.UID);
        ShowTime();
        Node.Get<Cell>()?.Lay();
    }

    void ShowTime()
    {
        if (Shown == null) return;
        var (left, whole) = (Math.Max(0, ServerClock.Left(Record.CompleteTime)), Record.CompleteTime - Record.StartTime);
        SetText(Components.Label_Time, PublicMethod.TimeToString(left));
        SetSlider(Components.Slider_Time, whole <= 0 ? 1 : 1 - left / (float)whole);
    }
}
