/*
 * Takes a title and a text from the player and sends them to the game server after a short pause.
 * Send checks the fields, shows the VIP mark and starts ConfirmSendOpinion, whose handle in
 * _letter keeps a second press from starting another while it runs. When the answer comes, this
 * form and SendOpinionInfoDlg close and a thank-you box leads back to the castle.
 */
using System.Collections;

namespace GaleHarbour;

/// <summary>A letter to the makers of the game. It is stamped, and sent a moment later.</summary>
public sealed class SendOpinionDlg : UIForm
{
    public enum Components { Input_Title_Box, Input_Text_Box, Label_Max, Sprite_VipMark, Label_VipLv, Button_Confirm,
        Back_Collider, Button_Exit }

    const float WAIT_CONFIRM_SECONDS = 1;

    TaskRef? _letter;

    TextInput Title => GetControl<TextInput>(Components.Input_Title_Box);
    TextInput Letter => GetControl<TextInput>(Components.Input_Text_Box);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, Send);
        Letter.Changes.Add(Count);
    }

    public override void Init()
    {
        (Title.DefaultText, Letter.DefaultText) = (Text("UI_COMMON_MESSAGE_INPUT_TITLE"), Text("UI_SUGGESTION_WRITE_DESC_01"));
        SetActive(Components.Sprite_VipMark, false);
        Count();
    }

    /// <summary>
    /// Fills the text with the length and then the limit, such as 12 and 500. Runs at each change
    /// of the letter and once from Init for the first display.
    /// </summary>
    void Count() =>
        SetText(Components.Label_Max, string.Format(Text("UI_SUGGESTION_WRITE_DESC_02"), Letter.Value.Length, Letter.CharacterLimit));

    void Send()
    {
        if (_letter is { Running: true }) return;   // it is on its way
        // Blanks alone count as empty, and if both fields are empty the title is asked for first.
        // Trimming serves this test only; the values go out as typed.
        if (Title.Value.Trim() == "" || Letter.Value.Trim() == "")
        {
            PublicUIMethod.SetMessageBox("",
                Text(Title.Value.Trim() == "" ? "UI_COMMON_MESSAGE_INPUT_TITLE" : "UI_COMMON_MESSAGE_INPUT_CONTENTS"),
                Text("UI_COMMON_CONFIRM_CHECK"));
            return;
        }
        var level = User.Instance.vipInfo.Level;
        // A level without a row in the table gets no mark and no sound, but the letter is sent all
        // the same.
        if (TableVipInfo.Instance.Get(level) is { } rank)
        {
            SetText(Components.Label_VipLv, $"{Text(rank.VipTextTitle)}\n{TableVipInfo.Instance.GetLevelInGroup(level)}");
            SetActive(Components.Sprite_VipMark, true);
            PublicSoundMethod.PlayCheckSound();
        }
        // The wait begins here, before the coroutine's pause, and the coroutine ends it.
        _letter = Run(ConfirmSendOpinion(Waiting.Begin()));
    }

    /// <summary>The player leaves when it has been sent. Until then his letter lies before him.</summary>
    IEnumerator ConfirmSendOpinion(Waiting stamps)
    {
        yield return Wait.Sec(WAIT_CONFIRM_SECONDS);
        stamps.End();
        // The fields are read after the pause, not at the press. The last callback takes the mark
        // away and leaves the form open with the letter in it.
        Ask(b => b.GS_CUSTOMER_OPINION_SET_REQ(UserID: User.Instance.UID, Title: Title.Value, Contents: Letter.Value), _ =>
        {
            Leave();
            PublicUIMethod.SetMessageBox("", Text("UI_SUGGESTION_COMPLETE_DESC_01"), Text("UI_COMMON_CONFIRM_CHECK"), GoHome,
                onExit: GoHome);
        }, () => SetActive(Components.Sprite_VipMark, false));
    }

    static void GoHome() => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_CASTLE)?.Focus(onlymove: true);

    void Leave()
    {
        UIFormManager.Instance.CloseUIForm<SendOpinionInfoDlg>();
        Close();
    }
}
