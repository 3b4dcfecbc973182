using System.Text;
using System.Text.Json;

namespace GaleHarbour.Server;

/// <summary>Letters from one to another, and reports that are shown around.</summary>
sealed partial class MailDesk : Desk
{
    /// <summary>Neighbours who are written to answer by letter. A letter to all allies is answered by one of them.</summary>
    void GS_MAIL_PERSONAL_SEND_REQ(Fb.GS_MAIL_PERSONAL_SEND_REQ request)
    {
        var (toAllies, me) = (request.ToGuildMember != 0, Myself);
        IEnumerable<long> ids = toAllies ? MyAlliance?.Members.Keys.ToArray() ?? [] : request.ReceiverUID;
        Person[] receivers = [.. ids.Distinct().Where(id => id != Me.Uid).Select(Server.Chat.Find).OfType<Person>()];
        var rules = TableConstData.Instance;
        var isLetter = request.Bookmarkparams.Length <= ChatDesk.LongestFacts && request.Title.Length is var title && title > 0
            && title <= rules.CONST_MAIL_MAX_TEXT_COUNT_TITLE && request.Contents.Length is var length && length > 0
            && length <= rules.CONST_MAIL_MAX_TEXT_COUNT_CONTENTS;
        var result = Judge(isLetter && receivers.Length > 0 && Server.Chat.LetterPace.Allows(Me.Uid) ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0)
        {
            foreach (var player in Server.State.Players
                .Where(player => receivers.Any(to => to.Id == player.Uid) && !player.Blocked.Contains(Me.Uid)))
                Server.SessionOf(player).At<MailDesk>().Receive(me, request.Title, request.Contents, request.Bookmarkparams);
            Person[] neighbours = [.. receivers.Where(to => to.IsNeighbour)];
            if (neighbours.Length > 0)
                Server.Gossip.AnswerByLetter(neighbours[Server.Chance.Next(neighbours.Length)], Me, request.Title, request.Contents);
        }
        Send(b => b.GS_MAIL_PERSONAL_SEND_ACK(result, toAllies ? "" : receivers.FirstOrDefault()?.Name ?? "", request.ToGuildMember));
    }

    internal void Receive(Person from, string title, string text, string places = "")
    {
        const int MostOfOne = 50;   // then his oldest makes room
        Mail[] before = [.. Mails.Where(mail => mail is { Type: eMAIL_TYPE.MAIL_TYPE_PERSONAL, IsKept: false } && mail.Lord == from.Name)];
        if (before.Length >= MostOfOne) TakeBack(mail => mail == before[0]);
        Deliver(new()
        {
            Category = eMAIL_CATEGORY.MESSAGE, Type = eMAIL_TYPE.MAIL_TYPE_PERSONAL, Guild = from.Alliance, Lord = from.Name,
            Face = from.Face,
            Head = JsonSerializer.Serialize(new { LordLevel = from.Level, GuildNickname = from.Alliance, LordName = from.Name, Title = title,
                SenderUID = from.Id }),
            Param = JsonSerializer.Serialize(new { Contents = text, UserID = from.Id, Bookmarks = places,
                VipLv = PatronLevelOf(from.Id) }),
        });
    }

    /// <summary>Its owner has shown the report where the player can hear him.</summary>
    bool IsShown(long owner, long mail) => new[] { Chat.All, Chat.World,
        Chat.Talk(Me.Uid,
            owner) }.Concat(Server.State.Rooms.Where(room => room.Members.ContainsKey(Me.Uid)).Select(room => Chat.Room(room.Id)))
        .Concat(MyAlliance is { } mine ? [Chat.Alliance(mine.Id)] : []).SelectMany(Server.Chat.Lines)
        .Any(line => line.Type == (byte)eCHAT_TYPE.MAIL_SHARE && line.From == owner && line.Param.StartsWith($"{mail}&"));

    /// <summary>
    /// Puts a copy of a report that somebody has shown in the chat into the reader's box. His own he finds where it lies.
    /// </summary>
    void GS_MAIL_SHARE_GET_REQ(Fb.GS_MAIL_SHARE_GET_REQ request)
    {
        var owner = request.UID == Me.Uid || IsShown(request.UID, request.MailID)
            ? Server.State.Players.Find(player => player.Uid == request.UID) : null;
        var mail =
            owner?.Mails?.Find(mail => mail.Id == request.MailID && mail.Category is eMAIL_CATEGORY.REPORT or eMAIL_CATEGORY.GUILD_BOARD);
        if (mail != null && owner != Me)
        {
            var shown = mail;
            mail = Mails.Find(mine => mine.Category == eMAIL_CATEGORY.GUILD_BOARD && mine.Head == shown.Head && mine.Param == shown.Param);
            if (mail == null)
                Deliver(mail = new()
                {
                    Category = eMAIL_CATEGORY.GUILD_BOARD, Type = shown.Type, Title = shown.Title, Sender = shown.Sender,
                    Text = shown.Text, Head = shown.Head, Facts = shown.Facts,
                    Param = shown.Param, Battle = shown.Battle, Guild = shown.Guild, Lord = shown.Lord, Face = shown.Face,
                    Summary = $"{Server.Alliances.Of(owner!.Uid)?.Tag}&{owner.Name}",
                });
        }
        Send(b => b.GS_MAIL_SHARE_GET_ACK(mail == null ? LetterResult.Gone : LetterResult.Here, (byte)(mail?.Category ?? 0),
            mail?.Id ?? 0));
    }

    /// <summary>A mail tells its facts as such a text.</summary>
    internal static string Json(object record) => Encoding.UTF8.GetString(WebJson.WriteAnswer(record));
}
