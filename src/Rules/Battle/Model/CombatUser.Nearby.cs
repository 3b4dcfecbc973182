namespace GaleHarbour;

// Which ships of the line are aimed at or helped. The luck that is drawn here must be drawn in this order everywhere.
public sealed partial class CombatUser
{
    /// <summary>As many ships as are near when an element chooses.</summary>
    const int Near = 8;

    /// <summary>The weakest ship as often as the focus says, in ten-thousandths, else any; 0 when there is none.</summary>
    public long GetShipForTarget(int randValue, int curFocusRate)
    {
        if (m_ListShips.Count == 0) return 0;
        var draw = randValue % 10000;
        var chosen = draw < curFocusRate ? m_ListShips.MinBy(ship => ship.m_Durability)!
            : m_ListShips[Math.Max(0, draw) % m_ListShips.Count];
        return chosen.m_ShipUID;
    }

    /// <summary>The ship at the same place of the line, or the last; 0 when there is none.</summary>
    public long GetShipForNearTarget(int shipIndex) =>
        m_ListShips.Count == 0 ? 0 : m_ListShips[Math.Min(shipIndex, m_ListShips.Count - 1)].m_ShipUID;

    /// <summary>Adds ships near a place of the line, first those whose element the own one beats.</summary>
    /// <param name="myShipIndex">The place of the ship that looks for them, in whichever line she sails.</param>
    /// <param name="exceptShipUID">A ship that is left out, or 0.</param>
    public void GetShipsNearbyByAttribute(int goalPickCount, List<long> resultTargets, int myShipIndex, long myShipUID,
        eSHIPMATE_ATTRIBUTE myAttribute, WellRandom.Random wellRand, long exceptShipUID)
    {
        if (goalPickCount == 0 || m_ListShips.Count == 0) return;
        var near = GetShipsNearbyTarget(Near, myShipIndex, myShipUID, exceptShipUID);
        if (goalPickCount >= near.Count)
        {
            resultTargets.AddRange(near.Select(ship => ship.m_ShipUID));
            return;
        }
        for (var relation = eATTRIBUTE_RELATION.RELATION_WIN; relation <= eATTRIBUTE_RELATION.RELATION_LOSE; relation++)
        {
            foreach (var ship in near)
                if (BattleRules.CalculationAttribute(myAttribute, ship.m_Attribute) == relation) resultTargets.Add(ship.m_ShipUID);
            if (resultTargets.Count >= goalPickCount) break;
        }
        if (resultTargets.Count > goalPickCount) GetShipsForRandomTarget(goalPickCount, resultTargets, wellRand);
    }

    /// <summary>Adds ships near one of this line: herself, her lord's others, then those of other lords.</summary>
    public void GetShipsNearbyByUserID(
        int goalPickCount, List<long> resultTargets, WellRandom.Random wellRand, long myShipUID, long exceptShipUID)
    {
        var count = m_ListShips.Count;
        if (goalPickCount == 0 || count == 0) return;
        if (goalPickCount >= count)
        {
            foreach (var ship in m_ListShips) Add(ship);
            return;
        }
        var place = Math.Max(0, m_ListShips.FindIndex(ship => ship.m_ShipUID == myShipUID));
        var lord = m_ListShips[place].m_lordUid;
        Add(m_ListShips[place]);
        foreach (var i in Around(place, count))
            if (m_ListShips[i].m_lordUid == lord) Add(m_ListShips[i]);
        if (resultTargets.Count < goalPickCount)
            foreach (var i in Around(place, count))
                if (m_ListShips[i].m_lordUid != lord) Add(m_ListShips[i]);
        if (resultTargets.Count > goalPickCount) GetShipsForRandomTarget(goalPickCount, resultTargets, wellRand);

        void Add(CombatShip ship)
        {
            if (ship.m_ShipUID != exceptShipUID) resultTargets.Add(ship.m_ShipUID);
        }
    }

    List<CombatShip> GetShipsNearbyTarget(int goalPickCount, int myShipIndex, long myShipUID, long exceptShipUID)
    {
        var count = m_ListShips.Count;
        if (goalPickCount >= count) return m_ListShips.FindAll(ship => ship.m_ShipUID != exceptShipUID);
        if (myShipIndex >= count)   // beyond this line: from its end
            return [.. m_ListShips.AsEnumerable().Reverse().Where(ship => ship.m_ShipUID != exceptShipUID).Take(goalPickCount)];
        List<CombatShip> near = [];
        if (myShipUID != exceptShipUID) near.Add(m_ListShips[myShipIndex]);
        foreach (var i in Around(myShipIndex, count))
        {
            if (near.Count == goalPickCount) break;
            near.Add(m_ListShips[i]);
        }
        near.RemoveAll(ship => ship.m_ShipUID == exceptShipUID);   // nobody takes her place
        return near;
    }

    /// <summary>The other places of a line, the nearest first: one to the left, one to the right, and so on.</summary>
    static IEnumerable<int> Around(int place, int count)
    {
        int left = place - 1, right = place + 1;
        for (var i = 0; left >= 0 || right < count; i++)
            yield return right >= count || left >= 0 && i % 2 == 0 ? left-- : right++;
    }

    /// <summary>Leaves so many of them, drawn by lot.</summary>
    static void GetShipsForRandomTarget(int maxDrawCount, List<long> resultTargets, WellRandom.Random wellRand)
    {
        List<long> lots = [.. resultTargets];
        resultTargets.Clear();
        for (var i = 0; i < maxDrawCount; i++)
        {
            var drawn = Math.Max(0, wellRand.Range(0, lots.Count - 1));
            resultTargets.Add(lots[drawn]);
            lots.RemoveAt(drawn);
        }
    }
}
