namespace GaleHarbour.Engine;

/// <summary>The ways a surface can look. All take _MainTex and _Color; <see cref="Material"/> lists the other parameters.</summary>
public enum Shader
{
    /// <summary>Lit in steps, with a rim of light; opaque.</summary>
    Toon,
    /// <summary>Its own colour, whatever the light; opaque.</summary>
    Unlit,
    /// <summary>Its own colour, seen through where its alpha is low.</summary>
    Alpha,
    /// <summary>Brightens what lies behind it.</summary>
    Additive,
    /// <summary>Lit cloth with two dyes, a mask and a symbol.</summary>
    Sail,
    /// <summary>
    /// Scrolling waves. The vertex colour's red says how near the shore is, for the foam, its green how deep the water is, its blue how
    /// flat it lies.
    /// </summary>
    Water,
    /// <summary>A see-through figure of light, brightest at its edges.</summary>
    Ghost,
    /// <summary>The shape pressed flat on the ground, along the light.</summary>
    Shadow,
    /// <summary>
    /// Solid things in a scene with a light of its own: one light far away, the colour of the shade, one lamp, and haze. All of these stand
    /// in <see cref="Material.Common"/>.
    /// </summary>
    Scene,
    /// <summary>The sky of such a scene, with its clouds, its stars, and its sun or moon.</summary>
    Heaven,
    /// <summary>
    /// The open sea below that sky, with the waves of <see cref="Swell"/>. The vertex colour's red says how much of the swell is there, its
    /// green how white the water is, its blue how white the crests are.
    /// </summary>
    Ocean,
    /// <summary>A bank of fog on a flat sheet; it dissolves towards the edges.</summary>
    Mist,
    /// <summary>Clear glass around something: a bright rim, and the lamp mirrored in it.</summary>
    Glass,
}
