namespace GaleHarbour;

// The port announces each building, ship and forest that it shows; the head-up that belongs over it is made here.
public sealed partial class UIFormManager
{
    public record struct HeadupDlgParam_Building(Node gameObject, int kind, int posIndex) : IEventDispatchParam
    {
        public override string ToString() => $"{gameObject.Name} {kind} {posIndex}";
        public void Reset() => this = default;
    }

    public record struct HeadupDlgParam_Ship(Node gameObject, long shipID) : IEventDispatchParam
    {
        public override string ToString() => $"{gameObject.Name} {shipID}";
        public void Reset() => this = default;
    }

    public record struct HeadupDlgParam_Forest(Node gameObject, int forestID) : IEventDispatchParam
    {
        public override string ToString() => $"{gameObject.Name} {forestID}";
        public void Reset() => this = default;
    }

    void OnHeadup(eGameEvent eventID, IEventDispatchParam? param)
    {
        switch (param)
        {
            case HeadupDlgParam_Building { kind: > 0 } building when Ok(building.gameObject):
                if (!PublicMethod.IsBattleRoyalServer() || !PublicMethod.IsUnsupportedBuildingByBattleRoyal(building.kind))
                    TerritoryBuildingHeadupDlgFactory.Show(building.kind, building.posIndex, building.gameObject);
                break;
            case HeadupDlgParam_Ship ship when Ok(ship.gameObject): TerritoryShipHeadupDlg.ShowHeadupDlg(ship.shipID,
                ship.gameObject); break;
            case HeadupDlgParam_Forest forest when Ok(forest.gameObject): TerritoryForestHeadupDlg.ShowHeadupDlg(forest.forestID,
                forest.gameObject); break;
        }
    }
}
