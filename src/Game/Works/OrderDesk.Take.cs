namespace GaleHarbour;

// Taking orders.
public sealed partial class OrderDesk
{
    /// <summary>A double tap orders once; an answer that never comes must not keep the buttons grey.</summary>
    const float Guard = 0.5f, Patience = 3;

    /// <summary>An order to be done at once is on its way.</summary>
    bool _waits;

    bool TakesItsTime => AtWork is { } work && OrderKind.Of((eCOMMAND_TYPE)work.COMMANDTYPE).TakesItsTime;

    void Click()
    {
        if (!IsMaking) Take(now: false);
        else if (TakesItsTime) CallOff();
        else AccelerationDlg.Show(AtWork!);
    }

    void Take(bool now)
    {
        if (Current is not { } price || _waits || now && !IsTimeKnown || !Allows(now)) return;
        if (Target() is not 0 and var target && !Territory.Instance.Works.CheckAreadyRegistWorkAndErrorMessage(target)) return;
        var packs = ResourceItems.Cover(price);
        var lack = (packs ? price.WithPacks : price).Lack(Buyer.Me, now);
        if (lack == R_FAIL_LACK_GOLD) PublicUIMethod.WarningEnoughGold(GoldFor(price));
        else if (lack != R_OK)
        {
            PublicSoundMethod.PlayClickFail();
            ErrorNetworkHandler.OnError((int)lack);
        }
        else if (packs) ResourceItems.Offer(price, now, () => Take(now));
        else Give(now);
    }

    void Give(bool now)
    {
        if (PacketController.AlreadySend()) return;
        PacketController.SetSend(Guard, spinner: false);
        if (now) PublicSoundMethod.PlayBuyGold();
        else Sound();
        _form.TellLesson(now ? Now! : Order);
        _form.Order(() => Send(now), !now ? Leave : Stays() ? Wait : End);
    }

    /// <summary>Nothing more is ordered here.</summary>
    public void End() => _form.Close();

    void Wait()
    {
        _waits = true;
        _form.Call(Go, Patience);
        Show();
    }

    /// <summary>The next order may be given: what was to be done at once is done.</summary>
    public void Go()
    {
        _form.CancelCall(Go);
        _waits = false;
        if (_form.Visible) _form.Refresh();
    }

    void OnWork(WorkNews news)
    {
        var (work, change, isMade) = (news.Work, news.Change, Makes.Contains((eCOMMAND_TYPE)news.Work.COMMANDTYPE));
        if (change == WorkChange.Waits)
        {
            news.IsFetched |= isMade && Target() is var target && (target == 0 || work.TARGET_IDX == target)
                && _form.Owner.GetOpenList().Contains(_form);
            return;
        }
        if (!_form.Visible || _form.Closing) return;
        var mine = isMade && work.TARGET_IDX == Target() && IsMine(work);
        Go();
        if (mine && change == WorkChange.Cancelled) _form.Close();
        if (mine && change is WorkChange.Ended or WorkChange.Collected) Done();
    }

    /// <summary>Asks whether the running work shall be called off.</summary>
    public void CallOff()
    {
        if (AtWork is not { } work) return;
        var type = (eCOMMAND_TYPE)work.COMMANDTYPE;
        PublicSoundMethod.PlayClickCommon();
        var question = type == eCOMMAND_TYPE.CRAFT_SUMMON ? "UI_CANCEL_CONFIRM_CANCEL_MESSAGE_2" : "UI_CANCEL_CONFIRM_CANCEL_MESSAGE";
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text(question), Text("UI_BUTTON_CANCEL_BUILDING_UPGRADE"),
            () => Territory.Instance.Send_GS_COMMAND_CANCEL_REQ(work.TARGET_IDX, OrderKind.Of(type).Cancel), Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
