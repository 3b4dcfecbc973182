namespace GaleHarbour;

/// <summary>A form that nobody has built yet: who opens it is told that it is not open yet.</summary>
public abstract class PendingForm : UIForm
{
    public override void Open()
    {
        Pending.Do("Open", GetType().Name);
        PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS();
    }
}
