namespace GaleHarbour;

/// <summary>
/// The order of a list of navigators, by three tabs: tier, element, and one thing more. A second tap on a tab turns its order round,
/// or goes on to the next element.
/// </summary>
public sealed class NavigatorOrder
{
    /// <param name="First">The words of its tab, and those when it is turned round.</param>
    /// <param name="Rank">The highest come first.</param>
    public sealed record Third(string First, string Turned, Func<ShipMate, int> Rank);

    const int Tabs = 3, Tier = 0, Element = 1, Elements = 5;

    readonly UIForm _form;
    readonly Enum _label, _on;
    readonly Third _third;
    int _chosen, _turn;

    /// <param name="tab">The first of three tabs, as are their labels and what lights them.</param>
    public NavigatorOrder(UIForm form, Enum tab, Enum label, Enum on, Third third, Action changed)
    {
        _form = form;
        _label = label;
        _on = on;
        _third = third;
        for (var i = 0; i < Tabs; i++)
        {
            var order = i;
            form.BindButton(Controls.Next(tab, i), () =>
            {
                (_turn, _chosen) = (order == _chosen ? _turn + 1 : 0, order);
                changed();
            });
        }
    }

    /// <summary>Sorts them, and says so on the tabs.</summary>
    public IEnumerable<ShipMate> Sort(IEnumerable<ShipMate> mates)
    {
        var (down, element) = (_turn % 2 == 0, _turn % Elements + 1);
        for (var i = 0; i < Tabs; i++) _form.SetActive(Controls.Next(_on, i), i == _chosen);
        Say(Tier, Text(_chosen == Tier && !down ? "UI_MATE_SORT_TIER_LOW" : "UI_MATE_SORT_TIER_HIGH"));
        Say(Element, _chosen == Element ? PublicUIMethod.GetTalismanName((eSHIPMATE_ATTRIBUTE)element) : Text("UI_MATE_SORT_ATB"));
        Say(Tabs - 1, Text(_chosen == Tabs - 1 && !down ? _third.Turned : _third.First));
        var sorted = _chosen switch
        {
            Tier when down => Best(mates.OrderByDescending(Famous)),
            Tier => mates.OrderBy(mate => mate.GetTear()),
            Element => Best(mates.OrderByDescending(mate => NavigatorCard.RowOf(mate)!.mateAttribute == element).ThenByDescending(Famous)),
            _ when down => Best(mates.OrderByDescending(_third.Rank).ThenByDescending(Famous)),
            _ => Best(mates.OrderBy(_third.Rank).ThenByDescending(Famous)),
        };
        return sorted.ThenByDescending(mate => mate.level).ThenBy(mate => mate.mateKind);

        void Say(int tab, string words) => _form.SetText(Controls.Next(_label, tab), words);
        static bool Famous(ShipMate mate) => NavigatorCard.RowOf(mate)!.IsUnique();
        static IOrderedEnumerable<ShipMate> Best(IOrderedEnumerable<ShipMate> mates) => mates.ThenByDescending(mate => mate.GetTear());
    }
}
