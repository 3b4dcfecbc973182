namespace GaleHarbour;

/// <summary>The last question before something is paid: what it is, what it costs, and whose money it is.</summary>
[Form(BesideOthers = true)]
public sealed class SpecialStoreRatioDlg : UIForm
{
    public enum Components { Label_Title, Label_Contents, Label_Terms, Button_MoreInfo, Label_MoreInfo, Button_Confirm, Label_Confirm,
        Button_Cancel, Button_Exit, Back_Collider }

    Action? _buy;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (GameFramework.Instance.ShopStatus) ShowTerms();
        else Close();   // the server has closed its shops
    }

    long _price;
    string _lack = "";

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Cancel);
        BindButton(Components.Button_MoreInfo, () => PublicUIMethod.OpenWebPage(SocialManager.Instance.GetRandomBoxProbabilityLinkUrl()));
        BindButton(Components.Button_Confirm, () =>
        {
            var buy = _buy;
            Close();
            buy?.Invoke();
        });
    }

    /// <param name="price">In the store's money; 0 when it is paid with something else.</param>
    /// <param name="showsChances">Leads to the page that says what chance there is of each thing.</param>
    /// <param name="lack">Why it cannot be bought, where it is paid with something else; empty when it can.</param>
    public void Set(string title, string text, long price, Action buy, bool showsChances, string lack = "")
    {
        _price = price;
        _buy = buy;
        _lack = lack;
        SetText(Components.Label_Title, title);
        SetText(Components.Label_Contents, text);
        SetText(Components.Label_Confirm, Text("UI_COMMON_BUY"));
        SetText(Components.Label_MoreInfo, Text("UI_GOLDSHOP_MESSAGE_BUY_RATE_INFO"));
        SetActive(Components.Button_MoreInfo, showsChances);
        ShowTerms();
    }

    void ShowTerms()
    {
        var shop = User.Instance.KestroShop;
        var lack = _price > 0 && !shop.CanPay(_price) ? shop.TooLittle : _lack;
        var terms = lack != "" ? lack : _price > 0 ? shop.Terms : "";
        SetActive(Components.Label_Terms, terms != "");
        SetText(Components.Label_Terms, terms);
        SetTextColor(Components.Label_Terms, lack != "" ? Theme.Bad : Theme.InkDim);
        Grey(Components.Button_Confirm, lack != "");
        Node.Get<Cell>()?.Lay();
    }
}
