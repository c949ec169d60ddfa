"""Where the people of a scene stand: on free ground around a mark of the village."""
from functools import cache

from map_tools import ways
from map_tools.notation import POINT, Line, Point
from map_tools.region import Region, is_inside, village

APART = 1.25  # of two who stand side by side
ROOM = .3  # that somebody needs
ENTRY = Point(2.4, -.5)  # from his spot to where he appears
LEFT, FRONT, RIGHT = 135, 180, 225  # where one looks who stands on the other side


@cache
def marks() -> dict[str, tuple[Point, int]]:
    """The places that scenes can name, with their maps."""
    found = {}
    for region in village():
        found |= {slot.name: (ways.before(slot), region.map) for slot in region.slots.values()}
        found |= {mark.name: (mark.at, region.map) for mark in region.marks.values()}
    return found


def place(line: Line) -> Point:
    """A mark's name, or a place of its own."""
    if line.has(POINT):
        return line.point()
    name = line.next('a place')
    if name not in marks():
        raise line.wrong(f'the village has no mark {name}')
    return marks()[name][0]


@cache
def obstacles(map_id: int) -> list[list[Point]]:
    regions: list[Region] = [region for region in village() if region.map == map_id]
    return [outline for region in regions for outline in ways.obstacles(region)]


def is_free(at: Point, map_id: int) -> bool:
    corners = [at + (x * ROOM, y * ROOM) for x, y in ((0, 0), (-1, 0), (1, 0), (0, -1), (0, 1))]
    return not any(is_inside(corner, outline) for outline in obstacles(map_id) for corner in corners)


def free_near(wanted: Point, map_id: int, taken: list[Point]) -> Point:
    """The nearest spot on which one can stand; the wanted one if there is none."""
    steps = sorted(((x / 4, y / 4) for x in range(-8, 9) for y in range(-8, 9)), key=lambda step: step[0]**2 + step[1]**2)
    for step in steps:
        at = wanted + step
        if is_free(at, map_id) and all((at.x - other.x)**2 + (at.y - other.y)**2 > .8 for other in taken):
            return Point(round(at.x, 2), round(at.y, 2))
    return wanted


def row(middle: Point, count: int) -> list[Point]:
    """Places side by side, from left to right; two leave the middle free."""
    width = 1.9 if count == 2 else APART
    return [middle + ((i - (count - 1) / 2) * width, -.25 * (i % 2) if count > 2 else 0) for i in range(count)]


def facing(at: Point, middle: Point) -> int:
    return FRONT if abs(at.x - middle.x) < .4 else LEFT if at.x < middle.x else RIGHT


def is_near(at: Point, middle: Point) -> bool:
    return abs(at.x - middle.x) < 3 and abs(at.y - middle.y) < 3
