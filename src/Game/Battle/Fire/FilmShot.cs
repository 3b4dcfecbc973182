namespace GaleHarbour;

/// <summary>A slow, straight move of the eye. Its angle, in degrees, is what the shorter side of the picture sees.</summary>
public readonly record struct FilmShot(Vector3 Eye, Vector3 At, Vector3 ToEye, Vector3 ToAt, float Angle, float Seconds)
{
    /// <summary>The same with left and right exchanged.</summary>
    public FilmShot Mirrored
    {
        get
        {
            Vector3 turn = new(-1, 1, 1);
            return this with { Eye = Eye * turn, At = At * turn, ToEye = ToEye * turn, ToAt = ToAt * turn };
        }
    }
}
