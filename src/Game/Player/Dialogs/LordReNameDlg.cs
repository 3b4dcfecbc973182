namespace GaleHarbour;

/// <summary>Gives the lord another name, for a ticket or for gold, or a ship of his.</summary>
public sealed class LordReNameDlg : UIForm
{
    public enum Components { Button_Exit, Input_Name, Label_Description, Button_UseGold, Label_GoldNum, Button_UseItem }

    /// <summary>The ship that is to be named; none when it is the lord.</summary>
    Ship? _ship;

    long Price => _ship == null ? GoldPrice.NewName : TableConstData.Instance.CONST_SHIP_NAME_CHANGE_GOLD;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated, eGameEvent.ShipDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Typed != "" && (_ship?.shipName ?? User.Instance.LORD.GetName()) == Typed) Close();   // done
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_UseGold, () =>
        {
            if (User.Instance.IsEnoughGold(Price)) Rename(Price);
            else PublicUIMethod.WarningEnoughGold(Price);
        });
        BindButton(Components.Button_UseItem, clicked =>
        {
            TellLesson(clicked);
            Rename(0);
        });
    }

    public override void Open()
    {
        _ship = null;
        base.Open();
        var ticket = Inventory.Instance.GetTicket(eTICKET_TYPE.TICKET_LORD_NAME) != null;
        SetText(Components.Label_Description, Text("UI_LORD_NAME_FORMAT_DESC"));
        SetText(Components.Label_GoldNum, Price, false);
        SetActive(Components.Button_UseGold, !ticket);
        SetActive(Components.Button_UseItem, ticket);
        if (FindControl<TextInput>(Components.Input_Name) is { } input)
        {
            input.CharacterLimit = Naming.LongestOfLord;
            input.Value = "";
            input.Validator = PublicMethod.NameLetter;
        }
    }

    public static void OpenFor(Ship ship)
    {
        if (UIFormManager.Instance.OpenUIForm<LordReNameDlg>() is not { } dialog) return;
        dialog._ship = ship;
        dialog.SetText(Components.Label_Description, Text("UI_SHIP_NAME_FORMAT_DESC"));
        dialog.SetText(Components.Label_GoldNum, dialog.Price, false);
        dialog.SetActive(Components.Button_UseGold, true);
        dialog.SetActive(Components.Button_UseItem, false);
        dialog.FindControl<TextInput>(Components.Input_Name)?.CharacterLimit = Naming.LongestOfShip;
    }

    string Typed => FindControl<TextInput>(Components.Input_Name)?.Value.Trim() ?? "";

    void Rename(long gold)
    {
        var name = Typed;
        var why = string.Equals(name, _ship?.shipName ?? User.Instance.LORD.GetName(), StringComparison.OrdinalIgnoreCase) && name != ""
            ? "ERROR_LORD_SAME_PREVIOUS_NAME"
            : _ship != null ? WhyNot(name, Naming.IsShip(name), "UI_SHIP_NAME_FORMAT_DESC") : WhyNot(name);
        if (why != null)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text(why), Text("UI_COMMON_CONFIRM_CHECK"));
            return;
        }
        PublicSoundMethod.PlayUseItemSound();
        if (_ship is { } ship)
        {
            Ask(b => b.GS_SHIP_NAME_CHANGE_REQ(ship.shipUID, name));
            return;
        }
        var ticket = gold > 0 ? null : Inventory.Instance.GetTicket(eTICKET_TYPE.TICKET_LORD_NAME);
        Ask(b => b.GS_LORD_BASE_SET_REQ(GoldSub: gold, UseItemKind: ticket?.kind ?? 0, UseCount: ticket == null ? 0 : 1,
            Name: name, CurGold: User.Instance.Gold, CurItemCount: (int)(ticket?.num ?? 0)));
    }

    /// <summary>The text that tells what is wrong with a lord's name; null when nothing is.</summary>
    internal static string? WhyNot(string name) => WhyNot(name, Naming.IsLord(name), "UI_LORD_NAME_FORMAT_DESC");

    static string? WhyNot(string name, bool fits, string rule) => !fits || PublicMethod.HasRestrictChar(name) ? rule
        : PublicMethod.CheckNickNameFilteringText(name, out _) ? null : "ERROR_ENTER_BLACKLIST";
}
