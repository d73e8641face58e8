"""How loud a sound is to the ear, and how to bring it to a given loudness without harsh peaks."""

import numpy as np
from scipy import ndimage, signal

from blocks import RATE, mix, sample_count


def _weighting_filter():
    """The ear's weighting by ITU-R BS.1770, for our sample rate."""
    out = []
    for hz, gain, q in ((1681.974450955533, 3.999843853973347, 0.7071752369554196),
                        (38.13547087602444, None, 0.5003270373238773)):
        k = np.tan(np.pi * hz / RATE)
        a0 = 1 + k / q + k * k
        if gain:
            v = 10 ** (gain / 20)
            vb = v ** 0.4996667741545416
            b = [(v + vb * k / q + k * k) / a0, 2 * (k * k - v) / a0, (v - vb * k / q + k * k) / a0]
        else:
            b = [1, -2, 1]
        out.append([*b, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0])
    return np.array(out)


WEIGHTING_FILTER = _weighting_filter()


def weighted_power(sound):
    """The power of each sample as the ear weights it, summed over the channels."""
    return (signal.sosfilt(WEIGHTING_FILTER, np.atleast_2d(sound), axis=-1) ** 2).sum(axis=0)


def to_lufs(mean_power):
    return -0.691 + 10 * np.log10(np.maximum(mean_power, 1e-12))


def loudest_lufs(sound, seconds=0.1):
    """LUFS in the loudest tenth of a second: for effects."""
    padded = np.pad(weighted_power(sound), sample_count(seconds))
    return to_lufs(ndimage.uniform_filter1d(padded, sample_count(seconds)).max())


def overall_lufs(sound):
    """LUFS of the whole, leaving out silent and very soft parts: for music (EBU R128)."""
    powers, length, step = weighted_power(sound), sample_count(0.4), sample_count(0.1)
    sums = np.concatenate([[0], np.cumsum(powers)])
    blocks = np.array([(sums[i + length] - sums[i]) / length for i in range(0, len(powers) - length + 1, step)])
    blocks = blocks[to_lufs(blocks) > -70]
    return to_lufs(blocks[to_lufs(blocks) > to_lufs(blocks.mean()) - 10].mean()) if len(blocks) else -70


def true_peak(sound):
    """The true peak in dB, including between samples."""
    return 20 * np.log10(np.abs(signal.resample_poly(sound, 4, 1, axis=-1)).max() + 1e-9)


def limit(sound, ceiling):
    """Turns the sound down smoothly for a moment wherever it would exceed the ceiling (in dB)."""
    max_level, reach = 10 ** (ceiling / 20), sample_count(0.003)
    levels = np.abs(np.atleast_2d(sound)).max(axis=0)
    gain = np.minimum(1, max_level / np.maximum(ndimage.maximum_filter1d(levels, 2 * reach + 1, mode="wrap"), 1e-9))
    window = np.hanning(2 * reach + 1)
    return sound * ndimage.convolve1d(gain, window / window.sum(), mode="wrap")


def even_out(sound, amount, seconds=1.5):
    """Brings loud and soft passages closer to the average, by `amount` (0 to 1) of their distance from it."""
    levels = to_lufs(ndimage.uniform_filter1d(weighted_power(sound), sample_count(seconds), mode="wrap"))
    gain = 10 ** (-amount * np.clip(levels - overall_lufs(sound), -8, 8) / 20)
    return sound * ndimage.uniform_filter1d(gain, sample_count(seconds / 3), mode="wrap")


def keep_tv_range(sound):
    """Keeps the range of a TV and headphones: 45 Hz to 15 kHz."""
    return signal.sosfilt(signal.butter(3, [45, 15000], "bandpass", fs=RATE, output="sos"), sound)


def keep_phone_range(sound):
    """Keeps the range of a phone: 150 Hz to 7.8 kHz."""
    sound = signal.sosfilt(signal.butter(4, 150, "highpass", fs=RATE, output="sos"), sound)
    return signal.sosfilt(signal.butter(3, 7800, "lowpass", fs=RATE, output="sos"), sound)


def blend(*layers):
    """Mixes sounds, each (start, dB, sound): at 0 dB all are equally loud on a phone."""
    return mix(*((start, 10 ** ((decibels - loudest_lufs(keep_phone_range(sound))) / 20), sound)
                 for start, decibels, sound in layers))


def loudest_rms(sound, seconds=0.05):
    """The highest RMS level over any `seconds`, not weighted for the ear."""
    return np.sqrt(ndimage.uniform_filter1d(np.pad(sound, sample_count(seconds)) ** 2, sample_count(seconds)).max())


def enrich(sound, *layers):
    """Adds depth and sparkle, mainly for better speakers than a phone's.

    Each layer is (start, strength, sound). At strength 1, a layer is as strong as `sound`.
    """
    return mix((0, 1, sound), *((start, strength * loudest_rms(sound) / loudest_rms(layer), layer)
                                for start, strength, layer in layers))


def normalize(sound, lufs, ceiling=-2.0, measure=loudest_lufs):
    # Limiting the peaks makes the sound softer again, so this takes several rounds.
    for _ in range(6):
        sound = limit(sound * 10 ** ((lufs - measure(sound)) / 20), ceiling)
    return sound
