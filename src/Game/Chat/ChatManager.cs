namespace GaleHarbour;

/// <summary>What was said in each channel.</summary>
public sealed class ChatManager : NrTSingleton<ChatManager>
{
    ChatManager() { }

    /// <summary>Forgets the lines of one conversation, or with key 0 those of the whole category.</summary>
    public void Clear(eCHAT_CATEGORY category, long key = 0) => Pending.Do();
}
