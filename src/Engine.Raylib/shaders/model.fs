#version 330
// The surfaces of 3D models, with the same patterns as on photographs, but read from a texture.
in vec3 base; in vec3 soft; in vec3 sunny; in vec3 shade; in vec2 at; in vec4 bend;
layout(location = 0) out vec4 light; layout(location = 1) out vec4 normal;
uniform sampler2D pattern; uniform sampler2DShadow shadows; uniform vec3 pane, halfway, sun, horizon, sky, upright; uniform vec2 gleam, size; uniform float edge, mirror, soften, lift;
void main()
{
    vec2 q = mod(floor(gl_FragCoord.xy), 2.0) * 2.0 - 1.0; // the four samples of a pixel read the shadow map at different positions
    float lit = texture(shadows, vec3(shade.xy + (q + 0.4 * q.yx * vec2(1.0, -1.0)) * soften, shade.z - lift));
#ifdef GROUND
    // The ground itself is invisible, except for shadows. They fade towards the edges of the picture, or a long shadow would be cut off.
    vec2 off = gl_FragCoord.xy / size * 2.0 - 1.0;
    float seen = 1.0 - smoothstep(0.12, 1.0, dot(off * off, off * off));
    if (any(greaterThan(abs(shade - 0.5), vec3(0.49)))) lit = 1.0; // outside the shadow map
    float dark = (1.0 - (0.46 + 0.54 * lit) * (0.5 + 0.5 * texture(pattern, at).r)) * seen;
    light = vec4(vec3(0.07, 0.055, 0.13), 1.0) * dark; normal = vec4(0.5, 0.5, 0.5, 0.0);
#else
#ifdef PLAIN
    vec3 c = base * (soft + sunny * lit);
#else
    vec4 p = texture(pattern, at); vec3 c = (base * p.rgb + pane * p.a) * 2.0 * (soft + sunny * lit);
#endif
#ifdef SHINY
    vec3 n = normalize(bend.xyz); float away = 1.0 - clamp(n.z, 0.0, 1.0), high = clamp((n.z * dot(n, upright) * 2.0 - upright.z) * 1.1, 0.0, 1.0);
    c += sun * pow(max(dot(n, halfway), 0.001), gleam.y) * gleam.x * 0.55 * min(1.0, dot(sunny, vec3(1.0)) * lit);
    c += mix(horizon, sky * 1.25, high) * mirror * (1.0 + 2.0 * away * away * away) * mix(0.4, 1.0, bend.w);
#endif
    light = vec4(sqrt(c * 0.25), 1.0); normal = vec4(bend.xyz * 0.5 + 0.5, edge);
#endif
}
