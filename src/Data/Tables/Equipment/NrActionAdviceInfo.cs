namespace GaleHarbour;

/// <summary>Which equipment suits an action best.</summary>
public sealed class NrActionAdviceInfo : ISetRow
{
    public int ActionType;
    /// <summary>Nineteen entries: the equipment set, the situation, and how much it counts.</summary>
    public readonly int[] SetKindArr = new int[19], SituationType = new int[19], StatWeight = new int[19];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref ActionType);
        for (var i = 0; i < SetKindArr.Length; i++) cells = cells.To(ref SetKindArr[i]).To(ref SituationType[i]).To(ref StatWeight[i]);
    }
}
