namespace GaleHarbour;

// Reports that are no mails: each kind is read in a note of its own, and put away as a whole.
public sealed partial class MailBox
{
    /// <summary>The battle that is shown, or was last.</summary>
    public GS_MAIL_BATTLE_REPORT? CurrentFlatBattleData { get; set; }

    /// <summary>Fights with monsters.</summary>
    public readonly ReportStore<MAIL_HUNTING_INFO> HuntingMails = new(note => note.MailID);
    /// <summary>What fleets have brought home from places to gather from.</summary>
    public readonly ReportStore<MAIL_PICKING_INFO> PickingMails = new(note => note.MailID);

    /// <summary>Torpedoes that have burst, the player's own and those that have hit him.</summary>
    public readonly ReportStore<MAIL_TORPEDO_INFO> TorpedoMails = new(note => note.MailID);

    /// <summary>Fights with what came up from the deep, and how these have ended.</summary>
    public readonly ReportStore<MAIL_WORLDBOSS_INFO> WorldBossMails = new(note => note.MailID);
    public readonly ReportStore<MAIL_WORLDBOSS_RESULT_INFO> WorldBossResults = new(note => note.MailID);

    /// <summary>Attacks on what the player's alliance has built, and shots of its gun towers.</summary>
    public readonly ReportStore<MAIL_GUILD_OBJECT> GuildObjectMails = new(note => note.MailID);
    public readonly ReportStore<MAILCONTENTS_GUILD_CANNON> GuildCannonMails = new(note => note.MailID);

    void ClearReports()
    {
        GuildObjectMails.Clear();
        GuildCannonMails.Clear();
        HuntingMails.Clear();
        WorldBossMails.Clear();
        WorldBossResults.Clear();
        PickingMails.Clear();
        TorpedoMails.Clear();
    }
}
