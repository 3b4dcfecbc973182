namespace GaleHarbour;

/// <summary>What a ship does in a turn, and what happens to her without another's shot.</summary>
public sealed class FireDirectData
{
    /// <summary>What the ship does to herself.</summary>
    public readonly List<DamageMeFireData> damageMeData = [];
    public readonly List<BattleDotBuffInfo> fDotBuff = [];
    public readonly List<BattleDirectSkillInfo> fDirSkill = [];
    /// <summary>Whether a stun began, goes on or ended, and whether it ended.</summary>
    public bool isTakeCC, isRemoveCC;
    /// <summary>The ships at which she fires, and those whose hits she answers; each once.</summary>
    public readonly List<long> targetID = [], cntAttTargetID = [];
    /// <summary>How many shots cost gunpowder, and how much gunpowder she gains.</summary>
    public int decPowerderNum, allPowerderNum;

    public void FiresAt(List<long> ships) => AddNew(targetID, ships);
    public void Answers(List<long> ships) => AddNew(cntAttTargetID, ships);

    static void AddNew(List<long> known, List<long> ships)
    {
        foreach (var ship in ships)
            if (!known.Contains(ship)) known.Add(ship);
    }
}
