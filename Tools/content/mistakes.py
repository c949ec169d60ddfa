"""Complaints about the content as the game's own check words them: file, line, cause and the nearest right name."""
import difflib
import json
import re
from pathlib import Path
from typing import Collection, Iterable

from cache import ROOT

COMMENT = re.compile(r'("(?:\\.|[^"\\])*")|//[^\n]*')


class Unreadable(ValueError):
    """A table is not valid JSON. The check of the content says so in better words."""

    def __init__(self, file: Path, error: json.JSONDecodeError):
        self.file = str(file.relative_to(ROOT))
        super().__init__(f'{self.file}:{error.lineno}: {error.msg}')


def read_table(file: Path) -> dict:
    """Reads JSON that may have // comments."""
    try:
        return json.loads(COMMENT.sub(lambda found: found[1] or '', file.read_text()))
    except json.JSONDecodeError as error:
        raise Unreadable(file, error) from None


def line_of(file: Path, *words: str) -> int:
    """The line of the last of these quoted texts, each searched for behind the one before."""
    text, at = file.read_text(), 0
    for word in words:
        at = max(text.find(f'"{word}"', at), at)
    return text.count('\n', 0, at) + 1


def complaint(file: Path, cause: str, *words: str) -> str:
    return f'{file.relative_to(ROOT)}:{line_of(file, *words)}: {cause}'


def nearest(name: str, among: Iterable[str]) -> str:
    return (difflib.get_close_matches(name, list(among), 1) or [''])[0]


def unknown(kind: str, name: str, among: Iterable[str], beginning: str = 'there is no {} {}') -> str:
    meant = nearest(name, among)
    return beginning.format(kind, name) + (f'. Is it {meant}?' if meant else '')


def of_members(file: Path, row: dict, needed: Collection[str], others: Collection[str], *words: str) -> list[str]:
    """Names missing members, and those that nobody reads. `words` lead to the row's line."""
    known, lacks, found = [*needed, *others], [member for member in needed if member not in row], []
    for member in [member for member in row if member not in known]:
        found.append(complaint(file, unknown('', member, known, 'nobody reads{} {}'), *words, member))
        lacks = [each for each in lacks if each != nearest(member, known)]
    return found + [complaint(file, f'{words[-1]} has no {member}', *words) for member in lacks]
