namespace GaleHarbour;

/// <summary>
/// Something whose controls are addressed by the members of its Components enumeration: a form, a row of a list, a part of a form.
/// </summary>
public abstract partial class BoundPart : Component
{
    readonly List<Node?> _usedTransArray = [];
    readonly List<Type> _bound = [];
    bool _isBound;

    /// <summary>Finds the nodes that are named like the members of the enumeration; of several with one name the last counts.</summary>
    public void BindControl<T>() where T : struct, Enum => BindControl(typeof(T));

    void BindControl(Type names)
    {
        if (_bound.Contains(names)) return;
        _bound.Add(names);
        Controls.Bind(names, Node, _usedTransArray);
    }

    /// <summary>
    /// Finds the controls that the part's class names in its Components, and before them those of the classes it derives from.
    /// </summary>
    void BindOwn()
    {
        _isBound = true;
        foreach (var names in _own.GetOrAdd(GetType(), Named)) BindControl(names);

        static Type[] Named(Type part) => [.. Line(part).Reverse().Select(type => type.GetNestedType("Components")).OfType<Type>()
            .Where(names => names is { IsEnum: true, ContainsGenericParameters: false })];
        static IEnumerable<Type> Line(Type type)
        {
            for (; type != typeof(BoundPart); type = type.BaseType!) yield return type;
        }
    }

    static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Type[]> _own = new();

    public int GetBindCount() => _usedTransArray.Count;
    public Node? GetBind(int index)
    {
        if (!_isBound) BindOwn();
        return (uint)index < (uint)_usedTransArray.Count ? OrNull(_usedTransArray[index]) : null;
    }

    /// <summary>The node bound to the control; null when the template has none.</summary>
    public Node? GetGameObject(Enum control) => GetBind(Controls.Value(control));
    public Node? GetGameObject(string name) => Node.Find(name);

    /// <summary>
    /// A control's component. One that the template lacks is made on a hidden node and reported once, so that the code goes on;
    /// to ask whether it is there use <see cref="FindControl{T}"/>.
    /// </summary>
    public T GetControl<T>(Enum control) where T : Component, new() =>
        FindControl<T>(control) ?? Controls.Missing<T>(this, GetGameObject(control), control.ToString());
    public T GetControl<T>(string name) where T : Component, new() =>
        GetGameObject(name)?.Get<T>() ?? Controls.Missing<T>(this, GetGameObject(name), name);
    public T? FindControl<T>(Enum control) where T : class => GetGameObject(control)?.Get<T>();

    /// <summary>
    /// Says which rows a list has, and what they show: <c>_places = BindList&lt;GridItem_Bookmark, BookmarkInfo>(Components.Grid)</c>.
    /// Their look is the template that the list names, or else the one named like the row's class.
    /// </summary>
    /// <param name="chosen">What follows when the player chooses a row.</param>
    public Rows<T> BindList<TRow, T>(Enum control, Action<T>? chosen = null) where TRow : Row<T>, new() where T : class =>
        GetControl<InfinityGrid>(control).Bind<TRow, T>(chosen);

    /// <summary>
    /// Makes buttons tabs, each with its value and what is seen only while it is open:
    /// <c>_tabs = BindTabs(Refresh, (false, Components.Tab_Members, Components.Members), (true,
    /// Components.Tab_Funds, Components.Funds))</c>.
    /// </summary>
    /// <param name="turned">What follows when the player has chosen one.</param>
    public Tabs<T> BindTabs<T>(Action turned, params (T Value, Enum Button, Enum? Page)[] tabs)
    {
        var all = new Tabs<T>(this, turned, tabs);
        all.Chosen = tabs[0].Value;
        foreach (var tab in tabs) BindButton(tab.Button, () => all.Choose(tab.Value));
        return all;
    }

    /// <summary>What a tap on the control does, with a click unless that has a sound of its own; it replaces what was there.</summary>
    public void BindButton(Enum control, Action<Node>? call) => Controls.OnClick(this, control, call);
    public void BindButton(Enum control, Action call) => BindButton(control, _ => call());
    /// <summary>The same for the part as a whole, such as a row; where <paramref name="can"/> says no there is nothing to tap.</summary>
    protected void BindTap(Action call, Func<bool>? can = null) => Listener.On(Node).Click = _ =>
    {
        if (can?.Invoke() != false) PublicSoundMethod.Tap(call);
    };

