"""The sound of a film. Effects and music are kept apart, since players can switch off either."""

import numpy as np

from blocks import sample_count
from kit import SOUNDS, finish


class Reel:
    def __init__(self, seconds):
        self.sounds, self.music = np.zeros((2, 2, sample_count(seconds)))

    def add_music(self, at, song):
        self._add(self.music, at, song)

    def add_sound(self, at, sound, decibels=0.0, pan=0.0):
        """Adds a sound. `pan` goes from left (-1) to right (1); stereo sounds ignore it."""
        angle = (pan + 1) * np.pi / 4
        sides = np.outer([np.cos(angle), np.sin(angle)], sound) if sound.ndim == 1 else sound
        self._add(self.sounds, at, sides * 10 ** (decibels / 20))

    def add_effects(self, rows):
        """Adds the game's own effects. Each row has second, sound, variant (from 0), decibels and `pan`."""
        for at, kind, number, decibels, pan in rows:
            self.add_sound(at, finish(SOUNDS[kind], kind, number), decibels, pan)

    def render(self):
        """Four channels: two for the effects, then two for the music."""
        out = np.concatenate([self.sounds, self.music])
        near_ends = np.minimum(np.arange(out.shape[1]), np.arange(out.shape[1])[::-1])
        return out * np.minimum(1, near_ends / sample_count(0.2))

    @staticmethod
    def _add(track, at, sides):
        start = sample_count(at)
        sides = sides[:, :track.shape[1] - start]
        track[:, start:start + sides.shape[1]] += sides
