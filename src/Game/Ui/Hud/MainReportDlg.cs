namespace GaleHarbour;

/// <summary>One button beside the bars for what waits for the player: the most urgent thing, by the order of the list.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, Idle = true, InFilms = true)]
public sealed class MainReportDlg : UIForm
{
    public enum Components { Edge, Button_TowerOfChallenge, Button_NoviceGuide, Button_ReportMail, Sprite_ReportMail,
        Button_RepairShip, Button_WorldBossMail, Button_WorldBossResult, Button_SupportGuild }

    const string Hunted = "icon_NotePaper3", Gathered = "icon_NotePaper2";

    static User Me => User.Instance;
    static MailBox Mails => Me.mailBox;
    static Guild Guild => GuildManager.Instance.GetGuild();

    /// <summary>The newest note is of something gathered, not of a hunt.</summary>
    static bool HasGathered => Mails.PickingMails.Count > 0
        && (Mails.HuntingMails.Count == 0 || Mails.HuntingMails.Max(note =>
            note.SendTime) <= Mails.PickingMails.Max(note => note.SendTime));

    /// <summary>Of fights for what the alliance has built; these come first.</summary>
    static int HouseNotes => Mails.GuildObjectMails.Count + Mails.GuildCannonMails.Count;

    static readonly (Components Button, Func<bool> Waits, Action Open)[] _calls =
    [
        (Components.Button_TowerOfChallenge, () => Me.Tower.listTowerOfChallengeSeasonReward.Count > 0,
            () => ChallengeSeasonRewardDlg.OpenNext()),
        (Components.Button_NoviceGuide, () => Me.NeedsNoviceGuide, () => UIFormManager.Instance.OpenUIForm<NoviceGuideDlg>()),
        (Components.Button_ReportMail, () => HouseNotes + Mails.TorpedoMails.Count + Mails.HuntingMails.Count
            + Mails.PickingMails.Count > 0, ReadNotes),
        (Components.Button_WorldBossMail, () => Mails.WorldBossMails.Count > 0,
            () => UIFormManager.Instance.OpenUIForm<MailReport_WorldBossDlg>()),
        (Components.Button_WorldBossResult, () => Mails.WorldBossResults.Count > 0,
            () => UIFormManager.Instance.OpenUIForm<MailReport_WorldResultDlg>()),
        (Components.Button_RepairShip, () => GameMain.IsFieldStage && Me.Ships.IsDockNeedShipRepair(),
            () => UIFormManager.Instance.OpenUIForm<ShipAllRepairDlg>()),
        (Components.Button_SupportGuild, () => GameMain.IsFieldStage && Me.HasGuild() && Guild.Works.GetSupportWorkCnt(Me.UID) > 0
            && Guild.Works.CheckMaxSupport(),
            Me.SendGS_GUILD_WORK_SUPPORT_REQ),
    ];

    Components? _shown;
    Node? _twinkle;

    /// <summary>Patrols and merchants leave licences, which are worth a look.</summary>
    static bool HasLicence => Mails.HuntingMails.Any(note => note.Appendings.Exists(found =>
        TableItemInfo.Instance.Get(found.ItemKind) is { } item && (item.IsStrikeLicense() || item.IsMarqueLicense())));

    public override eGameEvent[] updateEventIDs => [eGameEvent.MailUpdated];

    public override void BindUIEvents()
    {
        foreach (var (button, _, open) in _calls) BindButton(button, open);
    }

    public override void Init() => (IsStatic, ignoreOpenCheck) = (true, true);

    public override void Open()
    {
        base.Open();
        if (!IsCalling(Refresh)) Call(Refresh, 0, 1);
    }

    public override void Refresh()
    {
        const float Aside = -116;
        if (GetGameObject(Components.Edge) is { } edge)
            edge.LocalPos = edge.LocalPos with { X = UIFormManager.Instance.FindUIForm<MainTopDlg>() is { IsCrowded: true } ? Aside : 0 };
        Components? wanted = Array.Find(_calls, call => call.Waits()) is { Open: not null } first ? first.Button : null;
        SetSprite(Components.Sprite_ReportMail, HasGathered ? Gathered : Hunted);
        if (wanted != _shown)
        {
            _shown = wanted;
            foreach (var (button, _, _) in _calls) SetActive(button, button == wanted);
            if (wanted is { } shown && Node.OnInScene) DoScale(shown, new(0.5f), Vector3.One, 0.3f, Ease.OutBack, null);
        }
        ShowTwinkle(wanted == Components.Button_ReportMail && HasLicence);
    }

    void ShowTwinkle(bool twinkles)
    {
        if (twinkles == Ok(_twinkle)) return;
        if (twinkles)
            _twinkle = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Twinkle, GetGameObject(Components.Button_ReportMail),
                manageTimeLife: false);
        else
        {
            FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Twinkle, _twinkle);
            _twinkle = null;
        }
    }

    /// <summary>Leaves the side of the screen to somebody else, or comes back.</summary>
    public void ShowButton(bool show) => SetActive(Components.Edge, show);

    /// <summary>Those of the alliance's buildings do not hide what the player's own fleets have done.</summary>
    static void ReadNotes()
    {
        if (HouseNotes == 0) ReadOwnNotes();
        else UIFormManager.Instance.OpenUIForm<GuildCannonNoteDlg>()?._closeFunc = ReadOwnNotes;
    }

    static void ReadOwnNotes()
    {
        if (Mails.TorpedoMails.Count > 0) UIFormManager.Instance.OpenUIForm<MailReport_TorpedoDlg>();
        else if (HasGathered) UIFormManager.Instance.OpenUIForm<MailReport_ResourcesNoteDlg>();
        else if (Mails.HuntingMails.Count > 0) UIFormManager.Instance.OpenUIForm<MailReport_MonterNoteDlg>();
    }
}
