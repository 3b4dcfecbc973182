namespace GaleHarbour;

/// <summary>A ship with her crew, a wall, or troops of one kind: what is left of them.</summary>
public sealed class GridItem_BattleProgress : Row<GridItem_BattleProgress.Info>
{
    public enum Components { Sprite_Ship, Label_Name, Slider_Durability, Label_Durability, Slider_Unit, Label_Unit, Unit, Label_Sink }

    public readonly record struct Amount(int Now, int Most)
    {
        public float Share => Most > 0 ? (float)Now / Most : 0;
        public override string ToString() => $"{Now}/{Most}";
    }

    /// <param name="gone">The key of what is said when nothing is left.</param>
    /// <param name="crew">None for a wall and for troops.</param>
    public sealed class Info(string name, string picture, Amount left, string gone, Amount crew = default)
    {
        public string Name => name;
        public string Picture => picture;
        public Amount Left => left;
        public Amount Crew => crew;
        public string Gone => gone;
    }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(Info row)
    {
        var gone = row.Left.Now < 1;
        SetText(Components.Label_Name, row.Name);
        SetSprite(Components.Sprite_Ship, row.Picture);
        SetSpriteGray(Components.Sprite_Ship, gone);
        SetSlider(Components.Slider_Durability, row.Left.Share);
        SetText(Components.Label_Durability, row.Left.ToString());
        SetActive(Components.Unit, row.Crew.Most > 0);
        SetSlider(Components.Slider_Unit, row.Crew.Share);
        SetText(Components.Label_Unit, row.Crew.ToString());
        SetActive(Components.Label_Sink, gone);
        SetText(Components.Label_Sink, Text(row.Gone));
    }
}
