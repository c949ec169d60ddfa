"""Checks that the map opens on a whole building, wherever the player's character stands."""
import math
import re
from typing import Iterator, NamedTuple

from cache import ROOT
from map_tools.art import Pictures
from map_tools.notation import Point
from map_tools.region import HIGH, LEFT, LOW, RIGHT, Region, Slot

CAMERAS = ROOT / 'Content/Templates/Map/MapCameras.json'
CANVAS = 1080 * 1920  # units of the interface on a screen of any shape
TOP, FOOT, SIDE = 130, 250, 163  # units behind the top bar, the lowest buttons and the notices
HIDDEN = .15  # share of a building's width that may lie behind notices
WORDS = (-235, 190, 235, 390)  # the character's greeting, in the same units from the feet
COVERED = .42  # share of a building that may lie behind the greeting
SHARPNESS = 20  # pixels for a world unit, to see where a picture begins
SCREENS = {'upright': (9 / 16, 'zoomPortrait'), 'on its side': (16 / 9, 'zoom')}


class Box(NamedTuple):
    left: float
    low: float
    right: float
    high: float


def zooms() -> dict[str, float]:
    """Half the visible height, for each kind of screen."""
    text = CAMERAS.read_text()
    return {screen: float(re.search(rf'"{field}": ([\d.]+)', text)[1]) for screen, (_, field) in SCREENS.items()}


class Sight(NamedTuple):
    """What no button covers, and where the greeting stands."""
    clear: Box
    words: Box


def look_at(at: Point, zoom: float, aspect: float) -> Sight:
    """The picture with the character in the middle, as far as the land's edges allow."""
    zoom = min(zoom, (HIGH - LOW) / 2, (RIGHT - LEFT) / 2 / aspect)
    x = min(max(at.x, LEFT + zoom * aspect), RIGHT - zoom * aspect)
    y = min(max(at.y, LOW + zoom), HIGH - zoom)
    unit = 2 * zoom / math.sqrt(CANVAS / aspect)
    clear = Box(x - zoom * aspect + SIDE * unit, y - zoom + FOOT * unit, x + zoom * aspect - SIDE * unit, y + zoom - TOP * unit)
    return Sight(clear, Box(*(place + unit * side for place, side in zip((at.x, at.y) * 2, WORDS))))


def room_of(slot: Slot, art: Pictures) -> Box:
    """What a building covers, whatever its look."""
    drawn, at, boxes = art.drawn({look.picture for look in slot.looks}, SHARPNESS), slot.places[0], []
    for look in slot.looks:
        x, y = art.all[look.picture].pivot
        left, top, right, foot = (side / SHARPNESS for side in drawn[look.picture].getchannel('A').point(
            lambda alpha: 255 * (alpha > 127)).getbbox())
        boxes.append(Box(at.x - x + left, at.y + y - foot, at.x - x + right, at.y + y - top))
    return Box(*(choose(sides) for choose, sides in zip((min, min, max, max), zip(*boxes))))


def is_whole(building: Box, sight: Sight) -> bool:
    clear, words, width = sight.clear, sight.words, building.right - building.left
    across = max(0, min(building.right, words.right) - max(building.left, words.left))
    up = max(0, min(building.high, words.high) - max(building.low, words.low))
    return (clear.left <= building.left + HIDDEN * width and building.right - HIDDEN * width <= clear.right
            and clear.low <= building.low and building.high <= clear.high
            and across * up <= COVERED * width * (building.high - building.low))


def mistakes(regions: list[Region], art: Pictures) -> Iterator[str]:
    """`regions` are those of one map. Haze hides all after the current one."""
    zoom, buildings = zooms(), []
    for region in regions:
        buildings += [room_of(slot, art) for slot in region.slots.values()
                      if slot.greets and all(look.picture in art.all for look in slot.looks)]
        for point in region.waypoints:
            for screen, (aspect, _) in SCREENS.items():
                sight = look_at(point.at, zoom[screen], aspect)
                if not sight.clear.left < point.at.x < sight.clear.right:
                    yield f'{point.line.place}: who stands at {point.at} is behind the notices, {screen}'
                elif not any(is_whole(building, sight) for building in buildings):
                    yield f'{point.line.place}: no building is whole in the picture from {point.at}, {screen}'
