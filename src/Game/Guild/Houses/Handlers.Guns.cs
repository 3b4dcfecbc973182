namespace GaleHarbour;

// Gun towers of guilds, and what is told of fights for their buildings.
public sealed partial class NrReceiveGame
{
    static FieldObject? HouseAt(int story, int x, int y) => SeaOf(story)?.fManager.GetFieldObject(x, y);

    /// <summary>A tower looks elsewhere. Its own guild knows who has done it, and until when it turns.</summary>
    void GS_GUILD_CANNONTOWER_ANGLE_UPDATE_ACK(Fb.GS_GUILD_CANNONTOWER_ANGLE_UPDATE_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.FieldObjectGuild is not { } tower) return;
        if (tower.GuildID == User.Instance.GUILDID)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_CHANGE_ANGLE_GUILDCANNONTOWER_MESSAGE"), tower.UserNickName));
            GuildManager.Instance.AddBuildInfo(tower);
            GuildChanged();
        }
        var there = HouseAt(tower.StoryID, tower.CellX, tower.CellY);
        if (there != null) SeaOf(tower.StoryID)?.fManager.AddFieldObjectInstance(there.foBuild with { aim = (int)tower.Value1 });
        there?.Guns?.SetCoolTimer();
    }

    void GS_GUILD_CANNONTOWER_FIRE_UPDATE_NFY(Fb.GS_GUILD_CANNONTOWER_FIRE_UPDATE_NFY nfy)
    {
        if (nfy.FieldObjectGuild is not { } tower || tower.GuildID != User.Instance.GUILDID) return;
        GuildManager.Instance.AddBuildInfo(tower);
        HouseAt(tower.StoryID, tower.CellX, tower.CellY)?.Guns?.SetCoolTimer();
    }

    void GS_FIELD_CANNON_LAUNCH_ACK(Fb.GS_FIELD_CANNON_LAUNCH_ACK ack)
    {
        if (!Refused(ack, ack.Result)) Shoot(ack.StoryID, ack.CannonCellX, ack.CannonCellY, ack.TargetShipGroup);
    }

    void GS_FIELD_CANNON_LAUNCH_NFY(Fb.GS_FIELD_CANNON_LAUNCH_NFY nfy) => Shoot(nfy.StoryID, nfy.CannonCellX, nfy.CannonCellY,
        nfy.TargetShipGroup);

    static void Shoot(int story, int x, int y, long target) => HouseAt(story, x, y)?.Guns?.Shoot(SeaOf(story)?.GetFleetCommand(target));

    // ---- notes of fights

    void GS_MAIL_GUILD_OBJECT_NEW_NFY(Fb.GS_MAIL_GUILD_OBJECT_NEW_NFY nfy)
    {
        if (nfy.GuildObject is not { } note) return;
        PublicSoundMethod.PlayNewNote();
        Mails.GuildObjectMails.Add([new(note)]);
    }

    void GS_MAIL_GUILD_OBJECT_LIST_GET_ACK(Fb.GS_MAIL_GUILD_OBJECT_LIST_GET_ACK ack) =>
        Mails.GuildObjectMails.Add(ack.GuildObject.Select(note => new MAIL_GUILD_OBJECT(note)));

    void GS_MAIL_GUILD_OBJECT_DELETE_ALL_ACK(Fb.GS_MAIL_GUILD_OBJECT_DELETE_ALL_ACK ack) => Mails.GuildObjectMails.Clear();

    void GS_MAIL_REPORT_GUILD_CANNON_NEW_NFY(Fb.GS_MAIL_REPORT_GUILD_CANNON_NEW_NFY nfy)
    {
        if (nfy.Contents is { } note) Mails.GuildCannonMails.Add([new(note)]);
    }

    void GS_MAIL_REPORT_GUILD_CANNON_LIST_GET_ACK(Fb.GS_MAIL_REPORT_GUILD_CANNON_LIST_GET_ACK ack) =>
        Mails.GuildCannonMails.Add(ack.Contents.Select(note => new MAILCONTENTS_GUILD_CANNON(note)));

    void GS_MAIL_REPORT_GUILD_CANNON_DELETE_ACK(Fb.GS_MAIL_REPORT_GUILD_CANNON_DELETE_ACK ack)
    {
        if (!Refused(ack, ack.I32Result)) Mails.GuildCannonMails.Clear();
    }
}
