"""The things that stand and move in front of the backgrounds, from back to front.

A thing is (picture, x, y of its pivot, width); a figure is (rig, x, feet, scale).
"""
from village import THINGS
from world import HUB, PICTURES

SIDE = 1920


def thing(name, x, y, width, height=0):
    w, h, *_ = PICTURES[name]
    scale = width / w
    return dict(sprite=name, position=[x - SIDE / 2, SIDE / 2 - y],
                scale=[round(scale, 4), round(height / h or scale, 4)])


def figure(name, x, feet, scale):
    """A figure with its shadow."""
    return (thing('ground_shadow', x + 50 * scale, feet - 6 * scale, 480 * scale),
            dict(rig=name, position=[x - SIDE / 2, SIDE / 2 - feet], scale=[scale, scale]))


def standing(things, figures=()):
    """Things that are lower on the picture are nearer. Adds sails to a mill, and smoke to a bakery
    and a cottage."""
    placed = []
    for name, x, feet, width in things:
        placed.append((feet, thing(name, x, feet, width)))
        scale = width / PICTURES[name][0]
        for part, (dx, dy, size) in HUB.get(name, {}).items():
            placed.append((feet + .5, thing(part, x + dx * scale, feet - dy * scale, size * scale)))
    placed += [(feet + part / 10, item) for name, x, feet, scale in figures
               for part, item in enumerate(figure(name, x, feet, scale))]
    placed += [(520, thing('haze', SIDE / 2, 435, SIDE, 290)), (660, thing('haze', SIDE / 2, 505, SIDE, 430))]
    return [item for _, item in sorted(placed, key=lambda pair: pair[0])]


FRIENDS = (('red_panda', 890, 1540, .2), ('penguin', 1120, 1190, .17), ('alpaca', 1250, 1340, .19),
           ('diz', 1110, 1640, .54))
LAYOUTS = dict(
    back_village=[thing('cloud', 700, 110, 230), thing('cloud', 1280, 190, 200), thing('cloud', 1750, 100, 260),
                  thing('cloud', 240, 170, 200), thing('balloon', 985, 190, 70)] + standing(THINGS, FRIENDS),
    back_level=[thing('cloud', 560, 430, 260), thing('cloud', 1330, 470, 220), thing('cloud', 1750, 480, 240),
                thing('cloud', 180, 500, 200), thing('cloud', 930, 110, 300)],
    back_title=[thing('cloud', 550, 210, 380), thing('cloud', 1380, 140, 360), thing('cloud', 200, 560, 300),
                thing('cloud', 1720, 620, 320), thing('balloon', 980, 680, 120), thing('smoke', 636, 800, 90),
                *figure('diz', 975, 1693, 1.05)])
