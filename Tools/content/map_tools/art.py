"""The pictures that can stand on the map: those of Content/Art/Map, and of the theme `world`."""
from concurrent.futures import ThreadPoolExecutor
from functools import cache, cached_property
from typing import NamedTuple

import pictures
from map_tools import lights
from PIL import Image

UNIT = 120  # units of a drawing for each unit of the world
FOOT = 30  # from a picture's lower edge to its foot
OUTLINE = 12  # pixels for a world unit, enough to find a picture's edges
TILE = 4  # world units: the side of a ground's picture, and the length of a road's


class Drawing(NamedTuple):
    """A picture in world units."""
    theme: str
    width: float
    height: float
    pivot: tuple[float, float]  # from the upper left corner
    svg: str


class Pictures:

    @cached_property
    def all(self) -> dict[str, Drawing]:
        found = {}
        for theme in ('world', *sorted(file.stem for file in (pictures.ART / 'Map').glob('*.py'))):
            for name, (width, height, _, _, pivot), svg in pictures.drawings(theme):
                if name in found:
                    raise RuntimeError(f'picture {name} is both in {found[name].theme} and in {theme}')
                x, y = pivot or (width / 2, height / 2)
                found[name] = Drawing(theme, width / UNIT, height / UNIT, (x / UNIT, y / UNIT), svg)
        return found

    def has(self, name: str) -> bool:
        return name in self.all

    def scale(self, name: str) -> float:
        """How much the game has to resize a picture: some atlases are measured in interface
        units."""
        from atlases import ATLASES, HOSTED_ATLASES
        kinds = (kind for kind in (ATLASES | HOSTED_ATLASES).values() if name in self.all)
        return next((kind.unit / UNIT for kind in kinds if self.all[name].theme in kind.themes), 1)

    def size(self, name: str) -> tuple[float, float]:
        return (self.all[name].width, self.all[name].height) if self.has(name) else (TILE, TILE)

    def body(self, name: str) -> tuple[float, float, float, float]:
        """The middle and size of the box that a finger hits, from the foot. Leaves out the edges,
        which are mostly clear."""
        if not self.has(name):
            return 0, .5, 1, 1
        drawing = self.all[name]
        x, y = drawing.pivot
        left, right = drawing.width * .12 - x, drawing.width * .88 - x
        low, high = min(y - drawing.height + FOOT / UNIT, 0), y - drawing.height * .08
        return (left + right) / 2, (low + high) / 2, right - left, high - low

    @cache
    def outline(self, name: str) -> tuple[float, float, float, float]:
        """The edges of what is visible, from the foot: left, low, right, high."""
        if not self.has(name):
            return -.5, 0, .5, 1
        left, top, right, bottom = (side / OUTLINE for side in self.drawn({name}, OUTLINE)[name].getbbox())
        x, y = self.all[name].pivot
        return left - x, y - bottom, right - x, y - top

    def windows(self, name: str) -> list[lights.Window]:
        """The windows that can light up, in world units from the foot."""
        if not self.has(name):
            return []
        x, y = self.all[name].pivot
        return [lights.Window(left / UNIT - x, y - top / UNIT, width / UNIT, height / UNIT)
                for left, top, width, height in lights.windows(self.all[name].svg)]

    def drawn(self, names: set[str], scale: float) -> dict[str, Image.Image]:
        """Draws the pictures that exist, with `scale` pixels for a world unit."""
        texts = {name: drawing.svg for name, drawing in self.all.items()}

        def draw(name: str) -> Image.Image:
            drawing = self.all[name]
            size = (max(1, round(side * scale)) for side in (drawing.width, drawing.height))
            text = pictures.with_pictures(drawing.svg, scale / UNIT, texts)
            return Image.open(pictures.raster(name, text, *size)).convert('RGBA')

        wanted = sorted(names & texts.keys())
        with ThreadPoolExecutor() as pool:
            return dict(zip(wanted, pool.map(draw, wanted)))
