namespace GaleHarbour;

/// <summary>The player's masters, what they have learned and what they give; or those who could help an ally.</summary>
public sealed class MasterLvDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Button_Question, Label_Explain, Grid_MasterItem, MasterSupport,
        Button_BuffSupport, EnMasseSupport, Button_EnMasseSupport, Notice_Number, Label_Noticel_Number }

    DynamicGrid _masters = null!;
    int[] _kinds = [];
    long _ally;

    /// <summary>By category.</summary>
    static int[] All => [.. TableMasterInfo.Instance.GetCategories().Keys.SelectMany(TableMasterInfo.Instance.GetMasterKindsFromGroup)];

    /// <summary>Shows whom the player could lend an ally, if there is anybody.</summary>
    public static void OpenFor(GuildMember ally) => Ask(b => b.GS_MASTER_TARGET_LIST_GET_REQ(ally.m_lPersonID), ack =>
    {
        int[] kinds = [.. ack.Masters];
        if (kinds.Length == 0)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetPopUpAlarmMsg(Text(User.Instance.MasterContainer.Masters.Exists(master => master.Level > 0)
                ? "NOTICE_MASTER_MSG_BUFF_SUPPORT_FAIL" : "UI_MASTERS_KNOW_NOTHING"));
        }
        else if (UIFormManager.Instance.OpenUIForm<MasterLvDlg>() is { } form)
            form.Show(kinds, ally.m_lPersonID,
                string.Format(Text("UI_MASTERS_FOR_ALLY"), Markup.Escape(TableAINameInfo.Instance.Parse(ally.m_strCharName))));
    });

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated, eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        _masters.Refresh();
        ShowWhoAsks();
    }

    public override void BindUIControls()
    {
        _masters = GetControl<DynamicGrid>(Components.Grid_MasterItem);
        _masters.Init<GridItem_Master>(() => _kinds.Length, (index, row) =>
            row.Show(_kinds[index], isFirst: index == 0 || Category(index) != Category(index - 1), lent: _ally != 0));

        int? Category(int index) => TableMasterInfo.Instance.Get(_kinds[index], 0)?.CategoryInfo.Kind;
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, () => PublicUIMethod.OpenHelpDlg(Text("UI_LORD_MASTER_BUFF_HELP_TITLE"),
            Text("UI_LORD_MASTER_BUFF_HELP_DESC"), "icon_Workshop"));
        BindButton(Components.Button_EnMasseSupport, () => UIFormManager.Instance.OpenUIForm<EnMasseSupportDlg>());
        BindButton(Components.Button_BuffSupport, () => Ask(b => b.GS_MASTER_BUFF_GIVE_REQ(_ally), _ =>
        {
            AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.OVERLAP);
            Close();
        }));
    }

    /// <summary>Patrons help all who ask with one tap.</summary>
    void ShowWhoAsks()
    {
        const int Ordinary = 1;
        var count = User.Instance.AsksForMasters.Count();
        SetActive(Components.EnMasseSupport, _ally == 0 && TableVipInfo.Instance.GetGroupByLevel(User.Instance.vipInfo.Level) > Ordinary);
        Grey(Components.Button_EnMasseSupport, count == 0);
        SetActive(Components.Notice_Number, count > 0);
        SetText(Components.Label_Noticel_Number, count, true);
        Node.Get<Cell>()?.Lay();
    }

    public override void Open()
    {
        base.Open();
        Show(All, 0, Text("UI_MASTERS_EXPLAIN"));
    }

    void Show(int[] kinds, long ally, string explain)
    {
        (_kinds, _ally) = (kinds, ally);
        SetActive(Components.MasterSupport, ally != 0);
        SetText(Components.Label_Explain, explain);
        ShowWhoAsks();
        _masters.Refresh();
        _masters.MoveTo(0);
    }
}
