/*
 * Holds what one research level requires and gives, filled from a row by SetData, which also
 * enters the level in TableCommonSkillInfo. The required buildings can be asked for by kind
 * through NeedBuilding, on which needRoyalSocietyLevel rests. Within makes a reduced copy for a
 * castle limit, so the row in the table keeps its full requirements.
 */
namespace GaleHarbour;

/// <summary>One level of a research: what the next one takes, and what this one gives.</summary>
public sealed class NrRoaySocietyDataInfo : ISetRow, IBuffSource
{
    public int _kind;
    public short _level, _category;
    [Refers] public List<ReqParent> _reqReserches = [];
    public List<INode.Operation> _operations = [];
    public List<ReqBuilding> _reqBuildings = [];
    public List<NrBuffElemInfo> buffElems = [];
    public long _reqBread, _reqWood, _reqIron, _reqSilver, _reqTime;
    public int _battlePower;
    public List<ReqItem> _reqItems = [];

    public enum Group { NONE, ARMY = 1, RESOURCE = 3, MANAGEMENT = 5, BATTLE = 7, FLEET = 20, ADVANCED = 30, ARMY2 = 40, FLEET2 = 50 }

    /// <summary>These groups have so many levels that nobody sees their end.</summary>
    public static bool IsHigh(int group) => (Group)group is Group.ARMY2 or Group.FLEET2;

    public List<NrBuffElemInfo> BuffElems => buffElems;

    public void SetData(Row row)
    {
        // The calls follow the order of the columns, so a new column has to be read at its own
        // place in the chain.
        row.Cells()
            .To(ref _kind).To(ref _level).To(ref _category).To(ref _reqReserches, ref _operations).To(ref _reqBuildings)
            .To(ref buffElems).To(ref _reqBread).To(ref _reqWood).To(ref _reqIron).To(ref _reqSilver).To(ref _reqTime)
            .To(ref _battlePower).Pairs(ref _reqItems, (kind, count) => new(kind, count), Bad.IsZero);
        // This has to follow the reading, because kind and level form the key there; a later row
        // with the same pair replaces the earlier one.
        TableCommonSkillInfo.Instance.Add(new(_kind, _level, SKILL_ROYALSOCIETYSKILL_KIND));
    }

    public int needRoyalSocietyLevel => NeedBuilding(KIND_BUILD_ROYALSOCIETY, out var level) ? level : 0;

    public bool NeedBuilding(int kind, out int level)
    {
        // Find gives a default ReqBuilding, with kind 0 and level 0, when nothing matches. For a
        // nonzero kind the comparison below then returns false, and level is 0.
        var building = _reqBuildings.Find(building => building._buildingKind == kind);
        level = building._buildingLevel;
        return building._buildingKind == kind;
    }

    /// <summary>The same level without buildings that cannot stand yet.</summary>
    public NrRoaySocietyDataInfo Within(int limitLevel)
    {
        // The clone is shallow and shares its other lists with this row, so they must not be
        // changed through the copy. The buildings get a new list: with limit 30, a building of
        // level 25 stays and one of level 31 goes.
        var copy = (NrRoaySocietyDataInfo)MemberwiseClone();
        copy._reqBuildings = _reqBuildings.FindAll(building => building._buildingLevel <= limitLevel);
        return copy;
    }
}
