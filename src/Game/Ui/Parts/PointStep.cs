namespace GaleHarbour;

/// <summary>A reward on a bar of points.</summary>
/// <param name="From">What the step before it takes.</param>
/// <param name="Take">Claims it, once it is reached.</param>
public sealed record PointStep(long From, long To, string Label, IReadOnlyList<Item> Rewards, PointStep.States State, Action Take)
{
    public enum States { Open, Reached, Taken }

    /// <summary>The player is not told afterwards what he got, so he sees it first, and takes it there.</summary>
    public bool IsShownFirst { get; init; }

    /// <summary>Takes what is reached, and shows what there will be, or was.</summary>
    public void OpenRewards()
    {
        if (State == States.Reached && !IsShownFirst)
        {
            Take();
            return;
        }
        if (UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } box) return;
        foreach (var item in Rewards) box.AddItem(item.kind, item.num, force: true);
        box.SetTitle(Text("UI_SHOP_GET_ITEM_TITLE"));
        if (State == States.Reached) box.SetButton(Text("UI_FACEBOOK_BUTTON_GET_REWARD"), Take);
        box.Open();
    }
}
