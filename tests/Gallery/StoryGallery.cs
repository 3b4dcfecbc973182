namespace GaleHarbour.Tests;

/// <summary>The film's shots, each at its middle, as a tall and as a wide screen shows them.</summary>
public class StoryGallery
{
    static readonly (string Scene, string Plate, string Camera)[] Shots =
    [
        ("I_Scene1", "I_Cam_Plate_Scene1", "I_Cam_Scene1"), ("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_A01"),
        ("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_A02"), ("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_B01"),
        ("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_A01"), ("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_B01"),
        ("I_Scene2", "I_Cam_Plate_Scene6", "I_Cam_Scene6_C01"), ("I_Scene2", "I_Cam_Plate_Scene7", "I_Cam_Scene7_A02"),
        ("I_Scene8", "I_Cam_Plate_Scene8", "I_Cam_Scene8_A03"), ("I_Scene9", "I_Cam_Plate_Scene9", "I_Cam_Scene9_A02"),
    ];

    /// <param name="at">Which part of the shot has passed.</param>
    static Texture Shot(int shot, int width, int height, float at) =>
        Shot("Background/Replay/Prefabs/" + Shots[shot].Scene, Shots[shot].Plate, Shots[shot].Camera, Texts[shot], width, height, at);

    static Texture Shot(string path, string plate, string camera, string text, int width, int height, float at) =>
        Studio.Shoot(width, height, () =>
    {
        Makers.Register();
        var scene = Assets.Load<Node>(path)!.Clone();
        scene.On = true;
        var eye = scene.Find(camera)!;
        var anim = scene.Find(plate)!.Get<StateAnim>()!;
        eye.Get<Camera>()!.Enabled = false;   // nothing is drawn while the shot runs up to its moment
        eye.On = true;
        string state = anim.HasState(camera) ? camera : plate;
        anim.Play(state);
        for (float left = anim.Length(state) * at; left > 0; left -= 0.05f) Loop.Tick(0.05f);
        eye.Get<Camera>()!.Enabled = true;
        Caption(text);
    }, 0.07f);

    static readonly string[] Texts =
    [
        "The storms of that winter took half the fleets of the coast.", "The other half stayed at home and locked the door.",
        "Harbour after harbour put out its lamps.", "After that it was dark, and people saw things.",
        "A black ship that nobody heard.", "Fog that came in with the tide, counting.",
        "And sails from the Empire, which wished to know who lived here.", "Only one castle kept a light in its windows.",
        "An old man filled the lamp each night. He could not have said why.",
        "This morning a ship lies in the bay. She brings the new lord of Gale Harbour.",
    ];

    /// <summary>The line of text below the picture, where the film's dialog will have it.</summary>
    static void Caption(string text)
    {
        var root = new Node("UI Root");
        root.Add<UiRoot>();
        root.Add<Panel>();
        var camera = new Node("Camera", root) { LocalPos = new(0, 0, -640) }.Add<Camera>();
        camera.Ortho = true;
        camera.HalfHeight = 1;
        camera.Near = 0.01f;
        camera.Far = 10;
        camera.Depth = 100;
        camera.Mask = 1 << (int)Layer.WUI_2D;
        camera.Node.Add<UiCamera>();
        // A shade that rises from the lower edge keeps the text readable above bright water.
        var shade = new Node("Shade", root) { LocalPos = new(0, -640, 0) }.Add<Picture>();
        shade.Pivot = Pivot.Bottom;
        shade.Size = new(2400, 360);
        shade.Texture = new Texture(1, 64,
            [.. Enumerable.Range(0, 64).Select(y => (Rgba)new Color(0.02f, 0.03f, 0.06f, 0.72f * y / 63 * y / 63))]);
        float wide = MathF.Min(1500, 1280f * Display.Width / Display.Height - 110);
        foreach (var (x, y, color, depth) in ((float, float, string, int)[])[(0, -3, "00000090", 1), (2, -1, "00000060", 1),
            (0, 0, "FFF4DC", 2)])
        {
            var label = new Node("Label_Text", root) { LocalPos = new(x, y - 500, 0) }.Add<Label>();
            label.Size = new(wide, 120);
            label.Depth = depth;
            label.Text = text;
            label.FontSize = Display.Width > Display.Height ? 36 : 33;
            label.Color = Color.Hex(color);
        }
        root.SetLayerDeep((int)Layer.WUI_2D);
    }

    [Fact]
    public void Film_on_a_wide_screen() =>
        Studio.Save("film-wide", 2, [.. Enumerable.Range(0, Shots.Length).Select(i => Shot(i, 1600, 1000, 0.5f))]);

    [Fact]
    public void Film() => Studio.Save("film", 5, [.. Enumerable.Range(0, Shots.Length).Select(i => Shot(i, 720, 1280, 0.5f))]);

    /// <summary>The ships that stories tell of come home: each as she appears, and as she passes.</summary>
    [Fact]
    public void Homecomings() => Studio.Save("homecomings", 5, [.. from at in (float[])[0.25f, 0.85f]
        from ship in (string[])["DarkGull", "GreyWraith", "RedLantern", "Tenacity", "Hollowbell"]
        select Shot("Effects/Prefabs/Territory/FX_UniqueShip_" + ship, "Direct_Scene", "Cam_ShipLaunching", "", 720, 1280, at)]);

    /// <param name="at">Which part of the flight has passed.</param>
    static Texture Cave(string flight, int width, int height, float at, bool isOver = false) => Studio.Shoot(width, height, () =>
    {
        Makers.Register();
        var cave = Assets.Load<Node>("Story/Cave")!.Clone();
        var (eye, anim) = (cave.Find("Camera_IlvesaBottle")!.Get<Camera>()!, cave.Get<StateAnim>()!);
        eye.Enabled = false;
        cave.On = true;
        cave.Find("Candles")!.On = isOver;
        for (int i = 0; i < 40; i++) Loop.Tick(0.05f);   // the weather gathers
        anim.Play(flight);
        for (float left = anim.Length(flight) * at; left > 0; left -= 0.05f) Loop.Tick(0.05f);
        eye.Enabled = true;
    }, 0.07f);

    [Fact]
    public void Bottles() => Studio.Save("cave", 4, [Cave("CaveCam_IntoCave", 720, 1280, 0.01f), Cave("CaveCam_IntoCave", 720, 1280, 1),
        Cave("BottleCam_03", 720, 1280, 1), Cave("IntoBottle_01", 720, 1280, 1),
        Cave("CaveCam_IntoCave", 720, 1280, 1, isOver: true), Cave("CaveCam_IntoCave", 1600, 1000, 1, isOver: true)]);
}
