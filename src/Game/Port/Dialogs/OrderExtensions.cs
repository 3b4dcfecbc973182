using System.Collections;

namespace GaleHarbour;

/// <summary>Orders given by a dialog.</summary>
public static class OrderExtensions
{
    const float Patience = 1;

    /// <summary>Sends an order, now or as soon as it may leave, and closes the dialog then. Without a connection the dialog stays.</summary>
    public static void CloseWith(this UIForm dialog, Func<bool> send) => dialog.Run(Leave(dialog, send));

    static IEnumerator Leave(UIForm dialog, Func<bool> send)
    {
        var until = Clock.Now + Patience;
        while (dialog.Visible && !dialog.Closing)   // a second tap comes to nothing
        {
            if (send()) dialog.Close();
            else if (Clock.Now > until) yield break;
            yield return null;
        }
    }
}
