"""The sounds of doors, platforms, traps, explosives and finds: wood, stone and a little brass."""

import numpy as np

from blocks import (RATE, air, band, crossfade_loop, crumbs, curve, fade_early, mix, noise, ring, row, sample_count,
                    sample_times, swell, tap, wander, wrap_loop)
from effects import A4, A5, C5, C6, D5, D6, E5, E6, G4, G5, G6, PENTATONIC, effect
from foley import clink, crack, crunch, debris, dust, falling_tone, grind, pop, ratchet, stone, thump, uneven_row
from instruments import bell, kalimba, marimba, musicbox, ocarina, tick, woodblock
from loudness import blend, enrich
from voices import voice

SEMITONE_DOWN = 2 ** (-1 / 12)


# Things to use

@effect(variants=3, lufs=-13)
def SwitchTurns(rng, variant):
    """A lever tips over and comes to rest: wood, brass, and a small bell that says yes."""
    return blend((0, -6, ratchet(rng, 0.07, 30, 50, 1900)), (0.085, 0, woodblock(rng, (520, 560, 490)[variant])),
                 (0.087, -4, thump(290, 0.07)), (0.09, -11, bell(rng, (C6, D6, G5)[variant], 0.2)))


@effect(variants=3, lufs=-14)
def PlateDown(rng, variant):
    return blend((0, 0, woodblock(rng, (440, 470, 415)[variant])), (0, -9, grind(rng, 0.05)),
                 (0.035, -3, stone(rng, 560)))


@effect(variants=3, lufs=-17)
def PlateUp(rng, variant):
    return blend((0, -6, grind(rng, 0.09)), (0.09, 0, woodblock(rng, (590, 630, 555)[variant])))


def door(rng, start_rate, end_rate, stop_hz):
    """A door slides along its rack for two thirds of a second, and stops.

    The rack clicks `start_rate` times per second at first, and `end_rate` times at the end.
    """
    slide = grind(rng, 0.66, 280, 1500, 45) * curve(0.66, (0, 0), (0.06, 1), (0.6, 0.8), (0.66, 0))
    return blend((0, -2, slide), (0, -5, ratchet(rng, 0.62, start_rate, end_rate, 1250)),
                 (0.65, 0, woodblock(rng, stop_hz)), (0.65, -3, thump(stop_hz * 0.6, 0.1)))


@effect(lufs=-15)
def DoorOpens(rng, variant):
    return door(rng, 14, 30, 470)


@effect(lufs=-15)
def DoorCloses(rng, variant):
    return door(rng, 30, 16, 360)


@effect(variants=4, lufs=-13)
def Bouncer(rng, variant):
    """A big mushroom is pressed down, then springs back. Each variant has its own note."""
    hz, seconds = (G4, C5, A4, D5)[variant], 0.3
    phase = 2 * np.pi * np.cumsum(curve(seconds, (0, hz * 0.6), (0.05, hz * 0.55), (0.13, hz * 1.35),
                                        (seconds, hz))) / RATE
    skin = sum(level * np.sin(i * phase) for i, level in ((1, 1), (2, 0.7), (3, 0.4), (4, 0.15)))
    skin *= swell(seconds, 0.008, 0.34) * (1 + 0.3 * np.sin(2 * np.pi * 27 * sample_times(seconds)))
    return blend((0, 0, skin), (0, -1, woodblock(rng, hz * 1.5)), (0.06, -4, fade_early(marimba(rng, hz * 2), 0.4)),
                 (0.05, -12, air(rng, 0.2, (0, 600), (0.2, 2400))))


# Things that move

