using static GaleHarbour.CamController_FieldObjectFinder;

namespace GaleHarbour;

/// <summary>Takes the player to the sea map and to something there: a monster, a fishing ground, an ally.</summary>
/// <param name="kinds">Any of these; empty for all.</param>
public sealed class FieldObjectIndicator(OBJECT_FIND_TARGET type, int level = 0, params int[] kinds) : ToFieldIndicator
{
    public override void Help()
    {
        if (!User.Instance.CheckCanMoveToField()) return;
        if (type == OBJECT_FIND_TARGET.ALLY_DEPOT && User.Instance.HasGuild()
            && GuildManager.Instance.GetGuild().GetBuildCountFromKind(GameDefine.KIND_BUILD_GUILD_DEPOT) == 0)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NO_GUILDBUILDING_STORAGE"));
            return;
        }
        base.Help();
        Ask(b => b.GS_FIELD_OBJECT_FIND_REQ((int)type, kinds, (short)level, true),
            ack => CamController_FieldObjectFinder.Instance.Focus(ack.CellX, ack.CellY, useGuideArrow: true));
    }
}
