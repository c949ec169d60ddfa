"""A level with its three files: the sketch, the level file and the measured figures."""
import json
import re
from pathlib import Path

from . import layout, programs

MODES = ('None', 'Generic', 'Collection', 'ClearBehindBoard', 'Invasion')
# The member of a level file that is a hash of all others. It shows changes by hand.
SEAL = 'MadeFromSketch'
LAST_PACKAGED = 40


def folders(content: Path) -> tuple[Path, Path]:
    """The folders of levels that come with the game, and of those that only the site has."""
    return content / 'Levels', content.parent / 'Hosted' / 'Files' / 'Levels'


class Level:
    """`record` is the level as its source gives it: the sketch, or else the level file."""

    def __init__(self, content: Path, level_id: int):
        self.id = level_id
        self.content = content
        self.sketch = content / 'Sketches' / 'Levels' / f'Level{level_id}.sketch'
        self.measured = content / 'LevelFigures' / f'Level{level_id}.json'
        self.is_packaged = level_id <= LAST_PACKAGED
        packaged, hosted = (folder / f'Level{level_id}.bytes' for folder in folders(content))
        self.file, self._misplaced = (packaged, hosted) if self.is_packaged else (hosted, packaged)
        self.has_sketch = self.sketch.exists()
        self.source = self.sketch if self.has_sketch else self.file
        self.record, self.faults, self.likeness, self.kinds, self.colors, self.locked = {}, [], None, set(), 0, []

    def take(self, reading: dict) -> None:
        """Takes what `levelfiles` says of the source."""
        self.faults = reading['faults']
        if self._misplaced.exists():
            self.faults.insert(0, f'{self.file.name} belongs in {self.file.parent.relative_to(self.content.parent)}')
        if 'level' not in reading:
            return
        self.record = layout.without_nulls(reading['level'])
        self.likeness, self.kinds = reading['likeness'], set(reading['kinds'])
        self.colors, self.locked = reading['colors'], reading['locked']
        if self.record['LD']['LevelID'] != self.id:
            self.faults.append(f'{self.file.name} holds level {self.record["LD"]["LevelID"]}')
        if not 1 <= self.grade <= 5:
            self.faults.append('The grade must be one of 1 to 5')
        if self.has_sketch and self._is_changed_by_hand():
            self.faults.append(f'{self.file.name} was changed by hand: the change or {self.sketch.name} must go')

    @property
    def grade(self) -> int:
        return self.record['OD']

    @property
    def mode(self) -> str:
        return MODES[self.record['LD'].get('GT', 0)]

    @property
    def moves(self) -> int:
        return self.record['LD']['M']

    def names_moves(self) -> bool:
        return not self.has_sketch or bool(re.search(r'^moves:', self.sketch.read_text(), re.M))

    def set_moves(self, moves: int) -> None:
        self.record['LD']['M'] = moves
        line, text = f'moves: {moves}\n', self.sketch.read_text()
        if self.names_moves():
            self.sketch.write_text(re.sub(r'^moves:.*\n', line, text, flags=re.M))
        else:
            self.sketch.write_text(re.sub(r'^grade:.*\n', r'\g<0>' + line, text, flags=re.M))

    def is_file_made(self) -> bool:
        return not self.has_sketch or self.file.exists() and self.file.read_text() == self._file_text()

    def write_file(self) -> None:
        text = self._file_text()
        if not self.file.exists() or self.file.read_text() != text:
            self.file.write_text(text)

    def _file_text(self) -> str:
        if self.has_sketch:
            return layout.text_of({SEAL: layout.digest(self.record)} | self.record)
        # The editor saves a single line, in which changes are hard to read.
        return layout.text_of(layout.without_nulls(json.loads(self.file.read_text())))

    def _is_changed_by_hand(self) -> bool:
        if not self.file.exists():
            return False
        try:
            written = json.loads(self.file.read_text())
        except ValueError:
            return True
        return written.pop(SEAL, None) != layout.digest(written) and written != self.record


def read_levels(content: Path) -> list[Level]:
    """All levels that have a sketch or a level file, checked, by their ids."""
    files = [*content.glob('Sketches/Levels/*.sketch'),
             *(file for folder in folders(content) for file in folder.glob('*.bytes'))]
    ids = {int(name[1]) for file in files if (name := re.fullmatch(r'Level([1-9]\d*)', file.stem))}
    levels = [Level(content, level_id) for level_id in sorted(ids)]
    reader = programs.run('levelfiles', *(level.source for level in levels))
    if reader.returncode:
        raise SystemExit(programs.complaint(reader))
    for level, line in zip(levels, reader.stdout.splitlines(), strict=True):
        level.take(json.loads(line))
    for level in levels:
        level.faults += [f'The board is that of level {other.id}, or its mirror image' for other in levels
                         if other.id < level.id and level.likeness and other.likeness == level.likeness]
    return levels
