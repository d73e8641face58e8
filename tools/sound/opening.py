"""The sound of the film that greets new players: see tools/films.

With each day that passes in the film, more instruments join in.
"""

import numpy as np

import ambience
from blocks import sample_count
from characters import whistle
from instruments import bass, bell, brush, clarinet, kalimba, lute, marimba, ocarina
from loudness import normalize, overall_lufs
from score import Song, arrange_chords, parse_notes, pattern
from soundtrack import Soundtrack
from theme import BASS, CHORDS, DIG, HOME, SNIFF, SNIFF_HIGHER, THEME

SECONDS = 25
BAR_SECONDS = 2.1  # as long as a day in the film
DIG_START = 21.25  # seconds

# Each effect: start in seconds, name, variant (from 0), decibels, and side from -1 (left) to 1 (right).
EFFECTS = [
    (0.85, "Yip", 0, -5, 0), (1.55, "Yip", 1, -7, 0), (2.7, "Step", 0, -4, -0.5),
    (3.1, "Yip", 2, -6, 0.1),
    *((5.0 + 0.5 * i, "HeavyLands", i % 2, -12 - i, -0.3 + 0.22 * i) for i in range(6)),
    (7.0, "HomeNear", 0, -2, 0.5),
    *((11.05 + 0.15 * i, "Step", i % 3, -8, 0.7 - 0.18 * i) for i in range(8)),
    (17.6, "PelkoSniff", 0, 0, 0), (18.2, "PelkoSniff", 1, 0, 0),
    # He digs to the rhythm of the theme's end, at double speed, and drops into the hole. The ball bounces in
    # after him.
    *((DIG_START + BAR_SECONDS / 16 * sixteenth, "DigEarth", i % 8, 4 - 0.4 * i, 0)
      for i, sixteenth in enumerate((0, 1, 2, 4, 6, 8, 9, 10))),
    (22.66, "Land", 0, -4, 0), (22.78, "LightLands", 0, 0, -0.2), (23.06, "LightLands", 1, -2, -0.1),
    # Somewhere below, he keeps digging.
    *((23.45 + BAR_SECONDS / 8 * i, "DigEarth", i + 2, -6 - 2 * i, 0) for i in range(4)),
    (23.9, "Bark", 1, -8, 0), (24.62, "Step", 1, -5, 0.3)]


def song():
    s = Song("Opening", bars=8, seconds=8 * BAR_SECONDS, swing=0.56, loops=False, tail=1.2)
    voicing = arrange_chords(CHORDS, "E3", "E5", melody=parse_notes(THEME), bass=parse_notes(BASS))

    def from_bar(notes, first_bar):
        return [note for note in notes if note.start >= 8 * first_bar]
    s.add_part(kalimba, THEME, -19)
    s.add_part(bass, from_bar(parse_notes(BASS), 4), -24, echo=0.5)
    s.add_part(lute, from_bar(pattern(voicing, ".- 123'- .- 123' (23'"), 5), -26, pan=0.3)
    s.add_part(ocarina, from_bar(parse_notes(" | ".join([SNIFF, SNIFF_HIGHER, DIG, HOME])), 6), -20, pan=-0.1)
    s.add_part(clarinet, from_bar(parse_notes(THEME, transpose=-12), 7), -25, pan=-0.3)
    s.add_part(marimba, from_bar(pattern(voicing, "1 3 2 3 1 3 2 3"), 7), -27, pan=0.35)
    s.add_part(brush, ".------- | " * 5 + ".- x'- .- x' (x' | .- x'- .- x' (x' | .- x'- .- x' (x'", -35, pan=-0.35)
    s.add_part(bell, ".------- | " * 7 + ".--- C6---", -28, pan=0.4)
    return s


def soundtrack():
    track = Soundtrack(SECONDS)
    track.add_music(0.05, normalize(song().render(), -18, -2, overall_lufs))
    garden = normalize(ambience.AmbienceGarden(np.random.default_rng(5)), -34, -12, overall_lufs)
    garden = garden[:, :sample_count(22.5)]
    track.add_sound(0, garden * np.minimum(1, np.arange(garden.shape[1])[::-1] / sample_count(1.5)))
    track.add_sound(5.6, normalize(whistle(), -20), pan=0.5)
    track.add_sound(19.1, normalize(whistle(), -31))
    track.add_effects(EFFECTS)
    return track.render()
