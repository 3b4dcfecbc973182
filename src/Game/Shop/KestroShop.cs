using System.Text.Json;
using System.Text.Json.Nodes;

namespace GaleHarbour;

/// <summary>The bridge to the platform's store: what the player can spend there, and payments that nobody has confirmed yet.</summary>
public sealed class KestroShop
{
    const string Payments = "Payments";
    const float BetweenRestores = 60;

    double _restored = -BetweenRestores;
    bool _asked;
    int _signIns;

    static string GetRestoreKey => $"RestorePayments{User.Instance.UID}";

    /// <summary>What is left to spend, in hundredths of a crown; only a store that plays with money of its own knows.</summary>
    public long? Purse { get; private set; }

    public void AskForPurse()
    {
        var signIn = _signIns;
        Kestro.Billing.RequestPurse((_, money) =>
        {
            if (signIn != _signIns) return;   // who asked has signed out
            Purse = money ?? Purse;   // who gets no answer now has had one before
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
        });
    }

    /// <summary>The next one who signs in has one of his own.</summary>
    public void ForgetPurse() => (Purse, _signIns) = (null, _signIns + 1);

    public bool CanPay(long price) => Purse is not { } money || money >= price;

    /// <summary>Whose money it is and how much is left; nothing where real money is paid.</summary>
    public string Terms => Purse is not { } money ? ""
        : $"{Text("UI_STORE_PLAY_MONEY")} {string.Format(Text("UI_STORE_PURSE"), PublicUIMethod.MoneyText(money / 100.0))}";

    /// <summary>Only how much is left.</summary>
    public string Money => Purse is { } money ? PublicUIMethod.MoneyText(money / 100.0) : "";

    public string TooLittle => string.Format(Text("UI_STORE_PURSE_SHORT"), PublicUIMethod.MoneyText((Purse ?? 0) / 100.0));

    /// <summary>Sends the payments again that were never confirmed.</summary>
    public void ResotreItems(bool withSubscriptionRestore)
    {
        if (withSubscriptionRestore) User.Instance.Send_GS_SUBSCRIPTION_RESTORE_REQ();
        if (Clock.RealNow - _restored < BetweenRestores) return;
        _restored = Clock.RealNow;
        foreach (var key in Kept()) HttpRequest.RequestShopPurchase(key);
    }

    /// <summary>The player asks for what did not arrive, and is told how it went.</summary>
    public void KestroShopSubScriptionRestore()
    {
        _asked = true;
        _restored = -BetweenRestores;
        ResotreItems(true);
    }

    public void TellRestored(bool done)
    {
        if (!_asked) return;
        _asked = false;
        PublicUIMethod.SetMessageBox(Text("UI_OPTION_SYSTEM_HANDRESTORE_TITLE"),
            Text(done ? "UI_OPTION_SYSTEM_HANDRESTORE_DESC_DONE" : "UI_OPTION_SYSTEM_HANDRESTORE_DESC_FAIL"),
            Text("UI_COMMON_CONFIRM_CHECK"));
    }

    public void AddRestorePaymentKey(string paymentKey)
    {
        if (Kept() is var keys && !keys.Contains(paymentKey)) Keep([.. keys, paymentKey]);
    }

    public void DelRestorePaymentKey(string paymentKey)
    {
        if (Kept() is var keys && keys.Remove(paymentKey)) Keep(keys);
    }

    static List<string> Kept()
    {
        try
        {
            return Prefs.GetText(GetRestoreKey) is { Length: > 0 } text && JsonNode.Parse(text)?[Payments] is JsonArray keys
                ? [.. keys.Select(key => key?.ToString() ?? "").Where(key => key != "")] : [];
        }
        catch (JsonException damaged)
        {
            Log.Warning($"The payments that wait to be confirmed cannot be read: {damaged.Message}");
            return [];
        }
    }

    static void Keep(IEnumerable<string> keys)
    {
        Prefs.Set(GetRestoreKey, new JsonObject { [Payments] = new JsonArray([.. keys.Select(key => (JsonNode?)key)]) }.ToJsonString());
        Prefs.Flush();
    }
}
