namespace GaleHarbour;

/// <summary>One level of something that a guild learns together.</summary>
public abstract class GuildSkillRow : ISetRow, IBuffSource
{
    public int lsKind;
    public short lsLevel;
    /// <summary>How much the guild must have learned already, and how high its fortress must be.</summary>
    public short _researchCount, _fortressLevel;
    /// <summary>Bread, wood, iron and silver.</summary>
    public readonly List<GuildRequireInfo> _requirements = [];
    public int _reqSecond;
    public List<NrBuffElemInfo> buffElems = [];
    public int _category;
    [Refers] public List<ReqParent> reqParents = [];
    public List<INode.Operation> operations = [];

    public List<NrBuffElemInfo> BuffElems => buffElems;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref lsKind).To(ref lsLevel).To(ref _researchCount).To(ref _fortressLevel);
        for (var resource = 0; resource < GUILD_SKILL_NEED_RESOURCE_MAX; resource++)
            cells = cells.Groups<int>(nameof(_requirements), 3, each => _requirements.Add(new(each[0], each[1], each[2])));
        cells.To(ref _reqSecond).To(ref buffElems).To(ref _category).Skip().To(ref reqParents, ref operations);
    }
}
