/*
 * Holds the guild's members and applicants in two dictionaries keyed by person id, and derives
 * ranks, attendance, power and contributions from them. Server records come in through
 * AddMemberInfo for one new member, SetMemberInfo for one who may be known, and SetMembers for the
 * whole roster. Rank checks by person id go through GetMemberRank, which also has an answer for
 * strangers. Changes to who belongs to the guild update the isle name plates as well.
 */
namespace GaleHarbour;

// Members, their rights, and those who ask to join.
public sealed partial class Guild
{
    readonly Dictionary<long, GuildMember> m_GuildMemberRepo = [];
    readonly Dictionary<long, GuildApplicant> m_GuildApplicantRepo = [];

    public GuildMember? GetMemberInfoFromPersonID(long personID) => m_GuildMemberRepo.GetValueOrDefault(personID);
    public int GetMemberCount() => m_GuildMemberRepo.Count;
    public IEnumerable<GuildMember> CreateGuildMemberList() => m_GuildMemberRepo.Values;

    /// <summary>False when he is a member already.</summary>
    /// <param name="territoryDepot">What his port can still take.</param>
    public bool AddMemberInfo(Fb.GUILDMEMBER? table, Fb.ASSET? territoryDepot = null)
    {
        // A known member is left untouched here; SetMemberInfo and SetMembers take the false as
        // their sign to update him.
        if (table == null || m_GuildMemberRepo.ContainsKey(table.PersonID)) return false;
        var member = new GuildMember();
        member.SetInfoByFlatbuffer(table);
        if (territoryDepot != null) member.m_TerritoryDepotAsset.Set(territoryDepot);
        m_GuildMemberRepo.Add(table.PersonID, member);
        PublicUIMethod.UpdateIsleNamePlatesText();
        return true;
    }

    public void SetMemberInfo(Fb.GUILDMEMBER? table, Fb.ASSET? territoryDepot = null)
    {
        // AddMemberInfo is tried first, and true means that he was new and is now complete. Past
        // this line he is surely known, because null has been ruled out, so the lookup below finds
        // him.
        if (table == null || AddMemberInfo(table, territoryDepot)) return;
        var member = m_GuildMemberRepo[table.PersonID];
        member.Set(table);
        // When no depot is told, the old room is cleared and not kept.
        if (territoryDepot != null) member.m_TerritoryDepotAsset.Set(territoryDepot);
        else member.m_TerritoryDepotAsset.Clear();
    }

    public void RemoveGuildMember(long personID)
    {
        m_GuildMemberRepo.Remove(personID);
        PublicUIMethod.UpdateIsleNamePlatesText();
    }

    /// <summary>All who belong to it now. Those who are known stay the same records, which open dialogs look at.</summary>
    public void SetMembers(IReadOnlyCollection<Fb.GUILDMEMBER> members)
    {
        // ToArray settles who is gone before the loop starts to remove from the same dictionary
        // that Keys reads.
        foreach (var gone in m_GuildMemberRepo.Keys.Except(members.Select(member => member.PersonID)).ToArray())
            m_GuildMemberRepo.Remove(gone);
        // Newcomers are added, while a known member's record is filled again in place. Replacing
        // it would leave open dialogs with an outdated one.
        foreach (var member in members)
            if (!AddMemberInfo(member)) m_GuildMemberRepo[member.PersonID].SetInfoByFlatbuffer(member);
        PublicUIMethod.UpdateIsleNamePlatesText();
    }

    /// <summary>Who joined less than a day ago.</summary>
    public static bool IsNewMember(long now, GuildMember member) => member.m_lJoinDate == 0 || !member.IsJoinedOverOneDay(now);
    public int CountAttending() => m_GuildMemberRepo.Values.Count(member => member.AttendsOn(ServerClock.Utc));
    /// <summary>The roll-call waits for the player.</summary>
    public bool IsEnableAttendanceMember(long personID) => GetMemberInfoFromPersonID(personID)?.IsEnableAttendance(ServerClock.Utc) == true;
    public int GetNewMemberCount() => m_GuildMemberRepo.Values.Count(member => IsNewMember(ServerClock.Utc, member));

    // ---- ranks and rights

    /// <summary>Whether the player may do something in his guild.</summary>
    public bool May(eGUILD_AUTH_KIND right) => TableGuildRankAuthorityInfo.Instance.Allows(right, GetGuildRank());

    /// <summary>What the guild calls a rank, or what it is usually called.</summary>
    public string NameOf(eGUILD_MEMBER_RANK rank) => rank == 0 ? Text("UI_GUILD_MEMBER_AWAITER")
        : GetRankTag((int)rank - 1) is { Length: > 0 } own ? Markup.Escape(own) : Text($"UI_GUILD_RANK_{(int)rank}");

