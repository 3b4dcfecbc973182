namespace GaleHarbour;

/// <summary>How much of something is done, such as the floors of a difficulty.</summary>
public sealed record ChallengeProgress(string Name, int Done, int All, string Said);

public sealed class GridItem_ChallengeProgress : Row<ChallengeProgress>
{
    public enum Components { Label_Ranker, Slider_Done, Label_Count }

    protected override void Show(ChallengeProgress progress)
    {
        SetText(Components.Label_Ranker, progress.Name);
        SetSlider(Components.Slider_Done, progress.Done / (float)Math.Max(1, progress.All));
        SetText(Components.Label_Count, progress.Said);
    }
}
