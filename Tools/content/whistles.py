"""Finds held notes with a partial that drowns the tone itself, such as a clarinet's above c''."""
from pathlib import Path

import numpy as np

import midi
from audio import RATE, play, samples

HIGH = 1400  # Hz
HELD = 0.35  # seconds
NAMES = 'C C# D Eb E F F# G Ab A Bb B'.split()


def held_notes(quarter: int, tracks: list) -> set[tuple[int, int]]:
    """Programs that are blown or bowed, with the pitches that they hold."""
    found = set()
    for track in tracks:
        changes = [(tick, event[1]) for tick, event in track if event[0] & 0xF0 == 0xC0]
        for start, end, pitch, _, channel in midi.notes(track):
            program = ([0] + [program for tick, program in changes if tick <= start])[-1]
            if channel != 9 and program in midi.BLOWN and (end - start) / quarter * midi.tempo(tracks) > HELD:
                found.add((program, pitch))
    return found


def drowned(tone: np.ndarray, pitch: int) -> bool:
    power = np.abs(np.fft.rfft(tone * np.hanning(len(tone)), 1 << 16))
    base = 440 * 2**((pitch - 69) / 12)

    def level(frequency: float) -> float:
        at = frequency / RATE * (1 << 16)
        return power[int(at * 0.97):int(at * 1.03) + 1].max()
    return any(level(base * k) > level(base) for k in range(2, 9) if base * k > HIGH)


def whistles(quarter: int, tracks: list, work: Path) -> list[str]:
    """Plays each held note of a score by itself, and returns those that whistle."""
    todo = sorted(held_notes(quarter, tracks))
    if not todo:
        return []
    second, track = 1000, []
    for at, (program, pitch) in enumerate(todo):
        track += [[at * second, bytes([0xC0, program])], [at * second, bytes([0x90, pitch, 80])],
                  [at * second + second * 6 // 10, bytes([0x80, pitch, 0])]]
    end = [len(todo) * second, b'\xff\x2f\x00']
    midi.write(work / 'held.mid', second // 2, [track + [end]])
    play(work / 'held.mid', work / 'held.wav', 0)
    sound = samples(work / 'held.wav').mean(1)
    return [f'program {program} on {NAMES[pitch % 12]}{pitch // 12 - 1}' for at, (program, pitch) in enumerate(todo)
            if drowned(sound[at * RATE + RATE // 5:at * RATE + RATE * 6 // 10], pitch)]
