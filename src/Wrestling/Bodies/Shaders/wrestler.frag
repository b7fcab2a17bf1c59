#version 330
in vec3 worldPosition;
in vec3 worldNormal;
in vec3 bodyPosition;
in vec4 edge;
in float hairEdge;
in float occlusion;
out vec4 colour;

uniform vec3 eye;
uniform vec3 skinColour, hairColour, clothColour, trimColour, bootColour, headgearColour, irisColour;
uniform vec4 head;  // centre and scale
uniform vec4 face;  // anger of the brows, closing of the lids, opening of the mouth, femininity
uniform vec3 keyDirection, keyColour, ambient;
uniform vec3 coolRim, warmRim, coolRimDirection, warmRimDirection;
uniform vec4 glow;  // colour and strength of a status
uniform float shade;
uniform float laced; // 1 for boots that have laces
uniform float masked; // 1 for a whole mask, which has a seam around its holes
uniform float glasses; // 1 for whoever wears some: no mesh is fine enough for their rims

const vec3 ink = vec3(0.06, 0.035, 0.09);

// 1 inside of an edge, 0 outside, one pixel wide whatever the distance
float inside(float distance)
{
    float width = fwidth(distance) * 0.7 + 1e-6;
    return 1.0 - smoothstep(-width, width, distance);
}

vec3 light(vec3 albedo, vec3 normal, vec3 view, float gloss)
{
    float open = smoothstep(0.15, 0.95, occlusion);
    float lit = (dot(normal, keyDirection) * 0.5 + 0.5) * mix(0.62, 1.0, open);
    vec3 shadow = albedo * mix(vec3(0.42, 0.34, 0.62), vec3(1.0), 0.22) * ambient;
    vec3 middle = albedo * keyColour * 0.86;
    vec3 bright = albedo * keyColour * 1.10 + 0.03;
    vec3 stepped = mix(mix(shadow, middle, smoothstep(0.46, 0.52, lit)), bright, smoothstep(0.74, 0.80, lit));
    vec3 result = mix(stepped, albedo * keyColour * (0.35 + 0.85 * lit), 0.25);
    result *= mix(0.55, 1.0, smoothstep(0.02, 0.55, occlusion));

    float shine = pow(max(dot(normal, normalize(keyDirection + view)), 0.0), 42.0);
    result += keyColour * gloss * smoothstep(0.35, 0.6, shine) * occlusion;

    // Mixed towards, not added: pale skin would burn white.
    float grazing = 1.0 - max(dot(normal, view), 0.0);
    float cool = smoothstep(0.52, 0.66, grazing * (0.45 + 0.75 * max(dot(normal, coolRimDirection), 0.0)));
    float warm = smoothstep(0.50, 0.64, grazing * (0.45 + 0.75 * max(dot(normal, warmRimDirection), 0.0)));
    float reach = 0.30 + 0.70 * occlusion;
    result = mix(result, coolRim * 1.05 + 0.12, cool * reach * 0.85);
    result = mix(result, warmRim * 1.05 + 0.08, warm * reach * 0.80);
    result = mix(result, glow.rgb, glow.a * (0.25 + 0.75 * smoothstep(0.3, 0.8, grazing)));
    return result * shade;
}

vec3 hairStrands(vec3 inHead)
{
    float strand = sin(inHead.x * 150.0 + sin(inHead.z * 40.0 + inHead.y * 30.0) * 1.5) * 0.5 + 0.5;
    return hairColour * (0.72 + 0.5 * strand * strand);
}

#ifdef HEAD

vec3 eyeball(vec2 place)
{
    float distance = length(place);
    vec3 white = vec3(0.97, 0.96, 0.93);
    vec3 result = mix(white, irisColour, inside(distance - 0.50));
    result = mix(result, irisColour * 0.25, inside(abs(distance - 0.50) - 0.05));
    result = mix(result, ink, inside(distance - 0.24));
    result = mix(result, vec3(1.0), inside(length(place - vec2(0.16, 0.20)) - 0.11));
    float lid = mix(0.42, -0.75, face.y);
    result *= place.y > lid - 0.10 ? 0.62 : 1.0;
    vec3 lidColour = mix(skinColour * vec3(0.86, 0.74, 0.74), headgearColour, masked);
    result = mix(result, lidColour, inside(lid - place.y));
    return mix(result, ink, inside(abs(place.y - lid) - 0.09) * step(0.12, face.y));
}

float taperedLine(vec2 point, vec2 from, vec2 to, float radius, float endRadius)
{
    vec2 way = to - from;
    float share = clamp(dot(point - from, way) / dot(way, way), 0.0, 1.0);
    return length(point - from - way * share) - mix(radius, endRadius, share);
}

float ellipse(vec2 point, vec2 centre, vec2 radii)
{
    vec2 scaled = (point - centre) / radii;
    float size = length(scaled);
    return size * (size - 1.0) / max(length(scaled / radii), 1e-4);
}

// The way from the middle of the face round to its side: straight from the front, all would run along the temples.
float aside(vec3 inHead)
{
    return 0.1 * atan(abs(inHead.x), inHead.z + 0.01);
}

