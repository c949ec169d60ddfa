"""Puts a region together from its pictures, to judge it without the game."""
from typing import NamedTuple

import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageFont

from map_tools import curves, depth
from map_tools.art import TILE, Pictures
from map_tools.feet import Foot
from map_tools.notation import Point
from map_tools.region import BLEND, HIGH, LEFT, LOW, RIGHT, WIDTH, Part, Region, Surface


class Stand(NamedTuple):
    """One thing as it is drawn."""
    picture: str
    at: Point
    foot: Foot
    parts: list[Part]


class Canvas:
    """A part of the world, `scale` pixels for a unit."""

    def __init__(self, left: float, right: float, scale: float, art: Pictures, names: set[str]):
        self.left, self.scale, self.art, self.drawn = left, scale, art, art.drawn(names, scale)
        self.image = Image.new('RGB', (round((right - left) * scale), round((HIGH - LOW) * scale)))

    def pixel(self, point: Point) -> tuple[float, float]:
        return (point.x - self.left) * self.scale, (HIGH - point.y) * self.scale

    def draw(self, name: str, at: Point) -> None:
        x, y = self.pixel(at)
        if name not in self.drawn:
            return self.missing(name, x, y)
        dx, dy = self.art.all[name].pivot
        self.image.paste(self.drawn[name], (round(x - dx * self.scale), round(y - dy * self.scale)), self.drawn[name])

    def missing(self, name: str, x: float, y: float) -> None:
        draw, size = ImageDraw.Draw(self.image), self.scale
        draw.rounded_rectangle((x - size * .8, y - size * 1.6, x + size * .8, y), size * .2, '#EFF8FF', '#3E6BB8', 2)
        self.write(name, x, y - size * .8, '#14307E')

    def write(self, text: str, x: float, y: float, colour: str) -> None:
        font = ImageFont.truetype('Quicksand-Bold.ttf', max(9, round(self.scale * .3)))
        ImageDraw.Draw(self.image).text((x, y), text, colour, font, 'mm', stroke_width=2, stroke_fill='white')

    def fill(self, mask: Image.Image, picture: str, colour: str) -> None:
        if tile := self.drawn.get(picture):
            ground = Image.new('RGB', self.image.size)
            for x in range(0, ground.width, tile.width):
                for y in range(0, ground.height, tile.height):
                    ground.paste(tile, (x, y))
            self.image.paste(ground, (0, 0), mask)
        else:
            self.image.paste(colour, (0, 0, *self.image.size), mask)

    def mask(self) -> tuple[Image.Image, ImageDraw.ImageDraw]:
        mask = Image.new('L', self.image.size)
        return mask, ImageDraw.Draw(mask)


def lay_band(canvas: Canvas, surface: Surface) -> None:
    """The picture bent along a curve, with round ends."""
    points = curves.smooth(surface.points)
    if surface.kind == 'shore':
        points = curves.smooth_ring(surface.points)
        points.append(points[0])
    line = np.array([canvas.pixel(point) for point in points])
    half, whole = surface.width * canvas.scale / 2, canvas.image.size
    far = np.full(whole[::-1], np.inf)  # from the line; then how far along it, and on which side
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
        return canvas.image.paste(surface.ground.color, (0, 0), Image.fromarray(np.uint8(covered * 255)))
    pixels = np.array(tile)
    height, width = pixels.shape[:2]
    rows = ((across[covered] / half + 1) / 2 * (height - 1)).astype(int)
    columns = (along[covered] / (TILE * canvas.scale) * width).astype(int) % width
    band = np.zeros((*far.shape, 4), np.uint8)
    band[covered] = pixels[rows, columns]
    picture = Image.fromarray(band)
    canvas.image.paste(picture, (0, 0), picture)


def lay_ground(canvas: Canvas, regions: list[Region]) -> None:
    for region in regions:
        mask, draw = canvas.mask()
        left, right = canvas.pixel(Point(region.left, HIGH)), canvas.pixel(Point(region.left + WIDTH, LOW))
        soft = BLEND / 2 * canvas.scale if region.place else 0
        draw.rectangle((left[0] - soft, left[1], right[0] + soft, right[1]), 255)
        canvas.fill(mask.filter(ImageFilter.GaussianBlur(soft / 2)), region.ground.picture, region.ground.color)
    for region in regions:
        for surface in region.surfaces:
            if surface.kind != 'area':
                lay_band(canvas, surface)
                continue
            mask, draw = canvas.mask()
            draw.polygon([canvas.pixel(point) for point in curves.smooth_ring(surface.points)], 255)
            soft = surface.soft * canvas.scale / 2 or 1
            canvas.fill(mask.filter(ImageFilter.GaussianBlur(soft)), surface.ground.picture, surface.ground.color)
    for horizon in regions[0].horizons if not regions[0].place else ():
        width, _ = canvas.art.size(horizon.picture)
        dx, dy = canvas.art.all[horizon.picture].pivot if canvas.art.has(horizon.picture) else (0, 0)
        foot = horizon.foot + canvas.art.size(horizon.picture)[1] - dy
        for i in range(round((RIGHT - LEFT) / width)):
            canvas.draw(horizon.picture, Point(LEFT + i * width + dx, foot))


