namespace GaleHarbour;

/// <summary>The row of every list of requirements.</summary>
public sealed class RequirementRow : Row<Requirement>
{
    public enum Components { Sprite_ResourceIcon, Label_Need, Sprite_Check, Button_Lack }

    protected override void BindEvents()
    {
        BindTap(GoTo, () => Record.GoTo != null);
        BindButton(Components.Button_Lack, GoTo);
    }

    void GoTo() => Record.GoTo?.Invoke();

    protected override void Show(Requirement need)
    {
        SetSprite(Components.Sprite_ResourceIcon, need.Icon);
        SetText(Components.Label_Need, need.Caption);
        SetActive(Components.Sprite_Check, need.Met);
        SetActive(Components.Button_Lack, !need.Met && need.GoTo != null);
        Node.Get<Cell>()?.Lay();   // long numbers take the room of the button that is not there
    }
}
