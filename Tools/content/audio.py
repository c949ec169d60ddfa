"""Reading, writing, playing and measuring sounds."""
import re
import subprocess
import tempfile
from functools import cache

import numpy as np

RATE = 44100


def run(*words, **more):
    done = subprocess.run([str(w) for w in words], capture_output=True, **more)
    if done.returncode:
        raise RuntimeError(f'{" ".join(map(str, words))}\n{done.stderr.decode()}')
    return done


def samples(path):
    """An array: a row for each sample, a column for each channel."""
    channels = int(run('soxi', '-c', path).stdout)
    return np.frombuffer(run('sox', path, '-t', 'f32', '-').stdout, '<f4').reshape(-1, channels)


def save(data, path):
    run('sox', '-t', 'f32', '-r', RATE, '-c', data.shape[1], '-', '-e', 'float', '-b', 32, path,
        input=data.astype('<f4').tobytes())


def play(score, wav, room):
    run('fluidsynth', '-ni', '-g', 0.4, '-r', RATE, '-T', 'wav', '-O', 'float', '-o', 'synth.dynamic-sample-loading=1',
        '-o', 'synth.chorus.active=0', '-o', 'synth.reverb.room-size=0.35',
        '-o', f'synth.reverb.level={room}', '-F', wav, FONT, score)


@cache
def ear(size):
    """The weight of each frequency after ITU-R BS.1770: high ones count more, the lowest hardly."""
    tones = 1j * np.tan(np.pi * np.fft.rfftfreq(size))
    high, low = (tones / np.tan(np.pi * limit / RATE) for limit in (1681.974, 38.1355))
    return ((1.584865 * high**2 + 1.779911 * high + 1) / (high**2 + high / .707175 + 1)
            * low**2 / (low**2 + low / .500327 + 1))


def heard(data, step):
    """The weighted power of each step of a sound. Works piece by piece, because music is long."""
    piece, before, found = 100 * step, 5 * step, []
    for at in range(0, len(data), piece):
        start = max(0, at - before)
        size = ((at + piece - start) // RATE + 1) * RATE
        tones = np.fft.rfft(data[start:at + piece].T, size) * ear(size)
        part = np.fft.irfft(tones, size)[:, at - start:min(at + piece, len(data)) - start]
        found.append((part**2).sum(0).reshape(-1, step).mean(1))
    return np.concatenate(found)


def loudness(data):
    """Integrated loudness in LUFS, after EBU R 128. Short sounds are measured with silence after
    them."""
    step = RATE // 10
    silence = 4 * step + -len(data) % step
    blocks = np.convolve(heard(np.pad(data, ((0, silence), (0, 0))), step), np.full(4, 1 / 4), 'valid')
    for gate in (lambda: 10**-6.9309, lambda: blocks.mean() / 10):
        blocks = blocks[blocks > gate()]
    return 10 * np.log10(blocks.mean()) - .691


def loudness_on_phones(path):
    """Loudness on a speaker that plays nothing below 500 Hz."""
    with tempfile.NamedTemporaryFile(suffix='.wav') as thin:
        run('sox', path, thin.name, 'highpass', 500, 'highpass', 500)
        return loudness(samples(thin.name))


def peak(path):
    """In dB, also between the samples."""
    told = run('sox', path, '-n', 'rate', 4 * RATE, 'stats').stderr.decode()
    return float(re.search(r'Pk lev dB +(\S+)', told)[1])


def measure(path):
    """Length, loudness, peak, spectral centroid, ms until the sound sets in, and by how many dB a
    loop's joint stands out."""
    data = samples(path)
    mono = data.mean(1)
    size = -(-len(mono) // RATE) * RATE  # whole seconds: a length with a large prime factor takes four times the memory
    power = np.abs(np.fft.rfft(mono, size)) ** 2
    centroid = (power * np.fft.rfftfreq(size, 1 / RATE)).sum() / power.sum()
    loud = np.abs(mono)
    start = 1000 * np.argmax(loud > loud.max() / 4) / RATE
    near = RATE // 20
    bends = np.abs(np.diff(np.concatenate([data[-near:], data[:near]]), 2, axis=0)).max(1)
    joint = bends[near - 2:near].max()
    bends[near - 2:near] = 0
    seam = 20 * np.log10((joint + 1e-9) / (bends.max() + 1e-9))
    return round(len(data) / RATE, 3), loudness(data), peak(path), centroid, start, seam


FONT = next(f for f in run('dpkg', '-L', 'fluid-soundfont-gm').stdout.decode().split() if f.endswith('.sf2'))