@effect(lufs=-20, loops=True)
def PlatformRolls(rng, variant):
    """Two small wheels on a rail; one of them needs oil."""
    wheels = uneven_row(rng, 0.15, [700, 610] * 32, lambda hz: woodblock(rng, hz))
    squeaks = uneven_row(rng, 1.2, [620] * 8, lambda hz: voice(
        rng, 0.22, [(0, hz), (0.12, hz * 1.13), (0.22, hz * 1.03)], [(0, 0.3), (0.22, 0.3)],
        [(0, 0), (0.1, 1), (0.22, 0)], softness=2.0))
    rail = crossfade_loop(grind(rng, 9.9, 600, 6000, 60), 9.6)
    return wrap_loop(blend((0, 0, rail), (0, -2, wheels), (0.4, -9, squeaks)), 9.6)


@effect(variants=3, lufs=-17)
def PlatformStops(rng, variant):
    return blend((0, 0, woodblock(rng, (560, 610, 520)[variant])), (0.01, -6, thump(290)),
                 (0.06, -9, woodblock(rng, (740, 790, 700)[variant])))


@effect(lufs=-18, loops=True)
def CartRolls(rng, variant):
    """Wooden wheels under something heavy."""
    wheels = row(0.2, [woodblock(rng, hz) for hz in (330, 370, 345) * 2])
    return wrap_loop(blend((0, 0, crossfade_loop(grind(rng, 1.5, 450, 2400, 35), 1.2)), (0, -1, wheels)), 1.2)


@effect(lufs=-18, loops=True)
def BallRolls(rng, variant):
    """A ball or a log, which is hollow and not quite round."""
    unevenness = 0.6 + 0.4 * np.sin(2 * np.pi * sample_times(1.5) / 0.5)
    return crossfade_loop(blend((0, 0, band(noise(rng, 1.5), 250, 700) * unevenness),
                                (0, 0, grind(rng, 1.5, 900, 2800, 90) * unevenness)), 1.0)


@effect(lufs=-19, loops=True)
def BeltRuns(rng, variant):
    """The links of a belt run over wheels."""
    links = uneven_row(rng, 0.125, [820, 760] * 32, lambda hz: woodblock(rng, hz))
    return wrap_loop(blend((0, 0, links), (0, -4, crossfade_loop(grind(rng, 8.3, 600, 6000, 50), 8.0))), 8.0)


@effect(variants=3, lufs=-16)
def StonesJoin(rng, variant):
    """A platform forms in one second: stones float in, and knock together."""
    glow = row(0.16, [kalimba(rng, hz) for hz in PENTATONIC[variant:variant + 5]], 1.15)
    return blend((0, -6, glow), (0, -9, air(rng, 1.0, (0, 500), (1.0, 1500), top=0.9)),
                 (0.97, 0, row(0.045, [stone(rng, 860), stone(rng, 1020)], 0.8)))


@effect(variants=3, lufs=-17)
def StonesPart(rng, variant):
    """Three notes warn that a platform will drift apart. Pelko has a second to get off."""
    warning = row(0.24, [kalimba(rng, hz, 0.15) for hz in ((A5, G5, E5), (C6, A5, G5), (G5, E5, D5))[variant]], 0.85)
    return blend((0, 0, warning), (0.72, -5, stone(rng, 700)), (0.72, -7, air(rng, 0.6, (0, 1500), (0.6, 450))))


# Traps, explosives, and things that fall

@effect(variants=3, lufs=-13)
def SpikesOut(rng, variant):
    """The spikes rattle for 0.2 s, then shoot out."""
    rush = air(rng, 0.14, (0, 1100), (0.05, 3200), (0.14, 2600), top=0.1)
    tips = ring(tap(0.0001), [(hz * rng.normal(1, 0.01), 0.12, 1) for hz in (1320, 1980, 2790, 4700, 7300, 9600)])
    return blend((0, -3, ratchet(rng, 0.17, 28, 55, 1500)), (0.2, 0, rush),
                 (0.2, -2, woodblock(rng, (560, 600, 520)[variant])), (0.202, -8, tips))


@effect(variants=3, lufs=-19)
def SpikesIn(rng, variant):
    return blend((0, 0, air(rng, 0.2, (0, 2200), (0.2, 700), top=0.15)),
                 (0.17, -1, woodblock(rng, (400, 430, 375)[variant])))


