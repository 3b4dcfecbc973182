namespace GaleHarbour;

/// <summary>Notices with pictures, a page each. They are fetched during the login and shown once, when the port asks for them.</summary>
[Form(Kept = true, Stays = true)]
public sealed class ImageNoticeDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Exit, Label_Title, ImageTexture, Check_Box_Item, Label_Confirm1, Button_Next, Label_Next,
        Sprite_Black1, Sprite_Black2, Sprite_Black3, Sprite_Black4, Sprite_Black5, Sprite_On1, Sprite_On2, Sprite_On3,
        Sprite_On4, Sprite_On5,
    }

    sealed class Fetched
    {
        /// <summary>By their place in the publisher's list, for the pictures come in any order.</summary>
        public SortedDictionary<int, _ImageInfo> Notices = [];
        public int Loading;
    }

    const string Sleeping = "sleep", VipCare = "svip", Survey = "Survey";
    const int MostBeads = 5, MostFetched = 20, LargeCastle = 6;
    const float PictureTime = 10;

    static readonly PerWorld<Fetched> _fetched = new(() => new());

    List<_ImageInfo> _pages = [];
    readonly HashSet<long> _hidden = [];
    int _page;

    static TodayTimeChecker Marks => new(nameof(ImageNoticeDlg), 1);

    /// <summary>What the player did not want to see again today is shown again.</summary>
    public static void ResetTimeChecker() => Marks.Delete();

    /// <summary>Asks what there is, while the player logs in; nobody waits for it.</summary>
    public static void CheckKestroImageNotice()
    {
        var fetched = _fetched.Value = new();
        var answer = WebRequestHelper.Get<ImageNotice>(KestroURL.ImageURL + Language.Instance.GetKestroLanguageCode());
        answer.WhenDone(() =>
        {
            if (answer.Result?.result is { } news)
                foreach (var (place, notice) in news.imageNotice.FindAll(notice => PublicMethod.CheckPlatform(notice.platform))
                    .Take(MostFetched).Index())
                {
                    fetched.Loading++;
                    HttpRequest.RequestImageAsync(notice, PictureTime, (_, error) =>
                    {
                        fetched.Loading--;
                        if (error == null) fetched.Notices[place] = notice;
                    });
                }
        });
    }

    /// <summary>The port is free for them. What has not come by now is not shown after this login.</summary>
    public static void CheckAndShowImageNotice()
    {
        var fetched = _fetched.Value;
        _fetched.Value = new();
        var marks = Marks;
        _ImageInfo[] pages = [.. fetched.Notices.Values.Where(notice => Concerns(notice) && !marks.Contains(notice.idx))];
        if (fetched.Loading > 0 || pages.Length == 0 || TutorialManager.Instance.IsRunningGuide()
            || PublicMethod.IsBattleRoyalServer()) return;
        User.Instance.IsLoginPackageShopOpen = false;
        if (UIFormManager.Instance.GetUIForm<ImageNoticeDlg>() is not { } dialog) return;
        dialog._hidden.Clear();   // it may have been another player's
        dialog._pages =
            [.. pages.OrderByDescending(notice => notice.CheckNotice(VipCare)).ThenByDescending(notice => notice.CheckNotice(Sleeping))];
        dialog.Open();
    }

    /// <summary>News are for larger harbours; whoever comes back after a long time is greeted in any.</summary>
    static bool Concerns(_ImageInfo notice)
    {
        var user = User.Instance;
        if (notice.CheckNotice(Sleeping)) return ReturnUserEventDlg.IsOffered;
        return notice.CheckNotice(VipCare) ? user.vipInfo.UseVIpCare() : Territory.Instance.GetCastleLevel() >= LargeCastle;
    }

    public override void BindUIEvents()
    {
        BindButton(Components.ImageTexture, () =>
        {
            if (_pages[_page].CheckNotice(Sleeping) && ReturnUserEventDlg.IsOffered)
            {
                Close();
                UIFormManager.Instance.OpenUIForm<ReturnUserEventDlg>();
            }
            else if (LinkOf(_pages[_page]) is { Length: > 0 } link) PublicUIMethod.OpenWebPage(link);
        });
        BindButton(Components.Button_Next, () =>
        {
            Mark();
            if (_page + 1 < _pages.Count) Show(_page + 1);
            else Close();
        });
    }

    /// <summary>Where the best customers are looked after.</summary>
    public static string VipCarePage()
    {
        var (user, account) = (User.Instance, Kestro.User.LocalUser);
        return KestroURL.Page("ingame/vip", ("gcode", OneKestroSettings.GAME_CODE), ("mcc", OneKestroSettings.MCC),
            ("lan", Language.Instance.GetKestroLanguageCode()), ("vip", user.vipInfo.Level), ("ip", PublicMethod.GetIP()),
            ("uid", account?.UserKey ?? 0), ("uid2", user.UserSN),
            ("authtype", account?.IsLinked("facebook", "facebook_arcade", "google") == true ? 0 : 1));
    }

    /// <summary>Some pages want to know who comes.</summary>
    static string LinkOf(_ImageInfo notice)
    {
        var (user, account) = (User.Instance, Kestro.User.LocalUser);
        if (notice.CheckNotice(VipCare)) return VipCarePage();
        if (!notice.url.Contains(Survey)) return notice.url;
        return account == null ? "" : KestroURL.Page("wend/survey/ja", ("accountId", HXRPlugin.encryptAES($"{account.UserKey}")),
            ("userId", user.LORD.GetName()),
            ("subId", HXRPlugin.encryptAES($"{LoginStageWorker.Instance.GetRecentConnectGameServerID()}_{user.UID}")));
    }

    public override void Init() => GetControl<Picture>(Components.ImageTexture).KeepsShape = true;

    public override void Open()
    {
        base.Open();
        if (_pages.Count > 0) Show(0);
    }

    void Show(int page)
    {
        _page = page;
        var notice = _pages[page];
        SetText(Components.Label_Title, _pages.Count > MostBeads ? $"{notice.title} ({page + 1}/{_pages.Count})" : notice.title);
        GetControl<Picture>(Components.ImageTexture).Texture = notice.realImageTexture1;
        GetControl<Toggle>(Components.Check_Box_Item).Set(_hidden.Contains(notice.idx), notify: false);
        SetText(Components.Label_Next, Caption.Translate(page + 1 < _pages.Count ? "Next" : "Close"));
        for (var i = 0; i < MostBeads; i++)
        {
            SetActive(Components.Sprite_Black1 + i, _pages.Count is > 1 and <= MostBeads && i < _pages.Count);
            SetActive(Components.Sprite_On1 + i, _pages.Count is > 1 and <= MostBeads && i == page);
        }
    }

    /// <summary>Keeps what the player has ticked on this page.</summary>
    void Mark()
    {
        if (GetControl<Toggle>(Components.Check_Box_Item).Value) _hidden.Add(_pages[_page].idx);
        else _hidden.Remove(_pages[_page].idx);
    }

    public override void Close()
    {
        if (Visible)   // it is also told to close when it is only kept
        {
            Mark();
            Marks.Keep(_hidden);
        }
        base.Close();
    }
}
