namespace GaleHarbour.Server;

/// <summary>The lord and the stocks.</summary>
public sealed partial class Session
{
    void SendStocks() => Send(b => b.GS_ASSET_UPDATE_NFY(Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold));

    void SendBattlePower() => Send(b => b.GS_LORD_BATTLEPOWER_NFY(BattlePower(b)));

    int Houses => Me.Buildings.Sum(building => Row(building)?.battlePower ?? 0);
    int LordPower => TableLordInfo.Instance.Get(Me.Level)?._battlePower ?? 0;
    int Scholars => Me.Research.Sum(research => TableRoyalSocietyInfo.Instance.GetAny(research.Key, research.Value)?._battlePower ?? 0);
    int Navy => (int)Me.Ships.Sum(ship => ship.Row is { } row ? GaleHarbour.BattlePower.OfShip(row) : 0);
    /// <summary>All who can fight, at home and aboard.</summary>
    int Fighters => (int)Me.Troops.Concat(Me.Ships.SelectMany(ship => ship.Crew)).Sum(troops => TableBarrackInfo.Instance.Get(troops.Key) is { } troop ? GaleHarbour.BattlePower.OfTroop(troop) * troops.Value : 0);
    int AllPower => Houses + LordPower + Scholars + Navy + Fighters;

    Offset<Fb.BATTLEPOWER_DATA> BattlePower(FlatBufferBuilder b) =>
        b.BATTLEPOWER_DATA(AllPower, Navy, 0, Fighters, Scholars, LordPower, Houses);
}
