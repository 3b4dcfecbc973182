using System.Text.RegularExpressions;

namespace GaleHarbour;

/// <summary>What a mail says. A tap on a place that it names leads there.</summary>
public sealed partial class MailText : UICom_Parent
{
    public enum Components { Label_Explanation_00 }

    public override void BindControls() => BindControl<Components>();

    public override void BindEvents() => BindButton(Components.Label_Explanation_00, () =>
    {
        if (GetControl<Label>(Components.Label_Explanation_00).LinkAt(UiCamera.Touch.Point) is { } link && link.Split(':') is [var x, var y]
            && int.TryParse(x, out var posX) && int.TryParse(y, out var posY))
            GridItem_Mail_New.GoTo(new() { _iPosX = posX, _iPosY = posY });
    });

    /// <param name="isFree">Written by a player: it must not look like the game's own words.</param>
    public void Show(string text, bool isFree = false)
    {
        GetControl<Label>(Components.Label_Explanation_00).MarkupOn = !isFree;
        SetText(Components.Label_Explanation_00, isFree ? text : ParseCoordinate(text));
    }

    /// <summary>Makes links of the places that a text names, such as 512:300.</summary>
    public static string ParseCoordinate(string text) => Place().Replace(text, "[url=$1:$2][u][8FDB00FF]$0[-][/u][/url]");

    [GeneratedRegex(@"(?<![\d:])(\d{1,4}):(\d{1,4})(?![\d:])")]
    private static partial Regex Place();
}
