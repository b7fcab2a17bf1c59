#version 330
out vec4 colour;

uniform vec4 side; // whose wrestler it is; its fourth number is the strength

void main()
{
    colour = vec4(mix(vec3(0.035, 0.025, 0.075), side.rgb, side.a), 1.0);
}
