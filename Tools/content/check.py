#!/usr/bin/python3
"""Fails when two content files of one kind share a key, or two texts of one language."""
import json
import os
import re
import sys
from pathlib import Path

KINDS = ('Templates', 'Scenes', 'Graphs', 'Animators', 'Clips', 'Effects', 'Figures', 'Levels', 'LevelFigures', 'Data', 'Players')
COMMENT = re.compile(r'("(?:\\.|[^"\\])*")|//[^\n]*')


def read(file: Path) -> list:
    """The members of a JSON file with // comments, as pairs, so that doubles in one map are seen too."""
    text = COMMENT.sub(lambda found: found[1] or '', file.read_text())
    return json.loads(text, object_pairs_hook=Members)


class Members(list):
    """A JSON object: pairs of key and value in file order."""


def texts(members: Members):
    """All text keys of a map, which may be nested in groups."""
    for key, value in members:
        if isinstance(value, Members):
            yield from texts(value)
        else:
            yield key


def doubles(keyed) -> list[str]:
    """One line for each key that occurs again, with both places."""
    first, found = {}, []
    for key, file in keyed:
        if key in first:
            found.append(f'{key}: {first[key]} and {file}')
        first.setdefault(key, file)
    return found


def check(content: Path) -> list[str]:
    found = []
    for kind in KINDS:
        found += doubles((file.stem, file) for file in sorted((content / kind).rglob('*')) if file.is_file())
    for language in sorted((content / 'Texts').glob('*/')):
        keyed = []
        for file in sorted(language.rglob('*.json')):
            try:
                keyed += [(key, file) for key in texts(read(file))]
            except ValueError as error:
                found.append(f'{file}: {error}')
        found += doubles(keyed)
    return found


if __name__ == '__main__':
    os.chdir(Path(__file__).resolve().parents[2])
    problems = check(Path('Content'))
    sys.exit('\n'.join(problems) or 0)
