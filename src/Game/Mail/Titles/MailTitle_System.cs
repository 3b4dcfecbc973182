namespace GaleHarbour;

/// <summary>A notice, a reward or a gift from the game itself.</summary>
public sealed class MailTitle_System(Fb.MAILTITLE record) : IMailTitle(record)
{
    protected override void Compose()
    {
        if (mailType is eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_SHIELD or eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_LEAVING)
        {
            title = Text("UI_MAIL_SCOUT_BLOCKED_TITLE");
            return;
        }
        if (MailJson.Read<JsonSystemTitle>(jsonTitle) is not { } json)
        {
            title = jsonTitle;
            return;
        }
        // Those who sent support are named, with the level of their castle.
        if (mailType is eMAIL_TYPE.MAIL_TYPE_GUILD_RESOURCE_SUPPORT or eMAIL_TYPE.MAIL_TYPE_GUILD_ITEM_SUPPORT
            && json.Params is [var first, var lord, ..])
            summary = Fill(summary, int.TryParse(first.Value, out var level) && level > 0 ? PublicUIMethod.GetBuildingLevelString(level)
                : "", lord.Value).Trim();
        if (json.PackageKind != 0) CashPackKind = json.PackageKind;
        if (json.TitleKey != "") (title, summary) = (Text(json.TitleKey), Text(json.LordNameKey));
        else if (mailType == eMAIL_TYPE.MAIL_TYPE_COMBINE_REWARD_RANK && json.Params.Count <= 1)
            title = Fill("MAIL_FESTIVAL_EVENT_REWARD_TITLE_01", [.. json.Params]);
        else title = json.Say() ?? title;
    }
}
