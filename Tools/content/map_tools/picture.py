"""Puts a region together from the finished atlases, to judge it without the game."""
import json
from functools import cache
from pathlib import Path
from typing import NamedTuple

from PIL import Image, ImageChops, ImageDraw, ImageFilter, ImageFont

from map_tools import curves, depth
from map_tools.feet import Foot
from map_tools.notation import Point
from map_tools.region import HIGH, LEFT, LOW, RIGHT, WIDTH, Part, Region

ATLASES = Path(__file__).resolve().parents[3] / 'build/content/Atlases'
UNIT = 120  # units of a drawing in one of the world


class Stand(NamedTuple):
    """One thing as it is drawn."""
    picture: str
    at: Point
    foot: Foot
    parts: list[Part]


class Canvas:
    """A part of the world, `scale` pixels for a unit."""

    def __init__(self, left: float, right: float, scale: float):
        self.left, self.scale = left, scale
        self.image = Image.new('RGB', (round((right - left) * scale), round((HIGH - LOW) * scale)), '#7FD668')
        self.index = json.loads((ATLASES / 'index.json').read_text())
        self.page = cache(lambda name: Image.open(ATLASES / self.index['pages'][name]['file']).convert('RGBA'))

    def pixel(self, point: Point) -> tuple[float, float]:
        return (point.x - self.left) * self.scale, (HIGH - point.y) * self.scale

    def units(self, name: str) -> float:
        """How large a drawing of this atlas is in the world."""
        from atlases import ATLASES as kinds
        return kinds[self.index['sprites'][name]['page'].rsplit('_', 1)[0]].unit / UNIT

    @cache
    def sprite(self, name: str) -> tuple[Image.Image, float, float]:
        """Its pixels, and how far their upper left corner lies from the pivot."""
        drawn = self.index['sprites'][name]
        x, y = drawn['x'], drawn['y']
        part = self.page(drawn['page']).crop((x, y, x + drawn['width'], y + drawn['height']))
        width, height = (side * self.units(name) * self.scale for side in drawn['size'])
        (pivot_x, pivot_y), (x0, y0, x1, y1) = drawn.get('pivot', (.5, .5)), drawn['offset']
        part = part.resize((max(1, round((x1 - x0) * width)), max(1, round((y1 - y0) * height))), Image.LANCZOS)
        return part, (x0 - pivot_x) * width, -(y1 - pivot_y) * height

    def draw(self, name: str, at: Point) -> None:
        x, y = self.pixel(at)
        if name not in self.index['sprites']:
            return self.missing(name, x, y)
        part, dx, dy = self.sprite(name)
        self.image.paste(part, (round(x + dx), round(y + dy)), part)

    def missing(self, name: str, x: float, y: float) -> None:
        draw, size = ImageDraw.Draw(self.image), self.scale
        draw.rounded_rectangle((x - size * .8, y - size * 1.6, x + size * .8, y), size * .2, '#EFF8FF', '#3E6BB8', 2)
        self.write(name, x, y - size * .8, '#14307E')

    def write(self, text: str, x: float, y: float, colour: str) -> None:
        font = ImageFont.truetype('Quicksand-Bold.ttf', max(9, round(self.scale * .3)))
        ImageDraw.Draw(self.image).text((x, y), text, colour, font, 'mm', stroke_width=2, stroke_fill='white')

    def fill(self, mask: Image.Image, picture: str, colour: str) -> None:
        if picture in self.index['sprites']:
            tile, _, _ = self.sprite(picture)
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


def lay_ground(canvas: Canvas, regions: list[Region]) -> None:
    for region in regions:
        mask, draw = canvas.mask()
        left, right = canvas.pixel(Point(region.left, HIGH)), canvas.pixel(Point(region.left + WIDTH, LOW))
        draw.rectangle((*left, *right), 255)
        canvas.fill(mask.filter(ImageFilter.GaussianBlur(canvas.scale * .7)), region.ground.picture, region.ground.color)
    for region in regions:
        for surface in region.surfaces:
            mask, draw = canvas.mask()
            points = surface.points
            if surface.kind != 'area':
                points = curves.outline(curves.smooth(points), surface.width)
                for end in (surface.points[0], surface.points[-1]):
                    (x, y), r = canvas.pixel(end), surface.width / 2 * canvas.scale
                    draw.ellipse((x - r, y - r, x + r, y + r), 255)
            draw.polygon([canvas.pixel(point) for point in points], 255)
            soft = surface.soft * canvas.scale / 2 or 1
            canvas.fill(mask.filter(ImageFilter.GaussianBlur(soft)), surface.ground.picture, surface.ground.color)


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


def paint(regions: list[Region], shown: list[Region], is_finished: bool, scale: float, has_plan: bool) -> Image.Image:
    left = min(region.left for region in shown)
    canvas = Canvas(max(LEFT, left), min(RIGHT, max(region.left for region in shown) + WIDTH), scale)
    lay_ground(canvas, regions)
    populate(canvas, [stand for region in regions for stand in stands(region, is_finished)])
    for region in shown if has_plan else ():
        plan(canvas, region)
    return canvas.image


def side_by_side(regions: list[Region], shown: list[Region], scale: float = 45, has_plan: bool = False) -> Image.Image:
    """Before the first quest and after the last. `regions` are all of the map, `shown` those that are wanted."""
    both = [paint(regions, shown, is_finished, scale, has_plan) for is_finished in (False, True)]
    across = len(shown) == 1
    width, height = both[0].size
    whole = Image.new('RGB', (2 * width + 12, height) if across else (width, 2 * height + 12), 'white')
    whole.paste(both[0], (0, 0))
    whole.paste(both[1], (width + 12, 0) if across else (0, height + 12))
    return whole
