// The game's singletons and its loop belong to one thread, so one journey runs at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

// A test that fails shows the game's log.
[assembly: CaptureConsole]
