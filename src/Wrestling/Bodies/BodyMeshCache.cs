using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using VexoGame.Base;

namespace VexoGame.Wrestling.Bodies;

/// <summary>Keeps finished meshes on disk, since growing a body takes a quarter of a second.</summary>
public sealed class BodyMeshCache(string folder)
{
    /// <summary>Another build may grow another body from the same look, so it begins anew.</summary>
    static readonly Guid _build = typeof(BodyMeshCache).Module.ModuleVersionId;

    // Enough for a match and its crowd: whoever grows in the background stands ready when the graphics card asks.
    const int Kept = 16;

    readonly Queue<(string Key, List<BodyMesh> Meshes)> _latest = new();

    public List<BodyMesh> Load(BodyShape body, MeshDetail detail)
    {
        string key = Key(body.Look, detail);
        lock (_latest)
            if (_latest.FirstOrDefault(one => one.Key == key).Meshes is { } known)
                return known;
        var meshes = ReadOrGrow(body, detail, Path.Combine(folder, $"{key}.mesh"));
        lock (_latest)
        {
            _latest.Enqueue((key, meshes));
            if (_latest.Count > Kept)
                _latest.Dequeue();
        }
        return meshes;
    }

    /// <summary>All that a <see cref="WrestlerModel"/> needs, ahead of time.</summary>
    public void Prepare(BodyShape body, MeshDetail detail = MeshDetail.Battle)
    {
        Load(body, detail);
        if (detail == MeshDetail.Battle)
            Load(body, MeshDetail.Outline);
    }

    static List<BodyMesh> ReadOrGrow(BodyShape body, MeshDetail detail, string file)
    {
        if (File.Exists(file))
            try
            {
                if (Read(file) is { } kept)
                    return kept;
            }
            catch (Exception damaged) // whatever a file of noise leads to
            {
                Logger.LogWarning($"[Bodies] {file} is damaged and made anew: {damaged.Message}");
            }
        var meshes = BodyMesher.Build(body, detail);
        SafeFile.TryWrite(file, Pack(meshes));
        GC.Collect(2, GCCollectionMode.Forced, blocking: false); // growing leaves a hundred megabytes behind
        return meshes;
    }

    /// <summary>The same for the same look, whoever wears it.</summary>
    public static string Key(WrestlerLook look, MeshDetail detail)
    {
        // A record writes its numbers as the present culture does, JSON never
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{detail} {JsonSerializer.Serialize(look)}"));
        return Convert.ToHexStringLower(hash.AsSpan(0, 10));
    }

    /// <summary>Null if another build has grown them.</summary>
    static List<BodyMesh>? Read(string file)
    {
        using var packed = new BrotliStream(File.OpenRead(file), CompressionMode.Decompress);
        using var reader = new BinaryReader(packed);
        if (new Guid(reader.ReadBytes(16)) != _build)
            return null;
        var meshes = new List<BodyMesh>();
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            var mesh = new BodyMesh(
                (BodyPart)reader.ReadInt32(),
                new BodyVertex[reader.ReadInt32()],
                new ushort[reader.ReadInt32()]
            );
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(mesh.Vertices.AsSpan()));
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(mesh.Triangles.AsSpan()));
            meshes.Add(mesh);
        }
        return meshes;
    }

    static byte[] Pack(List<BodyMesh> meshes)
    {
        var packed = new MemoryStream();
        using (var writer = new BinaryWriter(new BrotliStream(packed, CompressionLevel.Fastest)))
        {
            writer.Write(_build.ToByteArray());
            writer.Write(meshes.Count);
            foreach (var mesh in meshes)
            {
                writer.Write((int)mesh.Part);
                writer.Write(mesh.Vertices.Length);
                writer.Write(mesh.Triangles.Length);
                writer.Write(MemoryMarshal.AsBytes(mesh.Vertices.AsSpan()));
                writer.Write(MemoryMarshal.AsBytes(mesh.Triangles.AsSpan()));
            }
        }
        return packed.ToArray();
    }
}
