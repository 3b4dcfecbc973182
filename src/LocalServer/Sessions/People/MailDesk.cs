using System.Text.Json;
using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>The player's mail, and the first that everybody gets.</summary>
sealed partial class MailDesk : Desk
{
    internal List<Mail> Mails => Me.Mails ??=
    [
        new()
        {
            Id = Server.State.NextId(), SentAt = LocalServer.Now, Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_BERTHS_TITLE",
            Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = "SYSTEM_MAIL_BERTHS_TEXT",
        },
        new()
        {
            Id = Server.State.NextId(), SentAt = LocalServer.Now, Category = eMAIL_CATEGORY.MESSAGE, Title = "SYSTEM_MAIL_WELCOME_TITLE",
            Sender = "SYSTEM_MAIL_FROM_TANSY", Text = "SYSTEM_MAIL_WELCOME_TEXT",
            Present = { [(int)eRESOURCE_TYPE.eGOLDMINE] = 100, [PurseOfBread] = 1, [PurseOfWood] = 1, [Hourglass15] = 1 },
        },
    ];

    /// <summary>A gift from outside the game, a purchase or a coupon, comes by mail.</summary>
    /// <param name="joins">Unread letters of the same title go into this one.</param>
    internal void Give(string title, string text, int gold, (int Kind, int Count)[] items, bool joins = false)
    {
        var mail = new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = title, Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = text };
        if (gold > 0) mail.Present[(int)eRESOURCE_TYPE.eGOLDMINE] = gold;
        foreach (var (kind, count) in items) mail.Present[kind] = mail.Present.GetValueOrDefault(kind) + count;
        if (joins) TakeAlong(mail);
        Deliver(mail);
    }

    /// <summary>
    /// What the screen says in passing comes by letter to a player who does not hear it. Those of the same title that he has not read
    /// make one, which from some length on only counts what else there was.
    /// </summary>
    internal void TellAway(string title, string text, params MailFact[] facts)
    {
        const int Long = 3000;
        const string And = "SYSTEM_MAIL_AND_THEN", More = "SYSTEM_MAIL_AND_MORE";
        if (Session.Hears) return;
        var news = new Mail
        {
            Category = eMAIL_CATEGORY.NOTICE, Title = title, Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = text, Facts = [.. facts],
        };
        if (Mails.Find(old => old.Title == title && old is { IsRead: false, IsKept: false, Present.Count: 0 }) is { } before)
        {
            var (told, more) = before.Text == More ? (before.Facts[0].Value, int.Parse(before.Facts[1].Value)) : (Said(before), 0);
            var isLong = told.Length >= Long;
            (news.Text, news.Facts) = (isLong ? More : And, [new(told), new(isLong ? $"{more + 1}" : Said(news))]);
            TakeBack(mail => mail == before);
        }
        Deliver(news);
    }

    static string Said(Mail mail) => string.Format(NTextManager.Instance.GetText(mail.Text),
        [.. mail.Facts.Select(fact => fact.IsKey ? NTextManager.Instance.GetText(fact.Value) : fact.Value)]);

    /// <summary>Things and their number, as a letter says them.</summary>
    internal static string Listed(IEnumerable<(int Kind, long Count)> items) => string.Join(", ", items.Select(item =>
        $"{NTextManager.Instance.GetText(TableItemInfo.Instance.Get(item.Kind)?.itemName)}\u00a0×\u00a0{item.Count:N0}"));

    /// <summary>Who was away when goods came reads from whom; who is here has seen it.</summary>
    internal void TellOfGoods(string text, string from, long bread, long wood, long silver, params (int Kind, long Count)[] things)
    {
        string[] load = [.. new (long Amount, string Good)[]
            { (bread, "RESOURCE_FOOD"), (wood, "RESOURCE_WOOD"), (silver, "RESOURCE_SILVER") }
            .Where(each => each.Amount > 0)
            .Select(each => $"{each.Amount:N0} {NTextManager.Instance.GetText(each.Good).ToLowerInvariant()}"),
            .. things.Where(thing => thing.Count > 0).Select(thing => Listed([thing]))];
        if (load.Length > 0) TellAway("SYSTEM_MAIL_ALLY_TITLE", text, new(from), new(string.Join(", ", load)));
    }

    /// <param name="at">When it was sent; now, unless it is given.</param>
    internal void Deliver(Mail mail, long at = 0)
    {
        (mail.Id, mail.SentAt) = (Server.State.NextId(), at == 0 ? LocalServer.Now : at);
        Mails.Add(mail);
        // Letters are counted by the client
        Send(b => b.GS_MAIL_NEW_NFY(Title(b, mail), mail.Category == eMAIL_CATEGORY.MESSAGE ? 1 : NewMails, mail.Id));
    }

    /// <summary>
    /// Puts what lies in unread letters of the same title into this one: whoever stays away finds one, not a heap of them.
    /// </summary>
    /// <returns>Whether there were any.</returns>
    internal bool TakeAlong(Mail mail)
    {
        var before = Mails.FindAll(old => old.Title == mail.Title && old is { HasPresent: true, IsRead: false, IsKept: false });
        mail.With(before.SelectMany(old => old.Present).Select(gift => (gift.Key, gift.Value)));
        TakeBack(before.Contains);
        return before.Count > 0;
    }

    /// <summary>Letters that mean nothing any more go by themselves.</summary>
    internal void TakeBack(Predicate<Mail> which)
    {
        long[] gone = [.. Mails.FindAll(which).Select(mail => mail.Id)];
        if (gone.Length == 0) return;
        Mails.RemoveAll(which);
        Send(b => b.GS_MAIL_DELETE_ACK(0, MAIL_GOES_BY_ITSELF, gone, NewMails));
    }

    static string TextOf(Mail mail)
    {
        const int text = 1, key = 2;
        return mail.Facts.Count == 0 ? mail.Text
            : JsonSerializer.Serialize(new { IsTextKey = 1, mail.Text,
                Params = mail.Facts.Select(fact => new { Type = fact.IsKey ? key : text, fact.Value }) });
    }

    /// <summary>What is not read, and what still holds a present.</summary>
    static bool IsNew(Mail mail) => !mail.IsRead || mail.HasPresent;
    int NewMails => Mails.Count(IsNew);

    internal void SendMailCount()
    {
        Mails.RemoveAll(mail => !mail.IsKept && EndOf(mail) <= LocalServer.Now);
        Send(b => b.GS_MAIL_NEW_COUNT_NFY(NewOf(eMAIL_CATEGORY.REPORT), NewOf(eMAIL_CATEGORY.MESSAGE), NewOf(eMAIL_CATEGORY.NOTICE)));
    }

    int NewOf(eMAIL_CATEGORY category) => Mails.Count(mail => mail.Category == category && IsNew(mail));

    void GS_MAIL_NEW_COUNT_GET_REQ(Fb.GS_MAIL_NEW_COUNT_GET_REQ request) => SendMailCount();

    void GS_MAIL_NEW_LIST_GET_REQ(Fb.GS_MAIL_NEW_LIST_GET_REQ request) =>
        Send(b => b.GS_MAIL_NEW_LIST_GET_ACK(Titles(b, IsNew, request.PivotMailID, request.MailCount), NewMails, request.IsFirst));

    void GS_MAIL_LIST_GET_REQ(Fb.GS_MAIL_LIST_GET_REQ request) => Send(b => b.GS_MAIL_LIST_GET_ACK(request.Category,
        Titles(b, mail => (byte)mail.Category == request.Category, request.PivotMailID, request.MailCount), request.IsFirst));

    /// <summary>A page of titles, the newest first, that begins below a mail.</summary>
    Offset<Fb.MAILTITLE>[] Titles(FlatBufferBuilder b, Func<Mail, bool> which, long below, int count) =>
        [.. Mails.Where(mail => which(mail) && (below == 0 || mail.Id < below)).OrderByDescending(mail => mail.Id).Take(count)
            .Select(mail => Title(b, mail))];

    static Offset<Fb.MAILTITLE> Title(FlatBufferBuilder b, Mail mail) => b.MAILTITLE(mail.Id, mail.SentAt, ExpireTime: EndOf(mail),
        IsBilling: mail.IsPaid, CashPackKind: mail.Offer, IsKeep: mail.IsKept, IsRead: mail.IsRead, HasAppendings: mail.HasPresent,
        MailType: (short)mail.Type, MailCategory: (byte)mail.Category, Summary: mail.Summary,
        Title: mail.Head != "" ? mail.Head : $$"""{"TitleKey":"{{mail.Title}}","LordNameKey":"{{mail.Sender}}"}""");

    void GS_MAIL_CONTENTS_GET_REQ(Fb.GS_MAIL_CONTENTS_GET_REQ request)
    {
        if (Mails.Find(mail => mail.Id == request.MailID) is not { } mail)
        {
            Send(b => b.GS_MAIL_CONTENTS_GET_ACK(NewCount: NewMails));   // its time is over
            return;
        }
        mail.IsRead = true;
        Send(b => b.GS_MAIL_CONTENTS_GET_ACK(b.MAILCONTENTS(mail.Id, mail.Guild, LordName: mail.Lord, LordImgID: (byte)mail.Face,
            Contents: TextOf(mail), Appendings: Listed(mail.Present), Param: mail.Param), NewMails));
    }

    void GS_MAIL_KEEP_SET_REQ(Fb.GS_MAIL_KEEP_SET_REQ request)
    {
        if (Mails.Find(mail => mail.Id == request.MailID) is not { } mail) return;
        mail.IsKept = request.IsKeep;
        Send(b => b.GS_MAIL_KEEP_SET_ACK(mail.Id, mail.IsKept));
    }

    internal static string Listed(Dictionary<int, int> things) => string.Join('&', things.Select(thing => $"({thing.Key}:{thing.Value})"));

    void GS_MAIL_APPENDING_GET_REQ(Fb.GS_MAIL_APPENDING_GET_REQ request)
    {
        var ids = request.MailID.ToHashSet();
        var mails = Mails.FindAll(mail => ids.Contains(mail.Id) && mail.HasPresent);
        var result = Judge(mails.Count > 0 ? R_OK : R_FAIL_BUILD_CONDITION);
        var (bread, wood, silver, gold) = (Me.Bread, Me.Wood, Me.Silver, Me.Gold);
        List<(Mail Mail, List<KeyValuePair<int, int>> Things)> given = [];
        if (result == 0)
            foreach (var mail in mails)
            {
                mail.IsTaken = mail.IsRead = true;
                given.Add((mail, [.. mail.Present.Where(thing => !Gain(thing.Key, thing.Value))]));
                foreach (var (kind, level) in mail.Findings)   // an older letter may be opened last
                    Me.Findings[kind] = Math.Max(level, Me.Findings.GetValueOrDefault(kind));
            }
        Send(b => b.GS_MAIL_APPENDING_GET_ACK(result,
            given.Select(each => b.MAIL_ITEM(each.Mail.Id, each.Things.Select(thing => b.ITEM(thing.Key, thing.Value)),
                Skills: each.Mail.Findings.Keys.Select(kind => b.SKILL(Me.Uid, kind, Me.Findings[kind])))),
            b.ASSET(Me.Bread - bread, Me.Wood - wood, 0, Me.Silver - silver, Me.Gold - gold)));
    }

    void GS_MAIL_DELETE_REQ(Fb.GS_MAIL_DELETE_REQ request)
    {
        var ids = request.SelectedMailIDs.Where(id => Mails.Exists(mail => mail.Id == id)).ToArray();
        Mails.RemoveAll(mail => ids.Contains(mail.Id));
        Send(b => b.GS_MAIL_DELETE_ACK(0, request.Category, ids, NewMails));
    }

    // ---- what the post office sells: now and then it writes of a parcel that nobody has fetched

    /// <summary>Beginners have other things to do.</summary>
    const int OffersFromCastle = 6;
    const long BetweenOffers = 10 * OneDay, OfferLasts = 7 * OneDay;

    static long EndOf(Mail mail) => mail.SentAt + (mail.Offer != 0 && !mail.IsPaid ? OfferLasts : GameDefine.MAIL_EXPIRED_TIME);

    /// <summary>The first comes some days after the player could have had one.</summary>
    internal Mail? OfferByMail()
    {
        if (Me.Castle.Level < OffersFromCastle) return null;
        if (Me.Shopping.OfferedAt == 0) Me.Shopping.OfferedAt = LocalServer.Now - BetweenOffers + 2 * OneDay;
        if (LocalServer.Now - Me.Shopping.OfferedAt < BetweenOffers) return null;
        Me.Shopping.OfferedAt = LocalServer.Now;
        Offer[] parcels = [.. Offer.All.Where(offer => offer.Shelf == Shelf.Mail)];
        var parcel = parcels[Server.Chance.Next(parcels.Length)];
        static MailFact Say(string key) => new(NTextManager.Instance.GetText(key));
        var mail = new Mail
        {
            Id = Server.State.NextId(), SentAt = LocalServer.Now, Category = eMAIL_CATEGORY.NOTICE,
            Type = eMAIL_TYPE.MAIL_TYPE_MAILBOX_STORE,
            Title = "SYSTEM_MAIL_OFFER_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Offer = parcel.Kind,
            // The client's order: the package, its name, what is said once it is sold, and before
            Text = "-1",
            Facts = [new($"{parcel.Kind}"), Say(parcel.Row.Title), Say("SYSTEM_MAIL_OFFER_SOLD"), Say("SYSTEM_MAIL_OFFER_TEXT")],
        };
        Mails.Add(mail);
        return mail;
    }

    /// <summary>The main screen leads to what is still offered, so the client hears of it before it looks into the mailbox.</summary>
    internal void TellOffers()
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
