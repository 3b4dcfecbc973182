namespace GaleHarbour;

// Research and skills, rallies, and the trade cities that the guild holds.
public sealed partial class Guild
{
    /// <summary>What the guild has researched and holds, for its members.</summary>
    public BuffController buffController { get; } = new(0, (int)eBUFF_OWNERTYPE.GUILD);
    /// <summary>The guild's running skills as they act on the player.</summary>
    public BuffController activeBuffController { get; } = new(0, (int)eBUFF_OWNERTYPE.USER);

    readonly List<int> _occupationCityKindList = [];

    /// <summary>The prices that members have told.</summary>
    public readonly QuoteBook Quotes = new();

    public void SetSkill(int kind, int level, int state) => Pending.Do();
    public void DisableCategory(int category, int kind) => Pending.Do();
    public int GetCurrentOpenSkillCount(int category) => Pending.Value<int>();
    public int GetCurrentOpenBuffSkillCount(int category) => Pending.Value<int>();

    public void AddBattleReport(Fb.GS_GUILD_BATTLE_REPORT_ACK ack) => Pending.Do();
    public void AddBattleReport(Fb.GUILD_BATTLE_REPORT report) => Pending.Do();
    public void RefreshBattleReport(Fb.GUILD_BATTLE_REPORT report) => Pending.Do();
    public bool DeleteBattleReport(Fb.GUILD_BATTLE_REPORT report) => Pending.Value<bool>();
    public List<long> GetUserRallyWaitList(long leaderID) => Pending.Value<List<long>>([]);
    public int GetRallyCount() => Pending.Value<int>();

    public int GetTradeQuotesUploadCount() => Pending.Value<int>();

    public List<int> GetOccupationCityList() => _occupationCityKindList;
    public bool IsOccupationCity(int cityKind) => _occupationCityKindList.Contains(cityKind);
    public int GetOccupationCityNum() => _occupationCityKindList.Count;
    public void AddOccupationCityKind(int cityKind) => Pending.Do();
    public void RemoveOccupationCityKind(int cityKind) => _occupationCityKindList.Remove(cityKind);
    public void ClearOccupationCityList() => _occupationCityKindList.Clear();
    public void RefreshOccupationRewardBuffs() => Pending.Do();
    public int GetOccupyTradecityLimit() => Pending.Value<int>();
    public int GetCityConqueredCount() => Pending.Value<int>();
    public void SetTradeCityConquestInfo(long bits) => Pending.Do();
}
