/*
 * Puts made-up mails into the player's mailbox and photographs them opened. Show is the centre: it
 * writes title and contents as FlatBuffers, reads them back through MailKind, stores them and
 * opens the mailbox at the first mail. Battle and Two add a simulated fight to it, and Shoot
 * supplies the framework and the shared tables. Reports and Letters each save one sheet of four
 * pictures.
 */
using System.Text;
using FlatBufferBuilder = Google.FlatBuffers.FlatBufferBuilder;
using PROTOCOL.COMMON;
using PROTOCOL.FLATBUFFERS;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>Opened mails, as players read them.</summary>
public class MailGallery
{
    /// <summary>
    /// Filled once, on first use, while its world is entered; Shoot passes it on with each picture.
    /// </summary>
    static readonly Lazy<World> _tables = new(() =>
    {
        var world = new World();
        using var _ = world.Enter();
        DataLoad.Run();
        return world;
    });

    static string Json(object record) => Encoding.UTF8.GetString(WebJson.WriteAnswer(record));

    /// <summary>
    /// Writes a table and reads it back from the finished buffer, so callers get a readable record
    /// and not just an offset. The buffer can be read only after Finish has written its root.
    /// </summary>
    static T Written<T>(Func<FlatBufferBuilder, Offset<T>> write) where T : PROTOCOL.FLATBUFFERS.Table, new()
    {
        var b = new FlatBufferBuilder(1024);
        b.Finish(write(b).Value);
        return new T().__root(b.DataBuffer);
    }

    /// <summary>Puts a mail into the box and opens it.</summary>
    static void Show(eMAIL_TYPE type, string head, string text = "", string param = "", string gifts = "", string summary = "",
        Encounter? fight = null)
    {
        var mails = User.Instance.mailBox;
        // A fight always makes a report, whatever the mail type is. Without one, only types
        // numbered below GUILD_INVITE count as reports, apart from personal mails, which are
        // messages.
        var category = type is eMAIL_TYPE.MAIL_TYPE_PERSONAL ? eMAIL_CATEGORY.MESSAGE
            : type < eMAIL_TYPE.GUILD_INVITE || fight != null ? eMAIL_CATEGORY.REPORT : eMAIL_CATEGORY.NOTICE;
        var now = ServerClock.Utc;
        // Mail id is dated 300 * id before now, so mail 1 is the newest of the three.
        IMailTitle Title(long id, bool read) => MailKind.Read(Written(b => b.MAILTITLE(id, now - 300 * id, ExpireTime: now + 1_000_000,
            IsRead: read, HasAppendings: gifts != "", MailType: (short)type, MailCategory: (byte)category, Title: head,
            Summary: summary)))!;
        var title = Title(1, false);
        // Mails 2 and 3 are read copies that fill up the list; only mail 1 gets contents, whose id
        // 1 matches its title.
        mails.AddMailTitles([title, Title(2, true), Title(3, true)], areNew: true);
        var contents = MailKind.Read(Written(b => b.MAILCONTENTS(1, "FOX", LordName: "Odalys Finch", LordImgID: 20, Contents: text,
            Appendings: gifts, Param: param)), title)!;
        // The fight is really fought, but its spoils are replaced by fixed amounts, so the report
        // has the same loot whatever the outcome.
        if (contents is MailContents_Battle battle && fight != null)
            battle.SetBattleContents(BattleReport.Read(FoughtBattle.Fight(fight with
            {
                Spoils = (fought, _) => new() { Bread = 12_400, Wood = 8_350, Silver = 990 },
            }).Report));
        mails.AddMailContents(title, contents);
        MailboxDlg.Open(category, 1);
    }

    static Texture Shoot(int width, Action open) => Studio.Shoot(width, 1280, () =>
    {
        Makers.Register();
        Templates.Register();
        new Node("Framework").Add<GameFramework>();
        _ = UIFormManager.Instance;
        open();
    }, 1.5f, _tables.Value);

    /// <summary>
    /// Makes the title record of a battle. The won flag is set by the caller and is not taken from
    /// the fight.
    /// </summary>
    static string Fight(eBATTLE_TYPE type, bool won) => Json(new JsonBattleTitle
    {
        BattleType = (int)type, IsWin = won, LordName = "Old Barnaby", GuildName = "KRKN", CastleLevel = 12, BattleID = 7,
    });

