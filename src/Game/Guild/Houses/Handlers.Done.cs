
namespace GaleHarbour;

// Works of the guild as servers tell of them that count them among those at sea: begun, and done.
public sealed partial class NrReceiveGame
{
    /// <summary>Its leader has begun a research, or has had something built.</summary>
    void GS_FIELD_GUILD_COMMAND_ACK(Fb.GS_FIELD_GUILD_COMMAND_ACK ack)
    {
        if (ack.Result == R_FAIL_CELL) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_LOCATION_CANT_BUILD"));
        if (ack.Result != 0) return;
        var learns = (eCOMMAND_TYPE)ack.CommandType == eCOMMAND_TYPE.FIELD_GUILD_SKILL_RESEARCH_TYPE;
        if (learns) Learn(ack.Kind, ack.Level, (int)eGUILD_SKILL_STATE.eGUILD_SKILL_STATE_WORK);
        else TakeHouse(ack.FieldObjectID, ack.CellX, ack.CellY, ack.Kind, ack.Level, ack.Durability, ack.Status);
        GuildManager.Instance.ReSetRequireAsset(User.Instance.GUILDID, learns ? GuildTerms.ForLearning : GuildTerms.ForHouses,
            ack.Kind, ack.FieldObjectID);
    }

    /// <summary>What members have brought things for is done.</summary>
    void GS_WORK_FIELD_GUILD_COMPLETE_NFY(Fb.GS_WORK_FIELD_GUILD_COMPLETE_NFY nfy)
    {
        switch ((eCOMMAND_TYPE)nfy.CommandType)
        {
            case eCOMMAND_TYPE.FIELD_GUILD_SKILL_RESEARCH_TYPE:
                Learn(nfy.Kind, nfy.Level, nfy.Status);
                GuildManager.Instance.ReSetRequireAsset(User.Instance.GUILDID, GuildTerms.ForLearning, nfy.Kind, 0);
                if (GuildLearning.Look(nfy.Kind) is { } learned)
                    PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_RESEARCH_COMPLETE_MESSAGE"), Text(learned._name)));
                break;
            case eCOMMAND_TYPE.FIELD_GUILD_BUILD_TYPE or eCOMMAND_TYPE.FIELD_GUILD_EXTEND_TYPE:
                TakeHouse(0, nfy.CellX, nfy.CellY, nfy.Kind, nfy.Level, nfy.HP, nfy.Status);
                FieldMapManager.RequestFieldData();   // so that it is seen there
                break;
        }
    }

    static void Learn(int kind, int level, int state)
    {
        MyGuild.SetSkill(kind, level, state);
        GuildChanged(eGameEvent.GuildInfo_Skill);
    }

    /// <param name="id">0 where it is not told: then the cell says which one it is.</param>
    static void TakeHouse(long id, int x, int y, int kind, short level, int durability, sbyte status)
    {
        var known = MyGuild.GetLocationBuildInfoFromCell(x, y);
        var isNews = level > (known?.Level ?? 0);
        GuildManager.Instance.AddBuildInfo(new FIELD_GUILD_INFO
        {
            FieldObjectID = id > 0 ? id : known?.FieldObjectID ?? 0, GuildID = MyGuild.GetGuildID(), Cell_X = (short)x, Cell_Y = (short)y,
            Kind = kind, Level = level, HP = durability, Status = (byte)status,
        });
        if (isNews && TableGuildBuildingInfo.Instance.Get(kind, level) is { } row)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_BUILDING_COMPLETE"), Text(row.NAME)));
        GuildChanged();
    }
}
