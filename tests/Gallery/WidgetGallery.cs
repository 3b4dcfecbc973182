using System.Numerics;

namespace GaleHarbour.Tests;

/// <summary>One form with every widget on it, in languages with and without blanks and with marks above and below.</summary>
public class WidgetGallery
{
    static readonly Color Ink = Color.Hex("3A3026"), Dim = Color.Hex("85745A"), Cream = Color.Hex("FFF6E0");

    record Words(string Title, string Text, string Fleet, string Wind, string Guard, string Name, string Typed, string Speed, string Cargo,
        string Harbour, string[] Ships, string Cancel, string Go);

    static readonly Words[] Languages =
    [
        new("Evening at the quay",
            "The [b]Silver Tern[/b] is back from the [C0662C]Spice Isles[-] with 1,240 crates. Her captain asks for [u]fresh water[/u] and a calm night 😀.",
            "Fleet", "Follow the wind", "Guard the harbour", "Name your ship", "Silver Tern", "Speed", "Cargo", "Home harbour",
            ["Silver Tern", "Old Walrus", "Morning Star", "Little Heron", "Brass Kettle", "Grey Goose"], "Later", "Set sail"),
        new("부두의 저녁", "[b]은빛 제비호[/b]가 [C0662C]향료 제도[-]에서 상자 1,240개를 싣고 돌아왔습니다. 선장은 [u]신선한 물[/u]과 고요한 밤을 원합니다 😀.",
            "함대", "바람을 따라가기", "항구를 지키기", "배의 이름", "은빛 제비호", "속도", "화물", "모항",
            ["은빛 제비호", "늙은 바다코끼리호", "샛별호", "작은 왜가리호", "놋쇠 주전자호", "회색 거위호"], "나중에", "출항"),
        new("ยามเย็นที่ท่าเรือ",
            "เรือ[b]นกนางนวลสีเงิน[/b]กลับมาจาก[C0662C]หมู่เกาะเครื่องเทศ[-]พร้อมลังสินค้า 1,240 ใบ กัปตันต้องการ[u]น้ำจืด[/u]และค่ำคืนที่สงบ 😀",
            "กองเรือ", "ไปตามลม", "เฝ้าท่าเรือ", "ตั้งชื่อเรือของคุณ", "นกนางนวลสีเงิน", "ความเร็ว", "สินค้า", "ท่าเรือหลัก",
            ["นกนางนวลสีเงิน", "วอลรัสเฒ่า", "ดาวประจำเมือง", "นกกระสาน้อย", "กาทองเหลือง", "ห่านสีเทา"], "ไว้ก่อน", "ออกเรือ"),
    ];

    [Fact]
    public void Widgets() => Studio.Save("widgets", [.. Languages.Select(words => Studio.Shoot(720, 1280, () => Build(words)))]);

    [Fact]
    public void Widgets_on_a_large_screen() => Studio.Save("widgets-large", Studio.Shoot(1620, 2160, () => Build(Languages[1])));

    /// <summary>One sentence in each language of the game, wrapped, in four sizes.</summary>
    static readonly (string Title, string Text)[] Sentences =
    [
        ("한국어", "해질녘 등대가 켜지면 마지막 배가 항구로 돌아옵니다."), ("English", "When the lighthouse is lit at dusk, the last ship comes home."),
        ("简体中文", "黄昏时分灯塔亮起，最后一艘船便返回港口。"), ("繁體中文", "黃昏時分燈塔亮起，最後一艘船便返回港內，產戶說笑。"), ("日本語", "夕暮れに灯台がともると、最後の船が港へ帰ってくる。"),
        ("Deutsch", "Wenn in der Dämmerung der Leuchtturm angeht, kehrt das letzte Schiff zurück."),
        ("Français", "Quand le phare s’allume au crépuscule, le dernier navire rentre au port."),
        ("Bahasa Indonesia", "Saat mercusuar menyala di senja hari, kapal terakhir pulang ke pelabuhan."),
        ("Español", "Cuando el faro se enciende al anochecer, el último barco vuelve a casa."),
        ("Português", "Quando o farol acende ao anoitecer, o último navio volta à baía."),
        ("ภาษาไทย", "เมื่อประภาคารสว่างยามพลบค่ำ เรือลำสุดท้ายก็กลับเข้าสู่ท่า"),
        ("Italiano", "Quando il faro si accende all’imbrunire, l’ultima nave torna in porto."),
        ("Türkçe", "Alacakaranlıkta deniz feneri yanınca son gemi limana döner."),
        ("Tiếng Việt", "Khi ngọn hải đăng sáng lên lúc hoàng hôn, con tàu cuối cùng trở về bến."),
        ("Русский", "Когда в сумерках зажигается маяк, последний корабль возвращается в гавань."),
    ];

