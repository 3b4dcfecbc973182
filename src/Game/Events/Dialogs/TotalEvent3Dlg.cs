namespace GaleHarbour;

/// <summary>A race: what earns points, the rewards on the way, who leads, and afterwards how it ended.</summary>
public sealed class TotalEvent3Dlg : TotalEventDlg
{
    public enum Components
    {
        Label_LastTime, Button_Package, Button_Question, Texture_WebBanner, ItemGauge, Grid_Steps, Label_My_Point,
        GuideRankingReward, Sprite_Trohpy, Label_UserName, Label_Comment,
        Grid_Top, Label_MyRanking, Sprite_RankArrow, Label_RankChang, Button_Ranking, Label_Details,
    }

    const int Podium = 3, AskEvery = 10;

    PointGauge _gauge = null!;
    Rows<RankerPlace> _top = null!;
    int _rankBefore, _seconds;

    protected override Enum RemainTime => Components.Label_LastTime;
    protected override Enum Banner => Components.Texture_WebBanner;

    EventRanking? Ranking => EventData is { } data ? User.Instance.Events.GetEventRanking(data) : null;
    bool IsOver => EventData is { } data && ServerClock.Utc > data.EndTime;

    public override void BindUIControls()
    {
        _gauge = new(this, Components.Grid_Steps, Components.Label_My_Point);
        _top = BindList<GridItem_RankTop, RankerPlace>(Components.Grid_Top);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, OnClick_Button_Question);
        BindWayToShop(Components.Button_Package);
        BindButton(Components.Button_Ranking, () =>
        {
            if (EventData is { } data) TotalEventRankDlg.OpenOf(data);
        });
    }

    public override void SetCombineEventData(int eventID)
    {
        if (EventData?.EventID != eventID) _gauge.Clear();
        base.SetCombineEventData(eventID);
        if (EventData is not { } data) return;
        SetText(Components.Label_Details, PublicUIMethod.WithOpening(
            Text(TableCombinePointTextInfo.Instance.GetMain(data.EventType, ePointTextType.MAIN)?.textKey), data.OpenCastleLevel));
        ShowWayToShop(Components.Button_Package);
        var key = EventBook.RankKey(eventID);
        _rankBefore = Prefs.GetInt(key, 0);
        if (Ranking!.MyRank > 0) Prefs.Set(key, Ranking.MyRank);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (EventData == null || Ranking is not { } ranking) return;
        ShowSteps(_gauge);
        _top.SetData(ranking.Places.TakeWhile(place => place.Place <= Podium).Take(Podium), toStart: false);
        var (mine, risen) = (ranking.MyRank, _rankBefore > 0 && ranking.MyRank > 0 ? _rankBefore - ranking.MyRank : 0);
        SetText(Components.Label_MyRanking, IsOver && mine == 0 ? "" : SayRank(EventData, mine));
        SetActive(Components.Sprite_RankArrow, risen != 0);
        SetActive(Components.Label_RankChang, risen != 0);
        SetSprite(Components.Sprite_RankArrow, risen > 0 ? "up" : "down");
        SetText(Components.Label_RankChang, Math.Abs(risen), true);
        ShowLetter(mine);
    }

    /// <summary>The player's place, or what is still missing for one.</summary>
    public static string SayRank(CombineEventData data, int rank)
    {
        if (rank > 0)
            return User.Instance.Events.Get_MaxConditionRankReward(data.EventID) is var last && last < rank
                ? string.Format(Text("UI_BATTLEFIELD_RANK_OVER"), last) : string.Format(Text("UI_DAILYEVENT_RANK_MY"), rank);
        return data.EventValues.ElementAtOrDefault(2) is > 0 and var least
            ? string.Format(Text("UI_FESTIVAL_EVENT_UNRANKED"), PublicUIMethod.GetString_CombineCondition(data.EventType, least))
            : string.Format(Text("UI_DAILYEVENT_RANK_MY"), "-");
    }

    /// <summary>When the race is over, a letter says how it ended.</summary>
    void ShowLetter(int rank)
    {
        SetActive(Components.GuideRankingReward, IsOver);
        SetActive(Components.Label_Details, !IsOver);
        Node.Get<Cell>()?.Lay();
        if (!IsOver || EventData is not { } data) return;
        var placed = rank > 0 && rank <= User.Instance.Events.Get_MaxConditionRankReward(data.EventID);
        SetSprite(Components.Sprite_Trohpy, rank is >= 1 and <= Podium ? "trophy" : "letter");
        SetText(Components.Label_UserName, string.Format(Text("UI_LETTER_TO_LORD"), User.Instance.LORD.GetName()));
        SetText(Components.Label_Comment, string.Format(Text(placed ? "UI_FESTIVAL_EVENT_RANKING_GET_REWARD_NOTICE_01"
            : "UI_FESTIVAL_EVENT_RANKING_GET_REWARD_NOTICE_02"), Text(data.TitleKey), rank));
        if (rank is >= 1 and <= Podium) Honour(data);
    }

    /// <summary>Whoever is among the first three is honoured when he sees it for the first time.</summary>
    void Honour(CombineEventData data)
    {
        var key = $"CombineEffect_{User.Instance.UID}_{data.EventID}";
        if (Prefs.GetInt(key, int.MinValue) >= data.Season) return;
        Prefs.Set(key, data.Season);
        Tween.After(0.5f, () =>   // the page has found its shape by then
        {
            DoScale(Components.Sprite_Trohpy, new(2.4f), Vector3.One, 0.4f, Ease.OutCubic, null);
            FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_StampImpact, GetGameObject(Components.Sprite_Trohpy));
            PublicSoundMethod.PlayCheckSound();
        }, this);
    }

    /// <summary>The final places are asked for when the race ends, until they are there.</summary>
    protected override void UpdateRemainTime()
    {
        base.UpdateRemainTime();
        if (!IsOver || IsActive(Components.GuideRankingReward) || _seconds++ % AskEvery != 0) return;
        Ranking!.AskAnew(Refresh);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(UpdateRemainTime);
        Tween.Kill(this);
        _gauge.Clear();
        UIFormManager.Instance.FindUIForm<TotalEventRankDlg>()?.Close();
    }
}
