namespace GaleHarbour;

/// <summary>How mails of a type are read: their title first, and what is in them once they are opened.</summary>
public sealed record MailKind(Func<Fb.MAILTITLE, IMailTitle> Title, Func<Fb.MAILCONTENTS, IMailTitle, IMailContents> Contents)
{
    static readonly MailKind
        _battle = new(record => new MailTitle_Battle(record), (record, _) => new MailContents_Battle(record)),
        _scouting = new(record => new MailTitle_Recon(record), (record, _) => new MailContents_Recon(record)),
        _guild = new(record => new MailTitle_Guild(record), (record, _) => new MailContents_Guild(record)),
        _system = new(record => new MailTitle_System(record), (record, title) => new MailContents_System(record, title.mailType));

    static readonly Dictionary<eMAIL_TYPE, MailKind> _kinds = new()
    {
        [eMAIL_TYPE.BATTLE_CITY] = _battle,
        [eMAIL_TYPE.BATTLE_RESOURCE] = _battle,
        [eMAIL_TYPE.RECON_CITY] = _scouting,
        [eMAIL_TYPE.RECON_RESOURCE] = _scouting,
        [eMAIL_TYPE.GUILD_INVITE] = _guild,
        [eMAIL_TYPE.GUILD_JOIN] = _guild,
        [eMAIL_TYPE.GUILD_KICKED] = _guild,
        [eMAIL_TYPE.EVENT_REWARD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_AI_MESSAGE] = new(record => new MailTitle_Common(record), (record, _) => new MailContents_Common(record)),
        [eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_SHIELD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_LEAVING] = _system,
        [eMAIL_TYPE.MAIL_TYPE_APPENDING] = _system,
        [eMAIL_TYPE.MAIL_TYPE_APPENDING_NOT_TEXTKEY] = _system,
        [eMAIL_TYPE.MAIL_TYPE_PERSONAL] = new(record => new MailTitle_Personal(record), (record, _) => new MailContents_Personal(record)),
        [eMAIL_TYPE.MAIL_TYPE_GUILD_RANKCHANGED] = _guild,
        [eMAIL_TYPE.MAIL_TYPE_MAILBOX_STORE] = new(record => new MailTitle_Shop(record),
            (record, title) => new MailContents_Shop(record, title)),
        [eMAIL_TYPE.MAIL_TYPE_QUEST_REWARD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_TELEPORT_MYCITY] = _system,
        [eMAIL_TYPE.MAIL_TYPE_BATTLE_POWER_GAP] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_APPENDING_MONTH_REWARD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_COUPON_CODE] = _system,
        [eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_STORY_ISLE] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_GUILDATTENDANCE] = _system,
        [eMAIL_TYPE.MAIL_TYPE_APPENDING_ACCUMPAYMENT_REWARD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_APPENDING_SEASON_REWARD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_APPENDING_CONTENTS_REWARD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_BATTLE_TRADECITY] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_APPENDING_VIP_DAILY_BONUS] = _system,
        [eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_GUILD_RESOURCE_SUPPORT] = _system,
        [eMAIL_TYPE.MAIL_TYPE_BATTLE_GUILDOBJECT] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT] = _scouting,
        [eMAIL_TYPE.MAIL_TYPE_BATTLEROYAL] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_GUILD_ITEM_SUPPORT] = _system,
        [eMAIL_TYPE.MAIL_TYPE_TOWEROFCHALLENGE] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_PLUNDER_ASSISTENCE_RSS] = _system,
        [eMAIL_TYPE.MAIL_TYPE_TORPEDO] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_VVIPCARE_REWARD] = _system,
        [eMAIL_TYPE.MAIL_TYPE_ILVESA_STORY] = _system,
        [eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND] = _battle,
        [eMAIL_TYPE.MAIL_TYPE_COMBINE_REWARD_USER] = _system,
        [eMAIL_TYPE.MAIL_TYPE_COMBINE_REWARD_RANK] = _system,
    };

    /// <summary>Null for a type that the mailbox does not know.</summary>
    public static IMailTitle? Read(Fb.MAILTITLE record)
    {
        if (_kinds.GetValueOrDefault((eMAIL_TYPE)record.MailType) is not { } kind) return null;
        var title = kind.Title(record);
        title.RefreshTitle();
        return title;
    }

    public static IMailContents? Read(Fb.MAILCONTENTS record, IMailTitle title) =>
        _kinds.GetValueOrDefault(title.mailType)?.Contents(record, title);
}
