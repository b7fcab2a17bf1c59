using VexoGame.BattleScene.Effects;
using VexoGame.BattleScene.Places;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.BattleScene.Arena;

/// <summary>One picture of the crowd.</summary>
/// <param name="Colours">Skin, hair and clothes; the shape is the body's.</param>
/// <param name="Held">Painted into the hands.</param>
sealed record Fan(BodyShape Body, WrestlerLook Colours, string Pose, Keepsake? Held);

/// <summary>Who comes to the fights.</summary>
static class Audience
{
    /// <summary>In a shirt and long trousers; boots up to the belt pass for them.</summary>
    static readonly WrestlerLook _shirt = new()
    {
        Muscle = 0.7f,
        Fat = 0.15f,
        Outfit = OutfitKind.Uniform,
        BootHeight = 0.98f,
    };

    static readonly WrestlerLook _bareArms = _shirt with { Outfit = OutfitKind.Bodysuit };
    static readonly WrestlerLook _womansShirt = _shirt with { Woman = true };
    static readonly WrestlerLook _womansTop = _bareArms with { Woman = true };

    static readonly BodyShape[] _anybody =
    [
        Body(_womansShirt, HairCut.Long, CostumePattern.Hoops),
        Body(_shirt, HairCut.Afro, CostumePattern.Star),
        Body(_bareArms, HairCut.Crop, hat: Headgear.Cap),
        Body(_shirt with { Fat = 0.7f }, HairCut.Bald, CostumePattern.Jacket, BeardCut.Full, Headgear.Glasses),
        Body(_womansTop, HairCut.Ponytail, CostumePattern.Star),
        Body(_shirt, HairCut.Quiff, CostumePattern.Jacket, BeardCut.Moustache),
        Body(_womansShirt, HairCut.Afro, CostumePattern.Jacket, hat: Headgear.Glasses),
        Body(_shirt with { Fat = 0.5f }, HairCut.Crop, CostumePattern.Hoops, BeardCut.Full),
        Body(_bareArms, HairCut.Dreadlocks, CostumePattern.Chevron),
        Body(_womansShirt, HairCut.Pigtails, CostumePattern.Chevron),
        Body(_bareArms with { Fat = 0.4f }, HairCut.Mohawk, CostumePattern.Jacket, BeardCut.Goatee),
        Body(_shirt with { Fat = 1 }, HairCut.Slick, CostumePattern.Star, BeardCut.Long, Headgear.Cap),
        Body(_shirt, HairCut.Slick, CostumePattern.Hoops, hat: Headgear.Glasses),
    ];

    static readonly BodyShape[] _togas =
    [
        Body(_bareArms, HairCut.Crop, hat: Headgear.Crown, hatColour: 0xE8B83A),
        Body(_womansTop, HairCut.Long, hat: Headgear.Veil, hatColour: 0xF0E8DC),
    ];

    static readonly BodyShape[] _helmets =
    [
        Body(
            _shirt with
            {
                Fat = 0.4f,
            },
            HairCut.Crop,
            CostumePattern.Hoops,
            BeardCut.Moustache,
            Headgear.HardHat,
            0xFFC53D
        ),
    ];

    static readonly BodyShape[] _athletes =
    [
        Body(_bareArms, HairCut.Afro, CostumePattern.Stripe, hat: Headgear.Headband, hatColour: 0xF2F2FA),
        _anybody[9],
    ];

    static readonly BodyShape[] _monsters =
    [
        Body(_shirt, HairCut.Bald, hat: Headgear.HornedMask, hatColour: 0xD81F1F),
        Body(_shirt, HairCut.Spikes, CostumePattern.Jacket, hat: Headgear.Paint, hatColour: 0x336B2E),
        Body(_shirt, HairCut.Bald, hat: Headgear.Mask, hatColour: 0xF5F5FF),
        Body(_womansShirt, HairCut.Long, CostumePattern.Jacket, hat: Headgear.TopHat, hatColour: 0x401A59),
        Body(_bareArms, HairCut.Bald, CostumePattern.Star, hat: Headgear.RayedMask, hatColour: 0xFF801A),
    ];

    static readonly (uint Skin, uint Hair)[] _faces =
    [
        (0xEDC2A3, 0xD19E47),
        (0x6B422E, 0x241A1A),
        (0xC78C66, 0x241A1A),
        (0xEDC2A3, 0xBFBFC7),
        (0xF2CDB4, 0xC2562A),
        (0x4A2C1E, 0x14100F),
        (0xD9A37C, 0x5A3420),
    ];

    static readonly (uint Skin, uint Hair)[] _ghouls =
    [
        (0xEDE4DC, 0x241A1A),
        (0x8CCC6B, 0x241A1A),
        (0xA8A0B8, 0xF0F0F5),
    ];

    static readonly (uint Cloth, uint Trim)[] _everyday =
    [
        (0xE6384D, 0xF2F2FA),
        (0x2E6FD0, 0xFFD23C),
        (0xF2F2F5, 0xD8344A),
        (0x2B2B36, 0x6FD3FF),
        (0xFFB42E, 0x5A2A8A),
        (0x3FA45C, 0xF5F0D8),
        (0x6B4A9E, 0xFFC0DC),
        (0x47617E, 0xE8E8E8),
        (0xF07A2E, 0x2B2B36),
        (0x8A5A34, 0xF0D9A8),
        (0x2FB5A8, 0xF2F2FA),
    ];

    static readonly uint[] _trousers = [0x29305A, 0x24222C, 0x6A6248, 0x3C5A80, 0x5A2E34];

