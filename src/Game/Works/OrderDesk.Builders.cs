namespace GaleHarbour;

// Building takes one of the port's two builders.
public sealed partial class OrderDesk
{
    /// <summary>
    /// Whether one is free for what is ordered here; if not, the player may hire the second, or hears that both are busy.
    /// </summary>
    public bool HasBuilder()
    {
        var port = Territory.Instance;
        if (port.Workers.GetWorkSlot(1) is not { } hired) return false;
        hired.SetHireTimeAndNeedGold(Current?.Seconds ?? 0);
        switch (port.Workers.GetWorkSlotState())
        {
            case PortWorkers.WORKSLOT_ERROR.WORKSLOT_SLEEP:
                var offer = string.Format(Text("UI_MYCITY_CONSTRUCT_QUEUE_CONFIRM_HIRE_EXTRA"),
                    hired.NeedDay / PublicMethod.ONE_DAY) + "\n\n"
                    + string.Format(Text("UI_MYCITY_CONSTRUCT_QUEUE_CONFIRM_HIRE_EXTRA_NEED_TIME"),
                        PublicMethod.TimeToString(hired.HireTime));
                var box = UIFormManager.Instance.GetUIForm<MessageBoxDlg>();
                box?.SetPurchase(Text("UI_MYCITY_CONSTRUCT_QUEUE_TITLE"), offer, hired.NeedGold, eRESOURCE_TYPE.eGOLDMINE,
                    Text("UI_MYCITY_CONSTRUCT_QUEUE_BUTTON_HIRE"), hired.HireWorkSlot);
                box?.Open();
                return false;
            case PortWorkers.WORKSLOT_ERROR.WORKSLOT_FULL:
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_FULL_WORKER_QUEUE"));
                return false;
            default:
                return true;
        }
    }
}
