namespace GaleHarbour;

/// <summary>Every level of every learnable skill; the rows of the skill tables enter themselves while they are read.</summary>
public sealed class TableCommonSkillInfo : NrTSingleton<TableCommonSkillInfo>
{
    readonly Dictionary<(int, int), NrCommonSkillDataInfo> _skills = [];

    TableCommonSkillInfo() { }

    public void Clear() => _skills.Clear();

    public void Add(NrCommonSkillDataInfo info)
    {
        if (info.skillKind > 0) _skills[(info.skillKind, info.skillLevel)] = info;
    }

    public NrCommonSkillDataInfo? Get(int kind, int level) => _skills.GetValueOrDefault((kind, level));
}
