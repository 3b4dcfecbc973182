namespace GaleHarbour;

/// <summary>The state of one trade city.</summary>
public sealed class TradeCity
{
    public int CityKind;
    public GameDefine.eTRADECITY_OCCUPATION eOccupationState;
    public long OccupationGuildID, OccupationTryGuildID, StateStartTime, RallyID;
    public string OccupationGuildName = "", OccupationTryGuildName = "", OccupationGuildMasterName = "";
    public string OccupationGuildNickName = "", OccupationTryGuildNickName = "";
    /// <summary>In percent, set by the guild that holds the city.</summary>
    public int OccupationTax;
    public int OccupationGuildFlag, OccupationTryGuildFlag, OccupationFlag;
    public short OccupationGuildFlagSymbol, OccupationTryGuildFlagSymbol;
    public long PopulationNum, buffedPeaceTime, remainFirstOccupationOpenTime;
    public bool nextOccupationOpen, isJointBattle;
    public int Pos_x, Pos_y;
}
