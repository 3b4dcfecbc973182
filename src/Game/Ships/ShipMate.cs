namespace GaleHarbour;

/// <summary>One navigator; of kinds that the player does not own there is one with id 0.</summary>
public sealed class ShipMate
{
    public long mateID { get; set; }
    public int mateKind { get; set; }
    public long appearTime { get; set; }
    public eMATE_EMPLOY_TYPE appearType { get; set; }
    public long lastAppearTime { get; set; }
    public eMATE_EMPLOY_TYPE lastAppearType { get; set; }
    public long exp { get; set; }
    /// <summary>The ship it serves on; 0 when on none.</summary>
    public long shipID { get; set; }
    public int borderType { get; set; }
    public long lastBatchTime { get; set; }
    public long levelUpTime { get; set; }
    public int level { get; set; }
    public short greetingFlag { get; set; }
    public long greetingTime { get; set; }
    public int skillLevel00 { get; set; }
    public int skillLevel01 { get; set; }
    public int skillLevel02 { get; set; }
    public int skillLevel03 { get; set; }
    public int skillLevel04 { get; set; }

    public void SetBatchShip(long shipID, long batchTime) => (this.shipID, lastBatchTime) = (shipID, batchTime);
    public void ClearBatchShip() => shipID = 0;
    public bool IsGreeting() => greetingFlag != 0;
    public void SetGreeting(int flag, long time) => (greetingFlag, greetingTime) = ((short)flag, time);
    public int GetLevel() => level;

    /// <summary>Makes it a fully grown sample of its kind.</summary>
    public void SetMateDummyInfo() => Pending.Do();
    public int GetTear() => Pending.Value<int>();
    public long GetRequireNextExp() => Pending.Value<long>();
    public long GetExpInCurrentLevel() => Pending.Value<long>();
    public int GetSkillLevel(long skillKind) => Pending.Value<int>();
}
