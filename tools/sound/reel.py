"""The sound of a film: sounds, each where it is seen."""

import numpy as np

from blocks import size
from kit import SOUNDS, finish


class Reel:
    def __init__(self, seconds):
        self.out = np.zeros((2, size(seconds)))

    def lay(self, at, sound, decibels=0.0, pan=0.0):
        """From left (-1) to right (1); what has two channels has its own sides."""
        angle = (pan + 1) * np.pi / 4
        sides = np.outer([np.cos(angle), np.sin(angle)], sound) if sound.ndim == 1 else sound
        start = size(at)
        sides = sides[:, :self.out.shape[1] - start]
        self.out[:, start:start + sides.shape[1]] += sides * 10 ** (decibels / 20)

    def effects(self, rows):
        """The game's own: each second, sound, its number, decibels and side."""
        for at, kind, number, decibels, pan in rows:
            self.lay(at, finish(SOUNDS[kind], kind, number), decibels, pan)

    def ready(self):
        near_ends = np.minimum(np.arange(self.out.shape[1]), np.arange(self.out.shape[1])[::-1])
        return self.out * np.minimum(1, near_ends / size(0.2))
