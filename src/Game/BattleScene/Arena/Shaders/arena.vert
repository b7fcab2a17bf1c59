#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 texturePlace;
layout(location = 3) in vec2 glowAndPhase;
layout(location = 4) in vec4 paint;

uniform mat4 viewProjection;
uniform float time;
uniform float excitement;

out vec3 worldPosition;
out vec3 worldNormal;
out vec2 place;
out vec4 colour;
out float glow;
out float far; // from the middle of the ring

float hash(float seed)
{
    return fract(sin(seed * 91.7) * 4375.5);
}

void main()
{
    vec3 at = position;
    glow = glowAndPhase.x;
    float phase = glowAndPhase.y;
#ifdef CROWD
    float tempo = 3.5 + 3.0 * hash(phase);
    at.y += abs(sin(time * tempo + phase * 40.0)) * (0.03 + 0.17 * excitement);
    // now and then somebody takes a picture
    glow = step(0.9975 - 0.012 * excitement, hash(phase + floor(time * 9.0) * 0.37));
#endif
#ifdef BEAM
    at.x += sin(time * 0.5 + phase * 7.0) * phase * (0.5 + excitement);
#endif
    worldPosition = at;
    worldNormal = normal;
    far = length(at.xz);
    place = texturePlace;
    colour = paint;
    gl_Position = viewProjection * vec4(at, 1.0);
}
