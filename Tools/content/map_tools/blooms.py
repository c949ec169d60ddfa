"""Flowers that grow where a heap lay, like those around it, so that they fit every region."""
import math
import random

from map_tools import curves
from map_tools.notation import Point
from map_tools.region import Region, Slot, Thing

COUNT, KINDS = 7, 3
FLAT = .45  # how flat the ground looks
APART, FREE = .55, .6  # between two flowers, and in the middle
ATTEMPTS = 200


def is_flower(thing: Thing) -> bool:
    """Whether the thing is small, in nobody's way, and not alive."""
    return thing.strewn and not thing.looks.foot.front and not thing.looks.taps


def is_road(at: Point, region: Region) -> bool:
    roads = (surface for surface in region.surfaces if surface.kind == 'road')
    return any(math.dist(at, point) < road.width / 2 + .1 for road in roads for point in curves.smooth(road.points))


def of(region: Region, slot: Slot) -> list[Thing]:
    """Flowers on the ground that the heap covered, at places of the map, far ones first."""
    middle, outline = slot.places[0], slot.foot.outline
    if not outline:
        return []
    near = sorted(filter(is_flower, region.things), key=lambda thing: math.dist(thing.at, middle))
    kinds = list(dict.fromkeys(thing.name for thing in near))[:KINDS]
    looks = {thing.name: thing.looks for thing in near}
    reach = max(point.x for point in outline) * .9
    chance, found = random.Random(slot.name), []
    for _ in range(ATTEMPTS if kinds else 0):
        at = middle + (round(chance.uniform(-reach, reach), 2), round(chance.uniform(-reach, reach) * FLAT, 2))
        is_free = math.dist(at, middle) > FREE and all(math.dist(at, other.at) > APART for other in found)
        if len(found) < COUNT and is_free and not is_road(at, region):
            name = kinds[len(found) % len(kinds)]
            found.append(Thing(name, at, looks[name]))
    return sorted(found, key=lambda thing: -thing.at.y)
