namespace GaleHarbour;

/// <summary>Somebody in a room.</summary>
public sealed class GridItem_ChatGroupMember : Row<ChatRoomMember>
{
    public enum Components { Button_Out_01, Label_Lord_NickName_01, Sprite_lord_01, Sprite_VipLv1 }

    static ChatgroupInformationDlg2? Dialog => UIFormManager.Instance.FindUIForm<ChatgroupInformationDlg2>();

    protected override void BindEvents() => BindButton(Components.Button_Out_01, () => Dialog?.Kick(Record));

    protected override void Show(ChatRoomMember member)
    {
        SetText(Components.Label_Lord_NickName_01,
            PublicUIMethod.MergeGuildAndLrodName(member.GuildName, Markup.Escape(TableAINameInfo.Instance.Parse(member.LordName))));
        SetTextColor(Components.Label_Lord_NickName_01, member.UserID == User.Instance.UID ? Theme.Accent : Theme.Ink);
        SetPortrait_Lord(Components.Sprite_lord_01, member.MemberLordImgID);
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv1), member.MemberVipLevel);
        SetActive(Components.Button_Out_01, Dialog?.MayKick(member) == true);
    }
}
