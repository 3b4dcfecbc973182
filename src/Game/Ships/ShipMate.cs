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

    public NrShipMateInfo? Row => TableShipMateInfo.Instance.Get(mateKind);
    List<NrShipMateExpInfo> Steps => Row is { } row ? TableShipMateExpInfo.Instance.GetByKind(row.mateExpTableKind) ?? [] : [];

    /// <summary>Makes it a fully grown sample of its kind.</summary>
    public void SetMateDummyInfo()
    {
        mateID = 0;
        appearTime = 0;
        lastAppearTime = 0;
        exp = 0;
        shipID = 0;
        lastBatchTime = 0;
        levelUpTime = 0;
        greetingTime = 0;
        appearType = eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_NONE;
        lastAppearType = eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_NONE;
        borderType = 0;
        greetingFlag = 0;
        level = Row is { } row ? TableShipMateExpInfo.Instance.GetMaxLevel(row.mateExpTableKind) : 1;
        int Grown(int index) =>
            Row?.mateSkillUID.ElementAtOrDefault(index) is > 0 and var skill ? TableSkillDetailInfo.Instance.GetMaxLevel((int)skill) : 1;
        skillLevel00 = Grown(0);
        skillLevel01 = Grown(1);
        skillLevel02 = Grown(2);
        skillLevel03 = Grown(3);
        skillLevel04 = Grown(4);
    }

    public int GetTear() => Row?.mateGrade ?? 0;
    /// <summary>What the step to the next level takes; 0 at the last one.</summary>
    public long GetRequireNextExp() => Steps.Find(step => step.mateLevel == level + 1)?.needExp ?? 0;
    public long GetExpInCurrentLevel() =>
        Steps is { Count: > 0 } steps ? exp - steps.Where(step => step.mateLevel <= level).Sum(step => step.needExp) : 0;
    public bool IsMaxLevel() => GetRequireNextExp() < 1;

    public int GetSkillLevel(long skillKind) => Row?.mateSkillUID.IndexOf(skillKind) switch
    {
        0 => skillLevel00, 1 => skillLevel01, 2 => skillLevel02, 3 => skillLevel03, 4 => skillLevel04, _ => 0,
    };

    /// <summary>The gifts in the player's bag are enough for the next level.</summary>
    public bool CanLevelUp()
    {
        var missing = GetRequireNextExp() - GetExpInCurrentLevel();
        if (IsMaxLevel() || missing < 1
            || TableShipMateGiftInfo.Instance.Get(mateKind, level) is not { giftItems.Count: > 0, addExp: > 0 } gift) return false;
        long gifts = NavigatorGift.Count(gift, missing);
        return gift.giftItems.TrueForAll(item => Inventory.Instance.IsItemEnough(item.kind, gifts * item.num));
    }
}
