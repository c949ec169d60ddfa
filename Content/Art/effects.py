"""Particles, lights and shadows. Most are white, to be tinted."""
from draw import *

CLEAR = (1, '#FFFFFF', 0)


def glow(strength=1, core=.12):
    steps = ((0, 1), (core, .9), (.45, .34), (.72, .08), (1, 0))
    light = radial([(at, '#FFFFFF', strength * part) for at, part in steps], (128, 128), 128)
    return flat(circle(128, 128, 128), light)


def twinkle(waist=14):
    """Four thin points of light."""
    a, b = 128 - waist, 128 + waist
    points = path(f'M128 6Q{128 + waist / 2} {a} {b} {a}Q{b} {128 - waist / 2} 250 128Q{b} {128 + waist / 2} {b} {b}'
                  f'Q{128 + waist / 2} {b} 128 250Q{128 - waist / 2} {b} {a} {b}Q{a} {128 + waist / 2} 6 128'
                  f'Q{a} {128 - waist / 2} {a} {a}Q{128 - waist / 2} {a} 128 6Z')
    return place(glow(.6), 48, 48, .625) + flat(points, '#FFFFFF')


def shock():
    """A wave that spreads: sharp in front, soft behind."""
    return flat(circle(128, 128, 126), radial([(0, '#FFFFFF', 0), (.55, '#FFFFFF', 0), (.86, '#FFFFFF', .45),
                                               (.95, '#FFFFFF', 1), (.985, '#FFFFFF', .9), CLEAR], (128, 128), 126))


def rays(count=14):
    """Beams in a circle, which turn slowly behind a prize."""
    fade = radial([(0, '#FFFFFF', .8), (.25, '#FFFFFF', .6), (.7, '#FFFFFF', .18), CLEAR], (256, 256), 256)
    at = lambda turn_: f'L{256 + 256 * math.cos(turn_):.1f} {256 + 256 * math.sin(turn_):.1f}'
    return flat(path(''.join(f'M256 256{at(math.tau * (i + .22) / count)}{at(math.tau * (i + .72) / count)}Z'
                             for i in range(count))), fade)


def streak():
    """A trail: its head is on the right."""
    tail = linear([(0, '#FFFFFF', 0), (.7, '#FFFFFF', .55), (1, '#FFFFFF', 1)], (0, 0), (250, 0))
    return flat(path('M2 32Q150 10 222 4A28 28 0 0 1 222 60Q150 54 2 32Z'), tail)


def beam(start=0, end=256):
    """Light along a line: trails stretch it."""
    across = linear([(0, '#FFFFFF', 0), (.22, '#FFFFFF', .22), (.4, '#FFFFFF', .85), (.5, '#FFFFFF'),
                     (.6, '#FFFFFF', .85), (.78, '#FFFFFF', .22), CLEAR], (0, 0), (0, 64))
    return flat(box(start, 0, end - start, 64, 0), across)


def bolt():
    """A `beam` with round ends, which keep their shape."""
    cap = lambda x, side: flat(path(f'M{x} 0A32 32 0 0 {side} {x} 64Z'),
                               radial([(0, '#FFFFFF'), (.2, '#FFFFFF', .85), (.56, '#FFFFFF', .22), CLEAR], (x, 32), 32))
    return cap(32, 0) + beam(32, 224) + cap(224, 1)


def chip(shape):
    """A white splinter with a shaded side, to be tinted in the colour of the broken thing."""
    return outline(shape, '#B9B9CC', 4) + flat(shape, linear([(0, '#FFFFFF'), (.55, '#F4F4FA'), (1, '#C2C2D6')],
                                                             (20, 10), (100, 118)))


def paper():
    return flat(box(34, 18, 60, 92, 12), '#C9C9DA') + flat(box(34, 18, 60, 40, 12), '#FFFFFF')


def puff():
    """A small cloud of dust or smoke."""
    cloud = fluff(128, 124, 74, 68, 8, .46)
    return (soft(cloud, '#C9D6EE', .9, 4) + soft(place(cloud, 7, 4, .93), '#EDF3FC', .9, 5)
            + soft(fluff(112, 106, 46, 40, 7, .46), '#FFFFFF', .9, 8))


def fire():
    """The flame behind a rocket, which burns downwards."""
    tongue = path('M64 250C36 190 12 120 20 62C28 16 100 16 108 62C116 120 92 190 64 250Z')
    core = path('M64 176C50 140 40 104 44 72C48 44 80 44 84 72C88 104 78 140 64 176Z')
    return (soft(tongue, '#FF8A14', .7, 7) + flat(tongue, down(20, 250, '#FFF08A', '#FFC421', '#FF7A14'))
            + flat(core, down(40, 176, '#FFFFFF', '#FFF6B0')))


def drop():
    shape = path('M64 8C76 44 106 62 106 80A42 38 0 0 1 22 80C22 62 52 44 64 8Z')
    return chip(shape) + highlight('M40 82Q42 70 50 62', 8)


def petal():
    return chip(path('M64 8C104 30 112 86 64 122C16 86 24 30 64 8Z')) + line('M64 36V104', '#B9B9CC', 5, .8)


def soap():
    skin = radial([(0, '#FFFFFF', 0), (.72, '#FFFFFF', .08), (.92, '#FFFFFF', .55), (1, '#FFFFFF', .9)], (64, 64), 58)
    return flat(circle(64, 64, 58), skin) + highlight('M26 58Q30 36 48 26', 8) + spark(28, 76, 4)


FLAKE = path('M28 24L96 14Q112 16 110 32L92 104Q84 116 72 106L22 44Q18 30 28 24Z')
SPLINTER = path('M16 76L92 20Q108 12 112 28L108 50L36 108Q18 116 14 96Z')
PICTURES = dict(
    circle=(128, 128, flat(circle(64, 64, 62), '#FFFFFF')),
    ring=(256, 256, f'<g fill="none" stroke="#FFFFFF" stroke-width="20">{circle(128, 128, 114)}</g>'),
    shock=(256, 256, shock()),
    soft_glow=(256, 256, glow()),
    spark=(256, 256, twinkle()),
    star_white=(128, 128, flat(star(64, 68, 58, waist=.5), '#FFFFFF')),
    rays=(512, 512, rays()),
    streak=Picture(256, 64, streak(), pivot=(222, 32)),
    beam=(256, 64, beam()),
    bolt=Picture(256, 64, bolt(), slice=(32, 0, 32, 0)),
    puff=(256, 256, puff()),
    fire=Picture(128, 256, fire(), pivot=(64, 20)),
    flake=(128, 128, chip(FLAKE)),
    splinter=(128, 128, chip(SPLINTER)),
    crumb=(128, 128, chip(fluff(64, 64, 38, 34, 6, .5))),
    drop=(128, 128, drop()),
    petal=(128, 128, petal()),
    confetti=(128, 128, paper()),
    soap_bubble=(128, 128, soap()),
)
