using System.Numerics;
using VexoGame.Base;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Ring;

/// <summary>
/// Where the two wrestlers stand: always on one tile, face to face. Moves push, pull and turn the pair; a way that the
/// ring doesn't have leaves both where they are.
/// </summary>
public sealed class RingTileController(IRandom random, float ringWidth, Action<string>? log = null)
{
    /// <summary>Metres across the canvas, in every arena.</summary>
    public const float ArenaWidth = 6.1f;

    /// <summary>Metres from the canvas down to the hall's floor.</summary>
    public const float Drop = 1.3f;

    // Drawn from 0 to 2, so the last of each is never forced.
    static readonly ESpotType[] _centerSpots = [ESpotType.Left, ESpotType.Right, ESpotType.Top, ESpotType.Bottom];
    static readonly ETileType[] _ropesTiles = [ETileType.Left, ETileType.Right, ETileType.Top, ETileType.Bottom];
    static readonly ETileType[] _cornerTiles =
    [
        ETileType.CornerTopLeft,
        ETileType.CornerTopRight,
        ETileType.CornerBottomLeft,
        ETileType.CornerBottomRight,
    ];

    ETileType _tile = ETileType.Center;
    ESpotType _playerSpot = ESpotType.Left;
    bool _wasOutside;

    /// <summary>The ropes behind the pair, each time the wrestlers are placed.</summary>
    public event Action<ERingAnimationState>? OnRopesSideChanged;

    /// <summary>Wrestlers have to stand on their spots now, facing each other; None means both.</summary>
    public event Action<WrestlerType>? OnWrestlersPlaced;

    /// <summary>Whether driving or throwing somebody into the ropes leads over them; otherwise they hold.</summary>
    public bool HasWaysOut { get; set; }

    public ETileType Tile => _tile;

    public ESpotType GetWrestlerSpot(WrestlerType side) =>
        side == WrestlerType.Player ? _playerSpot : RingPlan.Opposite(_playerSpot);

    /// <summary>A wrestler's place on the canvas, in metres from the middle of the ring.</summary>
    public Vector3 GetStandingPoint(WrestlerType side) => RingPlan.Point(_tile, GetWrestlerSpot(side), ringWidth);

    public bool IsOnCenter => _tile == ETileType.Center;

    /// <summary>Beyond the ropes, on the hall's floor.</summary>
    public bool IsOutside => RingPlan.IsOutside(_tile);

    /// <summary>Has the foe trapped in a corner.</summary>
    public bool IsOnCorner(WrestlerType side) => GetSpotMoveType(side) == ESpotMoveType.Corner;

    public bool IsOnInvertedCorner(WrestlerType side) => GetSpotMoveType(side) == ESpotMoveType.InvertedCorner;

    /// <summary>On the inner spot of an edge tile, with the other wrestler against the ropes.</summary>
    public bool IsOnRopes(WrestlerType side) => GetSpotMoveType(side) == ESpotMoveType.Ropes;

    public bool IsOnInvertedRopes(WrestlerType side) => GetSpotMoveType(side) == ESpotMoveType.InvertedRopes;

    public ESpotMoveType GetSpotMoveType(WrestlerType side)
    {
        bool standsInside = GetWrestlerSpot(side) != RingPlan.OuterSpot(_tile);
        return RingPlan.IsCorner(_tile) ? (standsInside ? ESpotMoveType.Corner : ESpotMoveType.InvertedCorner)
            : RingPlan.IsRopes(_tile) ? (standsInside ? ESpotMoveType.Ropes : ESpotMoveType.InvertedRopes)
            : IsOutside ? ESpotMoveType.Outside
            : ESpotMoveType.Center;
    }

    public ActionClipType DefineAttackerClipType(WrestlerType side) =>
        GetSpotMoveType(side) switch
        {
            ESpotMoveType.Corner => ActionClipType.Corner,
            ESpotMoveType.Ropes => ActionClipType.Ropes,
            _ => ActionClipType.Default,
        };

