using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>Ends the start-up with a message whose buttons lead on.</summary>
public class LoadingFailure(Builder message, string text) : Exception(text)
{
    public IMessageData Box => message.SetBackColliderEnable(false).SetShowQuitPopup(true).Build();
}
