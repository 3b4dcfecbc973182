namespace GaleHarbour;

/// <summary>Over the chart of the sea: the signs of the own isle, of towns and of kept places, and the way back.</summary>
public sealed class FieldMapDlg : UIForm
{
    public enum Components { Markers, Marker, Marker_Icon, Marker_Name, Button_Return }

    readonly List<(Node Sign, Vector3 Point)> _signs = [];

    public override void BindUIControls() => BindControl<Components>();
    public override void BindUIEvents() => BindButton(Components.Button_Return, () =>
    {
        PublicSoundMethod.PlayClickCommon();
        GameMain.Instance.ChangeStage(typeof(FieldStage));
    });
    public override void Init() => IsStatic = true;

    public override void Open()
    {
        base.Open();
        foreach (var (sign, _) in _signs) sign.Destroy();
        _signs.Clear();
        if (FieldMapManager.Get(FieldType.PVP) is not { } sea) return;
        foreach (var (port, at) in sea.fMap.Ports)
            if (TableTradeCityInfo.Instance.Get(port) is { } town) Add("cart", Text(town.Name), (int)at.X, (int)at.Y);
        foreach (var place in User.Instance.BookmarkInfos) Add("flag", place._Name, place._iPosX, place._iPosY);
        Add("house", User.Instance.CharName, User.Instance.Field_Pos_X(FieldType.PVP), User.Instance.Field_Pos_Y(FieldType.PVP), isOwn: true);
        PlaceSigns();
    }

    void Add(string icon, string name, int x, int y, bool isOwn = false)
    {
        var sign = GetGameObject(Components.Marker)!.Clone(GetGameObject(Components.Markers));
        sign.Find(nameof(Components.Marker_Icon))!.Get<Sprite>()!.SpriteName = icon;
        var label = sign.Find(nameof(Components.Marker_Name))!.Get<Label>()!;
        label.Text = name;
        if (isOwn)
        {
            label.Color = Color.Hex("FFD978");
            label.Node.LocalPos = -label.Node.LocalPos;   // towns lie close by, with their names below
            sign.LocalScale *= 1.2f;
        }
        sign.On = true;
        Listener.On(sign).Click = _ =>
        {
            PublicSoundMethod.PlayClickCommon();
            User.Instance.ForceMoveFieldStage(FieldType.PVP, PublicUIMethod.GetFinalCamPos(x, y));
        };
        _signs.Add((sign, FieldMapContoller.TransformToFieldMap(new(x, 0, y))));
    }

    protected override void LateFrame() => PlaceSigns();

    void PlaceSigns()
    {
        if (OrNull(GameCameraController.Instance)?.GetCamera(GameCameraController.CameraLayerType.C0) is not { } chart || UiCamera.Main is not { } ui) return;
        foreach (var (sign, point) in _signs) sign.Pos = ui.Camera.ScreenToWorld(chart.WorldToScreen(point) with { Z = ui.Camera.WorldToScreen(sign.Pos).Z });
    }
}
