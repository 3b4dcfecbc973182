namespace GaleHarbour;

/// <summary>The battle between servers has begun for the player, or it is over: then who has won, and the way home.</summary>
public sealed class IntegratedServerOpenDlg : UIForm
{
    public enum Components
    {
        Panel_Rise, Label_Title, Label_Return, RankList, Sprite_Portrait1, Sprite_Portrait2, Sprite_Portrait3,
        Label_UserName1, Label_UserName2, Label_UserName3, Label_Bp1, Label_Bp2, Label_Bp3, Button_Confirm,
    }

    const int RANKER_COUNT = 3, LastRankTold = 100;
    const float Shown = 3;

    int _state;

    static bool BySeaOfDeath => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH);
    bool IsOver => BySeaOfDeath ? _state is (int)eSEAOFDEATH_SEASON_STATE.STATE_END or (int)eSEAOFDEATH_SEASON_STATE.STATE_END_AFTER
        : _state is (int)eBATTLEROYAL_SERVER_STATE.STATE_END or (int)eBATTLEROYAL_SERVER_STATE.STATE_END_AFTER;

    /// <param name="state">Of the season, in the numbers of the rules that hold.</param>
    public static void ShowUI(int state) => EventDirectionQueueManager.Instance.Add(new Direction(state));

    sealed class Direction(int state) : FormDirection<IntegratedServerOpenDlg>
    {
        protected override void Fill(IntegratedServerOpenDlg form) => form.Show(state);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Confirm, () =>
    {
        Close();
        if (IsOver && PublicMethod.IsBattleRoyalServer()) IntegratedServerInfoDlg.GoHome();
    });

    void Show(int state)
    {
        _state = state;
        SetActive(Components.RankList, false);
        SetActive(Components.Label_Return, IsOver);
        SetText(Components.Label_Return, Text("UI_COMBINE_SERVER_BATTLE_CLOSE_NOTICE"));
        SetText(Components.Label_Title, IsOver ? Text("UI_COMBINE_SERVER_BATTLE_MAIL_FINISHED_TITEL")
            : BySeaOfDeath ? string.Format(Text("UI_SEA_OF_DEATH_NOTICE_START_ENTRANCE"),
                PublicMethod.GetSeaOfDeathServerGrade(User.Instance.m_ServerID))
            : Text("UI_COMBINE_SERVER_BATTLE_NOTICE_START_ENTRANCE"));
        DoScale(Components.Panel_Rise, new(0.6f), Vector3.One, 0.5f, Ease.OutBack, null);
        AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.FORCE);
        if (!IsOver) Call(Close, Shown);
        else if (BySeaOfDeath) Ask(b => b.GS_SEAOFDEATH_MY_RANKINFO_GET_REQ(RankKind: 1), ack => SetInfo(ack.UserRank, ack.RankInfo));
        else Ask(b => b.GS_BATTLEROYAL_MY_RANKINFO_GET_REQ(RankKind: 1), ack => SetInfo(ack.UserRank, ack.RankInfo));
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>How it has ended.</summary>
    public void SetInfo(int myRank, IEnumerable<Fb.RANKERINFO> rankers)
    {
        if (myRank is >= 1 and <= LastRankTold)
            SetText(Components.Label_Title, string.Format(Text("UI_COMBINE_SERVER_BATTLE_RANKING_FINAL"), myRank));
        RankingInfo[] best = [.. rankers.Take(RANKER_COUNT).Select(RankingInfo.Of)];
        for (var i = 0; i < RANKER_COUNT; i++)
        {
            var ranker = best.ElementAtOrDefault(i);
            SetActive(Components.Sprite_Portrait1 + i, ranker != null);
            if (ranker != null) SetPortrait_Lord(Components.Sprite_Portrait1 + i, ranker.ImageID);
            SetText(Components.Label_UserName1 + i, ranker?.Name ?? "");
            SetText(Components.Label_Bp1 + i, ranker == null ? "" : $"{ranker.Value:N0}");
        }
        SetActive(Components.RankList, true);
        Node.Get<Cell>()?.Lay();
    }
}
