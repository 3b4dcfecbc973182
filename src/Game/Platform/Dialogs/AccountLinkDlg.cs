using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>Two accounts want the same social account: both are shown, and the one that is played can take it over.</summary>
public sealed class AccountLinkDlg : UIForm
{
    public enum Components
    {
        Button_Exit, Label_Message, Label_Name1, Sprite_Lord1, Label_CastleLv1, Label_LoginTime1, Label_Server1, Label_Name2, Sprite_Lord2,
        Label_CastleLv2, Label_LoginTime2, Label_Server2, Button_Connect, Back_Collider,
    }

    /// <summary>What the game server knows of the other account.</summary>
    public sealed record Other(string Name, int Image, short Level, long LastConnectTime, int ServerID);

    public static void Show(Other? other, string accountID) =>
        UIFormManager.Instance.OpenUIForm<AccountLinkDlg>()?.SetUserInfo(other, accountID);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Exit, Leave);
        BindButton(Components.Button_Connect, Merge);
    }

    void SetUserInfo(Other? other, string accountID)
    {
        var lord = User.Instance.LORD;
        SetText(Components.Label_Message, string.Format(Text("ERROR_ACCOUNT_KESTRO_OVERLAP_ALREADY_DESC"), accountID));
        SetText(Components.Label_Name1, other?.Name ?? accountID);
        SetText(Components.Label_CastleLv1, other == null ? "" : PublicUIMethod.GetBuildingLevelString(other.Level));
        SetText(Components.Label_LoginTime1, other == null ? ""
            : PublicUIMethod.GetAge(other.LastConnectTime));
        SetText(Components.Label_Server1, other == null ? Text("UI_ERROR_ACCOUNT_NOT_LOAD") : $"Storms#{other.ServerID}");
        if (other != null) SetPortrait_Lord(Components.Sprite_Lord1, other.Image);
        SetText(Components.Label_Name2, lord.GetName());
        SetPortrait_Lord(Components.Sprite_Lord2, lord.GetImage());
        SetText(Components.Label_CastleLv2, PublicUIMethod.GetBuildingLevelString(Territory.Instance.GetCastleLevel()));
        SetText(Components.Label_LoginTime2, "");
        SetText(Components.Label_Server2, $"Storms#{LoginStageWorker.Instance.GetRecentConnectGameServerID()}");
    }

    static void Merge() => ImportantMessageBoxDlg.Show(new Builder()
        .SetText(Text("UI_COMMON_NOTICE"), Text("ERROR_ACCOUNT_KESTRO_OVERLAP_NOW_CONNECT"))
        .SetPositiveButtonText(Caption.Translate("Link")).SetButtonCB(answer =>
        {
            if (answer != IMessageCB.ePositiveButton) return;
            var wait = Waiting.Begin();
            Kestro.Auth.RequestMergeAccount($"{Kestro.User.LocalUser?.UserKey}", merged =>
            {
                wait.End();
                if (merged.Success) PublicMethod.RestartGame();
                else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_PROBLEM_SERVICE"));
            });
        }).Build());

    void Leave()
    {
        Kestro.Facebook.LogOut();
        Close();
    }
}
