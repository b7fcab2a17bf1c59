using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Effects;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>The arena with all that flies, glows and grimaces in it.</summary>
sealed class ArenaEffects : IScene3D, IDisposable
{
    readonly Battle _battle;
    readonly BattleRing _ring;
    readonly VexoParticleSystem _particles = new();
    readonly Side[] _sides;

    public ArenaEffects(Battle battle, BattleRing ring)
    {
        (_battle, _ring) = (battle, ring);
        _sides = [new Side(this, isAI: false), new Side(this, isAI: true)];
    }

    /// <summary>After the ring has moved on.</summary>
    public void Step(float seconds)
    {
        foreach (var happening in _ring.Happened)
            Show(happening);
        foreach (var side in _sides)
            side.Step(seconds);
        _particles.Step(seconds);
    }

    /// <summary>The more a move costs, the more flies about.</summary>
    void Show(Happening happening)
    {
        var move = _battle.Data.CurrentAttacker?.CurrentMove;
        string weight =
            move == null || move.IsBasicCard ? ""
            : move.IsFinisherCard ? "Finisher"
            : "Special";
        var self = _sides[happening.Who];
        if (happening.Beat.Name == "land")
            self.Particles.Play("SpineLand" + weight);
        if (happening.Beat.Name != "hit")
            return;
        _particles.Play(
            weight == "" ? ParticleKind.Hit : Enum.Parse<ParticleKind>(weight),
            BattleRing.StruckAt(_ring.Performance.Duel.Performers[happening.Who])
        );
        _sides[1 - happening.Who].Suffer();
    }

    public void Prepare() => _ring.Prepare();

    public void Draw(View3D view)
    {
        _ring.Draw(view);
        view.Begin(_ring.Camera);
        _sides[0].DrawIdentifier();
        view.End();
        var area = view.Area;
        _particles.Draw(Shot.Of(_ring.Camera, area.Width, area.Height), new(area.Left, area.Top));
    }

    public void Dispose() => _ring.Dispose();

    /// <summary>One wrestler's face, glow, prop and status.</summary>
    sealed class Side
    {
        const float PainSeconds = 0.7f;
        const float FlareSeconds = 0.45f;
        const float StatusInterval = 0.05f;

        readonly ArenaEffects _effects;
        readonly PlayerData _participant;
        readonly Performer _performer;
        readonly CharacterAnimatorController _driver;
        readonly CharacterMaterialMod _material;
        readonly CharacterProps _props;
        float _pain;
        float _sinceStatus;

        public Side(ArenaEffects effects, bool isAI)
        {
            var battle = effects._battle;
            _effects = effects;
            _participant = battle.Data.GetParticipant(isAI);
            _performer = effects._ring.Performance.Duel.Performers[isAI ? 1 : 0];
            _driver = battle.Animation.GetDriver(_participant.Side);
            _material = new CharacterMaterialMod(() => battle.Context.Tuning.DisableCharacterGlowEffects);
            Particles = new CharacterParticleSystem(effects._particles, _performer);
            _props = new CharacterProps(_performer);
            _driver.Animator.EventReached += OnClipEvent;
            _driver.OnEffectsReset += _material.ResetEffects;
            _driver.OnEffectsReset += _props.HideAll;
            effects._ring.SetOutline(isAI, CharacterMaterialMod.OutlineOf(isAI, _participant.WrestlerTemplate.IsNFT));
        }

        public CharacterParticleSystem Particles { get; }

        public void Suffer() => _pain = PainSeconds;

        /// <summary>Landings are shown when one sees them, a moment after the rules know of them.</summary>
        void OnClipEvent(ClipEvent happened)
        {
            if (happened.Function != "SpineLand")
                Particles.Play(happened.Function);
            _material.Play(happened);
            _props.Play(happened);
        }

        public void Step(float seconds)
        {
            _pain -= seconds;
            ShowStatus(seconds);
            (_material.Mood, _material.Flare) = (Face(), Flare());
            _material.Step(seconds);
            _effects._ring.SetLook(_participant.IsAI, _material.Face, _material.Glow, _material.Shade);
        }

        ECharacterFaces Face() =>
            _participant.WrestlerTemplate.IsDead ? ECharacterFaces.Relaxed
            : _pain > 0 ? ECharacterFaces.Scared
            : _effects._battle.IsOver && _effects._battle.Data.Winner == _participant ? ECharacterFaces.Joy
            : IsSpecial ? ECharacterFaces.Rage
            : _driver.CurrentActionState == ActionState.Attack ? ECharacterFaces.Anger
            : ECharacterFaces.Idle;

        bool IsSpecial =>
            _driver is { CurrentActionState: ActionState.Attack, CurrentAnimationState: AnimationState.SpecialAction };

        /// <summary>Flares up as a special begins.</summary>
        EMoveType Flare() =>
            IsSpecial && _driver.Animator.Time <= FlareSeconds && _participant.CurrentMove is { } move
                ? move.MoveType
                : EMoveType.None;

        /// <summary>One effect is visible at a time: the one that has worked longest.</summary>
        void ShowStatus(float seconds)
        {
            string? shown = _material.ActedStatus
                ?? _participant
                    .StatusEffects.FirstOrDefault(effect => effect is { IsActive: true, VfxId: not "" })
                    ?.VfxId;
            uint? colour = shown == null ? null : StatusColours.Of(shown);
            uint? shimmer = colour ?? (_participant.WrestlerTemplate.IsNFT ? StatusColours.Ascended : null);
            _material.SetStatus(shimmer is { } rgb ? StatusColours.ToVector(rgb) : null);
            _sinceStatus += seconds;
            if (colour == null || _sinceStatus < StatusInterval)
                return;
            _sinceStatus = 0;
            _effects._particles.Play(
                ParticleKind.Status,
                _performer.Figure.HeadCentre + new Vector3(0, 0.1f, 0),
                colour
            );
        }

        /// <summary>A ring under the player's own wrestler, in the colour of the player's health.</summary>
        public void DrawIdentifier()
        {
            const int pieces = 28;
            const float height = 0.012f;
            if (
                _effects._battle
                is { IsOver: true }
                    or { Data.FightStarted: false }
                    or { Data.Winner: not null }
                    or { Data.CurrentAttacker.CurrentMove.IsFinisherCard: true }
            )
                return;
            float radius = 0.52f * _performer.Figure.Scale;
            var middle = _performer.Hips with { Y = _performer.Floor + height };
            var colour = new Color(70, 255, 130, 235);
            Vector3 At(int piece, float share)
            {
                var (sin, cos) = MathF.SinCos(piece * MathF.Tau / pieces);
                return middle + new Vector3(cos, 0, sin) * radius * share;
            }
            Rlgl.DisableBackfaceCulling();
            for (int piece = 0; piece < pieces; piece++)
            {
                Raylib.DrawTriangle3D(At(piece, 1), At(piece + 1, 1), At(piece, 0.84f), colour);
                Raylib.DrawTriangle3D(At(piece + 1, 1), At(piece + 1, 0.84f), At(piece, 0.84f), colour);
            }
            Rlgl.DrawRenderBatchActive();
            Rlgl.EnableBackfaceCulling();
        }
    }
}
