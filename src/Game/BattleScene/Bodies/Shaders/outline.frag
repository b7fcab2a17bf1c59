#version 330
out vec4 colour;

void main()
{
    colour = vec4(0.035, 0.025, 0.075, 1.0);
}
