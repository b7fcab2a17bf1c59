#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 4) in vec2 hairAndOcclusion;

uniform mat4 viewProjection;
uniform vec2 halfSize; // of the picture in pixels
uniform float width;   // in pixels; 0 draws the bare shape

void main()
{
    gl_Position = viewProjection * vec4(position, 1.0);
    if (width <= 0.0)
        return;
    if (hairAndOcclusion.y > 1.5) // eyeballs have no outline
    {
        gl_Position = vec4(0.0, 0.0, -9.0, 1.0);
        return;
    }
    vec2 outward = normalize((viewProjection * vec4(normal, 0.0)).xy * halfSize + 1e-6);
    float thick = width * clamp(gl_Position.w, 0.8, 4.0) * 0.5 * (0.45 + 0.55 * hairAndOcclusion.y);
    gl_Position.xy += outward / halfSize * thick;
    gl_Position.z += 0.0008 * gl_Position.w;
}
