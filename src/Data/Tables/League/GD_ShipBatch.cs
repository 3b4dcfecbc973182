namespace GaleHarbour;

/// <summary>What more docks cost.</summary>
public sealed class GD_ShipBatch : GameDataT<GD_ShipBatch>
{
    public GD_ShipBatch() => m_table_shipbatch = AddTable<T_ShipBatch>("ndt/common/common_ship_batch_info.txt");

    public T_ShipBatch m_table_shipbatch { get; set; }

    public SHIPBATCH? GetShipBatchInfo(int key) => m_table_shipbatch.GetTableData(key);
}
