using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Barrels that drift to the port by the light of the lighthouse.</summary>
public sealed partial class Session
{
    /// <summary>What is in them.</summary>
    static readonly int[] _driftwood = [PurseOfBread, PurseOfWood, PurseOfSilver, Hourglass1, ScholarsHourglass1, MasonsHourglass1];

    /// <summary>One more whenever its time has come, as long as there is room; also those that came while nobody was there.</summary>
    void Drift()
    {
        var (now, most, every) = (LocalServer.Now, TableConstData.Instance.CONST_LIGHTHOUSE_MAX_REWARDBOX_COUNT,
            Math.Max(1, (long)TableConstData.Instance.CONST_LIGHTHOUSE_REWARD_FIXEDTIME));
        if (now < Me.NextBarrels || Me.Barrels >= most) return;
        var come = Me.NextBarrels == 0 ? 1 : 1 + (now - Me.NextBarrels) / every;
        Me.Barrels = (int)Math.Min(most, Me.Barrels + come);
        Me.NextBarrels = Me.Barrels >= most || Me.NextBarrels == 0 ? now + every : Me.NextBarrels + come * every;
        SendBarrels();
    }

    void SendBarrels() => Send(b => b.GS_LIGHTHOUSE_INFO_GET_ACK(0, Me.Uid, Me.Barrels, Me.NextBarrels));

    void GS_LIGHTHOUSE_REWARD_REQ(Fb.GS_LIGHTHOUSE_REWARD_REQ request)
    {
        var (box, item) = (request.BoxID, _driftwood[_server.Chance.Next(_driftwood.Length)]);
        var result = Judge(Me.Barrels > 0 ? R_OK : R_FAIL_LIGHTHOUSE_REWARD);
        if (result == 0)
        {
            Me.Barrels--;
            Gain(item, 1);
        }
        Send(b => b.GS_LIGHTHOUSE_REWARD_ACK(result, Me.Uid, item, result == 0 ? 1 : 0, (int)Me.Items.GetValueOrDefault(item), Me.Barrels,
            Me.NextBarrels, box));
    }
}
