"""Contact sheets of every theme, to judge the pictures side by side."""
from concurrent.futures import ProcessPoolExecutor, ThreadPoolExecutor
from pathlib import Path

import pictures
import scenes
from draw import svg

GROUND = dict(pieces='#22397F', bonuses='#22397F', blockers='#22397F', frame='#22397F', effects='#22397F',
              world='#7FDD66')


def sheet(theme: str, row: int = 200, width: int = 1640) -> str:
    x, y, out = 12, 12, ''
    for name, picture, _ in pictures.drawings(theme):
        scale = min(.9, row / picture.height, 700 / picture.width)
        step = max(100, picture.width * scale)
        if x + step > width:
            x, y = 12, y + row + 40
        out += f'<g transform="translate({x:.0f} {y}) scale({scale:.4f})">{picture.body}</g>'
        out += (f'<text x="{x + step / 2:.0f}" y="{y + row + 24}" font-family="Quicksand" font-size="17" '
                f'font-weight="700" text-anchor="middle" fill="#FFFFFF">{name}</text>')
        x += step + 12
    height = y + row + 44
    return svg(width, height, f'<rect width="{width}" height="{height}" fill="{GROUND.get(theme, "#5FB4E8")}"/>{out}')


def write(target: Path) -> None:
    from atlases import ATLASES
    from layouts import LAYOUTS
    target.mkdir(parents=True, exist_ok=True)
    themes = [theme for kind in ATLASES.values() if not kind.alone for theme in kind.themes]
    with ThreadPoolExecutor() as pool:
        list(pool.map(lambda theme: pictures.rasterise(sheet(theme), target / f'{theme}.png'), themes))
    with ProcessPoolExecutor() as pool:
        for name, picture in zip(LAYOUTS, pool.map(scenes.layout, [target.parent / 'Atlases'] * len(LAYOUTS), LAYOUTS)):
            picture.save(target / f'{name}.png')
