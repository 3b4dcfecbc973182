namespace GaleHarbour;

/// <summary>What works for an alliance just now: the cities that it holds, and the skills that its members profit from.</summary>
public sealed class GuildLivePageDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Confirm, Label_Title, Scroll_Position_OccupiedInfo, Grid_OccupiedInfo, Scroll_Position_SkillInfo,
        Grid_SkillInfo, Label_None, Label_OnlyBest,
    }

    Rows<TradeCity> _cities = null!;
    Rows<ActiveSkill> _skills = null!;
    long _guild;

    static bool IsMine(long guild) => guild == User.Instance.GUILDID;

    /// <summary>Cities whose prices and people an alliance has a say in.</summary>
    public static TradeCity[] CitiesOf(long guild) => [.. TableTradeCityInfo.Instance.GetAll().Keys.Select(User.Instance.Trade.GetTradeCity)
        .OfType<TradeCity>().Where(city => city.IsHeld && city.OccupationGuildID == guild && city.tradeCityData != null)];

    static ActiveSkill[] SkillsOf(long guild) => !IsMine(guild) ? []
        : [.. GuildManager.Instance.GetAppliedGuildBuffs().Where(skill => ServerClock.Left(skill.ExpireTime) > 0)];

    public static bool Has(long guild) => CitiesOf(guild).Length + SkillsOf(guild).Length > 0;

    public static void OpenOf(long guild) => UIFormManager.Instance.OpenUIForm<GuildLivePageDlg>()?.Set(guild);

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];

    public override void BindUIControls()
    {
        _cities = BindList<GridItem_Occupy, TradeCity>(Components.Grid_OccupiedInfo);
        _skills = BindList<GridItem_Skill, ActiveSkill>(Components.Grid_SkillInfo);
    }

    void Set(long guild)
    {
        _guild = guild;
        SetText(Components.Label_Title, Text(IsMine(guild) ? "UI_GUILD_LIVE_OURS" : "UI_GUILD_LIVE_THEIRS"));
        Refresh();
        Call(Tick, 1, 1);
    }

    public override void Refresh()
    {
        const int MostCities = 5, MostSkills = 4;
        if (_guild == 0) return;
        var (cities, skills) = (CitiesOf(_guild), SkillsOf(_guild));
        SetActive(Components.Scroll_Position_OccupiedInfo, cities.Length > 0);
        SetActive(Components.Scroll_Position_SkillInfo, skills.Length > 0);
        SetActive(Components.Label_OnlyBest, cities.GroupBy(city => city.tradeCityData!.AffectedGroup).Any(same => same.Count() > 1));
        SetActive(Components.Label_None, cities.Length + skills.Length == 0);
        _cities.SetFitting(cities, MostCities);
        _skills.SetFitting(skills, MostSkills);
        Node.Get<Cell>()?.Lay();
    }

    void Tick()
    {
        if (SkillsOf(_guild).Length == _skills.Count) _skills.RefreshRows();
        else Refresh();   // one has run out
    }
}