    [Fact]
    public void Texts() => Studio.Save("texts", Studio.Shoot(1440, 1280, () =>
    {
        var root = Root(Color.Hex("F4E7CB"));
        for (var i = 0; i < Sentences.Length; i++)
        {
            var (x, y) = (i % 3 * 470 - 690, 610 - i / 3 * 250);
            Text(root, Sentences[i].Title, x, y, 440, 50, 32, Ink, Pivot.TopLeft, bold: true);
            Text(root, Sentences[i].Text, x, y - 46, 440, 74, 22, Ink, Pivot.TopLeft);
            Text(root, Sentences[i].Text, x, y - 122, 210, 90, 16, Dim, Pivot.TopLeft);
            var narrow = Text(root, Sentences[i].Text, x + 225, y - 122, 200, 60, 18, Ink, Pivot.TopLeft, bold: true);
            (narrow.Overflow, narrow.Ellipsis) = (Overflow.Clamp, true);
        }
    }));

    [Fact]
    public void The_picture_follows_depth_and_switches_whoever_looks_in_between()
    {
        var picture = Studio.Shoot(60, 60, () =>
        {
            Makers.Register();
            var root = Root(Color.Black);
            Sprite Area(float x, Color color)
            {
                var area = Frame(root, "skin_white", x * UiRoot.PixelSize, 0, 30 * UiRoot.PixelSize, 1280);
                area.Color = color;
                return area;
            }
            Sprite red = Area(-15, Color.Red), green = Area(-15, Color.Green), blue = Area(15, Color.Blue);
            Tween.After(0.1f, () =>
            {
                red.Depth = 5;
                blue.Node.On = false;
                UiCamera.At(new(45, 30));
            });
        });
        Assert.Equal((Color.Red, Color.Black), ((Color)picture[15, 30], (Color)picture[45, 30]));
    }

    static SpriteAtlas Atlas => Assets.Load<SpriteAtlas>("Atlas_Common")!;

    static T Put<T>(Node parent, float x, float y, float width, float height, int depth, Pivot pivot = Pivot.Center) where T : Widget, new()
    {
        var widget = new Node(typeof(T).Name, parent).Add<T>();
        widget.Pivot = pivot;
        widget.Size = new(width, height);
        widget.Depth = depth;
        widget.Node.LocalPos = new(x, y, 0);
        return widget;
    }

    static Sprite Frame(Node parent, string name, float x, float y, float width, float height, int depth = 1)
    {
        var sprite = Put<Sprite>(parent, x, y, width, height, depth);
        (sprite.Atlas, sprite.SpriteName) = (Atlas, name);
        return sprite;
    }

    static Label Text(Node parent, string text, float x, float y, float width, float height, float size, Color color,
        Pivot pivot = Pivot.Center, bool bold = false)
    {
        var label = Put<Label>(parent, x, y, width, height, 10, pivot);
        label.Text = text;
        label.FontSize = size;
        label.Color = color;
        label.Bold = bold;
        return label;
    }

    static Button Key(Node parent, string text, string skin, float x, float y, float width)
    {
        var frame = Frame(parent, skin, x, y, width, 80, 2);
        frame.FitsCollider = true;
        Text(frame.Node, text, 0, 3, width - 36, 44, 26, Cream, bold: true);
        return frame.Node.Add<Button>();
    }

    static Node Root(Color clear)
    {
        var root = new Node("UI Root");
        root.Add<UiRoot>();
        root.Add<Panel>();
        var camera = new Node("Camera", root) { LocalPos = new(0, 0, -640) }.Add<Camera>();
        camera.Ortho = true;
        camera.HalfHeight = 1;
        camera.Near = 0.01f;
        camera.Far = 10;
        camera.Clear = clear;
        camera.Node.Add<UiCamera>();
        return root;
    }

