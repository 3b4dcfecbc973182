namespace GaleHarbour;

/// <summary>The player as the server last reported them: identity, standing, and everything they own.</summary>
public sealed partial class User : NrTSingleton<User>
{
    public enum IntroStatus { NONE, MOVIE, PORTRAIT }
    public enum TutorialStep { Intro, Tansy }

    public event Action<eRESOURCE_TYPE, long, long>? onChangeResource;

    // Identity and login
    public long UID { get; private set; }
    public long UserSN { get; set; }
    public string CharName { get; set; } = "";
    public string ServerAddressIP { get; set; } = "";
    public string kestroEncUserKey { get; set; } = "";
    /// <summary>2 to 4 block chat, 5 blocks the login.</summary>
    public int BlockMode { get; set; }
    public long UnblockDate { get; set; }
    public int m_ServerType, m_ServerID;
    public bool m_FirstEnterServer = true;
    public bool IsTerritoryLoadingComplete { get; set; } = true;
    public bool m_returnAccount, m_sleepAccount;
    public long m_sleepExpireDate;
    public int FriendSupportRewardCount { get; set; }
    public int FriendActivityRewardCount { get; set; }

    // Standing
    public int Level { get; set; }
    public long Exp { get; set; }
    public int MasterLevel { get; set; }
    public int VipExp { get; set; }
    public short KillMonsterLevel { get; set; }
    public short KillMerchantLevel { get; set; }
    public int Fame { get; set; }
    public int Score { get; set; }
    public long GuardTime { get; set; }
    public int _tempPoint;
    public int m_IsleRankEffectKind, m_rankShipEffectKind;
    public long SeasonEventFreeItemRewardedTime { get; set; }
    public long TutorialStatus;
    /// <summary>The port sails: its place on the sea map is that of the port model.</summary>
    public bool IsAssaulting { get; set; }

    // What the player owns
    public UserAssetsHandler assets { get; } = new();
    public Lord LORD { get; } = new();
    /// <summary>The player's buffs, a table for each content that gives some.</summary>
    public BuffController buffController { get; } = new(0, (int)eBUFF_OWNERTYPE.USER);
    /// <summary>What they make of his ships, his men and his port in a fight.</summary>
    public LordStrength Strength => new(UID, GUILDID, buffController.afftectedTable);
    public GAMBLE_DATA GambleData { get; set; } = new();
    public MasterContainer MasterContainer { get; } = new(eBUFF_CONTENTS_TYPE.BUFF_MASTER);
    public MasterContainer SupportedMasters { get; } = new(eBUFF_CONTENTS_TYPE.BUFF_MASTER_SUPPORTED);
    public MailBox mailBox { get; } = new();
    public DailyPoint DPoint = new();
    public EventBook Events { get; } = new();
    public Discounts Discounts => Events.Discounts;
    public OwnShips Ships { get; } = new();
    public Navigators Navigators { get; } = new();
    public TradeBook Trade { get; } = new();
    public LimitCounts Limits { get; } = new();
    public MarchBook Marches { get; } = new();
    public StoryState Story { get; } = new();
    public ChallengeTower Tower { get; } = new();
    public DailyBonus DailyBonus { get; } = new();
    public Presets Presets { get; } = new();
    public ProtectionLogs ProtectionLogs { get; } = new();
    public ReservedFocus Focus { get; } = new();
    public RSSkillTree rsSkillTree { get; } = new();
    public EndlessSkillTree endlessSkillTree { get; } = new();
    /// <summary>One tree for each preset.</summary>
    public LordSkillTree[] lordSkillTree { get; } = [new(0), new(1), new(2), new(3)];
    public Hospital Hospital_ { get; } = new();
    public POWCamp POWCamp_ { get; } = new();
    public Cave Cave_ { get; } = new();
    public RumManage RumManage { get; } = new();
    public SeaOfDeathSeason m_SeaOfDeathSeasonInfo = new();
    public VipInfo vipInfo = new();

    public long Bread => assets.bread;
    public long Wood => assets.wood;
    public long Silver => assets.silver;
    public long Gold => assets.gold;
    public long HonorPoint => assets.honor;
    public long Iron => 0;

    // Guild and company
    public long GUILDID { get => m_guildID >= 1 ? m_guildID : GuildManager.Instance.GetGuildID(); set => m_guildID = value; }
    public byte GuildMemberRank { get => (byte)GuildManager.Instance.GetGuild().GetGuildRank(); set =>
        GuildManager.Instance.GetGuild().SetGuildRank(value); }
    public bool HasGuild() => GUILDID != 0;
    /// <summary>How many of the player's masters each guild member asks for; 0 for whom he has helped today.</summary>
    public readonly Dictionary<long, int> guildMasterBuffData = [];
    /// <summary>Allies who ask for the player's masters.</summary>
    public IEnumerable<GuildMember> AsksForMasters => HasGuild() ? GuildManager.Instance.GetGuild().CreateGuildMemberList()
        .Where(member => guildMasterBuffData.GetValueOrDefault(member.m_lPersonID) > 0) : [];
    public bool FirstGuild { get; set; }
    public long _guildAttendanceTimeRequestLimit;
    public readonly long[] guildMemberEvent_UIDList = new long[GUILD_MEMBER_EVENT_REWARD_MAX_COUNT];
    public readonly List<string> recentGuildName = [];
    public bool IsGuildChatFilter { get; set; } = true;
    public bool IsAutoTranslateChat
    {
        get => _isAutoTranslateChat;
        set => Prefs.Set(AutoTranslate, (_isAutoTranslateChat = value) ? 1 : 0);
    }
    bool _isAutoTranslateChat = true;
    public long NoticeTime;
    long m_guildID;

