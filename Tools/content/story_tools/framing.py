"""Frames the picture when something arrives: all of it, between the dark bars."""
from functools import cache

from map_tools.art import Pictures
from map_tools.notation import Point
from map_tools.region import Look, Slot

RADIUS = 1  # that the camera adds around each of its targets
LEAP, GROUND = .6, .4  # room above what leaps up, and below it
STRETCH = .12  # share of its height by which a leaping thing grows
PERSON = .7, 1.6  # half the width, and the height, of a character
CROWD = 3  # how far in front characters must be seen whole
WIDER = .85  # share of the width that counts, because an upright picture has no bars at its sides
SHEET = 1.2  # how far the camera moves down, because a sheet with the looks covers the lower part


@cache
def art() -> Pictures:
    return Pictures()


def whole(slot: Slot, looks: list[Look]) -> list[Point]:
    """The outermost points of these looks in all their places."""
    pictures = [(Point(0, 0), look.picture) for look in looks]
    pictures += [(part.at, part.picture) for look in looks for part in look.parts if part.kind == 'turn']
    corners = []
    for at, name in pictures:
        left, low, right, high = art().outline(name)
        top = (at.y + high) * (1 + STRETCH) + LEAP
        corners += [foot + corner for foot in slot.places for corner in ((at.x + left, at.y + low - GROUND), (at.x + right, top))]
    return corners


def shot(points: list[Point]) -> list[Point]:
    """Two targets that make the camera show just these points."""
    sides = []
    for numbers, share in zip(zip(*points), (WIDER, 1)):
        middle, half = (min(numbers) + max(numbers)) / 2, (max(numbers) - min(numbers)) / 2 * share - RADIUS
        sides.append((middle - max(half, 0), middle + max(half, 0)))
    return [Point(round(x, 2), round(y, 2)) for x, y in zip(*sides)]


def arrival(slot: Slot, looks: list[Look], people: list[Point]) -> list[Point]:
    seen = [look for look in looks if art().has(look.picture)]
    front = min(place.y for place in slot.places) - CROWD
    people = [Point(at.x, max(at.y, front)) for at in people]
    around = [at + corner for at in people for corner in ((-PERSON[0], 0), (PERSON[0], PERSON[1]))]
    return shot(whole(slot, seen) + around)


def choice(slot: Slot) -> list[Point]:
    """All looks that the player can choose from, above the sheet with the choice."""
    return [corner - (0, SHEET) for corner in arrival(slot, slot.looks[1:], [])]
