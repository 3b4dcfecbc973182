namespace GaleHarbour;

/// <summary>Where a guild skill stands in its tree, and how it is shown.</summary>
public sealed class NrGuildSkillUIInfo : GuildSkillUIRow
{
    public enum Group { NONE, SKILL }

    public Group _group => (Group)(_category / 100);
}
