namespace GaleHarbour;

/// <summary>Where one of the player's strengths comes from.</summary>
public sealed class LordBuffDetailDlg : UIForm
{
    public enum Components { Back_Collider, Sprite_SkillIcon, Label_Name, Label_TotalBuff, Grid_Sources, Button_Confirm1 }

    const int MostInSight = 10;

    Rows<GridItem_LordBuffSource.Source> _sources = null!;

    public override void BindUIControls()
    {
        _sources = BindList<GridItem_LordBuffSource, GridItem_LordBuffSource.Source>(Components.Grid_Sources);
    }

    public override void BindUIEvents() => BindClose(Components.Button_Confirm1);

    public static void Show(LordStat stat)
    {
        if (UIFormManager.Instance.OpenUIForm<LordBuffDetailDlg>() is not { } form) return;
        form.SetSprite(Components.Sprite_SkillIcon, stat.Icon.Atlas, stat.Icon.Sprite);
        form.SetText(Components.Label_Name, stat.Name);
        form.SetText(Components.Label_TotalBuff, stat.Total);
        form._sources.SetFitting(stat.Sources(), MostInSight);
        form._sources.JumpOnTarget(form._sources.FirstOrDefault(source => source.IsBuffed));
    }
}