    // Modes, seasons and timed features
    public long BattleRoyalPoint { get; set; }
    public eBATTLE_ROYAL_CHAR_STATUS BattleUserStatus { get; set; }
    public bool BattleRoyalChargeGold { get; set; }
    public int m_SeaOfDeathGrade;
    public int m_MermaidLv, m_MermaidRank;
    public long m_MermaidContribution;
    /// <summary>Who of the alliance has done how much to the sirens, as it was told last.</summary>
    public List<MermaidRank> MermaidContributionRankList = [];
    public int WorldBossCount, MonsterJackpotCount;
    public long MonsterJackpotRecordTime;
    /// <summary>How many monsters have had more on them today.</summary>
    public int BonusFindsToday => MonsterJackpotRecordTime / PublicMethod.ONE_DAY == ServerClock.Utc / PublicMethod.ONE_DAY
        ? MonsterJackpotCount : 0;
    public int WatchTower_Free_SearchCount = 3, WatchTower_SearchCount, WatchTower_ExtraCount;
    /// <summary>The text keys of the notorious pirates' titles, by their level.</summary>
    public readonly Dictionary<int, string> PirateTitles = [];
    public long WatchTower_GoldSub => LookoutPrice.Of(WatchTower_SearchCount, WatchTower_Free_SearchCount, WatchTower_ExtraCount);
    public int lightHouse_RewardBoxCount;
    public long lightHouse_RewardTime;
    public long Baggage_2ND_RewardTime;
    public int ShipWreckRewardIndex { get; set; }
    public bool m_sendShipWreckReward, m_WreckShipEvt;

    // Tutorial and presentation
    public IntroStatus isReadTuto_Intro;
    public short battleRewardStart;
    public TutorialStep TutoStep;
    /// <summary>The battle being replayed belongs to the tutorial.</summary>
    public bool IsTutorialReplay;
    /// <summary>The castle's level that was celebrated last.</summary>
    public int LastDirectionLevel { get; set; }
    /// <summary>The button of the building menu that shall be pointed out.</summary>
    public string m_Effectbuttontext = "";
    /// <summary>The player has lost a fight, and may want to know how to grow stronger.</summary>
    public bool NeedsNoviceGuide;
    public readonly Dictionary<int, short> checkSkillList = [];

    /// <summary>A castle may have risen while the player was away from the game.</summary>
    public void CheckLastDirectionLevel()
    {
        if (LastDirectionLevel > 0 && Territory.Instance.GetCastleLevel() > LastDirectionLevel)
            EventDirectionQueueManager.Instance.Add(new CastleLevelUpDirection());
    }

    /// <summary>Another harbour is to come: nothing of this one is to be compared with it.</summary>
    public void ForgetHarbour()
    {
        ClearVipInfo();
        RankManager.Instance.Clear();
        (Tower.TowerOfChallengeRank, Tower.TowerOfChallengePrevRank) = (0, 0);
    }

    void ClearVipInfo()
    {
        VipExp = 0;
        vipInfo.ResetInfo();
    }

    public void ClearPlatformInfo()
    {
        FriendSupportRewardCount = FriendActivityRewardCount = 0;
        KestroShop.ForgetPurse();
    }

    public void OnChangeResource(eRESOURCE_TYPE type, long change, long total) => onChangeResource?.Invoke(type, change, total);

    public bool IsChatBlock() => BlockMode is >= 2 and <= 4 && ServerClock.Utc < UnblockDate;

    // What this build is for
    public static bool IsChina() => false;
    public static bool IsGameroom() => false;
    public static bool IsOneStore() => false;
    public static bool IsIOS() => false;
    public static bool IsAOS() => true;
    public static bool IsMyCard() => false;
    static readonly PerWorld<bool> _isQA = new(() => false);

    /// <summary>Whoever plays works on the game: measurements are shown.</summary>
    public static bool IsQA() => _isQA.Value;
    public static void SetQA() => _isQA.Value = true;
    public static bool IsNomark() => false;
    public static bool IsPartner() => false;
    public static bool IsReviewLive() => false;
    public static int GetOS_ID() => 1;
    public static int GetMarket_ID() => 1;
    public static bool GetGlobal() => false;
    /// <summary>Only the server that the game brings along plays the social network.</summary>
    public static bool UseFacebook() => KestroURL.IsOwnServer;
    public static bool EnableShop() => !PublicMethod.IsBattleRoyalServer();
}
