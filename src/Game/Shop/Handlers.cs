using System.Globalization;

namespace GaleHarbour;

// Shops.
public sealed partial class NrReceiveGame
{
    /// <summary>The hours in which the shop opens by itself after a login; the day does not matter.</summary>
    void GS_SHOP_OPEN_TIME_NFY(Fb.GS_SHOP_OPEN_TIME_NFY nfy)
    {
        static DateTime At(string time) => DateTime.TryParse($"1970-01-01 {time}", CultureInfo.InvariantCulture, out var at) ? at : default;
        var user = User.Instance;
        user.ShopOpenStartTime = At(TKString.BytesString(nfy.GetStartTimeBytes()));
        user.ShopOpenEndTime = At(TKString.BytesString(nfy.GetEndTimeBytes()));
        (user.ShopOpenCastleLevel, user.IsShopOpenDataGet) = (nfy.CastleLevel, true);
    }
}
