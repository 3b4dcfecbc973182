namespace GaleHarbour;

/// <summary>The lines of one channel or conversation, the earliest first.</summary>
public sealed class ChatContainer
{
    readonly List<CHAT_INFO> _chats = [];
    readonly HashSet<long> _ids = [];

    public IReadOnlyList<CHAT_INFO> Chats => _chats;
    public CHAT_INFO? Last => _chats.LastOrDefault();

    /// <summary>Where the next older page begins; without any line the newest comes.</summary>
    public long OldestSendTime => _chats.FirstOrDefault()?.SendTime ?? long.MaxValue;

    /// <summary>Puts it at its time. One that is known is replaced by the newer copy; then the answer is false.</summary>
    public bool Add(CHAT_INFO chat)
    {
        if (Replace(chat)) return false;
        _ids.Add(chat.ChatID);
        _chats.Insert(_chats.FindLastIndex(known => (known.SendTime, known.ChatID).CompareTo((chat.SendTime, chat.ChatID)) <= 0) + 1, chat);
        return true;
    }

    bool Replace(CHAT_INFO chat)
    {
        if (!_ids.Contains(chat.ChatID)) return false;
        _chats[_chats.FindIndex(known => known.ChatID == chat.ChatID)] = chat;
        return true;
    }

    /// <summary>Every line follows the player's options again.</summary>
    public void ResetTranslations()
    {
        foreach (var chat in _chats) chat.IsToggleTrans = false;
    }

    public void Clear()
    {
        _chats.Clear();
        _ids.Clear();
    }
}
