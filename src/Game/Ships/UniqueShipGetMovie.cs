using System.Collections;

namespace GaleHarbour;

/// <summary>A ship out of the stories comes home: first one sees how she appears at sea, then how she berths.</summary>
public sealed class UniqueShipGetMovie(long shipUID, int shipKind) : ShipArrivalDirection(shipUID)
{
    public override IEnumerator Play()
    {
        yield return Watch(UniqueShipFilmDlg.Show(shipKind));
        yield return base.Play();
    }
}
