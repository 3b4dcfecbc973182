namespace GaleHarbour;

/// <summary>Opens a room where several players talk.</summary>
public sealed class ChatRoomMakeDlg : UIForm
{
    public enum Components
    {
        Label_Title, Label_Content_01_1, Label_Content_01_2, Input_Text_Box_01, Input_Text_Box_02, Button_Send, Back_Collider, Button_Close,
    }

    const int ShortestName = 3, LongestName = 23;

    public override void BindUIEvents() => BindButton(Components.Button_Send, Make);

    void Make()
    {
        var name = GetControl<TextInput>(Components.Input_Text_Box_01).Value.Trim();
        var about = GetControl<TextInput>(Components.Input_Text_Box_02).Value.Trim();
        var most = TableConstData.Instance.CONST_MAIL_MAX_TEXT_COUNT_CONTENTS;
        if (name == "") Refuse("ERROR_CHAT_INPUT_ROOM_NAME");
        else if (name.Length is < ShortestName or > LongestName || name.Contains('\n')) Refuse("UI_CHAT_ROOM_NAME_SHORT_DESC");
        else if (about == "") Refuse("ERROR_CHAT_INPUT_ROOM_DESC");
        else if (about.Length > most) Refuse("ERROR_MAIL_MAX_TEXT_COUNT_CONTENTS", most);
        else
        {
            Ask(b => b.GS_CHATROOM_CREATE_REQ(PublicMethod.GetMaskedText(name), PublicMethod.GetMaskedText(about)), _ => Close());
        }
    }
}
