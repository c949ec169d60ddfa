"""Reading, writing, playing and measuring sounds."""
import re
import subprocess

import numpy as np

RATE = 44100


def run(*words, **more):
    done = subprocess.run([str(w) for w in words], capture_output=True, **more)
    if done.returncode:
        raise RuntimeError(f'{" ".join(map(str, words))}\n{done.stderr.decode()}')
    return done


def samples(path):
    """The sound as an array, one row a moment, one column a channel."""
    channels = int(run('soxi', '-c', path).stdout)
    return np.frombuffer(run('sox', path, '-t', 'f32', '-').stdout, '<f4').reshape(-1, channels)


def save(data, path):
    run('sox', '-t', 'f32', '-r', RATE, '-c', data.shape[1], '-', '-e', 'float', '-b', 32, path,
        input=data.astype('<f4').tobytes())


def play(score, wav, room):
    run('fluidsynth', '-ni', '-g', 0.4, '-r', RATE, '-T', 'wav', '-O', 'float', '-o', 'synth.dynamic-sample-loading=1',
        '-o', 'synth.chorus.active=0', '-o', 'synth.reverb.room-size=0.35',
        '-o', f'synth.reverb.level={room}', '-F', wav, FONT, score)


def loudness(path):
    """Integrated loudness and true peak after EBU R 128. Short sounds are judged with the silence after them."""
    analysis = 'apad=pad_dur=0.4,ebur128=peak=true'
    told = run('ffmpeg', '-nostats', '-i', path, '-af', analysis, '-f', 'null', '-').stderr.decode()
    told = told[told.rindex('Summary'):]
    return float(re.search(r'I: +(\S+)', told)[1]), float(re.search(r'Peak: +(\S+)', told)[1])


def measure(path):
    """Length, loudness, peak, spectral centroid, ms until it speaks, and how much a loop's joint stands out in dB."""
    data = samples(path)
    mono = data.mean(1)
    power = np.abs(np.fft.rfft(mono)) ** 2
    centroid = (power * np.fft.rfftfreq(len(mono), 1 / RATE)).sum() / power.sum()
    loud = np.abs(mono)
    start = 1000 * np.argmax(loud > loud.max() / 4) / RATE
    near = RATE // 20
    bends = np.abs(np.diff(np.concatenate([data[-near:], data[:near]]), 2, axis=0)).max(1)
    joint = bends[near - 2:near].max()
    bends[near - 2:near] = 0
    seam = 20 * np.log10((joint + 1e-9) / (bends.max() + 1e-9))
    return round(len(data) / RATE, 3), *loudness(path), centroid, start, seam


FONT = next(f for f in run('dpkg', '-L', 'fluid-soundfont-gm').stdout.decode().split() if f.endswith('.sf2'))
