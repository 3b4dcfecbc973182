namespace GaleHarbour.Server;

/// <summary>What a player has chosen on the option pages.</summary>
public sealed class Options : Stored
{
    public int Language;
    public sbyte PushAll, OpenPrivacy, UIFixed, VideoRecUI;
    public sbyte[] Push = [];
    public long TransLanguages, AgreedAt;
}
