namespace GaleHarbour.Engine;

/// <summary>
/// The looks of scenes with a light of their own. They share one light: _Key is far away, sun or moon; _Shade is what its shade looks like;
/// _Lamp is
/// near. Whatever is far takes on the colour of the air behind it, so that sky, sea and land always fit together.
/// </summary>
static class SceneShaders
{
    static (string, Vector4) Hex(string name, string hex) => (name, Color.Hex(hex) is var c ? new(c.R, c.G, c.B, c.A) : default);

    // _KeyDir leads to the light. _Halo is the glow around it, its alpha how narrow that is. _Lamp is a place and how far it reaches.
    // _Haze: how thick, from which distance on, how fast it thins out upwards, the most that it hides.
    static readonly (string, Vector4)[] Light =
    [
        ("_KeyDir", Vector4.Normalize(new(0.4f, 0.5f, 0.6f, 0))), Hex("_KeyColor", "FFE2B8"), Hex("_Shade", "5A6A8C"),
        Hex("_SkyTop", "24486E"), Hex("_SkyLow", "D8A888"), Hex("_Halo", "80502840"),
        ("_Lamp", new(0, 0, 0, 1)), ("_LampColor", default), ("_Haze", new(0.01f, 10, 0.05f, 0.9f)),
    ];

    /// <summary>What the air itself needs.</summary>
    public static readonly (string, Vector4)[] Airy =
        [.. Light.Where(value => value.Item1 is "_KeyDir" or "_SkyTop" or "_SkyLow" or "_Halo"), ("_Haze", default)];

    const string Noise = """
        float dots(vec2 p) {
            vec3 q = fract(vec3(p.xyx) * 0.1031);
            q += dot(q, q.yzx + 33.33);
            return fract((q.x + q.y) * q.z);
        }
        float soft(vec2 p) {
            vec2 i = floor(p), f = fract(p);
            f = f * f * (3.0 - 2.0 * f);
            return mix(mix(dots(i), dots(i + vec2(1.0, 0.0)), f.x), mix(dots(i + vec2(0.0, 1.0)), dots(i + vec2(1.0, 1.0)), f.x), f.y);
        }
        float cloud(vec2 p) {
            float sum = 0.0, part = 0.5;
            for (int i = 0; i < 5; i++) {
                sum += part * soft(p);
                p = mat2(1.62, 1.2, -1.2, 1.62) * p + 7.1;
                part *= 0.5;
            }
            return sum;
        }
        float ripple(vec2 p) {
            return 0.57 * soft(p) + 0.28 * soft(mat2(1.62, 1.2, -1.2, 1.62) * p + 7.1) + 0.13;
        }

        """;

    /// <summary>The colour of the sky in a direction, and what haze makes of a colour.</summary>
    public const string Haze = """
        vec3 air(vec3 way) {
            float near = max(dot(way, _KeyDir.xyz), 0.0), narrow = 4.0 + 60.0 * _Halo.a;
            vec3 c = mix(_SkyLow.rgb, _SkyTop.rgb, 1.0 - exp(-max(way.y, 0.0) * 4.5));
            return c + _Halo.rgb * (0.5 * pow(near, narrow * 0.2) + 0.9 * pow(near, narrow * 3.0));
        }
        vec3 hazy(vec3 rgb, vec3 at, vec3 eye) {
            if (_Haze.w <= 0.0) return rgb;
            vec3 way = at - eye;
            float far = length(way);
            float thick = (1.0 - exp(-max(far - _Haze.y, 0.0) * _Haze.x)) * exp(-max(at.y, 0.0) * _Haze.z) * _Haze.w;
            way /= far;
            return mix(rgb, air(normalize(vec3(way.x, max(way.y, 0.0) * 0.5, way.z))), thick);
        }

        """;

    const string Air = Noise + Haze + """
        vec3 lamp(vec3 at, vec3 n, float wrap) {
            vec3 way = _Lamp.xyz - at;
            float far = length(way), fall = max(1.0 - far / _Lamp.w, 0.0);
            return _LampColor.rgb * fall * fall * clamp((dot(n, way / far) + wrap) / (1.0 + wrap), 0.0, 1.0);
        }

        """;

