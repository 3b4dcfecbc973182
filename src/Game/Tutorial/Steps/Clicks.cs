using System.Collections;

namespace GaleHarbour;

/// <summary>Points at something and waits until it is tapped; nothing else can be touched.</summary>
public abstract class TutorialStep_Click(TutorialStep_Type deed = TutorialStep_Type.DLGCLICK) : TutorialStep(deed)
{
    /// <summary>Seconds for the game to show it, and for the player to follow a free hint.</summary>
    const float Patience = 5, Lasts = 15, LooksAgain = 0.2f, ComesBack = 1;

    /// <summary>Leaves all else to be touched, too: something may have to be chosen or written first.</summary>
    public bool IsFree;

    /// <summary>What to point at, as soon as it is on the screen.</summary>
    public abstract Node? Find();

    protected override IEnumerator Play()
    {
        if (!IsFree) Manager.SpotGuide(null);
        Node? found = null;
        for (var left = Patience; left > 0; left -= Clock.Delta)
        {
            if (Find() is { OnInScene: true } there && there.Get<Button>() is not { Enabled: false })
            {
                found = there;
                break;
            }
            yield return null;
        }
        if (found == null)
        {
            Manager.BreakOff($"{GetType().Name} does not find {this}");
            yield break;
        }
        Watch(found);
        if (!IsFree)
        {
            Manager.SpotGuide(found);
            for (var other = 0f;;)   // a list that is filled anew has it in another row
            {
                yield return Wait.Sec(LooksAgain);
                var there = Find();
                // Another menu has opened in the place of the one that was pointed at, and its buttons mean something else
                other = there == null && OrNull(found) is { OnInScene: true } ? other + LooksAgain : 0;
                if (other > ComesBack) break;
                if (there is not { OnInScene: true }) continue;
                Watch(there);   // or in the same one, which has forgotten who listened
                if (there != found) Manager.SpotGuide(found = there);
            }
            Manager.ResetCurrentGuide();
            yield break;
        }
        yield return null;   // the last arrow goes with the tap
        Manager.AttachGuideArrowToObject(found);
        for (var left = Lasts; left > 0 && OrNull(found) is { OnInScene: true }; left -= Clock.Delta) yield return null;
        Manager.ResetCurrentGuide();   // the player does something else
    }

    /// <summary>It is on the screen.</summary>
    protected virtual void Watch(Node found) { }

    protected override void Release()
    {
        Manager.StopSpotGuide();
        Manager.DetachGuideArrowFromObject();
    }
}

/// <summary>A button of a dialog; the dialog tells when it has done what it is for.</summary>
public sealed class TutorialStep_DlgClick(Type dialog, string button, TutorialStep_Type deed = TutorialStep_Type.DLGCLICK)
    : TutorialStep_Click(deed)
{
    public Type Dialog => dialog;
    public string Button => button;

    public override Node? Find() => UIFormManager.Instance.FindUIForm(dialog) is { Visible: true } form ? form.Node.Find(button) : null;
    protected override bool Matches(string value1, string value2) => StepType != TutorialStep_Type.DLGCLICK || value2 == button;
    public override string ToString() => $"{dialog.Name}/{button}";
}

/// <summary>The button with this picture in the menu over a building, a ship, a person, or something at sea.</summary>
public sealed class TutorialStep_MenuClick(string icon) : TutorialStep_Click
{
    static RingMenu? Menu =>
        UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true } inPort ? inPort
            : UIFormManager.Instance.FindUIForm<MainFieldSelectDlg>() is { Visible: true } atSea ? atSea : null;

    public override Node? Find() => Menu?.ButtonWith(icon);
    protected override bool Matches(string value1, string value2) =>
        value1 is nameof(MainBuildSelectDlg) or nameof(MainFieldSelectDlg) && Find()?.Name == value2;
    public override string ToString() => icon;
}

