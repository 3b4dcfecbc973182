namespace GaleHarbour;

// The form's controls, addressed by the members of its Components enumeration.
public abstract partial class UIForm
{
    /// <summary>Finds the nodes that are named like the members of the enumeration.</summary>
    public void BindControl<T>() where T : struct, Enum => Pending.Do();

    public Node? GetGameObject(Enum control) => Pending.Value<Node>();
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
