namespace GaleHarbour;

/// <summary>The masters of one owner; their levels are buffs of the player.</summary>
public sealed class MasterContainer
{
    public List<Master> Masters { get; } = [];

    public Master? GetMaster(int masterKind) => Masters.Find(master => master.Kind == masterKind);
    public short GetMasterLevel(int masterKind) => GetMaster(masterKind)?.Level ?? 0;
    public void UpdateMaster(int masterKind, int level, long exp, bool updateBuffNow, long startGameTime = 0, long expireGameTime = long.MaxValue) => Pending.Do();
    public void RemoveMaster(int masterKind) => Pending.Do();
    public void UpdateBuff() => Pending.Do();
    public void Clear() => Pending.Do();
}
