using System.Text;

namespace GaleHarbour;

/// <summary>
/// The framework object: server addresses, content switches and limits as the servers set them; it keeps the game connection going.
/// </summary>
public sealed partial class GameFramework : Component, ILimitCastleLevelInfo
{
    public const int CONTENT_SHIP_EXP_LEVELUP = 1;
    public const int CONTENT_SEAOFDEATH = 2;
    public const int CONTENT_MERMAID_NEW = 3;
    public const int CONTENT_NOTORIOUS_MATE = 4;
    public const int CONTENT_MATE_GIFT_GOLD = 5;
    public const int CONTENT_TROPHY_EFFECT = 6;
    public const int CONTENT_BARRACK_TIER_UP = 8;
    public const int CONTENT_SUBSCRIPTION = 9;
    public const int CONTENT_KESTROTRACKER = 11;
    public const int CONTENT_NEW_SECRET_MISSION_REWARD = 12;
    public const int CONTENT_MAINTAIN_UPGRADE_UI = 13;
    public const int CONTENT_EVENT_ITEM_DROP = 14;
    public const int CONTENT_GM_BANNER = 15;
    public const int CONTENT_NEW_SECRET_RANKING = 16;
    public const int CONTENT_LORD_CHANGE_LOCK = 17;
    public const int CONTENT_TOWEROFCHALLENGE_NIGHTMARE = 19;
    public const int CONTENT_BATTLE_ROYAL = 20;
    public const int CONTENT_SHIP_MATE_STAT = 21;
    public const int CONTENT_ASSET_ITEM_AUTO_USE = 23;
    public const int CONTENT_EXCHANGE_ITEM_TO_GOLD = 26;
    public const int CONTENT_ITEM_RELOAD = 27;
    public const int CONTENT_DEBUG_MANAGER = 28;
    public const int CONTENT_ADVERTISE = 30;
    public const int CONTENT_GUILD_MERIDIA_BATTLE_FIELD = 31;

    static readonly PerWorld<GameFramework?> _instance = new(() => null);

    /// <summary>The one framework object; it stands from the first scene on.</summary>
    public static GameFramework Instance => _instance.Value!;

    public string authURL = "", authServerIP = "", gameServerIP = "127.0.0.1", storageServerIP = "";
    public int authServerPort = 34000, gameServerPort = 9000, storageServerPort = 61120;
    public bool bWhiteIP, external, bPatch_DialogBox, skipTutorialIntro;
    public bool autoLogin = true, audioState = true;

    public string maintenance_Msg = "", maintenanceTitle = "", maintenanceContents = "";
    public long maintenancestarttime, maintenanceendtime;
    public int platformFlag;
    public short maintenanceTimeVisible;

    /// <summary>The shop as a whole and the monthly offers are on.</summary>
    public bool ShopStatus = true, MonthlyStatus = true;
    public bool WeeklyStatus { get; set; } = true;

    public int contentsLimitKind = 1, contentsLimitCastleLv = 34, contentsLimitLordLv = 60;
    public List<int> royalCategory = [];

    public string webEventName = "", webEventURL = "";
    public long webEventStartDT, webEventEndDT;
    public bool webEventIsEnable;

    long m_contentStateFlag;

    public long contentStateFlag { set => m_contentStateFlag = value; }
    public int LimitCastleLevel => contentsLimitCastleLv;

    public bool IsContentStateOn(int content) => content is >= 0 and <= 63 && (m_contentStateFlag >> content & 1) != 0;

    /// <summary>Now lies inside the event's time.</summary>
    public bool ValidWebEvent => webEventIsEnable && ServerClock.Utc is var now && webEventStartDT <= now && now <= webEventEndDT;

    /// <summary>Runs whenever the start stage is entered.</summary>
    public void Init()
    {
        var login = LoginStageWorker.Instance;
        login.LoadLogin();
        login.SetAutoLogin(autoLogin);
        royalCategory = [5, 1, 20, 3, 30, 40, 50];
        TableRoyalSocietyInfo.Instance.SetLimitCastleLevelInfo(this);
    }

    protected override void Created() => _instance.Value = this;

    protected override void Frame() => NetFB.Instance?.UpdateReceive();

    protected override void LateFrame()
    {
        if (!User.Instance.IsTerritoryLoadingComplete) return;
        KeepAliveSender.Instance.Update();
        CAutoRelogin.Instance.Update();
    }
}
