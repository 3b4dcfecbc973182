namespace GaleHarbour;

/// <summary>Presents from members of the guild that wait for the player.</summary>
public sealed class GuildPresent : NrTSingleton<GuildPresent>
{
    GuildPresent() { }

    public int GetItemCount() => Pending.Value<int>();
}
