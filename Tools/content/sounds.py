"""Plays the scores and recipes of Content/Sounds into .ogg files and holds them to the targets of STYLE.md there."""
import re
import tempfile
from fnmatch import fnmatch
from pathlib import Path
from typing import NamedTuple

import numpy as np

import midi
from audio import RATE, loudness, measure, play, run, samples, save
from cache import ROOT, cached, digest, digest_files, put
from workshop import side_by_side

HERE = Path(__file__).resolve().parent
SOURCES = ROOT / 'Content/Sounds'
INSTRUMENTS = dict(celesta=8, glockenspiel=9, musicbox=10, vibraphone=11, marimba=12, xylophone=13, guitar=24, bass=32,
                   pizzicato=45, harp=46, timpani=47, clarinet=71, recorder=74, kalimba=108, woodblock=115, tom=117)


class Target(NamedTuple):
    names: str
    loudness: float  # LUFS
    peak: float  # dBTP
    shortest: float  # seconds
    longest: float
    lowest: float  # Hz of the spectral centroid
    highest: float


class Sound(NamedTuple):
    name: str
    source: Path
    shift: int  # semitones


def targets() -> list[Target]:
    rows = re.findall(r'^\| `(.+?)` \| (\S+) \| (\S+) \| (\S+) to (\S+) \| (\S+) to (\S+) \|',
                      (SOURCES / 'STYLE.md').read_text(), re.M)
    return [Target(names, *map(float, numbers)) for names, *numbers in rows]


def sounds():
    """One for each source, or one for each of the steps that a recipe asks for."""
    for source in sorted([*SOURCES.glob('music/*.abc'), *SOURCES.glob('effects/*.txt')]):
        steps = re.search(r'^steps (.*)', source.read_text(), re.M)
        for number, shift in enumerate(steps[1].split() if steps else [0], 1):
            yield Sound(source.stem + (str(number) if steps else ''), source, int(shift))


def music(abc: Path, work: Path) -> np.ndarray:
    """Plays a score. A loop gets its own fading end laid over its beginning, so it joins without a gap."""
    text, score, wav = abc.read_text(), work / 'a.mid', work / 'a.wav'
    run('abc2midi', abc, '-o', score)
    quarter, tracks = midi.read(score)
    upper, lower = map(int, re.search(r'M:(\d+)/(\d+)', text).groups())
    bar = quarter * 4 * upper // lower
    bars = round(max(event[0] for track in tracks for event in track) / bar)
    swing = float(re.search(r'swing=([\d.]+)', text)[1])
    midi.write(score, quarter, midi.humanise(quarter, tracks, swing, abc.stem))
    play(score, wav, 0.6)
    shape = re.search(r'%%sox (.*)', text)
    run('sox', wav, work / 'b.wav', *(shape[1].split() if shape else ['highpass', 60]))
    data = samples(work / 'b.wav')
    size = round(bars * bar / quarter * midi.tempo(tracks) * RATE)
    whole, tail = data[:size].copy(), data[size:size * 2]
    if ' loop' in text:
        whole[:len(tail)] += tail
    else:
        fade = RATE // 2
        whole[-fade:] *= np.cos(np.linspace(0, np.pi / 2, fade))[:, None]**2
    return whole


def instrument(name: str, notes: list[str], shift: int, work: Path) -> Path:
    (work / 'a.abc').write_text(f'X:1\nM:none\nL:1/32\nQ:1/4=120\nK:F\n%%MIDI program {INSTRUMENTS[name]}\n'
                                f'%%MIDI transpose {shift}\n{" ".join(notes)} z32\n')
    run('abc2midi', work / 'a.abc', '-o', work / 'a.mid')
    play(work / 'a.mid', work / 'a.wav', 0)
    return work / 'a.wav'


