using VexoGame.Commands;

return await Command.Run(
    args,
    [
        new("play", "[SECONDS FILE.png]", "opens the game; so does no command at all", Play.Run),
        new("shot", "NAME FILE.png [WxH]", "draws one page or piece; 'shot all FOLDER' draws every one", Shot.Run),
        new(
            "simulate",
            "A B [FIGHTS [LEVEL [RANK]]]",
            "lets two wrestlers fight it out; 'simulate all' compares everybody",
            Simulate.Run
        ),
        new("check-content", "", "names everything wrong in the content folder", CheckContent.Run),
        new("bench", "[WxH]", "measures how long frames take", Bench.Run),
        new("bench-actions", "", "measures how long a game action takes with the backend", BenchActions.Run),
        new("cast", "FILE.png [WRESTLER...]", "draws the wrestlers side by side", Figures.DrawCast),
        new("strip", "CLIP FILE.png [A B]", "draws a move as a film strip", Figures.DrawStrip),
    ]
);
