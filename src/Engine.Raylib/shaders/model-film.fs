#version 330
// The last step for 3D models in windows: light edges, dark hollows, film curve, colours. Light is given as the square root of a quarter of it.
in vec2 fragTexCoord; out vec4 o;
uniform sampler2D texture0, normals, depths;
uniform vec2 step1, reach;  // distance to the adjacent pixel; radius of the search for hollows
uniform vec2 size, rim;     // size of the picture in pixels; fraction of it in which models fade at the edges
uniform vec3 range;         // near plane, far plane, depth of a hollow
uniform float grey, exposure;
const vec3 ways[6] = vec3[](vec3(0.29, 0.0, 0.1), vec3(-0.37, 0.34, 0.66), vec3(0.06, -0.64, 0.31), vec3(0.46, 0.61, 0.87), vec3(-0.85, -0.15, 0.52), vec3(0.79, -0.5, 0.18)); // longer vectors reach further out
void main()
{
    vec2 u = fragTexCoord; vec4 seen = texture(texture0, u);
    vec4 a = texture(normals, u + step1), b = texture(normals, u - step1); // normals to the upper right and the lower left
    // convex edges get a light line, concave ones a dark line
    float edge = clamp(a.r - b.r + a.g - b.g, -0.7, 0.7) * min(a.a, b.a);
    // how much the surfaces around this point cover it
    float d = texture(depths, u).r, away = range.x * range.y / (range.y - d * (range.y - range.x)), deep = away * away * (range.y - range.x) / (range.x * range.y * range.z), hidden = 0.0;
    vec3 n = a.rgb + b.rgb - 1.0;
    for (int i = 0; i < 6; i++)
    {
        vec3 v = dot(ways[i], n) < 0.0 ? -ways[i] : ways[i];
        float nearer = (d - texture(depths, u + v.xy * reach).r) * deep - v.z;
        hidden += clamp(nearer * 3.0 - 0.15, 0.0, 1.0) * clamp(1.4 - 0.6 * nearer, 0.0, 1.0);
    }
    vec3 c = seen.rgb * exposure / max(seen.a, 0.004) * (1.0 + 0.21 * edge) * mix(vec3(1.0), vec3(0.66, 0.57, 0.71), hidden / 6.0 * 1.5 * step(0.01, a.a + b.a));
    c = clamp(c * (0.7826 + c * (6.4257 + c * 1.4266)) / (1.0 + c * (-1.6325 + c * 9.4808)), 0.0, 1.0);
    float g = dot(c, vec3(0.299, 0.587, 0.114)); c = mix(vec3(g), c, 1.16);
    c = clamp(c * mix(vec3(0.96, 0.936, 1.048), vec3(1.032, 1.008, 0.952), smoothstep(0.1, 0.8, g)), 0.0, 1.0);
    vec2 at = gl_FragCoord.xy / size, inside = smoothstep(vec2(0.0), rim, at) * smoothstep(vec2(0.0), rim, 1.0 - at);
    o = vec4(mix(c, vec3(g * 0.85), grey), 1.0) * seen.a * inside.x * inside.y;
}