    /// <summary>Turns down what the player wants: a dull sound, and why.</summary>
    protected static void Refuse(string key, params object[] values)
    {
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(values.Length == 0 ? Text(key) : string.Format(Text(key), values));
    }

    public Action<Node>? GetBindButton(Enum control) => GetGameObject(control)?.Get<Listener>()?.Click;

    /// <summary>Adds a call to what the control reports: a button its clicks, the others their changes.</summary>
    public void BindEvent(Enum control, Action call) => Controls.Reports(GetGameObject(control))?.Add(call);

    public bool IsActive(Enum control) => GetGameObject(control)?.On ?? false;

    public void SetActive(Enum control, bool value)
    {
        if (GetGameObject(control) is { } node) node.On = value;
    }

    public void SetText(Enum control, string text, int fontSize = 0)
    {
        if (FindControl<Label>(control) is not { } label)
        {
            if (GetGameObject(control) is { } node) Controls.SaysNothing(this, node);
            return;
        }
        if (fontSize != 0) label.FontSize = fontSize;
        if (label.Text == text) return;
        label.Text = text;
        label.Node.Get<Cell>()?.Follow();
    }

    public void SetText(Enum control, long value, bool isThousandSeparateString) =>
        SetText(control, isThousandSeparateString ? $"{value:N0}" : value.ToString());

    public string GetText(Enum control) => FindControl<Label>(control)?.Text ?? "";

    public void SetTextColor(Enum control, Color color)
    {
        if (FindControl<Label>(control) is { } label) label.Color = color;
    }

    public void SetSprite(Enum control, string spriteName)
    {
        if (FindControl<Sprite>(control) is { } sprite) sprite.SpriteName = spriteName;
    }

    public void SetSprite(Enum control, string atlasName, string spriteName)
    {
        if (spriteName != "" && FindControl<Sprite>(control) is { } sprite && AtlasManager.Instance.Get(atlasName) is { } atlas)
            (sprite.Atlas, sprite.SpriteName) = (atlas, spriteName);
    }

    public string GetSprite(Enum control) => FindControl<Sprite>(control)?.SpriteName ?? "";

    public void SetSpriteGray(Enum control, bool isGray)
    {
        if (FindControl<Sprite>(control) is { } sprite) sprite.IsGrey = isGray;
    }

    /// <summary>A grey button takes no taps.</summary>
    public void Grey(Enum button, bool grey)
    {
        SetSpriteGray(button, grey);
        if (FindControl<Button>(button) is not { } control) return;
        control.DisabledColor = control.DefaultColor;   // dimmed as well, its text could not be read
        control.Enabled = !grey;
    }

    public void SetSpriteColor(Enum control, Color color)
    {
        if (FindControl<Sprite>(control) is { } sprite) sprite.Color = color;
    }

    public void UpdateSpriteAnchor(Enum control) => FindControl<Sprite>(control)?.UpdateAnchors();

    public void SetButtonColor(Enum control, Color color)
    {
        if (FindControl<Button>(control) is { } button)
        {
            button.DefaultColor = color;
            button.HoverColor = color;
            button.PressedColor = color;
            button.DisabledColor = color;
        }
    }

    public void SetEnableCollider(Enum control, bool enable)
    {
        if (FindControl<Collider>(control) is { } collider) collider.Enabled = enable;
    }

    public void SetSlider(Enum control, float value) => SetProgressBarValue(control, Math.Clamp(value, 0, 1));

    public void SetProgressBarValue(Enum control, float value)
    {
        if (FindControl<ProgressBar>(control) is { } bar) bar.Value = value;
    }

    public float GetProgressBarValue(Enum control) => FindControl<ProgressBar>(control)?.Value ?? 0;

    public void DoScale(Enum control, Vector3 from, Vector3 to, float seconds, Ease ease, Action? onComplete)
    {
        if (GetGameObject(control) is not { } node)
        {
            onComplete?.Invoke();
            return;
        }
        node.LocalScale = from;
        Tween.Scale(node, to, seconds).Ease(ease).OnDone(onComplete ?? (static () => { }));
    }

    /// <summary>A body growing into place, or shrinking away.</summary>
    public void DoScaleForwardBase(Enum control, Action? onComplete = null) =>
        DoScale(control, new(0.9f), Vector3.One, 0.2f, Ease.OutCubic, onComplete);
    public void DoScaleReverseBase(Enum control, Action? onComplete = null) =>
        DoScale(control, Vector3.One, new(0.9f), 0.2f, Ease.InCubic, onComplete);
}
