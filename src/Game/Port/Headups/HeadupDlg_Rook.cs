namespace GaleHarbour;

/// <summary>The sign over Rook Vannor: a navigator stands at the door, or one has enough presents for his next level.</summary>
public sealed class HeadupDlg_Rook : PersonHeadupDlg
{
    bool _hasShipCome;

    static T? Open<T>() where T : UIForm
    {
        AudioManager.Instance.PlayUI(null, "SFX_C_IconSelect", AudioManager.ePlayType.OVERLAP);
        return UIFormManager.Instance.OpenUIForm<T>();
    }

    protected override Sign? Offer()
    {
        var visited = User.Instance.Navigators.IsInviteMateNormal();
        Sail(visited);
        return visited || User.Instance.Navigators.ExistsNotGreetingMate() ? new("Pic_Sailer", () => Open<NavigatorTalk2Dlg>())
            : User.Instance.Navigators._dicMateInfo.Values.Any(mate => mate.IsGreeting() && mate.CanLevelUp())
            ? new("gift", () => Open<NavigatorManagementDlg2>())
            : null;
    }

    /// <summary>The ship of the navigators lies in the port as long as one of them waits.</summary>
    void Sail(bool isThere)
    {
        if (isThere == _hasShipCome || !User.Instance.Navigators.VaildShipMateAnimation) return;
        _hasShipCome = isThere;
        if (isThere) GameMain.Instance.PlayShipMateINAnimation(false);
        else GameMain.Instance.PlayShipMateOUTAnimation(false);
    }
}
