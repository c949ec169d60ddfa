"""The tables of the levels: their versions, packaged and on the site, and their figures.

They follow from the levels' own files, and are never read here.
"""
from pathlib import Path

from versions import version_of

from . import aims, layout, measuring
from .level import Level, folders

COLUMNS = ('level', 'grade', 'moves', 'careful', 'careless', 'moves left', 'goals left', '5 more', 'shuffles',
           'no move', 'plays', 'seed')
HEAD = '  '.join(COLUMNS)
LEGEND = '''# The levels' figures

Made by `Tools/content/levels.py` from `Content/LevelFigures`. `careful` and `careless` are the two players' wins. The rest is the careful one's: moves left after a win, goals left in the median loss, the lost plays that five more moves would win, shuffles a play, plays that ended without a possible move, and a seed with which he wins.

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
    """Below HEAD."""
    cells = [str(cell).rjust(len(name)) for cell, name in zip(_cells(level), COLUMNS)]
    return '  '.join(cells + [f'MISSES {miss}' for miss in _misses(level)])


def _figures(levels: list[Level]) -> str:
    rows = [[*COLUMNS, 'misses'], ['---'] * (len(COLUMNS) + 1)]
    rows += [[*_cells(level), '; '.join(_misses(level))] for level in levels]
    return LEGEND + ''.join('| ' + ' | '.join(map(str, row)) + ' |\n' for row in rows)


def _versions(levels: list[Level]) -> str:
    return layout.text_of({
        level.id: {'isHard': level.record['IH'], 'overallDifficulty': level.grade,
                   'variantHash': {'': version_of(level.file.read_bytes())}}
        for level in levels if level.file.exists()})


def texts(levels: list[Level]) -> dict[Path, str]:
    content, readable = levels[0].content, [level for level in levels if level.record]
    packaged, hosted = folders(content)
    return {packaged / 'LevelHashes.bytes': _versions([level for level in readable if level.is_packaged]),
            hosted / 'LevelHashes.bytes': _versions(readable),
            content / 'Sketches' / 'FIGURES.md': _figures(readable)}
