using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Something that a lord does in a day.</summary>
/// <param name="Tells">What it is, as he would tell it.</param>
/// <param name="Way">How it is tapped, see <see cref="GrownLord.Follow"/>.</param>
/// <param name="More">What there must be more of afterwards, or less with a minus.</param>
sealed record Deed(string Tells, string Way, Func<Player, double> More)
{
    /// <summary>He lacks something: these words must tell him what, and nothing may change.</summary>
    public string? Lacks { get; init; }

    /// <summary>What others do before, without him.</summary>
    public Action<LocalServer, Player>? Meanwhile { get; init; }

    /// <summary>What there must be more of once his ships are home again.</summary>
    public Func<Player, double>? Brings { get; init; }
}
