namespace GaleHarbour;

/// <summary>After tries in vain a smith asks less for a piece, for a while.</summary>
public sealed class EquipEnchantManager : NrTSingleton<EquipEnchantManager>
{
    public readonly record struct EquipReforgeBuff(int Kind, long ExpireTime, int Count)
    {
        public long Left => Kind > 0 ? ServerClock.Left(ExpireTime) : 0;
    }

    readonly Dictionary<long, EquipReforgeBuff> _buffs = [];

    EquipEnchantManager() { }

    public void Add(Fb.EQUIP_REFORGE_BUFF? buff)
    {
        if (buff != null) _buffs[buff.EquipID] = new(buff.BuffKind, buff.ExpireTime, buff.Count);
    }

    public EquipReforgeBuff Get(long equipID) => _buffs.GetValueOrDefault(equipID);
}
