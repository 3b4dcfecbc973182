namespace GaleHarbour;

// The trade cities that the guild holds, and the prices that its members tell.
public sealed partial class Guild
{
    /// <summary>The city that counts for each group: of several that give the same, only the best.</summary>
    readonly Dictionary<int, TradeCity> _dicBuffAppliedCity = [];
    readonly List<int> _occupationCityKindList = [];

    /// <summary>The prices that members have told.</summary>
    public readonly QuoteBook Quotes = new();
    public GuildWorks Works { get; } = new();
    public GuildBattles Battles { get; } = new();
    public GuildBoard Board { get; } = new();

    /// <summary>Cities whose prices the player has seen later than the guild.</summary>
    public int GetTradeQuotesUploadCount() => Quotes.ByKind.Count(city =>
        User.Instance.Trade.Quotes.GetQuotesTradingCityInfo(city.CityKind) is { } own && city.RefreshTime < own.RefreshTime);

    public List<int> GetOccupationCityList() => _occupationCityKindList;
    public bool IsOccupationCity(int cityKind) => _occupationCityKindList.Contains(cityKind);
    public int GetOccupationCityNum() => _occupationCityKindList.Count;
    /// <summary>Counted from 1; -1 when there are not so many.</summary>
    public int GetOccupationCityKind(int index) =>
        index < 1 || index > _occupationCityKindList.Count ? -1 : _occupationCityKindList[index - 1];
    public void RemoveOccupationCityKind(int cityKind) => _occupationCityKindList.Remove(cityKind);
    public void ClearOccupationCityList() => _occupationCityKindList.Clear();
    public void AddOccupationCityKind(int cityKind)
    {
        if (!IsOccupationCity(cityKind)) _occupationCityKindList.Add(cityKind);
    }

    /// <summary>All at once, as the server lists them, with the free city.</summary>
    public void SetOccupationCities(IEnumerable<int> cityKinds)
    {
        ClearOccupationCityList();
        foreach (var kind in cityKinds.Where(kind => TableTradeCityInfo.Instance.Get(kind) != null)) AddOccupationCityKind(kind);
        RefreshOccupationRewardBuffs();
    }

    public int GetOccupyTradecityLimit() => (int)BuffAssistant.GetTotalOnGuild_U(TableConstData.Instance.CONST_TRADECITY_STAT_CAPTURE_COUNT,
        eBUFF_STAT_KIND.GUILD_AMOUNT_MAXOCCUPY_CITY);
    public bool CheckOccupyTradecityLimit() => GetOccupationCityNum() < GetOccupyTradecityLimit();

    public bool CheckAppliedCityBuff(int cityKind) => _dicBuffAppliedCity.Values.Any(city => city.CityKind == cityKind);

    public void RefreshOccupationRewardBuffs()
    {
        DetachOccupationRewardBuff();
        var held = _occupationCityKindList.Select(User.Instance.Trade.GetTradeCity).OfType<TradeCity>()
            .Where(city => city.tradeCityData != null);
        foreach (var (best, _) in CityGift.Counted(held.Select(city => (city.tradeCityData!, city.PopulationNum))))
            _dicBuffAppliedCity[best.AffectedGroup] = User.Instance.Trade.GetTradeCity(best.Kind)!;
        foreach (var city in _dicBuffAppliedCity.Values) city.AttatchBuffsTo(buffController);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.GuildInfoUpdated, 0);   // prices of the port change with them
    }

    public void DetachOccupationRewardBuff()
    {
        foreach (var city in _dicBuffAppliedCity.Values) city.DetachBuffsFrom(buffController);
        _dicBuffAppliedCity.Clear();
    }

    // ---- cities that the guild has ever conquered

    static long Bit(int cityKind) => 1L << (cityKind - 1);
    public void SetTradeCityConquestInfo(long bits) => m_TradeCityConquestInfo = bits;
    public bool IsCityConquered(int cityKind) => (m_TradeCityConquestInfo & Bit(cityKind)) != 0;
    public void AddCityConquestInfo(int cityKind) => m_TradeCityConquestInfo |= Bit(cityKind);

    public int GetCityConqueredCount() => FieldMapManager.Get(FieldType.PVP)?.fMap.Ports.Keys.Count(kind =>
        TableTradeCityInfo.Instance.Get(kind) is { Type: 1 } && User.Instance.Trade.GetTradeCity(kind) != null && IsCityConquered(kind))
            ?? 0;
}
