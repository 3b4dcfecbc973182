namespace GaleHarbour;

/// <summary>What a master gives at a level, as players read it: to them, and lent to an ally.</summary>
public readonly record struct MasterLevelBuffs(string Own, string Lent)
{
    public static MasterLevelBuffs Of(int masterKind, short level)
    {
        var reward = TableMasterInfo.Instance.Get(masterKind, (short)(level - 1))?.LevelInfo.Reward;
        string Say(List<int>? buffs) => string.Join('\n', (buffs ?? []).Select(uid =>
            PublicUIMethod.MakeBuffString(TableBuffElemInfo.Instance.Get(uid), level)).Where(text => text != ""));
        return new(Say(reward?.Buffs), Say(reward?.GuildBuffs));
    }
}
