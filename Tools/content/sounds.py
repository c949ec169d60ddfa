"""Plays the scores and recipes of Content/Sounds into .ogg files, and checks these against STYLE.md
there."""
import random
import re
import tempfile
import threading
from fnmatch import fnmatch
from functools import cache
from pathlib import Path
from typing import NamedTuple

import numpy as np

import midi
from audio import RATE, loudness, loudness_on_phones, measure, play, run, samples, save
from cache import ROOT, cached, digest, digest_files, put
from mistakes import unknown
from scores import write_out
from whistles import whistles
from workshop import side_by_side

HERE = Path(__file__).resolve().parent
SOURCES = ROOT / 'Content/Sounds'
INSTRUMENTS = dict(celesta=8, glockenspiel=9, musicbox=10, vibraphone=11, marimba=12, xylophone=13, guitar=24, bass=32,
                   pizzicato=45, harp=46, timpani=47, recorder=74, kalimba=108, woodblock=115, tom=117)
SCALE = {5, 7, 9, 0, 2}  # F G A C D, of which all effects are made
MOST_LOST = 6  # dB that music may lose on a speaker without bass


class Target(NamedTuple):
    names: str
    loudness: float  # LUFS
    peak: float  # dBTP
    shortest: float  # seconds
    longest: float
    lowest: float  # Hz of the spectral centroid
    highest: float


class Take(NamedTuple):
    clip: str
    source: Path
    number: int = 0  # within the clip
    shift: int = 0  # semitones
    climbs: bool = False

    @property
    def is_loop(self) -> bool:
        return ' loop' in self.source.read_text()


@cache
def targets() -> list[Target]:
    rows = re.findall(r'^\| `(.+?)` \| N \| N \| N to N \| N to N \|'.replace('N', r'([-\d.]+)'),
                      (SOURCES / 'STYLE.md').read_text(), re.M)
    return [Target(names, *map(float, numbers)) for names, *numbers in rows]


def target_of(clip: str) -> Target | None:
    return next((target for target in targets() if any(fnmatch(clip, name) for name in target.names.split())), None)


def clips() -> dict[str, list[Take]]:
    """All clips with their takes. A source makes one take of the clip that it is named after (`map.2` is the second of
    `map`), or one for each shift after `takes` or `climb`; after `steps`, each shift makes a clip of its own."""
    found: dict[str, list[Take]] = {}
    for source in sorted([*SOURCES.glob('music/*.abc'), *SOURCES.glob('effects/*.txt')]):
        words = dict(re.findall(r'^(steps|takes|climb) ([-\d ]+)$', source.read_text(), re.M))
        steps = words.get('steps', '0').split()
        for number, step in enumerate(steps, 1):
            clip = source.stem.split('.')[0] + ('steps' in words) * str(number)
            takes = found.setdefault(clip, [])
            for shift in words.get('takes', words.get('climb', '0')).split():
                takes.append(Take(clip, source, len(takes), int(step) + int(shift), 'climb' in words))
    return found


def music(abc: Path, work: Path) -> np.ndarray:
    """Plays a score. A loop gets its own fading end laid over its beginning, so it joins without a gap."""
    text, score, wav = write_out(abc.read_text()), work / 'a.mid', work / 'a.wav'
    (work / 'a.abc').write_text(text)
    run('abc2midi', work / 'a.abc', '-o', score)
    quarter, tracks = midi.read(score)
    if shrill := whistles(quarter, tracks, work):
        raise RuntimeError(f'a partial above 1400 Hz drowns the held notes of {", ".join(shrill)}')
    upper, lower = map(int, re.search(r'M:(\d+)/(\d+)', text).groups())
    bar = quarter * 4 * upper // lower
    bars = round(max(event[0] for track in tracks for event in track) / bar)
    swing = float(re.search(r'swing=(\S+)', text)[1])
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


