namespace GaleHarbour;

/// <summary>What something in the scene offers in the menu over it.</summary>
/// <param name="Text">Key of the caption.</param>
public sealed record MenuButton(string Text, string Icon, Action Tap)
{
    /// <summary>What comes first: a beginner is shown to it.</summary>
    public bool Urgent;
    /// <summary>It can be had at once: a beginner is shown to it when nothing else asks for him.</summary>
    public bool Ready;
    /// <summary>Everybody is shown to it, not only beginners.</summary>
    public bool Beckons;
    /// <summary>Says why it cannot be done now; then the menu stays.</summary>
    public Func<bool> Refuses = () => false;
    /// <summary>An event makes it cheaper or faster now.</summary>
    public bool Marked;
    /// <summary>Its time is shown until then, in place of its caption.</summary>
    public long ReadyAt;
    /// <summary>Quests that are done here.</summary>
    public eEVENTCONDITION_TYPE[] Quests = [];
}
