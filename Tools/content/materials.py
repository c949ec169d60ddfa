"""Makes the sounds, and checks that one can tell the materials apart with closed eyes."""
import re
import tempfile
from fnmatch import fnmatch
from itertools import combinations
from pathlib import Path

import numpy as np

import sounds
from audio import RATE, samples

STEP, LENGTH = 0.02, 0.5  # seconds
BANDS = 150 * 2**(np.arange(14) / 2)  # Hz, in half octaves: one note higher is the same material
OF_EVERY_BLAST = 'pop', 'collect'


def takes(file: Path) -> list[np.ndarray]:
    """The recordings that lie in a file one after another."""
    found = []
    for part in re.split(rb'(?=OggS\x00\x02)', file.read_bytes())[1:]:
        with tempfile.NamedTemporaryFile(suffix='.ogg') as single:
            single.write(part)
            single.flush()
            found.append(samples(single.name))
    return found


def picture(sound: np.ndarray) -> np.ndarray:
    """How strong each band is from moment to moment."""
    step, size = int(STEP * RATE), 2048
    sound = np.pad(sound.mean(1), (0, int(LENGTH * RATE)))[:int(LENGTH * RATE)]
    moments = [sound[at:at + 2 * step] * np.hanning(2 * step) for at in range(0, len(sound) - 2 * step + 1, step)]
    power = np.abs(np.fft.rfft(moments, size))**2
    tones = np.fft.rfftfreq(size, 1 / RATE)
    bands = np.sqrt([power[:, (low <= tones) & (tones < high)].sum(1) for low, high in zip(BANDS, BANDS[1:])])
    return bands / np.linalg.norm(bands)


def alike(one: list[np.ndarray], other: list[np.ndarray]) -> float:
    """How alike the two most similar takes are, in per cent."""
    return max(100 * float((a * b).sum()) for a in one for b in other)


def most_alike() -> dict[str, float]:
    """The last column of the table of targets: how alike a material's sounds may be to those of
    other rows with a figure there, by their names."""
    rows = re.findall(r'^\| `(.+?)` \|(?:[^|]+\|){4} (\d+) \|$', (sounds.SOURCES / 'STYLE.md').read_text(), re.M)
    return {names: float(most) for names, most in rows}


def check(folder: Path) -> None:
    limits = most_alike() | {name: 100. for name in OF_EVERY_BLAST}
    row = {file: names for names in limits for file in sorted(folder.glob('*.ogg'))
           if any(fnmatch(file.stem, name) for name in names.split())}
    pictures = {file: [picture(take) for take in takes(file)] for file in row}
    told = []
    for one, other in combinations(row, 2):
        share = alike(pictures[one], pictures[other])
        if row[one] != row[other] and share > min(limits[row[one]], limits[row[other]]):
            told.append(f'{one.stem} and {other.stem} {share:.0f} %')
    if told:
        raise RuntimeError(f'materials sound alike: {", ".join(told)}')


def build(folder: Path, only_first: bool) -> None:
    sounds.build(folder, only_first)
    if not only_first:
        check(folder)
