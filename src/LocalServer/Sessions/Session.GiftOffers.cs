using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Whoever often brings something for his alliance finds the next gift special now and then.</summary>
public sealed partial class Session
{
    /// <summary>A gift is five minutes of a harbour's output, and a minute is worth one gold.</summary>
    const int GiftGold = 5;
    const int GiftsToOffer = 4, SpecialLasts = 3600;

    /// <summary>Hourglasses of five minutes: for any work, for research and for construction.</summary>
    static readonly int[] _thanks = [Hourglass5, ScholarsHourglass5, MasonsHourglass5];

    static GiftTerms TermsOf(AllianceMember member, int good) =>
        member.Offer is { } offer && offer.Good == good && offer.Until > LocalServer.Now ? offer.Terms : default;

    /// <summary>Takes the price that the player was shown. If it is another by now, he pays nothing and sees the new one.</summary>
    int PayGift(GiftTerms terms, int good, int unit, Fb.ASSET? shown)
    {
        if ((shown?.Gold ?? 0) == terms.Gold) return Pay(terms.Gold > 0 ? new(Gold: terms.Gold) : PriceOf(good, unit));
        TellOffer();
        return R_FAIL_DISCORD_ASSET;
    }

    /// <summary>An offer is for the very next gift: whatever that was, it is over now, and a new one may come.</summary>
    void EndOffer(AllianceMember member, GiftTerms terms)
    {
        if (terms.Present != 0) Gain(terms.Present, 1);
        var had = member.Offer != null;
        member.Offer = ++member.Gifts % GiftsToOffer != 0 ? null
            : new(_server.Chance.GetItems(GuildGift.Goods, 1)[0], DrawTerms(), LocalServer.Now + SpecialLasts);
        if (had || member.Offer != null) TellOffer();
        if (member.Offer != null) _server.After(SpecialLasts + 1, TellOffer);
    }

    GiftTerms DrawTerms() => _server.Chance.Next(3) switch
    {
        0 when Me.Gold >= GiftGold => new(Gold: GiftGold),
        1 => new(Present: _server.Chance.GetItems(_thanks, 1)[0]),
        _ => new(Multiple: _server.Chance.Next(2, 4)),
    };

    void TellOffer()
    {
        if (MyAlliance?.Members.GetValueOrDefault(Me.Uid) is not { } member) return;
        var (bread, wood, silver) = (TermsOf(member, 0), TermsOf(member, 1), TermsOf(member, 3));
        Send(b => b.GS_GUILD_ASSET_BONUS_OPTION_NFY(b.ASSET_SUPPORT_OPTION(member.Gifts / GiftsToOffer,
            bread.Gold, (short)bread.Multiple, bread.Present, wood.Gold, (short)wood.Multiple, wood.Present,
            SilverGoldRequireAmount: silver.Gold, SilverMultiple: (short)silver.Multiple, SilverRewardItemKind: silver.Present,
            InitTime: LocalServer.Now)));
    }
}
