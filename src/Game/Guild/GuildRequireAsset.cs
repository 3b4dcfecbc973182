namespace GaleHarbour;

/// <summary>What a building, research or skill of the guild still asks for.</summary>
public sealed class GuildRequireAsset(long guildID, byte type, int kind, long fieldObjectID)
{
    public readonly ASSET _asset = new();

    /// <param name="anyObject">Whatever stands where it may.</param>
    public bool IsOf(long guild, byte what, int sort, long id, bool anyObject = false) =>
        (guild, what, sort) == (guildID, type, kind) && (anyObject || id == fieldObjectID);
}
