using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>A dialog of the player's alliance: it follows what changes there, and closes when he loses it.</summary>
public abstract class GuildForm : UIForm
{
    protected static Guild Mine => GuildManager.Instance.GetGuild();
    protected static eGUILD_MEMBER_RANK MyRank => Mine.GetMemberRank(User.Instance.UID);
    protected static bool May(eGUILD_AUTH_KIND right) => Mine.May(right);

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!User.Instance.HasGuild()) Close();
        else Refresh();
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    protected void ShowFlag(Enum cloth) => GuildFlag.Fly(this, cloth, Mine.GetGuildFlagID(), Mine.GetGuildSymbol());
}
