namespace GaleHarbour;

/// <summary>An event of the server can make troops and their weapons faster for a while; their dialogs say so.</summary>
public static class ArmsEvent
{
    const eCOMBINE_EVENT_TYPE Event = eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON;

    /// <param name="building">The barracks or the forge; 0 for one that the event leaves alone.</param>
    public static void Show(UIForm form, int building, Enum text, Enum mark, Enum share)
    {
        var user = User.Instance;
        var runs = building == KIND_BUILD_BARRACK && user.Discounts.Check_DecreaseTimeByPirate(0) || building == KIND_BUILD_FORGE
            && user.Discounts.Check_DecreaseTimeByForge(0);
        var left = runs ? ServerClock.UtcLeft(user.Discounts.Get_EventEndTime(Event, 0)) : 0;
        form.SetActive(text, left > 0);
        form.SetActive(mark, left > 0);
        if (left <= 0) return;
        var percent = user.Discounts.Get_DecreaseTimeByOrigin(Event, 0, 100);
        form.SetText(text, string.Format(Text($"UI_EVENT_TIME_BUILDING_KIND_{building}"), PublicMethod.TimeToString(left), percent));
        form.SetText(share, percent < 100 ? $"{percent}%" : Text("UI_UPGRADE_ZERO_OVER_MAX"));
    }
}
