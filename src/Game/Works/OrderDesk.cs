namespace GaleHarbour;

/// <summary>
/// What all dialogs share in which something is ordered from the port. A dialog names the controls that it has and says what it orders;
/// the desk shows the price, what is missing and how far the work is, and takes the order: in its time, or at once for gold.
/// </summary>
public sealed partial class OrderDesk
{
    readonly UIForm _form;

    /// <summary>What can change a price or what is there for it.</summary>
    public static readonly eGameEvent[] Events =
        [eGameEvent.UserAssetsUpdated, eGameEvent.ChangeEquipPreset, eGameEvent.Items, eGameEvent.BuildingDataUpdated];

    public OrderDesk(UIForm form)
    {
        _form = form;
        Leave = form.Close;
        form.Hear<WorkNews>(eGameEvent.WorkChanged, OnWork);
        // The dialog's strip of stocks offers what the order lacks.
        foreach (var (button, good) in ((string, eRESOURCE_TYPE)[])
            [("Button_ResourceBread", eRESOURCE_TYPE.eBREAD), ("Button_ResourceWood", eRESOURCE_TYPE.eWOOD),
            ("Button_ResourceSilver", eRESOURCE_TYPE.eSILVERMINE)])
            if (form.GetGameObject(button) is { } tap) Controls.OnClick(tap, _ => Requirement.Buy(good, Current ?? OrderPrice.None));
    }

    // ---- the controls

    /// <summary>The button that orders. While the work runs it speeds it up, or calls off one that takes its time.</summary>
    public required Enum Order { get; init => _form.BindButton(field = value, Click); }
    public Enum? OrderText { get; init; }
    public Enum? Time { get; init; }

    /// <summary>The button to have it at once, and what that costs.</summary>
    public Enum? Now { get; init => _form.BindButton((field = value)!, () => Take(now: true)); }
    public Enum? Gold { get; init; }

    /// <summary>The list of all that it takes.</summary>
    public Enum? Needs { init => Needed = _form.BindList<RequirementRow, Requirement>(value!); }
    public Rows<Requirement>? Needed { get; private init; }

    /// <summary>What is seen only while the work runs, its bar, and the time left.</summary>
    public Enum? Running { get; init; }
    public Enum? Bar { get; init; }
    public Enum? Left { get; init; }
    /// <summary>Seen only while the building does something else.</summary>
    public Enum? Busy { get; init; }

    // ---- the order

    /// <summary>The kinds of orders that the dialog gives.</summary>
    public eCOMMAND_TYPE[] Makes { get; init; } = [];
    /// <summary>The building or ship that is at work; 0 when nothing takes time.</summary>
    public Func<long> Target { get; init; } = () => 0;
    /// <summary>None while nothing can be ordered.</summary>
    public required Func<OrderPrice?> Price { get; init; }
    /// <summary>What must be so besides: buildings, researches, room.</summary>
    public Func<IEnumerable<Requirement>> Conditions { get; init; } = () => [];
    /// <summary>Sends the order; false while it may not leave yet.</summary>
    public required Func<bool, bool> Send { get; init; }

    /// <summary>The last word before an order goes out; it tells the player why not.</summary>
    public Func<bool, bool> Allows { get; init; } = _ => true;
    public Action Sound { get; init; } = () => PublicSoundMethod.PlayClickCommon();
    /// <summary>The dialog stays for the next order after one that is done at once.</summary>
    public Func<bool> Stays { get; init; } = () => false;
    /// <summary>What follows an order that takes its time; the dialog closes.</summary>
    public Action Leave { get; init; }
    /// <summary>What was ordered here has been done, and the dialog is still open.</summary>
    public Action Done { get; init; } = () => { };

    /// <summary>The key of the word on the button.</summary>
    public string Verb { get; set; } = "";
    /// <summary>Tells the work that the dialog is about from others of its kind.</summary>
    public Func<WORK_INFO, bool> IsMine { get; init; } = _ => true;
    /// <summary>Comes with each beat of the clock, for what else runs off.</summary>
    public Action? Ticks { get; init; }
    /// <summary>Leads to troops that are missing.</summary>
    public Action<int>? FindTroops { get; init; }
    /// <summary>Leads to other things that are missing, where the usual way does not.</summary>
    public Action<int>? FindItem { get; init; }

    // ---- how things stand

    /// <summary>What works on no building and no ship, such as an effect, keeps nobody from ordering.</summary>
    WORK_INFO? AtWork => Target() is not 0 and var target ? Territory.Instance.Works.GetWorkInfoByTargetIDX(target) : null;

    /// <summary>What is ordered here is being done, or the building does something else.</summary>
    public bool IsMaking => AtWork is { } work && Makes.Contains((eCOMMAND_TYPE)work.COMMANDTYPE) && IsMine(work);
    public bool IsBusy => AtWork != null && !IsMaking
        || Target() is not 0 and var target && Territory.Instance.Results.WaitAt(target);
    /// <summary>Nothing but goods or gold could be missing.</summary>
    public bool IsOpen => Price() is { } price && price.HasParts(Buyer.Me, atOnce: true) && Conditions().All(need => need.Met);

    /// <summary>The price, with the time that the server has told.</summary>
    OrderPrice? Current => Price() is not { } price ? null : _seconds is { } seconds ? price with { Seconds = seconds } : price;

    static bool CanPay(OrderPrice price) => price.Lack(Buyer.Me) == R_OK || price.HasParts(Buyer.Me) && ResourceItems.Cover(price);
}
