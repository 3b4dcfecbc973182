namespace GaleHarbour;

// Forms that stand in the scene, over a building, a ship or a place of the sea map.
public sealed partial class UIFormManager
{
    /// <summary>The one form of that class, attached to a node or put at a place.</summary>
    public T? OpenUIForm3D<T>(string UIObjectName, Node parentObj, string headName = "DM_Headup") where T : UIForm => Pending.Value<T>();
    public T? OpenUIForm3DPosition<T>(string UIObjectName, Node parentObj, Vector3 position) where T : UIForm => Pending.Value<T>();
    /// <summary>A new form each time.</summary>
    public T? InstantiateUIForm3D<T>(string UIObjectName, Node parentObj) where T : UIForm => Pending.Value<T>();
    public T? InstantiateUIForm3D<T>(string UIObjectName, Node parentObj, Camera targetCamera, string parentName = "DM_Headup", bool billboard = true) where T : UIForm => Pending.Value<T>();
    public T? InstantiateUIForm3DPosition<T>(string UIObjectName, Node parentObj, Vector3 position) where T : UIForm => Pending.Value<T>();
    public T? InstantiateUIForm3D_from_recycler<T>(KIND_OBJ kind, Node parentObj) where T : UIForm => Pending.Value<T>();
    public T? InstantiateUIForm3DPosition_from_recycler<T>(KIND_OBJ kind, Node parentObj, Vector3 position) where T : UIForm => Pending.Value<T>();

    /// <summary>Whether the forms' layer is drawn at all.</summary>
    public void ShowDrawingByRenderLayer(bool updateAnchors = true) => Pending.Do();
    public void HideDrawingByRenderLayer() => Pending.Do();
}
