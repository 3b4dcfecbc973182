namespace GaleHarbour.Tests;

public class KindIdTests
{
    [Theory]
    [InlineData(KIND_OBJ._FX_ALL_BEGIN_, 12000)]
    [InlineData(KIND_OBJ.FX_Field_CastleDamage, 22001)]
    [InlineData(KIND_OBJ.FX_Field_ShipDeBuff, 22015)]
    [InlineData(KIND_OBJ._FX_UI_END_, 22422)]
    [InlineData(KIND_OBJ.UI_N3DWorkInfoDlg, 53001)]
    [InlineData(KIND_OBJ.UI_IntegratedHeadUpDlg, 53005)]
    [InlineData(KIND_OBJ._UI_END_, 13006)]
    [InlineData(KIND_OBJ.T_Ship_Mate_1, 10523)]
    public void Keys_carry_their_type(KIND_OBJ kind, int key)
    {
        Assert.Equal(key, KindId.GetKindValue(kind));
        var type = KindId.GetRecycleType(key);
        Assert.Equal((int)kind, KindId.GetSubKind(type, key));
    }
}
