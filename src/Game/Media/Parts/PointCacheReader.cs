using System.Buffers.Binary;

namespace GaleHarbour;

/// <summary>Moves every point of a mesh as a file says, over and over while somebody sees it: cloth, waves.</summary>
public sealed class PointCacheReader : Component, ISeen
{
    const int Head = 32, PointsAt = 16, SamplesAt = 28, PointSize = 12;

    [Template] public string pointCacheFilePath = "";
    [Template] public float fps = 30, scale = 0.01f;
    [Template] public int startFrame;

    Vector3[][] _frames = [];
    MeshData _mesh = new();
    int _now;

    protected override void FirstFrame()
    {
        if (Node.Get<MeshShow>() is not { } show || Assets.Load<byte[]>(pointCacheFilePath) is not { } file) return;
        show.Mesh = _mesh = show.Mesh.Copy();
        _frames = Read(file, scale);
        if (_frames.Length == 0 || _frames[0].Length != _mesh.Points.Length)
        {
            Log.Warning($"{pointCacheFilePath} does not fit the mesh of {Node.Path}");
            _frames = [];
            return;
        }
        _now = Math.Clamp(startFrame, 0, _frames.Length - 1);
        Node.LocalRot = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        OnSeen();
    }

    public void OnSeen()
    {
        if (_frames.Length > 0 && !IsCalling(PlayLoop)) Call(PlayLoop, 0.01f, 1 / Math.Max(1, fps));
    }

    public void OnUnseen() => CancelCall(PlayLoop);

    void PlayLoop()
    {
        _frames[_now].CopyTo(_mesh.Points, 0);
        _mesh.SmoothNormals();
        _mesh.Changed();
        _now = (_now + 1) % _frames.Length;
    }

    /// <summary>The samples of a file, each with a place for every point; none when it is cut short. In the file z points up.</summary>
    public static Vector3[][] Read(ReadOnlySpan<byte> file, float scale)
    {
        if (file.Length < Head) return [];
        int points = BinaryPrimitives.ReadInt32LittleEndian(file[PointsAt..]),
            samples = BinaryPrimitives.ReadInt32LittleEndian(file[SamplesAt..]);
        if (points < 1 || samples < 1 || (long)points * samples * PointSize > file.Length - Head) return [];
        var frames = new Vector3[samples][];
        var at = Head;
        for (var i = 0; i < samples; i++)
        {
            frames[i] = new Vector3[points];
            for (var k = 0; k < points; k++, at += PointSize)
                frames[i][k] = new Vector3(BinaryPrimitives.ReadSingleLittleEndian(file[at..]),
                    BinaryPrimitives.ReadSingleLittleEndian(file[(at + 8)..]),
                    BinaryPrimitives.ReadSingleLittleEndian(file[(at + 4)..])) * scale;
        }
        return frames;
    }
}
