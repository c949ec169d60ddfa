"""Finds the marked windows of a building's drawing, however they lie on their walls."""
import math
import re
import xml.etree.ElementTree as ET
from typing import Iterator, NamedTuple

Matrix = tuple[float, float, float, float, float, float]  # as SVG writes it


class Window(NamedTuple):
    """The window's middle and size."""
    x: float
    y: float
    width: float
    height: float


def joined(outer: Matrix, inner: Matrix) -> Matrix:
    a, b, c, d, e, f = outer
    g, h, i, j, k, l = inner
    return a * g + c * h, b * g + d * h, a * i + c * j, b * i + d * j, a * k + c * l + e, b * k + d * l + f


def matrix(transform: str) -> Matrix:
    whole = 1, 0, 0, 1, 0, 0
    for kind, text in re.findall(r'(\w+)\(([^)]*)\)', transform):
        n = [float(number) for number in re.findall(r'-?[\d.]+', text)]
        if kind == 'translate':
            steps = [(1, 0, 0, 1, n[0], n[1] if len(n) > 1 else 0)]
        elif kind == 'scale':
            steps = [(n[0], 0, 0, n[-1], 0, 0)]
        elif kind == 'rotate':
            turn, (x, y) = math.radians(n[0]), n[1:] or (0, 0)
            steps = [(1, 0, 0, 1, x, y), (math.cos(turn), math.sin(turn), -math.sin(turn), math.cos(turn), 0, 0), (1, 0, 0, 1, -x, -y)]
        else:
            steps = [tuple(n)]
        for step in steps:
            whole = joined(whole, step)
    return whole


def find(node: ET.Element, around: Matrix) -> Iterator[Window]:
    around = joined(around, matrix(node.get('transform', '')))
    if mark := node.get('data-window'):
        x, y, width, height = map(float, mark.split())
        a, b, c, d, e, f = around
        x, y = x + width / 2, y + height / 2
        yield Window(a * x + c * y + e, b * x + d * y + f, math.hypot(a, b) * width, math.hypot(c, d) * height)
    for child in node:
        yield from find(child, around)


def windows(svg: str) -> list[Window]:
    """From left to right."""
    return sorted(find(ET.fromstring(svg), matrix(''))) if 'data-window' in svg else []
