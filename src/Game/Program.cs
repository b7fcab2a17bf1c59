using VexoGame.Commands;

return await Command.Run(
    args,
    [
        new("play", "[SECONDS FILE.png]", "opens the game, as it does without any command", Play.Run),
        new("debug", "[SECONDS FILE.png]", "opens the game for testers, with a separate player", Play.Debug),
        new(
            "shot",
            "NAME FILE.png [WxH] [LANGUAGE]",
            "draws one page or piece; 'shot all FOLDER' draws every one",
            Shot.Run
        ),
        new(
            "simulate",
            "A B [FIGHTS [LEVEL [RANK]]]",
            "shows who wins a thousand fights; without names, it tells more",
            Simulate.Run
        ),
        new("bench", "[WxH]", "measures how long frames and fights take", Bench.Run),
        new("bench-actions", "", "measures how long a game action takes with the backend", BenchActions.Run),
        new("bench-pages", "[PAGE...]", "measures how long pages take to open", BenchPages.Run),
        new(
            "check-content",
            "[translations]",
            "names everything wrong in the content folder, or texts to translate",
            CheckContent.Run
        ),
        new("bake", "", "draws all portraits ahead of time", Figures.Bake),
        new("cast", "FILE.png [WRESTLER...]", "draws the wrestlers side by side", Figures.DrawCast),
        new("check-clips", "[CLIP...]", "measures how moves look, on three pairs of bodies", Figures.CheckClips),
        new("fight", "A B [FOLDER [EVERY [FROM]]]", "plays wrestler A against B, or takes pictures of it", Fight.Run),
        new("talk", "CUTSCENE [FOLDER [EVERY]]", "shows what is said before or after a battle", Talk.Run),
        new("film", "A B [FILE.png ...]", "shows a fight that plays itself", Film.Run),
        new("places", "FILE.png [SECONDS [SCENE...]]", "draws one frame of a fight in every arena", PlaceSheet.Run),
        new("moves", "WRESTLER FILE.png", "draws the pictures on the cards of all moves", Figures.DrawMoves),
        new("rehearse", "CLIP [A B]", "opens a window to try a move while you write it", Rehearse.Run),
        new("strip", "CLIP FILE.png [A B]", "draws a move as a film strip", Figures.DrawStrip),
        new("icon", "FILE.ico", "draws the program's icon from the logo", IconFile.Run),
    ]
);
