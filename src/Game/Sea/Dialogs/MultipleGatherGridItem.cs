namespace GaleHarbour;

/// <summary>A fleet that gathers.</summary>
public sealed class MultipleGatherGridItemInfo(Fleet fleet, eRESOURCE_TYPE resource)
{
    public readonly Fleet Fleet = fleet;
    public readonly eRESOURCE_TYPE Resource = resource;
}

/// <summary>Whose fleet it is, how much it has aboard by now, and how long it stays.</summary>
public sealed class MultipleGatherGridItem : Row<MultipleGatherGridItemInfo>
{
    public enum Components { Sprite_LordPortrait, Label_UserName, Progress_Time, Label_LastTime, Sprite_Goods, Label_QuantityNum }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(MultipleGatherGridItemInfo info)
    {
        var (row, me, user) = (info, User.Instance.UID, User.Instance);
        var member = GuildManager.Instance.GetMemberInfoFromPersonID(row.Fleet.Owner);
        if (row.Fleet.Owner == me) SetPortrait_Lord(Components.Sprite_LordPortrait, user.LORD.GetImage());
        else if (member != null) SetPortrait_Lord(Components.Sprite_LordPortrait, member.m_iFaceCharKind);
        else SetSprite(Components.Sprite_LordPortrait, "Empty_pic");
        SetText(Components.Label_UserName,
            PublicUIMethod.MergeGuildAndLrodName(row.Fleet.GuildName, row.Fleet.Owner == me ? user.LORD.GetName()
                : member?.m_strCharName ?? row.Fleet.LordName));
        SetSprite(Components.Sprite_Goods, row.Resource.GetSpriteName());
        CancelCall(Update_RemainValue);
        Call(Update_RemainValue, 0, 1);
    }

    void Update_RemainValue()
    {
        if (Record is not { Fleet: var fleet }) return;
        var (left, done) = (fleet.Left, fleet.Done);
        SetText(Components.Label_QuantityNum, $"{Math.Ceiling(fleet.Values[0] * done):N0} / {fleet.Values[0]:N0}");
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        SetProgressBarValue(Components.Progress_Time, done);
        if (left == 0) CancelCall(Update_RemainValue);
    }
}
