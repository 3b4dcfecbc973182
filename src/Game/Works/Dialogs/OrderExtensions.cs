using System.Collections;

namespace GaleHarbour;

/// <summary>
/// Orders given by a dialog. Two need a third of a second between them; one that comes too early is sent when it may leave.
/// </summary>
public static class OrderExtensions
{
    const float Patience = 1;

    /// <summary>Sends an order and closes the dialog then. Without a connection the dialog stays.</summary>
    public static void CloseWith(this UIForm dialog, Func<bool> send) => dialog.Order(send, dialog.Close);

    /// <param name="sent">What follows when it has left.</param>
    public static void Order(this UIForm dialog, Func<bool> send, Action? sent = null) => dialog.Run(Leave(dialog, send, sent));

    static IEnumerator Leave(UIForm dialog, Func<bool> send, Action? sent)
    {
        var until = Clock.Now + Patience;
        while (dialog.Visible && !dialog.Closing)   // a second tap on one that closes comes to nothing
        {
            if (send())
            {
                sent?.Invoke();
                yield break;
            }
            if (Clock.Now > until) yield break;
            yield return null;
        }
    }
}
