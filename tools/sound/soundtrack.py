"""The sound of a film. Effects and music are kept apart, since players can switch off either."""

import numpy as np

from blocks import sample_count
from effects import RECIPES, make_variant


class Soundtrack:
    def __init__(self, seconds):
        self.sounds, self.music = np.zeros((2, 2, sample_count(seconds)))

    def add_music(self, start, channels):
        self._add(self.music, start, channels)

    def add_sound(self, start, sound, decibels=0.0, pan=0.0):
        """Adds a sound. `pan` goes from left (-1) to right (1); stereo sounds ignore it."""
        angle = (pan + 1) * np.pi / 4
        channels = np.outer([np.cos(angle), np.sin(angle)], sound) if sound.ndim == 1 else sound
        self._add(self.sounds, start, channels * 10 ** (decibels / 20))

    def add_effects(self, effects):
        """Adds the game's own effects, each (start in seconds, name, variant from 0, decibels, `pan`)."""
        for start, name, variant, decibels, pan in effects:
            self.add_sound(start, make_variant(RECIPES[name], name, variant), decibels, pan)

    def render(self):
        """Four channels: two for the effects, then two for the music."""
        out = np.concatenate([self.sounds, self.music])
        samples_to_nearest_end = np.minimum(np.arange(out.shape[1]), np.arange(out.shape[1])[::-1])
        return out * np.minimum(1, samples_to_nearest_end / sample_count(0.2))

    @staticmethod
    def _add(track, start, channels):
        first = sample_count(start)
        channels = channels[:, :track.shape[1] - first]
        track[:, first:first + channels.shape[1]] += channels
