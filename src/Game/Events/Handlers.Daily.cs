/*
 * Passes the server's answers on daily and weekly points to EventManager. Only a paid reward step
 * is also booked here: Receive adds each gain to the stocks or the bag, and one message then names
 * them together.
 */
namespace GaleHarbour;

// The week's work.
public sealed partial class NrReceiveGame
{
    void GS_DAILY_EVENT_DATA_GET_ACK(Fb.GS_DAILY_EVENT_DATA_GET_ACK ack) => EventManager.Instance.Take(ack);

    void GS_DAILY_EVENT_RANKINFO_GET_ACK(Fb.GS_DAILY_EVENT_RANKINFO_GET_ACK ack)
    {
        if (ack.Result == 0) EventManager.Instance.Take(ack);
    }

    void GS_RANKING_DAILY_SET_ACK(Fb.GS_RANKING_DAILY_SET_ACK ack) => EventManager.Instance.PointUpdate(ack.DailyPoint, ack.WeeklyPoint);

    /// <summary>It has no result: a step that was not paid is none.</summary>
    void GS_DAILY_EVENT_POINT_REWARD_SET_ACK(Fb.GS_DAILY_EVENT_POINT_REWARD_SET_ACK ack)
    {
        EventManager.Instance.Paid(ack.RewardStep, ack.DailyPointClient);
        List<string> gains = [];
        foreach (var gain in ack.ItemAdd)
        {
            // ItemNum is what was gained, not a new total, so it is added. Booking does not depend
            // on the table: a kind without a row is received too and is only left out of the
            // message.
            Receive(gain.ItemKind, gain.ItemNum);
            if (TableItemInfo.Instance.Get(gain.ItemKind) is { } item)
                gains.Add(string.Format(Text("UI_SHOP_BUY_CONFIRM_RESOURCE_NAME_FORMAT"), Text(item.itemName), gain.ItemNum));
        }
        if (gains.Count > 0) PublicUIMethod.SetPopUpAlarmMsg(string.Join(", ", gains));
    }

    /// <summary>Adds what an event has given to the stocks or to the bag.</summary>
    static void Receive(int kind, long count)
    {
        var assets = User.Instance.assets;
        // The four resources have places of their own: 500 of eWOOD becomes Add(0, 500, 0, 0). Any
        // other number goes to the bag.
        switch ((eRESOURCE_TYPE)kind)
        {
            case eRESOURCE_TYPE.eBREAD: assets.Add(count, 0, 0, 0); break;
            case eRESOURCE_TYPE.eWOOD: assets.Add(0, count, 0, 0); break;
            case eRESOURCE_TYPE.eSILVERMINE: assets.Add(0, 0, count, 0); break;
            case eRESOURCE_TYPE.eGOLDMINE: assets.Add(0, 0, 0, count); break;
            default: Inventory.Instance.AddItemNum(ItemTrace.EventReward, kind, count); break;
        }
    }
}
