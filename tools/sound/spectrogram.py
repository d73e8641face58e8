#!/usr/bin/python3
"""Draws the spectrum of files over time, with the wave below: python3 spectrogram.py OUT.png DigEarth1 Gold1

Needs the Debian package python3-matplotlib.
"""

import sys

import matplotlib.pyplot as plt
import numpy as np

from blocks import RATE
from check import load

if __name__ == "__main__":
    names = sys.argv[2:]
    rows = -(-len(names) // 4)
    figure, axes = plt.subplots(2 * rows, min(len(names), 4), figsize=(20, 6 * rows), squeeze=False)
    for i, name in enumerate(names):
        spectrum_axes, wave_axes = axes[i // 4 * 2:i // 4 * 2 + 2, i % 4]
        sound = load(name).mean(axis=0)
        spectrum_axes.specgram(np.pad(sound, 256) + 1e-9, NFFT=512, noverlap=448, Fs=RATE, vmin=-110, vmax=-30)
        spectrum_axes.set(title=name, ylim=(0, 9000))
        wave_axes.plot(np.arange(len(sound)) / RATE, sound, linewidth=0.5)
        wave_axes.set_ylim(-1, 1)
    figure.tight_layout()
    figure.savefig(sys.argv[1])
