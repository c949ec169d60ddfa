"""Sheets of opening boards, as the real game draws them."""
import tempfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from PIL import Image, ImageDraw, ImageFont

from . import programs
from .level import Level

WIDTH, SCREEN_HEIGHT = 450, 800
HEIGHT, CAPTION = 680, 30  # the boosters' bar is left out
COLUMNS, LEVELS_OF_SHEET = 4, 8
FONT = '/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf'


def _sheet_of(levels: list[Level], pictures: list[Path]) -> Image.Image:
    rows = -(-len(levels) // COLUMNS)
    sheet = Image.new('RGB', (min(len(levels), COLUMNS) * WIDTH, rows * (HEIGHT + CAPTION)), 'white')
    for place, (level, picture) in enumerate(zip(levels, pictures)):
        left, top = place % COLUMNS * WIDTH, place // COLUMNS * (HEIGHT + CAPTION)
        ImageDraw.Draw(sheet).text((left + 8, top), f'{level.id}   {level.mode}, grade {level.grade}', 'black',
                                   ImageFont.truetype(FONT, 20))
        sheet.paste(Image.open(picture).crop((0, 0, WIDTH, HEIGHT)), (left, top + CAPTION))
    return sheet


def _draw_sheet(levels: list[Level], into: Path) -> str:
    """Returns the faults of the game's run. Makes no sheet if a board is missing."""
    file = into / f'Levels{levels[0].id}-{levels[-1].id}.png'
    file.unlink(missing_ok=True)
    with tempfile.TemporaryDirectory() as folder:
        words = ['--size', f'{WIDTH}x{SCREEN_HEIGHT}', '--out', folder, '--level', levels[0].source, 'shot', levels[0].id]
        for level in levels[1:]:
            words += ['level', level.source, 'shot', level.id]
        run = programs.run('look', *words)
        pictures = [Path(folder) / f'{level.id}.png' for level in levels]
        if missing := [picture.stem for picture in pictures if not picture.exists()]:
            return f'No {file.name}, for level {missing[0]} was not drawn: {programs.complaint(run)}\n'
        _sheet_of(levels, pictures).save(file)
    print(file, flush=True)
    return f'{file.name}: {programs.complaint(run)}\n' if run.returncode else ''


def draw_sheets(levels: list[Level], into: Path, jobs: int) -> str | int:
    """Returns the faults, or 0."""
    into.mkdir(parents=True, exist_ok=True)
    faults = [f'Level {level.id}: {level.faults[0]}\n' for level in levels if not level.record]
    levels = [level for level in levels if level.record]
    sheets = [levels[first:first + LEVELS_OF_SHEET] for first in range(0, len(levels), LEVELS_OF_SHEET)]
    with ThreadPoolExecutor(jobs) as pool:
        faults += pool.map(lambda sheet: _draw_sheet(sheet, into), sheets)
    return ''.join(faults) or 0
