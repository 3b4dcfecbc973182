namespace GaleHarbour;

/// <summary>The masters of one owner; their levels are buffs of the player.</summary>
/// <param name="table">Where their buffs go: the player's own masters and lent ones give different ones.</param>
public sealed class MasterContainer(eBUFF_CONTENTS_TYPE table)
{
    static TableMasterInfo Rows => TableMasterInfo.Instance;

    public List<Master> Masters { get; } = [];

    public Master? GetMaster(int masterKind) => Masters.Find(master => master.Kind == masterKind);
    public short GetMasterLevel(int masterKind) => GetMaster(masterKind)?.Level ?? 0;
    public long GetMasterExp(int masterKind) => GetMaster(masterKind)?.Exp ?? 0;

    /// <summary>Several are changed without their buffs; one <see cref="UpdateBuff"/> then brings them.</summary>
    public void UpdateMaster(int masterKind, int level, long exp, bool updateBuffNow, long startGameTime = 0,
        long expireGameTime = long.MaxValue)
    {
        if (GetMaster(masterKind) is not { } master) Masters.Add(master = new() { Kind = masterKind });
        master.Level = (short)level;
        master.Exp = exp;
        master.StartGameTime = startGameTime;
        master.ExpireGameTime = expireGameTime;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.UserLordInfoUpdated, 0);
        if (updateBuffNow) UpdateBuff();
    }

    public void RemoveMaster(int masterKind) => Masters.RemoveAll(master => master.Kind == masterKind);

    public void UpdateBuff()
    {
        var buffs = User.Instance.buffController;
        buffs.CreateTable((int)table);
        buffs.AttachToAffectedTable((int)table);
        buffs.DeleteAllBuffsIn((int)table);
        foreach (var master in Masters)
            // A row tells what reaching the next level gives
            if (Rows.Get(master.Kind, (short)(master.Level - 1)) is { LevelInfo.Reward: var reward })
                buffs.AddBuffs((int)table, TableBuffElemInfo.Instance.MakeBuffUnitsByID(buffs.ownerID, buffs.ownerType, master.Level,
                    (table == eBUFF_CONTENTS_TYPE.BUFF_MASTER ? reward.Buffs : reward.GuildBuffs)
                        .Where(uid => TableBuffElemInfo.Instance.MakeQuantity((uint)uid, master.Level, false) != 0)
                        .Select(uid => (uint)uid)));
    }

    /// <summary>The master has learned enough for the next level.</summary>
    public bool CheckLevelUp(int masterKind) => GetMaster(masterKind) is { } master && master.Level < Rows.GetMaxLevel(masterKind)
        && Rows.Get(masterKind, master.Level) is { } next && master.Exp >= next.LevelInfo.RequiredExp;

    public void Clear()
    {
        Masters.Clear();
        User.Instance.buffController.DeleteAllBuffsIn((int)table);
    }
}
