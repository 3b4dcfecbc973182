namespace GaleHarbour;

/// <summary>What deeds teach the masters.</summary>
public sealed class TableMasterEventInfo : KeyTable<TableMasterEventInfo, int, NrMasterEventData>
{
    TableMasterEventInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public NrMasterEventData? Get(int conditionKind, int conditionValue) =>
        Rows.Values.FirstOrDefault(row => row.ConditionKind == conditionKind && row.ConditionValue == conditionValue);

    public long GetExp(int conditionKind, int conditionValue, int targetValue, int count) =>
        Get(conditionKind, conditionValue)?.GetExp(targetValue, count) ?? 0;

    public void GetMasterNameAndExp(int conditionKind, int conditionValue, int targetvalue, float coeff, out string masterName,
        out long addexp)
    {
        var row = Get(conditionKind, conditionValue);
        addexp = row?.GetExp(targetvalue, coeff) ?? 0;
        masterName = row != null && TableMasterInfo.Instance.Get(row.MasterKind, 1) is { } master
            ? NTextManager.Instance.GetText(master.MasterName) : "";
    }
}
