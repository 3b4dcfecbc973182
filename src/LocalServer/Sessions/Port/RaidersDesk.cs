using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Hostile ships that come to the port now and then; each sunk one brings something.</summary>
sealed class RaidersDesk : Desk
{
    const int FirstRaid = 60, NextRaid = 240, StrongestRaider = 6;

    /// <summary>What floats up when a raider sinks.</summary>
    static readonly int[] _flotsam = [PurseOfBread, PurseOfWood, PurseOfSilver, Hourglass1];

    long _raidAt;

    /// <summary>Nobody comes before the player has heard what he can do about it.</summary>
    bool KnowsRaiders => Me.Quests.ContainsKey(TableQuestInfo.Uninvited) || Me.QuestsDone.Contains(TableQuestInfo.Uninvited);

    internal void Raid()
    {
        if (!KnowsRaiders) return;
        if (_raidAt == 0) _raidAt = LocalServer.Now + FirstRaid;
        if (LocalServer.Now < _raidAt) return;
        _raidAt = LocalServer.Now + NextRaid;
        if (Array.IndexOf(Me.Raiders, 0) is not (>= 0 and var slot)) return;
        Me.Raiders[slot] = Server.Chance.Next(1, StrongestRaider + 1);
        Send(b => b.GS_EMPIRE_EVENT_NFY(UID: Me.Uid, RewardSlotIndex: slot, ShipKind: Me.Raiders[slot]));
    }

    void GS_EMPIRE_EVENT_REWARD_REQ(Fb.GS_EMPIRE_EVENT_REWARD_REQ request)
    {
        var (slot, (item, count)) = (request.RewardSlotIndex, Grown(_flotsam[Server.Chance.Next(_flotsam.Length)]));
        var result = Judge(slot < 0 || slot >= Me.Raiders.Length || Me.Raiders[slot] == 0 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
        {
            Me.Raiders[slot] = 0;
            Me.EmpireVictories++;
            Count(eEVENTCONDITION_TYPE.EMPIRE_KILL, 0, 1);
            Gain(item, count);
        }
        Send(b => b.GS_EMPIRE_EVENT_REWARD_ACK(result, Me.Uid, slot, ItemKind: item, ItemCountCur: (int)Me.Items.GetValueOrDefault(item),
            ItemCountAdd: count));
    }

    internal void SendRaiders() => Send(b => b.GS_ALL_EMPIRE_EVENT_NFY(EmpireShips: Me.Raiders.Index().Where(raider =>
        raider.Item > 0).Select(raider => b.EMPIRE_EVENT_SHIP(Me.Uid, raider.Index, raider.Item))));
}
