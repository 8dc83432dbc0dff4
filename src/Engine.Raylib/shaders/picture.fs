#version 330
// Draws a picture without effects. This is a separate shader, because a software renderer executes all branches, used or not.
in vec2 at;
flat in vec4 vClip, vColor;
uniform sampler2D page;
out vec4 result;                          // with premultiplied alpha

void main()
{
    if (any(lessThan(gl_FragCoord.xy, vClip.xy)) || any(greaterThan(gl_FragCoord.xy, vClip.zw))) discard;
    result = texture(page, at) * vec4(vColor.rgb, 1) * vColor.a;
}