    /// <summary>
    /// Brings the pair to where a move has to be done, and places both. Out on the floor there is only room for everyday
    /// moves, and for none that begins by shifting them.
    /// </summary>
    public void PlaceFor(WrestlerType attacker, MoveTemplate move)
    {
        var place = DefineAttackerClipType(attacker);
        var position = move.MoveData.GetPositionOnExecute(place);
        bool needsRing = !move.IsBasicCard || GetMoveEffect(place, move, AnimationType.Default) != EMoveEffect.NoEffect;
        UpdateWrestlersPositions(
            attacker,
            IsOutside && needsRing && position == EMovePositionType.None ? EMovePositionType.ForceCenter : position
        );
    }

    /// <summary>
    /// Opens the way over the ropes for a move that is about to hit, or closes it: only some moves lead there, from the
    /// ropes, and one in a fight.
    /// </summary>
    public bool ChooseWayOut(WrestlerType attacker, MoveTemplate move) =>
        HasWaysOut =
            !_wasOutside
            && GetMoveEffect(ActionClipType.Default, move, AnimationType.Hit) switch
            {
                EMoveEffect.Push => IsOnRopes(attacker),
                EMoveEffect.Pull => IsOnInvertedRopes(attacker),
                _ => false,
            }
            && move.MoveClip.AttackClipData.TryGetClip(AnimationType.Hit, ActionClipType.Ropes, out _);

    public void UpdateWrestlersPositions(WrestlerType attacker, EMovePositionType position)
    {
        switch (position)
        {
            case EMovePositionType.ForceCenter:
                SetWrestlersToCenter(attacker);
                break;
            case EMovePositionType.ForceRopes:
                SetWrestlerToRopes(attacker);
                break;
            case EMovePositionType.ForceRopesInverted:
                SetWrestlerToRopesInverted(attacker);
                break;
            case EMovePositionType.ForceCorner:
                SetWrestlerToCorner(attacker);
                break;
            case EMovePositionType.ForceCornerInverted:
                SetWrestlerToCornerInverted(attacker);
                break;
        }
        UpdateWrestlersPositions();
    }

    public void SetWrestlersToCenter(WrestlerType side)
    {
        if (IsOnCenter)
            return;
        log?.Invoke("MoveEffect(Ringtile): Force Wrestler To Center");
        _tile = ETileType.Center;
        Put(side, _centerSpots[random.Next(0, _centerSpots.Length - 1)]);
    }

    public void SetWrestlerToRopes(WrestlerType side) => Force(side, IsOnRopes(side), _ropesTiles, outside: false);

    public void SetWrestlerToRopesInverted(WrestlerType side) =>
        Force(side, IsOnInvertedRopes(side), _ropesTiles, outside: true);

    public void SetWrestlerToCorner(WrestlerType side) => Force(side, IsOnCorner(side), _cornerTiles, outside: false);

    public void SetWrestlerToCornerInverted(WrestlerType side) =>
        Force(side, IsOnInvertedCorner(side), _cornerTiles, outside: true);

    public void UpdateWrestlersPositions()
    {
        log?.Invoke(
            $"<color=green>[Game-flow][Ring-tile] Player Spot: {_tile} {GetWrestlerSpot(WrestlerType.Player)}</color>"
        );
        log?.Invoke($"<color=green>[Game-flow][Ring-tile] AI Spot: {_tile} {GetWrestlerSpot(WrestlerType.AI)}</color>");
        OnRopesSideChanged?.Invoke(
            _tile switch
            {
                ETileType.Right => ERingAnimationState.Right,
                ETileType.Left => ERingAnimationState.Left,
                ETileType.Bottom => ERingAnimationState.Bottom,
                _ => ERingAnimationState.Top,
            }
        );
        OnWrestlersPlaced?.Invoke(WrestlerType.None);
    }

    public void UpdateWrestlerPosition(WrestlerType side) => OnWrestlersPlaced?.Invoke(side);

    /// <summary>
    /// Moves the pair as a part of a move does; the wrestlers take their new spots when they are placed next.
    /// </summary>
    public void ProcessMove(WrestlerType attacker, MoveTemplate move, AnimationType part) =>
        ProcessMove(attacker, GetMoveEffect(DefineAttackerClipType(attacker), move, part));

