namespace GaleHarbour.Server;

/// <summary>Something that is filled into the text of a mail.</summary>
/// <param name="IsKey">The key of a text, which the client says in its player's language.</param>
public readonly record struct MailFact(string Value, bool IsKey = false);
