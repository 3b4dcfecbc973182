using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>The harbours of the account, each with a lord of its own: the player goes to another one, founds one or gives one up.</summary>
public sealed class ManagementDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Grid_Lord }

    const int MAX_CASTLE_LIST = 10, CastleForAnother = 7;

    List<TERRITORY_INFO> _lords = [];

    Rows<GridItem_Lord.Info> _list = null!;

    public override void BindUIControls()
    {
        _list = BindList<GridItem_Lord, GridItem_Lord.Info>(Components.Grid_Lord);
    }

    public void SetContents(IEnumerable<TERRITORY_INFO> lords)
    {
        _lords = [.. lords.OrderByDescending(lord => lord.i64UID == User.Instance.UID).Take(MAX_CASTLE_LIST)];
        var shown = _lords.Select(lord => new GridItem_Lord.Info(this, lord));
        _list.SetData(_lords.Count < MAX_CASTLE_LIST ? shown.Append(new(this, null)) : shown);
    }

    void ClearTerritry(long deleteuid) => SetContents(_lords.FindAll(lord => lord.i64UID != deleteuid));

    internal void CreateTerritory()
    {
        if (PublicMethod.IsBattleRoyalServer()) PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
        else if (_lords.Count < 2 && Territory.Instance.GetCastleLevel() < CastleForAnother)
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SERVERMOVE_MINIMUM_LV7"));
        else Ask("UI_OPTION_ACCOUNT_MAKE_LORD", Text("UI_OPTION_ACCOUNT_MAKE_LORD_DESC"), "Found one", () => Choose(0, 1));
    }

    /// <summary>Goes to another harbour; 0 is one that is still to be founded.</summary>
    internal static void Choose(long uid, int serverID)
    {
        PublicSoundMethod.PlayChangeStage(PublicSoundMethod.NEXT_STAGE.TERRITORY);
        SendBytes(b => b.GS_TERRITORY_SELECT_NFY(UID: uid, ServerID: serverID));
    }

    internal void GiveUp(long uid, string name)
    {
        if (PublicMethod.IsBattleRoyalServer())
        {
            PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
            return;
        }
        void Delete() => Questions.Ask(b => b.GS_CHAR_DELETE_REQ(DeleteUID: uid), _ => ClearTerritry(uid));
        const string Title = "UI_OPTION_ACCOUNT_DELETE_LORD";
        Ask(Title, string.Format(Text("UI_OPTION_LOAD_DELETE_CONFIRM_MESSAGE"), name), "Give up", () =>
        {
            if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SUBSCRIPTION))
                Ask(Title, Text("UI_OPTION_LOAD_DELETE_CONFIRM_MESSAGE_SUBSCRIPTION"), "Give up", Delete);
            else Delete();
        });
    }

    static void Ask(string title, string text, string deed, Action yes) =>
        ImportantMessageBoxDlg.Show(new Builder().SetText(Text(title), text).SetPositiveButtonText(Caption.Translate(deed))
            .SetButtonCB(answer =>
            {
                if (answer == IMessageCB.ePositiveButton) yes();
            }).Build());
}
