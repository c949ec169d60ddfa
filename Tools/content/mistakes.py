"""Complaints about the content as the game's own check words them: file, line, cause and the nearest right name."""
import difflib
from pathlib import Path
from typing import Iterable

from cache import ROOT


def line_of(file: Path, *words: str) -> int:
    """Where the last of these texts stands in quotes, each behind the one before."""
    text, at = file.read_text(), 0
    for word in words:
        at = max(text.find(f'"{word}"', at), at)
    return text.count('\n', 0, at) + 1


def complaint(file: Path, cause: str, *words: str) -> str:
    return f'{file.relative_to(ROOT)}:{line_of(file, *words)}: {cause}'


def unknown(kind: str, name: str, among: Iterable[str]) -> str:
    nearest = difflib.get_close_matches(name, list(among), 1)
    return f'there is no {kind} {name}' + (f'. Is it {nearest[0]}?' if nearest else '')
