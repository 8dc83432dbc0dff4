#version 330
// 3D models in windows. Soft light is calculated per corner; model.fs adds the shadow and the reflection of the sun per pixel.
layout(location = 0) in vec3 place; layout(location = 1) in vec4 way; layout(location = 2) in vec3 nextPlace; layout(location = 3) in vec4 nextWay;
layout(location = 4) in vec2 on; layout(location = 5) in vec4 color; layout(location = 6) in vec4 extra;
uniform mat4 model, toEye, toSun; uniform vec3 right, up, eye, sunWay, sun, sky, bounce, fillWay, fill, tint;
uniform float between, wrap, shine;
#ifdef GROUND
uniform mat4 toFoot;
#endif
#ifndef ONLY_DEPTH
out vec3 base; out vec3 soft; out vec3 sunny; out vec3 shade; out vec2 at; out vec4 bend;
#endif
void main()
{
    vec4 p = model * vec4(mix(place, nextPlace, between), 1.0);
#ifdef ONLY_DEPTH
    gl_Position = toSun * p;
#else
    vec3 n = normalize(mat3(model) * mix(way.xyz, nextWay.xyz, between));
    float open = color.a;
    base = color.rgb * color.rgb * tint; at = on;
    soft = mix(bounce, sky, n.y * 0.5 + 0.5) * mix(vec3(0.32, 0.22, 0.34), vec3(1.0), open) // hollows become violet, not black
        + fill * max(dot(n, fillWay), 0.0) * open + extra.r * 2.0 * shine;
    sunny = sun * clamp((dot(n, sunWay) + wrap) / (1.0 + wrap), 0.0, 1.0) * mix(0.75, 1.0, open);
    shade = (toSun * vec4(p.xyz + n * 0.035, 1.0)).xyz * 0.5 + 0.5;
    bend = vec4(dot(n, right), dot(n, up), dot(n, eye), open);
    gl_Position = toEye * p;
#ifdef GROUND
    at = (toFoot * p).xz;
#endif
#endif
}
