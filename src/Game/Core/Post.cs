namespace GaleHarbour;

/// <param name="post">The text key of the alarm, or the prepared message box.</param>
public sealed record Post(Post.PostType eType, object post)
{
    public enum PostType { POPUP_ALARM, IMPORTANT_MSG }
}
