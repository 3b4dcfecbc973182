namespace GaleHarbour;

/// <summary>What scouts have seen, or that somebody's scouts were here.</summary>
public sealed class MailTitle_Recon : IMailTitle
{
    sealed class JsonReconTitle
    {
        public int BattleType, CellX, CellY, CastleLevel, GuildBuildKind;
        public long UserID, ResourceLevel, ResourceType;
        public string GuildName = "", LordName = "";
    }

    readonly JsonReconTitle _titleInfo;

    public MailTitle_Recon(Fb.MAILTITLE record) : base(record)
    {
        _titleInfo = MailJson.Read<JsonReconTitle>(jsonTitle) ?? new();
        RefreshTitle();
    }

    public override void RefreshTitle()
    {
        var (type, place) = ((eBATTLE_TYPE)_titleInfo.BattleType, ((eRESOURCE_TYPE)_titleInfo.ResourceType).GetResourceTypeName2());
        var building = TableGuildBuildingInfo.Instance.Get(_titleInfo.GuildBuildKind, 1) is { } row ? Text(row.NAME) : "";
        title = type switch
        {
            eBATTLE_TYPE.CITY_RECON_TARGET => Fill("UI_MAIL_SCOUT_SCOUTED_TITLE", Text("UI_MAIL_SCOUT_TYPE_CITY")),
            eBATTLE_TYPE.RESOURCE_RECON_USER => Fill("UI_MAIL_RESOURCE_SCOUT_SUCCEED_TITLE", PublicUIMethod.GetLevelString((int)_titleInfo.ResourceLevel), place),
            eBATTLE_TYPE.RESOURCE_RECON_TARGET => Fill("UI_MAIL_RESOURCE_SCOUT_WARNING_TITLE", PublicUIMethod.GetLevelString((int)_titleInfo.ResourceLevel), place),
            eBATTLE_TYPE.GUILDOBJECT_RECON_USER => Fill("UI_MAIL_RESOURCE_SCOUT_SUCCEED_TITLE", "", building).Trim(),
            eBATTLE_TYPE.GUILDOBJECT_RECON_TARGET => Fill("UI_MAIL_SCOUT_SCOUTED_TITLE", building),
            _ => Fill("UI_MAIL_SCOUT_SUCCESS_TITLE", Text("UI_MAIL_SCOUT_TYPE_CITY")),
        };
        var mine = type is eBATTLE_TYPE.CITY_RECON_USER or eBATTLE_TYPE.RESOURCE_RECON_USER or eBATTLE_TYPE.GUILDOBJECT_RECON_USER;
        summary = _titleInfo.LordName == "" ? Text("UI_MAIL_RESOURCE_SCOUT_EMPIRE_GUARD") : Fill(mine ? "UI_MAIL_BATTLE_REPORT_SCOUTED" : "UI_MAIL_BATTLE_REPORT_SCOUTER",
            PublicUIMethod.GetBuildingLevelString(_titleInfo.CastleLevel), PublicUIMethod.MergeGuildAndLrodName(_titleInfo.GuildName, TableAINameInfo.Instance.Parse(_titleInfo.LordName)));
    }

    static string Fill(string key, params object[] values) => MailJson.Fill(Text(key), values);

    public override string TextOf(string contents, string param) => MailJson.Read<JsonSystemContents>(contents)?.Say() ?? contents;

    bool IsNewerThan(long seconds) => PublicUIMethod.GetRelativeTime(sendTime) < seconds;
    public bool DidReconCityInTime(long userID, long seconds) => mailType == eMAIL_TYPE.RECON_CITY && _titleInfo.UserID == userID && IsNewerThan(seconds);
    public bool DidReconResourceInTime(int cellX, int cellY, long seconds) =>
        mailType is eMAIL_TYPE.RECON_RESOURCE or eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT && (_titleInfo.CellX, _titleInfo.CellY) == (cellX, cellY) && IsNewerThan(seconds);
}
