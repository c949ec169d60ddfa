#!/usr/bin/python3
"""Makes the level files from their sketches, measures those that have changed, chooses their moves
and prints a line for each. Content/Sketches/README.md tells more.

    Tools/content/levels.py                      all levels
    Tools/content/levels.py 21-44 50 --quick     some, with few plays: for drafts
    Tools/content/levels.py 21-44 --sheets       pictures of their opening boards
    Tools/content/levels.py --overview /tmp/life one picture of what all levels ask

BRINDLEWICK_PROGRAMS names a folder with levelfiles, autoplay and look; then nothing is built.
"""
import argparse
import os
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

sys.dont_write_bytecode = True
from level_tools import aims, boards, measuring, overview, published, tables  # noqa: E402
from level_tools.level import Level, folders, read_levels  # noqa: E402
from level_tools.programs import ROOT  # noqa: E402


def id_range(text: str) -> range:
    first, _, last = text.partition('-')
    return range(int(first), int(last or first) + 1)


def options() -> argparse.Namespace:
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    add = parser.add_argument
    add('ranges', nargs='*', type=id_range, metavar='FIRST-LAST')
    add('-j', '--jobs', type=int, help='levels side by side',
        default=int(os.environ.get('CMAKE_BUILD_PARALLEL_LEVEL', os.cpu_count())))
    add('--quick', action='store_true', help='rough figures, which the next full run replaces')
    add('--again', action='store_true', help='also those that have not changed: after a change of the rules')
    add('--keep-moves', action='store_true', help='measures with the moves that the sketches have')
    instead = parser.add_mutually_exclusive_group().add_argument
    instead('--files', action='store_true', help='checks, makes files and tables, and measures nothing')
    instead('--check', action='store_true', help='writes nothing; fails when something is refused or out of date')
    instead('--sheets', action='store_true', help='only draws the opening boards, into build/levels')
    instead('--overview', nargs='?', const='', metavar='LIFE',
            help='only draws the figures of all, and what they asked of a simulated life, into build/levels')
    return parser.parse_args()


def make(level: Level, order: argparse.Namespace) -> str:
    """Returns the level's line."""
    if not level.faults and not order.files:
        measuring.update(level, quick=order.quick, again=order.again, keep_moves=order.keep_moves)
    if level.faults:
        return '\n'.join(f'{level.id:5}  REFUSED: {fault}' for fault in level.faults)
    level.write_file()
    return tables.line(level)


def out_of_date(chosen: list[Level], levels: list[Level]) -> list[str]:
    problems = []
    for level in chosen:
        problems += [f'Level {level.id}: {fault}' for fault in level.faults]
        if not level.faults and not level.is_file_made():
            problems.append(f'{level.file.name} is not what its sketch gives: run Tools/content/levels.py')
        if not level.faults and not measuring.is_complete(level):
            problems.append(f'Level {level.id} is not measured as it is now: run Tools/content/levels.py')
    stale = [file for file, text in tables.texts(levels).items() if not file.exists() or file.read_text() != text]
    return problems + [f'{file} is out of date: run Tools/content/levels.py --files' for file in stale]


def write_tables(levels: list[Level]) -> None:
    for file, text in tables.texts(levels).items():
        file.write_text(text)
    published.keep_copies(*folders(levels[0].content))


def main() -> int | str:
    order = options()
    if order.overview is not None:
        life = Path(order.overview) if order.overview else None
        return overview.draw(ROOT / 'Content/Sketches/FIGURES.md', life, ROOT / 'build' / 'levels')
    levels = read_levels(ROOT / 'Content')
    chosen = [level for level in levels if not order.ranges or any(level.id in ids for ids in order.ranges)]
    if not chosen:
        return 'There is no such level'
    if order.check:
        return '\n'.join(out_of_date(chosen, levels)) or 0
    if order.sheets:
        return boards.draw_sheets(chosen, ROOT / 'build' / 'levels', order.jobs)

    published.keep_copies(*folders(ROOT / 'Content'))
    print(tables.HEAD, flush=True)
    with ThreadPoolExecutor(order.jobs) as pool:
        for line in pool.map(lambda level: make(level, order), chosen):
            print(line, flush=True)
    write_tables(levels)
    for line in published.held_back(ROOT / 'Content'):
        print(line)
    for ids in aims.stretches_of_few_modes(levels, chosen):
        print(f'MISSES a third mode in levels {ids[0]} to {ids[-1]}')
    return int(any(level.faults for level in chosen))


if __name__ == '__main__':
    sys.exit(main())
