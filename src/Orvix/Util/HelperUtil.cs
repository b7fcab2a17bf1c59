/*
 * Reads typed values out of untyped maps, converts between clock times and epoch counts, and wraps
 * locking, timeouts, chunking and model tracking. The typed getters test the stored type and
 * convert nothing, so a missing key and a value of another type look the same to the caller. The
 * time conversions share one epoch, whose unspecified kind carries over to the dates made from it.
 */
using System.Collections;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Util;

/// <summary>Small shared reads and waits. The typed reads take a value as it is, or not at all.</summary>
public static class HelperUtil
{
    public static readonly DateTime EPOCH = new(1970, 1, 1, 0, 0, 0, DateTimeKind.Unspecified);

    /// <summary>
    /// The boxed type must match: a stored long 5 read as int gives the default, not 5.
    /// </summary>
    public static T? GetValueOrDefault<T>(IDictionary map, string key, T? defaultValue = default) =>
        map[key] is T value ? value : defaultValue;

    public static string? GetString(IDictionary map, string key) => map[key] as string;

    public static IDictionary? GetMap(IDictionary map, string key) => map[key] as IDictionary;

    public static IList? GetList(IDictionary map, string key) => map[key] as IList;

    public static bool GetBoolean(IDictionary map, string key) => GetValueOrDefault<bool>(map, key);

    /// <summary>Decoded bodies hold long integers only: read those by <see cref="GetInt64"/>.</summary>
    public static int GetInt32(IDictionary map, string key) => GetValueOrDefault<int>(map, key);

    public static long GetInt64(IDictionary map, string key) => GetValueOrDefault<long>(map, key);

    public static T GetEnum<T>(IDictionary map, string key)
        where T : struct, Enum => TypeConverter.GetEnum<T>(GetString(map, key));

    /// <summary>
    /// Built from -1 whatever T declares, so an int-backed enum yields -1 and a byte-backed one
    /// 255.
    /// </summary>
    public static T InvalidValue<T>()
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), -1);

    /// <summary>
    /// Works on ticks and ignores the kind: 15,000,000 ticks after the epoch give 1500.
    /// </summary>
    public static long GetMilisecondsSinceEpoch(DateTime dateTime) =>
        (dateTime.Ticks - EPOCH.Ticks) / TimeSpan.TicksPerMillisecond;

    public static DateTime FromMillisecondsSinceEpoch(long milliseconds) => EPOCH.AddMilliseconds(milliseconds);

    /// <summary>
    /// Only a boxed long or double counts; null, text or a boxed int gives the epoch itself.
    /// </summary>
    public static DateTime FromSecondsSinceEpoch(object? value) =>
        value switch
        {
            long seconds => EPOCH.AddSeconds(seconds),
            double seconds => EPOCH.AddSeconds(seconds),
            _ => EPOCH,
        };

    public static void Lock(ref SpinLock spinLock, Action function)
    {
        Lock(ref spinLock, () =>
        {
            // Returning a value makes this lambda bind to the generic overload; without it the
            // call would come back here.
            function();
            return true;
        });
    }

    public static T Lock<T>(ref SpinLock spinLock, Func<T> function)
    {
        bool taken = false;
        try
        {
            // Taken by reference, since locking a copy would guard nothing. The function must not
            // take the same lock again, as a SpinLock is not re-entrant.
            spinLock.Enter(ref taken);
            return function();
        }
        finally
        {
            if (taken)
                spinLock.Exit();
        }
    }

    /// <summary>After five seconds the callback decides for itself whether the wait is over.</summary>
    public static void OnTimeout<T>(
        TaskCompletionSource<T> completionSource,
        Action<TaskCompletionSource<T>> onTimeout,
        TimeProvider? time = null
    ) =>
        _ = Task.Delay(TimeSpan.FromSeconds(5), time ?? TimeProvider.System)
            .ContinueWith(_ => onTimeout(completionSource), TaskScheduler.Default);

    public static IEnumerable<IEnumerable<T>> Chunk<T>(IEnumerable<T> sequence, int chunkSize)
    {
        if (chunkSize < 1)
            throw new ArgumentException("chunkSize must be greater than 0.");
        // The last chunk may be shorter: five items by two give 2, 2 and 1.
        foreach (var chunk in sequence.Chunk(chunkSize))
            yield return chunk;
    }

    public static async Task<T?> AsTracked<T>(this Task<T?> task, ITracker tracker)
        where T : TrackedModel
    {
        var model = await task.ConfigureAwait(false);
        model?.Track(tracker);
        return model;
    }
}
