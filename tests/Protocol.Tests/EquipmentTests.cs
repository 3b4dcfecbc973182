namespace GaleHarbour.Tests;

public class EquipmentTests
{
    [Fact]
    public void Equipment_comes_out_of_a_chat_line()
    {
        var equipment = EQUIPMENT_INFO.FromString("x&3&1201&10:20&5.5:&:150&1:2:0:0:0:0:9")!;
        Assert.Equal((3, 1201), (equipment._grade, equipment._kind));
        Assert.Equal([10, 20, 0, 0, 0, 0], equipment._optBuffKind);
        Assert.Equal([5.5f, 0, 0, 0, 0, 0], equipment._optValue);
        Assert.Equal([0, 150f, 0, 0, 0, 0], equipment._optPercentage);
        Assert.Equal([1, 2, 0, 0, 0, 0], equipment._growingLv);
        Assert.Null(EQUIPMENT_INFO.FromString("x&3&1201&10"));
        Assert.Null(EQUIPMENT_INFO.FromString("x&3&1201&10&five&&"));
    }

    [Fact]
    public void Plundered_equipment_keeps_what_its_lists_have()
    {
        var b = new FlatBufferBuilder(256);
        var item = b.EQUIPMENT(Id: 44, Kind: 1201, OptKind: [5, 0, 7, 9, 1, 1, 1, 1],
            OptValue: [1.5f, 2], OptPercentage: [0, 0, 300], GrowingLv: [2, 9, -1]);
        b.Finish(b.PLUNDER_EQUIP_INFO(AttackerUserName: "A name of more than 21 units", Tier: -1, EquipItem: item).Value);

        var plunder = new PLUNDER_EQUIP_INFO(Fb.PLUNDER_EQUIP_INFO.GetRootAsPLUNDER_EQUIP_INFO(b.DataBuffer));

        Assert.Equal("A name of more than 2", TKString.NEWString(plunder.AttackerUserName));
        Assert.Equal(("", 255, 44L), (TKString.NEWString(plunder.DefenderUserName), plunder.Tier, plunder._EquipItem._id));
        Assert.Equal([5, 0, 7, 9, 1, 1], plunder._EquipItem._optBuffKind);
        Assert.Equal((2, 2), (plunder._EquipItem._slotCount, plunder._EquipItem.GetTotalGrowPoint()));
        Assert.Equal(0, plunder._EquipItem.Clone()._slotCount);
    }
}
