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
    public bool nextOccupationOpen;
    public int Pos_x, Pos_y;
    /// <summary>What has happened there, as it was told last.</summary>
    public IReadOnlyList<TradeCityLog> Log = [];

    /// <summary>What the guild that holds the city gains by it.</summary>
    readonly BuffTable m_rewardBuffTable = new((int)eBUFF_CONTENTS_TYPE.BUFF_CITY);

    public NrTradeCityDataInfo? tradeCityData => TableTradeCityInfo.Instance.Get(CityKind);

    /// <summary>Takes over what the server says; names that it leaves out stay.</summary>
    public void SetTradeCity(Fb.TRADECITY city)
    {
        CityKind = city.CityKind;
        PopulationNum = city.PopulationNum;
        eOccupationState = (GameDefine.eTRADECITY_OCCUPATION)city.OccupationState;
        OccupationGuildID = city.OccupationGuildID;
        OccupationTryGuildID = city.OccupationTryGuildID;
        StateStartTime = city.StateStartTime;
        RallyID = city.RallyID;
        OccupationTax = Math.Max(0, city.OccupationTax);
        OccupationGuildFlag = city.OccupationGuildFlag;
        OccupationGuildFlagSymbol = city.OccupationGuildFlagSymbol;
        OccupationFlag = city.OccupationFlag;
        (OccupationTryGuildFlag, OccupationTryGuildFlagSymbol) = (city.OccupationTryGuildFlag, city.OccupationTryGuildFlagSymbol);
        buffedPeaceTime = city.BuffedPeaceTime;
        nextOccupationOpen = city.NextOccupation;
        remainFirstOccupationOpenTime = city.FirstOpenRemainTime;
        OccupationGuildName = Or(city.OccupationGuildName, OccupationGuildName);
        OccupationTryGuildName = Or(city.OccupationTryGuildName, OccupationTryGuildName);
        OccupationGuildMasterName = Or(city.OccupationGuildMasterName, OccupationGuildMasterName);
        OccupationGuildNickName = Or(city.OccupationGuildNickName, OccupationGuildNickName);
        OccupationTryGuildNickName = Or(city.OccupationTryGuildNickName, OccupationTryGuildNickName);

        static string Or(string sent, string known) => sent != "" ? sent : known;
    }

    /// <summary>Whose ships lie in the harbour, as far as the server has told.</summary>
    public readonly List<RallyInfo.Member> Troops = [];

    public bool IsAtWar => eOccupationState is GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_START
        or GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_ACTION;
    public bool IsHeld => OccupationGuildID > 0;
    /// <summary>The alliance whose ships lie in the harbour.</summary>
    public long Inside => OccupationTryGuildID > 0 ? OccupationTryGuildID : OccupationGuildID;
    public bool IsOurs => IsHeld && OccupationGuildID == User.Instance.GUILDID;

    static long Truce => TableConstData.Instance.CONST_CITY_OCCUPATION_BATTLE_WAIT_TIME;

    /// <summary>When the next war begins, or the one that goes on ends. A peace is followed by a short truce, in which fleets gather.</summary>
    public TimeInfo? Stage => eOccupationState switch
    {
        GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_PEACE => Of(buffedPeaceTime + Truce),
        GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_WAIT => Of(Truce, before: buffedPeaceTime),
        GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_ACTION =>
            Of(TableConstData.Instance.CONST_TRADECITY_CAPTURE_KEEP_MINUTE * 60),
        _ => null,
    };

    TimeInfo? Of(long seconds, long before = 0) => StateStartTime > 0 ? new(StateStartTime + seconds, before + seconds) : null;

    /// <summary>What it gives to the alliance that holds it.</summary>
    public string BuffText => PublicUIMethod.MakeBuffString(tradeCityData?.buffElems.FirstOrDefault(), GetRewardBuffLevel());

    public void AttatchBuffsTo(BuffController owner)
    {
        m_rewardBuffTable.Clear();
        if (tradeCityData is { } row)
            m_rewardBuffTable.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(CityKind, (int)eBUFF_OWNERTYPE.CITY, GetRewardBuffLevel(),
                row.buffElems));
        m_rewardBuffTable.SetTag(OccupationGuildID, (int)eBUFF_OWNERTYPE.GUILD);
        owner.AttachToAffectedTable(m_rewardBuffTable);
    }

    public void DetachBuffsFrom(BuffController owner) => owner.DetachFromAffectedTable(m_rewardBuffTable);

    /// <summary>How much the city gives the guild that holds it.</summary>
    public int GetRewardBuffLevel() => CityGift.LevelOf(PopulationNum);
}
