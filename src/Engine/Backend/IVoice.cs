namespace GaleHarbour.Engine;

/// <summary>A clip that sounds.</summary>
public interface IVoice
{
    /// <param name="pitch">1 is the clip's own speed.</param>
    /// <param name="pan">-1 left to 1 right.</param>
    void Set(float volume, float pitch, float pan);
    void Pause();
    void Resume();
    void Stop();
}
