using System.Text.RegularExpressions;

namespace GaleHarbour;

/// <summary>What a mail says. A tap on a place that it names leads there.</summary>
public sealed partial class MailText : UICom_Parent
{
    public enum Components { Label_Explanation_00 }

    Action? _tapped;

    public override void BindEvents() => BindButton(Components.Label_Explanation_00, () =>
    {
        if (_tapped != null) _tapped();
        else if (GetControl<Label>(Components.Label_Explanation_00).LinkAt(UiCamera.Touch.Point) is { } link
            && link.Split(':') is [var x, var y]
            && int.TryParse(x, out var posX) && int.TryParse(y, out var posY))
            GridItem_Mail_New.GoTo(new() { _iPosX = posX, _iPosY = posY });
    });

    /// <param name="isFree">Written by a player: it must not look like the game's own words.</param>
    /// <param name="tapped">What a tap does, in place of following a link.</param>
    public void Show(string text, bool isFree = false, Action? tapped = null)
    {
        _tapped = tapped;
        GetControl<Label>(Components.Label_Explanation_00).MarkupOn = !isFree;
        SetText(Components.Label_Explanation_00, isFree ? text : ParseCoordinate(text));
    }

    /// <summary>Makes links of the places that a text names, such as 512:300.</summary>
    public static string ParseCoordinate(string text) => Place().Replace(text, CHAT_INFO.Link("$1:$2", "$0"));

    /// <summary>A time is none: it follows a date, or has a zero in front, as in 05:21.</summary>
    [GeneratedRegex(@"(?<![\d:]|\d-\d\d )(?!0\d)(\d{1,4}):(?!0\d)(\d{1,4})(?![\d:])")]
    private static partial Regex Place();
}
