#!/usr/bin/python3
"""Tidies the level files after a change, and brings their table of versions up to date.

    Tools/content/levels.py            rewrites what needs it
    Tools/content/levels.py --check    only fails when something does

Grids are laid out in columns, the bottom row first, as the game reads them. "Picture" is drawn from
them, with the top row first; like "About" it is for people, and the game ignores it:

    B R Y O G P  plain pieces     ?   a drawn colour   .   an empty cell    v  spawner above
    -- ||        rockets          oo  bomb             #   no cell          _  collector below
    *R           colour bonus     @   collectible      ~   invisible cell   >a into a portal
    k2           layered blocker  m2  a movable one    [@]1 under a cage    <a out of it
    ?/2          over a wrapper
"""
import hashlib
import json
import sys
from pathlib import Path
from string import ascii_letters

FOLDER = Path(__file__).resolve().parents[2] / 'Content' / 'Levels'
GRIDS = ('SL', 'BP', 'S', 'BBP', 'ABP', 'CL')
COLORS = '?BRYOGP??'
LINE = 100


def piece_token(piece: dict) -> str:
    kind = piece.get('Type', 0)
    tokens = {0: COLORS[piece.get('C', 0)], 1: '--', 2: '||', 3: 'oo', 4: '*' + COLORS[piece.get('SC', 0)], 5: '*6',
              7: ('m' if piece.get('Mov', True) else 'k') + str(piece.get('L', 1)), 9: '@'}
    return tokens.get(kind, f'({kind})')


def cell_token(board: dict, row: int, column: int) -> str:
    slot, piece, spawner, behind, above, collector = (
        board[grid][row][column] if grid in board else None for grid in GRIDS)
    if slot is None or slot.get('In'):
        return '#' if slot is None else '~'
    token = '.' if piece is None else piece_token(piece)
    if above:
        token = f'[{token}]{above["L"]}'
    if behind:
        token += f'/{behind["L"]}'
    for letter, portal in zip(ascii_letters, board.get('PO', [])):
        token += ('>' + letter) * ((portal['IR'], portal['IC']) == (row, column))
        token += ('<' + letter) * ((portal['OR'], portal['OC']) == (row, column))
    return token + 'v' * (spawner is not None) + '_' * (collector is not None)


def picture(board: dict) -> list[str]:
    rows = [[cell_token(board, row, column) for column in range(board.get('CC', 9))]
            for row in reversed(range(board.get('RC', 9)))]
    width = max(len(token) for row in rows for token in row)
    return [' '.join(token.ljust(width) for token in row) for row in rows]


def grid_lines(grid: list) -> list[str]:
    rows = [[json.dumps(cell, separators=(',', ':')) + ',' for cell in row] for row in grid]
    widths = [max(map(len, column)) for column in zip(*rows)]
    return ['[' + ' '.join(map(str.ljust, row, widths)).rstrip(', ') + ']' for row in rows]


def lay_out(value, name: str = '', indent: str = '') -> str:
    inner = indent + '  '
    if name in GRIDS:
        lines = grid_lines(value)
    elif not isinstance(value, (dict, list)) or name != 'Picture' and len(inner + json.dumps(value)) < LINE:
        return json.dumps(value)
    elif isinstance(value, dict):
        lines = [f'"{key}": {lay_out(member, key, inner)}' for key, member in value.items()]
    else:
        lines = [lay_out(item, '', inner) for item in value]
    opening, closing = '{}' if isinstance(value, dict) else '[]'
    return opening + '\n' + ',\n'.join(inner + line for line in lines) + '\n' + indent + closing


def tidy_files() -> dict[Path, str]:
    """The text that each file should have."""
    texts, versions = {}, {}
    for file in FOLDER.glob('Level[0-9]*.bytes'):
        level = json.loads(file.read_text())
        level['Picture'] = picture(level['LD']['LB'][0])
        texts[file] = lay_out(level) + '\n'
        versions[level['LD']['LevelID']] = {
            'isHard': level.get('IH', False), 'overallDifficulty': level.get('OD', 0),
            'variantHash': {'': hashlib.sha256(texts[file].encode()).hexdigest()[:12]}}
    texts[FOLDER / 'LevelHashes.bytes'] = lay_out(dict(sorted(versions.items()))) + '\n'
    return texts


if __name__ == '__main__':
    stale = {file: text for file, text in tidy_files().items() if not file.exists() or file.read_text() != text}
    if '--check' in sys.argv:
        sys.exit('\n'.join(f'{file.name} is out of date: run Tools/content/levels.py' for file in stale) or 0)
    for file, text in stale.items():
        file.write_text(text)
