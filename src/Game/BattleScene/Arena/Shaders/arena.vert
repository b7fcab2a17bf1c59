#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 texturePlace;
layout(location = 3) in vec2 glowAndPhase;
layout(location = 4) in vec4 paint;

uniform mat4 viewProjection;
uniform mat4 shadowProjection;
uniform vec3 fog;
uniform vec3 daylight;
uniform float time;
uniform float excitement;
uniform float light; // of the hall, from 0 to 1

out vec2 place;
out vec2 shadowPlace;
out vec4 colour;

// Light, brightness and haze are worked out here: the hall is large, and a processor may have to draw it.

float hash(float seed)
{
    return fract(sin(seed * 91.7) * 4375.5);
}

#ifdef CROWD

out vec4 haze; // colour and strength
out float flash;
out float near; // in full colour

void main()
{
    float phase = glowAndPhase.y;
    float tempo = 3.5 + 3.0 * hash(phase);
    vec3 at = position;
    float seated = glowAndPhase.x;
    at.y += abs(sin(time * tempo + phase * 40.0)) * (0.03 + 0.17 * excitement) * (1.0 - seated);
    float far = length(at.xz);
    haze = vec4(fog * light, clamp((far - 7.0) * 0.045, 0.0, 0.62));
    colour = vec4(paint.rgb, clamp(1.35 - far * 0.055, 0.25, 1.0) * light);
    // now and then somebody takes a picture
    flash = step(0.9975 - 0.012 * excitement, hash(phase + floor(time * 9.0) * 0.37));
    near = paint.a;
    place = texturePlace;
    gl_Position = viewProjection * vec4(at, 1.0);
}

#else

vec3 lit(vec3 albedo, vec3 at, float glow)
{
    float upward = max(normal.y, 0.0);
    float bright = 0.34 + 0.30 * max(dot(normal, normalize(vec3(0.3, 0.5, 0.8))), 0.0) + 0.16 * upward;
    vec3 seen = mix(albedo * bright * daylight, albedo * 1.15, glow);
    float haze = clamp((length(at.xz) - 6.0) * 0.035, 0.0, 0.5);
    return mix(seen, fog, haze * (1.0 - glow * 0.75));
}

void main()
{
    vec3 at = position;
#ifdef BEAM
    float phase = glowAndPhase.y;
    float flicker = 0.82 + 0.18 * sin(time * 11.0 + phase * 50.0) * sin(time * 7.3 + phase * 90.0);
    bool burns = glowAndPhase.x > 1.5;
    at.x += burns ? 0.0 : sin(time * 0.5 + phase * 7.0) * phase * (0.5 + excitement);
    colour = vec4(paint.rgb, paint.a * (burns ? flicker : 0.8 + 0.5 * excitement));
#else
    colour = vec4(lit(paint.rgb, at, glowAndPhase.x) * mix(light, 1.0, glowAndPhase.x * 0.4), 1.0);
    if (glowAndPhase.y > 0.5) // lights up with the crowd
        colour.rgb *= excitement > 0.4 ? 1.15 : 0.3;
#endif
    place = texturePlace;
    shadowPlace = (shadowProjection * vec4(at, 1.0)).xy * 0.5 + 0.5;
    gl_Position = viewProjection * vec4(at, 1.0);
}

#endif
