namespace PellamGames.Orvix.Exceptions;

/// <summary>A file could not be brought here, for good.</summary>
public class FileOperationException(string message, Exception? innerException = null)
    : IOException(message, innerException);

/// <summary>Thrown by an operation that wants another try.</summary>
public class FileOperationRetryException(Exception? innerException = null)
    : Exception("The operation shall be tried again.", innerException);

/// <summary>The file system was used before it was initialised, or though that had failed.</summary>
public class FileSystemOperationException(string message, Exception? innerException = null)
    : Exception(message, innerException);
