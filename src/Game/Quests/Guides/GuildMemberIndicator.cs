namespace GaleHarbour;

/// <summary>Brings the camera to a visitor from the guild.</summary>
public sealed class GuildMemberIndicator : IQuestHelper
{
    public override void Help()
    {
        if (!TerritoryUnit_GuildMember.FocusFirstMember()) Tell("ERROR_TERRITORY_NPC_LORD_DIALOGUE_1");
    }
}