    /// <summary>
    /// Someone who is no member gets the zero rank, the one that NameOf calls an awaiter.
    /// </summary>
    public eGUILD_MEMBER_RANK GetMemberRank(long personID) => GetMemberInfoFromPersonID(personID)?.m_eRank ?? default;
    public int GetMemberNumByRank(eGUILD_MEMBER_RANK rank) => m_GuildMemberRepo.Values.Count(member => member.m_eRank == rank);
    public void ChangeMemberRank(long personID, eGUILD_MEMBER_RANK rank)
    {
        // An id that is not known is passed over without any message.
        if (GetMemberInfoFromPersonID(personID) is { } member) member.m_eRank = rank;
    }

    public bool IsMaster(long personID) => GetMemberRank(personID) == eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER;
    public bool IsSubMaster(long personID) => GetMemberRank(personID) == eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_SUB_MASTER;
    public bool IsOfficer(long personID) => GetMemberRank(personID) == eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_OFFICER;
    /// <summary>
    /// Officers themselves pass here, while IsRankChange asks for a rank above them.
    /// </summary>
    public bool IsOverRank_Officer(long personID) => GetMemberRank(personID) >= eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_OFFICER;
    public bool IsInviteMember(long personID) => IsOverRank_Officer(personID);
    public bool IsRankChange(long personID) => GetMemberRank(personID) > eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_OFFICER;
    public bool IsDischargeMember(long personID) => IsRankChange(personID);
    /// <summary>These two tell the player when he may not.</summary>
    public bool IsGuildMasterCheck(long personID) => May(IsMaster(personID));
    /// <summary>
    /// Passes any rank above officer, since it asks IsRankChange and not IsSubMaster.
    /// </summary>
    public bool IsGuildSubMaster(long personID) => May(IsRankChange(personID));

    /// <summary>
    /// The check brings up an alarm when it fails, so it suits the moment when the player tries
    /// something. The overload that takes a right only answers and raises no alarm itself.
    /// </summary>
    static bool May(bool allowed)
    {
        if (!allowed) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_BUILD_AUTHORITY"));
        return allowed;
    }

    // ---- what they bring

    public long GetBattlePower() => m_GuildMemberRepo.Values.Sum(member => member.m_i64BattlePower);
    /// <summary>
    /// Gives 0 both for a stranger and for a member who has brought nothing.
    /// </summary>
    public long GetMemberContribute(long personID) => GetMemberInfoFromPersonID(personID)?.m_i64Contribution ?? 0;
    public void SetMemberContribute(long personID, long value)
    {
        if (GetMemberInfoFromPersonID(personID) is { } member) member.m_i64Contribution = value;
    }

    /// <summary>
    /// A negative contribution counts as 0 here: 50 and -10 give 50.
    /// </summary>
    public long GetTotalContribute() => m_GuildMemberRepo.Values.Sum(member => Math.Max(0, member.m_i64Contribution));

    /// <summary>His share of all that the members have brought.</summary>
    public double GetMemberContributeRate(long personID)
    {
        // Contributions are summed as they are, without the floor at 0 that GetTotalContribute
        // applies.
        var all = m_GuildMemberRepo.Values.Sum(member => member.m_i64Contribution);
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
        // When the sum is 0 the rate is 0, which avoids dividing by it.
        return all == 0 ? 0 : GetMemberContribute(personID) / (double)all;
    }

    // ---- who asks to join

    public int GetApplicantCount() => m_GuildApplicantRepo.Count;
    public IEnumerable<GuildApplicant> Applicants => m_GuildApplicantRepo.Values;
    public GuildApplicant? GetApplicantInfoFromPersonID(long personID) => m_GuildApplicantRepo.GetValueOrDefault(personID);
    public void RemoveApplicant(long personID) => m_GuildApplicantRepo.Remove(personID);
    public void ClearApplicant() => m_GuildApplicantRepo.Clear();

    /// <summary>Of one who is known only the power and whether he is there change.</summary>
    public void AddApplicantInfo(Fb.GUILDMEMBER_APPLICANT? applicant)
    {
        // TryAdd gives true for a newcomer, whose record is then complete. Only a known applicant
        // goes on to the lines below, where his record stays the same object.
        if (applicant == null || m_GuildApplicantRepo.TryAdd(applicant.PersonID, new(applicant))) return;
        var known = m_GuildApplicantRepo[applicant.PersonID];
        (known.m_lBattlePower, known.m_IsOnline) = (applicant.BattlePower, (byte)applicant.IsOnline);
    }
}
