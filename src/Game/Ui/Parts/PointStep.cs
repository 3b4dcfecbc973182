namespace GaleHarbour;

/// <summary>A reward on a bar of points.</summary>
/// <param name="From">What the step before it takes.</param>
/// <param name="Take">Claims it, once it is reached.</param>
public sealed record PointStep(long From, long To, string Label, IReadOnlyList<Item> Rewards, PointStep.States State, Action Take)
{
    public enum States { Open, Reached, Taken }

    /// <summary>Shows what there is, with a button that takes it when it is reached.</summary>
    public void OpenRewards()
    {
        if (UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } box) return;
        foreach (var item in Rewards) box.AddItem(item.kind, item.num, force: true);
        box.SetTitle(Text("UI_SHOP_GET_ITEM_TITLE"));
        if (State == States.Reached) box.SetButton(Text("UI_FACEBOOK_BUTTON_GET_REWARD"), Take);
        box.Open();
    }
}
