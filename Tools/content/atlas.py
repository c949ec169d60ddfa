"""Packs pictures onto pages and says where each of them lies."""
import io
import shutil
import subprocess
from pathlib import Path
from typing import NamedTuple

from cache import cached, digest
from PIL import Image

SIDE = 512  # of a page. Small, because showing one picture loads its whole page
MOST = 2048  # the longest side of a larger picture's own page
EDGE = 4  # pixels around each picture that repeat its border: mip-maps then blend it with itself
# Loses only what nobody sees, and no alpha. Without -sharp_yuv, yellow dots on purple turn brown.
SMALL = ['cwebp', '-quiet', '-q', '90', '-sharp_yuv', '-m', '2']


class Sprite(NamedTuple):
    name: str
    file: Path
    size: tuple[float, float]  # in units of the game
    more: dict  # slice and pivot, ready for the index


class Spot(NamedTuple):
    page: int
    x: int
    y: int


def trimmed(file: Path) -> tuple[Image.Image, tuple[int, int, int, int], tuple[int, int]]:
    """The visible part with one clear pixel around it, its box and the full size."""
    with Image.open(file) as opened:
        whole = opened.convert('RGBA')
    left, top, right, bottom = whole.getchannel('A').getbbox() or (0, 0, 1, 1)
    box = max(0, left - 1), max(0, top - 1), min(whole.width, right + 1), min(whole.height, bottom + 1)
    return whole.crop(box), box, whole.size


def arrange(sizes: list[tuple[int, int]]) -> tuple[list[Spot], list[tuple[int, int]]]:
    """A spot for each size, and the size of each page. In the given order, by name, because
    pictures that are shown together have similar names and should share a page. Each lies as high
    up as it fits."""
    spots = []
    skylines: list[list[int]] = []  # for each page, the first free row of every fourth column
    heights: list[int] = []
    for size in sizes:
        width, height = (-(-side // 4) for side in size)
        if max(size) > MOST:
            raise ValueError(f'{size} pixels do not fit a page')
        for page, line in enumerate(skylines):
            y, x = min(((max(line[x:x + width]), x) for x in range(len(line) - width + 1)), default=(SIDE, 0))
            if y + height <= SIDE // 4:
                break
        else:
            page, x, y = len(skylines), 0, 0
            skylines.append([0] * max(width, SIDE // 4))
            heights.append(0)
        skylines[page][x:x + width] = [y + height] * width
        heights[page] = max(heights[page], 4 * (y + height))
        spots.append(Spot(page, 4 * x, 4 * y))
    whole = 16  # so that mip-maps lie exactly over the page
    return spots, [(-(-4 * len(line) // whole) * whole, -(-height // whole) * whole)
                   for line, height in zip(skylines, heights)]


def paste(page: Image.Image, picture: Image.Image, x: int, y: int) -> None:
    """Puts the picture at x, y and repeats its border all around."""
    w, h = picture.size
    page.paste(picture, (x, y))
    for strip, size, corner in (((0, 0, w, 1), (w, EDGE), (x, y - EDGE)), ((0, h - 1, w, h), (w, EDGE), (x, y + h))):
        page.paste(picture.crop(strip).resize(size), corner)
    for column, left in ((x, x - EDGE), (x + w - 1, x + w)):
        side = page.crop((column, y - EDGE, column + 1, y + h + EDGE))
        page.paste(side.resize((EDGE, h + 2 * EDGE)), (left, y - EDGE))


def entry(page: str, x: int, y: int, box, whole, sprite: Sprite) -> dict:
    left, top, right, bottom = box
    width, height = whole
    offset = left / width, 1 - bottom / height, right / width, 1 - top / height
    return dict(page=page, x=x, y=y, width=right - left, height=bottom - top, size=[round(v, 4) for v in sprite.size],
                offset=[round(v, 5) for v in offset], **sprite.more)


def save(page: Image.Image, file: Path) -> None:
    """A .png is written fast. A .webp is a quarter as large, but takes so long that all work trees
    share it."""
    if file.suffix == '.png':
        page.save(file, compress_level=1)
        return

    def shrink(target: Path) -> None:
        plain = io.BytesIO()
        page.save(plain, 'PNG', compress_level=0)
        subprocess.run([*SMALL, '-o', target, '--', '-'], input=plain.getvalue(), check=True)

    shutil.copyfile(cached(digest(*SMALL, repr(page.size), page.tobytes()), file.suffix, shrink), file)


def pack(name: str, sprites: list[Sprite], alone: bool, ending: str, folder: Path) -> dict:
    """Writes the pages of an atlas and returns its part of the index."""
    index: dict = dict(pages={}, sprites={})
    pages = []
    if alone:
        for sprite in sprites:
            with Image.open(sprite.file) as opened:
                whole = opened.convert('RGBA')
            if max(whole.size) > MOST:
                raise ValueError(f'{sprite.name}: {whole.size} pixels do not fit a page')
            index['sprites'][sprite.name] = entry(sprite.name, 0, 0, (0, 0, *whole.size), whole.size, sprite)
            pages.append((sprite.name, whole))
    else:
        cut = [trimmed(sprite.file) for sprite in sprites]
        spots, sizes = arrange([(part.width + 2 * EDGE, part.height + 2 * EDGE) for part, _, _ in cut])
        pages = [(f'{name}_{i}', Image.new('RGBA', size)) for i, size in enumerate(sizes)]
        for sprite, (part, box, whole), spot in zip(sprites, cut, spots):
            key, page = pages[spot.page]
            paste(page, part, spot.x + EDGE, spot.y + EDGE)
            index['sprites'][sprite.name] = entry(key, spot.x + EDGE, spot.y + EDGE, box, whole, sprite)
    for key, page in pages:
        save(page, folder / f'{key}{ending}')
        index['pages'][key] = dict(file=f'{key}{ending}', width=page.width, height=page.height)
    return index
