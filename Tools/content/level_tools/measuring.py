"""Lets `autoplay` measure levels, and keeps the figures of each in a file of its own."""
import json

from . import aims, layout, programs
from .level import Level

PLAYS = 200
QUICK_PLAYS, QUICK_CARELESS_PLAYS = 60, 20
# The number of lost plays that show what more moves would have won.
LOSSES = 200


def _design(level: Level) -> str:
    """A hash of all that the choice of moves depends on."""
    return layout.digest([level.grade, level.record['LD'] | {'M': None}])


def _kept(level: Level) -> dict | None:
    """The kept figures of this design, whatever its moves."""
    try:
        kept = json.loads(level.measured.read_text())
    except (FileNotFoundError, ValueError):
        return None
    return kept if kept['design'] == _design(level) else None


def figures_of(level: Level) -> dict | None:
    """None unless the figures are of the level as it is."""
    kept = level.record and _kept(level)
    return kept if kept and kept['moves'] == level.moves else None


def is_complete(level: Level) -> bool:
    figures = figures_of(level)
    return bool(figures) and figures['careful']['plays'] >= PLAYS and 'winsByMoves' in figures


def _rounded(value):
    if isinstance(value, dict):
        return {key: _rounded(member) for key, member in value.items()}
    if isinstance(value, list):
        return [_rounded(item) for item in value]
    return round(value, 3) if isinstance(value, float) else value


def _wants_moves(level: Level, again: bool) -> bool:
    """Moves that a designer has changed stay until something else changes."""
    if not level.has_sketch or level.id < aims.FIRST_PLANNED:
        return False
    kept = _kept(level)
    return again or not kept or kept['moves'] == level.moves and kept['areMovesChosen']


def update(level: Level, *, quick: bool, again: bool, keep_moves: bool) -> None:
    """A play that breaks down is a fault of the level."""
    if not again and level.names_moves() and (figures_of(level) if quick else is_complete(level)):
        return
    chooses = not level.names_moves() or not keep_moves and _wants_moves(level, again)
    words = ['--plays', f'{QUICK_PLAYS},{QUICK_CARELESS_PLAYS}'] if quick else ['--plays', PLAYS, '--losses', LOSSES]
    if chooses:
        words += ['--wins', aims.wanted_wins(level), '--moves', '{},{}'.format(*aims.MOVES)]
    run = programs.run('autoplay', level.source, '--measure', '--json', *words)
    if run.returncode:
        level.faults.append('It cannot be played: ' + programs.complaint(run))
        return
    figures = _rounded(json.loads(run.stdout.splitlines()[-1]))
    if chooses:
        level.set_moves(figures['moves'])
    figures['careless'].pop('curve', None)
    level.measured.parent.mkdir(exist_ok=True)
    level.measured.write_text(layout.text_of({'design': _design(level), 'areMovesChosen': chooses} | figures))
