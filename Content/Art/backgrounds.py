"""The land behind title, map and board. Each is a square whose middle fills upright and wide
screens.

What moves, or what a character can walk behind, is not painted here but placed by layouts.py.
"""
import ground
import world
from draw import *
from village import KNOLLS, RIVER, ROADS, clear

SIDE = 1920


def stand(name, x, feet, width):
    """A world picture with its feet at x, `feet`. The build inserts its finished pixels."""
    w, h, *_ = world.PICTURES[name]
    height = h * width / w
    return (f'<image href="picture:{name}" x="{x - width / 2:g}" y="{feet - height + 30 * width / w:.1f}" '
            f'width="{width:g}" height="{height:.1f}"/>')


def on_foot(name, drawn, x, y, scale=1.):
    """A picture of the map with its pivot at x, y."""
    across, up = drawn.pivot or (drawn.width / 2, drawn.height / 2)
    return (f'<image href="picture:{name}" x="{x - across * scale:.1f}" y="{y - up * scale:.1f}" '
            f'width="{drawn.width * scale:g}" height="{drawn.height * scale:g}"/>')


def far_land(far, seed):
    """The land between the sky and the meadow's upper edge."""
    return (ground.sky(SIDE, far) + ground.mountains(SIDE, far + 30, 180, seed)
            + ground.hill(SIDE, SIDE, far - 10, 16, 3, .25, 50) + ground.hill(SIDE, SIDE, far + 44, 18, 8, .6, 40)
            + ground.hill(SIDE, SIDE, far + 100, 16, 5, 1))


def light(x, y):
    """Light: warm towards the sun, deeper towards the far corners."""
    return flat(box(0, 0, SIDE, SIDE, 0), radial([(0, '#FFF7C8', .3), (.5, '#FFF7C8', 0), (.8, '#06206A', 0),
                                                  (1, '#06206A', .2)], (x, y), SIDE))


def village():
    land = far_land(330, 2) + ground.meadow(SIDE, 420, SIDE, clear) + ''.join(ground.knoll(*knoll) for knoll in KNOLLS)
    return land + ''.join(ground.road(*road) for road in reversed(ROADS)) + ground.river(*RIVER) + light(500, 480)


def level():
    """The background of the board, calm in the middle: things stand at the sides and along the
    lower edge."""
    things = (('tree_pine', 130, 790, 190), ('tree_gold', 250, 800, 170), ('tree_round', 440, 770, 230),
              ('tree_blossom', 1490, 780, 240), ('tree_pine', 1620, 800, 200), ('cottage', 300, 1060, 360),
              ('tower', 1700, 1090, 330), ('tree_apple', 60, 1130, 260), ('tree_wide', 1880, 1180, 280),
              ('bush', 150, 1440, 320), ('bush_lime', 1770, 1450, 320), ('fence', 330, 1330, 230),
              ('bush', 510, 1620, 300), ('bush_lime', 1410, 1620, 300), ('bush_lime', 700, 1880, 330),
              ('bush', 1230, 1890, 330))
    free = lambda x, y: True
    return far_land(560, 5) + ground.meadow(SIDE, 660, SIDE, free, 7) + ground.haze(SIDE, 540, 860, .4) + ''.join(
        stand(*thing) for thing in things) + light(400, 500)


def title():
    road = ground.road([(960, 2040), (970, 1820), (920, 1640), (1030, 1450), (920, 1310), (980, 1210), (950, 1130)],
                       (420, 260, 150, 80, 34))
    free = lambda x, y: abs(x - 960) > 130 + (y - 1150) * .2
    things = (('tree_pine', 90, 1150, 130), ('tree_round', 200, 1160, 150), ('tree_pine', 820, 1140, 110),
              ('tree_gold', 890, 1150, 120), ('tree_round', 1060, 1150, 120), ('tree_slim', 1130, 1160, 120),
              ('cottage_green', 1660, 1200, 300), ('tree_pine', 1840, 1190, 180), ('tower', 1310, 1290, 400),
              ('tree_blossom', 1500, 1340, 240), ('bakery', 650, 1340, 560), ('tree_apple', 180, 1380, 300),
              ('tree_wide', 400, 1430, 260), ('fence', 1680, 1400, 250), ('tree_gold', 1860, 1480, 300),
              ('lamp', 1270, 1500, 120), ('bush', 1370, 1600, 330), ('bush_lime', 530, 1620, 330),
              ('bush', 160, 1660, 380), ('bush_lime', 1740, 1670, 380))
    front = f'<g filter="{blur(3)}">{stand("bush", 480, 1950, 560)}{stand("bush_lime", 1440, 1950, 560)}</g>'
    return far_land(1000, 4) + ground.meadow(SIDE, 1100, SIDE, free, 4) + road + ''.join(
        stand(*thing) for thing in things) + front


PICTURES = dict(back_village=(SIDE, SIDE, village()), back_level=(SIDE, SIDE, level()),
                back_title=(SIDE, SIDE, title()))