    static void Build(Words words)
    {
        Makers.Register();
        Emoji.Atlas = new("Emoji", name => new(name, Atlas.Find("heart")!.Picture));
        var root = Root(Color.Hex("24607E"));
        Frame(root, "skin_window", 0, 0, 680, 1180);
        Frame(root, "skin_header", 0, 540, 640, 92, 2);
        Text(root, words.Title, 0, 542, 460, 60, 34, Cream, bold: true);
        Text(root, words.Text, -290, 470, 580, 130, 24, Ink, Pivot.TopLeft);

        for (var i = 0; i < 2; i++)
        {
            var box = Frame(root, "skin_check", -270, 290 - i * 62, 40, 40, 2);
            box.FitsCollider = true;
            var toggle = box.Node.Add<Toggle>();
            toggle.Mark = Frame(box.Node, "skin_check_on", 0, 0, 40, 40, 3);
            toggle.Value = i == 0;
            Text(root, i == 0 ? words.Wind : words.Guard, -236, 290 - i * 62, 260, 40, 24, Ink, Pivot.Left);
        }
        Frame(root, "skin_slot", 190, 258, 128, 128, 2);
        var clock = Frame(root, "ship", 190, 258, 96, 96, 3);
        clock.Kind = SpriteKind.Filled;
        clock.FillDirection = FillDirection.Radial;
        clock.FillAmount = 0.7f;
        Frame(root, "anchor", 84, 258, 64, 64, 3).IsGrey = true;

        Text(root, words.Speed, -290, 160, 120, 40, 22, Dim, Pivot.Left);
        var track = Frame(root, "skin_bar", 50, 160, 440, 28, 2);
        track.FitsCollider = true;
        var slider = track.Node.Add<Slider>();
        (slider.Background, slider.Foreground) = (track, Frame(track.Node, "skin_bar_fill", 0, 0, 432, 20, 3));
        Frame(track.Node, "skin_thumb", 0, 0, 56, 56, 4).Node.Name = "Thumb";
        slider.Value = 0.62f;
        Text(root, words.Cargo, -290, 100, 120, 40, 22, Dim, Pivot.Left);
        var hold = Frame(root, "skin_bar", 50, 100, 440, 28, 2);
        var bar = hold.Node.Add<ProgressBar>();
        bar.Background = hold;
        bar.Foreground = Frame(hold.Node, "skin_bar_green", 0, 0, 432, 20, 3);
        bar.Value = 0.35f;
        Text(root, "434 / 1,240", 50, 101, 300, 24, 18, Cream, bold: true);

        Input(root, words.Name, "", 36);
        var name = Input(root, words.Name, words.Typed, -40);

        Frame(root, "skin_inset", 0, -260, 600, 320, 2);
        var list = new Node("List", root) { LocalPos = new(0, -260, 0) }.Add<ScrollView>();
        list.Panel.Depth = 2;
        list.Panel.IsClipping = true;
        list.Panel.BaseClip = new(0, 0, 576, 296);
        list.Panel.Softness = new(0, 16);
        for (var i = 0; i < words.Ships.Length; i++) Row(list.Node, words.Ships[i], 108 - i * 88);
        var rail = Frame(root, "skin_bar", 284, -260, 12, 290, 4);
        var scroll = rail.Node.Add<ScrollBar>();
        scroll.IsVertical = true;
        scroll.Background = rail;
        scroll.Foreground = Frame(rail.Node, "skin_bar_gold", 0, 0, 12, 60, 5);
        list.VerticalBar = scroll;
        list.MoveRelative(new(0, 46, 0));

        var choice = Key(root, words.Harbour, "skin_button_plain", -190, -500, 220).Node.Add<PopupList>();
        choice.Items = [.. words.Ships[..2]];
        choice.Atlas = Atlas;
        choice.BackgroundSprite = "skin_card";
        choice.HighlightSprite = "skin_row_on";
        choice.TextColor = Ink;
        choice.Value = words.Ships[1];
        if (words == Languages[0]) choice.Open();
        else name.IsSelected = true;
        Key(root, words.Cancel, "skin_button_dark", 20, -500, 180).Enabled = false;
        Key(root, words.Go, "skin_button_gold", 210, -500, 180);
    }

    static TextInput Input(Node root, string hint, string value, float y)
    {
        var frame = Frame(root, "skin_input", 0, y, 600, 60, 2);
        frame.FitsCollider = true;
        var label = Text(frame.Node, hint, -280, 0, 560, 40, 24, Dim, Pivot.Left);
        (label.Overflow, label.MaxLines) = (Overflow.Clamp, 1);
        var input = frame.Node.Add<TextInput>();
        input.Label = label;
        input.ActiveTextColor = Ink;
        input.CaretColor = Ink;
        input.SelectionColor = Color.Hex("8FD3E880");
        input.Value = value;
        return input;
    }

    static void Row(Node list, string name, float y)
    {
        var row = Frame(list, "skin_row", -8, y, 548, 80, 1);
        row.FitsCollider = true;
        Frame(row.Node, "ship", -226, 2, 60, 60, 2);
        var label = Text(row.Node, name, -180, 14, 300, 34, 24, Ink, Pivot.Left, bold: true);
        label.GradientBottom = Color.Hex("C8B8A0");
        Text(row.Node, "12° 40′ N  ·  86,400", -180, -17, 300, 26, 18, Dim, Pivot.Left);
        var stars = new Node("Stars", row.Node) { LocalPos = new(170, 2, 0) };
        for (var i = 0; i < 3; i++) Frame(stars, "star", 0, 0, 30, 30, 2);
        var grid = stars.Add<GridLayout>();
        (grid.CellWidth, grid.CellHeight) = (34, 34);
    }
}
