using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>What is done to a file.</summary>
public enum FileSystemFileOpType
{
    Write = 0,
    Delete = 1,
    Open = 2,
    Close = 3,
}

/// <summary>Changes one file on this machine, and writes the change down for the next push.</summary>
public sealed class FileSystemFileOperation(
    Context context,
    string instanceIdentifier,
    FileSystemPath file,
    FileSystemFileOpType opType,
    byte[]? data = null,
    bool append = false,
    Stream? stream = null
) : FileSystemOperation(context, instanceIdentifier)
{
    public override string OperationId => $"file_system_{InstanceIdentifier}_{file.RelativePath}_{file.Filename}";
    public FileSystemFileOpType OpType => opType;

    /// <summary>The opened file, to be closed by another operation.</summary>
    public Stream? FileStream { get; private set; } = stream;

    public static Stream OpenFile(FileSystemStateMap state, string identifier, FileSystemPath file, bool append) =>
        state.Open(identifier, file, append);

    public static void CloseFile(FileSystemStateMap state, string identifier, FileSystemPath file, Stream stream) =>
        state.Close(identifier, file, stream);

    public static void DeleteFile(FileSystemStateMap state, string identifier, FileSystemPath file) =>
        state.Delete(identifier, file);

    public static void WriteFile(
        FileSystemStateMap state,
        string identifier,
        FileSystemPath file,
        ReadOnlySpan<byte> data,
        bool append = false
    )
    {
        using var stream = OpenFile(state, identifier, file, append);
        stream.Write(data);
        CloseFile(state, identifier, file, stream);
    }

    protected override async Task ExecuteInternal()
    {
        if (State.FileInStampedChangeset(InstanceIdentifier, file))
            ResultCode = FileSystemResultCode.ErrorFileAlreadyInChangeset;
        else if (!Running.TryAdd(OperationId, this))
            ResultCode = FileSystemResultCode.ErrorAlreadyRunning;
        else
        {
            await Task.Run(Act).ConfigureAwait(false);
            ResultCode = FileSystemResultCode.Success;
        }
    }

    void Act()
    {
        switch (opType)
        {
            case FileSystemFileOpType.Write:
                WriteFile(State, InstanceIdentifier, file, data, append);
                break;
            case FileSystemFileOpType.Delete:
                DeleteFile(State, InstanceIdentifier, file);
                break;
            case FileSystemFileOpType.Open:
                FileStream = OpenFile(State, InstanceIdentifier, file, append);
                break;
            case FileSystemFileOpType.Close:
                CloseFile(State, InstanceIdentifier, file, FileStream!);
                break;
        }
    }
}
