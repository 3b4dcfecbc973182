/*
 * Keeps the guild's funds as one amount for each kind, where a missing kind counts as 0. Kind 0
 * holds the taxes, of which a member's part follows his contribution rate and is rounded up.
 */
namespace GaleHarbour;

// The funds.
public sealed partial class Guild
{
    readonly Dictionary<int, int> m_dicGuildFunds = [];

    public IReadOnlyDictionary<int, int> GetFunds() => m_dicGuildFunds;
    public int GetFundCountByKind(int fundKind) => m_dicGuildFunds.GetValueOrDefault(fundKind);
    public int GetTaxFunds() => GetFundCountByKind(0);
    public void AddGuildFunds(int fundKind, int amount) => m_dicGuildFunds[fundKind] = GetFundCountByKind(fundKind) + amount;
    public void ClearGuildFunds() => m_dicGuildFunds.Clear();

    /// <summary>What a member gets of the taxes.</summary>
    public long GetMemberFunds(long personID) => (long)Math.Ceiling(GetTaxFunds() * GetMemberContributeRate(personID));

    /// <summary>They have been shared out.</summary>
    public void ClearFunds()
    {
        ClearGuildFunds();
        // The shares are worked out from contributions, so these start again from 0 together with
        // the funds.
        foreach (var member in m_GuildMemberRepo.Values) member.m_i64Contribution = 0;
    }
}
