/*
 * Shows as many camp places as the port's troops call for and lets the groups shout when tapped.
 * InitController adds the component to the port's scene, Created collects groups and places and
 * fills them with figures, and from then on Refresh does the work, on being turned on, on each
 * troop update and through UpdateTroops. The static methods reach the one camp through Camp and do
 * nothing, or answer 0, while there is none.
 */
namespace GaleHarbour;

/// <summary>The camp beside the port: the more troops, the more places with tents and people around the fires.</summary>
public sealed class TerritoryTroopsController : Component, IClickedBelow
{
    /// <summary>
    /// Spots numbered 0 to 14 get a figure. The number is added to T_Troops_Pirate_G0, so the
    /// KIND_OBJ values from there on must stay consecutive.
    /// </summary>
    const int FigureKinds = 15;

    static readonly PerWorld<TerritoryTroopsController?> _instance = new(() => null);
    static TerritoryTroopsController? Camp => OrNull(_instance.Value);

    /// <summary>Groups that a tap makes shout, and the places in them that are shown or hidden.</summary>
    readonly List<Node> groupList = [], positionList = [];
    /// <summary>
    /// Kept from the last Refresh, so UnitCount and ObjectCount do not change between refreshes.
    /// </summary>
    int unitCount;

    public static int UnitCount => Camp?.unitCount ?? 0;
    /// <summary>How many places are lived in.</summary>
    public static int ObjectCount => Camp is { } camp ? Math.Min(PlacesFor(camp.unitCount), camp.positionList.Count) : 0;

    /// <summary>
    /// Rounds up, so that even one soldier has a place. With a constant of 50, 0 troops need 0
    /// places, 1 needs 1 and 51 need 2. The cast to double keeps the fraction that rounding up
    /// depends on. The result may exceed the places there are, hence the cap in ObjectCount.
    /// </summary>
    static int PlacesFor(int troops) => (int)Math.Ceiling(troops / (double)TableConstData.Instance.CONST_TROOPS_MIN_UNIT_COUNT);

    /// <summary>Sets the camp up once, when the port's scene is there.</summary>
    public static void InitController(Node port)
    {
        if (Camp == null) port.Find("T_Troops_Main_Pirate")?.Add<TerritoryTroopsController>();
    }

    protected override void Created()
    {
        _instance.Value = this;
        // Counting starts at 1 and ends at the first missing number, so a gap in the scene's names
        // hides all groups after it. The same goes for the places below.
        for (var i = 1; Node.Find($"T_Troops_Pirate_MG{i}") is { } group; i++) groupList.Add(group);
        for (var i = 1; Node.Find($"T_Troops_Pirate{i}") is { } place; i++) positionList.Add(place);
        // A spot named T_Troops_Pirate_A3 gets the figure G0 + 3; one whose ending is no number,
        // or is 15 or more, stays empty.
        foreach (var place in positionList)
            foreach (var spot in place.Kids)
                if (spot.Name.StartsWith("T_Troops_Pirate_A") && int.TryParse(spot.Name["T_Troops_Pirate_A".Length..], out var kind)
                    && kind is >= 0 and < FigureKinds) Settle(spot, KIND_OBJ.T_Troops_Pirate_G0 + kind);
    }

    static void Settle(Node spot, KIND_OBJ kind)
    {
        if (RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(kind)) is not { } figure) return;
        figure.SetParent(spot, keepWorld: false);
        figure.SetLayerDeep(spot.Layer);
        figure.On = true;
    }

    protected override void TurnedOn()
    {
        // Troop changes are not heard while the camp is off, so the Refresh that follows catches
        // up with them. TurnedOff must remove the same handler, or the static event would keep
        // calling this camp.
        Territory.onUpdateUnitInfo += Changed;
        Refresh();
    }

    protected override void TurnedOff() => Territory.onUpdateUnitInfo -= Changed;

    void Changed(UNIT_INFO _) => Refresh();

    public static void UpdateTroops() => Camp?.Refresh();

    void Refresh()
    {
        unitCount = Territory.Instance.TerritoryUnitCount();
        Territory.Instance.EnableTroopSound(unitCount > 0);
        // All fires go out before any is lit, because places can share a parent. In a single pass,
        // a hidden place would put out the fire that a shown place in the same group had just lit.
        foreach (var place in positionList) VisibleCampFire(place.Parent, false);
        foreach (var (i, place) in positionList.Index())
        {
            // Places fill in the order of their numbers: when 3 are needed, indexes 0 to 2 are on
            // and the rest off.
            place.On = i < PlacesFor(unitCount);
            if (place.On) VisibleCampFire(place.Parent, true);
        }
        SetAnimation(Territory.Instance.IsHungryTroops ? "Hunger" : "Idle1");
    }

    public static void VisibleCampFire(Node? group, bool value)
    {
        if (group?.Find("FX_Territory_CampFire") is { } fire) fire.On = value;
    }

    /// <summary>What everybody in the camp does.</summary>
    public static void SetAnimation(string ClipName)
    {
        foreach (var place in Camp?.positionList ?? []) PlayAnimation(place, ClipName);
    }

    static void PlayAnimation(Node place, string clip)
    {
        // Reaches figures that are switched off too, and leaves alone those already in the clip,
        // so that frequent refreshes do not start it over.
        foreach (var figure in place.AllBelow<StateAnim>(includeOff: true))
            if (figure.HasState(clip) && !figure.Now().Is(clip)) figure.Play(clip);
    }

    public void OnClickFromChild(Node hit)
    {
        // Hits on anything but a collected group are ignored.
        if (groupList.Contains(hit)) ShoutTroopsGroup(hit, false);
    }

    /// <summary>All shout as one; a single cry is enough for that.</summary>
    public static void ShoutAllTroops()
    {
        foreach (var (i, group) in (Camp?.groupList ?? []).Index()) ShoutTroopsGroup(group, i > 0);
    }

    static void ShoutTroopsGroup(Node group, bool mute)
    {
        // A group without a shown place neither moves nor makes a sound.
        if (!group.Kids.Any(place => place.On && place.Name.StartsWith("T_Troops"))) return;
        var hungry = Territory.Instance.IsHungryTroops;
        // Hungry troops keep their present animation and only cry. Otherwise one of two victory
        // cries is picked, since the upper bound of Next is left out.
        if (!hungry) PlayAnimation(group, "Idle2");
        if (!mute)
            AudioManager.Instance.PlayUI(null, hungry ? "SFX_T_HungryCry" : $"SFX_B_VictoryCry0{Random.Shared.Next(1, 3)}",
                AudioManager.ePlayType.OVERLAP);
    }

    /// <summary>Light rises from every fire that burns.</summary>
    public static void AttachSkillEffect()
    {
        // The fire's switch, set by Refresh, decides here, so groups without a shown place get no
        // light.
        foreach (var group in Camp?.groupList ?? [])
            if (group.Find("FX_Territory_CampFire") is { On: true })
                FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_Injured_Cure, group, time: 2);
    }
}
