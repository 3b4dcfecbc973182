namespace GaleHarbour;

public sealed partial class GameMain
{
    public void StartSpecialWeatherFx() => Pending.Do();
    public void ReleaseSpecialWeatherFx() => Pending.Do();
    public void SetActiveObjSpecialWeatherFX(bool active) => Pending.Do();
    public void PlayShipMateINAnimation(bool isSpecial, int tier = 0, bool force = false) => Pending.Do();
    public void PlayShipMateOUTAnimation(bool isSpecial, int tier = 0, bool force = false) => Pending.Do();
    public void AllClearMateShip() => Pending.Do();
    public void AttatchShipSellEffect() => Pending.Do();
}
