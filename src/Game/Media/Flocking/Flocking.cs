namespace GaleHarbour;

/// <summary>How things steer that fly, swim or sail in a group.</summary>
public static class Flocking
{
    /// <summary>What the members of a flock have in common.</summary>
    public sealed class Settings
    {
        /// <summary>Units a second.</summary>
        public float minSpeed = 2.2f, maxSpeed = 4;
        /// <summary>How far a member sees others.</summary>
        public float sightRadius = 3.5f;
        /// <summary>The part of all pulls that leads up and down.</summary>
        public float verticalScale = 0.25f;
        /// <summary>How quickly a member follows the pulls, a second.</summary>
        public float rotSpeed = 0.9f;
        /// <summary>To the others' middle, away from those too near, along with them, and to where the flock is going.</summary>
        public float cohStrength = 0.35f, sepStrength = 1.6f, alnStrength = 0.5f, atrStrength = 0.55f;
        /// <summary>How far a member leans into a turn, and at most so many degrees.</summary>
        public float inclineFactor = 3, limitInclineAngle = 38;
    }

    /// <summary>Tools for headings.</summary>
    public static class Tools
    {
        const float Standing = 1e-5f;

        public static bool IsValid(Quaternion rotation) => rotation.LengthSquared() > 0.999999f;

        /// <summary>The direction on the ground to the right of another.</summary>
        public static Vector3 RightVectorXZProjected(Vector3 v) => new(v.Z, 0, -v.X);

        /// <summary>How far a vector reaches along another.</summary>
        public static float VecProjectedLength(Vector3 v, Vector3 n) =>
            n.LengthSquared() < Standing ? 0 : Vector3.Dot(v, Vector3.Normalize(n));

        /// <summary>Looks along the velocity and leans by what pulls sideways; not valid for what stands still.</summary>
        public static Quaternion CalcRotation(float inclineFactor, float limitAngle, Vector3 velocity, Vector3 totalForce)
        {
            if (!(velocity.LengthSquared() >= Standing)) return new(float.NaN, float.NaN, float.NaN, float.NaN);
            var lean = Math.Clamp(-VecProjectedLength(totalForce, RightVectorXZProjected(velocity)) * inclineFactor,
                -limitAngle, limitAngle);
            return Node.Looking(velocity, Vector3.UnitY) * Node.FromAngles(new(0, 0, lean));
        }
    }
}