def shifted(event: bytes, shift: int) -> bytes:
    """A shifted note outside the scale moves to the nearest tone in it."""
    if not shift or event[0] & 0xE0 != 0x80:
        return event
    pitch = event[1] + shift
    return bytes([event[0], next(p for p in (pitch, pitch - 1, pitch + 1) if p % 12 in SCALE), event[2]])


def instrument(name: str, notes: list[str], shift: int, work: Path) -> Path:
    score = work / 'a.mid'
    (work / 'a.abc').write_text(f'X:1\nM:none\nL:1/32\nQ:1/4=120\nK:F\n%%MIDI program {INSTRUMENTS[name]}\n'
                                f'{" ".join(notes)} z32\n')
    run('abc2midi', work / 'a.abc', '-o', score)
    quarter, tracks = midi.read(score)
    midi.write(score, quarter, [[(tick, shifted(event, shift)) for tick, event in track] for track in tracks])
    play(score, work / 'a.wav', 0)
    return work / 'a.wav'


class Recipe:
    """A line has the start in ms, dB, then an instrument with its notes or sox effects. Mistakes
    are noted, with their lines."""

    def __init__(self, source: Path):
        self.length, self.finish, self.layers, self.mistakes = 1., [], [], []
        for number, line in enumerate(source.read_text().splitlines(), 1):
            try:
                self.read(line.split())
            except ValueError as error:
                self.mistakes.append(f'{source.relative_to(ROOT)}:{number}: {error}')

    def read(self, words: list[str]) -> None:
        if not words or words[0][0] == '#':
            return
        if comma := next((word for word in words if re.fullmatch(r'-?\d+,\d+', word)), None):
            raise ValueError(f'{comma} is no number like {comma.replace(",", ".")}')
        match words:
            case ['length', length]:
                self.length = float(length)
            case ['finish', *effects]:
                self.finish = effects
            case [start, gain, source, *rest] if start[0].isdigit():
                if source not in (*INSTRUMENTS, 'synth'):
                    raise ValueError(unknown('instrument', source, INSTRUMENTS))
                self.layers.append((int(start) / 1000, float(gain), source, rest))
            case ['first']:
                pass
            case ['steps' | 'takes' | 'climb', *shifts]:
                list(map(int, shifts))
            case _:
                raise ValueError(f'nobody understands "{" ".join(words)}"')


def effect(take: Take, work: Path) -> np.ndarray:
    """Lays a recipe's layers over each other. Later takes stray a little from it, as if played by
    hand."""
    recipe, layers = Recipe(take.source), []
    hand = random.Random(f'{take.clip} {take.number}')
    for start, gain, source, rest in recipe.layers:
        if take.number:
            start, gain = start + hand.uniform(0, 0.006) * (start > 0), gain + hand.uniform(-0.7, 0.7)
        layer, trim = work / 'b.wav', []
        if source in INSTRUMENTS:
            wav, trim = instrument(source, rest, take.shift, work), ['silence', 1, '4s', '0.1%']
        else:
            wav = work / 'a.wav'
            run('sox', '-R', '-n', '-r', RATE, '-c', 1, '-e', 'float', '-b', 32, wav, source, *rest, 'speed',
                2**(take.shift / 12), 'rate', RATE)
        run('sox', wav, layer, 'remix', '-', *trim, 'gain', gain, 'pad', start, 6)
        layers.append(samples(layer)[:round(recipe.length * RATE)])
    save(sum(layers) / 4, work / 'a.wav')
    run('sox', work / 'a.wav', work / 'b.wav', 'highpass', 160, *recipe.finish,
        'fade', 't', 0.001, recipe.length, recipe.length / 4)
    return samples(work / 'b.wav')


