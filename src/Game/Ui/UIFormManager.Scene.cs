namespace GaleHarbour;

// Forms that stand in the scene, over a building, a ship or a place of the sea map; and the layers that forms are drawn on.
public sealed partial class UIFormManager
{
    const string Headup = "DM_Headup";

    /// <summary>How large forms are in the scene of a stage, as long as they don't see to it themselves.</summary>
    const float InPort = 0.033f;
    static readonly Dictionary<string, float> _scales = new()
    {
        ["ReplayBattleStage"] = 0.013f, ["IntroStage"] = 0.013f, ["FieldStage"] = 0.0065f, ["WorldMapStage"] = 0.0065f,
        ["StoryStage"] = 0.0065f,
    };

    Node? _pickedGo;

    /// <summary>What the player touched last in the scene; the menus act on it.</summary>
    public void SetPickedGameObject(Node? go) => _pickedGo = go;
    public Node? GetPickedGameObject() => OrNull(_pickedGo);

    /// <summary>The one form of that class, attached to a node or put at a place.</summary>
    public T? OpenUIForm3D<T>(string UIObjectName, Node parentObj, string headName = Headup) where T : UIForm =>
        OpenIn3D<T>(UIObjectName, parentObj, form => SetParent_UIForm3D(form, parentObj, headName));

    public T? OpenUIForm3DPosition<T>(string UIObjectName, Node parentObj, Vector3 position) where T : UIForm =>
        OpenIn3D<T>(UIObjectName, parentObj, form => SetParent_UIForm3DPosition(form, parentObj, position));

    T? OpenIn3D<T>(string name, Node parent, Action<Node> place) where T : UIForm
    {
        if (GetUIForm<T>() is not { } form)
        {
            NDebug.LogError($"UIObject Load Failed --- {name}");
            return null;
        }
        _pickedGo = parent;
        place(form.Node);
        form.Open();
        return form;
    }

    /// <summary>A new form each time; it is open from the start, and its owner looks after it.</summary>
    public T? InstantiateUIForm3D<T>(string UIObjectName, Node parentObj) where T : UIForm, new() =>
        Instantiate<T>(Load(UIObjectName, typeof(T)), true, form => SetParent_UIForm3D(form, parentObj));

    public T? InstantiateUIForm3D<T>(string UIObjectName, Node? parentObj, Camera? targetCamera, string parentName = Headup,
        bool billboard = true) where T : UIForm, new() =>
        Instantiate<T>(Load(UIObjectName, typeof(T)), false, form =>
        {
            if (parentObj != null) SetParent_UIForm3D(form, parentObj, parentName, targetCamera, billboard);
        });

    public T? InstantiateUIForm3DPosition<T>(string UIObjectName, Node? parentObj, Vector3 position) where T : UIForm, new() =>
        Instantiate<T>(Load(UIObjectName, typeof(T)), false, form => SetParent_UIForm3DPosition(form, parentObj, position));

    public T? InstantiateUIForm3D_from_recycler<T>(KIND_OBJ kind, Node parentObj) where T : UIForm, new() =>
        Instantiate<T>(Recycled(kind), true, form => SetParent_UIForm3D(form, parentObj));
    public T? InstantiateUIForm3DPosition_from_recycler<T>(KIND_OBJ kind, Node? parentObj, Vector3 position) where T : UIForm, new() =>
        Instantiate<T>(Recycled(kind), true, form => SetParent_UIForm3DPosition(form, parentObj, position));

    static Node? Recycled(KIND_OBJ kind) => RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(kind));

    T? Instantiate<T>(Node? node, bool listed, Action<Node> place) where T : UIForm, new()
    {
        if (node == null) return null;
        var form = node.GetOrAdd<T>();
        node.On = true;
        (form.Owner, form.Visible) = (this, true);
        node.Get<Cell>()?.Lay();   // no window does it in the scene
        SetUp(form);
        if (listed)
        {
            list_3dui.RemoveAll(f => !Ok(f) || f == form);   // signs are recycled
            list_3dui.Add(form);
        }
        place(node);
        return form;
    }

    /// <summary>Hangs a form on a named place of a node, turned towards the camera and in the size of the stage.</summary>
    public static void SetParent_UIForm3D(Node form, Node parent, string ParentName = Headup, Camera? camera = null, bool billboard = true)
    {
        if (billboard) Face(form, camera);
        var rot = form.Rot;
        form.SetParent(parent.Find(ParentName) ?? parent, keepWorld: false);
        if (billboard) form.Rot = rot;
        form.LocalPos = default;
        SetParent_UIForm3DScale(form);
    }

    public static void SetParent_UIForm3DPosition(Node form, Node? parent, Vector3 position, Camera? camera = null)
    {
        form.SetParent(parent, keepWorld: false);
        Face(form, camera);
        form.Pos = position;
        SetParent_UIForm3DScale(form);
    }

    static void Face(Node form, Camera? camera)
    {
        camera ??= GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C4);
        if (Ok(camera)) form.Rot = camera.Node.Rot;
    }

    static void SetParent_UIForm3DScale(Node form)
    {
        form.SetLayerDeep(Layers.C4);
        var stage = GameMain.Instance.GetCurCoState?.GetType().Name ?? "";
        form.LocalScale = new(_scales.GetValueOrDefault(stage, InPort));
    }

    /// <summary>Whether the forms' layer is drawn at all; what was moved to the system layer always is.</summary>
    public void ShowDrawingByRenderLayer() => DrawForms(true);
    public void HideDrawingByRenderLayer() => DrawForms(false);

    static void DrawForms(bool on)
    {
        if (UiCamera.Main?.Camera is not { } camera) return;
        var forms = Layers.Mask(Layers.Forms);
        camera.Mask = (on ? camera.Mask | forms : camera.Mask & ~forms) | Layers.Mask(Layers.System);
        GameCameraController.Instance?.ShowPlates(on);
    }

    public void AlramNotDevelopment_ErrorDlg() => GetUIForm<PopUpAlarmDlg>()?.Add(Text("ERROR_NOT_DEVELOPMENT_YET"));
}
