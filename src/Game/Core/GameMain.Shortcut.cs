using System.Globalization;

namespace GaleHarbour;

// The game can be started, or called to the front, at a certain place.
public sealed partial class GameMain
{
    const int ToSea = 1, ToGuildChat = 2, ToMailbox = 3, ToPeaceShield = 4;

    int m_nShortcutIndex;

    /// <summary>The chosen place as long as the player is not there yet; 0 is none.</summary>
    public int ShortcutIndex => m_nShortcutIndex;

    /// <summary>The desktop reports the choice as a number; without the port it waits until the port stands.</summary>
    public void ShortCutItem_Selected(string text)
    {
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var index))
        {
            NDebug.LogError("int.TryParse Error, message : {0}", text);
            return;
        }
        m_nShortcutIndex = index;
        if (m_bPause) ShortCutItem_Exec();
    }

    public void ShortCutItem_Exec()
    {
        if (mainStage == null || IsStartStage) return;
        var index = m_nShortcutIndex;
        m_nShortcutIndex = 0;
        if (TutorialManager.Instance.CurrentGuide?.State is TutorialGuide.TutorialState.READY or TutorialGuide.TutorialState.RUNNING)
            return;

        var forms = UIFormManager.Instance;
        forms.CloseAllForm4HXR();
        switch (index)
        {
            case ToSea when User.Instance.CheckCanMoveToField() && !IsFieldStage:
                ChangeStage(typeof(FieldStage));
                break;
            case ToGuildChat:
                forms.OpenUIForm<ChatSystemDlg>()?.ChangePage(eCHAT_CATEGORY.GUILD);
                break;
            case ToMailbox:
                forms.OpenUIForm<MailboxDlg>();
                break;
            case ToPeaceShield:
                forms.OpenUIForm<BaseBuffDlg>()?.ButtonExec(TableConstUIData.Instance.CONST_PEACEBUFF_INDEX);
                break;
        }
    }
}
