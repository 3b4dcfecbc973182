namespace GaleHarbour;

// Other seas, and the way there.
public sealed partial class NrReceiveGame
{
    // With the answer to a move alone.
    const int NeedsLevel = -30, NeedsTime = -40;

    /// <summary>Why a harbour has to stay, and what the text names.</summary>
    static readonly Dictionary<int, (string Text, Func<Fb.GS_SERVER_CHANGE_ACK, object> Named)> _noMove = new()
    {
        [MoveToSeaResult.IsHere] = ("ERROR_WORLDMAP_DONT_MOVE_SERVER", _ => ""),
        [-5002] = ("ERROR_SERVERMOVE_JOIN_GUILD", _ => ""),
        [-5004] = ("ERROR_DONT_MOVE_SERVER_PLUNDERERG", _ => ""),
        [MoveToSeaResult.TakesNobody] = ("ERROR_DONT_MOVE_INTEGRATION_COUNT", ack => PublicUIMethod.GetServerName(ack.ServerIDTo)),
        [-5007] = ("ERROR_DONT_MOVE_SERVER_YOUNG", _ => TableConstData.Instance.CONST_SERVER_MOVE_OPENDAY),
        [-5008] = ("ERROR_DONT_MOVE_NOT_INTEGRATION", _ => TableConstData.Instance.CONST_SERVER_MOVE_FORTRESS_LEVEL),
        [-5009] = ("ERROR_DONT_MOVE_UNABLE_SERVER", _ => TableConstData.Instance.CONST_SERVER_MOVE_FORTRESS_LEVEL),
        [-5010] = ("ERROR_NOT_DEVELOPMENT_SERVER_MOVE", _ => TableConstData.Instance.CONST_SERVER_MOVE_FORTRESS_LEVEL),
        [NeedsLevel] = ("ERROR_DONT_MOVE_FORTRESS_LEVEL", ack => ack.Param0),
        [NeedsTime] = ("ERROR_DONT_MOVE_COOLTIME", ack => PublicMethod.TimeToString(ack.Param0)),
    };

    void GS_SERVERLIST_GET_ACK(Fb.GS_SERVERLIST_GET_ACK ack)
    {
        WorldMap.Instance.Set(ack.ServerInfo.Select(GridItem_ServerList.Info.Of));
        const int List = 1, BackToBattle = 2;
        if (ack.IsShowUI == List) UIFormManager.Instance.OpenUIForm<WorldMapListDlg>();
        else if (ack.IsShowUI == BackToBattle && User.Instance.BattleUserStatus > eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_COPY_COMPLETE)
            UIFormManager.Instance.OpenUIForm<IntegratedServerGoldDlg>();
    }

    /// <summary>The player's harbour lies in another sea now: he signs in there.</summary>
    void GS_SERVER_CHANGE_ACK(Fb.GS_SERVER_CHANGE_ACK ack)
    {
        const int LacksGold = -20, LacksPermit = -15, LacksPermitToo = -5000, HasRewards = -5011;
        if (ack.Result == 0 && WorldMap.Instance.Get(ack.ServerIDTo) != null)
        {
            User.Instance.ForgetHarbour();
            CAutoRelogin.Instance.UseFullLoading = true;
            CAutoRelogin.Instance.OnReloginFailed("the harbour lies in another sea now");
            return;
        }
        LogRefusal(ack, ack.Result);
        if (_noMove.TryGetValue(ack.Result, out var why))
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(why.Text), why.Named(ack)));
        else if (ack.Result == LacksGold) PublicUIMethod.WarningEnoughGold();
        else if (ack.Result == HasRewards) PublicUIMethod.Show_SERVER_CHANGE_FAIL_NOT_RECIEVE_EVENT_REWARD();
        else if (ack.Result is LacksPermit or LacksPermitToo) PublicUIMethod.SetPopUpAlarmMsg(GridItem_ServerList.NeedsPermit);
    }
}
