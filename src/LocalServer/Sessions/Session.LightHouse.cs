namespace GaleHarbour.Server;

/// <summary>Barrels that drift to the port by the light of the lighthouse.</summary>
public sealed partial class Session
{
    /// <summary>What is in them.</summary>
    static readonly int[] _driftwood = [1100, 1200, 1400, 2000, 2200, 2400];

    /// <summary>One more whenever its time has come, as long as there is room.</summary>
    void Drift()
    {
        var rules = TableConstData.Instance;
        if (LocalServer.Now < Me.NextBarrels || Me.Barrels >= rules.CONST_LIGHTHOUSE_MAX_REWARDBOX_COUNT) return;
        Me.NextBarrels = LocalServer.Now + rules.CONST_LIGHTHOUSE_REWARD_FIXEDTIME;
        Me.Barrels++;
        SendBarrels();
    }

    void SendBarrels() => Send(b => b.GS_LIGHTHOUSE_INFO_GET_ACK(0, Me.Uid, Me.Barrels, Me.NextBarrels));

    void GS_LIGHTHOUSE_REWARD_REQ(Fb.GS_LIGHTHOUSE_REWARD_REQ request)
    {
        var (box, item) = (request.BoxID, _driftwood[_server.Chance.Next(_driftwood.Length)]);
        var result = Judge(Me.Barrels > 0 ? Refusal.None : (int)eRESULT.R_FAIL_LIGHTHOUSE_REWARD);
        if (result == 0)
        {
            Me.Barrels--;
            Gain(item, 1);
        }
        Send(b => b.GS_LIGHTHOUSE_REWARD_ACK(result, Me.Uid, item, result == 0 ? 1 : 0, (int)Me.Items.GetValueOrDefault(item), Me.Barrels,
            Me.NextBarrels, box));
    }
}
