namespace GaleHarbour;

/// <summary>How somebody has taken a floor.</summary>
/// <param name="Value">What the list ranks by, as the player reads it.</param>
/// <param name="Battle">It can be watched; 0 for none.</param>
public sealed record ChallengeRecord(string Name, int Face, int Patron, string Icon, string Value, long Battle);

public sealed class GridItem_ChallengeRecord : Row<ChallengeRecord>
{
    public enum Components { Sprite_Lord, Label_LordName, Sprite_Value, Label_Fighting_Power, Button_Replay }

    protected override void BindEvents() => BindButton(Components.Button_Replay, () => ChallengesInfoDlg.Watch(Record.Battle));

    protected override void Show(ChallengeRecord record)
    {
        SetPortrait_Lord(Components.Sprite_Lord, record.Face, record.Patron);
        SetText(Components.Label_LordName, record.Name);
        SetSprite(Components.Sprite_Value, record.Icon);
        SetText(Components.Label_Fighting_Power, record.Value);
        SetActive(Components.Button_Replay, record.Battle != 0);
    }
}
