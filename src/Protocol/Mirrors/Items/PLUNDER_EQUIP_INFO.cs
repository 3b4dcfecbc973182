namespace PROTOCOL.COMMON;

/// <summary>Plundered equipment on its way over the sea map.</summary>
public sealed class PLUNDER_EQUIP_INFO
{
    public char[] AttackerGuildNick = new char[4], DefenderGuildNick = new char[4];
    public char[] AttackerUserName = new char[21], DefenderUserName = new char[21];
    public byte Tier;
    public short CellX, CellY;
    public long WorkID, UserID, BuildID, ShipID;
    public byte COMMANDTYPE;
    public long STARTTIME, COMPLETETIME, VALUE0, VALUE1;
    public EQUIPMENT_INFO _EquipItem = new();

    public PLUNDER_EQUIP_INFO(Fb.PLUNDER_EQUIP_INFO table)
    {
        TKString.StringChar(table.AttackerGuildNickname, AttackerGuildNick);
        TKString.StringChar(table.DefenderGuildNickname, DefenderGuildNick);
        TKString.StringChar(table.AttackerUserName, AttackerUserName);
        TKString.StringChar(table.DefenderUserName, DefenderUserName);
        Tier = (byte)table.Tier;
        CellX = table.CellX;
        CellY = table.CellY;
        WorkID = table.WorkID;
        UserID = table.UserID;
        BuildID = table.BuildID;
        ShipID = table.ShipID;
        COMMANDTYPE = (byte)table.COMMANDTYPE;
        STARTTIME = table.STARTTIME;
        COMPLETETIME = table.COMPLETETIME;
        VALUE0 = table.VALUE0;
        VALUE1 = table.VALUE1;
        if (table.EquipItem is not { } item) return;
        _EquipItem.Set(item);
        _EquipItem.SetSlotCount();
    }
}
