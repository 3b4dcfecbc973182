/*
 * Gathers the rewards of waiting level-ups into one list for the dialog, with one sum per kind.
 */
namespace GaleHarbour;

/// <summary>The lord has risen; levels that come while it waits share one ceremony.</summary>
public sealed class LordLevelUpDirection(List<QuestReward> gains) : FormDirection<LordLevelUpDlg2>
{
    readonly List<QuestReward> _gains = gains;

    public override bool TakeIn(EventDirection later)
    {
        if (later is not LordLevelUpDirection other) return false;
        foreach (var gain in other._gains)
        {
            // Holding 5 of a kind and taking in 3 leaves 8 in the same place; new kinds go to the
            // end.
            var known = _gains.FindIndex(mine => mine.Kind == gain.Kind);
            if (known < 0) _gains.Add(gain);
            else _gains[known] = gain with { Quantity = gain.Quantity + _gains[known].Quantity };
        }
        return true;
    }

    protected override void Fill(LordLevelUpDlg2 form) => form.SetData(_gains);
}
