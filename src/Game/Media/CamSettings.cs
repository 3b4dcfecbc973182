using System.Globalization;

namespace GaleHarbour;

/// <summary>One stage's file in assets/cameras: its cameras, where they may look, and how they move.</summary>
public sealed class CamSettings
{
    readonly record struct Eye(string Slot, int Mask, Color? Clear, bool Over);

    // Named like the settings of the file.
    public float pitch = 42, yaw = 45, fov = 38, near = 0.3f, far = 300, back, sphere = 30, give;
    public bool ortho;
    public Vector3 startPos, boundMin, boundMax = new(1024, 0, 1024), boundA, boundB, boundC, boundD;
    public CamComponent.CamControllStock Stock;

    readonly List<Eye> _eyes = [];

    public static CamSettings Read(string file)
    {
        var read = new CamSettings();
        object stock = read.Stock;
        foreach (var (i, line) in File.ReadLines(file).Index())
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#') continue;
            try
            {
                if (words[0] == "camera") read._eyes.Add(EyeOf(words[1..]));
                else if (typeof(CamSettings).GetField(words[0]) is { } own) own.SetValue(read, Value(own.FieldType, words[1..]));
                else if (typeof(CamComponent.CamControllStock).GetField(words[0]) is { } number)
                    number.SetValue(stock, Value(number.FieldType, words[1..]));
                else throw new FormatException($"there is no setting '{words[0]}'");
            }
            catch (Exception e)
            {
                throw new FormatException($"{file}:{i + 1}: {e.Message}", e);
            }
        }
        read.Stock = (CamComponent.CamControllStock)stock;
        if (!read._eyes.Exists(e => e.Slot == "C0")) throw new FormatException($"{file}: camera C0 is missing");
        return read;
    }

    static object Value(Type type, string[] words) =>
        type == typeof(bool) ? bool.Parse(words[0]) : type == typeof(Vector3)
            ? new Vector3(Number(words[0]), Number(words[1]), Number(words[2])) : Number(words[0]);

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    static Eye EyeOf(string[] words)
    {
        var eye = new Eye(words[0], 0, null, false);
        foreach (var word in words[1..])
            eye = word == "over" ? eye with { Over = true }
                : word[0] == '#' ? eye with { Clear = Color.Hex(word[1..]) }
                : eye with { Mask = eye.Mask | 1 << (int)Enum.Parse<Layer>(word) };
        return eye;
    }

    /// <summary>Makes the stage's cameras below a node of that name; they stand by their slots.</summary>
    public Node Build(string name, Node rig, Camera?[] cameras)
    {
        var root = new Node(name, rig) { On = false };
        foreach (var eye in _eyes)
        {
            var slot = Enum.Parse<GameCameraController.CameraLayerType>(eye.Slot);
            var camera = cameras[(int)slot] = new Node(eye.Slot, root) { Layer = (int)Enum.Parse<Layer>(eye.Slot) }.Add<Camera>();
            camera.Depth = (int)slot;
            camera.Mask = eye.Mask;
            camera.Clear = eye.Clear;
            camera.KeepsDepth = !eye.Over;
            if (eye.Over) camera.Node.Add<UiCamera>();
        }
        Apply(cameras);
        return root;
    }

    public void Apply(Camera?[] cameras)
    {
        foreach (var camera in cameras)
        {
            if (camera == null) continue;
            camera.Node.LocalAngles = new(pitch, yaw, 0);
            camera.Ortho = ortho;
            camera.Fov = fov;
            camera.Near = near;
            camera.Far = far;
        }
    }
}
