"""The file of a level that players get is the last one that levels.py has passed.

The tables of versions name it. If it has changed since then, the hosting site gets the copy in
KEPT.
"""
import json
import re
from pathlib import Path
from typing import Iterator

from cache import OUT, put
from versions import version_of

from .level import LAST_PACKAGED, folders

KEPT = OUT / 'PassedLevels'
TABLE = 'LevelHashes.bytes'
# The first of the special levels, which do not follow one another.
FIRST_SPECIAL = 100000


def rows_of(folder: Path) -> dict[int, dict]:
    """The rows of the folder's table, each read by itself: a merge conflict costs no row."""
    table = folder / TABLE
    rows = re.findall(r'"(\d+)": (\{(?:[^{}]|\{[^{}]*\})*\})', table.read_text() if table.exists() else '')
    return {int(level_id): json.loads(row) for level_id, row in rows}


def version_in(row: dict | None) -> str | None:
    return row and row['variantHash'].get('')


def can_be_reached(level_id: int, listed) -> bool:
    """Whether players get to the level: they go from one to the next. Packaged ones always
    count."""
    return level_id <= LAST_PACKAGED or level_id - 1 in listed or level_id >= FIRST_SPECIAL


def _file(folder: Path, level_id: int) -> Path:
    return folder / f'Level{level_id}.bytes'


def _copy(version: str) -> Path:
    return KEPT / f'{version}.bytes'


def _is(file: Path, version: str | None) -> bool:
    return file.exists() and version_of(file.read_bytes()) == version


def keep_copies(*folders_of_levels: Path) -> None:
    """Copies files that have passed, because they may change later."""
    KEPT.mkdir(parents=True, exist_ok=True)
    for folder in folders_of_levels:
        for level_id, row in rows_of(folder).items():
            version, file = version_in(row), _file(folder, level_id)
            if not _copy(version).exists() and _is(file, version):
                put(_copy(version), file)


def settle(site: Path) -> None:
    """Deletes levels whose version the folder's table does not name, and puts back kept copies."""
    versions = {level_id: version_in(row) for level_id, row in rows_of(site).items()}
    for file in site.glob('Level*.bytes'):
        name = re.fullmatch(r'Level([1-9]\d*)', file.stem)
        if name and not _is(file, versions.get(int(name[1]))):
            file.unlink()
    for level_id, version in versions.items():
        if not _file(site, level_id).exists() and _copy(version).exists():
            put(_file(site, level_id), _copy(version))


def held_back(content: Path) -> Iterator[str]:
    """A line for each hosted file that players do not get as it is."""
    _, hosted = folders(content)
    rows = rows_of(hosted)
    names = (re.fullmatch(r'Level([1-9]\d*)', file.stem) for file in hosted.glob('*.bytes'))
    for level_id in sorted({int(name[1]) for name in names if name}):
        file, version = _file(hosted, level_id), version_in(rows.get(level_id))
        if not can_be_reached(level_id, rows):
            yield f'{file.relative_to(content.parent)}: it waits for level {level_id - 1}'
        elif not _is(file, version):
            instead = 'players keep the one before' if version else 'it is not in the game yet'
            yield f'{file.relative_to(content.parent)}: Tools/content/levels.py has not passed it as it is, so {instead}'
