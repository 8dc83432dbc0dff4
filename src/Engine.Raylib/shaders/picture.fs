#version 330
// Nothing but a picture. It has a shader of its own because a software renderer works out every branch.
in vec2 at;
flat in vec4 vClip, vColor;
uniform sampler2D page;
out vec4 result;                          // colour already multiplied by its opacity

void main()
{
    if (any(lessThan(gl_FragCoord.xy, vClip.xy)) || any(greaterThan(gl_FragCoord.xy, vClip.zw))) discard;
    result = texture(page, at) * vec4(vColor.rgb, 1) * vColor.a;
}
