using System.Globalization;

namespace GaleHarbour;

/// <summary>A skill that is fired by hand: it acts for a while and then cools down. Times are the game server's.</summary>
public sealed class ActiveSkill(int kind)
{
    public enum ACTIVE_SKILL_STATE { LOCK, ONCOOLDOWN, READY, ONACTIVE }

    public int Kind => kind;
    public int Level { get; private set; }
    public long StartTime { get; private set; }
    public long ExpireTime { get; private set; }
    /// <summary>How long it cools down after it has ended.</summary>
    public long CooldownTime { get; private set; }

    static long Now => ServerClock.Now;

    public void Update(int level, long starttime, long expiretime, long cooldowntime)
    {
        Level = level;
        StartTime = starttime;
        ExpireTime = expiretime;
        CooldownTime = cooldowntime;
    }

    public ACTIVE_SKILL_STATE State()
    {
        var now = Now;
        return Level < 1 ? ACTIVE_SKILL_STATE.LOCK
            : now >= ExpireTime && now <= ExpireTime + CooldownTime ? ACTIVE_SKILL_STATE.ONCOOLDOWN
            : now >= StartTime && now <= ExpireTime ? ACTIVE_SKILL_STATE.ONACTIVE : ACTIVE_SKILL_STATE.READY;
    }

    public bool OnActive() => State() == ACTIVE_SKILL_STATE.ONACTIVE;
    public bool OnCooldown() => State() == ACTIVE_SKILL_STATE.ONCOOLDOWN;
    public bool CanUse() => State() == ACTIVE_SKILL_STATE.READY;

    // Seconds left; below 0 it is over
    public long RemainCooldown() => ExpireTime + CooldownTime - Now;
    public long ActiveTime() => ExpireTime - Now;

    public string DescString() => ActiveSkillManager.RowOf(kind) is { } row
        ? string.Format(CultureInfo.InvariantCulture, Text(row.TreasureSetComment), row.SkillValue(Level).FirstOrDefault(""))
        : "";
}