    public static readonly ShaderText Solid = new("""
        vec3 n = normalize(vNormal), toEye = normalize(Eye.xyz - vWorld);
        if (Frame.y > 0.0 && dot(n, toEye) < 0.0) n = -n;
        float key = dot(n, _KeyDir.xyz);
        float lit = 0.55 * smoothstep(-0.15, 0.2, key) + 0.45 * smoothstep(0.3, 0.75, key);
        if (_Thin.x > 0.0) lit = mix(lit, 0.35 + 0.65 * abs(key), _Thin.x);
        float edge = pow(1.0 - max(dot(n, toEye), 0.0), 3.0) * (0.25 + 0.75 * max(dot(-toEye, _KeyDir.xyz), 0.0));
        vec3 own = rgb;
        rgb *= _Shade.rgb * (0.74 + 0.26 * n.y) + _KeyColor.rgb * lit + lamp(vWorld, n, 0.35);
        rgb += _KeyColor.rgb * edge * _Rim.x;
        vec3 toLamp = _Lamp.xyz - vWorld;
        float wet = max(dot(reflect(-toEye, n), normalize(toLamp)), 0.0);
        rgb += _LampColor.rgb * _Wet.x * max(1.0 - length(toLamp) / _Lamp.w, 0.0) * (pow(wet, 6.0) * 0.3 + pow(wet, 40.0));
        rgb = mix(rgb, own * _Glow.rgb, vUv.z * _Glow.a);
        rgb = hazy(rgb, vWorld, Eye.xyz);
        """,
        [.. Light, ("_Rim", new(0.35f)), ("_Thin", default), ("_Wet", default), Hex("_Glow", "FFFFFFFF")],
        Vertex: """
        float gust = Time.x * 2.6 + world.x * 0.8 + world.z * 0.6;
        world.xyz += vec3(sin(gust), 0.3 * sin(gust * 1.7), cos(gust * 0.9)) * aUv2.y;
        """, Tools: Air);

    // _Disc: its colour, and its size as the sine of its radius. _Clouds: how many, their grain, how fast they drive, how much light is in
    // them. _Stars: how bright.
    public static readonly ShaderText Heaven = new("""
        vec3 way = normalize(vWorld - Eye.xyz);
        rgb = air(way);
        float up = max(way.y, 0.0), side = length(cross(way, _KeyDir.xyz)), front = step(0.0, dot(way, _KeyDir.xyz));
        vec2 grid = way.xz / (1.0 + up) * 90.0, cell = floor(grid);
        float star = dots(cell), off = length(fract(grid) - 0.2 - 0.6 * vec2(dots(cell + 3.7), dots(cell + 9.1)));
        rgb += _Stars.x * vec3(0.9, 0.95, 1.0) * smoothstep(0.86, 1.0, star) * smoothstep(0.11, 0.0, off) * smoothstep(0.03, 0.3, up) * (0.75 + 0.25 * sin(Frame.x * 2.0 + star * 90.0));
        vec3 u = normalize(cross(vec3(0.0, 1.0, 0.0), _KeyDir.xyz));
        vec2 face = vec2(dot(way, u), dot(way, cross(_KeyDir.xyz, u))) / max(_Disc.a, 0.001);
        float disc = smoothstep(1.0, 0.985, length(face)) * front;
        vec3 moon = _Disc.rgb * (1.0 - _Spots.x * smoothstep(0.46, 0.6, cloud(face * 1.6 + 4.3))) * (1.0 - 0.12 * dot(face, face));
        rgb = mix(rgb, moon, disc);
        vec2 p = way.xz / (up + 0.16) * _Clouds.y + Frame.x * _Clouds.z * vec2(1.0, 0.35);
        float thick = cloud(p), here = smoothstep(1.0 - _Clouds.x, 1.22 - _Clouds.x, thick) * smoothstep(0.0, 0.1, up);
        vec2 toLight = normalize(_KeyDir.xz + 0.001) * 0.16;
        float light = clamp(0.45 + (thick - cloud(p + toLight)) * 3.2, 0.0, 1.0), near = pow(max(dot(way, _KeyDir.xyz), 0.0), 5.0);
        vec3 dark = mix(_SkyTop.rgb, _Shade.rgb, 0.5) * 0.8, bright = mix(_SkyLow.rgb, _KeyColor.rgb, 0.35 + 0.5 * near) * _Clouds.w;
        rgb = mix(rgb, mix(dark, bright, light) + _Halo.rgb * near * 0.4, here * 0.88);
        """,
        [.. Light, Hex("_Disc", "FFF6DC00"), ("_Spots", default), ("_Clouds", new(0.45f, 1, 0.01f, 1)), ("_Stars", default)], Tools: Air,
        WritesDepth: false);

