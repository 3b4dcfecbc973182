namespace GaleHarbour.Server;

// What the post office sells: now and then it writes of a parcel that nobody has fetched.
public sealed partial class Session
{
    /// <summary>Beginners have other things to do.</summary>
    const int OffersFromCastle = 6;
    const long BetweenOffers = 10 * OneDay, OfferLasts = 7 * OneDay;

    static long EndOf(Mail mail) => mail.SentAt + (mail.Offer != 0 && !mail.IsPaid ? OfferLasts : GameDefine.MAIL_EXPIRED_TIME);

    /// <summary>The first comes some days after the player could have had one.</summary>
    public Mail? OfferByMail()
    {
        if (Castle.Level < OffersFromCastle) return null;
        if (Me.Shopping.OfferedAt == 0) Me.Shopping.OfferedAt = LocalServer.Now - BetweenOffers + 2 * OneDay;
        if (LocalServer.Now - Me.Shopping.OfferedAt < BetweenOffers) return null;
        Me.Shopping.OfferedAt = LocalServer.Now;
        Offer[] parcels = [.. Offer.All.Where(offer => offer.Shelf == Shelf.Mail)];
        var parcel = parcels[_server.Chance.Next(parcels.Length)];
        static MailFact Say(string key) => new(NTextManager.Instance.GetText(key));
        var mail = new Mail
        {
            Id = _server.State.NextId(), SentAt = LocalServer.Now, Category = eMAIL_CATEGORY.NOTICE, Type = eMAIL_TYPE.MAIL_TYPE_MAILBOX_STORE,
            Title = "SYSTEM_MAIL_OFFER_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Offer = parcel.Kind,
            // The client's order: the package, its name, what is said once it is sold, and before
            Text = "-1", Facts = [new($"{parcel.Kind}"), Say(parcel.Row.Title), Say("SYSTEM_MAIL_OFFER_SOLD"), Say("SYSTEM_MAIL_OFFER_TEXT")],
        };
        Mails.Add(mail);
        return mail;
    }

    /// <summary>The main screen leads to what is still offered, so the client hears of it before it looks into the mailbox.</summary>
    void TellOffers()
    {
        foreach (var mail in Mails.Where(mail => mail.Offer != 0 && !mail.IsPaid && EndOf(mail) > LocalServer.Now))
            Send(b => b.GS_MAIL_NEW_NFY(Title(b, mail), NewMails, mail.Id));
    }

    /// <summary>Tells that a parcel is sold; only the shop decides that.</summary>
    void GS_MAIL_ISBILLING_SET_REQ(Fb.GS_MAIL_ISBILLING_SET_REQ request)
    {
        var mail = Mails.Find(mail => mail.Id == request.MailID);
        var result = Judge(mail?.IsPaid == true ? R_OK : R_FAIL_BUILD_CONDITION);
        Send(b => b.GS_MAIL_ISBILLING_SET_ACK(result, request.MailID, mail?.IsPaid == true));
    }
}
