"""The pictures of two popups with gifts: endless lives, and the welcome after a long absence."""
from characters import FRIENDS
from cupcake_run import bunting
from draw import *
from hero import DIZ
from interface import heart
from rewards import INFINITY, sign


def rays(x, y, r, colours=('#FFFFFF', '#FFF1A0', '#FFD1E6')):
    light = radial([(0, colours[0], .95), (.5, colours[1], .55), (1, colours[2], 0)], (x, y), r)
    return flat(circle(x, y, r), light, .8) + ''.join(turn(flat(path(f'M{x} {y}L{x - 30} {y - r}H{x + 30}Z'), light), 24 * i, x, y) for i in range(15))


def cloud(x, y, size):
    puffs = oval(0, 0, 120, 40) + circle(-60, -26, 44) + circle(4, -48, 58) + circle(68, -22, 42)
    return place(solid(puffs, 'white', rim=7, depth=1.1), x, y, size)


def wing():
    """The right wing, from its root at 0, 0."""
    feather = lambda length, angle: turn(path(f'M0 -18Q{length * .6:g} -46 {length} -10Q{length * .9:g} 28 0 22Z'), angle, 0, 0)
    layers = [solid(feather(length, angle), 'white', rim=6, drop=i == 0, depth=.6) for i, (length, angle) in enumerate(((190, -36), (176, -14), (142, 8), (100, 30)))]
    return ''.join(layers)


def endless_lives():
    """A heart with wings and the sign of infinity."""
    sparks = ''.join(solid(star(x, y, r, 4, .42), 'gold', rim=4, drop=False) for x, y, r in ((96, 80, 26), (618, 66, 30), (560, 380, 22), (150, 372, 20), (360, 26, 18)))
    small = ''.join(place(turn(heart(), angle), x, y, size) for x, y, size, angle in ((34, 196, .3, -16), (612, 214, .26, 18), (500, 8, .22, 10)))
    wings = place(wing(), 444, 210) + f'<g transform="translate(276 210) scale(-1 1)">{wing()}</g>'
    return (rays(360, 214, 214) + wings + place(heart(), 360 - 128 * 1.32, 44, 1.32) + place(sign(INFINITY, FAMILY['red'][0], 13), 360 - 64 * 1.75, 92, 1.75)
            + small + cloud(220, 404, .82) + cloud(516, 410, .9) + cloud(366, 422, 1) + sparks)


def welcome():
    """Diz and two neighbours, on the step before an open door."""
    friend = lambda who, x, feet, size, **how: place(who.pose(**how), x - 300 * size, feet - 700 * size, size)
    arch = path('M186 540V236Q186 34 420 34Q654 34 654 236V540Z')
    inner = path('M222 540V240Q222 70 420 70Q618 70 618 240V540Z')
    room = flat(inner, radial([(0, '#FFFFFF'), (.5, '#FFF3B8'), (1, '#FFC04A')], (420, 270), 300)) + line('M222 540V240Q222 70 420 70Q618 70 618 240V540', '#6E3410', 7)
    step = solid(box(86, 534, 706, 34, 16), 'stone', rim=7) + solid(box(296, 528, 248, 24, 10), 'red', rim=5, drop=False, depth=.4)
    return (rays(420, 300, 300) + solid(arch, 'wood', rim=8) + room + place(bunting(720), 76, 26) + step
            + friend(FRIENDS['red_panda'], 190, 548, .54, mood='laughing', left='cheer', right='rest', tilt=-5)
            + friend(FRIENDS['penguin'], 694, 548, .52, mood='happy', left='rest', right='cheer', tilt=5)
            + friend(DIZ, 414, 560, .66, mood='laughing', left='cheer', right='cheer'))


PICTURES = dict(endless_lives=(720, 480, endless_lives()), welcome_back=(880, 590, welcome()))
