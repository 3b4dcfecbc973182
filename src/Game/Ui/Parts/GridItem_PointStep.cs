namespace GaleHarbour;

/// <summary>A piece of a bar of points, with the reward at its end.</summary>
public sealed class GridItem_PointStep : Row<PointStep>
{
    public enum Components { Slider_Progress_1, Button_First_1, Fx_Glow, Sprite_First_1, Label_First_1, Sprite_Check, Label_Point }

    protected override void BindEvents() => BindButton(Components.Button_First_1, () => Record.OpenRewards());

    protected override void Show(PointStep step)
    {
        if (step.Rewards is [var first, ..] && TableItemInfo.Instance.Get(first.kind) is { } item)
        {
            SetSprite(Components.Sprite_First_1, item.atlasName, item.itemIcon);
            SetText(Components.Label_First_1, step.Rewards.Count > 1 ? "+" : PublicUIMethod.CountText(first.kind, first.num));
        }
        SetText(Components.Label_Point, step.Label);
        SetActive(Components.Fx_Glow, step.State == PointStep.States.Reached);
        SetActive(Components.Sprite_Check, step.State == PointStep.States.Taken);
        SetSpriteGray(Components.Sprite_First_1, step.State == PointStep.States.Taken);
    }

    public void Fill(long points) =>
        SetSlider(Components.Slider_Progress_1, (points - Record.From) / (float)Math.Max(1, Record.To - Record.From));
}