@effect(variants=3, lufs=-14)
def TileCracks(rng, variant):
    """For 0.7 s, the tile cracks more and more; then it falls to pieces."""
    cracks = mix(*((start + rng.normal(0, 0.012), 0.4 + 0.86 * start, mix(
        (0, 1, crunch(rng, 1, 0.7)), (0, 0.7, stone(rng, rng.uniform(560, 900)))))
                   for start in (0.0, 0.15, 0.28, 0.38, 0.46, 0.52, 0.56, 0.6)))
    fall = mix((0, 1, crunch(rng, 3, 0.6)), (0, 0.8, thump(260, 0.12)))
    return blend((0, -4, cracks), (0.07, -9, debris(rng, 0.63, 220)[::-1]), (0.7, 0, fall),
                 (0.72, -7, debris(rng, 0.45, 420)))


@effect(variants=3, lufs=-15)
def BuriedShakes(rng, variant):
    """For a second, something heavy comes loose in the earth; then it falls."""
    knocks = row(0.083, [woodblock(rng, hz * rng.normal(1, 0.02)) for hz in (350, 420) * 6], 1.07, rng)
    rub = grind(rng, 1.0, 300, 1200, 60) * curve(1.0, (0, 0.2), (0.95, 1), (1.0, 0))
    return blend((0, 0, knocks), (0, -5, debris(rng, 1.0, 330)[::-1]), (0, -8, rub))


@effect(variants=3, lufs=-12)
def HeavyLands(rng, variant):
    """Something heavy lands, such as a crate. It should sound heavy, not alarming."""
    hz = (300, 330, 275)[variant]
    earth = grind(rng, 0.1, 400, 2000, 150) * swell(0.1, 0.003, 0.13)
    landing = blend((0, -2, thump(hz * 0.8, 0.13)), (0, 0, woodblock(rng, hz * 1.25)), (0.004, -3, earth),
                    (0.04, -10, debris(rng, 0.35, 420)))
    return enrich(landing, (0, 0.42, falling_tone((108, 115, 101)[variant], 46, 0.35)), (0, 0.35, crack(rng, 0.05)),
                  (0.01, 0.12, dust(rng, 0.4)))


@effect(variants=3, lufs=-20)
def LightLands(rng, variant):
    """Something light lands, such as a bone. It does no harm, so the sound is soft."""
    hz = (410, 455, 375)[variant]
    earth = grind(rng, 0.07, 500, 2200, 170) * swell(0.07, 0.002, 0.09)
    return blend((0, -3, thump(hz * 0.7, 0.09)), (0, 0, woodblock(rng, hz * 1.2)), (0.004, -4, earth),
                 (0.09 + 0.02 * variant, -9, woodblock(rng, hz * 1.35)), (0.03, -14, debris(rng, 0.25, 520)))


@effect(lufs=-18, loops=True)
def FuseBurns(rng, variant):
    """The fuse of dynamite fizzes, and ticks each second with the countdown above the dynamite."""
    fizz = crumbs(rng, np.full(sample_count(2.3), 420.0), 1800, 11000, 0.002, 0.0001)[:sample_count(2.3)]
    hiss = band(noise(rng, 2.3), 2200, 12000) * np.abs(wander(rng, 2.3, 25, 0.5))
    ticks = row(1.0, [mix((0, 1, tick(rng, hz * 2)), (0, 0.5, woodblock(rng, hz))) for hz in (880, 740)], 0.8)
    return wrap_loop(blend((0, -5, crossfade_loop(fizz, 2.0)), (0, -7, crossfade_loop(hiss, 2.0)),
                           (0, 0, ticks)), 2.0)


