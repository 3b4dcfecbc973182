namespace GaleHarbour;

public abstract partial class CamComponent
{
    /// <summary>How a stage's camera moves. Scripts read a copy, change it and write it back.</summary>
    public struct CamControllStock
    {
        public float _moveSmoothTime, _moveSmoothTime_Normal, _moveSmoothTime_OnDrag, _moveMaxSpeed;
        public float _ZOOM_MIN, _ZOOM_MAX, _zoomMinAdditive, _zoomMaxAdditive, _ZOOM_AMOUNT;
        public float _zoomSmoothTime, _zoomSmoothTime_Normal, _zoomSmoothTime_Slow, _zoomMaxSpeed;
        /// <summary>After a drag the camera goes on, by how fast it was at the end or by how far the whole drag went.</summary>
        public bool _isReleasePT;
        public float _forceRatio, _forceTimeRatio, _maxDragSpeed;
        public float _stageStartFromZoom, _stageStartToZoom, _stageStartZoomTime;
        /// <summary>As the file has them, for those who change them for a while.</summary>
        public float _zoomAmountSaved, _moveMaxSpeedSaved, _zoomMinSaved, _zoomMaxSaved, _zoomMaxSpeedSaved;

        internal void Begin()
        {
            (_moveSmoothTime, _zoomSmoothTime) = (_moveSmoothTime_Normal, _zoomSmoothTime_Normal);
            _zoomAmountSaved = _ZOOM_AMOUNT;
            _moveMaxSpeedSaved = _moveMaxSpeed;
            _zoomMinSaved = _ZOOM_MIN;
            _zoomMaxSaved = _ZOOM_MAX;
            _zoomMaxSpeedSaved = _zoomMaxSpeed;
        }
    }

    protected CamControllStock _stock;

    public CamControllStock ControllStock { get => _stock; set => _stock = value; }

    public void SetZoomMin(float value) => _stock._ZOOM_MIN = value;
    public void SetZoomMax(float value) => _stock._ZOOM_MAX = value;
    public void SetAdditiveZoomMin(float value)
    {
        if (_stock._ZOOM_MIN >= value) _stock._zoomMinAdditive = value;
    }
    public void SetAdditiveZoomMax(float value) => _stock._zoomMaxAdditive = value;
    public void SetZoomMaxSpeed(float value) => _stock._zoomMaxSpeed = value;
    public void SetZoomSmoothTime(float seconds) => _stock._zoomSmoothTime = seconds;
    public void SetZoomAmount(float value) => _stock._ZOOM_AMOUNT = value;
    public void SetMoveSmoothTime(float seconds) => _stock._moveSmoothTime = seconds;
    public void SetMoveMaxSpeed(float value) => _stock._moveMaxSpeed = value;
    public void SetForceRatio(float value) => _stock._forceRatio = value;
}
