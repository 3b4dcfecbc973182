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
        Count(at, 0, hull, crew, isCritical, by);
    public void ShowHeal(BattleShip ship, int heal, string by = "") =>
        Count(Above(ship, 0.95f), heal, 0, 0, false, by);

    /// <summary>What happens there at the same moment is counted above each other.</summary>
    void Count(Vector3 at, int heal, int hull, int crew, bool isCritical, string by)
    {
        var below = _numbers.Count(sign => sign.Covers(at));
        Free(_numbers)?.Show(Camera, at, below, heal, hull, crew, isCritical, by);
    }

    protected void Say(BattleShip ship, string text, string icon, Color color) =>
        Free(_skills)?.Show(Camera, Above(ship, 1.15f + 0.13f * _skills.Count(sign => sign.Node.On && sign.Over == ship)), ship, text,
            icon, color);

    static Vector3 Above(BattleShip ship, float high) => ship.Node.Pos + new Vector3(0, high, 0);

    /// <summary>A sign that has faded, or a new one; none while turns are skipped.</summary>
    T? Free<T>(List<T> known) where T : UIForm, new()
    {
        if (Hud.IsSkipped) return null;
        foreach (var sign in known)
            if (!sign.Node.On) return sign;
        var made = UIFormManager.Instance.InstantiateUIForm3D<T>(typeof(T).Name, Node, Camera);
        if (made != null) known.Add(made);
        return made;
    }
}
