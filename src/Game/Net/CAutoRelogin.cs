namespace GaleHarbour;

/// <summary>Notices a lost connection and logs in again.</summary>
public sealed class CAutoRelogin : NrTSingleton<CAutoRelogin>
{
    CAutoRelogin() { }

    public void SetActive(bool active) => Pending.Do();
    public void Update() => Pending.Do();
}
