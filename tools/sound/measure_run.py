#!/usr/bin/python3
"""Measures the sound of a run of the game: ./robot SCRIPT --sound FILE.wav; python3 measure_run.py FILE.wav"""

import sys

import numpy as np
from scipy import signal
from scipy.io import wavfile

from blocks import RATE, sample_count
from loudness import overall_lufs, to_lufs, weighted_power


def list_loudest(levels, apart=1.0):
    """Lists the eight loudest moments, at least `apart` seconds apart. `levels` has one level per 0.01 s."""
    found = []
    for index in np.argsort(-levels):
        if all(abs(index - other) * 0.01 >= apart for other, _ in found):
            found.append((index, levels[index]))
        if len(found) == 8:
            break
    return ", ".join(f"{index * 0.01:.1f} s ({level:.0f})" for index, level in found)


def per_hundredth_second(sound, combine):
    n = sample_count(0.01)
    return combine(sound[:, :sound.shape[1] // n * n].reshape(2, -1, n), axis=(0, 2))


def to_decibels(amplitudes):
    return 20 * np.log10(np.maximum(amplitudes, 1e-6))


if __name__ == "__main__":
    rate, samples = wavfile.read(sys.argv[1])
    assert rate == RATE
    sound = np.ascontiguousarray(samples.T / np.float32(32768))
    mean_powers = np.convolve(per_hundredth_second(np.stack([weighted_power(sound)] * 2), np.mean),
                              np.ones(40) / 40, mode="same")
    # The game's sounds have little above 13 kHz: anything loud there is a click, where a wave was cut off.
    treble = signal.sosfiltfilt(signal.butter(6, 13000, "highpass", fs=RATE, output="sos"), sound)
    treble_levels = to_decibels(per_hundredth_second(np.abs(treble), np.max))
    silent = per_hundredth_second(np.abs(sound), np.max) < 1e-4

    print(f"{sound.shape[1] / RATE:.1f} s, {overall_lufs(sound):.1f} LUFS, "
          f"peak {to_decibels(np.abs(sound).max()):.1f} dB, silent for {silent.mean():.1%}")
    print("loudest (LUFS):", list_loudest(to_lufs(mean_powers)))
    print(f"{(treble_levels > -50).sum()} clicks; strongest (dB):", list_loudest(treble_levels))
