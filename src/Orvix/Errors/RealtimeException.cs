namespace PellamGames.Orvix.Exceptions;

/// <summary>The realtime channel could not do what was asked.</summary>
public class RealtimeException : Exception
{
    public RealtimeException() { }

    public RealtimeException(string message, Exception? innerException = null)
        : base(message, innerException) { }
}
