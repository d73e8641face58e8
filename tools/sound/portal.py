"""The sound of the film `TheRing`, in which the last ring opens: see tools/films."""

import numpy as np

import ambience
from blocks import air, curve, mix, noise, sample_count, sweep, wander
from foley import debris, dust, grind, thump
from instruments import bass, bell, lute, ocarina, viola
from loudness import normalize, overall_lufs
from score import Song
from soundtrack import Soundtrack

SECONDS = 8

# Each piece of moss: when it lands, in seconds, and on which side, from -1 (left) to 1 (right).
MOSS_FALLS = [(3.13, 0.35), (3.14, -0.3), (3.19, -0.5), (3.21, 0.05), (3.82, -0.3), (3.87, 0.1), (4.01, 0.45),
              (4.53, -0.05), (4.70, 0.6), (4.74, 0.05)]
EFFECTS = [
    # Pelko trots in from the left and sniffs. Once the ring is open, he barks for joy.
    *((0.1 + 0.3 * i, "StepStone", i, -1, -0.75 + 0.08 * i) for i in range(6)),
    (1.85, "PelkoSniff", 1, 1, -0.35), (5.85, "Bark", 1, -1, -0.35), (6.25, "Yip", 0, -5, -0.35)]


def song():
    """The theme's upward leap comes three times, higher each time. The light comes with the third."""
    s = Song("PortalOpens", bars=4, seconds=6.4, room="hall", loops=False, tail=2.4)
    s.add_part(ocarina, "(D5- A5- G5--- | E5- B5- A5--- | F5- C6- >B5- D6- | >C6-------", -20, pan=-0.1, echo=1.5)
    s.add_part(viola, "(G3+B3------- | A3+C4------- | F3+A3--- G3+B3--- | >C3+G3+E4-------", -22, pan=-0.2, echo=1.5)
    s.add_part(bell, ".- G5 B5 D6--- | .- A5 C6 E6--- | .- F5 A5 G5 B5 D6- | C6 E6 G6-----", -25, pan=0.4, echo=1.5)
    s.add_part(lute, "G3 D4 G4 D4 B3 D4 G4 D4 | A3 E4 A4 E4 C4 E4 A4 E4 |"
               "F3 C4 F4 A4 G3 D4 G4 B4 | C4+E4+G4+C5-------",
               -26, pan=0.3)
    s.add_part(bass, "G2------- | A2------- | F2--- G2--- | C3-------", -24)
    return s


def moss_fall(rng):
    """Moss comes loose, falls and settles."""
    landing = dust(rng, 0.16, 1500, 9000, 120, 0.03)
    return mix((0, 0.25, dust(rng, 0.3, 2500, 9000, 40, 0.1)), (0.3, 1, landing), (0.3, 0.5, thump(150, 0.1)))


def soundtrack():
    rng, track = np.random.default_rng(8), Soundtrack(SECONDS)
    track.add_music(0.55, normalize(song().render(), -19, -2, overall_lufs))
    earth = normalize(ambience.AmbienceEarth(np.random.default_rng(5)), -36, -12, overall_lufs)
    track.add_sound(0, earth[:, :sample_count(SECONDS)])
    track.add_effects(EFFECTS)
    # The stones shake for two seconds.
    shaking = grind(rng, 2.2, 60, 700, 30) * curve(2.2, (0, 0), (0.3, 0.7), (1.8, 1), (2.2, 0))
    track.add_sound(2.2, normalize(shaking, -25))
    for landing_time, pan in MOSS_FALLS:
        track.add_sound(landing_time - 0.3, normalize(moss_fall(rng), rng.uniform(-29, -25)), pan=pan)
    track.add_sound(3.1, normalize(debris(rng, 1.6, 120), -30), pan=0.1)
    # Light rises in the ring, and stays.
    glow = air(rng, 3.4, (0, 300), (1.3, 2600), (3.4, 1500), top=0.35, octaves=0.7)
    hum = sweep(noise(rng, 3.6), np.full(sample_count(3.6), 523.3), 0.03) * wander(rng, 3.6, 5, 0.2) \
        * curve(3.6, (0, 0), (1.4, 1), (2.9, 0.8), (3.6, 0.3))
    track.add_sound(4.4, normalize(glow, -27))
    track.add_sound(4.4, normalize(hum, -28))
    return track.render()
