namespace GaleHarbour;

/// <summary>One good that a research or a building takes.</summary>
/// <param name="Good">Its place among the requirements.</param>
/// <param name="House">The building at sea; 0 for a research or skill.</param>
public sealed record GuildGiftLine(int Kind, int Good, long House = 0)
{
    public byte Type => House == 0 ? GuildTerms.ForLearning : GuildTerms.ForHouses;

    GuildSkillRow? Lesson => GuildLearning.Row(Kind, GuildManager.Instance.GetGuild().GetSkill(Kind).Level);
    sGUILD_BUILDING_RESOURCE Share => HouseGrowth.Next(Kind,
        GuildManager.Instance.GetBuildInfoFromFieldObjectID(House)?.Level ?? 0)?.sRESOURCE[Good] ?? default;

    public long Brought => GuildManager.Instance.GetBrought(Kind, Good, House);
    public long Most => House != 0 ? Share.TOTALRESOURCE : Lesson?._requirements[Good]._max ?? 0;
    /// <summary>What one tap takes.</summary>
    public int Unit => Terms.Takes(Whole, Math.Max(0, Most - Brought));
    int Whole => House != 0 ? Share.DONATION_AMOUNT
        : Lesson is { } row ? GuildGift.Unit(row, Good, Territory.Instance.GetCastleLevel()) : 0;
    /// <summary>What is special about the player's next gift.</summary>
    public GiftTerms Terms => GuildManager.Instance.GetMemberInfoFromPersonID(User.Instance.UID)?.TermsOf(Good) ?? default;
}
