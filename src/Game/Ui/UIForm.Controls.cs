namespace GaleHarbour;

// The form's controls, addressed by the members of its Components enumeration.
public abstract partial class UIForm
{
    /// <summary>Finds the nodes that are named like the members of the enumeration.</summary>
    public void BindControl<T>() where T : struct, Enum => Pending.Do();

    public Node? GetGameObject(Enum control) => Pending.Value<Node>();

    /// <summary>Never null: what the template lacks is made on a node that nobody sees, and reported.</summary>
    public T GetControl<T>(Enum control) where T : Component, new() => FindControl<T>(control) ?? Pending.Value(new Node(control.ToString()) { On = false }.Add<T>());
    public T? FindControl<T>(Enum control) where T : Component => GetGameObject(control)?.Get<T>();

    /// <summary>Calls on a click of a button, or a change of another control.</summary>
    public void BindEvent(Enum control, Action callback) => Pending.Do();
    public bool IsActive(Enum control) => GetGameObject(control)?.On ?? false;

    public void SetActive(Enum control, bool value)
    {
        if (GetGameObject(control) is { } node) node.On = value;
    }

    public void SetText(Enum control, string text, int fontSize = 0) => Pending.Do();
    public void SetText(Enum control, long value, bool isThousandSeparateString) =>
        SetText(control, isThousandSeparateString ? PublicUIMethod.ThousandSeparateString(value) : value.ToString());
    public string GetText(Enum control) => Pending.Value("");
    public void SetTextColor(Enum control, Color color) => Pending.Do();
    public void SetSprite(Enum control, string spriteName) => Pending.Do();
    public void SetSprite(Enum control, string atlasName, string spriteName) => Pending.Do();
    public void SetSpriteGray(Enum control, bool isGray) => Pending.Do();
    public void SetSpriteColor(Enum control, Color color) => Pending.Do();
    public void UpdateSpriteAnchor(Enum control) => Pending.Do();
    public void SetEnableCollider(Enum control, bool enable) => Pending.Do();

    /// <summary>A form's body growing into place, or shrinking away.</summary>
    public void DoScaleForwardBase(Enum control, Action? onComplete = null) => Pending.Do();
    public void DoScaleReverseBase(Enum control, Action? onComplete = null) => Pending.Do();
}
