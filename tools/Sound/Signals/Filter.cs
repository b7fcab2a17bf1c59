/*
 * Splits a signal sample by sample: Set turns cutoff and q into coefficients, and needs calling
 * before Run, which carries two state values along.
 */
namespace VexoGame.Sound.Signals;

/// <summary>A resonant second-order filter that stays stable while its cutoff moves.</summary>
public sealed class Filter
{
    double _a1;
    double _a2;
    double _a3;
    double _damping;
    double _first;
    double _second;

    public double Low { get; private set; }
    public double Band { get; private set; }
    public double High { get; private set; }

    public Filter Set(double hz, double q)
    {
        // The tangent runs off to infinity at half the Rate, so the cutoff stops at 21600 Hz.
        double g = Math.Tan(Math.PI * Math.Clamp(hz, 5, Rate * 0.45) / Rate);
        _damping = 1 / q;
        _a1 = 1 / (1 + g * (g + _damping));
        _a2 = g * _a1;
        _a3 = g * _a2;
        return this;
    }

    public Filter Run(double sample)
    {
        double rest = sample - _second;
        double band = _a1 * _first + _a2 * rest;
        double low = _second + _a2 * _first + _a3 * rest;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
        Low = low;
        // Takes out the peak's gain of q, so Low, Band and High add up to the input.
        Band = band * _damping;
        High = sample - _damping * band - low;
        return this;
    }
}
