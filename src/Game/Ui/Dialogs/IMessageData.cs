namespace GaleHarbour;

/// <summary>One message of the important message box.</summary>
public sealed record IMessageData
{
    public string title = "", content = "", positiveButtonText = "", negativeButtonText = "";
    public string positiveButtonSpriteName = Theme.Button("green");
    /// <summary>One button instead of a choice.</summary>
    public bool oneButton;
    /// <summary>A tap beside the box answers, too.</summary>
    public bool backColliderEnable = true;
    /// <summary>It stays when all ordinary forms are closed.</summary>
    public bool isStatic;
    /// <summary>Whoever leaves it by another way than its positive button is asked whether to quit, and finds it again if not.</summary>
    public bool isShowQuitPopup;
    /// <summary>Its negative button leads somewhere, too, and is no wish to quit.</summary>
    public bool negativeLeadsOn;
    public Action<ImportantMessageBoxDlg.IMessageCB>? OnClickCB;
}
