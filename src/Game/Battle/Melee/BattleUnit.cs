namespace GaleHarbour;

/// <summary>One of those who fight hand to hand: he runs to an enemy, fights him, falls or cheers.</summary>
public sealed class BattleUnit : Component
{
    enum UNITSTATUS { NORMAL, MOVE, ATTACK, DIE }

    const float Pace = 2.6f;
    /// <summary>So far apart two fight.</summary>
    public const float Reach = 1.05f;

    readonly Queue<Vector3> _way = [];
    StateAnim? _moves;
    UNITSTATUS m_unitStatus;

    public int Kind { get; private set; }
    public BattleUnit? Foe { get; private set; }
    public bool IsDead => m_unitStatus == UNITSTATUS.DIE;
    public bool IsFighting => m_unitStatus == UNITSTATUS.ATTACK;
    public bool HasMusket => !IsBeast && PublicMethod.GetUnitModelKind(Kind) % 3 == 0;
    public bool IsBeast { get; private set; }

    /// <param name="own">Whether he fights for who watches.</param>
    /// <param name="brood">The monster whose brood it is; none for people.</param>
    public static BattleUnit? Make(Node scene, int kind, bool own, Vector3 at, float turn, NrMonsterDataInfo? brood = null)
    {
        if (Assets.Load<Node>(brood != null ? $"Background/Replay/Prefabs/R_Brood_{brood.Look}"
            : $"Char/3D_Prefabs/T_Troops_Pirate_Teir{PublicMethod.GetUnitModelKind(kind):D2}_Move") is not { } model)
            return null;
        var figure = model.Clone(scene);
        figure.SetLayerDeep(Layers.Default);
        (figure.LocalPos, figure.LocalAngles) = (at, new(0, turn, 0));
        var made = figure.Add<BattleUnit>();
        made.Kind = kind;
        made.IsBeast = brood != null;
        made._moves = figure.GetBelow<StateAnim>(true);
        if (figure.Find(own ? "Side0" : "Side1") is { } sash) sash.On = true;
        figure.On = true;
        if (made._moves is { } moves) moves.Ended += made.GoOn;
        made.playIdle();
        return made;
    }

    /// <summary>Blows follow one another, and now and then one waits for an opening.</summary>
    void GoOn(string state)
    {
        if (m_unitStatus == UNITSTATUS.ATTACK) Play(Random.Shared.Next(4) == 0 ? "Parry" : "Attack");
        else if (m_unitStatus == UNITSTATUS.NORMAL && state != "Idle") Play("Idle");
    }

    void Play(string state, float at = 0) => _moves?.Play(state, 0, at);

    /// <summary>Not all in step.</summary>
    void Start(string state) => Play(state, Random.Shared.NextSingle() * 0.8f);

    public void playIdle()
    {
        m_unitStatus = UNITSTATUS.NORMAL;
        Start("Idle");
    }

    public void Shout() => Play("Idle_Shout", Random.Shared.NextSingle() * 0.3f);
    public void HoldRope() => Play("Swing");

    /// <summary>Two who stand before each other.</summary>
    public void playAttackAni(BattleUnit foe)
    {
        (Foe, foe.Foe) = (foe, this);
        playAttack();
        foe.playAttack();
    }

    void playAttack()
    {
        if (IsDead) return;
        _way.Clear();
        if (Foe is { } foe) Face(foe.Node.Pos);
        m_unitStatus = UNITSTATUS.ATTACK;
        Start("Attack");
    }

    /// <summary>Runs there, and then fights whoever he was sent to.</summary>
    public void otherTarget(BattleUnit foe, IEnumerable<Vector3> way)
    {
        Foe = foe;
        Run(way);
    }

    public void Run(IEnumerable<Vector3> way)
    {
        _way.Clear();
        foreach (var place in way) _way.Enqueue(place);
        if (m_unitStatus != UNITSTATUS.MOVE) Start("Move");
        m_unitStatus = UNITSTATUS.MOVE;
    }

    public void cancelTarget() => Foe = null;

    public void playDieAni()
    {
        if (IsDead) return;
        (m_unitStatus, Foe) = (UNITSTATUS.DIE, null);
        _way.Clear();
        Play("Die");
    }

    public void victoryPlay()
    {
        if (IsDead) return;
        (m_unitStatus, Foe) = (UNITSTATUS.NORMAL, null);
        _way.Clear();
        Start($"Victory 0{Random.Shared.Next(1, 3)}");
    }

    void Face(Vector3 place)
    {
        var to = place - Node.Pos;
        if (to.X * to.X + to.Z * to.Z > 0.0001f) Node.LocalAngles = new(0, MathF.Atan2(to.X, to.Z) * 180 / MathF.PI, 0);
    }

    protected override void Animate()
    {
        if (m_unitStatus != UNITSTATUS.MOVE) return;
        for (var left = Pace * Clock.Delta; _way.TryPeek(out var next);)
        {
            var far = Vector3.Distance(Node.LocalPos, next);
            if (far > left)
            {
                Face(next);
                Node.LocalPos = Vector3.Lerp(Node.LocalPos, next, left / far);
                return;
            }
            Node.LocalPos = next;
            left -= far;
            _way.Dequeue();
        }
        if (Foe is not { IsDead: false } foe) playIdle();
        else if (foe.Foe == null || foe.Foe == this) playAttackAni(foe);
        else playAttack();   // two upon one
    }
}
