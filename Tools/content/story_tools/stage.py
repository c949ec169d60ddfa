"""Finds where the people of a scene stand: on free ground around a mark of the village."""
from functools import cache

from map_tools import ways
from map_tools.art import Pictures
from map_tools.notation import POINT, Line, Point
from map_tools.region import LEFT, LOW, RIGHT, WIDTH, Region, is_inside, village

APART, ROW = 1.25, .95  # between two characters side by side, and between two rows
MOST_IN_A_ROW = 3
GRID = .25  # of all spots
NEAREST = sorted(((x, y) for x in range(-16, 17) for y in range(-16, 17)), key=lambda step: step[0]**2 + step[1]**2)
SIDE, BEFORE = 1, .3  # how far a single character stands to the left of the mark, and how far all stand before it
ROOM, KNEES = .3, .5  # the ground that a character needs, and how much of the legs may be hidden
ENTRY = 2.4, 1.5  # how far beside the spot one appears: at an upright picture's edge, or nearer
SLOPES = -.5, 0, .5, -1.2, 1.2  # how far below or above the spot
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
    return [outline for region in regions for outline in (*ways.obstacles(region), *ways.heaps(region)) if outline]


def is_free(at: Point, map_id: int) -> bool:
    corners = [at + (x * ROOM, y * ROOM) for x, y in ((0, 0), (-1, 0), (1, 0), (0, -1), (0, 1))]
    is_land = LEFT + 1 < at.x < RIGHT - 1 and LOW + 1 < at.y < ways.FAR - 1
    return is_land and not any(is_inside(corner, outline) for outline in obstacles(map_id) for corner in corners)


@cache
def covers(map_id: int) -> list[tuple[float, float, float, float]]:
    """Where things hide who stands behind them: left, foot, right, top."""
    art, found = Pictures(), []
    for region in village():
        standing = [(thing.looks.picture, thing.at) for thing in region.things]
        standing += [(slot.looks[0].picture, at) for slot in region.slots.values() for at in slot.places]
        for picture, at in standing if region.map == map_id else ():
            x, y, width, height = art.body(picture)
            found.append((at.x + x - width / 2, at.y, at.x + x + width / 2, at.y + y + height / 2))
    return found


def is_seen(at: Point, map_id: int) -> bool:
    """Whether no more of a character than the legs is hidden."""
    return not any(left - .2 < at.x < right + .2 and foot < at.y and top > at.y + KNEES
                   for left, foot, right, top in covers(map_id))


@cache
def can_stand(column: int, line: int, map_id: int) -> bool:
    at = Point(column * GRID, line * GRID)
    return is_free(at, map_id) and is_seen(at, map_id)


def free_near(wanted: Point, map_id: int, taken: list[Point]) -> Point:
    """The nearest spot on which one can stand and be seen; the wanted one if there is none."""
    column, line = round(wanted.x / GRID), round(wanted.y / GRID)
    for x, y in NEAREST:
        at = Point((column + x) * GRID, (line + y) * GRID)
        if can_stand(column + x, line + y, map_id) and all(distance(at, other) > .9 for other in taken):
            return at
    return wanted


def entry(at: Point, middle: Point, map_id: int, taken: list[Point]) -> Point:
    """Where a character who comes appears: beside the spot, with nothing and nobody in the way."""
    side = -1 if at.x <= middle.x else 1

    def stops(start: Point) -> int:
        steps = round(distance(start, at) / GRID)
        way = [start + ((at.x - start.x) * i / steps, (at.y - start.y) * i / steps) for i in range(steps)]
        return sum(not is_way(round(step.x / GRID), round(step.y / GRID), map_id) or any(distance(step, other) < .8 for other in taken)
                   for step in way)

    starts = [at + (towards * far, slope) for towards in (side, -side) for far in ENTRY for slope in SLOPES]
    starts = [start for start in starts if can_stand(round(start.x / GRID), round(start.y / GRID), map_id)]
    starts.append(free_near(at + (side * ENTRY[0], SLOPES[0]), map_id, taken))
    return min(starts, key=lambda start: (stops(start) > 1, (start.x - at.x) * side < 0, stops(start)))


@cache
def is_way(column: int, line: int, map_id: int) -> bool:
    return is_free(Point(column * GRID, line * GRID), map_id)


def row(middle: Point, count: int) -> list[Point]:
    """Places side by side, from left to right, before the mark. One or two leave the middle free;
    many stand in two rows."""
    middle += (-SIDE if count == 1 else 0, -BEFORE)
    behind = (count + 1) // 2 if count > MOST_IN_A_ROW else count
    width = 1.9 if count == 2 else APART
    places = [middle + ((i - (behind - 1) / 2) * width, -.25 * (i % 2) if count > 2 else 0) for i in range(behind)]
    return places + [places[i] + (APART / 2, -ROW) for i in range(count - behind)]


def distance(a: Point, b: Point) -> float:
    return ((a.x - b.x)**2 + (a.y - b.y)**2)**.5


def group(middle: Point, count: int, map_id: int) -> list[Point]:
    """The places at which people can stand, as near to those of `row` as possible."""
    def attempt(shift: tuple[float, float]) -> list[Point]:
        found: list[Point] = []
        for wanted in row(middle + shift, count):
            found.append(free_near(wanted, map_id, found))
        return found

    attempts = [attempt((x / 2, y / 2)) for x in range(-3, 4) for y in range(-2, 2)]
    return min(attempts, key=lambda places: sum(distance(*pair)**2 for pair in zip(places, row(middle, count))))


def facing(at: Point, middle: Point) -> int:
    return TO_US if abs(at.x - middle.x) < .4 else TO_THE_RIGHT if at.x < middle.x else TO_THE_LEFT


def is_near(at: Point, middle: Point) -> bool:
    return abs(at.x - middle.x) < 3 and abs(at.y - middle.y) < 3


def region_at(at: Point, map_id: int) -> int:
    return next(region.id for region in village() if region.map == map_id and region.left <= at.x <= region.left + WIDTH)