    // _Swell: how rough the small waves are, how sharp and how bright the light lies on them, how fine they are. The lamp is mirrored, too.
    // _Size: how large a ship is here, and how much higher than usual the sea goes.
    public static readonly ShaderText Ocean = new("""
        vec3 toEye = Eye.xyz - vWorld;
        float far = length(toEye), t = Frame.x, high = 0.0;
        toEye /= far;
        vec2 p = vWorld.xz, s = vec2(0.0);

        """ + GaleHarbour.Engine.Swell.Glsl("(p / _Size.x)", "(t / sqrt(_Size.x))", "high", "s") + """

        float fine = 1.0 / (1.0 + far * 0.35 / _Size.x), gap = 0.07;
        s *= _Size.y * vColor.r * mix(0.3, 1.0, fine);
        vec2 q = p * _Swell.w + t * vec2(0.13, 0.21);
        float h = ripple(q);
        s += vec2(ripple(q + vec2(gap, 0.0)) - h, ripple(q + vec2(0.0, gap)) - h) / gap * _Swell.x * mix(0.35, 1.0, fine);
        vec3 n = normalize(vec3(-s.x, 1.0, -s.y)), r = reflect(-toEye, n);
        r.y = abs(r.y);
        float mirror = 0.05 + 0.95 * pow(1.0 - max(dot(n, toEye), 0.0), 4.0);
        vec3 sea = mix(_Deep.rgb * (0.7 + 0.6 * h), _Shallow.rgb, _Shallow.a * clamp(0.3 + high * 4.0 + dot(n.xz, _KeyDir.xz), 0.0, 1.0));
        rgb = mix(sea, air(r) * 0.92, mirror);
        float lane = max(dot(normalize(r), _KeyDir.xyz), 0.0);
        rgb += _KeyColor.rgb * _Swell.z * (0.35 * pow(lane, _Swell.y * 0.22) + smoothstep(0.35, 0.75, pow(lane, _Swell.y)));
        vec3 toLamp = _Lamp.xyz - vWorld;
        float near = max(1.0 - length(toLamp) / (_Lamp.w * 2.6), 0.0);
        rgb += _LampColor.rgb * near * (0.75 * smoothstep(0.3, 0.8, pow(max(dot(r, normalize(toLamp)), 0.0), 42.0)) + 0.2 * pow(max(dot(r, normalize(toLamp)), 0.0), 14.0));
        float foam = vColor.g + (h - 0.5) * 0.9 + 0.1 * sin(vColor.g * 16.0 - t * 1.5);
        float crest = 0.0;
        if (vColor.b > 0.3) crest = smoothstep(0.62, 0.95, vColor.b * (0.5 + high * 7.0) + (h - 0.42) * 1.5) * smoothstep(0.42, 0.6, cloud(q * vec2(4.2, 1.9) - t * 0.2));
        rgb = mix(rgb, _Foam.rgb * (_Shade.rgb + _KeyColor.rgb * 0.6), clamp(smoothstep(0.52, 0.66, foam) * 0.9 + crest * 0.85, 0.0, 1.0));
        rgb = hazy(rgb, vWorld, Eye.xyz);
        """,
        // Foam and smoke lie over it
        [.. Light, Hex("_Deep", "123448"), Hex("_Shallow", "2F93A000"), Hex("_Foam", "E6F4F4"), ("_Swell", new(0.12f, 220, 1, 0.55f)),
            ("_Size", new(1, 1, 0, 0))], Tools: Air, WritesDepth: false,
        Vertex: "float high = 0.0; vec2 slope = vec2(0.0);\n" + GaleHarbour.Engine.Swell.Glsl("(world.xz / Ground.x)",
            "(Time.x / sqrt(Ground.x))", "high", "slope") + "world.y += high * Ground.x * Ground.y * aColor.r;");

    // _Grain: how fine it is across and upwards, and how fast it drives.
    public static readonly ShaderText Mist = new("""
        vec2 q = vec2(vUv.x, 1.0 - vUv.y), p = q * _Grain.xy + vColor.r * 31.0 + Frame.x * _Grain.zw;
        float body = cloud(p + 0.6 * cloud(p * 1.7 - Frame.x * _Grain.zw));
        float whole = smoothstep(0.0, 0.3, q.x) * smoothstep(1.0, 0.7, q.x) * smoothstep(0.0, 0.3, q.y) * smoothstep(1.0, 0.45, q.y);
        a = _Color.a * smoothstep(0.5, 1.05, body + whole * 0.55) * whole * vColor.a;
        vec3 way = normalize(vWorld - Eye.xyz);
        float near = pow(max(dot(way, _KeyDir.xyz), 0.0), 6.0);
        rgb = _Color.rgb * (_Shade.rgb * 1.1 + _KeyColor.rgb * (0.15 + 0.4 * near + 0.6 * body) + lamp(vWorld, -way, 1.0));
        """,
        [.. Light, ("_Grain", new(3, 1.2f, 0.02f, 0))], Tools: Air, Covers: false, WritesDepth: false);

    public static readonly ShaderText Glass = new("""
        vec3 n = normalize(vNormal), toEye = normalize(Eye.xyz - vWorld), r = reflect(-toEye, n);
        float edge = pow(1.0 - abs(dot(n, toEye)), 2.0);
        vec3 toLamp = normalize(_Lamp.xyz - vWorld);
        float shine = smoothstep(0.991, 0.997, dot(r, toLamp)) + 0.1 * smoothstep(0.75, 0.97, dot(r, toLamp));
        float pane = smoothstep(0.955, 0.97, dot(r, normalize(vec3(-0.35, 0.75, -0.6)))) * 0.45;
        rgb = _Color.rgb * (0.3 + 1.1 * edge) + _LampColor.rgb * shine + vec3(0.75, 0.9, 1.0) * pane;
        a = clamp(0.07 + 0.75 * edge + 0.8 * shine + pane, 0.0, 1.0) * _Color.a;
        """,
        [.. Light], Tools: Air, Covers: false, WritesDepth: false);
}
