/*
 * Copies the casualty counters of a mail table into plain fields, so that they no longer depend on
 * the received buffer.
 */
namespace PROTOCOL.COMMON;

/// <summary>What a battle has cost a side.</summary>
public sealed class BATTLE_KILLCOUNT
{
    public int KillShipCount, KillSoldierCount, DeadShipCount, DeadSoldierCount, InjuriedCount, SurvivedCount, PowCount, CaveCount;

    public BATTLE_KILLCOUNT() { }

    public BATTLE_KILLCOUNT(Fb.MAIL_KILLCOUNT? count)
    {
        // A mail without this table leaves the counts at 0, just as the empty constructor does.
        if (count == null) return;
        KillShipCount = count.KillShipCount;
        KillSoldierCount = count.KillSoldierCount;
        DeadShipCount = count.DeadShipCount;
        DeadSoldierCount = count.DeadSoldierCount;
        InjuriedCount = count.InjuriedCount;
        SurvivedCount = count.SurvivedCount;
        (PowCount, CaveCount) = (count.PowCount, count.CaveCount);
    }
}
