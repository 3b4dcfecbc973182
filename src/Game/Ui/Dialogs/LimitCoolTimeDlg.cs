namespace GaleHarbour;

/// <summary>How long the port can raise no new shield.</summary>
public sealed class LimitCoolTimeDlg : UIForm
{
    public enum Components { Label_CoolTime_Title_1, Button_Close, Back_Collider }

    public override void BindUIEvents() => BindButton(Components.Button_Close, Click_Close);

    public void Click_Close() => Close();

    public override void Open()
    {
        base.Open();
        Call(UpdateRemainTime, delay: 0, every: 1);
    }

    public void UpdateRemainTime()
    {
        var left = Territory.Instance.Works.GetShieldRestrictionRemainTime();
        if (left < 1) Close();
        else SetText(Components.Label_CoolTime_Title_1, PublicMethod.TimeToString(left));
    }

    public override void Close()
    {
        base.Close();
        CancelCall(UpdateRemainTime);
    }
}
