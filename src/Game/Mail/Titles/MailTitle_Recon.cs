namespace GaleHarbour;

/// <summary>What scouts have seen, or that somebody's scouts were here.</summary>
public sealed class MailTitle_Recon : IMailTitle
{
    public readonly JsonReconTitle titleInfo;

    public MailTitle_Recon(Fb.MAILTITLE record) : base(record) => titleInfo = MailJson.Read<JsonReconTitle>(jsonTitle) ?? new();

    public override eBATTLE_TYPE subtype => (eBATTLE_TYPE)titleInfo.BattleType;

    protected override void Compose()
    {
        var about = titleInfo;
        var place = ((eRESOURCE_TYPE)about.ResourceType).GetResourceTypeName();
        var (level, building) = (PublicUIMethod.GetLevelString((int)about.ResourceLevel), NameOfGuildBuilding(about.GuildBuildKind));
        var owned = PublicUIMethod.MergeGuildAndLrodName(about.GuildName, building);
        (title, summary) = subtype switch
        {
            eBATTLE_TYPE.CITY_RECON_USER =>
                (Fill("UI_MAIL_SCOUT_SUCCESS_TITLE", Text("UI_MAIL_SCOUT_TYPE_CITY")), Lord("UI_MAIL_BATTLE_REPORT_SCOUTED")),
            eBATTLE_TYPE.CITY_RECON_TARGET =>
                (Fill("UI_MAIL_SCOUT_SCOUTED_TITLE", Text("UI_MAIL_SCOUT_TYPE_CITY")), Lord("UI_MAIL_BATTLE_REPORT_SCOUTER")),
            eBATTLE_TYPE.RESOURCE_RECON_USER =>
                (Fill("UI_MAIL_RESOURCE_SCOUT_SUCCEED_TITLE", level, place), Lord("UI_MAIL_BATTLE_REPORT_SCOUTED")),
            eBATTLE_TYPE.RESOURCE_RECON_TARGET =>
                (Fill("UI_MAIL_RESOURCE_SCOUT_WARNING_TITLE", level, place), Lord("UI_MAIL_BATTLE_REPORT_SCOUTER")),
            eBATTLE_TYPE.GUILDOBJECT_RECON_USER => (Fill("UI_MAIL_RESOURCE_SCOUT_SUCCEED_TITLE", "", owned).Trim(), owned),
            eBATTLE_TYPE.GUILDOBJECT_RECON_TARGET =>
                (Fill("UI_MAIL_SCOUT_SCOUTED_TITLE", building), about.LordName == "" ? "" : Lord("UI_MAIL_BATTLE_REPORT_SCOUTER")),
            _ => (title, summary),
        };
    }

    string Lord(string said) => titleInfo.LordName == "" ? Text("UI_MAIL_RESOURCE_SCOUT_EMPIRE_GUARD")
        : Fill(said, LevelOf(titleInfo.LordName, titleInfo.CastleLevel), NameOf(titleInfo.GuildName, titleInfo.LordName));

    bool IsNewerThan(long seconds) => PublicUIMethod.GetRelativeTime(sendTime) < seconds;
    public bool DidReconCityInTime(long userID, long seconds) =>
        mailType == eMAIL_TYPE.RECON_CITY && titleInfo.UserID == userID && IsNewerThan(seconds);
    public bool DidReconResourceInTime(int cellX, int cellY, long seconds) =>
        mailType is eMAIL_TYPE.RECON_RESOURCE or eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT
            && (titleInfo.CellX, titleInfo.CellY) == (cellX, cellY) && IsNewerThan(seconds);
}
