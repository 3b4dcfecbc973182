namespace GaleHarbour;

/// <summary>Members of the guild who visit the port.</summary>
public static class TerritoryUnit_GuildMember
{
    /// <summary>Brings the camera to the first of them; false when there is none.</summary>
    public static bool FocusFirstMember() => Pending.Value<bool>();
}
