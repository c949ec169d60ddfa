"""Draws in world units, as the game does."""
import numpy as np
from PIL import Image, ImageDraw, ImageFont

from map_tools import curves
from map_tools.art import TILE, Pictures
from map_tools.notation import Point
from map_tools.region import FADING, HIGH, LOW, Surface


class Canvas:
    """A part of the world, `scale` pixels for a unit."""

    def __init__(self, left: float, right: float, scale: float, art: Pictures, names: set[str]):
        self.left, self.scale, self.art, self.drawn = left, scale, art, art.drawn(names, scale)
        self.image = Image.new('RGBA', (round((right - left) * scale), round((HIGH - LOW) * scale)))

    def pixel(self, point: Point) -> tuple[float, float]:
        return (point.x - self.left) * self.scale, (HIGH - point.y) * self.scale

    def draw(self, name: str, at: Point) -> None:
        x, y = self.pixel(at)
        if name not in self.drawn:
            return self.missing(name, x, y)
        dx, dy = self.art.all[name].pivot
        self.lay(self.drawn[name], round(x - dx * self.scale), round(y - dy * self.scale))

    def lay(self, picture: Image.Image, x: int = 0, y: int = 0) -> None:
        """Lays a picture over the rest, cut at the edges."""
        seen = max(0, -x), max(0, -y), min(picture.width, self.image.width - x), min(picture.height, self.image.height - y)
        if seen[0] < seen[2] and seen[1] < seen[3]:
            self.image.alpha_composite(picture, (max(0, x), max(0, y)), seen)

    def missing(self, name: str, x: float, y: float) -> None:
        draw, size = ImageDraw.Draw(self.image), self.scale
        draw.rounded_rectangle((x - size * .8, y - size * 1.6, x + size * .8, y), size * .2, '#EFF8FF', '#3E6BB8', 2)
        self.write(name, x, y - size * .8, '#14307E')

    def write(self, text: str, x: float, y: float, colour: str) -> None:
        font = ImageFont.truetype('Quicksand-Bold.ttf', max(9, round(self.scale * .3)))
        ImageDraw.Draw(self.image).text((x, y), text, colour, font, 'mm', stroke_width=2, stroke_fill='white')

    def fill(self, mask: Image.Image, picture: str, colour: str) -> None:
        ground = Image.new('RGBA', self.image.size, colour)
        if tile := self.drawn.get(picture):
            for x in range(0, ground.width, tile.width):
                for y in range(0, ground.height, tile.height):
                    ground.paste(tile, (x, y))
        ground.putalpha(mask)
        self.lay(ground)

    def fade_sides(self, breadth: float) -> None:
        """Fades out what is drawn so far, to the left and right."""
        across = np.arange(self.image.width) + .5
        light = np.minimum(np.minimum(across, across[::-1]) / (breadth * self.scale), 1)
        self.image.putalpha(Image.fromarray((np.asarray(self.image)[..., 3] * light).astype(np.uint8)))

    def mask(self) -> tuple[Image.Image, ImageDraw.ImageDraw]:
        mask = Image.new('L', self.image.size)
        return mask, ImageDraw.Draw(mask)


def lay_band(canvas: Canvas, surface: Surface) -> None:
    """Bends the surface's picture along its curve, with ends that fade out."""
    points = curves.smooth(surface.points)
    if surface.kind == 'shore':
        points = curves.smooth_ring(surface.points)
        points.append(points[0])
    line = np.array([canvas.pixel(point) for point in points])
    half, whole = surface.width * canvas.scale / 2, canvas.image.size
    far = np.full(whole[::-1], np.inf)  # distances from the line, then along it, and to either side
    along, across = np.zeros_like(far), np.zeros_like(far)
    done = 0.
    for start, end in zip(line, line[1:]):
        low = np.clip(np.minimum(start, end) - half, 0, whole).astype(int)
        high = np.clip(np.maximum(start, end) + half + 1, 0, whole).astype(int)
        part = slice(low[1], high[1]), slice(low[0], high[0])
        y, x = np.mgrid[part]
        (dx, dy), length = end - start, np.hypot(*(end - start))
        t = np.clip(((x - start[0]) * dx + (y - start[1]) * dy) / length**2, 0, 1)
        away = np.hypot(x - start[0] - t * dx, y - start[1] - t * dy)
        side = np.sign((x - start[0]) * dy - (y - start[1]) * dx)
        nearer = away < far[part]
        for field, value in ((far, away), (along, done + t * length), (across, away * -side)):
            field[part] = np.where(nearer, value, field[part])
        done += length
    covered = far <= half
    tile = canvas.drawn.get(surface.ground.picture)
    if not tile:
        return canvas.fill(Image.fromarray(np.uint8(covered * 255)), '', surface.ground.color)
    pixels = np.array(tile)
    height, width = pixels.shape[:2]
    rows = ((across[covered] / half + 1) / 2 * (height - 1)).astype(int)
    columns = (along[covered] / (TILE * canvas.scale) * width).astype(int) % width
    band = np.zeros((*far.shape, 4), np.uint8)
    band[covered] = pixels[rows, columns]
    if surface.kind != 'shore':
        fading = FADING * surface.width * canvas.scale
        band[..., 3] = band[..., 3] * np.clip(np.minimum(along, done - along) / fading, 0, 1)
    canvas.lay(Image.fromarray(band))
