"""All levels in one picture: the wins of the measuring players, and the attempts and coins of a
life."""
import csv
from pathlib import Path

from PIL import Image, ImageDraw, ImageFont

from .boards import FONT

STEP, LEFT, RIGHT, TOP, GAP = 9, 70, 20, 60, 60
WINS_HEIGHT, LIFE_HEIGHT = 400, 180
GRADES = {1: '#9ad29a', 2: '#5fb3b3', 3: '#f0c05a', 4: '#ee8a4a', 5: '#d0453c'}
INK, FAINT, CARELESS, ATTEMPTS, COINS = '#333333', '#dddddd', '#4a4a8a', '#8a6fb8', '#c08a00'


def _rows_of(figures: Path) -> list[dict[str, str]]:
    """Rows of cells, by their columns' names."""
    rows = [[cell.strip() for cell in line.split('|')[1:-1]] for line in figures.read_text().splitlines()
            if line.startswith('|')]
    return [dict(zip(rows[0], row)) for row in rows if row[0].isdigit()]


def _percent(cell: str) -> int:
    return 0 if cell == '-' else int(cell.rstrip('%'))


class Panel:
    """A chart above the levels' numbers; its values grow from 0 at the bottom to `most`."""

    def __init__(self, canvas: ImageDraw.ImageDraw, title: str, top: int, height: int, most: int, last_level: int):
        self._canvas, self._bottom, self._scale = canvas, top + height, height / most
        end = LEFT + last_level * STEP
        canvas.text((LEFT, top - 24), title, INK, _font(15))
        for part in range(5):
            value = round(most * part / 4)
            canvas.line([(LEFT, self._y(value)), (end, self._y(value))], FAINT)
            canvas.text((LEFT - 8, self._y(value)), str(value), INK, _font(12), anchor='rm')
        for level in range(10, last_level + 1, 10):
            canvas.text((self.x(level), self._bottom + 4), str(level), INK, _font(12), anchor='ma')

    @staticmethod
    def x(level: int) -> int:
        return LEFT + (level - 1) * STEP + STEP // 2

    def _y(self, value: float) -> float:
        return self._bottom - value * self._scale

    def bar(self, level: int, value: float, color: str) -> None:
        self._canvas.rectangle([self.x(level) - 3, self._y(value), self.x(level) + 3, self._bottom], color)

    def dot(self, level: int, value: float, color: str) -> None:
        x, y = self.x(level), self._y(value)
        self._canvas.ellipse([x - 2, y - 2, x + 2, y + 2], color)


def _font(size: int) -> ImageFont.FreeTypeFont:
    return ImageFont.truetype(FONT, size)


def _draw_wins(canvas: ImageDraw.ImageDraw, rows: list[dict[str, str]]) -> None:
    panel = Panel(canvas, 'Wins in percent: the careful player by grade, dots for the careless one', TOP, WINS_HEIGHT,
                  100, int(rows[-1]['level']))
    for row in rows:
        panel.bar(int(row['level']), _percent(row['careful']), GRADES[int(row['grade'])])
        panel.dot(int(row['level']), _percent(row['careless']), CARELESS)
    for place, (grade, color) in enumerate(GRADES.items()):
        canvas.text((LEFT + 640 + 80 * place, TOP - 24), f'grade {grade}', color, _font(15))


def _draw_life(canvas: ImageDraw.ImageDraw, levels: list[dict[str, str]], last_level: int) -> None:
    top = TOP + WINS_HEIGHT + GAP
    for name, color, unit in ('attempts', ATTEMPTS, 4), ('coins', COINS, 1000):
        most = max(int(row[name]) for row in levels)
        panel = Panel(canvas, f'A simulated life: {name}', top, LIFE_HEIGHT, -(-most // unit) * unit, last_level)
        for row in levels:
            panel.bar(int(row['level']), int(row[name]), color)
        top += LIFE_HEIGHT + GAP


def draw(figures: Path, life: Path | None, into: Path) -> str | int:
    """`life` is the folder of a simulated life. Returns what is missing, or 0."""
    rows, levels = _rows_of(figures), []
    if life:
        try:
            levels = list(csv.DictReader((life / 'Levels.csv').read_text().splitlines()))
        except FileNotFoundError as missing:
            return f'{missing.filename} is missing: is this the folder of a life?'
    last_level = int(rows[-1]['level'])
    height = TOP + WINS_HEIGHT + GAP + (2 * (LIFE_HEIGHT + GAP) if levels else 0)
    picture = Image.new('RGB', (LEFT + last_level * STEP + RIGHT, height), 'white')
    canvas = ImageDraw.Draw(picture)
    _draw_wins(canvas, rows)
    if levels:
        _draw_life(canvas, levels, last_level)
    into.mkdir(parents=True, exist_ok=True)
    picture.save(into / 'Overview.png')
    print(into / 'Overview.png')
    return 0
