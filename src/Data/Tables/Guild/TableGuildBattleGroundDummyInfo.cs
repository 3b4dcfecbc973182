namespace GaleHarbour;

/// <summary>Knows the opponents that the server makes up for the battleground of the guilds, by a mark in their names.</summary>
public sealed class TableGuildBattleGroundDummyInfo : Table<TableGuildBattleGroundDummyInfo, NrGuildBattleGroundDummy>
{
    public const string DUMMY_NAME_CHAR = "<>";

    NrGuildBattleGroundDummy? _row;

    TableGuildBattleGroundDummyInfo() { }

    public override void Clear() => _row = null;

    public override void Add(NrGuildBattleGroundDummy row) => _row = row;

    public NrGuildBattleGroundDummy? Get() => _row;

    public bool IsDummyUserName(string name) => name.Contains(DUMMY_NAME_CHAR);

    public string ParseDummyUserName(string name) =>
        name.Replace(DUMMY_NAME_CHAR, NTextManager.Instance.GetText("UI_ALLIANCE_BATTLE_NPC_NAME_2"));
}
