#version 330
in vec3 worldPosition;
in vec3 worldNormal;
in vec2 place;
in vec4 colour;
in float glow;
in float far;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D shadow;
uniform mat4 shadowProjection;
uniform vec3 fog;
uniform float excitement;

#ifdef BEAM

void main()
{
    float middle = 1.0 - abs(place.x * 2.0 - 1.0);
    result = vec4(colour.rgb, colour.a * middle * (0.8 + 0.5 * excitement));
}

#elif defined(SCREEN)

void main()
{
    result = vec4(texture(picture, place).rgb * 1.08, 1.0);
}

#elif defined(CROWD)

void main()
{
    vec4 figure = texture(picture, place);
    if (figure.a < 0.35)
        discard;
    float lit = clamp(1.35 - far * 0.055, 0.25, 1.0);
    float brightness = dot(figure.rgb, vec3(0.35, 0.5, 0.15));
    vec3 inTwoTones = mix(vec3(0.075, 0.045, 0.19), colour.rgb, smoothstep(0.05, 0.75, brightness));
    vec3 seen = mix(inTwoTones, figure.rgb * colour.rgb, 0.30) * lit;
    seen = mix(seen, fog, clamp((far - 7.0) * 0.045, 0.0, 0.62));
    result = vec4(mix(seen, vec3(0.95, 0.95, 1.0), glow * smoothstep(0.5, 0.9, brightness)), 1.0);
}

#else

void main()
{
    vec3 albedo = colour.rgb;
#ifdef CANVAS
    albedo = texture(picture, place).rgb * vec3(0.66, 0.62, 0.72);
#endif
    float upward = max(worldNormal.y, 0.0);
    float pool = 1.0 - smoothstep(1.5, 5.2, length(worldPosition.xz - vec2(0.0, 0.2)));
    float light = 0.34 + 0.30 * max(dot(worldNormal, normalize(vec3(0.3, 0.5, 0.8))), 0.0);
    light += upward * (0.16 + 0.72 * pool);
    vec3 seen = albedo * light * mix(vec3(0.72, 0.66, 1.15), vec3(1.06, 1.0, 0.94), pool * upward + 0.25);
#ifdef CANVAS
    vec2 at = (shadowProjection * vec4(worldPosition, 1.0)).xy * 0.5 + 0.5;
    float dark = texture(shadow, at + vec2(0.003, 0.002)).a + texture(shadow, at - vec2(0.003, 0.002)).a;
    seen *= mix(vec3(1.0), vec3(0.30, 0.24, 0.46), dark * 0.425);
#endif
    seen = mix(seen, albedo * 1.15, glow);
    float haze = clamp((far - 6.0) * 0.035, 0.0, 0.5);
    result = vec4(mix(seen, fog, haze * (1.0 - glow * 0.75)), colour.a);
}

#endif
