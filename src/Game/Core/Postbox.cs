using System.Collections.Concurrent;

namespace GaleHarbour;

/// <summary>Carries notices from where an answer of the login arrives, on whatever thread, to the routine that shows them.</summary>
public sealed class Postbox : NrTSingleton<Postbox>
{
    readonly ConcurrentQueue<Post> messageQueue = new();

    Postbox() { }

    public void PushData(Post post) => messageQueue.Enqueue(post);

    /// <summary>The oldest one, or null.</summary>
    public Post? GetData() => messageQueue.TryDequeue(out var post) ? post : null;
}
