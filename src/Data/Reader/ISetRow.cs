namespace GaleHarbour;

/// <summary>A row that fills itself from one line of a table.</summary>
public interface ISetRow
{
    void SetData(Row row);
}
