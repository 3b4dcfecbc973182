namespace GaleHarbour;

// Making things, at once for gold, and speeding up what is being made.
public sealed partial class MainForge2Dlg
{
    void OnClick_Production()
    {
        if (_chosen == null || _forge == null || Upgrades) return;
        if (Produces)
        {
            OnClick_Accel();
            return;
        }
        if (Lack is var lack and not eRESULT.R_OK)
        {
            if (!ResourceItems.Offer(Needed, false, () => { if (Lack == eRESULT.R_OK) OnClick_Production(); })) ErrorNetworkHandler.OnError((int)lack);
            return;
        }
        if (!Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(_forge.idx)) return;
        PublicSoundMethod.PlayForge();
        TellLesson(Components.Button_Production);
        this.CloseWith(Order(false));
    }

    void OnClick_Accel()
    {
        if (UIFormManager.Instance.GetUIForm<AccelerationDlg>() is { } speed && speed.SetPosIndex(_forge!.posIndex)) speed.Open();
        else PublicSoundMethod.PlayClickFail();
    }

    void OnClick_ImmProduction()
    {
        if (_chosen == null || _forge == null || Upgrades || Produces) return;
        if (!User.Instance.IsEnoughGold(Gold)) PublicUIMethod.WarningEnoughGold(true, Gold);
        else if (Lack == eRESULT.R_OK || !ResourceItems.Offer(Needed, true, ProduceImm)) ProduceImm();
    }

    /// <summary>The dialog stays, for the next order.</summary>
    void ProduceImm()
    {
        if (PacketController.AlreadySend() || !User.Instance.IsEnoughGold(Gold) || !Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(_forge!.idx)) return;
        PublicSoundMethod.PlayBuyGold();
        PacketController.SetSend(Guard, spinner: false);
        this.Order(Order(true));
    }

    /// <summary>What is chosen now; the order may leave a moment later.</summary>
    Func<bool> Order(bool immediate)
    {
        var (command, kind, count, plate) = (_forges[eForge].Command, _chosen!.Item.itemKind, (int)_count.Count, _forge!.posIndex);
        return () => Territory.Instance.Send_GS_COMMAND_REQ_Forge(command, kind, count, plate, immediate);
    }
}
