"""The aims of a good level. One that misses an aim is reported, not refused."""
import functools
from pathlib import Path
from typing import Iterator, NamedTuple

from .level import Level

# The levels before this one open the game. They keep their moves, and have no aims.
FIRST_PLANNED = 21
# The careful player's wins in percent, by grade.
BANDS = {1: (85, 100), 2: (70, 85), 3: (50, 70), 4: (30, 50), 5: (15, 30)}
WANTED_WINS = {1: 93, 2: 78, 3: 60, 4: 40, 5: 22}
# The first hard levels get harder gently: 70 % wins at level 20, which keeps its moves, and then
# these.
GENTLE_WINS = {28: 60, 36: 50}
LEEWAY = 5
MOVES = (15, 35)
FIRST_THOUGHTFUL_GRADE = 3
# If the careful player loses at least LOST_OFTEN percent of the plays, the moves that one can buy
# should win WON_BY_BOUGHT percent of these.
BOUGHT_MOVES, WON_BY_BOUGHT, LOST_OFTEN = 5, 33, 10
FIRST_HARD_GRADE, MOST_AFTER_HARD, LEVELS_AFTER_HARD = 4, 2, 2
STRETCH, MODES_OF_STRETCH = 12, 3
# A maker and what it makes count as one kind.
MADE_BY = {'honey': 'hive', 'jaw': 'jawmaker'}


class Planned(NamedTuple):
    role: str
    mode: str
    grade: int
    kinds: list[str]


@functools.cache
def _plan(content: Path) -> dict[int, Planned]:
    file = content / 'Sketches' / 'PLAN.md'
    rows = [[cell.strip() for cell in line.split('|')[1:-1]] for line in file.read_text().splitlines()]
    return {int(row[0]): Planned(row[1], row[2], int(row[3]), row[4].split(', '))
            for row in rows if row and row[0].isdigit()}


def wanted_wins(level: Level) -> int:
    return GENTLE_WINS.get(level.id, WANTED_WINS[level.grade])


def _band(level: Level) -> tuple[int, int]:
    """The least and the most of the careful player's wins."""
    return (GENTLE_WINS[level.id],) * 2 if level.id in GENTLE_WINS else BANDS[level.grade]


def _of_design(level: Level) -> Iterator[str]:
    plan = _plan(level.content)
    taught_at = {row.kinds[0]: level_id for level_id, row in plan.items() if row.role == 'teaches'}
    special = sorted(level.kinds & taught_at.keys())
    if row := plan.get(level.id):
        if (row.mode, row.grade) != (level.mode, level.grade):
            yield f'the plan ({row.mode}, grade {row.grade})'
        yield from (f'the plan (no {kind})' for kind in row.kinds if kind in taught_at and kind not in special)
        if row.role == 'teaches' and 'onoff' in special and level.moves % 2 == 0:
            yield 'an odd number of moves (write any into the sketch)'
    yield from (f'the order ({kind} is taught at {taught_at[kind]})' for kind in special if taught_at[kind] > level.id)
    before = [plan[level_id].grade for level_id in range(level.id - LEVELS_AFTER_HARD, level.id) if level_id in plan]
    if level.grade > MOST_AFTER_HARD and max(before, default=0) >= FIRST_HARD_GRADE:
        yield 'a rest after the hard level'
    if sum(MADE_BY.get(kind) not in special for kind in special) > 3 + level.record['IH']:
        yield f'few kinds ({", ".join(special)})'
    if not 3 <= level.colors <= 5 + ('wheel6' in special):
        yield f'3 to 5 colours ({level.colors})'
    if not MOVES[0] <= level.moves <= MOVES[1]:
        yield '{} to {} moves'.format(*MOVES)


def _moves_wanted(level: Level, figures: dict) -> str:
    """Names the moves that the level needs, if its own are at a limit."""
    by_moves = figures.get('winsByMoves')
    if not by_moves or level.moves not in range(len(by_moves)) or MOVES[0] + 1 < level.moves < MOVES[1] - 1:
        return ''
    enough = [moves for moves, wins in enumerate(by_moves) if 100 * wins >= wanted_wins(level)]
    return f', it wants {enough[0] if enough else f"over {len(by_moves) - 1}"} moves'


def won_by_bought_moves(figures: dict) -> float | None:
    """The percentage of lost plays that bought moves would win. None if hardly any is lost."""
    wins, moves = figures.get('winsByMoves') or [], figures['moves']
    if moves + BOUGHT_MOVES >= len(wins) or 100 * (1 - wins[moves]) < LOST_OFTEN:
        return None
    return 100 * (wins[moves + BOUGHT_MOVES] - wins[moves]) / (1 - wins[moves])


def _of_figures(level: Level, figures: dict) -> Iterator[str]:
    careful = figures['careful']
    wins, careless_wins = round(100 * careful['wins'], 1), round(100 * figures['careless']['wins'], 1)
    least, most = _band(level)
    if not least - LEEWAY <= wins <= most + LEEWAY:
        yield f'its band of {least} to {most} % (too {"hard" if wins < least else "easy"}{_moves_wanted(level, figures)})'
    if 50 * careful['endedWithoutMove'] > careful['plays']:
        yield 'always a move (in more than one play of 50)'
    if careful['shuffles'] >= 1:
        yield 'few shuffles'
    bought = won_by_bought_moves(figures)
    if bought is not None and bought < WON_BY_BOUGHT - LEEWAY:
        yield f'moves worth buying (they win {bought:.0f} % of the lost plays)'
    if level.grade >= FIRST_THOUGHTFUL_GRADE:
        if wins < careless_wins + 20 and wins < 2 * careless_wins:
            yield 'thought that pays'
        if careful['goalsLeftAfterLoss'] > 0.334:
            yield 'near losses'


def missed_by(level: Level, figures: dict | None) -> list[str]:
    misses = [f'boosters {when} (all are locked)' for when in level.locked]
    if level.id >= FIRST_PLANNED:
        misses += [*_of_design(level), *(_of_figures(level, figures) if figures else [])]
    return misses


def stretches_of_few_modes(levels: list[Level], chosen: list[Level]) -> list[range]:
    """Only stretches that end in a chosen level."""
    modes = {level.id: level.mode for level in levels if level.record}
    stretches = [range(level.id - STRETCH + 1, level.id + 1) for level in chosen if level.id >= FIRST_PLANNED]
    return [ids for ids in stretches
            if modes.keys() >= set(ids) and len({modes[level_id] for level_id in ids}) < MODES_OF_STRETCH]
