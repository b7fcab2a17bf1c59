using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tutorial.Widgets;

/// <summary>Where on the canvas a coach stands, and the words beside them.</summary>
/// <param name="Side">The edge that the coach comes from.</param>
/// <param name="IsStanding">On the lower edge, half a body tall; elsewhere it is a picture in a frame.</param>
readonly record struct CoachPlace(Side Side, bool IsStanding, SKRect Person, SKRect Words)
{
    const float Margin = 60;

    /// <summary>Room for arms, which aren't always spread.</summary>
    const float Air = 110;

    /// <summary>Reaches below the edge: only half a body is seen.</summary>
    static readonly SKSize _person = new(700, 980);
    const float Seen = 850;

    static readonly SKSize _portrait = new(430, 430);
    static readonly SKSize _words = new(930, 300);

    /// <summary>The speaker's name stands on the upper edge of the words.</summary>
    const float NameTag = 46;

    /// <summary>The anchor's place, or the one across if something lit would be covered there.</summary>
    public static CoachPlace Find(EAnchorType anchor, IReadOnlyCollection<SKRect> lit)
    {
        var side = anchor switch
        {
            EAnchorType.TopLeftAnchor or EAnchorType.MiddleLeftAnchor or EAnchorType.BottomLeftAnchor => Side.Start,
            EAnchorType.TopRightAnchor or EAnchorType.MiddleRightAnchor or EAnchorType.BottomRightAnchor => Side.End,
            _ => Side.Middle,
        };
        var height = anchor switch
        {
            EAnchorType.TopLeftAnchor or EAnchorType.TopCenterAnchor or EAnchorType.TopRightAnchor => Side.Start,
            EAnchorType.BottomLeftAnchor or EAnchorType.BottomCenterAnchor or EAnchorType.BottomRightAnchor => Side.End,
            _ => Side.Middle,
        };
        Side[] sides = [side, side == Side.End ? Side.Start : Side.End];
        var places = sides.SelectMany(one => At(one, height)).ToArray();
        return places.Where(place => !place.Covers(lit)).Append(places[0]).First();
    }

    public bool Covers(IEnumerable<SKRect> lit)
    {
        var (body, words) = (SKRect.Inflate(Person, IsStanding ? -Air : 0, 0), Words);
        return lit.Any(one => one.IntersectsWith(body) || one.IntersectsWith(words));
    }

    /// <summary>The words hang beside the head, or else lower, or higher.</summary>
    static IEnumerable<CoachPlace> At(Side side, Side height)
    {
        bool isStanding = height == Side.End;
        var size = isStanding ? _person : _portrait;
        float margin = isStanding ? 0 : Margin;
        float overlap = isStanding ? Air : 0;
        float left = side switch
        {
            Side.Start => margin,
            Side.End => Stage.Canvas.Width - margin - size.Width,
            _ => (Stage.Canvas.Width - size.Width - _words.Width + overlap) / 2,
        };
        float top = height switch
        {
            Side.Start => Margin,
            Side.End => Stage.Canvas.Height - Seen,
            _ => (Stage.Canvas.Height - size.Height) / 2,
        };
        var person = SKRect.Create(new(left, top), size);
        float beside = side == Side.End ? person.Left + overlap - _words.Width : person.Right - overlap;
        foreach (float lower in new[] { 0, _words.Height * 1.1f, -_words.Height * 0.9f })
        {
            float below = Math.Max(NameTag, top + Margin + lower);
            yield return new(side, isStanding, person, SKRect.Create(new(beside, below), _words));
        }
    }

    /// <summary>How far down the words the coach's mouth is, from 0 to 1.</summary>
    public float Mouth => Math.Clamp((Person.Top + Person.Height * 0.28f - Words.Top) / Words.Height, 0.2f, 0.8f);
}
