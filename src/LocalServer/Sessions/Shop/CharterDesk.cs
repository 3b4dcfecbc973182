using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>
/// The harbour charter: paid out of the purse every thirty days, until its holder ends the order or the purse is too light.
/// </summary>
sealed class CharterDesk : Desk
{
    const long CharterLasts = 30 * OneDay;

    internal static NrMonthlyBillingInfo? Charter => TableMonthlyBillingInfo.Instance.getList().FirstOrDefault();

    internal bool HoldsCharter => Me.Shopping.CharterUntil > LocalServer.Now;

    internal void SendCharter()
    {
        var shopping = Me.Shopping;
        Send(b => b.GS_SUBSCRIPTION_INFO_NFY(!HoldsCharter ? []
            : [b.SUBSCRIPTION_INFO(UserID: Me.Uid, CashPackKind: Charter?.CashPack_Kind ?? 0, StartTime: shopping.CharterSince,
                ExpireTime: shopping.CharterUntil, Flag: shopping.CharterGoesOn ? 1 : 0)]));
    }

    /// <summary>Whoever ends the order keeps the charter for as long as it is paid, and can think better of it.</summary>
    void GS_SHOP_STANDING_ORDERS_REQ(Fb.GS_SHOP_STANDING_ORDERS_REQ request)
    {
        if (request.ShopItemId == TableMonthlyBillingInfo.EndsOrder) Me.Shopping.CharterGoesOn = false;
        else if (TableMonthlyBillingInfo.Instance.Get(request.ShopItemId) is { } charter)
        {
            if (HoldsCharter) Me.Shopping.CharterGoesOn = true;
            else if (Me.Purse.Holds(charter.Item_Price)) PayForCharter(charter);
        }
        SendCharter();
    }

    void PayForCharter(NrMonthlyBillingInfo charter)
    {
        var (shopping, now) = (Me.Shopping, LocalServer.Now);
        Me.Purse.Money -= charter.Item_Price;
        if (!shopping.CharterGoesOn) shopping.CharterSince = now;
        (shopping.CharterUntil, shopping.CharterGoesOn) = (now + CharterLasts, true);
        At<PatronsDesk>().AddPatronPoints(charter.Item_Price);
        At<MailDesk>().Give("SYSTEM_MAIL_CHARTER_TITLE", "SYSTEM_MAIL_CHARTER_TEXT", 0, [(SealedChest, 1)]);
        var insurance = new Work { Id = Server.State.NextId(), Type = eCOMMAND_TYPE.ISLE_INSURANCE_TYPE,
            Kind = GameDefine.INSURANCE_ITEM_KIND, Start = now, End = shopping.CharterUntil };
        Me.Works.Add(insurance);
        Push(() => At<WorksDesk>().Answer(new(insurance.Type, insurance.Kind, 1) { Work = insurance }, R_OK));
    }

    /// <summary>A month is over. Those in which the player stayed away are not paid.</summary>
    internal void WatchCharter()
    {
        var shopping = Me.Shopping;
        if (shopping.CharterUntil == 0 || HoldsCharter) return;
        if (shopping.CharterGoesOn && Charter is { } charter && Me.Purse.Holds(charter.Item_Price)) PayForCharter(charter);
        else
        {
            if (shopping.CharterGoesOn) At<MailDesk>().Give("SYSTEM_MAIL_CHARTER_END_TITLE", "SYSTEM_MAIL_CHARTER_END_TEXT", 0, []);
            (shopping.CharterUntil, shopping.CharterGoesOn) = (0, false);
        }
        SendCharter();
    }
}
