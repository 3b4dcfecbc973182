namespace GaleHarbour;

/// <summary>What the publisher's server answers to the question for announcements.</summary>
public sealed class NormalNotice
{
    public sealed class NormalNoticeInfo
    {
        public int count;
        public List<_NoticeInfo> notice = [];
    }

    public int status;
    public NormalNoticeInfo? result;
}
