namespace GaleHarbour;

/// <summary>From where the sea fire is seen: each camera has a place for high pictures and one for wide ones.</summary>
public static class FireViews
{
    public readonly record struct Place(Vector3 Eye, Vector3 At, float Fov)
    {
        public static Place Lerp(Place a, Place b, float t) =>
            new(Vector3.Lerp(a.Eye, b.Eye, t), Vector3.Lerp(a.At, b.At, t), a.Fov + (b.Fov - a.Fov) * t);
    }

    /// <summary>How much wider than high the pictures are that the places were chosen for.</summary>
    const float HighPicture = 720 / 1280f, WidePicture = 1.6f;

    public static readonly (string Name, Place High, Place Wide)[] All =
    [
        // The viewer's van, from the water before her bow
        ("Cam_S_FireScene1_A01", new(new(0.45f, 0.3f, 4.5f), new(-1.42f, 0.68f, 1.62f), 35),
            new(new(0.5f, 0.26f, 4.5f), new(-1.35f, 0.52f, 1.2f), 27)),
        // Down the lane between the lines
        ("Cam_S_FireScene1_B01", new(new(-0.2f, 1, -4.9f), new(0.05f, 0.42f, 0), 44),
            new(new(-0.1f, 0.85f, -4.9f), new(0.1f, 0.42f, 0), 34)),
        // From the water, at the ship that is hit
        ("Cam_S_FireScene1_C01", new(new(-0.75f, 0.3f, -0.75f), new(1.25f, 0.42f, 0.95f), 44),
            new(new(-0.8f, 0.3f, -0.7f), new(1.25f, 0.4f, 0.95f), 32)),
        // Both fleets from above, to choose from
        ("Cam_S_FireScene_Match", new(new(-5.2f, 7.6f, -3.4f), new(0, 0, 0.1f), 40), new(new(-5.4f, 5.8f, -3.4f), new(0.1f, 0, 0), 36)),
        // The turns
        ("Cam_S_Fire", new(new(-5.7f, 2.9f, -3.0f), new(0, 0.42f, 0), 46), new(new(-5.7f, 2.2f, -3.1f), new(0.1f, 0.42f, 0.1f), 36)),
    ];

    /// <summary>Before a port, and over the decks of ships that are boarded.</summary>
    static readonly (string Name, Place High, Place Wide)[] _later =
    [
        ("Cam_F_Fire", new(new(-2.5f, 2, 4.3f), new(0.1f, 0.32f, -1.5f), 48), new(new(-2.7f, 1.5f, 4.4f), new(0, 0.55f, -1.6f), 37)),
        ("Cam_S_Combat", new(new(-4.4f, 9, -11.5f), new(0, 3.6f, 0.6f), 50), new(new(-4.9f, 7.4f, -10), new(0, 3.9f, 0.4f), 46)),
    ];

    /// <summary>The place for a picture of any shape.</summary>
    public static Place Of(string name, float aspect)
    {
        var (_, high, wide) = Array.Find(name is "Cam_F_Fire" or "Cam_S_Combat" ? _later : All, view => view.Name == name);
        return Place.Lerp(high, wide, Math.Clamp((aspect - HighPicture) / (WidePicture - HighPicture), 0, 1));
    }

    /// <summary>Puts the cameras below the scene, all but the last switched off.</summary>
    public static void Make(Node scene)
    {
        foreach (var (name, high, wide) in All)
        {
            var camera = new Node(name, scene).Add<Camera>();
            camera.Node.On = name == All[^1].Name;
            camera.Near = 0.05f;
            camera.Far = 900;
            camera.Clear = Color.Hex("F2C79E");
            Frame(camera, camera.Aspect < 1 ? high : wide);
        }
    }

    static void Frame(Camera camera, Place place)
    {
        camera.Node.Pos = place.Eye;
        camera.Node.LookAt(place.At);
        camera.Fov = place.Fov;
    }
}
