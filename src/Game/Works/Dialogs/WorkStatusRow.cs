namespace GaleHarbour;

/// <summary>A row of the list of works.</summary>
public sealed class WorkStatusRow : Row<WorkStatus>
{
    public enum Components { Label_Title, Sprite_Icon_Contents, Label_LastTime, Slider_Workgauge, Button_Contents }

    protected override void BindEvents() => BindButton(Components.Button_Contents, () => Record.Go());

    protected override void Show(WorkStatus row)
    {
        SetText(Components.Label_Title, row.Title);
        SetSprite(Components.Sprite_Icon_Contents, row.Icon);
        foreach (var part in (Components[])[Components.Label_LastTime, Components.Slider_Workgauge]) SetActive(part, row.End > 0);
        SetActive(Components.Button_Contents, row.Leads);
        Grey(Components.Button_Contents, !row.StaysOpen && row.Count is var (had, all) && had >= all);
        if (row.Stock > 0) SetText(Components.Label_Title, $"{row.Title}  {row.Stock:N0}");
        if (row.End == 0) return;
        var left = ServerClock.Left(row.End);
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        if (row.Count is not var (done, most)) SetProgressBarValue(Components.Slider_Workgauge, 1 - left / Math.Max(1f, row.Total));
        else
        {
            SetText(Components.Label_Title, $"{row.Title}  {done:N0}/{most:N0}");
            SetProgressBarValue(Components.Slider_Workgauge, done / Math.Max(1f, most));
        }
    }
}
