using System.Text;

namespace GaleHarbour;

/// <summary>
/// The framework object: server addresses, content switches and limits as the servers set them; it keeps the game connection going.
/// </summary>
public sealed partial class GameFramework : Component, ILimitCastleLevelInfo
{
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
