using System.Reflection;

namespace GaleHarbour;

/// <summary>
/// How a form behaves beside the others: <c>[Form(Stays = true, Above = 1000)]</c>. A class that derives from it behaves alike, unless it
/// has an attribute of its own, which then says all of it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FormAttribute : Attribute
{
    /// <summary>For <see cref="Above"/>: it is not moved when it opens.</summary>
    public const int InPlace = -1;

    static readonly FormAttribute _plain = new();

    public static FormAttribute Of(Type form) => form.GetCustomAttribute<FormAttribute>() ?? _plain;

    /// <summary>Kept when it closes, for its next opening.</summary>
    public bool Kept { get; init; }
    /// <summary>Stays open when the stage changes.</summary>
    public bool Stays { get; init; }
    /// <summary>Stays open when the player comes back from this stage.</summary>
    public Type? StaysAfter { get; init; }
    /// <summary>May open beside a form that otherwise stands alone.</summary>
    public bool BesideOthers { get; init; }
    /// <summary>On the screen while the player does nothing in particular.</summary>
    public bool Idle { get; init; }
    /// <summary>Stands in a panel beside the band of a wide window.</summary>
    public bool AtSide { get; init; }
    /// <summary>Neither moved away with the other forms before a cinematic, nor brought back after it.</summary>
    public bool InFilms { get; init; }
    /// <summary>Drawn even while a presentation has all other forms hidden: the player has to hear of it.</summary>
    public bool AlwaysSeen { get; init; }
    /// <summary>A swipe that begins on it is no way back.</summary>
    public bool NoSwipe { get; init; }
    /// <summary>It is about what stands behind it in the port: no sign hangs before that meanwhile.</summary>
    public bool HidesSigns { get; init; }
    /// <summary>Opens without ending a block of the player's taps.</summary>
    public bool LeavesBlock { get; init; }
    /// <summary>Only keeps touches from what lies below it, for a while.</summary>
    public bool Covers { get; init; }
    /// <summary>How far above the last ordinary form it stands, without moving those that follow.</summary>
    public int Above { get; init; }
}