    /// <summary>Two lords with names and faces.</summary>
    static Encounter Two(int seed)
    {
        // The seed determines the practice fight. Only the first lord of each side is kept and
        // given a name, a face and a place; what is not named here stays as the practice made it.
        var fight = Practice.Of(6, port: true, seed);
        return fight with
        {
            Attackers = [fight.Attackers[0] with { Uid = 1_000_001, Name = "Ann Marlow", Level = 14, Image = 1, X = 500, Y = 301 }],
            Defenders = [fight.Defenders[0] with { Uid = 2_000_001, Name = "Old Barnaby", Level = 12, Image = 12, Guild = "KRKN",
                X = 512, Y = 300 }],
        };
    }

    /// <summary>
    /// Uses the same seed for each report, so the pictures differ by battle type, result and width
    /// but not by the fight.
    /// </summary>
    static void Battle(eBATTLE_TYPE type, bool won) => Show(eMAIL_TYPE.BATTLE_CITY, Fight(type, won), fight: Two(seed: 7));

    [Fact]
    public void Reports() => Studio.Save("mail-reports", 4,
    [
        Shoot(720, () => Battle(eBATTLE_TYPE.CITY_ATTACK, true)), Shoot(1200, () => Battle(eBATTLE_TYPE.CITY_DEFENCE, false)),
        Shoot(720, () =>
        {
            // The mail has to be shown first, since the detail dialog takes the title and contents
            // that Show stored under id 1.
            Battle(eBATTLE_TYPE.CITY_ATTACK, true);
            var title = (MailTitle_Battle)User.Instance.mailBox.GetTitle(1)!;
            MailBattleDetailInfoNDlg.Open(title, (MailContents_Battle)User.Instance.mailBox.GetMailContents(1)!);
        }),
        Shoot(720, () => Show(eMAIL_TYPE.RECON_CITY,
            Json(new JsonReconTitle { BattleType = 4, LordName = "Nils Harrow", CastleLevel = 6, CellX = 512, CellY = 300,
                UserID = 77_777 }), param: Json(new RECON_USER_RESULT
        {
            User = new() { WatchTowerLevel = 5 }, EnemyBase =
            [
                new()
                {
                    // The same id as UserID in the title above, so title and contents speak of one
                    // lord.
                    ID = 77_777, LordName = "Nils Harrow", LordImage = 22, LordLevel = 6, BattlePower = 12_345,
                    Asset = new() { Bread = 12_000, Wood = 4_300, Silver = 120 },
                    Ships = [new() { ShipKind = 3, ShipLevel = 2, Freights = [new() { Kind = 2, CurLoadage = 120 }] }],
                    Units = [new() { Kind = 3, Count = 240 }],
                    Buildings = [new() { Kind = 16, Level = 4, Durability = 1800 }], Wall = new() { MaxDurability = 2400 },
                },
            ],
        }))),
    ]);

    /// <summary>
    /// Four letters of different make: a personal one with bookmarks, a guild invitation, a system
    /// mail with keys for texts and with gifts, and the dialog for writing, which needs no mail in
    /// the box.
    /// </summary>
    [Fact]
    public void Letters() => Studio.Save("mail-letters", 4,
    [
        Shoot(720, () => Show(eMAIL_TYPE.MAIL_TYPE_PERSONAL,
            """{"LordLevel":12,"GuildNickname":"FOX","LordName":"Odalys Finch","Title":"Three crabs","SenderUID":77777}""",
            param: Json(new { Contents = "Who sank three crabs before breakfast? Not me. Was it you?", UserID = 77_777,
                Bookmarks = "Crab reef\v512\v300\v2\nMy harbour\v498\v311\v0\n" }))),
        Shoot(720, () => Show(eMAIL_TYPE.GUILD_INVITE, """{"Guild":{"Name":"The Sea Foxes","NickName":"FOX"},"LordName":"Odalys Finch"}""", param: Json(new
        {
            MasterLevel = 12, MasterName = "Odalys Finch", GuildName = "The Sea Foxes", GuildNickName = "FOX", GuildFlagID = 2,
            GuildFlagSymbol = 3, GuildMaxNum = 30, GuildCurNum = 12,
            GuildBattlePower = 123_456, CastleLevel = 12, GuildMsg = "Ask nicely, then look in the other pocket.",
            SenderID = 5, GuildID = 3,
        }))),
        Shoot(720,
            () => Show(eMAIL_TYPE.MAIL_TYPE_APPENDING,
                """{"TitleKey":"SYSTEM_MAIL_WELCOME_TITLE","LordNameKey":"SYSTEM_MAIL_FROM_TANSY"}""", "SYSTEM_MAIL_WELCOME_TEXT",
                gifts: "(5:100)&(1102:3)&(1202:3)&(2002:2)&(1400:2)&(2800:1)")),
        Shoot(720, () => LetterWriteDlg.OpenFor(new(5, "Odalys Finch"))),
    ]);
}
