using System.Numerics;
using System.Runtime.InteropServices;

namespace GaleHarbour;

/// <summary>
/// The grid of a sea: where land is, what stands on its cells, and the ports that trade. Client and server read the same map file.
/// </summary>
public sealed partial class FieldMap
{
    /// <summary>A map may not be larger than this each way.</summary>
    const int LargestSide = 4096;

    uint[] _cells = [];
    Dictionary<int, Vector2> _portPosByID = [];
    Dictionary<int, int> _portIdByPos = [];

    /// <summary>Cells along each side.</summary>
    public int MAP_CELL_SIZE { get; private set; }
    /// <summary>Blocks along each side.</summary>
    public int BLOCK_DIVIDER { get; private set; }
    /// <summary>Cells along each side of a block; 0 before a map is there.</summary>
    public int BLOCK_CELL_SIZE => BLOCK_DIVIDER == 0 ? 0 : MAP_CELL_SIZE / BLOCK_DIVIDER;

    /// <summary>Open water.</summary>
    public void Initialize(int mapSize, int blockDivide)
    {
        if (mapSize is < 1 or > LargestSide || blockDivide < 1 || blockDivide > mapSize)
            throw new InvalidDataException($"a sea map cannot have {mapSize} cells and {blockDivide} blocks along a side");
        MAP_CELL_SIZE = mapSize;
        BLOCK_DIVIDER = blockDivide;
        _cells = new uint[mapSize * mapSize];
        (_portPosByID, _portIdByPos) = ([], []);
    }

    // ---- the map file: size, blocks, the cells row by row, the ports

    /// <summary>Reads a map file; one that is damaged leaves the map as it was.</summary>
    public void LoadBinary(Stream input)
    {
        using var reader = new BinaryReader(input);
        var read = new FieldMap();
        try
        {
            read.Initialize(reader.ReadInt32(), reader.ReadInt32());
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(read._cells.AsSpan()));
            for (var ports = reader.ReadInt32(); ports > 0; ports--)
                read.AddPortPosInfo(reader.ReadInt32(), new(reader.ReadSingle(), reader.ReadSingle()));
        }
        catch (EndOfStreamException e)
        {
            throw new InvalidDataException("the map file ends too early", e);
        }
        MAP_CELL_SIZE = read.MAP_CELL_SIZE;
        BLOCK_DIVIDER = read.BLOCK_DIVIDER;
        _cells = read._cells;
        _portPosByID = read._portPosByID;
        _portIdByPos = read._portIdByPos;
    }

    public void SaveBinary(Stream output)
    {
        using var writer = new BinaryWriter(output, System.Text.Encoding.UTF8, leaveOpen: true);
        writer.Write(MAP_CELL_SIZE);
        writer.Write(BLOCK_DIVIDER);
        writer.Write(MemoryMarshal.AsBytes(_cells.AsSpan()));
        writer.Write(_portPosByID.Count);
        foreach (var (id, at) in _portPosByID)
        {
            writer.Write(id);
            writer.Write(at.X);
            writer.Write(at.Y);
        }
    }

    // ---- cells

    /// <summary>A cell; what lies outside of the map reads as empty water.</summary>
    public FieldCell this[int x, int y]
    {
        get => IsValidCoord(x, y) ? new(_cells[x + y * MAP_CELL_SIZE]) : default;
        set
        {
            if (IsValidCoord(x, y)) _cells[x + y * MAP_CELL_SIZE] = value.bitFields;
        }
    }

    public bool IsValidCoord(int x, int y) => (uint)x < (uint)MAP_CELL_SIZE && (uint)y < (uint)MAP_CELL_SIZE;
    public bool IsWater(int x, int y) => IsValidCoord(x, y) && this[x, y].isWater;
    public bool IsOccupancy(int x, int y, Occupancy occupancy) => IsValidCoord(x, y) && this[x, y].occupancy == occupancy;

    /// <summary>Whether a square whose lower left cell is given is open water with nothing on it.</summary>
    public bool IsEmptyWater(int x, int y, int size) => All(x, y, size, cell => cell.isEmptyWater);
    /// <summary>The same, and none of it is kept free before a trade city.</summary>
    public bool IsMovableZone(int x, int y, int size) => All(x, y, size, cell => cell is { isEmptyWater: true, careZone: false });

    bool All(int x, int y, int size, Func<FieldCell, bool> fits)
    {
        for (var up = 0; up < size; up++)
            for (var right = 0; right < size; right++)
                if (!IsValidCoord(x + right, y + up) || !fits(this[x + right, y + up])) return false;
        return true;
    }

    public FieldCoord GetCoord(int x, int y) => new(x, y, x / BLOCK_CELL_SIZE, y / BLOCK_CELL_SIZE);

    /// <summary>Marks a square as covered by something.</summary>
    public void SetOccupancy(int x, int y, Occupancy occupancy, int size, bool instantiate, int kind = 0)
    {
        for (var up = 0; up < size; up++)
            for (var right = 0; right < size; right++)
            {
                var from = (right > 0 ? FieldCell.Bound.Left : 0) | (up > 0 ? FieldCell.Bound.Down : 0);
                this[x + right, y + up] = this[x + right, y + up] with { occupancy = occupancy, instantiate = instantiate,
                    flagOriginDir = from, instanceId = (ushort)kind };
            }
    }

    /// <summary>Frees a square again.</summary>
    public void ResetOccupancy(int x, int y, int size) => SetOccupancy(x, y, Occupancy.Empty, size, false);

    /// <summary>The lower left cell and the side of what covers a cell; of free water the cell itself.</summary>
    public (int X, int Y, int Size) GetCovering(int x, int y)
    {
        var kind = this[x, y].occupancy;
        if (kind == Occupancy.Empty) return (x, y, 1);
        while (this[x, y].flagOriginDir.HasFlag(FieldCell.Bound.Left) && IsOccupancy(x - 1, y, kind)) x--;
        while (this[x, y].flagOriginDir.HasFlag(FieldCell.Bound.Down) && IsOccupancy(x, y - 1, kind)) y--;
        var size = 1;
        while (IsOccupancy(x + size, y, kind) && this[x + size, y].flagOriginDir == FieldCell.Bound.Left) size++;
        return (x, y, size);
    }

    /// <summary>Whether the scene shows the fixed isle that covers a square.</summary>
    public void SetFixtureInstance(int x, int y, int size, bool instantiate)
    {
        for (var up = 0; up < size; up++)
            for (var right = 0; right < size; right++)
                if (IsOccupancy(x + right, y + up, Occupancy.FixtureIsland))
                    this[x + right, y + up] = this[x + right, y + up] with { instantiate = instantiate };
    }

    // ---- ports that trade

    public IReadOnlyDictionary<int, Vector2> Ports => _portPosByID;

    public void AddPortPosInfo(int id, Vector2 at) => (_portPosByID[id], _portIdByPos[Field.GetPosKey((int)at.X, (int)at.Y)]) = (at, id);

    /// <summary>The cell of a port; (0, 0) for one that this sea does not have.</summary>
    public Vector2 GetTradePortPosition(int id) => _portPosByID.GetValueOrDefault(id);
    public bool IsContainPortPosition(int id) => _portPosByID.ContainsKey(id);
    /// <summary>The port on a cell, or -1.</summary>
    public int GetTradePortID(int posKey) => _portIdByPos.GetValueOrDefault(posKey, -1);
}
