/*
 * Keeps the six growth levels of one piece of equipment in an array that is never replaced, only
 * overwritten. Clear, both Set methods and Clone rely on this, so two objects never share their
 * levels.
 */
namespace PROTOCOL.COMMON;

/// <summary>Growth levels redistributed over one piece of equipment.</summary>
public sealed class EQUIPMENT_DISTRIBUTE_INFO
{
    public long EquipID;
    public readonly short[] GrowingLv = new short[6];

    public void Clear()
    {
        EquipID = 0;
        Array.Clear(GrowingLv);
    }

    public void Set(EQUIPMENT_DISTRIBUTE_INFO other)
    {
        EquipID = other.EquipID;
        // Copies the numbers, not the reference, which is what makes Clone independent of its
        // source.
        other.GrowingLv.CopyTo(GrowingLv, 0);
    }

    public void Set(Fb.EQUIP_GROW_DISTRIBUTE table)
    {
        EquipID = table.EquipID;
        for (var i = 0; i < GrowingLv.Length; i++) GrowingLv[i] = table.GrowingLv[i];
    }

    public EQUIPMENT_DISTRIBUTE_INFO Clone()
    {
        var copy = new EQUIPMENT_DISTRIBUTE_INFO();
        copy.Set(this);
        return copy;
    }
}
