namespace GaleHarbour;

// What answers of the server ask of a building besides its works.
public sealed partial class TerritoryBuildingController
{
    public void ShowResourceCount(eRESOURCE_TYPE type, int collect) => Pending.Do();
}
