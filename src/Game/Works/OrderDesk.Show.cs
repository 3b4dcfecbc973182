namespace GaleHarbour;

// What the dialog shows of its order.
public sealed partial class OrderDesk
{
    const float Beat = 0.5f;

    /// <summary>Shows the price and what is missing anew; the dialog calls it when its own choice has changed.</summary>
    public void Refresh()
    {
        if (!_form.Visible) return;
        AskTime();
        Show();
        if (!_form.IsCalling(ShowTime)) _form.Call(ShowTime, Beat, Beat);
    }

    void Show()
    {
        var (price, making) = (Current, IsMaking);
        List<Requirement> conditions = price == null ? [] : [.. Free(), .. Conditions()];
        var open = price != null && !making && !IsBusy && !_waits && conditions.TrueForAll(need => need.Met);
        List<Requirement> needs = [.. conditions, .. price == null ? [] : Parts(price)];
        Needed?.SetData(needs, toStart: false);

        _form.Grey(Order, !making && !(open && CanPay(price!)));
        if (OrderText != null)
            _form.SetText(OrderText, Text(!making ? Verb : TakesItsTime ? "UI_MONSTER_SHARK_TRAIN_CANCLE" : "UI_COMMON_WORK_SPEED_UP"));
        if (Now != null) _form.Grey(Now, !open || !price!.HasParts(Buyer.Me, atOnce: true));
        if (Gold != null) _form.SetText(Gold, price == null ? "0" : IsTimeKnown ? Worth(price) : "...");
        if (Running != null) _form.SetActive(Running, making);
        if (Busy != null) _form.SetActive(Busy, IsBusy);
        ShowTime();
        _form.Node.Get<Cell>()?.Lay();
        Reveal(needs.FindIndex(need => !need.Met));
    }

    int _lacking = -1;

    /// <summary>The first thing that is missing must be seen; then the list is the player's again.</summary>
    void Reveal(int lacking)
    {
        if (lacking >= 0 && lacking != _lacking) Needed?.ScrollIntoView(Needed[lacking]);
        _lacking = lacking;
    }

    /// <summary>While a building is raised it takes no other orders.</summary>
    IEnumerable<Requirement> Free()
    {
        if (Busy == null && IsBusy && AtWork is { COMMANDTYPE: (byte)eCOMMAND_TYPE.EXTEND_TYPE } builders)
            yield return new("hammer", Caption.Translate("Builders at work"), false, () => AccelerationDlg.Show(builders));
    }

    static string Worth(OrderPrice price) =>
        GoldFor(price) is var gold && gold > 0 ? $"{gold:N0}" : Text("UI_COMMON_FREE");

    /// <summary>Packs from the bag come before gold.</summary>
    static long GoldFor(OrderPrice price) => (ResourceItems.Cover(price) ? price.WithPacks : price).Gold(Buyer.Me);

    IEnumerable<Requirement> Parts(OrderPrice price)
    {
        foreach (var need in Requirement.Stocks(price)) yield return need;
        foreach (var item in price.Items)
            yield return Requirement.Thing(item, () =>
                (FindItem ?? (kind => ItemSource.GoTo(_form, kind, item.num - Buyer.Me.Items(kind))))(item.kind));
        foreach (var troops in price.Troops)
            yield return Requirement.Amount(NrBarrackDataInfo.GetKindSpriteName(troops.kind), Buyer.Me.Troops(troops.kind), troops.num,
                () => FindTroops?.Invoke(troops.kind));
    }

    void ShowTime()
    {
        if (!_form.Visible)
        {
            _form.CancelCall(ShowTime);
            return;
        }
        Ticks?.Invoke();
        var work = IsMaking ? AtWork : null;
        var seconds = work == null ? Current?.Seconds ?? 0 : work.Left;
        var text = work == null && !IsTimeKnown ? "..." : PublicMethod.TimeToString(seconds);
        if (Time != null) _form.SetText(Time, text);
        if (work == null) return;
        if (Left != null) _form.SetText(Left, text);
        if (Bar != null) _form.SetProgressBarValue(Bar, work.Done);
    }
}
