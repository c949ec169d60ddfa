"""Combined bonuses, and the fire and light of blasts."""
from bonuses import WHEEL, bomb, rocket, swirl_blade, white_rim
from draw import *


def around(count, draw, x=256, y=256, start=0):
    """`draw(i)`, turned to each of `count` directions."""
    return ''.join(turn(draw(i), start + 360 * i / count, x, y) for i in range(count))


def rockets_around(reach, size):
    """Four rockets that point away from the middle of a picture of 512 px."""
    return ''.join(
        rocket(lambda shape: turn(place(shape, 256 - 128 * size, 256 - reach, size), angle, 256, 256), burning=False)
        for angle in (0, 270, 90, 180))


def rocket_cross():
    hub = circle(256, 256, 62)
    return (rockets_around(246, .92) + white_rim(hub, 8) + solid(hub, 'gold', rim=0, drop=False, ball=True)
            + solid(star(256, 258, 42), 'white', rim=5, ink='#C87400', drop=False))


def rocket_bomb():
    ball = circle(256, 256, 118)
    return (rockets_around(248, .8) + white_rim(ball) + solid(ball, 'navy', rim=0, drop=False, ball=True)
            + solid(star(256, 260, 66), 'gold', rim=6, drop=False)
            + highlight('M166 236C172 202 194 174 226 162', 19) + spark(165, 268, 9.5))


def great_bomb():
    """The great bomb. Its ball lies in the middle, because the bomb swells about it."""
    return place(bomb(), 60, -18, 2.75)


def great_wheel():
    """The great wheel without light and shadow, because it turns fast."""
    blade = swirl_blade(384, 384, 310, 0, 1 / 6)
    paint = lambda colour: radial([(.2, FAMILY[colour][3]), (.55, FAMILY[colour][2]), (1, FAMILY[colour][1])], (384, 384), 320)
    blades = around(6, lambda i: f'<g fill="{paint(WHEEL[i])}" stroke="#FFFFFF" stroke-width="12">{blade}</g>', 384, 384)
    gold = radial([(.84, FAMILY['gold'][1]), (.9, FAMILY['gold'][3]), (.95, FAMILY['gold'][2]), (1, FAMILY['gold'][1])],
                  (384, 384), 356)
    return (flat(circle(384, 384, 378), '#FFFFFF') + flat(circle(384, 384, 356), gold) + blades
            + around(18, lambda i: outline(circle(384, 49, 9), FAMILY['gold'][0], 3) + spark(384, 49, 9, 1), 384, 384))


def great_wheel_hub():
    """The parts of the great wheel that do not turn: the hub and the light."""
    return (flat(path('M96 340A292 292 0 0 1 672 340A420 240 0 0 1 96 340Z'), '#FFFFFF', .16)
            + highlight('M104 296C124 220 176 156 244 120', 26, .85)
            + solid(circle(384, 384, 104), 'navy', rim=16, ink=FAMILY['gold'][2], ball=True)
            + solid(star(384, 390, 78), 'gold', rim=6, drop=False) + spark(362, 366, 9))


def fireball():
    """A comic blast: a cloud of flame with a white-hot star in it."""
    outer, inner = fluff(256, 256, 178, 178, 11, .4), fluff(256, 256, 124, 124, 9, .42)
    return (outline(star(256, 256, 246, 11, .66), '#FF5A1F', 6)
            + flat(outer, radial([(.5, '#FFC421'), (.85, '#FF8A14'), (1, '#FF6A1A')], (256, 256), 232))
            + flat(inner, radial([(.4, '#FFFBD8'), (1, '#FFD43A')], (256, 256), 166))
            + outline(star(256, 256, 108, 8, .55), '#FFFFFF', 8))


def dashes():
    """Short rays in a ring. They fly apart when it grows, and are drawn in when it shrinks."""
    dash = lambda i: path(f'M256 {6 + i % 3 * 24}Q266 {22 + i % 3 * 24} 256 {112 + i % 2 * 30}'
                          f'Q246 {22 + i % 3 * 24} 256 {6 + i % 3 * 24}Z')
    return flat(around(18, dash), '#FFFFFF')


def rainbow_ring():
    stops = [(.66 + .05 * i, FAMILY[colour][2], .45 + .11 * i) for i, colour in enumerate(reversed(WHEEL))]
    return flat(circle(256, 256, 254), radial(
        [(.5, FAMILY['purple'][2], 0), *stops, (.96, '#FFFFFF', 1), (1, '#FFFFFF', 0)], (256, 256), 254))


def rainbow_rays():
    fade = lambda colour: radial([(0, '#FFFFFF', .9), (.22, FAMILY[colour][2], .85), (.6, FAMILY[colour][2], .45),
                                  (1, FAMILY[colour][2], 0)], (256, 256), 254)
    return around(12, lambda i: flat(path('M256 256L218 0H294Z'), fade(WHEEL[i % 6])))


def cell_glow():
    """A shining rim around a piece."""
    rim = f'<g fill="none" stroke="#FFFFFF" stroke-width="{{}}">{box(52, 52, 216, 216, 52)}</g>'
    return soft(rim.format(26), 'none', .9, 9) + rim.format(12)


PICTURES = dict(
    rocket_cross=(512, 512, rocket_cross()),
    rocket_bomb=(512, 512, rocket_bomb()),
    great_bomb=(768, 768, great_bomb()),
    great_wheel=(768, 768, great_wheel()),
    great_wheel_hub=(768, 768, great_wheel_hub()),
    fireball=(512, 512, fireball()),
    dashes=(512, 512, dashes()),
    rainbow_ring=(512, 512, rainbow_ring()),
    rainbow_rays=(512, 512, rainbow_rays()),
    combo_glow=(320, 320, cell_glow()),
)
