namespace GaleHarbour;

/// <summary>Those whom the player may fight in the arena, the weakest first, with what each is worth.</summary>
[Form(Stays = true)]
public sealed class BattleUserListDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Label_Fights, Label_My_Power, Grid_LordList, Label_Nobody, Label_ListReset, Label_ResetTime,
        Button_ImmRefresh, Label_ImmRefresh, Label_GoldNumber,
    }

    Rows<Meridia.Fighter> _opponents = null!;

    static Meridia Arena => Meridia.Instance;
    static long TimeLeft => Arena.OpponentsAt + TableConstData.Instance.CONST_BATTLEGROUND_RENEW_LIST_TIME - ServerClock.Utc;

    /// <summary>The list for which the time was last over.</summary>
    long _renewed;

    public static void OpenList() => Ask(Renewal, _ => UIFormManager.Instance.OpenUIForm<BattleUserListDlg>());

    /// <summary>Others are drawn when the time is over, for nothing.</summary>
    static Request<Fb.GS_BATTLEGROUND_UPDATE_OPPONENT_REQ, Fb.GS_BATTLEGROUND_OPPONENT_ACK> Renewal(FlatBufferBuilder b) =>
        new(b.GS_BATTLEGROUND_UPDATE_OPPONENT_REQ(Arena.Season).Value);

    public override eGameEvent[] updateEventIDs => [eGameEvent.ArenaUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Closing) return;   // also while a battle is seen in its place
        if (Arena.IsSeason) Refresh();
        else Close();
    }

    public override void BindUIControls() => _opponents = BindList<GridItem_LordList_Meridia, Meridia.Fighter>(Components.Grid_LordList,
        lord => BattleUserFightDlg.OpenFor(lord, fights: true));

    public override void BindUIEvents() => BindButton(Components.Button_ImmRefresh, () =>
    {
        var price = GD_Reward.Ref.CONST_REFRESH_GOLD;
        if (TimeLeft <= 0) Ask(Renewal);
        else if (User.Instance.Gold < price) PublicUIMethod.WarningEnoughGold();
        else Ask(b => b.GS_BATTLEGROUND_OPPONENT_REQ(Arena.Season, price), _ => MeanAnew());   // he has not seen yet who has come
    });

    public override void Open()
    {
        base.Open();
        Refresh();
        Call(Tick, 0, 1);
    }

    public override void Refresh()
    {
        SetText(Components.Label_Fights, Text("UI_BATTLEFIELD_FREE_COUNT", Arena.Fights));
        SetText(Components.Label_My_Power, Arena.Deck?.BattlePower ?? 0, true);
        _opponents.SetData(Arena.Opponents);
        SetActive(Components.Label_Nobody, Arena.Opponents.Count == 0);
    }

    void Tick()
    {
        if (!Visible || Closing) return;
        // whom the player looks at stays until he has made up his mind
        if (TimeLeft <= 0 && _renewed != Arena.OpponentsAt && !UIFormManager.Instance.isShow<BattleUserFightDlg>())
        {
            _renewed = Arena.OpponentsAt;
            Ask(Renewal);
        }
        SetText(Components.Label_ResetTime, PublicMethod.TimeToString(Math.Max(0, TimeLeft)));
        SetText(Components.Label_GoldNumber, TimeLeft <= 0 ? 0 : GD_Reward.Ref.CONST_REFRESH_GOLD, true);
    }
}
