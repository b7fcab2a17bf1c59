#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 bindPosition;
layout(location = 3) in vec4 edges;
layout(location = 4) in vec2 hairAndOcclusion;

uniform mat4 viewProjection;

out vec3 worldPosition;
out vec3 worldNormal;
out vec3 bodyPosition;
out vec4 edge;
out float hairEdge;
out float occlusion;

void main()
{
    worldPosition = position;
    worldNormal = normal;
    bodyPosition = bindPosition;
    edge = edges;
    hairEdge = hairAndOcclusion.x;
    occlusion = hairAndOcclusion.y;
    gl_Position = viewProjection * vec4(position, 1.0);
}
