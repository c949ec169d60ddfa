"""Things that move after a turn: the fan beside a row, and the lift of the climbing gingerbread
figure."""
from blockers import GINGER, ginger
from draw import *


def fan_housing():
    """The fan's round housing, which keeps its light in both directions of the fan."""
    return (solid(circle(128, 128, 96), 'sky', ball=True) + solid(circle(128, 128, 76), 'gold', rim=4, drop=False)
            + flat(circle(128, 128, 68), radial([(0, '#2C3B8C'), (1, '#0B1238')], (128, 136), 72))
            + highlight('M43 108Q49 78 72 60', 8) + spark(41, 127, 4.5))


def fan_blades():
    blade = path('M128 128C104 112 98 78 118 66C146 56 160 88 128 128Z')
    return ''.join(turn(solid(blade, 'pink' if i % 2 else 'white', rim=3, drop=False), 60 * i) for i in range(6))


def fan_hub():
    return solid(circle(128, 128, 17), 'gold', rim=4, ball=True, drop=False) + spark(123, 122, 4)


def fan_spout():
    """The spout, which opens to the right."""
    pointer = polygon([(186, 98), (216, 128), (186, 158)], 6)
    return (solid(path('M100 76Q180 90 228 40V216Q180 166 100 180Z'), 'sky')
            + outline(pointer, FAMILY['sky'][0], 5) + flat(pointer, '#FFFFFF')
            + solid(box(224, 28, 22, 200, 11), 'gold', rim=6, drop=False))


def fan_ribbon():
    """A ribbon that flutters from the spout's lip."""
    return solid(tube([(12, 32), (38, 22), (64, 40), (96, 28)], [13, 17, 9]), 'pink', rim=4, drop=False)


def arrow(x, y, size, way=1):
    points = [(0, -1), (1, .1), (.42, .1), (.42, .85), (-.42, .85), (-.42, .1), (-1, .1)]
    return polygon([(x + size * across, y + size * way * along) for across, along in points], 4)


def lift_cabin():
    stripes = ''.join(box(x, 48, 14, 180, 0) for x in range(50, 210, 28))
    return (shadow(box(24, 50, 208, 186, 24))
            + flat(box(36, 48, 184, 180, 10), radial([(0, '#C9FFE6'), (.55, '#4FDCA8'), (1, '#0B8A6B')], (128, 120), 130))
            + flat(stripes, '#FFFFFF', .16))


def lift_frame():
    posts = ''.join(metal(box(x, 48, 20, 176, 8), 'gold', rim=5, drop=False) for x in (22, 214))
    roof = path('M16 48Q14 24 60 20Q128 12 196 20Q242 24 240 48Q240 56 228 56H28Q16 56 16 48Z')
    return (posts + solid(box(14, 216, 228, 24, 12), 'pine', rim=6, drop=False) + solid(roof, 'pine', rim=6, drop=False)
            + solid(circle(128, 33, 26), 'gold', rim=5, drop=False, ball=True)
            + outline(arrow(128, 34, 17), '#9A5200', 4) + flat(arrow(128, 34, 17), '#FFFFFF')
            + highlight('M30 40Q36 31 62 29', 7) + spark(77, 28, 4))


def lift_door(x):
    """A glass door, through which the passenger is visible."""
    pane = box(x + 4, 56, 82, 162, 8)
    return (flat(pane, '#DFF7FF', .25) + highlight(f'M{x + 20} 128L{x + 46} 92', 7, .7)
            + f'<g fill="none" stroke="#9A5200" stroke-width="12">{pane}</g>'
            + f'<g fill="none" stroke="#FFD65A" stroke-width="6">{pane}</g>'
            + solid(box(x + 4, 176, 82, 42, 6), 'gold', rim=3, drop=False))


def lift_sign(family, way):
    shape = arrow(48, 46, 30, way)
    return 96, 96, solid(shape, family, rim=5, drop=False)


PICTURES = dict(
    fan_housing=(256, 256, fan_housing()),
    fan_blades=(256, 256, fan_blades()),
    fan_hub=(256, 256, fan_hub()),
    fan_spout=(256, 256, fan_spout()),
    fan_ribbon=Picture(112, 64, fan_ribbon(), pivot=(12, 32)),
    lift_cabin=(256, 256, lift_cabin()),
    lift_frame=(256, 256, lift_frame()),
    lift_door_left=Picture(256, 256, lift_door(38), pivot=(38, 128)),
    lift_door_right=Picture(256, 256, lift_door(128), pivot=(218, 128)),
    lift_sign_up=lift_sign('lime', 1),
    lift_sign_down=lift_sign('orange', -1),
    lift=(256, 256, lift_cabin() + place(''.join(ginger(part) for part in GINGER), 46, 60, .64) + lift_frame()),
)
