namespace GaleHarbour;

/// <summary>A battle that the player has fought, or an ally has shown.</summary>
public sealed class MailTitle_Battle : IMailTitle
{
    /// <summary>What is said of a victory and of a defeat.</summary>
    static readonly Dictionary<eBATTLE_TYPE, (string Won, string Lost)> _outcomes = new()
    {
        [eBATTLE_TYPE.CITY_ATTACK] = ("UI_MAIL_CITY_ATTACK_SUCCESS", "UI_MAIL_CITY_ATTACK_FAILED"),
        [eBATTLE_TYPE.CITY_DEFENCE] = ("UI_MAIL_CITY_DEFENCE_SUCCESS", "UI_MAIL_CITY_DEFENCE_FAILED"),
        [eBATTLE_TYPE.RESOURCE_ATTACK] = ("UI_MAIL_RESOURCE_OCCUPY_SUCCEED_TITLE", "UI_MAIL_RESOURCE_OCCUPY_FAILED_TITLE"),
        [eBATTLE_TYPE.RESOURCE_DEFENCE] = ("UI_MAIL_RESOURCE_DEFENCE_SUCCEED_TITLE", "UI_MAIL_RESOURCE_DEFENCE_FAILED_TITLE"),
        [eBATTLE_TYPE.TRADECITY_ATTACK] = ("UI_MAIL_TRADE_OCCUPY_SUCCEED_TITLE", "UI_MAIL_TRADE_OCCUPY_FAILED_TITLE"),
        [eBATTLE_TYPE.TRADECITY_DEFENCE] = ("UI_MAIL_TRADE_DEFENCE_SUCCEED_TITLE", "UI_MAIL_TRADE_DEFENCE_FAILED_TITLE"),
        [eBATTLE_TYPE.STORY_ATTACK] = ("UI_MAIL_CITY_ATTACK_SUCCESS", "UI_MAIL_CITY_ATTACK_FAILED"),
        [eBATTLE_TYPE.STORY_DEFENCE] = ("UI_MAIL_CITY_DEFENCE_SUCCESS", "UI_MAIL_CITY_DEFENCE_FAILED"),
        [eBATTLE_TYPE.BATTLEGROUND_ATTACK] = ("UI_MAIL_BATTLEGROUND_ATTACK_SUCCESS", "UI_MAIL_BATTLEGROUND_ATTACK_FAILED"),
        [eBATTLE_TYPE.BATTLEGROUND_DEFENCE] = ("UI_MAIL_BATTLEGROUND_DEFENCE_SUCCESS", "UI_MAIL_BATTLEGROUND_DEFENCE_FAILED"),
        [eBATTLE_TYPE.GUILDOBJECT_ATTACK] = ("UI_MAIL_HOUSE_ATTACK_SUCCESS", "UI_MAIL_HOUSE_ATTACK_FAILED"),
        [eBATTLE_TYPE.GUILDOBJECT_DEFENCE] = ("UI_MAIL_RESOURCE_DEFENCE_SUCCEED_TITLE", "UI_MAIL_RESOURCE_DEFENCE_FAILED_TITLE"),
        [eBATTLE_TYPE.TORPEDO] = ("UI_MAIL_REPORT_MONSTER_STINGRAY_ATTACK_SUCCESS", "UI_MAIL_REPORT_MONSTER_STINGRAY_DAMAGE"),
        [eBATTLE_TYPE.GUILD_BATTLEGROUND_ATTACK] =
            ("UI_MAIL_GUILD_BATTLEGROUND_ATTACK_SUCCESS", "UI_MAIL_GUILD_BATTLEGROUND_ATTACK_FAILED"),
        [eBATTLE_TYPE.GUILD_BATTLEGROUND_DEFENSE] =
            ("UI_MAIL_GUILD_BATTLEGROUND_DEFENCE_SUCCESS", "UI_MAIL_GUILD_BATTLEGROUND_DEFENCE_FAILED"),
    };

    static readonly string[] _difficulties = ["", "", "_HARD", "_NIGHTMARE"];

    public readonly JsonBattleTitle titleInfo;

    public MailTitle_Battle(Fb.MAILTITLE record) : base(record) => titleInfo = MailJson.Read<JsonBattleTitle>(jsonTitle) ?? new();

    public override eBATTLE_TYPE subtype => (eBATTLE_TYPE)titleInfo.BattleType;
    public bool IsAttacker => subtype.IsAttacker();

