namespace GaleHarbour.Server;

/// <summary>The lord and the stocks.</summary>
public sealed partial class Session
{
    void SendStocks() => Send(b => Fb.GS_ASSET_UPDATE_NFY.CreateGS_ASSET_UPDATE_NFY(b, Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold));

    void SendBattlePower() => Send(b => Fb.GS_LORD_BATTLEPOWER_NFY.CreateGS_LORD_BATTLEPOWER_NFY(b, BattlePower(b)));

    int Houses => Me.Buildings.Sum(building => Row(building)?.battlePower ?? 0);
    int LordPower => TableLordInfo.Instance.Get(Me.Level)?._battlePower ?? 0;

    Offset<Fb.BATTLEPOWER_DATA> BattlePower(FlatBufferBuilder b) => Fb.BATTLEPOWER_DATA.CreateBATTLEPOWER_DATA(b, Houses + LordPower, LordPower: LordPower, HousePower: Houses);
}
