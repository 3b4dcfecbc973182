using System.Collections;

namespace GaleHarbour;

/// <summary>A master has risen; what came out of the workshop meanwhile is shown after it.</summary>
public sealed class MasterLevelUpDirection(int masterKind, List<QuestReward> gains) : FormDirection<MasterLevelUpDlg>
{
    public override IEnumerator Play()
    {
        if (gains.Count > 0) yield return base.Play();
        ObtentionDlg.PresentCrafted();
    }

    protected override void Fill(MasterLevelUpDlg form) => form.SetData(masterKind, gains);
}
