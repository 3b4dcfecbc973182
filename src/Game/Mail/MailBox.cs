namespace GaleHarbour;

/// <summary>The player's mail by box.</summary>
public sealed class MailBox
{
    public int MailCount(eMAIL_CATEGORY category) => Pending.Value<int>();
    public void NfyCount(eMAIL_CATEGORY category, int count) => Pending.Do();
    public void QueryGetMoreMail(eMAIL_CATEGORY category) => Pending.Do();
    public void RemoveMailAll(eMAIL_CATEGORY category) => Pending.Do();
    public void KeepSet(long MailID, bool IsKeep) => Pending.Do();
    /// <summary>Letters are asked for again when they are opened; their titles stay.</summary>
    public void RemoveMailContentsAll() => Pending.Do();
    public void Clear() => Pending.Do();
}
