namespace GaleHarbour;

/// <summary>What the publisher's server answers to the question for notices with pictures.</summary>
public sealed class ImageNotice
{
    public sealed class ImageNoticeInfo
    {
        public int count;
        public List<_ImageInfo> imageNotice = [];
    }

    public int status;
    public ImageNoticeInfo? result;
}
