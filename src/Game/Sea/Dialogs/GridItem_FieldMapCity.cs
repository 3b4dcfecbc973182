namespace GaleHarbour;

/// <summary>A town that trades, how far it is from home, and the way there.</summary>
public sealed class GridItem_FieldMapCity : Row<GridItem_FieldMapCity.Info>
{
    public enum Components { Label_Server, Label_Condition, Sprite_List_Black, Sprite_Move }

    public sealed class Info(string name, Vector3 place)
    {
        public string Name => name;
        public Vector3 Place => place;
        public float Away { get; } = Vector3.Distance(place, PublicUIMethod.GetHomeCamPos(FieldType.PVP));
    }

    Info Town => Record;

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        BindButton(Components.Sprite_List_Black, () =>
        {
            GameCameraController.Instance?.SetTargetPos(FieldMapContoller.TransformToFieldMap(Town.Place), YZero: false);
        });
        BindButton(Components.Sprite_Move, () => User.Instance.ForceMoveFieldStage(FieldType.PVP, Town.Place));
    }

    protected override void Show(Info info)
    {
        SetText(Components.Label_Server, Town.Name);
        SetText(Components.Label_Condition, $"{(int)Town.Away} {PublicUIMethod.GetKilometerString().Trim()}");
    }
}
