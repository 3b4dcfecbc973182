namespace GaleHarbour;

/// <summary>A conversation with its last line and what is new in it.</summary>
public sealed class GridItem_ChatTalk : Row<ChatTalk>
{
    public enum Components
    {
        User_List_01, Sprite_lord_01, Sprite_VipLv1, Label_Lord_NickName_01, Label_Time, Label_Content_01_Emoji, Sprite_People,
        Label_People_Number_02, Sprite_New_Back_01, Label_New_01,
    }

    public override void BindControls()
    {
        var last = GetControl<Label>(Components.Label_Content_01_Emoji);
        (last.Overflow, last.Ellipsis) = (Overflow.Clamp, true);
    }

    protected override void BindEvents() => BindButton(Components.User_List_01, Choose);

    protected override void Show(ChatTalk talk)
    {
        SetPortrait_Lord(Components.Sprite_lord_01, talk.Face);
        // Of who has spoken last; from the player's own answer nobody knows whether his partner is a patron
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv1),
            talk.Last is { } said && (talk.Members != "" || !said.IsMine) ? said.VipLevel : 0);
        SetText(Components.Label_Lord_NickName_01, talk.Name);
        SetText(Components.Label_Time, talk.Last is { } last ? ChatItem.Ago(last.SendTime) : "");
        SetText(Components.Label_Content_01_Emoji, talk.Last?.GetMessage() ?? "");
        SetActive(Components.Sprite_People, talk.Members != "");
        SetActive(Components.Label_People_Number_02, talk.Members != "");
        SetText(Components.Label_People_Number_02, talk.Members);
        SetActive(Components.Sprite_New_Back_01, talk.New > 0);
        SetText(Components.Label_New_01, talk.New > 99 ? "99+" : talk.New.ToString());
        Node.Get<Cell>()?.Lay();
    }
}
