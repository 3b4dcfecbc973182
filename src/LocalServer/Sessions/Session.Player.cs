namespace GaleHarbour.Server;

/// <summary>The lord and the stocks.</summary>
public sealed partial class Session
{
    void SendStocks() => Send(b => Fb.GS_ASSET_UPDATE_NFY.CreateGS_ASSET_UPDATE_NFY(b, Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold));

    void SendBattlePower() => Send(b => Fb.GS_LORD_BATTLEPOWER_NFY.CreateGS_LORD_BATTLEPOWER_NFY(b, BattlePower(b)));

    Offset<Fb.BATTLEPOWER_DATA> BattlePower(FlatBufferBuilder b)
    {
        var houses = Me.Buildings.Sum(x => TableBuildingInfo.Instance.Get(x.Kind, x.Level, x.SubLevel)?.battlePower ?? 0);
        var lord = TableLordInfo.Instance.Get(Me.Level)?._battlePower ?? 0;
        return Fb.BATTLEPOWER_DATA.CreateBATTLEPOWER_DATA(b, houses + lord, LordPower: lord, HousePower: houses);
    }
}
