"""The list of all effects, and how each is finished before it becomes a file."""

from collections import namedtuple

import numpy as np

from blocks import add_echo, sample_count
from loudness import keep_tv_range, normalize

Recipe = namedtuple("Recipe", "make variants lufs room echo loops played_twice loudness_spread")
RECIPES = {}

# The notes of the effects. They belong to the key of every piece of music except `Lost`, which is in C minor.
# So they rarely clash with the music.
A3, C4, D4, E4, G4, A4 = 220.0, 261.6, 293.7, 329.6, 392.0, 440.0
C5, D5, E5, G5, A5 = 523.3, 587.3, 659.3, 784.0, 880.0
C6, D6, E6, G6, A6 = 1046.5, 1174.7, 1318.5, 1568.0, 1760.0
PENTATONIC = (C5, D5, E5, G5, A5, C6, D6, E6, G6, A6)


def effect(variants=1, lufs=-14, room="shed", echo=None, loops=False, played_twice=False, loudness_spread=0):
    """Adds a function that makes an effect to `RECIPES`. The effect's files are named after the function.

    `variants`: the number of variants, each a file.
    `lufs`: the loudness in the loudest tenth of a second.
    `room`: the room whose echo is added.
    `echo`: the `share` of that echo, as in `add_echo`. None is the room's default.
    `loops`: for sounds that repeat without a gap. They get no echo.
    `played_twice`: for sounds that the game plays twice at once, as in windows. Made 6 dB softer.
    `loudness_spread`: by how many decibels the loudness of variants may differ.
    """
    def register(make):
        RECIPES[make.__name__] = Recipe(make, variants, lufs - 6 * played_twice, room, echo, loops,
                                        played_twice, loudness_spread)
        return make
    return register


def make_variant(recipe, name, variant):
    """The finished sound of a variant, counted from 0."""
    rng = np.random.default_rng([ord(c) for c in name] + [variant])
    sound = recipe.make(rng, variant)
    ceiling = -8 if recipe.played_twice else -2.5
    # Variants differ in loudness, in an order without an audible pattern.
    lufs = recipe.lufs - recipe.loudness_spread * (variant * 0.618 % 1)
    if recipe.loops:
        # A filter needs a moment to settle, so the loop is repeated three times and only the middle is kept.
        # That way, its end still meets its start.
        sound = keep_tv_range(np.tile(sound, 3))[len(sound):2 * len(sound)]
        return normalize(sound, lufs, ceiling)
    sound = keep_tv_range(add_echo(rng, sound, recipe.room, recipe.echo))
    peak = np.abs(sound).max()
    audible = np.flatnonzero(np.abs(sound) > peak * 10 ** (-52 / 20))
    start, end = max(audible[0] - sample_count(0.001), 0), min(audible[-1] + sample_count(0.02), len(sound))
    sound = sound[start:end]
    fade_in, fade_out = sample_count(0.001), min(sample_count(0.04), len(sound) // 3)
    sound[:fade_in] *= np.linspace(0, 1, fade_in)
    sound[-fade_out:] *= np.cos(np.linspace(0, np.pi / 2, fade_out)) ** 2
    return normalize(sound, lufs, ceiling)
