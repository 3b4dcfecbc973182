namespace GaleHarbour;

// What is written over the ships: what hits have cost them, and what they do besides firing.
public abstract partial class BattleScene
{
    readonly List<N3DFReplayShipDamageDlg> _numbers = [];
    readonly List<N3DFReplayShipBuffDlg> _skills = [];

    public void Tell(BattleShip ship) => Hud.updateAllInfoShip(ship);

    public void ShowNumber(BattleShip ship, int hull, int crew, bool isCritical, string by = "") =>
        ShowNumber(Above(ship, 0.95f), hull, crew, isCritical, by);
    protected void ShowNumber(Vector3 at, int hull, int crew, bool isCritical, string by = "") =>
        Next(_numbers, at)?.Show(Camera, at, 0, hull, crew, isCritical, by);
    public void ShowHeal(BattleShip ship, int heal, string by = "") =>
        Next(_numbers, Above(ship, 0.95f))?.Show(Camera, Above(ship, 0.95f), heal, 0, 0, false, by);
    protected void Say(BattleShip ship, string text, string icon, Color color) =>
        Next(_skills, Above(ship, 0.95f))?.Show(Camera, Above(ship, 0.95f), text, icon, color);

    static Vector3 Above(BattleShip ship, float high) => ship.Node.Pos + new Vector3(0, high, 0);

    /// <summary>The sign that comes next there, before which the others give way.</summary>
    T? Next<T>(List<T> known, Vector3 at) where T : PassingSign, new()
    {
        if (Free(known) is not { } next) return null;
        foreach (var sign in _numbers.Concat<PassingSign>(_skills))
            if (sign.IsNewest(at)) sign.GiveWayTo(next);
        return next;
    }

    /// <summary>A sign that has faded, or a new one; none while turns are skipped.</summary>
    T? Free<T>(List<T> known) where T : PassingSign, new()
    {
        if (Hud.IsSkipped) return null;
        foreach (var sign in known)
            if (!sign.Node.On) return sign;
        var made = UIFormManager.Instance.InstantiateUIForm3D<T>(typeof(T).Name, Node, Camera);
        if (made != null) known.Add(made);
        return made;
    }
}
