using System.Collections;

namespace GaleHarbour;

/// <summary>A navigator has gained a level.</summary>
/// <param name="newSkillLv">Of the skill that rose with it; 0 when none did.</param>
public sealed class ShipMateLevelUpDirection(ShipMate mate, long skillKind, int newSkillLv) : FormDirection<NavigatorLevelUp2Dlg>
{
    /// <summary>Whoever gives presents finds the page again, for the next level.</summary>
    public override IEnumerator Play()
    {
        var gives = UIFormManager.Instance.FindUIForm<NavigatorInfoDlg>() is { Visible: true, ShowsGifts: true };
        yield return base.Play();
        if (gives) NavigatorInfoDlg.Show(mate, NavigatorInfoDlg.UIMode.Manage, gifts: true);
    }

    protected override void Fill(NavigatorLevelUp2Dlg form) => form.SetMateState(mate, skillKind, newSkillLv);
}
