"""Puts a region together from its pictures, to judge it without the game."""
from typing import NamedTuple

from PIL import Image, ImageDraw, ImageFilter

from map_tools import blooms, curves, depth
from map_tools.art import Pictures
from map_tools.canvas import Canvas, lay_band
from map_tools.feet import Foot
from map_tools.notation import Point
from map_tools.region import BLEND, HIGH, LEFT, LOW, RIGHT, WIDTH, Part, Region


class Stand(NamedTuple):
    picture: str
    at: Point
    foot: Foot
    parts: list[Part]


def lay_land(canvas: Canvas, regions: list[Region]) -> None:
    """Draws the grounds, blended at the regions' borders."""
    for region in regions:
        mask, draw = canvas.mask()
        left, right = canvas.pixel(Point(region.left, HIGH)), canvas.pixel(Point(region.left + WIDTH, LOW))
        soft = BLEND / 2 * canvas.scale if region.place else 0
        draw.rectangle((left[0] - soft, left[1], right[0] + soft, right[1]), 255)
        canvas.fill(mask.filter(ImageFilter.GaussianBlur(soft / 2)), region.ground.picture, region.ground.color)


def lay_surfaces(canvas: Canvas, region: Region) -> None:
    for surface in region.surfaces:
        if surface.kind != 'area':
            lay_band(canvas, surface)
            continue
        mask, draw = canvas.mask()
        draw.polygon([canvas.pixel(point) for point in curves.smooth_ring(surface.points)], 255)
        soft = surface.soft * canvas.scale / 2 or 1
        canvas.fill(mask.filter(ImageFilter.GaussianBlur(soft)), surface.ground.picture, surface.ground.color)


def lay_horizon(canvas: Canvas, region: Region) -> None:
    for horizon in region.horizons:
        width, height = canvas.art.size(horizon.picture)
        dx, dy = canvas.art.all[horizon.picture].pivot if canvas.art.has(horizon.picture) else (0, 0)
        for i in range(round((RIGHT - LEFT) / width)):
            canvas.draw(horizon.picture, Point(LEFT + i * width + dx, horizon.foot + height - dy))


def stands(art: Pictures, region: Region, is_finished: bool) -> list[Stand]:
    """All that stands in a region, before its first quest or after its last."""
    found = [Stand(thing.looks.picture, thing.at, thing.looks.foot, thing.looks.parts)
             for thing in (*region.things, *(prop.thing for prop in region.props))]
    for slot in region.slots.values():
        look = slot.looks[min(len(slot.looks) - 1, dict(landmark=2).get(slot.kind, 1)) if is_finished else 0]
        if slot.begins_empty and not is_finished:
            continue
        if slot.kind == 'heap' and is_finished:
            found += [Stand(flower.looks.picture, flower.at, flower.looks.foot, []) for flower in blooms.of(region, slot)]
            if not art.has(look.picture):
                continue
        found += [Stand(look.picture, at, look.foot or slot.foot, look.parts) for at in slot.places]
    return found


def populate(canvas: Canvas, things: list[Stand]) -> None:
    for number in depth.order([(thing.foot, thing.at) for thing in things]):
        thing = things[number]
        canvas.draw(thing.picture, thing.at)
        for part in thing.parts:
            if part.picture or part.kind == 'smoke':
                canvas.draw(part.picture or 'smoke', thing.at + part.at)


def plan(canvas: Canvas, region: Region) -> None:
    """Draws footprints, waypoints, marks and names."""
    draw = ImageDraw.Draw(canvas.image)
    for stand in stands(canvas.art, region, False):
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


def names(regions: list[Region], things: list[Stand]) -> set[str]:
    found = {picture for thing in things for picture in (thing.picture, *(part.picture for part in thing.parts))}
    found |= {ground.picture for region in regions for ground in (region.ground, *(s.ground for s in region.surfaces))}
    return found | {horizon.picture for region in regions for horizon in region.horizons} | {'smoke'}


def paint(art: Pictures, regions: list[Region], shown: list[Region], is_finished: bool, scale: float,
          has_plan: bool) -> Image.Image:
    things = [stand for region in regions for stand in stands(art, region, is_finished)]
    left, right = min(region.left for region in shown), max(region.left for region in shown) + WIDTH
    canvas = Canvas(left, right, scale, art, names(regions, things))
    lay_land(canvas, regions)
    for region in regions:
        lay_surfaces(canvas, region)
    for region in regions:
        lay_horizon(canvas, region)
    populate(canvas, things)
    for region in shown if has_plan else ():
        plan(canvas, region)
    return canvas.image.convert('RGB')


def alone(art: Pictures, region: Region, scale: float, around: float) -> Image.Image:
    """Draws a region before its first quest, on clear ground, with `around` more units at each
    side."""
    things = stands(art, region, False)
    canvas = Canvas(region.left - around, region.left + WIDTH + around, scale, art, names([region], things))
    lay_surfaces(canvas, region)
    canvas.fade_sides(around)  # because some surfaces go on in the neighbours
    populate(canvas, things)
    return canvas.image


def side_by_side(regions: list[Region], shown: list[Region], scale: float = 45, has_plan: bool = False) -> Image.Image:
    """Draws `shown` before the first quest and after the last. `regions` are all of the map."""
    art = Pictures()
    both = [paint(art, regions, shown, is_finished, scale, has_plan) for is_finished in (False, True)]
    across = len(shown) == 1
    width, height = both[0].size
    whole = Image.new('RGB', (2 * width + 12, height) if across else (width, 2 * height + 12), 'white')
    whole.paste(both[0], (0, 0))
    whole.paste(both[1], (width + 12, 0) if across else (0, height + 12))
    return whole
