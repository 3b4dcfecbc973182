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
    /// <summary>Scrolling waves. The vertex colour's red says how near the shore is, for the foam, its green how deep the water is, its blue how flat it lies.</summary>
    Water,
    /// <summary>The open sea, with waves that ships ride on: see <see cref="Engine.Swell"/>.</summary>
    Swell,
    /// <summary>A see-through figure of light, brightest at its edges.</summary>
    Ghost,
    /// <summary>The shape pressed flat on the ground, along the light.</summary>
    Shadow,
}
