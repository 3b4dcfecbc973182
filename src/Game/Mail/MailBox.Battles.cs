namespace GaleHarbour;

// Battles, as they were reported.
public sealed partial class MailBox
{
    readonly List<MAIL_HUNTING_INFO> _hunts = [];

    /// <summary>The battle that is shown, or was last.</summary>
    public GS_MAIL_BATTLE_REPORT? CurrentFlatBattleData { get; set; }

    /// <summary>Notes of fights with monsters, the newest first.</summary>
    public IReadOnlyList<MAIL_HUNTING_INFO> HuntingMails => _hunts;

    public void AckHuntingList(IEnumerable<MAIL_HUNTING_INFO> notes)
    {
        _hunts.Clear();
        _hunts.AddRange(notes.OrderByDescending(note => note.SendTime));
    }

    public void ClearHuntingMails() => _hunts.Clear();

    public void AckHuntingNew(MAIL_HUNTING_INFO note)
    {
        if (!_hunts.Exists(known => known.MailID == note.MailID)) _hunts.Insert(0, note);
    }
}
