"""Everyday sounds that many effects are made of."""

import numpy as np

from blocks import RATE, band, crumbs, curve, fade_early, mix, noise, ring, row, sample_times, swell, tap, wander
from instruments import kalimba, tick
from loudness import enrich


def thump(hz, seconds=0.08):
    """Something soft meets the ground. The upper tones are for phones, which can't play low ones."""
    return ring(tap(0.002), [(hz, seconds, 1), (hz * 1.53, seconds * 0.7, 0.7), (hz * 2.4, seconds * 0.5, 0.7),
                             (hz * 3.9, seconds * 0.35, 0.5)])


def falling_tone(high, low, seconds):
    """The ground gives way: a falling tone, more felt than heard."""
    pitch = curve(seconds, (0, high), (seconds * 0.25, (high * low) ** 0.5), (seconds, low))
    return np.sin(2 * np.pi * np.cumsum(pitch) / RATE) * swell(seconds, 0.004, seconds * 1.1)


def crack(rng, seconds=0.1):
    """A sharp crack, as of a whip."""
    return band(noise(rng, seconds * 1.2), 1500, 12000) * swell(seconds * 1.2, 0.001, seconds * 0.9)


def dust(rng, seconds, low=3000, high=11000, grains_per_second=60, peak_at=0.03):
    """Sand, dry earth or blades of grass: noise that is loudest after `peak_at` seconds."""
    return grind(rng, seconds, low, high, grains_per_second) \
        * curve(seconds, (0, 0), (peak_at, 1), (seconds * 0.5, 0.45), (seconds, 0))


def debris(rng, seconds, crumbs_per_second=190, low=700, high=3200):
    """Falling crumbs: more and more, up to `crumbs_per_second`, then fewer and softer."""
    density = curve(seconds, (0, crumbs_per_second * 0.3), (seconds * 0.25, crumbs_per_second),
                    (seconds, crumbs_per_second * 0.08))
    out = crumbs(rng, density, low, high, 0.006)
    return out * curve(len(out) / RATE, (0, 1), (seconds * 0.3, 1), (seconds, 0.2))[:len(out)]


def grind(rng, seconds, low=350, high=1900, grains_per_second=70):
    """Stone sliding on stone, or wood on wood."""
    return band(noise(rng, seconds), low, high) * np.abs(wander(rng, seconds, grains_per_second, 0.7))


def stone(rng, hz):
    """Two hewn blocks touch."""
    return ring(tap(0.0007), [(hz * rng.normal(1, 0.01), 0.10, 1), (hz * 1.47, 0.08, 0.7), (hz * 2.09, 0.06, 0.6),
                              (hz * 3.3, 0.035, 0.4)])


def plate(hz):
    """A piece of old armour, thin and dull."""
    return ring(tap(0.0006), [(hz, 0.16, 1), (hz * 1.5, 0.12, 0.5), (hz * 2.76, 0.07, 0.3), (hz * 0.5, 0.06, 0.6)])


def uneven_row(rng, gap, pitches, make):
    """Repeated steps or turns of a wheel. Each differs a little, so that they don't sound mechanical."""
    return row(gap, [rng.uniform(0.55, 1) * make(hz * rng.normal(1, 0.03)) for hz in pitches], rng=rng)


def crunch(rng, bites=2, brightness=1.0):
    """Teeth in a radish: short bursts of small breaks."""
    out = []
    for i in range(bites):
        seconds = rng.uniform(0.045, 0.07)
        density = curve(seconds, (0, 5200), (seconds * 0.3, 3500), (seconds, 300))
        out.append((i * rng.uniform(0.055, 0.075), 0.75 ** i,
                    crumbs(rng, density, 700 * brightness, 4200 * brightness, 0.0035)))
    return enrich(mix(*out), (0, 0.3, dust(rng, 0.06 * bites + 0.04, 3500, 12000, 300, 0.004)))


def pop(hz, seconds=0.09):
    """A cork pops out: the tone falls quickly, then rises a little."""
    pitch = curve(seconds, (0, hz * 1.5), (seconds * 0.3, hz * 0.9), (seconds, hz * 1.1))
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    tone = np.sin(phase) + 0.25 * np.sin(2 * phase) + 0.08 * np.sin(3 * phase)
    return tone * swell(seconds, 0.002, seconds * 1.3)


def ratchet(rng, seconds, start_rate, end_rate, hz):
    """Teeth clicking past, from `start_rate` to `end_rate` per second."""
    clicks, start = [], 0.0
    while start < seconds:
        clicks.append((start, rng.uniform(0.7, 1), tick(rng, hz)))
        start += 1 / (start_rate + (end_rate - start_rate) * start / seconds)
    return mix(*clicks)


def clink(rng, hz, stretch=1.0):
    """Metallic overtones. Added to a wooden note, they make it sound like gold."""
    modes = ((2.4, 0.12, 0.7), (3.9, 0.10, 1), (5.6, 0.08, 0.9), (7.7, 0.06, 0.8), (9.9, 0.045, 0.6))
    return ring(tap(0.00008), [(hz * multiple * rng.normal(1, 0.002), seconds * stretch, level)
                               for multiple, seconds, level in modes if hz * multiple < 14000])


def coin(rng, hz):
    """A small lump of gold falls onto others."""
    return enrich(fade_early(kalimba(rng, hz), 0.3), (0, 0.4, clink(rng, hz if hz > 900 else hz * 2, 0.7)))


def purr(rng, seconds, hz):
    """A small, contented machine."""
    return band(noise(rng, seconds), 180, 620) * (1 + 0.7 * np.sin(2 * np.pi * hz * sample_times(seconds)))
