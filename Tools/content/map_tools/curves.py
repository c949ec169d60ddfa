"""Roads and streams: smooth lines through some points, and what they cover."""
import math

from map_tools.notation import Point


def smooth(points: list[Point], steps: int = 8) -> list[Point]:
    """A curve through all points."""
    return _through([points[0] * 2 - points[1], *points, points[-1] * 2 - points[-2]], steps) + points[-1:]


def smooth_ring(points: list[Point], steps: int = 6) -> list[Point]:
    """A closed curve through all points."""
    return _through([points[-1], *points, *points[:2]], steps)


def _through(ends: list[Point], steps: int) -> list[Point]:
    found = []
    for a, b, c, d in zip(ends, ends[1:], ends[2:], ends[3:]):
        for step in range(steps):
            t = step / steps
            found.append((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * t**2 + (b * 3 - a - c * 3 + d) * t**3) * .5)
    return [Point(round(x, 3), round(y, 3)) for x, y in found]


def outline(line: list[Point], width: float) -> list[Point]:
    """The outline of a band along the line."""
    left, right = [], []
    for i, point in enumerate(line):
        way = line[min(i + 1, len(line) - 1)] - line[max(i - 1, 0)]
        aside = Point(-way.y, way.x) * (width / 2 / (math.hypot(*way) or 1))
        left.append(point + aside)
        right.append(point - aside)
    return left + right[::-1]


def closed(line: list[Point], width: float, opening: tuple[Point, float] | None) -> list[list[Point]]:
    """The outlines of a stream, except where it can be crossed."""
    if not opening:
        return [outline(line, width)]
    gate, free = opening
    fine = [a + (b - a) * (i / 10) for a, b in zip(line, line[1:]) for i in range(10)] + line[-1:]
    lengths = [0.0]
    for a, b in zip(fine, fine[1:]):
        lengths.append(lengths[-1] + math.dist(a, b))
    middle = lengths[min(range(len(fine)), key=lambda i: math.dist(fine[i], gate))]
    before = [p for p, at in zip(fine, lengths) if at <= middle - free / 2]
    after = [p for p, at in zip(fine, lengths) if at >= middle + free / 2]
    return [outline(thinned(part), width) for part in (before, after) if len(part) > 1]


def thinned(line: list[Point]) -> list[Point]:
    return [*line[:-1:10], line[-1]]