def effect(recipe: Path, shift: int, work: Path) -> np.ndarray:
    """Lays the lines of a recipe over each other: start in ms, dB, then an instrument with its notes or sox effects."""
    length, finish, layers = 1., [], []
    for number, line in enumerate(recipe.read_text().splitlines()):
        word, *rest = line.split() or ['#']
        if word == 'length':
            length = float(rest[0])
        elif word == 'finish':
            finish = rest
        elif word[0].isdigit():
            level, source, *rest = rest
            layer, trim = work / f'{number}.wav', []
            if source in INSTRUMENTS:
                wav, trim = instrument(source, rest, shift, work), ['silence', 1, '4s', '0.1%']
            else:
                wav = work / 'a.wav'
                run('sox', '-R', '-n', '-r', RATE, '-c', 1, '-e', 'float', '-b', 32, wav, source, *rest, 'speed',
                    2**(shift / 12), 'rate', RATE)
            run('sox', wav, layer, 'remix', '-', *trim, 'gain', level, 'pad', int(word) / 1000, 6)
            layers.append(samples(layer)[:round(length * RATE)])
    save(sum(layers) / 4, work / 'a.wav')
    run('sox', work / 'a.wav', work / 'b.wav', 'highpass', 160, *finish, 'fade', 't', 0.001, length, length / 4)
    return samples(work / 'b.wav')


def misses(sound: Sound, target: Target, file: Path) -> list[str]:
    """Which of its targets the finished sound does not reach."""
    length, loud, top, centroid, start, seam = measure(file)
    told = dict(loudness=abs(loud - target.loudness) > 0.7 and f'{loud:.1f} LUFS',
                peak=top > target.peak and f'{top:.1f} dBTP',
                length=not target.shortest <= length <= target.longest and f'{length:.2f} s',
                colour=not target.lowest <= centroid <= target.highest and f'{centroid:.0f} Hz',
                start=sound.source.suffix != '.abc' and start > 10 and f'{start:.0f} ms',
                seam=' loop' in sound.source.read_text() and seam > 0 and f'{seam:.0f} dB')
    return [f'{what} {value}' for what, value in told.items() if value]


def render(sound: Sound, target: Target, file: Path) -> None:
    with tempfile.TemporaryDirectory() as folder:
        work = Path(folder)
        if sound.source.suffix == '.abc':
            data = music(sound.source, work)
        else:
            data = effect(sound.source, sound.shift, work)
        data = data / np.abs(data).max() / 4
        for _ in range(4):  # what is made louder has more that counts
            lacking = target.loudness - loudness(data)
            data = data * 10**(lacking / 20)
            if abs(lacking) < .05:
                break
        save(data, work / 'c.wav')
        run('sox', work / 'c.wav', '-b', 24, '-e', 'signed', work / 'd.wav')
        run('oggenc', '-Q', '-q', 5, '-o', file, work / 'd.wav')
    missed = misses(sound, target, file)
    if missed:
        raise RuntimeError(f'sound {sound.name} misses its target: {", ".join(missed)}')


def is_first(sound: Sound) -> bool:
    """Whether the title plays it."""
    return bool(re.search(r'^(%%feel.* )?first$', sound.source.read_text(), re.M))


def made_later() -> list[Path]:
    return [Path(f'{sound.name}.ogg') for sound in sounds() if not is_first(sound)]


def build(folder: Path, only_first: bool) -> None:
    wanted = targets()
    tools = digest_files(HERE / name for name in ('sounds.py', 'audio.py', 'midi.py'))

    def make(sound: Sound) -> None:
        target = next((t for t in wanted if any(fnmatch(sound.name, name) for name in t.names.split())), None)
        if not target:
            raise RuntimeError(f'sound {sound.name} has no target in {SOURCES / "STYLE.md"}')
        key = digest(tools, sound.name, sound.source.read_bytes(), str(sound.shift), repr(target))
        put(folder / f'{sound.name}.ogg', cached(key, '.ogg', lambda file: render(sound, target, file)))

    todo = [sound for sound in sounds() if is_first(sound) or not only_first]
    side_by_side(make, sorted(todo, key=lambda sound: sound.source.suffix))  # music takes longest
    for file in folder.glob('*.ogg'):
        if file.stem not in {sound.name for sound in todo}:
            file.unlink()