def stands(region: Region, is_finished: bool) -> list[Stand]:
    """All that stands in a region, before its first quest or after its last."""
    found = [Stand(thing.looks.picture, thing.at, thing.looks.foot, thing.looks.parts)
             for thing in (*region.things, *(prop.thing for prop in region.props))]
    for slot in region.slots.values():
        look = slot.looks[min(len(slot.looks) - 1, dict(landmark=2).get(slot.kind, 1)) if is_finished else 0]
        if slot.kind == 'heap' and is_finished:
            continue
        found += [Stand(look.picture, at, look.foot or slot.foot, look.parts) for at in slot.places]
    return found


def populate(canvas: Canvas, things: list[Stand]) -> None:
    feet = [thing.foot.moved(thing.at) if thing.foot.front or thing.foot.is_flat else Foot((thing.at, thing.at))
            for thing in things]
    for number in depth.order([Foot(foot.front or (thing.at, thing.at), (), foot.is_flat)
                               for foot, thing in zip(feet, things)]):
        thing = things[number]
        canvas.draw(thing.picture, thing.at)
        for part in thing.parts:
            if part.picture or part.kind == 'smoke':
                canvas.draw(part.picture or 'smoke', thing.at + part.at)


def plan(canvas: Canvas, region: Region) -> None:
    """Footprints, ways, marks and names."""
    draw = ImageDraw.Draw(canvas.image)
    for stand in stands(region, False):
        if stand.foot.outline:
            draw.polygon([canvas.pixel(p + stand.at) for p in stand.foot.outline], None, '#E0123F')
    for spots, colour in (([(point.at, '') for point in region.waypoints], '#25B1FF'),
                          ([(mark.at, mark.name) for mark in region.marks.values()], '#A44FFF'),
                          ([(gate.at, 'gate') for gate in region.gates], '#FF8A14'),
                          ([(prop.thing.at + prop.stand, prop.pose) for prop in region.props], '#FF3355')):
        for spot, name in spots:
            x, y = canvas.pixel(spot)
            draw.ellipse((x - 5, y - 5, x + 5, y + 5), colour, 'white')
            canvas.write(name, x, y - 12, colour)
    for slot in region.slots.values():
        canvas.write(slot.name, *canvas.pixel(slot.places[0] + (0, -.4)), '#14307E')


def paint(art: Pictures, regions: list[Region], shown: list[Region], is_finished: bool, scale: float,
          has_plan: bool) -> Image.Image:
    left = min(region.left for region in shown)
    things = [stand for region in regions for stand in stands(region, is_finished)]
    names = {picture for thing in things for picture in (thing.picture, *(part.picture for part in thing.parts))}
    names |= {surface.ground.picture for region in regions for surface in region.surfaces}
    names |= {region.ground.picture for region in regions} | {'smoke'}
    names |= {horizon.picture for region in regions for horizon in region.horizons}
    canvas = Canvas(left, max(region.left for region in shown) + WIDTH, scale, art, names)
    lay_ground(canvas, regions)
    populate(canvas, things)
    for region in shown if has_plan else ():
        plan(canvas, region)
    return canvas.image


def side_by_side(regions: list[Region], shown: list[Region], scale: float = 45, has_plan: bool = False) -> Image.Image:
    """Before the first quest and after the last. `regions` are all of the map, `shown` those that are wanted."""
    art = Pictures()
    both = [paint(art, regions, shown, is_finished, scale, has_plan) for is_finished in (False, True)]
    across = len(shown) == 1
    width, height = both[0].size
    whole = Image.new('RGB', (2 * width + 12, height) if across else (width, 2 * height + 12), 'white')
    whole.paste(both[0], (0, 0))
    whole.paste(both[1], (width + 12, 0) if across else (0, height + 12))
    return whole