@effect(variants=3, lufs=-10, echo=0.3)
def Explosion(rng, variant):
    """A big cheerful boom: a drum, a cloud of earth, then planks and crumbs come down."""
    boom = ring(tap(0.002), [(hz * (1, 1.08, 0.94)[variant], 0.34, level)
                             for hz, level in ((165, 0.8), (238, 1), (355, 0.8), (540, 0.5))])
    cloud = air(rng, 0.75, (0, 1600), (0.12, 900), (0.75, 380), top=0.02, octaves=0.75) \
        * np.abs(wander(rng, 0.75, 60, 0.5)) * swell(0.75, 0.006, 1.1)
    planks = mix(*((rng.uniform(0, 0.55), rng.uniform(0.4, 1), woodblock(rng, rng.uniform(420, 900)))
                   for _ in range(6)))
    blast = blend((0, -2, boom), (0, 0, cloud), (0.3, -9, planks), (0.12, -9, debris(rng, 0.9, 600, 500, 5000)))
    return enrich(blast, (0, 0.85, falling_tone((110, 118, 103)[variant], 42, 0.7)), (0, 0.9, crack(rng)),
                  (0.02, 0.15, dust(rng, 0.9)))


@effect(variants=2, lufs=-12)
def RocketStarts(rng, variant):
    """A match is struck, and a moment later the rocket is off."""
    match = crumbs(rng, curve(0.2, (0, 900), (0.2, 200)), 2000, 11000, 0.002, 0.0001)
    whistle = voice(rng, 0.8, [(0, 300), (0.8, 980)], [(0, 0.2), (0.8, 0.5)], [(0, 0), (0.1, 1), (0.8, 0)],
                    breath=0.3, softness=1.8)
    flight = air(rng, 0.8, (0, 420), (0.2, 900), (0.8, (2400, 2700)[variant]), top=0.1, octaves=0.55)
    return blend((0, -8, match), (0.16, -1, pop(300, 0.1)), (0.17, 0, flight), (0.17, -8, whistle))


# Things to find

@effect(variants=6, lufs=-13)
def Gold(rng, variant):
    """A small lump, which rings like a thumb piano. The notes of the variants sound good in any order."""
    hz = (G5, A5, C6, D6, E6, G6)[variant]
    lump = blend((0, 0, fade_early(kalimba(rng, hz, 0.5), 1.1)), (0.06, -5, fade_early(bell(rng, hz), 0.9)))
    return enrich(lump, (0, 0.35, clink(rng, hz)), (0.055, 0.25, clink(rng, hz)))


@effect(variants=3, lufs=-12)
def OldPiece(rng, variant):
    """A piece of an old toy: it is wound up, and for a moment it remembers the tune."""
    start, top, harmony = ((G5, C6, E5), (A5, D6, A4), (E5, E6, C5))[variant]
    tune = mix((0, 0.8, musicbox(rng, start, 0.1)), (0.11, 0.7, musicbox(rng, start * SEMITONE_DOWN, 0.1)),
               (0.22, 1, musicbox(rng, start, 0.24)), (0.46, 1, musicbox(rng, top, 0.5)),
               (0.46, 0.5, musicbox(rng, harmony, 0.5)))
    return blend((0, -6, ratchet(rng, 0.24, 18, 34, 2100)), (0.26, 0, tune))


@effect(lufs=-14, room="cave")
def SecretOpens(rng, variant):
    """A wall turns out to be false, with something behind it."""
    run = row(0.09, [kalimba(rng, hz) for hz in PENTATONIC[1:9]], 1.06)
    return blend((0, -11, air(rng, 1.0, (0, 450), (1.0, 1800))), (0.05, 0, run),
                 (0.85, -6, fade_early(bell(rng, E6), 0.9)))


@effect(lufs=-17, room="garden")
def HomeNear(rng, variant):
    """The way home is near: somebody whistles."""
    return mix((0, 0.8, ocarina(rng, G5, 0.11)), (0.14, 0.7, ocarina(rng, G5 * SEMITONE_DOWN, 0.11)),
               (0.28, 1, ocarina(rng, G5, 0.24)), (0.56, 0.9, ocarina(rng, C6, 0.34)))