vec3 paintFace(vec3 albedo, vec3 inHead)
{
    vec2 point = vec2(abs(inHead.x), inHead.y);
    float woman = face.w;
    vec2 open = vec2(-0.15, 1.0) * face.z;

    float lips = ellipse(point, vec2(0.0, -0.064), vec2(0.0245 + 0.003 * open.x, 0.010 + 0.004 * woman + 0.006 * open.y));
    vec3 lipColour = mix(albedo * vec3(0.80, 0.50, 0.48), vec3(0.75, 0.25, 0.28), 0.25);
    albedo = mix(albedo, lipColour, inside(lips) * 0.75);

    vec2 inner = vec2(0.0125, 0.0335 - 0.0140 * face.x);
    vec2 outer = vec2(0.053, 0.0320 + 0.003 * woman + 0.0055 * face.x);
    float brow = taperedLine(vec2(aside(inHead), inHead.y), inner, outer, 0.0062 - 0.0026 * woman, 0.0030 - 0.0010 * woman);
    float lashes = ellipse(point, vec2(0.0345, 0.0055), vec2(0.0262, 0.0155 + 0.001 * woman));
    bool above = point.y > 0.004 + (0.05 - point.x) * 0.05;
    float drawn = min(brow, above ? lashes : lashes + 0.0062 - 0.002 * woman);
    albedo = mix(albedo, ink, inside(drawn) * 0.94);

    float smile = abs(inHead.y + 0.064 - 6.0 * inHead.x * inHead.x) - 0.0011 - 0.0075 * face.z * (1.0 - point.x / 0.0225);
    albedo = mix(albedo, ink, 0.88 * inside(max(smile, point.x - 0.0225)));
    float teeth = max(abs(inHead.y + 0.0605) - 0.0022, point.x - 0.0135);
    return mix(albedo, vec3(0.95), inside(teeth) * step(0.45, face.z));
}

float rims(vec3 inHead)
{
    vec2 point = vec2(aside(inHead), inHead.y);
    float rim = abs(ellipse(point, vec2(0.0355, 0.004), vec2(0.0325, 0.0255))) - 0.0030;
    float bridge = max(abs(point.y - 0.010) - 0.0028, point.x - 0.006);
    float temple = max(abs(point.y - 0.012) - 0.0030, max(0.064 - point.x, -0.02 - inHead.z));
    return min(min(rim, bridge), temple);
}

void main()
{
    vec3 normal = normalize(worldNormal);
    vec3 view = normalize(eye - worldPosition);
    if (occlusion > 1.5) // eyeballs: whole triangles of them, so that fwidth holds on either way
    {
        colour = vec4(eyeball(edge.xy) * (0.75 + 0.35 * max(dot(normal, keyDirection), 0.0)) * shade, 1.0);
        return;
    }
    vec3 inHead = (bodyPosition - head.xyz) / head.w;
    // Painted all around: where only some pixels of a block are, fwidth may be anything.
    vec3 painted = paintFace(skinColour, inHead);
    vec3 albedo = inHead.z > 0.03 ? painted : skinColour;

    float hair = inside(hairEdge);
    albedo = mix(albedo, hairStrands(inHead), hair);

    float worn = inside(edge.x);
    if (glasses > 0.0)
        worn = max(worn, inside(rims(inHead)));
    albedo = mix(albedo, headgearColour, worn);
    albedo = mix(albedo, trimColour, worn * inside(edge.y));
    albedo = mix(albedo, trimColour, inside(abs(edge.x + 0.0028) - 0.0028) * masked);
    colour = vec4(light(albedo, normal, view, hair > 0.5 ? 0.30 : worn > 0.5 ? 0.34 : 0.20), 1.0);
}

#else

vec3 boot()
{
    vec3 result = mix(trimColour, bootColour, inside(edge.y + 0.022));
    result = mix(result, clothColour, inside(abs(edge.y + 0.052) - 0.006));
    if (bodyPosition.y < 0.032) // sole
        return trimColour * 0.9;
    bool front = bodyPosition.z > 0.02 && bodyPosition.y > 0.07 && bodyPosition.y < 0.5 && edge.y < -0.03 && edge.y > -0.45;
    float lace = laced * step(abs(abs(bodyPosition.x) - 0.148), 0.020) * step(0.62, fract(bodyPosition.y * 26.0));
    return front ? mix(result, vec3(0.95), lace) : result;
}

void main()
{
    vec3 normal = normalize(worldNormal);
    vec3 view = normalize(eye - worldPosition);
    vec3 albedo = skinColour;

    float cloth = inside(edge.x);
    vec3 clothPaint = mix(trimColour, mix(clothColour, trimColour, inside(edge.w)), inside(edge.x + 0.013));
    albedo = mix(albedo, clothPaint, cloth);
    albedo = mix(albedo, ink, inside(abs(edge.x + 0.0135) - 0.0012) * cloth * 0.7);
    albedo = mix(albedo, mix(trimColour, bootColour, inside(edge.z + 0.010)), inside(edge.z));
    float booted = inside(edge.y);
    albedo = mix(albedo, boot(), booted);

    float hair = inside(hairEdge);
    albedo = mix(albedo, hairStrands((bodyPosition - head.xyz) / head.w), hair);
    colour = vec4(light(albedo, normal, view, max(cloth, booted) > 0.5 ? 0.34 : 0.20), 1.0);
}

#endif