    /// <summary>Ropes and corners count only for a move that has a clip of its own there.</summary>
    public static EMoveEffect GetMoveEffect(ActionClipType place, MoveTemplate move, AnimationType part)
    {
        bool hasClip = move.MoveClip.AttackClipData.TryGetClip(AnimationType.Default, place, out _);
        return move.MoveData.GetMoveEffect(hasClip ? place : ActionClipType.Default, part);
    }

    public void ProcessMove(WrestlerType attacker, EMoveEffect effect)
    {
        switch (effect)
        {
            case EMoveEffect.Push or EMoveEffect.PushAndSwitch:
            case >= EMoveEffect.PushAndTurn45Left and <= EMoveEffect.PushAndTurn90Right:
                Push(attacker);
                break;
            case EMoveEffect.Pull or EMoveEffect.PullAndSwitch:
                Pull(attacker);
                break;
        }
        switch (effect)
        {
            case EMoveEffect.Switch or EMoveEffect.PushAndSwitch or EMoveEffect.PullAndSwitch:
                SwitchWrestlersPosition();
                break;
            case EMoveEffect.Turn45Left or EMoveEffect.PushAndTurn45Left:
                TurnWrestlersLeft45();
                break;
            case EMoveEffect.Turn90Left or EMoveEffect.PushAndTurn90Left:
                TurnWrestlersLeft90();
                break;
            case EMoveEffect.Turn45Right or EMoveEffect.PushAndTurn45Right:
                TurnWrestlersRight45();
                break;
            case EMoveEffect.Turn90Right or EMoveEffect.PushAndTurn90Right:
                TurnWrestlersRight90();
                break;
        }
    }

    public void SwitchWrestlersPosition() => _playerSpot = RingPlan.Opposite(_playerSpot);

    public void TurnWrestlersLeft45() => Turn(1);

    public void TurnWrestlersLeft90() => Turn(2);

    public void TurnWrestlersRight45() => Turn(-1);

    public void TurnWrestlersRight90() => Turn(-2);

    void Put(WrestlerType side, ESpotType spot) =>
        _playerSpot = side == WrestlerType.Player ? spot : RingPlan.Opposite(spot);

    void Force(WrestlerType side, bool isThere, ETileType[] tiles, bool outside)
    {
        if (!isThere)
            _tile = tiles[random.Next(0, tiles.Length - 1)];
        var outer = RingPlan.OuterSpot(_tile);
        Put(side, outside ? outer : RingPlan.Opposite(outer));
    }

    /// <summary>
    /// From the middle towards the foe's side, from there over the ropes; with the own back to the ropes, to the middle.
    /// </summary>
    void Push(WrestlerType attacker)
    {
        switch (GetSpotMoveType(attacker))
        {
            case ESpotMoveType.Center:
                _tile = RingPlan.TileTowards(RingPlan.Opposite(GetWrestlerSpot(attacker)));
                break;
            case ESpotMoveType.Ropes when HasWaysOut:
                GoOut();
                break;
            case ESpotMoveType.InvertedRopes or ESpotMoveType.InvertedCorner:
                _tile = ETileType.Center;
                break;
        }
    }

    void GoOut()
    {
        _tile = RingPlan.Beyond(_tile);
        _wasOutside = true;
        // There is only a narrow way along the ring, so they face each other lengthwise.
        _playerSpot = RingPlan.Turn(_playerSpot, 2);
        OnWrestlersPlaced?.Invoke(WrestlerType.None);
    }

    /// <summary>Towards the attacker's own side, who lets the foe past: the two change sides.</summary>
    void Pull(WrestlerType attacker)
    {
        switch (GetSpotMoveType(attacker))
        {
            case ESpotMoveType.Center:
                _tile = RingPlan.TileTowards(GetWrestlerSpot(attacker));
                break;
            case ESpotMoveType.Ropes or ESpotMoveType.Corner:
                _tile = ETileType.Center;
                break;
            case ESpotMoveType.InvertedRopes when HasWaysOut:
                GoOut();
                break;
            case ESpotMoveType.Outside:
                return;
        }
        SwitchWrestlersPosition();
    }

    void Turn(int steps)
    {
        if (IsOnCenter)
            _playerSpot = RingPlan.Turn(_playerSpot, steps);
    }
}
