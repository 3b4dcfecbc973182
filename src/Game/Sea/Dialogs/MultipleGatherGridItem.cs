namespace GaleHarbour;

/// <summary>A fleet that gathers.</summary>
/// <param name="bonus">What a rich place gives on top.</param>
public sealed class MultipleGatherGridItemInfo(Fleet fleet, eRESOURCE_TYPE resource, int bonus)
{
    public readonly Fleet Fleet = fleet;
    public readonly eRESOURCE_TYPE Resource = resource;
    public readonly long Catch = Haul.Catch(fleet.Aim, bonus);
}

/// <summary>Whose fleet it is, how much it has aboard by now, and how long it stays.</summary>
public sealed class MultipleGatherGridItem : Row<MultipleGatherGridItemInfo>
{
    public enum Components
    {
        Sprite_LordPortrait, Sprite_VipLv_LordPortrait, Label_UserName, Sprite_Goods, Label_QuantityNum, Label_Ship, Progress_Time,
        Label_LastTime, Label_SpeedNum,
    }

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
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_LordPortrait),
            GuildManager.Instance.GetPatronLevel(row.Fleet.Owner));
        SetText(Components.Label_Ship, row.Fleet.Looks.Count, true);
        SetText(Components.Label_SpeedNum, string.Format(Text("MEASURE_MINUTE_COUNT_FORMAT_PER"),
            (row.Catch * 60 / Math.Max(1, row.Fleet.End - row.Fleet.Start)).ToString("N0")));
        SetSprite(Components.Sprite_Goods, row.Resource.GetSpriteName());
        CancelCall(Update_RemainValue);
        Call(Update_RemainValue, 0, 1);
    }

    void Update_RemainValue()
    {
        if (Record is not { Fleet: var fleet, Catch: var all }) return;
        var (left, done) = (fleet.Left, fleet.Done);
        SetText(Components.Label_QuantityNum, $"{Math.Ceiling(all * done):N0} / {all:N0}");
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        SetProgressBarValue(Components.Progress_Time, done);
        if (left == 0) CancelCall(Update_RemainValue);
    }
}
