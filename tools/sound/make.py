#!/usr/bin/python3
"""Makes all sounds and saves them in assets/sound: python3 make.py

To make only those whose names start with DigEarth or Music: python3 make.py DigEarth Music

Needs the Debian packages python3-numpy, python3-scipy and vorbis-tools.
"""

import subprocess
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import numpy as np

import ambience
import characters  # noqa: F401, imported to add its sounds to `RECIPES`, like those marked below
import depths
import earth
import enemies  # noqa: F401
import evening
import garden
import halls
import hedge
import hero  # noqa: F401
import interface  # noqa: F401
import jingles
import objects  # noqa: F401
import opening
import portal
import roots
import shop
import stones
import stroll
from blocks import RATE
from effects import RECIPES, make_variant
from loudness import normalize, overall_lufs

SOUND_FOLDER = Path(__file__).resolve().parents[2] / "assets" / "sound"

# Each piece with its loudness in LUFS. `MusicWon` and `MusicLost` are 6 dB softer than they should sound,
# because the game plays them twice at once.
MUSIC = {"MusicGarden": (garden.song, -18), "MusicHedge": (hedge.song, -18), "MusicEarth": (earth.song, -18),
         "MusicRoots": (roots.song, -18), "MusicDepths": (depths.song, -18), "MusicHalls": (halls.song, -18),
         "MusicStones": (stones.song, -18),
         "MusicEvening": (evening.song, -18), "MusicStroll": (stroll.song, -18), "MusicShop": (shop.song, -18),
         "MusicWon": (jingles.Won, -20), "MusicLost": (jingles.Lost, -22),
         "MusicOldThing": (jingles.OldThingDone, -16), "MusicComesHome": (jingles.ComesHome, -18)}
# Each film has two files: its effects, and its music.
FILMS = {"Opening": (opening.soundtrack, -19), "TheRing": (portal.soundtrack, -17)}
AMBIENCES = {"AmbienceGarden": (ambience.AmbienceGarden, -32), "AmbienceEarth": (ambience.AmbienceEarth, -32)}


def file_names():
    return [*MUSIC, *AMBIENCES, *FILMS, *(f"{film}Music" for film in FILMS),
            *(f"{effect}{n + 1 if recipe.variants > 1 else ''}"
              for effect, recipe in RECIPES.items() for n in range(recipe.variants))]


def make(name):
    """The sound's samples, one row per channel."""
    if name in MUSIC:
        song, lufs = MUSIC[name][0](), MUSIC[name][1]
        # Only the pieces that are played twice at once have -20 LUFS or less. They need lower peaks, too.
        return pad_start(normalize(song.render(), lufs, -8 if lufs <= -20 else -2, overall_lufs), song.loops)
    if name in AMBIENCES:
        make_ambience, lufs = AMBIENCES[name]
        return normalize(make_ambience(np.random.default_rng(5)), lufs, -12, overall_lufs)
    if name.removesuffix("Music") in FILMS:
        make_soundtrack, lufs = FILMS[name.removesuffix("Music")]
        channels = normalize(make_soundtrack(), lufs, -4, overall_lufs)
        return channels[2:] if name.endswith("Music") else channels[:2]
    effect = name if name in RECIPES else name.rstrip("0123456789")
    variant = int(name[len(effect):] or 1) - 1
    return pad_start(make_variant(RECIPES[effect], effect, variant)[None], RECIPES[effect].loops)


def pad_start(samples, loops):
    """Adds 3 ms of silence in front, except to loops.

    Compression blurs a sudden start, so that some of it comes earlier. Without room for that, the file would
    begin with a click.
    """
    return samples if loops else np.pad(samples, ((0, 0), (128, 0)))


def make_file(name):
    samples = make(name)
    pcm = np.round(np.clip(samples, -1, 1) * 32767).astype("<i2").T.tobytes()
    subprocess.run(["oggenc", "-Q", "-r", "-B", "16", "-C", str(len(samples)), "-R", str(RATE), "--serial", "1",
                    "-q", "3" if len(samples) > 1 else "5", "-o", str(SOUND_FOLDER / f"{name}.ogg"), "-"],
                   input=pcm, check=True)
    return name


if __name__ == "__main__":
    chosen_names = [name for name in file_names() if not sys.argv[1:] or name.startswith(tuple(sys.argv[1:]))]
    with ProcessPoolExecutor(2) as workers:
        for name in workers.map(make_file, chosen_names):
            print(name)
