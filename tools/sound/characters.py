"""The voices of the characters, in different moods. Nobody says words."""

import numpy as np

from blocks import mix, row, sample_count
from effects import effect
from foley import thump
from instruments import ocarina
from loudness import blend
from voices import bark, cry, mutter, pant, sniff, whine, yap


def aldwen(rng, syllables, intonation, syllable_seconds, pitch=142):
    """An old badger in a blue scarf: low, slow and kind."""
    return mutter(rng, syllables, pitch, intonation, head_size=1.55, syllable_seconds=syllable_seconds,
                  roughness=0.35, breath=0.14)


def brinna(rng, syllables, intonation, syllable_seconds, pitch=340):
    """A cat who knows more than she says."""
    return mutter(rng, syllables, pitch, intonation, head_size=1.05, syllable_seconds=syllable_seconds, breath=0.1,
                  softness=1.5)


@effect(variants=3, lufs=-15)
def AldwenNormal(rng, variant):
    return aldwen(rng, 3 + variant % 2, (1, 1.08, 0.92), 0.15)


@effect(variants=3, lufs=-15)
def AldwenHappy(rng, variant):
    return aldwen(rng, 4 + variant % 2, (1, 1.3, 1.15, 1.4), 0.12, 160)


@effect(variants=3, lufs=-16)
def AldwenSad(rng, variant):
    return aldwen(rng, 2 + variant % 2, (1, 0.9, 0.72), 0.24, 138)


@effect(variants=3, lufs=-15)
def AldwenWonder(rng, variant):
    return aldwen(rng, 2 + variant % 2, (0.9, 1.0, 1.55), 0.19, 146)


@effect(variants=3, lufs=-15)
def BrinnaNormal(rng, variant):
    return brinna(rng, 2 + variant % 2, (1, 1.15, 0.95), 0.16)


@effect(variants=3, lufs=-15)
def BrinnaHappy(rng, variant):
    return brinna(rng, 3 + variant % 2, (1, 1.35, 1.2, 1.5), 0.13, 370)


@effect(variants=3, lufs=-16)
def BrinnaSad(rng, variant):
    return brinna(rng, 2, (1.05, 0.75), 0.3, 330)


@effect(variants=3, lufs=-15)
def BrinnaWonder(rng, variant):
    return brinna(rng, 2, (0.85, 1.6), 0.2, 340)


@effect(variants=5, lufs=-16)
def PelkoCalm(rng, variant):
    """Small sounds of a contented dog."""
    return (mutter(rng, 2, 430, (1, 0.9), 0.95, 0.14, softness=1.6),
            cry(rng, 0.32, 420, 480, 360, softness=1.7, openness=0.4),
            pant(rng, 3, 0.2),
            blend((0, 0, sniff(rng, 0.1)), (0.2, -2, cry(rng, 0.4, 400, 380, 300, breath=0.6, softness=1.6,
                                                         openness=0.4))),
            mutter(rng, 3, 450, (1, 1.12, 0.95), 0.95, 0.12, softness=1.6))[variant]


@effect(variants=5, lufs=-13)
def PelkoHappy(rng, variant):
    return (yap(rng, 840),
            row(0.17, [yap(rng, 760), yap(rng, 900)], 1.1),
            mix((0, 1, bark(rng, 590)), (0.24, 0.5, pant(rng, 3))),
            mutter(rng, 3, 620, (1, 1.25, 1.5), 0.9, 0.1, softness=1.2),
            row(0.15, [yap(rng, 700), yap(rng, 800), yap(rng, 920)], 1.1))[variant]


@effect(variants=5, lufs=-16)
def PelkoSad(rng, variant):
    return (whine(rng, 0.45),
            whine(rng, 0.6, 820, 0.62),
            row(0.32, [whine(rng, 0.28, 700), whine(rng, 0.45, 760, 0.66)], 1.2),
            mutter(rng, 2, 520, (1, 0.72), 0.95, 0.24, softness=1.9),
            blend((0, -5, sniff(rng, 0.09)), (0.14, 0, whine(rng, 0.5, 680, 0.7))))[variant]


@effect(variants=5, lufs=-16)
def PelkoSniff(rng, variant):
    """All kinds of sniffs: short, curious, long, at something funny, and a sneeze."""
    two_sniffs = row(0.13, [sniff(rng), sniff(rng)], 0.8)
    sneeze = blend((0, 0, cry(rng, 0.2, 620, 900, 420, breath=0.6)), (0, -8, thump(380, 0.05)))
    return (two_sniffs,
            row(0.12, [sniff(rng), sniff(rng), sniff(rng, 0.1)], 1.1),
            sniff(rng, 0.28),
            blend((0, 0, two_sniffs), (0.28, -1, cry(rng, 0.2, 480, 600, 720, softness=1.7, openness=0.5))),
            blend((0, -6, sniff(rng, 0.2)), (0.26, 0, sneeze)))[variant]


def whistle():
    """Wenna's whistle: two notes, the second a little flat."""
    rng = np.random.default_rng(7)
    return np.concatenate([ocarina(rng, 1568.0, 0.34, 0.5)[:sample_count(0.4)],
                           ocarina(rng, 1318.5 * 0.985, 0.75, 0.5)])


@effect(variants=2, lufs=-22, room="garden")
def WennaWhistles(rng, variant):
    """The second variant breaks off, as somebody jumps up at her."""
    return whistle()[:sample_count((1.6, 0.52)[variant])]
