"""The tables of the levels: their versions, packaged and on the site, and their figures.

They follow from the levels' own files, except that rows of refused levels stay as they were.
"""
from pathlib import Path

from versions import version_of

from . import aims, layout, measuring, published
from .level import Level, folders

COLUMNS = ('level', 'grade', 'moves', 'careful', 'careless', 'moves left', 'goals left', '5 more', 'shuffles',
           'no move', 'plays', 'seed')
HEAD = '  '.join(COLUMNS)
LEGEND = '''# The levels' figures

Made by `Tools/content/levels.py` from `Content/LevelFigures`. `careful` and `careless` are the two players' wins. The rest is the careful one's: moves left after a win, goals left in the median loss, the lost plays that five more moves would win, shuffles a play, plays that ended without a possible move, and a seed with which they win.

'''


def _cells(level: Level) -> list:
    cells = [level.id, level.grade, level.moves]
    if not (figures := measuring.figures_of(level)):
        return cells + ['-'] * (len(COLUMNS) - len(cells))
    careful = figures['careful']
    return cells + [f'{careful["wins"]:.0%}', f'{figures["careless"]["wins"]:.0%}',
                    f'{careful["movesLeftAfterWin"]:.1f}', f'{careful["goalsLeftAfterLoss"]:.0%}',
                    '-' if (bought := aims.won_by_bought_moves(figures)) is None else f'{bought:.0f}%',
                    f'{careful["shuffles"]:.2f}', careful['endedWithoutMove'], careful['plays'],
                    careful.get('winningSeed') or '-']


def _misses(level: Level) -> list[str]:
    return aims.missed_by(level, measuring.figures_of(level))


def line(level: Level) -> str:
    """In the columns of HEAD."""
    cells = [str(cell).rjust(len(name)) for cell, name in zip(_cells(level), COLUMNS)]
    return '  '.join(cells + [f'MISSES {miss}' for miss in _misses(level)])


def _figures(levels: list[Level]) -> str:
    rows = [[*COLUMNS, 'misses'], ['---'] * (len(COLUMNS) + 1)]
    rows += [[*_cells(level), '; '.join(_misses(level))] for level in levels]
    return LEGEND + ''.join('| ' + ' | '.join(map(str, row)) + ' |\n' for row in rows)


def _is_passed(level: Level) -> bool:
    """A level that breaks down in play has no figures."""
    return not level.faults and bool(measuring.figures_of(level)) and level.is_file_made()


def _row(level: Level, earlier: dict | None) -> dict | None:
    """If the file has not passed, the row of the last one that has."""
    version = version_of(level.file.read_bytes()) if level.file.exists() else None
    if _is_passed(level):
        return {'isHard': level.record['IH'], 'overallDifficulty': level.grade, 'variantHash': {'': version}}
    is_refused_itself = level.faults and not level.has_sketch and published.version_in(earlier) == version
    return None if is_refused_itself else earlier


def _versions(levels: list[Level], folder: Path) -> str:
    """The folder's table. New levels wait until the one before them is in it."""
    earlier, rows = published.rows_of(folder), {}
    for level in levels:
        row = _row(level, earlier.get(level.id))
        if row and (level.id in earlier or published.can_be_reached(level.id, rows)):
            rows[level.id] = row
    return layout.text_of(rows)


def texts(levels: list[Level]) -> dict[Path, str]:
    content = levels[0].content
    packaged, hosted = folders(content)
    return {packaged / published.TABLE: _versions([level for level in levels if level.is_packaged], packaged),
            hosted / published.TABLE: _versions(levels, hosted),
            content / 'Sketches' / 'FIGURES.md': _figures([level for level in levels if not level.faults])}
