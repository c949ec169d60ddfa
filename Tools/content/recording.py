#!/usr/bin/python3
"""Records and measures what a script plays: recording.py FOLDER/heard.txt OUT.wav [FROM [TO]]

`look --keep` writes `heard.txt`. FROM and TO are seconds in it.
"""
import sys
from pathlib import Path
from typing import NamedTuple

sys.dont_write_bytecode = True
import numpy as np  # noqa: E402

from audio import RATE, loudness, peak, save  # noqa: E402
from cache import OUT  # noqa: E402
from materials import takes  # noqa: E402

FRAME = RATE // 60  # a change of volume takes one frame
IN_THE_MIDDLE = 0.595  # volume of a sound with one channel on each speaker


class Piece(NamedTuple):
    """A sound between two lines of `heard.txt`."""
    clip: str
    take: int
    start: float  # in the take
    volumes: tuple[float, float]
    loops: bool
    since: float
    until: float


def pieces(notes: str) -> list[Piece]:
    found, playing, now = [], {}, 0.

    def close(number: str, volume: float | None = None) -> None:
        if number not in playing:
            return
        clip, take, start, before, loops, since = playing.pop(number)
        after = before if volume is None else volume
        found.append(Piece(clip, take, start, (before, after), loops, since, now))
        if volume is not None:
            playing[number] = clip, take, start + now - since, volume, loops, now

    for line in notes.splitlines():
        time, verb, *words = line.split()
        now = float(time)
        if verb == 'play':
            number, clip, take, _, start, _, volume, *loop = words
            close(number)
            playing[number] = clip, int(take), float(start), float(volume), bool(loop), now
        elif verb == 'volume':
            close(words[0], float(words[1]))
        elif verb == 'end':
            close(words[0])
    for number in list(playing):
        close(number)
    return found


def mix(found: list[Piece], since: float, until: float) -> np.ndarray:
    whole, clips = np.zeros((round((until - since) * RATE), 2)), {}
    for piece in found:
        if piece.until <= since or piece.since >= until:
            continue
        if piece.clip not in clips:
            clips[piece.clip] = takes(OUT / f'Sounds/{piece.clip}.ogg')
        sound = clips[piece.clip][piece.take]
        first, last = (round((moment - since) * RATE) for moment in (piece.since, piece.until))
        places = round(piece.start * RATE) + np.arange(last - first)
        heard = sound.take(places if piece.loops else places[places < len(sound)], 0, mode='wrap')
        before, after = piece.volumes
        volume = np.interp(np.arange(len(heard)), [last - first - FRAME, last - first], [before, after])
        heard = heard * volume[:, None]
        if heard.shape[1] == 1:
            heard = heard.repeat(2, 1) * IN_THE_MIDDLE
        at = max(0, first)
        heard = heard[at - first:][:len(whole) - at]
        whole[at:at + len(heard)] += heard
    return whole


def main(notes: str, out: str, since: str = '0', until: str = '') -> None:
    found = pieces(Path(notes).read_text())
    end = float(until) if until else max(piece.until for piece in found)
    data = mix(found, float(since), end)
    save(data, Path(out))
    print(f'{len(data) / RATE:.1f} s, {loudness(data):.1f} LUFS, peak {peak(out):.1f} dBTP')


if __name__ == '__main__':
    main(*sys.argv[1:])
