namespace GaleHarbour.Server;

/// <summary>The player's masters, who learn from what is made, sold and blessed in the port.</summary>
public sealed partial class Session
{
    const int MastersGift = 2001;   // hourglasses

    static Offset<Fb.MASTER> Master(FlatBufferBuilder b, int kind, Master master) => b.MASTER(kind, master.Level, master.Exp);

    /// <summary>The master whose craft it is learns from a deed; a level may follow, with a gift.</summary>
    void Teach(eEVENTCONDITION_TYPE deed, int which, long times)
    {
        if ((TableMasterEventInfo.Instance.Get((int)deed, which) ?? TableMasterEventInfo.Instance.Get((int)deed, 0)) is not { } lesson) return;
        var kind = lesson.MasterKind;
        if (!Me.Masters.TryGetValue(kind, out var master)) Me.Masters[kind] = master = new();
        var (gain, before) = (lesson.GetExp(0, times), master.Level);
        master.Exp += gain;
        Push(() => Send(b => b.GS_MASTER_EXP_UP_ACK(kind, gain, master.Exp, before, (int)deed)));
        while (master.Level < TableMasterInfo.Instance.GetMaxLevel(kind)
            && TableMasterInfo.Instance.Get(kind, master.Level)?.LevelInfo.RequiredExp <= master.Exp) master.Level++;
        if (master.Level == before) return;
        var (now, count) = (master.Level, (long)master.Level);
        Gain(MastersGift, count);
        Push(() => Send(b => b.GS_MASTER_LEVEL_UP_ACK(0, (byte)kind, before, now,
            RewardCur: b.MASTER_LEVELUP_REWARD([b.ITEM(MastersGift, Me.Items[MastersGift])]), TotalItems: [b.ITEM(MastersGift, count)])));
    }

    /// <summary>What the masters add to the player's buffs; a level's row is the one below it.</summary>
    IEnumerable<(int Level, IEnumerable<uint> Buffs)> MasterBuffs() =>
        from master in Me.Masters
        let row = TableMasterInfo.Instance.Get(master.Key, (short)(master.Value.Level - 1))
        where row != null
        select ((int)master.Value.Level, row.LevelInfo.Reward.Buffs.Select(uid => (uint)uid));
}
