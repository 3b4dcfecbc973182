namespace GaleHarbour;

/// <summary>Resources that were taken or lost, or that lie somewhere.</summary>
public sealed class MailStocks : UICom_Parent
{
    /// <summary>Scouts write it for what they could not see.</summary>
    const long Hidden = -9999;

    public enum Components { Label_Resources_Tittle_01, Label_Resources_Number_01, Label_Resources_Number_02, Label_Resources_Number_04 }

    /// <param name="all">What the whole side got, when the player was not alone.</param>
    public void Show(string caption, JsonAsset? stocks, JsonAsset? all = null)
    {
        SetText(Components.Label_Resources_Tittle_01, caption);
        SetText(Components.Label_Resources_Number_01, Say(stocks?.Bread, all?.Bread));
        SetText(Components.Label_Resources_Number_02, Say(stocks?.Wood, all?.Wood));
        SetText(Components.Label_Resources_Number_04, Say(stocks?.Silver, all?.Silver));
    }

    static string Say(long? amount, long? all) => amount is null or Hidden ? Text("UI_QUESTION_MARK")
        : PublicUIMethod.GetUnitizedString(amount.Value) + (all == null ? "" : $"/{PublicUIMethod.GetUnitizedString(all.Value)}");
}