def misses(take: Take, target: Target, file: Path) -> list[str]:
    """Which of its targets the finished take does not reach."""
    length, loud, top, centroid, start, seam = measure(file)
    is_music = take.source.suffix == '.abc'
    lost = is_music and loud - loudness_on_phones(file)
    told = dict(loudness=abs(loud - target.loudness) > 0.7 and f'{loud:.1f} LUFS',
                peak=top > target.peak and f'{top:.1f} dBTP',
                length=not target.shortest <= length <= target.longest and f'{length:.2f} s',
                colour=not target.lowest <= centroid <= target.highest and f'{centroid:.0f} Hz',
                start=not is_music and start > 10 and f'{start:.0f} ms',
                seam=take.is_loop and seam > 0 and f'{seam:.0f} dB',
                phones=lost > MOST_LOST and f'-{lost:.1f} dB')
    return [f'{what} {value}' for what, value in told.items() if value]


def render(take: Take, target: Target, file: Path) -> None:
    with tempfile.TemporaryDirectory() as folder:
        work = Path(folder)
        data = music(take.source, work) if take.source.suffix == '.abc' else effect(take, work)
        data = data / np.abs(data).max() / 4
        for _ in range(4):  # louder sounds have more parts that count
            lacking = target.loudness - loudness(data)
            data = data * 10**(lacking / 20)
            if abs(lacking) < .05:
                break
        save(data, work / 'c.wav')
        run('sox', work / 'c.wav', '-b', 24, '-e', 'signed', work / 'd.wav')
        run('oggenc', '-Q', '-q', 5, '-s', take.number, *(['-c', 'TAKES=climb'] if take.climbs else []), '-o', file,
            work / 'd.wav')
    if missed := misses(take, target, file):
        raise RuntimeError(f'take {take.number + 1} of {take.clip} misses its target: {", ".join(missed)}')


def is_first(take: Take) -> bool:
    """Whether the title plays it."""
    return bool(re.search(r'^(%%feel.* )?first$', take.source.read_text(), re.M))


def made_later() -> list[Path]:
    return [Path(f'{clip}.ogg') for clip, takes in clips().items() if not is_first(takes[0])]


def mistakes() -> dict[Path, list[str]]:
    """The mistakes of each source that can be found before it is played."""
    found = {source: Recipe(source).mistakes for source in SOURCES.glob('effects/*.txt')}
    for clip, (first, *_) in clips().items():
        if not target_of(clip):
            lines = found.setdefault(first.source, [])
            lines.append(f'{first.source.relative_to(ROOT)}: {clip} has no row of numbers in STYLE.md')
    return {source: lines for source, lines in found.items() if lines}


def check() -> None:
    tell(mistakes())


def tell(wrong: dict[Path, list[str]]) -> None:
    if wrong:
        raise ValueError('\n'.join(sum(wrong.values(), [])))


def build(folder: Path, only_first: bool) -> None:
    """A mistake in one sound does not stop the others."""
    found, wrong = clips(), mistakes()
    tools = digest_files(HERE / name for name in ('sounds.py', 'audio.py', 'midi.py', 'scores.py', 'whistles.py'))
    todo = {clip: takes for clip, takes in found.items()
            if (is_first(takes[0]) or not only_first) and not any(take.source in wrong for take in takes)}
    made: dict[Take, Path] = {}
    lock = threading.Lock()

    def make(take: Take) -> None:
        target = target_of(take.clip)
        key = digest(tools, repr(take._replace(source=take.source.name)), take.source.read_bytes(), repr(target))
        try:
            file = cached(key, '.ogg', lambda file: render(take, target, file))
        except Exception as error:
            cause = str(error).splitlines()[-1] if isinstance(error, (RuntimeError, ValueError)) else repr(error)
            wrong.setdefault(take.source, []).append(f'{take.source.relative_to(ROOT)}: {cause}')
            return
        with lock:
            made[take] = file
            parts = [made.get(part) for part in todo[take.clip]]
        if all(parts):  # this was the last one
            put(folder / f'{take.clip}.ogg', *parts)

    side_by_side(make, sorted(sum(todo.values(), []), key=lambda take: take.source.suffix))  # music takes longest
    tell(wrong)
    for file in folder.glob('*.ogg'):
        if file.stem not in todo:
            file.unlink()
