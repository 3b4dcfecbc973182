namespace GaleHarbour;

/// <summary>Whose waters something may be put into.</summary>
public enum GUILD_REGION_CHECK_TYPE : byte { NONE, IN_OUR_REGION, NOT_OTHER_REGION }
