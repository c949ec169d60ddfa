"""Sorts things from far to near, by the lines on which they touch the ground."""
from map_tools.feet import Foot
from map_tools.notation import Point


def height_at(front: tuple[Point, ...], x: float) -> float:
    for a, b in zip(front, front[1:]):
        if x <= b.x:
            return a.y + (b.y - a.y) * max(0, x - a.x) / max(b.x - a.x, 1e-6)
    return front[-1].y


def is_behind(a: tuple[Point, ...], b: tuple[Point, ...]) -> bool:
    """Compares where both are, or by their middles if they stand side by side."""
    left, right = max(a[0].x, b[0].x), min(a[-1].x, b[-1].x)
    if left > right:
        return sum(p.y for p in a) / len(a) > sum(p.y for p in b) / len(b)
    middle = (left + right) / 2
    return height_at(a, middle) > height_at(b, middle)


def order(standing: list[tuple[Foot, Point]]) -> list[int]:
    """The indices of all things, far ones first, and flat ones before all others."""
    fronts = [foot.moved(at).front or (at, at) for foot, at in standing]
    flat = [foot.is_flat for foot, _ in standing]
    waiting = sorted(range(len(fronts)), key=lambda i: (not flat[i], -max(p.y for p in fronts[i])))
    found: list[int] = []
    while waiting:
        # The farthest with nothing behind it. If three stand in a ring, each behind the next, the
        # farthest of all.
        first = next((i for i in waiting if flat[i] or not any(
            j != i and overlap(fronts[i], fronts[j]) and is_behind(fronts[j], fronts[i]) for j in waiting)), waiting[0])
        waiting.remove(first)
        found.append(first)
    return found


def overlap(a: tuple[Point, ...], b: tuple[Point, ...]) -> bool:
    return a[0].x < b[-1].x and b[0].x < a[-1].x