/// <summary>A button of a form, or of the first row of a list: the tap itself is what is waited for.</summary>
/// <param name="fits">Which row it is; without it the first.</param>
public class TutorialStep_PartClick(Type part, string button, Func<BoundPart, bool>? fits = null)
    : TutorialStep_Click(TutorialStep_Type.WAIT_FOR_CLICK)
{
    Node? _watched;

    public Type Part => part;
    public string Button => button;

    public override Node? Find() => First(part, button, fits);

    /// <summary>A control of the form, or of the first such row that the player sees.</summary>
    public static Node? First(Type part, string button, Func<BoundPart, bool>? fits = null)
    {
        var found = Node.FindActive("UI Root")?.AllBelow<BoundPart>()
            .Where(there => there.GetType() == part && there.Node.OnInScene && there is not UIForm { Visible: false }
                && fits?.Invoke(there) != false)
            .MaxBy(there => there.Node.Pos.Y - there.Node.Pos.X / 1000);   // as one reads
        return button == "" ? found?.Node : found?.Node.Find(button);
    }

    public override string ToString() => $"{part.Name}/{button}";

    protected override void Watch(Node found)
    {
        Forget();
        _watched = found;
        Listener.On(found).Click += Tapped;
    }

    void Forget()
    {
        if (OrNull(_watched)?.Get<Listener>() is { } listener) listener.Click -= Tapped;
        _watched = null;
    }

    void Tapped(Node _) => Report(ToString());
    protected override bool Matches(string value1, string value2) => value1 == ToString();

    protected override void Release()
    {
        Forget();
        base.Release();
    }
}

/// <summary>A thing in the bag.</summary>
public sealed class TutorialStep_BagItem(int kind) : TutorialStep_PartClick(typeof(ItemGridItem), "")
{
    public override Node? Find() => First(Part, "", row => PlaceIn(row) >= 0)?.Get<ItemGridItem>() is { } row
        ? row.Node.Find($"Button_Item_{PlaceIn(row)}") : null;

    int PlaceIn(BoundPart row) => ((ItemGridItem)row).Info is { } things ? Array.IndexOf(things.Ids, kind) : -1;
    public override string ToString() => $"item {kind}";
}

/// <summary>The newest report of a battle that can be watched; the box turns to it.</summary>
public sealed class TutorialStep_Report()
    : TutorialStep_PartClick(typeof(GridItem_Mail_New), "Button_Mail", row => IsBattle(((GridItem_Mail_New)row).Title))
{
    static MailBox Mails => User.Instance.mailBox;
    static bool IsBattle(IMailTitle title) => title is MailTitle_Battle && title.mailType.IsBattleMail();

    public static bool IsThere => Mails.GetTitles(eMAIL_CATEGORY.REPORT).Any(IsBattle);

    /// <summary>What lies in the box is known only when somebody has asked.</summary>
    public static bool Ask()
    {
        Mails.OnChangeCategory(eMAIL_CATEGORY.REPORT);
        return true;
    }

    public override Node? Find()
    {
        if (base.Find() is { } shown) return shown;
        UIFormManager.Instance.FindUIForm<MailboxDlg>()?.TurnTo(IsBattle);
        return base.Find();
    }
}

/// <summary>Points at the icon over a building.</summary>
public sealed class TutorialStep_HeadupIcon(int building) : TutorialStep_Click(TutorialStep_Type.HEADUP_ICON)
{
    public override Node? Find() => TerritoryController.Instance?.GetBuildingController_ByKind(building)?.Node.Find("Button_Icon");
    protected override bool Matches(string value1, string value2) => Is(value1, building);
    public override string ToString() => $"the icon over building {building}";
}

/// <summary>A finger slides along a row's slider a few times: an amount can be chosen there.</summary>
public sealed class TutorialStep_UnitOrganization(Type row, string slider) : TutorialStep(TutorialStep_Type.UNIT_ORGANIZATION)
{
    const float ShownBy = 5, Lasts = 4.5f;

    protected override IEnumerator Play()
    {
        Node? found = null;
        yield return Wait.Until(() => (found = TutorialStep_PartClick.First(row, slider)) != null, ShownBy);
        if (found != null) UIFormManager.Instance.GetUIForm<GuideArrowDlg>()?.Slide(found);
        yield return Wait.Sec(Lasts);
        Report();
    }

    protected override void Release() => Manager.DetachGuideArrowFromObject();
}
