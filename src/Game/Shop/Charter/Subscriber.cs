namespace GaleHarbour;

/// <summary>Something that is paid every month. What it is stands in the table of standing orders.</summary>
/// <param name="GoesOn">It is paid again when the month is over.</param>
public sealed record Subscription(int Code, long Until, bool GoesOn);

/// <summary>What the player has ordered to be paid every month, and the effects that it brings.</summary>
public sealed class Subscriber
{
    const int TABLEID_USER_SUBSCRIBER = (int)eBUFF_CONTENTS_TYPE.BUFF_SUBSCRIBER;

    readonly List<Subscription> _subscriptions = [];
    BuffController? _buffs;
    Waiting? _wait;

    public void Initialize(BuffController owner)
    {
        _buffs = owner;
        owner.CreateTable(TABLEID_USER_SUBSCRIBER);
        owner.AttachToAffectedTable(TABLEID_USER_SUBSCRIBER);
    }

    /// <summary>Null when it is not paid.</summary>
    public Subscription? GetByCode(int code) => _subscriptions.Find(held => held.Code == code && held.Until > ServerClock.Utc);

    /// <summary>Takes over what the server says is paid.</summary>
    public void Set(IEnumerable<Fb.SUBSCRIPTION_INFO> subscriptions)
    {
        if (_wait != null) User.Instance.KestroShop.AskForPurse();
        _wait?.End();
        _wait = null;
        _subscriptions.Clear();
        _subscriptions.AddRange(subscriptions.Select(held => new Subscription(held.CashPackKind, held.ExpireTime, held.Flag != 0)));
        if (_buffs == null) return;
        _buffs.DeleteAllBuffsIn(TABLEID_USER_SUBSCRIBER);
        foreach (var held in _subscriptions)
            if (TableMonthlyBillingInfo.Instance.GetByKind(held.Code) is { } row
                && TableBuffPackageInfo.Instance.Get(row.Product_BuffPackage) is { } package)
                _buffs.AddBuffs(TABLEID_USER_SUBSCRIBER,
                    TableBuffElemInfo.Instance.MakeBuffUnits(_buffs.ownerID, _buffs.ownerType, 1, package.buffElems));
    }

    public void Order(int code) => Send(code);
    /// <summary>It holds until the month is over.</summary>
    public void EndOrder() => Send(TableMonthlyBillingInfo.EndsOrder);

    /// <summary>The server has no answer of its own for it: it tells what is paid now.</summary>
    void Send(int code)
    {
        _wait?.End();
        _wait = Waiting.Begin(() => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_PROBLEM_SERVICE")));
        SendBytes(b => b.GS_SHOP_STANDING_ORDERS_REQ(code, OneKestroSettings.PAYMENT_KEY));
    }
}
