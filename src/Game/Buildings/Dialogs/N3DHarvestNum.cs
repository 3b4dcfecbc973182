namespace GaleHarbour;

/// <summary>How much a harvest has brought; it rises over the building and fades.</summary>
public sealed class N3DHarvestNum : UIForm
{
    public enum Components { Label_Number, Sprite_Icon, ResourceCount }

    public const float Seconds = 1.4f;
    const float Rise = 80, RowHeight = 42, FadeAfter = 0.9f;

    public override void Init()
    {
        (IsStatic, Node.On) = (true, false);
        Node.Get<Panel>()?.Depth = 4;   // before all signs and names
    }

    public void ShowResourceCount(eRESOURCE_TYPE type, int collect) => Show(type.GetSpriteName(), $"+{collect:N0}");

    /// <param name="grade">Of an item; 0 for goods that have none.</param>
    /// <param name="row">How many others rise above it.</param>
    public void Show(string sprite, string number, int grade = 0, int row = 0)
    {
        if (GetGameObject(Components.ResourceCount) is not { } count || Node.Get<Panel>() is not { } panel) return;
        Node.On = true;
        SceneSign.Face(Node);
        SetText(Components.Label_Number, number);
        SetSprite(Components.Sprite_Icon, sprite);
        SetTextColor(Components.Label_Number, grade > 1 ? PublicUIMethod.GetEquipmentGradeColor(grade) : Color.White);
        Tween.Kill(count);
        Tween.Kill(panel);
        (count.LocalPos, panel.Alpha) = (new(0, -row * RowHeight, 0), 1);
        Tween.Move(count, new(0, Rise - row * RowHeight, 0), Seconds).Ease(Ease.OutCubic).OnDone(() => Node.On = false);
        Tween.Fade(panel, 0, Seconds - FadeAfter).Delay(FadeAfter);
    }

    /// <summary>The same on a form of its own, for one of several goods.</summary>
    public static void RiseOver(Node model, eRESOURCE_TYPE type, long count, int row)
    {
        if (UIFormManager.Instance.InstantiateUIForm3D<N3DHarvestNum>(nameof(N3DHarvestNum), model, null) is not { } sign) return;
        sign.Show(type.GetSpriteName(), $"+{count:N0}", row: row);
        sign.Node.Destroy(Seconds);
    }

    /// <summary>The same over a place of the port, for what has just gone from there.</summary>
    public static void RiseAt(Vector3 place, int itemKind, int count)
    {
        if (TerritoryController.Instance?.Node is not { } port || TableItemInfo.Instance.Get(itemKind) is not { } item) return;
        if (UIFormManager.Instance.InstantiateUIForm3DPosition<N3DHarvestNum>(nameof(N3DHarvestNum), port, place) is not { } sign) return;
        // A purse looks like what is in it, so it says how much that is.
        sign.Show(item.itemIcon, item.GetItemVolumnText() is { Length: > 0 } holds ? $"{count:N0} × {holds}" : $"+{count:N0}", item.grade);
        sign.Node.Destroy(Seconds);
    }

    protected override void LateFrame() => SceneSign.Face(Node);
}
