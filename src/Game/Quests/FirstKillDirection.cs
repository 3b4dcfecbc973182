namespace GaleHarbour;

/// <summary>The first clean victory over one of the great beasts, or over a great merchant ship, with what it brings.</summary>
public sealed class FirstKillDirection(QuestRow quest) : FormDirection<FirstKillDlg>
{
    /// <summary>The valid switch of such quests.</summary>
    public const int Quests = 2;

    protected override void Fill(FirstKillDlg form) => form.SetData(quest);
}
