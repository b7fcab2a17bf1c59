#version 330
in vec2 place;
in vec2 shadowPlace;
in vec4 colour;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D shadow;

#if defined(BEAM)

void main()
{
    result = vec4(colour.rgb, colour.a * (1.0 - abs(place.x * 2.0 - 1.0)));
}

#elif defined(PAINTING)

void main()
{
    vec4 painted = texture(picture, place);
    if (painted.a < 0.5)
        discard;
    result = vec4(painted.rgb * colour.rgb, 1.0);
}

#elif defined(CROWD)

in vec4 haze;
in float flash;
in float near;

uniform vec3 fog;
uniform vec2 people; // on the sheet, across and down

void main()
{
    vec4 figure = texture(picture, place);
    if (figure.a < 0.35)
        discard;
    // Each holds the camera before the face.
    vec2 fromCamera = (fract(place * people) - vec2(0.5, 0.42)) * vec2(1.0, 1.2);
    float brightness = dot(figure.rgb, vec3(0.35, 0.5, 0.15));
    vec3 inTwoTones = mix(fog * 0.6, colour.rgb, smoothstep(0.05, 0.75, brightness));
    vec3 seen = mix(inTwoTones, figure.rgb * (0.5 + 0.5 * colour.rgb), near) * colour.a;
    result = vec4(mix(seen, haze.rgb, haze.a) + flash * 1.6 * exp(-260.0 * dot(fromCamera, fromCamera)), 1.0);
}

#elif defined(CANVAS)

// The picture holds its own light.
void main()
{
    float dark = texture(shadow, shadowPlace + vec2(0.003, 0.002)).a + texture(shadow, shadowPlace - vec2(0.003, 0.002)).a;
    result = vec4(texture(picture, place).rgb * mix(vec3(1.0), vec3(0.30, 0.24, 0.46), dark * 0.425), 1.0);
}

#elif defined(SHADE)

void main()
{
    float dark = texture(shadow, shadowPlace + vec2(0.003, 0.002)).a + texture(shadow, shadowPlace - vec2(0.003, 0.002)).a;
    result = vec4(0.02, 0.0, 0.06, dark * 0.3);
}

#else

void main()
{
    result = colour;
}

#endif
