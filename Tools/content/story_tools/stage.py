"""Where the people of a scene stand: on free ground around a mark of the village."""
from functools import cache

from map_tools import ways
from map_tools.notation import POINT, Line, Point
from map_tools.region import LEFT, LOW, RIGHT, WIDTH, Region, is_inside, village

APART, ROW = 1.25, .95  # of two who stand side by side, and of two rows
MOST_IN_A_ROW = 4
ROOM = .3  # that somebody needs
ENTRY = Point(2.4, -.5)  # from his spot to where he appears
TO_THE_RIGHT, TO_US, TO_THE_LEFT = 135, 180, 225  # degrees, a little turned to us


@cache
def marks() -> dict[str, tuple[Point, int]]:
    """The places that scenes can name, with their maps."""
    found = {}
    for region in village():
        found |= {slot.name: (ways.before(slot), region.map) for slot in region.slots.values()}
        found |= {mark.name: (mark.at, region.map) for mark in region.marks.values()}
    return found


def place(line: Line, map_id: int) -> tuple[Point, int]:
    """A mark by its name, or a point of the map that is shown; with the map."""
    if line.has(POINT):
        return line.point(), map_id
    name = line.next('a place')
    if name not in marks():
        raise line.wrong(f'the village has no mark {name}')
    return marks()[name]


@cache
def obstacles(map_id: int) -> list[list[Point]]:
    regions: list[Region] = [region for region in village() if region.map == map_id]
    return [outline for region in regions for outline in ways.obstacles(region)]


def is_free(at: Point, map_id: int) -> bool:
    corners = [at + (x * ROOM, y * ROOM) for x, y in ((0, 0), (-1, 0), (1, 0), (0, -1), (0, 1))]
    is_land = LEFT + 1 < at.x < RIGHT - 1 and LOW + 1 < at.y < ways.FAR - 1
    return is_land and not any(is_inside(corner, outline) for outline in obstacles(map_id) for corner in corners)


def free_near(wanted: Point, map_id: int, taken: list[Point]) -> Point:
    """The nearest spot on which one can stand; the wanted one if there is none."""
    steps = sorted(((x / 4, y / 4) for x in range(-16, 17) for y in range(-16, 17)), key=lambda step: step[0]**2 + step[1]**2)
    for step in steps:
        at = wanted + step
        if is_free(at, map_id) and all((at.x - other.x)**2 + (at.y - other.y)**2 > .8 for other in taken):
            return Point(round(at.x, 2), round(at.y, 2))
    return wanted


def places(middle: Point, count: int) -> list[Point]:
    """Side by side, from left to right; two leave the middle free, and many stand in two rows."""
    behind = (count + 1) // 2 if count > MOST_IN_A_ROW else count
    width = 1.9 if count == 2 else APART
    row = [middle + ((i - (behind - 1) / 2) * width, -.25 * (i % 2) if count > 2 else 0) for i in range(behind)]
    return row + [row[i] + (APART / 2, -ROW) for i in range(count - behind)]


def facing(at: Point, middle: Point) -> int:
    return TO_US if abs(at.x - middle.x) < .4 else TO_THE_RIGHT if at.x < middle.x else TO_THE_LEFT


def is_near(at: Point, middle: Point) -> bool:
    return abs(at.x - middle.x) < 3 and abs(at.y - middle.y) < 3


def region_at(at: Point, map_id: int) -> int:
    return next(region.id for region in village() if region.map == map_id and region.left <= at.x <= region.left + WIDTH)
