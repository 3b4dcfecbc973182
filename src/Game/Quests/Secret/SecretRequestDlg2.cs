using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The secret orders: a letter for each kind, what earns points, the rewards on the way, and who leads.</summary>
[Form(NoSwipe = true)]
public sealed class SecretRequestDlg2 : UIForm
{
    public enum Components
    {
        Button_Return, Label_SubTitle_Quest, Letter_01, Letter_02, Letter_03, Letter_Image_01, Letter_Image_02, Letter_Image_03,
            Sprite_Letter_01, Sprite_Letter_02, Sprite_Letter_03,
        Sprite_Letter_Open_01, Sprite_Letter_Open_02, Sprite_Letter_Open_03, Sprite_Stamp_01, Sprite_Stamp_02, Sprite_Stamp_03,
            Label_Name_01, Label_Name_02, Label_Name_03,
        Slider_Timeleft_01, Slider_Timeleft_02, Slider_Timeleft_03, Label_TimeLeft_01, Label_TimeLeft_02, Label_TimeLeft_03,
        Label_Tittle_01, Item_01, Item_02, Item_03, Sprite_Item_01, Sprite_Item_02, Sprite_Item_03, Label_Itemname_01, Label_Itemname_02,
            Label_Itemname_03,
        Points, Label_My_Point_1, Slider_Progress_1, Button_First_1, Button_First_2, Button_First_3, Fx_Glow_1, Fx_Glow_2, Fx_Glow_3,
            Sprite_First_1, Sprite_First_2, Sprite_First_3,
        Sprite_Check_1, Sprite_Check_2, Sprite_Check_3, Label_Point_1, Label_Point_2, Label_Point_3,
        Label_MyRanking, Sprite_RankArrow, Label_RankChang, Button_Ranking, Button_Portrait1, Button_Portrait2, Button_Portrait3,
            Sprite_Portrait1, Sprite_Portrait2, Sprite_Portrait3, Label_UserName1, Label_UserName2, Label_UserName3, Label_UserNum1,
            Label_UserNum2, Label_UserNum3,
    }

    const int Letters = 3;
    const float Smooth = 0.6f, Small = 0.85f, Large = 1.15f;

    /// <summary>How far along the bar each step's reward stands.</summary>
    static readonly float[] _showRates = [0.2f, 0.5f, 0.92f];

    SECRETMISSION_TYPE _curSelectType;
    float _shown;

