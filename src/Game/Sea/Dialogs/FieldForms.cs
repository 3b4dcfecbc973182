namespace GaleHarbour;

/// <summary>The menu over something on the sea map.</summary>
public sealed class MainFieldSelectDlg : PendingForm
{
    public void OpenOver(FieldObject target) => Open();
}

/// <summary>What a monster is like, and what it leaves.</summary>
public sealed class MonsterInfoDlg : PendingForm;

/// <summary>Who gathers at a place.</summary>
public sealed class MultipleGatherDlg : PendingForm;