    static readonly Party[] _parties =
    [
        new(Spectator.Standing, _anybody, _faces, _everyday)
        {
            Gestures =
            [
                ("armsup", null),
                ("cheer.boxer", null),
                ("cheer.technician", Keepsakes.Phone),
                ("cheer.acrobat", null),
                ("hero", null),
                ("cheer.clumsy", null),
                ("cheer.power", null),
                ("cheer.stern", null),
                ("cheer.sleepy", null),
                ("armsup", Keepsakes.Sign(3, 0xB08A3A, 0x7A1E2E)),
                ("cheer.dancer", null),
                ("armsup", null),
            ],
        },
        new(Spectator.Supporter, _anybody, _faces, [(0x7A3AE0, 0xFFC53D), (0x2BB8E8, 0xF4F1FF)])
        {
            Gestures =
            [
                ("cheer.technician", Keepsakes.FoamFinger),
                ("armsup", Keepsakes.Scarf),
                ("cheer.acrobat", null),
                ("armsup", Keepsakes.Sign(1, 0x28306A, 0xE0B03A)),
            ],
        },
        new(Spectator.Drinker, _anybody, _faces, [(0x26222C, 0xB02A3A), (0x3C4E6E, 0xE8E0D0), (0x6A3E22, 0xF0D9A8)])
        {
            Gestures = [("cheer.technician", Keepsakes.Mug), ("cheer.boxer", Keepsakes.Mug)],
        },
        new(Spectator.Fairgoer, _anybody, _faces, [(0xFFE9A8, 0xE6384D), (0x9FD8F0, 0xFFFFFF), (0xFFB6D0, 0x5A2A8A)])
        {
            Gestures = [("hero", Keepsakes.Balloon), ("cheer.technician", Keepsakes.CottonCandy)],
        },
        new(Spectator.Roman, _togas, _faces, [(0xF0E8DC, 0xC8962E), (0xF0E8DC, 0x9C1E2E), (0xB83A3A, 0xF0D080)])
        {
            Gestures = [("cheer.technician", Keepsakes.Flag), ("armsup", null), ("cheer.stern", null)],
        },
        new(Spectator.Seated, _anybody, _faces, _everyday)
        {
            Gestures =
            [
                ("seated", null),
                ("seatedclap", null),
                ("seatedcheer", null),
                ("seatedpoint", null),
                ("seatedpoint", Keepsakes.Phone),
            ],
        },
        new(Spectator.Worker, _helmets, _faces, [(0xFF7A1E, 0xFFF07A), (0x2E5A8A, 0xFFC53D)])
        {
            Gestures = [("seatedcheer", null), ("seatedpoint", Keepsakes.Mug), ("seatedclap", null)],
        },
        new(Spectator.Pupil, _athletes, _faces, [(0x2E6FD0, 0xFFFFFF), (0xD8344A, 0xFFFFFF)])
        {
            Gestures = [("seatedcheer", Keepsakes.Pompoms), ("seatedclap", null), ("seatedpoint", null)],
        },
        new(
            Spectator.Masked,
            _monsters,
            _ghouls,
            [(0x403F4C, 0xE0701E), (0x6A3A8A, 0x8CCC6B), (0x8A2A2A, 0x24222C), (0x3A5A3A, 0xC8C8D8)]
        )
        {
            Gestures = [("armsup", null), ("cheer.brute", null), ("cheer.acrobat", Keepsakes.Lantern)],
        },
    ];

    /// <summary>Everybody on the sheet.</summary>
    public static IReadOnlyList<Fan> Fans { get; } =
    [.. Crowd.Kinds.SelectMany(row => _parties.Single(party => party.Kind == row.Kind).Members())];

    /// <summary>A few shapes are enough for a crowd.</summary>
    public static IEnumerable<BodyShape> Bodies => Fans.Select(fan => fan.Body).Distinct();

    static BodyShape Body(
        WrestlerLook look,
        HairCut hair,
        CostumePattern pattern = CostumePattern.None,
        BeardCut beard = BeardCut.None,
        Headgear hat = Headgear.None,
        uint hatColour = 0x1E1A2A
    ) =>
        new(
            look with
            {
                Hair = hair,
                Pattern = pattern,
                Beard = beard,
                Headgear = hat,
                HeadgearColour = StatusColours.ToVector(hatColour),
            }
        );

    /// <summary>Some who belong together. Each list is gone through on its own, so that hardly two look alike.</summary>
    sealed record Party(
        Spectator Kind,
        BodyShape[] Bodies,
        (uint Skin, uint Hair)[] Faces,
        (uint Cloth, uint Trim)[] Clothes
    )
    {
        public required (string Pose, Keepsake? Held)[] Gestures { get; init; }

        public IEnumerable<Fan> Members()
        {
            var (first, count) = Crowd.PicturesOf(Kind);
            for (int number = first; number < first + count; number++)
            {
                var body = Bodies[number % Bodies.Length];
                var (skin, hair) = Faces[number % Faces.Length];
                var (cloth, trim) = Clothes[number % Clothes.Length];
                var (pose, held) = Gestures[number % Gestures.Length];
                var colours = body.Look with
                {
                    Skin = StatusColours.ToVector(skin),
                    HairColour = StatusColours.ToVector(hair),
                    Colour = StatusColours.ToVector(cloth),
                    Trim = StatusColours.ToVector(trim),
                    BootColour = StatusColours.ToVector(_trousers[number % _trousers.Length]),
                };
                yield return new(body, colours, pose, held);
            }
        }
    }
}
