"""Where the player first meets each kind of piece: read from the sketches of the levels."""
import re
from functools import cache
from pathlib import Path
from typing import NamedTuple

ROOT = Path(__file__).resolve().parents[3]
SKETCHES = ROOT / 'Content/Sketches/Levels'
# These are no pieces, but stand in, around, under or beside one.
COVERS = dict(cage=r'\[.*\]\d', bonus=r'\[.*\][-|o*]', wrapper=r'/\d', fan=r'=>|<=', portal=r'>[a-z]', hidden=r'~',
              berry=r'\(berry\)')
# What a lesson lifts instead, because the piece alone would show nothing.
LIFTED = dict(cage='cover', bonus='cover', wrapper='cover', fan='row', portal='portal', hidden='column')
PIECE = re.compile(r'[\[(]*(([a-z]+)\d?|--|\|\||\*6?|@)')


class Meeting(NamedTuple):
    level: int
    row: int  # from below
    column: int
    lifted: str  # the word that lifts it


def kinds(cell: str) -> list[str]:
    """Kinds by their names in the table of tokens. A piece is also named with its layers, because
    some look different with more."""
    found = [kind for kind, pattern in COVERS.items() if re.search(pattern, cell)]
    piece = PIECE.match(re.sub(r'v\d?$|_$', '', cell))
    return found + ([name for name in dict.fromkeys((piece[2], piece[1])) if name] if piece else [])


def rows(sketch: str) -> list[list[str]]:
    """Of the first board, the lowest row first."""
    return [line.split() for line in reversed(sketch.partition('\n\n')[2].split('\n\n')[0].splitlines())]


def board(level: int) -> dict[tuple[int, int], str]:
    lines = rows((SKETCHES / f'Level{level}.sketch').read_text())
    return {(row, column): cell for row, line in enumerate(lines) for column, cell in enumerate(line)}


def cells(level: int) -> list[tuple[int, int, str]]:
    """Cells in the board's middle come first."""
    drawn = board(level)
    row, column = (max(at) / 2 for at in zip(*drawn))
    return sorted(((*at, cell) for at, cell in drawn.items()), key=lambda at: (at[0] - row)**2 + (at[1] - column)**2)


@cache
def meetings() -> dict[str, Meeting]:
    found: dict[str, Meeting] = {}
    for level in sorted(int(file.stem.removeprefix('Level')) for file in SKETCHES.glob('*.sketch')):
        for row, column, cell in cells(level):
            for kind in kinds(cell):
                found.setdefault(kind, Meeting(level, row, column, LIFTED.get(kind, 'piece')))
    return found
