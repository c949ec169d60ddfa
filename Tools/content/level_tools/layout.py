"""JSON for people: short values on one line, and a board's grids in columns, bottom row first."""
import hashlib
import json

GRIDS = ('SL', 'BP', 'S', 'BBP', 'ABP', 'CL')
LINE = 100


def digest(value) -> str:
    """A hash of the content, whatever its layout."""
    return hashlib.sha256(json.dumps(value).encode()).hexdigest()[:12]


def without_nulls(value):
    if isinstance(value, dict):
        return {key: without_nulls(member) for key, member in value.items() if member is not None}
    return [without_nulls(item) for item in value] if isinstance(value, list) else value


def _grid_lines(grid: list) -> list[str]:
    rows = [[json.dumps(cell, separators=(',', ':')) + ',' for cell in row] for row in grid]
    widths = [max(map(len, column)) for column in zip(*rows)]
    return ['[' + ' '.join(map(str.ljust, row, widths)).rstrip(', ') + ']' for row in rows]


def _lay_out(value, name: str, indent: str) -> str:
    inner = indent + '  '
    if name in GRIDS:
        lines = _grid_lines(value)
    elif not isinstance(value, (dict, list)) or len(inner + json.dumps(value)) < LINE:
        return json.dumps(value)
    elif isinstance(value, dict):
        lines = [f'"{key}": {_lay_out(member, key, inner)}' for key, member in value.items()]
    elif isinstance(value[0], (int, float)):
        return json.dumps(value)
    else:
        lines = [_lay_out(item, '', inner) for item in value]
    opening, closing = '{}' if isinstance(value, dict) else '[]'
    return opening + '\n' + ',\n'.join(inner + line for line in lines) + '\n' + indent + closing


def text_of(value) -> str:
    return _lay_out(value, '', '') + '\n'
