using System.Globalization;

namespace GaleHarbour;

/// <summary>Small helpers over scene nodes; a search from a node includes the node itself, and takes the first hit depth first.</summary>
public static class NkUtil
{
    public static Node? GetChild(Node? kTrans, string strName) => OrNull(kTrans)?.Find(strName);

    public static T? GetChild<T>(Node? kGO, string strName) where T : class => GetChild(kGO, strName)?.Get<T>();

    public static Node? GetChildContains(Node? node, string text) => First(node, text, static (name, text) => name.Contains(text));

    /// <summary>Looks for the text, which has to be in lower case, in names of any case.</summary>
    public static Node? GetChildContainsToLower(Node? node, string text) =>
        First(node, text, static (name, text) => name.ToLowerInvariant().Contains(text));

    /// <summary>The node itself or one of its direct children.</summary>
    public static Node? GetChildNoRecursive(Node node, string name) =>
        node.Name == name ? node : node.Kids.FirstOrDefault(kid => kid.Name == name);

    public static Node FindOrCreate(string name) => Node.FindActive(name) ?? new Node(name);

    public static T GuarranteeComponent<T>(Node kGameObj) where T : Component, new() => kGameObj.GetOrAdd<T>();

    /// <summary>Switches the direct children, and then the node itself.</summary>
    public static void SetAllChildActive(Node? goTarget, bool bActive, bool bExceptSelf = false)
    {
        if (!Ok(goTarget)) return;
        foreach (var kid in goTarget.Kids) kid.On = bActive;
        if (!bExceptSelf) goTarget.On = bActive;
    }

    public static void SetFindChildActive(Node? parent, string strFindName, bool _isActive) =>
        SetAllChildActive(GetChild(parent, strFindName), _isActive);

    public static void SetAllChildLayer(Node? obj, int _layer)
    {
        if (Ok(obj)) obj.SetLayerDeep(_layer);
    }

    /// <summary>Moves only those of the one layer to the other.</summary>
    public static void SetAllChildLayer(Node? obj, int targetLayer, int newLayer)
    {
        if (!Ok(obj)) return;
        foreach (var kid in obj.Kids) SetAllChildLayer(kid, targetLayer, newLayer);
        if (obj.Layer == targetLayer) obj.Layer = newLayer;
    }

    public static void PlayAnimationInChildren(Node gameObj, string anikey)
    {
        var clip = anikey.ToLowerInvariant();
        if (gameObj.GetBelow<KeyClips>() is { } clips && clips.Length(clip) > 0) clips.Play(clip);
    }

    public static Color GetColor(int r, int g, int b) => Color.Bytes(r, g, b);
    public static Color GetColorA(int r, int g, int b, int a) => Color.Bytes(r, g, b, a);

    /// <summary>Reads "1,2.5,3"; anything but three parts is the zero vector.</summary>
    public static Vector3 stringToVector3(string text)
    {
        var parts = text.Split(',');
        return parts.Length == 3 ? new(Part(0), Part(1), Part(2)) : Vector3.Zero;

        float Part(int at) => (float)double.Parse(parts[at], CultureInfo.InvariantCulture);
    }

    /// <summary>The last three digits, filled up with zeros: 7 is 007.</summary>
    public static string MakeCode(int itemcode) => MakeCode(itemcode.ToString(CultureInfo.InvariantCulture));
    public static string MakeCode(string itemcode) => ("000" + itemcode)[^3..];

    static Node? First(Node? node, string text, Func<string, string, bool> fits)
    {
        if (!Ok(node)) return null;
        if (fits(node.Name, text)) return node;
        foreach (var kid in node.Kids)
            if (First(kid, text, fits) is { } found) return found;
        return null;
    }
}
