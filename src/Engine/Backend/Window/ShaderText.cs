namespace GaleHarbour.Engine;

/// <summary>The GLSL of a shader, with the values that its materials can set and what those are when nobody does.</summary>
/// <param name="Pixel">Sets <c>vec3 rgb</c> and <c>float a</c>, which start as texture, vertex colour and _Color together.</param>
/// <param name="Vertex">May move <c>vec4 world</c>; Ground is the way of the light, and the height on which shadows lie.</param>
/// <param name="Covers">Opaque; else mixed with what lies behind it.</param>
/// <param name="Tools">Functions that the pixels' text calls.</param>
sealed record ShaderText(string Pixel, (string Name, Vector4 Value)[] Values, string[]? Textures = null, string Vertex = "",
    bool Covers = true, bool WritesDepth = true, string Tools = "")
{
    static readonly Vector4 White = Vector4.One;
    static readonly Vector4 None = default;

    static (string, Vector4) Hex(string name, string hex) => (name, Color.Hex(hex) is var c ? new(c.R, c.G, c.B, c.A) : default);

    const string Flat = """
        rgb *= _LineColor.rgb;
        a *= _LineColor.a * _Amount.x;
        """;

    static readonly (string, Vector4)[] FlatValues = [("_LineColor", White), ("_Amount", White)];

    // Light falls in three steps with soft borders; shade is blue, as under an open sky.
    // The second texture coordinates of a model say how much it glows by itself, and how far the wind moves it.
    const string Light = """
        vec3 n = normalize(vNormal);
        vec3 toEye = normalize(Eye.xyz - vWorld);
        if (Frame.y > 0.0 && dot(n, toEye) < 0.0) n = -n;   // the back of something thin
        float sun = -dot(n, normalize(_FakeLightDir.xyz));
        float lit = 0.55 * smoothstep(-0.12, 0.06, sun) + 0.45 * smoothstep(0.42, 0.62, sun);
        float edge = pow(1.0 - max(dot(n, toEye), 0.0), 3.0) * (0.35 + 0.65 * max(n.y, 0.0));
        vec3 moon = mix(vec3(1.0), vec3(0.48, 0.57, 0.84), _Night.x);

        """;

    // Far things take on the colour of the air, where a scene has one.
    const string Far = "rgb = hazy(rgb, vWorld, Eye.xyz);";

    static readonly (string, Vector4)[] Hour = [("_SunTint", new(1.04f, 1, 0.93f, 1)), ("_ShadeTint", new(0.47f, 0.54f, 0.72f, 1)),
        .. SceneShaders.Airy];

    public static readonly Vector4 Sun = new(0.45f, -0.8f, 0.4f, 0);

    /// <summary>The light where no scene has one of its own.</summary>
    public static IEnumerable<(string Name, Vector4 Value)> Daylight =>
        [("_FakeLightDir", Sun), .. Hour.Where(value => value.Item1 is "_SunTint" or "_ShadeTint" or "_Haze")];

    public static readonly Dictionary<Shader, ShaderText> All = new()
    {
        [Shader.Toon] = new(Light + """
            rgb = mix(rgb, rgb.bgr, _Blend.x);
            rgb *= mix(_ShadeTint.rgb, _SunTint.rgb, lit) * _MatCapBright.x;
            rgb = (rgb + _RimColor.rgb * edge * _RimColor.a) * moon;
            rgb = mix(rgb, vColor.rgb * 1.05, vUv.z);
            rgb = mix(rgb, _DamageColor.rgb, _DamageBlend.x);
            """ + "\n" + Far,
            [.. Hour, ("_FakeLightDir", Sun), Hex("_RimColor", "D8EEFF59"), ("_Blend", None), ("_MatCapBright", White),
                ("_DamageBlend", None), Hex("_DamageColor", "E03020"), ("_Night", None)],
            Vertex: """
            float gust = Time.x * 2.6 + world.x * 0.8 + world.z * 0.6;
            world.xyz += vec3(sin(gust), 0.3 * sin(gust * 1.7), cos(gust * 0.9)) * aUv2.y * (0.7 + 0.3 * sin(Time.x * 0.5 + world.z * 0.1));
            """, Tools: SceneShaders.Haze),

        [Shader.Unlit] = new(Flat, FlatValues),
        [Shader.Alpha] = new(Flat, FlatValues, Covers: false, WritesDepth: false),
        [Shader.Additive] = new(Flat, FlatValues, Covers: false, WritesDepth: false),

        // _Torn: how much of the cloth is gone, and where the holes lie. _Through: how much light comes through it from behind.
        [Shader.Sail] = new(Light + """
            vec2 rag = vUv.xy * vec2(7.0, 9.0) + _Torn.y;
            float hole = 0.5 + 0.27 * (sin(rag.x + 1.9 * sin(rag.y * 0.7)) + sin(rag.y * 1.3 - 1.4 * sin(rag.x * 1.1))) + 0.06 * sin(rag.x * 6.0 + rag.y * 5.0) - 1.1 + _Torn.x;
            if (hole > 0.0) discard;
            float dye = texture2D(_MaskTex, vUv.xy).r;
            vec3 bright = mix(_SailColor.rgb, _SailColor1.rgb, dye);
            vec3 dark = mix(_SailShadowColor.rgb, _SailShadowColor1.rgb, dye);
            vec4 symbol = texture2D(_SymbolTex, vUv.xy);
            bright = mix(bright, _SymbolColor.rgb, symbol.a);
            dark = mix(dark, _SymbolShadowColor.rgb, symbol.a);
            rgb = _Color.rgb * mix(dark * _ShadeTint.rgb / vec3(0.47, 0.54, 0.72), bright * min(_SunTint.rgb / vec3(1.04, 1.0, 0.93), 1.0), lit);
            rgb = mix(rgb, bright * vec3(1.12, 0.93, 0.7) * (0.74 + 0.26 * smoothstep(0.25, 0.75, -sun)), _Through.x * smoothstep(0.02, 0.3, -sun));
            rgb *= 1.0 + _Through.x * (0.22 * n.y - 0.07);   // the belly of a sail is darker below
            rgb *= 1.0 - _Through.x * 0.09 * smoothstep(0.07, 0.03, abs(fract(vUv.x * 5.0) - 0.5));   // seams
            rgb *= 1.0 - 0.75 * smoothstep(-0.045, -0.01, hole) * step(0.01, _Torn.x);
            rgb = (rgb + vec3(0.85, 0.93, 1.0) * edge * 0.2) * moon;
            rgb = mix(rgb, _DamageColor.rgb, _DamageBlend.x);
            """ + "\n" + Far,
            [.. Hour, ("_Torn", None), ("_Through", None), ("_FakeLightDir", Sun), Hex("_SailColor", "FBF4E2"),
                Hex("_SailShadowColor", "B9B6C6"), Hex("_SailColor1", "D9534A"), Hex("_SailShadowColor1", "8E3146"),
                Hex("_SymbolColor", "2E4A6B"), Hex("_SymbolShadowColor", "1F2F4C"), ("_DamageBlend", None), Hex("_DamageColor", "E03020"),
                ("_Night", None)],
            ["_MaskTex", "_SymbolTex"], Vertex: "world.xyz += Ground.xyz * aUv2.y;", Tools: SceneShaders.Haze),

        // Vertex colours: red says how near the shore is, for the foam, green how deep the water is, blue how flat it lies. Without _Detail
        // the sea is smooth.
        [Shader.Water] = new("""
            float t = Frame.x;
            float shore = vColor.r;
            float web = 0.5, crest = 0.0, swell = 0.5;
            if (_Detail.x > 0.0) {
                vec2 p = vWorld.xz * _Waves.x;
                vec2 q = p + 0.45 * vec2(sin(p.y * 1.3 + t * 0.7), sin(p.x * 1.1 - t * 0.6));
                q += 0.28 * vec2(sin(q.y * 2.3 - t * 0.9), sin(q.x * 2.7 + t * 0.8));
                web = abs(sin(q.x) + sin(q.y * 1.17)) * 0.5;
                crest = smoothstep(0.13, 0.02, web) * (0.55 + 0.45 * sin(p.x * 0.23 + p.y * 0.31 + t * 0.4));
                swell = 0.5 + 0.5 * sin(p.x * 0.35 + p.y * 0.5 - t * 0.5 + sin(p.x * 0.21 - t * 0.3));
            }
            vec3 toEye = normalize(Eye.xyz - vWorld);
            float low = pow(1.0 - max(toEye.y, 0.0), 4.0);
            rgb = mix(_Color.rgb, _ShallowColor.rgb, clamp(1.0 - vColor.g + swell * 0.14, 0.0, 1.0));
            rgb = mix(rgb, _SkyColor.rgb, low * 0.6);
            rgb += _FoamColor.rgb * crest * 0.13;
            float foam = shore * (1.0 + 0.16 * sin(shore * 18.0 - t * 1.6 + web * 3.0) + web * 0.25);
            foam = smoothstep(0.42, 0.55, foam);
            rgb = mix(rgb, _FoamColor.rgb, foam * 0.92) * mix(vec3(1.0), vec3(0.46, 0.57, 0.8), _Night.x);
            a = max(a, foam);
            """,
            [Hex("_Color", "1B7FA8"), Hex("_ShallowColor", "43C4C0"), Hex("_SkyColor", "BFE6F2"), Hex("_FoamColor", "F6FFFB"),
                ("_Waves", new(0.9f)), ("_Detail", new(1)), ("_Night", None)],
            Vertex: "world.y += (sin(world.x * 0.4 + Time.x) + sin(world.z * 0.55 - Time.x * 0.8)) * 0.06 * (1.0 - max(aColor.r, aColor.b));", Covers: false),

        [Shader.Ghost] = new("""
            float edge = pow(1.0 - abs(dot(normalize(vNormal), normalize(Eye.xyz - vWorld))), 1.6);
            rgb = mix(_InnerColor.rgb * 0.35, _RimColor.rgb, edge);
            a = mix(_InnerColor.a * 0.5, _RimColor.a, edge);
            """,
            [Hex("_InnerColor", "00FF8A"), Hex("_RimColor", "087AFF")], Covers: false, WritesDepth: false),

        [Shader.Shadow] = new("""
            rgb = _FakeShadowColor.rgb;
            a = _FakeShadowColor.a * 0.34;
            """,
            [Hex("_FakeShadowColor", "0A1A3C")],
            Vertex: """
            float above = max(world.y - Ground.w, 0.0);
            world.xz += Ground.xz * above / max(-Ground.y, 0.1);
            world.y = Ground.w + 0.03;
            """, Covers: false, WritesDepth: false),

        [Shader.Scene] = SceneShaders.Solid,
        [Shader.Heaven] = SceneShaders.Heaven,
        [Shader.Ocean] = SceneShaders.Ocean,
        [Shader.Mist] = SceneShaders.Mist,
        [Shader.Glass] = SceneShaders.Glass,
    };

    public bool Has(string name) => name is "_MainTex" or "_Color" or "_IsGray" || Array.Exists(Values, v => v.Name == name)
        || Textures?.Contains(name) == true;

    /// <summary>What the corners hand on to the pixels.</summary>
    const string Passed = """
        varying vec4 vColor;
        varying vec4 vUv;
        varying vec3 vNormal;
        varying vec3 vWorld;
        varying vec3 vPlace;

        """;

    public string VertexText => """
        attribute vec4 aPos;
        attribute vec3 aNormal;
        attribute vec4 aColor;
        attribute vec2 aUv;
        attribute vec2 aUv2;
        attribute float aGrey;

        """ + Passed + """

        void main() {
            vec4 world = aPos * World;

        """ + Vertex + """

            vColor = aColor;
            vUv = vec4(aUv * Place.xy + Place.zw, aUv2);
            vUv.yw = 1.0 - vUv.yw;
            vNormal = (vec4(aNormal, 0.0) * World).xyz;
            vWorld = world.xyz;
            vPlace = vec3(aPos.xy, aGrey);
            gl_Position = Fix(world * Lens);
        }
        """;

    public string PixelText => Passed + Tools + """

        void main() {
            vec4 texel = texture2D(_MainTex, vUv.xy);
            vec3 rgb = texel.rgb / max(texel.a, 0.004) * vColor.rgb * _Color.rgb;
            float a = texel.a * vColor.a * _Color.a;

        """ + Pixel + """

            rgb = mix(rgb, vec3(dot(rgb, vec3(0.3, 0.59, 0.11))), max(_IsGray.x, vPlace.z));
            vec2 inside = min(vPlace.xy - Clip.xy, Clip.zw - vPlace.xy) / Soft.xy;
            a *= clamp(min(inside.x, inside.y), 0.0, 1.0);
            gl_FragColor = vec4(rgb * a, a * Soft.z);
        }
        """;
}
