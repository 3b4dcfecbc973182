namespace GaleHarbour;

/// <summary>What everybody gets who is there, once so many members are.</summary>
public sealed class GridItem_AttendanceList : Row<NrGuildAttendanceReward>
{
    public enum Components
    {
        Label_MemberNum, Sprite_Attainment, ReceiveItem_01, ReceiveItem_02, ReceiveItem_03, ReceiveItem_04, ReceiveItem_05,
        Sprite_ReceiveItemIcon_01, Sprite_ReceiveItemIcon_02, Sprite_ReceiveItemIcon_03, Sprite_ReceiveItemIcon_04,
        Sprite_ReceiveItemIcon_05,
        Label_IconNum_01, Label_IconNum_02, Label_IconNum_03, Label_IconNum_04, Label_IconNum_05,
    }

    const int Slots = 5;

    protected override void Show(NrGuildAttendanceReward tier)
    {
        var reached = GuildManager.Instance.GetGuild().CountAttending() >= tier._attendanceMemberNum;
        SetActive(Components.Sprite_Attainment, reached);
        SetText(Components.Label_MemberNum, Text("GUILD_ATTENDANCE_USER_COMPLETE", tier._attendanceMemberNum));
        SetTextColor(Components.Label_MemberNum, reached ? Theme.Good : Theme.InkDim);
        var presents = tier._listRewardItem.Where(present => TableItemInfo.Instance.Get(present.itemKind) != null)
            .Select(present => GrownGift.At(Territory.Instance.GetCastleLevel(), present.itemKind, present.itemCnt)).ToList();
        for (var i = 0; i < Slots; i++)
        {
            SetActive(Components.ReceiveItem_01 + i, i < presents.Count);
            if (i >= presents.Count) continue;
            var item = TableItemInfo.Instance.Get(presents[i].Kind)!;
            SetSprite(Components.Sprite_ReceiveItemIcon_01 + i, item.atlasName, item.itemIcon);
            SetText(Components.Label_IconNum_01 + i, PublicUIMethod.CountText(presents[i].Kind, presents[i].Count));
        }
        Node.Get<Cell>()?.Lay();
    }
}