    static NewSecretMissionHelper Orders => QuestManager.Instance.NewSecretMissionList;
    /// <summary>Some servers pay what is reached by themselves.</summary>
    static bool PaysSteps => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_NEW_SECRET_MISSION_REWARD);
    NewSecretMissionCurrentInfo? Chosen => Orders.GetCurrentMissionInfo(_curSelectType);
    static SECRETMISSION_TYPE TypeOf(int letter) => SECRETMISSION_TYPE.SECRET_MISSION_NORMAL + letter;

    public override eGameEvent[] updateEventIDs => [eGameEvent.NewSecretMissionUpdated];

    /// <summary>The button of the top bar: the newest orders come first, then the dialog opens.</summary>
    public static void Visit() => SendBytes(b => b.GS_CURRENT_SECRET_MISSION_REQ(ShowUI: 1));

    /// <param name="opens">The dialog opens with the answer.</param>
    public static void AskRanking(SECRETMISSION_TYPE type, bool opens = false)
    {
        if (Orders.GetCurrentMissionInfo(type) is not { } run) return;
        Orders.AskedForRanking(run);
        SendBytes(b => b.GS_NEWSECRETMISSION_RANKERINFO_GET_REQ((int)type, run.GetMissionKind(0), (sbyte)(opens ? 1 : 0)));
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Ranking, () => NewSecretMissionRankDlg.Open(_curSelectType, rewards: true));
        for (var i = 0; i < Letters; i++)
        {
            var index = i;
            BindButton(Components.Letter_01 + i, () => OnClick_Letter(TypeOf(index)));
            BindButton(Components.Item_01 + i, () => Explain(index));
            BindButton(Components.Button_First_1 + i, () => OnClick_RewardIcon(index));
            BindButton(Components.Button_Portrait1 + i, () => NewSecretMissionRankDlg.Open(_curSelectType, rewards: false));
        }
    }

    public override void Open()
    {
        base.Open();
        Orders.UpdateNotifyConfirmData(ServerClock.Now);
        _curSelectType = Orders.Active is var active and not SECRETMISSION_TYPE.SECRET_MISSION_NONE ? active
            : SECRETMISSION_TYPE.SECRET_MISSION_NORMAL;
        _shown = 0;
        Refresh();
        Swell();
        Call(UpdateTime, 1, 1);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCalls();
        Tween.Kill(this);
        Orders.UpdateNotifyConfirmData(ServerClock.Now);
        NewSecretMissionHelper.Tell();   // the top bar takes its mark off
    }

    // ---- the letters

    void OnClick_Letter(SECRETMISSION_TYPE type)
    {
        if (Orders.GetCurrentMissionInfo(type) is not { } run || type == SECRETMISSION_TYPE.SECRET_MISSION_ADDITIONAL && !run.Runs)
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_SECRET_MISSION_EMPTY_TEXT"));
        else if (type != _curSelectType)
        {
            (_curSelectType, _shown) = (type, 0);
            AskRanking(type);
            Refresh();
            Swell();
        }
    }

    /// <summary>The chosen letter lies nearer than the others.</summary>
    void Swell()
    {
        for (var i = 0; i < Letters; i++)
            if (GetGameObject(Components.Letter_Image_01 + i) is { } letter)
                DoScale(Components.Letter_Image_01 + i, letter.LocalScale, new(TypeOf(i) == _curSelectType ? Large : Small), 0.15f,
                    Ease.OutCubic, null);
    }

    public override void Refresh()
    {
        if (!Visible) return;
        SetText(Components.Label_SubTitle_Quest, Text($"UI_SECRET_MISSION_MAINTITLE{(int)_curSelectType}"));
        // not all servers give royal ones
        SetActive(Components.Letter_03, GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_NEW_SECRET_RANKING));
        for (var i = 0; i < Letters; i++) Stamp(i);
        UpdateTime();
        ShowOrders();
        ShowPoints();
        ShowRanking();
        if (Orders.IsRankingOld(_curSelectType)) AskRanking(_curSelectType);
    }

    /// <summary>Orders that are carried out to the end are stamped, before the player's eyes when it is new.</summary>
    void Stamp(int letter)
    {
        var run = Orders.GetCurrentMissionInfo(TypeOf(letter));
        var done = run != null && Orders.GetCurrentMissionRewardLevel(run.MissionType) >= NewSecretMissionCurrentInfo.Steps;
        SetActive(Components.Sprite_Stamp_01 + letter, done);
        if (!done || !Orders.Stamps(run!)) return;
        DoScale(Components.Sprite_Stamp_01 + letter, new(2.6f), Vector3.One, 0.35f, Ease.InCubic, null);
        PublicSoundMethod.PlayCompleteBuild();
    }

    /// <summary>Once a second: how long each letter runs, or when it comes.</summary>
    void UpdateTime()
    {
        for (var i = 0; i < Letters; i++)
        {
            var (type, run) = (TypeOf(i), Orders.GetCurrentMissionInfo(TypeOf(i)));
            var (points, open) = (Orders.GetCurrentMissionPoint(type), type == _curSelectType && run is { Runs: true });
            SetText(Components.Label_Name_01 + i, Text($"UI_SECRET_MISSION_MAINTITLE{i + 1}"));
            SetActive(Components.Sprite_Letter_01 + i, !open);
            SetActive(Components.Sprite_Letter_Open_01 + i, open);
            SetSpriteGray(Components.Sprite_Letter_01 + i, run is not { Runs: true });
            SetActive(Components.Slider_Timeleft_01 + i, run is { Runs: true } || type == SECRETMISSION_TYPE.SECRET_MISSION_ADDITIONAL);
            var needed = TableConstData.Instance.CONST_NEW_SECRETMISSION_ADDITIONAL_REQUIRE_POINT;
            var (share, text) = run switch
            {
                { Runs: true } =>
                    (GetProgressShowRate(points, run.StepPoints, _showRates), PublicMethod.TimeToString(ServerClock.Left(run.EndGameTime))),
                { } when ServerClock.Left(run.StartGameTime) is > 0 and var wait =>
                    (0, string.Format(Text("UI_SECRETMISSION_WAITTIME"), PublicMethod.TimeToString(wait))),
                _ when type == SECRETMISSION_TYPE.SECRET_MISSION_ADDITIONAL =>
                    (Math.Min(points, needed) / (float)Math.Max(1, needed), $"{Math.Min(points, needed):N0}/{needed:N0}"),
                _ => (0f, "-"),
            };
            SetSlider(Components.Slider_Timeleft_01 + i, share);
            SetText(Components.Label_TimeLeft_01 + i, text);
        }
        SetText(Components.Label_Tittle_01,
            Text(Chosen is { Runs: true } ? "UI_SECRET_MISSION_SUBTITLE1" : "UI_SECRET_MISSION_NEXTQUEST_TEXT"));
        for (var i = 0; i < Letters; i++) SetSpriteGray(Components.Sprite_Item_01 + i, Chosen is not { Runs: true });
    }

    // ---- what earns points

    void ShowOrders()
    {
        for (var i = 0; i < Letters; i++)
        {
            var (what, atlas, icon) = ("", "", "");
            if (Chosen is { } run)
                TableNewSecretMissionInfo.Instance.GetMissionUIInfo(run.GetMissionKind(0), run.MinLevel, run.MaxLevel, i, out what,
                    out atlas, out icon);
            SetActive(Components.Item_01 + i, what != "");
            SetText(Components.Label_Itemname_01 + i, Text(what));
            if (icon != "") SetSprite(Components.Sprite_Item_01 + i, atlas, icon);
        }
    }

    void Explain(int index)
    {
        if (Chosen?.Row is not { } row) return;
        var ways = row._listContentsDesc[index]
            .Select(kind => TableNewSecretMissionPointInfo.Instance.Get(kind)).OfType<NrNewSecretMissionPointInfo>();
        PublicUIMethod.SetPopUpAlarmMsg(string.Join("\n", ways.Select(WayText).Distinct()));
    }

    static string WayText(NrNewSecretMissionPointInfo way) => string.Format(Text(way._descText),
        $"{GrownGoal.At(Territory.Instance.GetCastleLevel(), way._conditionKind, way._targetValue):N0}");

    // ---- points and rewards

    void ShowPoints()
    {
        var (steps, points) = (Chosen?.StepPoints ?? new long[Letters], Orders.GetCurrentMissionPoint(_curSelectType));
        SetActive(Components.Points, Chosen != null);
        for (var i = 0; i < Letters; i++)
        {
            SetText(Components.Label_Point_1 + i, $"{steps[i]:N0}");
            if (Chosen?.RewardsOf(i) is [var first, ..] && TableItemInfo.Instance.Get(first.Kind) is { } item)
                SetSprite(Components.Sprite_First_1 + i, item.atlasName, item.itemIcon);
        }
        Tween.Kill(this);
        if (_shown == points) ShowPoints(points, steps);
        else Tween.Float(_shown, points, Smooth, now => ShowPoints(now, steps), this);
    }

    void ShowPoints(float points, long[] steps)
    {
        _shown = points;
        SetText(Components.Label_My_Point_1, $"{(long)points:N0}");
        SetSlider(Components.Slider_Progress_1, GetProgressShowRate((long)points, steps, _showRates));
        for (var i = 0; i < Letters; i++)
        {
            var reached = steps[i] > 0 && points >= steps[i];
            var taken = !PaysSteps || Orders.GetIsTakeReward(_curSelectType, i + 1);
            SetActive(Components.Fx_Glow_1 + i, reached && !taken);
            SetActive(Components.Sprite_Check_1 + i, reached && taken);
            SetSpriteGray(Components.Sprite_First_1 + i, reached && taken);
        }
    }

    /// <summary>The bar meets each step's place exactly when the points do; in between it runs a little ahead.</summary>
    public static float GetProgressShowRate(long points, long[] steps, float[] rates)
    {
        if (steps.Length != Letters || rates.Length != Letters || points <= 0) return 0;
        if (points > steps[^1] && steps[^1] > 0) return 1;
        var next = Array.FindIndex(steps, step => step >= points) is >= 0 and var found ? found : Letters - 1;
        var ahead = next == Letters - 1 ? GameMain.Instance.PARAMS.SECRETMISSION_POINT_GAGE_VALUE : 0.3f;
        var (from, rate) = next == 0 ? (0, 0f) : (steps[next - 1], rates[next - 1]);
        var way = steps[next] - from;
        var plain = way >= 1 ? rate + (rates[next] - rate) * Math.Clamp((points - from) / (float)way, 0, 1) : 0;
        return Math.Clamp((1 - ahead) * plain + ahead * rates[next], 0, 1);
    }

    /// <summary>Claims what is reached, else shows what there will be.</summary>
    void OnClick_RewardIcon(int step)
    {
        if (Chosen is not { } run || UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } box) return;
        foreach (var (kind, count) in run.RewardsOf(step)) box.AddItem(kind, count, force: true);
        box.SetTitle(Text("UI_SHOP_GET_ITEM_TITLE"));
        if (Orders.GetCurrentMissionPoint(run.MissionType) >= run.StepPoints[step] && PaysSteps
            && !Orders.GetIsTakeReward(run.MissionType, step + 1))
            box.SetButton(Text("UI_FACEBOOK_BUTTON_GET_REWARD"),
                () => SendBytes(b => b.GS_SECRET_EVENT_POINT_REWARD_SET_REQ((sbyte)run.MissionType, step + 1)));
        box.Open();
    }

    // ---- who leads

    void ShowRanking()
    {
        var ranking = Orders.RankingOf(_curSelectType).Ranking;
        for (var place = 0; place < Letters; place++)
        {
            var ranker = ranking.Rankers.ElementAtOrDefault(place);
            SetActive(Components.Sprite_Portrait1 + place, ranker != null);
            SetText(Components.Label_UserName1 + place, ranker == null ? "-"
                : PublicUIMethod.MergeGuildAndLrodName(ranker.GuildNickName, ranker.Name));
            SetText(Components.Label_UserNum1 + place, ranker == null ? "-" : $"{ranker.Value:N0}");
            if (ranker != null) SetPortrait_Lord(Components.Sprite_Portrait1 + place, ranker.ImageID, ranker.VipLevel);
        }
        SetText(Components.Label_MyRanking, Orders.MyRankText(_curSelectType));
        var risen = -ranking.Change;
        SetActive(Components.Sprite_RankArrow, risen != 0);
        SetActive(Components.Label_RankChang, risen != 0);
        SetSprite(Components.Sprite_RankArrow, risen > 0 ? "up" : "down");
        SetText(Components.Label_RankChang, Math.Abs(risen), true);
    }
}
