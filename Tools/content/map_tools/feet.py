"""The ground that things cover, as it is seen: flattened, and with fronts that run down to the
right."""
import math
from dataclasses import dataclass
from typing import Callable

from map_tools.notation import Line, Point

FRONT, SIDE = Point(-.92, .2), Point(.5, .27)  # along a house's walls, from its corner
FLAT = .45  # how flat a circle on the ground looks
ROOM = .2  # half a character's width, which stays free beside all things


@dataclass(frozen=True)
class Foot:
    """`front` is the edge that faces us, from left to right, `outline` what nobody can cross."""
    front: tuple[Point, ...] = ()
    outline: tuple[Point, ...] = ()
    is_flat: bool = False

    def moved(self, by: Point) -> 'Foot':
        return Foot(tuple(p + by for p in self.front), tuple(p + by for p in self.outline), self.is_flat)


def oval(across: float, deep: float) -> tuple[Point, ...]:
    """An oval around 0, 0. Ways lead around each corner, so a trunk has only four."""
    corners = 4 if across < .8 else 8
    reach = 1.2 if corners == 4 else 1.05  # a little larger, so that no side cuts the oval
    turns = ((i + .5) * math.tau / corners for i in range(corners))
    return tuple(Point(across * reach * math.cos(turn), deep * reach * math.sin(turn)) for turn in turns)


def round_foot(line: Line) -> Foot:
    half = line.number('the half width')
    return Foot((Point(-half, 0), Point(half, 0)), oval(half + ROOM, half * FLAT + ROOM * .7))


def line_foot(line: Line) -> Foot:
    half = line.number('the width') / 2
    low, high = -ROOM * .6, ROOM
    return Foot((Point(-half, 0), Point(half, 0)),
                (Point(-half - ROOM, low), Point(half + ROOM, low), Point(half + ROOM, high), Point(-half - ROOM, high)))


def house_foot(line: Line) -> Foot:
    width, depth = line.size()
    # In most drawings the house stands in the middle, and its corner a little above the foot.
    corner = Point((width * .92 - depth * .5) / 2, .35)
    if line.take('corner'):
        corner = line.point()
    left, right = corner + FRONT * width, corner + SIDE * depth
    grown = (corner + (0, -ROOM), right + (ROOM * 1.5, 0), right + FRONT * width + (0, ROOM), left + (-ROOM * 1.5, 0))
    return Foot((left, corner, right), grown)


READERS: dict[str, Callable[[Line], Foot]] = dict(
    round=round_foot, line=line_foot, house=house_foot, flat=lambda line: Foot(is_flat=True), none=lambda line: Foot())
