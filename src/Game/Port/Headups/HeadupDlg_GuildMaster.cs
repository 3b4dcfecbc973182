namespace GaleHarbour;

/// <summary>The flag over somebody who would have the player in his alliance.</summary>
public sealed class HeadupDlg_GuildMaster : PersonHeadupDlg
{
    GuildListInfo? Guild => GuildManager.Instance.GetGuildInfo(Node.Parent?.GetAbove<TerritoryUnit_GuildMaster>()?.guildUID ?? 0);

    protected override Sign? Offer() => Guild is { } guild ? new("", () =>
    {
        PublicSoundMethod.PlayClickCommon();
        GuildInvitationPopUpDlg.OpenOf(guild._id);
    }) : null;

    protected override void Draw(string picture)
    {
        base.Draw(picture);
        SetActive(Components.Sprite_Icon, false);
        SetActive(Components.Sprite_GuildFlag, true);
        SetActive(Components.Sprite_Guild_Symbol, true);
        GuildFlag.Show(this, Components.Sprite_GuildFlag, Components.Sprite_Guild_Symbol, Guild!._flagID, Guild._symbolID);
    }
}