    protected override void Compose()
    {
        if (subtype == eBATTLE_TYPE.TOWEROFCHALLENGE)
        {
            if (TowerStage is var (difficulty, number))
                title = Fill($"UI_ABYSSAL_CAVE_STAGE_{(titleInfo.IsWin ? "SUCCEED" : "FAIL")}{_difficulties.ElementAtOrDefault(difficulty)}", number);
            if (Floor is { } floor) summary = Text(floor.Name);
            return;
        }
        if (!_outcomes.TryGetValue(subtype, out var keys)) return;
        title = Fill(titleInfo.IsWin ? keys.Won : keys.Lost, Place);
        summary = Other ?? summary;
    }

    /// <summary>The floor of the tower, counted within its difficulty.</summary>
    public (int Difficulty, int Number)? TowerStage => Floor is { } stage ? (stage.Difficulty,
        stage.Kind - TableTowerOfChallengeInfo.Instance.GetFirstStageKind(stage.Season, stage.Difficulty) + 1) : null;

    NrTowerOfChallengeInfo? Floor =>
        TableTowerOfChallengeInfo.Instance.Get(User.Instance.Tower.TowerOfChallengeSeason, titleInfo.TradeCityKind);

    object[] Place => subtype switch
    {
        eBATTLE_TYPE.RESOURCE_ATTACK or eBATTLE_TYPE.RESOURCE_DEFENCE =>
            [PublicUIMethod.GetBuildingLevelString(titleInfo.ResourceLevel),
                ((eRESOURCE_TYPE)titleInfo.ResourceType).GetResourceTypeName()],
        eBATTLE_TYPE.GUILDOBJECT_ATTACK or eBATTLE_TYPE.GUILDOBJECT_DEFENCE =>
            [PublicUIMethod.GuildName(titleInfo.GuildName), NameOfGuildBuilding(titleInfo.GuildBuildKind)],
        _ => [],
    };

    /// <summary>Who fought on the other side; null when nothing is known of him.</summary>
    string? Other
    {
        get
        {
            var about = titleInfo;
            var said = IsAttacker || subtype == eBATTLE_TYPE.TORPEDO && about.IsWin
                ? "UI_MAIL_BATTLE_REPORT_DEFENDER" : "UI_MAIL_BATTLE_REPORT_ATTACKER";
            string Against(string name, string level) => Fill(said, level, name);
            string Guarded(string name, int level) => Against(name, PublicUIMethod.GetBuildingLevelString(level));
            switch (subtype)
            {
                case eBATTLE_TYPE.RESOURCE_ATTACK when about.LordName == "": return Guarded(Text("EMPIRE_GUARD"), about.CastleLevel);
                case eBATTLE_TYPE.RESOURCE_DEFENCE when about.LordName == "": return Text("UI_MAIL_RESOURCE_DEFEND_EMPIRE_GUARD");
                case eBATTLE_TYPE.STORY_ATTACK or eBATTLE_TYPE.STORY_DEFENCE:
                    return int.TryParse(about.LordName, out var kind) && TableFieldIsleInfo.Instance.Get(kind) is { } isle
                        ? Guarded(PublicUIMethod.MergeGuildAndLrodName(about.GuildName, Text(isle.name)), IsAttacker ? about.CastleLevel
                            : isle.level) : null;
                case eBATTLE_TYPE.BATTLEGROUND_ATTACK or eBATTLE_TYPE.BATTLEGROUND_DEFENCE
                    or eBATTLE_TYPE.GUILD_BATTLEGROUND_ATTACK or eBATTLE_TYPE.GUILD_BATTLEGROUND_DEFENSE when about.LordName != "":
                    return about.ServerID == User.Instance.m_ServerID
                        ? Fill("UI_BATTLEFIELD_MAIL_TITLE_HERE", NameOf(about.GuildName, about.LordName))
                        : Fill("UI_BATTLEFIELD_MAIL_TITLE", PublicUIMethod.GetServerName(about.ServerID),
                            NameOf(about.GuildName, about.LordName));
                case eBATTLE_TYPE.TRADECITY_ATTACK when TableTradeCityInfo.Instance.Get(about.TradeCityKind) is { } city
                    && about.LordName == Text(city.Name): return Guarded(about.LordName, about.CastleLevel);   // its citizens
                default: return about.LordName == "" ? null
                    : Against(NameOf(about.GuildName, about.LordName), LevelOf(about.LordName, about.CastleLevel));
            }
        }
    }
}
