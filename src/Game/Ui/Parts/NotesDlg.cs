namespace GaleHarbour;

/// <summary>A list of notes that wait to be read. Whoever closes it has read them, and they are gone.</summary>
public abstract class NotesDlg<TNote> : UIForm where TNote : class
{
    Rows<TNote> _notes = null!;
    Enum[] _away = [];

    /// <summary>The newest first.</summary>
    protected abstract IEnumerable<TNote> Notes { get; }
    /// <summary>Tells the server that they have been read.</summary>
    protected abstract void Forget();

    public override eGameEvent[] updateEventIDs => [eGameEvent.MailUpdated];

    /// <param name="away">The buttons that close it.</param>
    protected void BindNotes<TRow>(Enum list, params Enum[] away) where TRow : Row<TNote>, new() =>
        (_notes, _away) = (BindList<TRow, TNote>(list), away);

    public override void BindUIEvents()
    {
        foreach (var button in _away)
            BindButton(button, () =>
            {
                Forget();
                Close();
            });
    }

    public override void Open()
    {
        base.Open();
        _notes.SetData(Notes);
    }

    public override void Refresh() => _notes.SetData(Notes, toStart: false);
}
