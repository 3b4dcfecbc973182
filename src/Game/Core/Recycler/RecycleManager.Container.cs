namespace GaleHarbour;

public sealed partial class RecycleManager
{
    /// <summary>One kind: its template, the copies that are parked and those that are out.</summary>
    sealed class Container(RecycleManager manager, int _kind, Node _baseGo, Node? _root)
    {
        readonly List<Node> _unused = [];
        readonly List<Node> _used = [];
        int _cntMax;

        public Node? Root => _root;

        public void IncreaseInstances(int count)
        {
            for (var i = 0; i < count; i++) Park(_baseGo.Clone(_root));
        }

        public Node AcquireInstance()
        {
            Node go;
            do
            {
                if (_unused.Count == 0) IncreaseInstances(1);
                go = _unused[^1];
                _unused.RemoveAt(_unused.Count - 1);
            }
            while (!Ok(go));
            _used.Add(go);
            _cntMax = Math.Max(_cntMax, _used.Count);

            if (_kind is not (>= 11001 and <= 11035 or >= 11101 and <= 11132 or >= 11201 and <= 11205)
                && go.Get<ObjectDialogInfo>() is { } mounts)
            {
                var prop = go.Get<RecycleProp>();
                if (_kind != CastleInfo && Attach(CastleInfo, mounts.DM_CastleInfo) is { } castle) prop?.CastleInfoDlg = castle;
                if (_kind != TradeCityInfo && Attach(TradeCityInfo, mounts.DM_TradeInfo) is { } city) prop?.TradeCityDlg = city;
            }
            return go;
        }

        public void ReleaseInstance(Node? go)
        {
            if (!Ok(go))
            {
                Leak("Recycler.ReleaseInstance Argument go is null.");
                return;
            }
            if (go.Get<RecycleProp>() is { } prop)
            {
                if (_kind != CastleInfo) GiveBack(CastleInfo, ref prop.CastleInfoDlg);
                if (_kind != TradeCityInfo) GiveBack(TradeCityInfo, ref prop.TradeCityDlg);
                if (_kind != IntegratedHeadUp) GiveBack(IntegratedHeadUp, ref prop.IntegratedHeadUpDlg);
                OrNull(prop.N3DFReplayShipDlg)?.Destroy();
                prop.N3DFReplayShipDlg = null;
            }

            var wasOut = _used.Remove(go);
            _used.RemoveAll(other => !Ok(other));
            if (!wasOut) return;
            if (IsRoom(_used.Count + _unused.Count)) Park(go);
            else
            {
                go.SetParent(null);
                go.On = false;
                go.Destroy();
            }
        }

        public int CountDestroyed()
        {
            var count = _used.Count(go => !Ok(go));
            if (count > 0) Log.Error($"{_kind} {count} {_used.Count} {_unused.Count} dangle dangle");
            return count;
        }

        public override string ToString() => $"{_used.Count:0000}/{_cntMax:0000} {_baseGo.Name}";

        bool IsRoom(int total) =>
            total < maxRecycleCount
            || _kind == FleetState && total < maxFleetStateCount
            || _kind == BattleLine && total < maxFxBattleLineCount
            || _kind is >= 10500 and <= 10521;   // crew and cargo of the port

        /// <summary>Makes it like new. It is switched on and off again, so that its components begin anew however it comes here.</summary>
        void Park(Node go)
        {
            _unused.Add(go);
            go.On = true;
            go.SetParent(_root);
            go.Pos = Vector3.Zero;
            go.LocalRot = _baseGo.LocalRot;
            go.LocalScale = _baseGo.LocalScale;
            go.Name = _baseGo.Name;
            go.On = false;
        }

        Node? Attach(int kind, Node? mount)
        {
            if (!Ok(mount)) return null;
            if (kind == CastleInfo) mount.Kids.FirstOrDefault(kid => kid.Name == "CastleInfoDlg")?.DestroyNow();   // left in the template
            if (manager.AcquireInstance(kind) is not { } dialog) return null;
            dialog.SetParent(mount);
            dialog.LocalPos = Vector3.Zero;
            return dialog;
        }

        void GiveBack(int kind, ref Node? dialog)
        {
            if (Ok(dialog)) manager.ReleaseInstance(kind, dialog);
            dialog = null;
        }
    }
}
