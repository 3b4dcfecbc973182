using System.Collections;

namespace GaleHarbour;

// The ships of visiting navigators sail into the port and out again: an ordinary one and a special one.
public sealed partial class GameMain
{
    const int BusyGuide = 75;

    /// <summary>One visiting ship and what belongs to it.</summary>
    sealed class MateShip(int slot)
    {
        readonly record struct Effect(KIND_OBJ Kind, Node? Node);

        static readonly int MountKey = KindId.GetKindValue(KIND_OBJ.T_Ship_Mate_ani);

        readonly int _shipKey = KindId.GetKindValue(KIND_OBJ.T_Ship_Mate_1 + slot);
        readonly string _mountName = slot == 1 ? "T_Ship_Mate_ani_special" : "T_Ship_Mate_ani_normal";
        readonly List<Effect> _moving = [];
        Effect _tier;
        Node? _mount, _ship;

        public TaskRef? Moving;
        public bool IsActive => Ok(_ship);

        /// <summary>Carries the ship and its course.</summary>
        public Node? Mount
        {
            get
            {
                if (Ok(_mount)) return _mount;
                _mount = Node.FindActive(_mountName) ?? RecycleManager.Instance.AcquireInstance(MountKey);
                if (_mount == null || _mount.Name == _mountName) return _mount;
                _mount.Name = _mountName;
                Place(_mount, null);
                return _mount;
            }
        }

        public Node? Ship
        {
            get
            {
                if (Ok(_ship)) return _ship;
                _ship = RecycleManager.Instance.AcquireInstance(_shipKey);
                if (_ship == null) return null;
                Place(_ship, Mount);
                _ship.On = true;
                _ship.Get<StateAnim>()?.Play("T_Ship_Animation");
                return _ship;
            }
        }

        public IEnumerator Arrive(int tier)
        {
            Begin();
            ShowTier(tier);
            yield return Sail("in");
            Release(_moving);
        }

        public IEnumerator Leave()
        {
            Begin();
            yield return Sail("out");
            Release(_moving);
            ReleaseTier();
            ReleaseShip();
        }

        public void Clear()
        {
            Release(_moving);
            ReleaseTier();
            ReleaseShip();
            if (Ok(_mount)) RecycleManager.Instance.ReleaseInstance(MountKey, _mount);
            _mount = null;
        }

        void Begin()
        {
            if (Mount is { } mount) mount.On = true;
            Release(_moving);
            _moving.Add(Attach(KIND_OBJ.FX_Territory_ShipMove, "DM_FX_Bottom"));
            _moving.Add(Attach(KIND_OBJ.FX_Territory_ShipMove03, "DM_FX_Move"));
        }

        IEnumerator Sail(string way)
        {
            if (Mount?.Get<StateAnim>() is not { Working: true } course) yield break;
            course.Reset();
            course.Play($"Mate_{way}_{slot + 1:00}");
            do yield return Wait.EndOfFrame;
            while (Ok(course) && course.Working && course.Now().Progress < 1);
        }

        /// <summary>Navigators from the fourth tier on come with a glow, from the fifth on with rays.</summary>
        void ShowTier(int tier)
        {
            ReleaseTier();
            if (tier < 4) return;
            _tier = Attach(KIND_OBJ.FX_Territory_MateShip, "DM_FX");
            if (tier == 4 && _tier.Node?.Find("PT_ShineOut") is { } rays) rays.On = false;
        }

        Effect Attach(KIND_OBJ kind, string place)
        {
            var effect = Ship?.Find(place) is { } at ? FXManager.Instance.AcquireInstance(kind, at, manageTimeLife: false) : null;
            if (effect != null) effect.LocalRot = Quaternion.Identity;
            return new(kind, effect);
        }

        void ReleaseTier()
        {
            if (Ok(_tier.Node)) FXManager.Instance.ReleaseInstance(_tier.Kind, _tier.Node);
            _tier = default;
        }

        void ReleaseShip()
        {
            if (Ok(_ship)) RecycleManager.Instance.ReleaseInstance(_shipKey, _ship);
            _ship = null;
        }

        static void Release(List<Effect> effects)
        {
            foreach (var (kind, node) in effects)
                if (Ok(node)) FXManager.Instance.ReleaseInstance(kind, node);
            effects.Clear();
        }

        static void Place(Node node, Node? parent)
        {
            node.SetParent(parent);
            node.LocalPos = Vector3.Zero;
            node.LocalRot = Quaternion.Identity;
            node.LocalScale = Vector3.One;
        }
    }

    readonly MateShip[] _mateShips = [new(0), new(1)];

    public bool IsActiveMateShip(int slot) => _mateShips[slot].IsActive;

    public void PlayShipMateINAnimation(bool isSpecial, int tier = 0, bool force = false) =>
        Sail(isSpecial, force, ship => ship.Arrive(tier));
    public void PlayShipMateOUTAnimation(bool isSpecial, bool force = false) => Sail(isSpecial, force, ship => ship.Leave());

    public void AllClearMateShip()
    {
        foreach (var ship in _mateShips)
        {
            Stop(ship.Moving);
            ship.Clear();
        }
    }

    void Sail(bool isSpecial, bool force, Func<MateShip, IEnumerator> course)
    {
        if (!IsTerritoryStage || !PublicMethod.CheckShipMateUnLock()) return;
        if (!isSpecial && !force && TutorialManager.Instance is { CurrentGuide.Kind: BusyGuide } tutorial
            && tutorial.IsRunningGuide()) return;
        var ship = _mateShips[isSpecial ? 1 : 0];
        Stop(ship.Moving);
        ship.Moving = Run(course(ship));
    }
}
