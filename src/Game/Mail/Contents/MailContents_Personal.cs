namespace GaleHarbour;

/// <summary>A letter, with the places that its writer has marked.</summary>
public sealed class MailContents_Personal : IMailContents
{
    public sealed class JsonPersonalContents
    {
        public string Contents = "", Bookmarks = "";
        public long UserID;
        public int VipLv;
    }

    public readonly JsonPersonalContents contentsinfo;
    public readonly List<BookmarkInfo> listBookmarks;

    public MailContents_Personal(Fb.MAILCONTENTS record) : base(record)
    {
        contentsinfo = MailJson.Read<JsonPersonalContents>(record.Param) ?? new() { Contents = record.Contents };
        listBookmarks = LetterBookmarks.Read(contentsinfo.Bookmarks);
    }
}
