"""Machines that fill with colours and then burst: the fairground wheels, the mixer and the jar of
fizz."""
from bonuses import EMBLEMS
from draw import *
from stamps import COLORS, at, medal

SEGMENTS = ('red', 'yellow', 'green', 'orange', 'purple', 'blue')
QUARTERS = ('red', 'yellow', 'green', 'blue')


def spot(middle, reach, part):
    """A point on a circle, clockwise from its top. `part` is the part of a full turn."""
    return (round(middle + reach * math.sin(part * math.tau), 1), round(middle - reach * math.cos(part * math.tau), 1))


def socket(colour, x, y, r):
    """A dark lamp, with the piece that it waits for."""
    return (flat(circle(x, y, r + 3), FAMILY['gold'][0])
            + flat(circle(x, y, r), down(y - r, y + r, '#0B1238', '#22307C')) + at(EMBLEMS[colour](), x, y, r * 1.6))


def lamp(colour, x=64, y=64, r=40):
    """A lit lamp, with a tick. It is brighter than its socket."""
    _, deep, base, light, _ = FAMILY[colour]
    tick = f'M{x - .42 * r:g} {y + .04 * r:g}L{x - .1 * r:g} {y + .36 * r:g}L{x + .44 * r:g} {y - .3 * r:g}'
    shine = radial([(0, mix(light, '#FFFFFF', .5)), (.35, light), (.75, base), (1, deep)], (x - r * .1, y - r * .15), r * 1.15)
    return (soft(circle(x, y, r * 1.16), light, .9, r / 7) + flat(circle(x, y, r + 3), '#FFFBE0') + flat(circle(x, y, r), shine)
            + line(tick, FAMILY[colour][0], r * .4, .8) + line(tick, '#FFFFFF', r * .22))


def hub(middle, r):
    return (solid(circle(middle, middle, r), 'white', rim=4, ink=FAMILY['gold'][0], ball=True, drop=False)
            + solid(star(middle, middle + r * .05, r * .72), 'gold', rim=3, drop=False))


def plate(size):
    """The plate to which a wheel is screwed."""
    r = 7 if size == 256 else 12
    screws = ''.join(solid(circle(x, y, r), 'sky', rim=3, drop=False)
                     for x in (20 + 2 * r, size - 20 - 2 * r) for y in (16 + 2 * r, size - 24 - 2 * r))
    return solid(box(14, 12, size - 28, size - 32, 36), 'white', rim=6, depth=.7) + screws


def wheel(count, lit=False):
    """A flower of lamps."""
    reach, r = {5: (70, 36), 6: (74, 32)}[count]
    spots = [spot(128, reach, i / count) for i in range(count)]
    petals = circle(128, 128, reach) + ''.join(circle(x, y, r + 9) for x, y in spots)
    show = lamp if lit else socket
    return (solid(petals, 'gold', rim=5, depth=.4) + ''.join(show(c, x, y, r) for c, (x, y) in zip(SEGMENTS, spots))
            + hub(128, reach - r - 9))


def great_wheel(lit=False):
    """Four quarters with two lamps each, in a ring of bulbs."""
    corner = lambda part: '{} {}'.format(*spot(256, 204, part))
    out = solid(circle(256, 256, 230), 'gold', depth=.7)
    for i, colour in enumerate(QUARTERS):
        _, deep, base, light, _ = FAMILY[colour]
        quarter = path(f'M256 256L{corner(i / 4)}A204 204 0 0 1 {corner((i + 1) / 4)}Z')
        out += solid(quarter, colour, rim=4, drop=False, depth=.7,
                     paint=radial([(.2, light), (.55, base), (1, deep)], (256, 256), 215))
    spokes = 'M256 48V464M48 256H464'
    out += line(spokes, FAMILY['gold'][0], 22) + line(spokes, '#FFD84E', 13)
    for i in range(8):
        x, y = spot(256, 143, (i // 2 + .5) / 4 + (i % 2 - .5) * .112)
        out += solid(circle(x, y, 49), 'gold', rim=3, drop=False) + (lamp if lit else socket)(QUARTERS[i // 2], x, y, 40)
    bulbs = ''.join(outline(circle(*spot(256, 219, i / 24), 6), FAMILY['gold'][0], 2) + spark(*spot(256, 219, i / 24), 6, 1)
                    for i in range(24))
    return out + bulbs + solid(circle(256, 256, 70), 'gold', rim=5, depth=.4) + hub(256, 55)


def mixer_tray():
    """The mixer's tray. Its corners point in the four directions in which the batter will fly."""
    arrow = polygon([(26, 26), (112, 34), (90, 56), (118, 84), (84, 118), (56, 90), (34, 112)], 7)
    checks = ''.join(box(x, y, 54, 54, 0) for i, y in enumerate(range(40, 470, 54)) for x in range(40 + i % 2 * 54, 470, 108))
    inner = box(40, 38, 432, 428, 40)
    return (solid(box(16, 14, 480, 476, 60), 'wood', depth=.7) + outline(inner, FAMILY['wood'][0], 4)
            + flat(inner, down(38, 466, '#FFF6E4', '#FBE3BC')) + clip(inner, flat(checks, '#F2C88E', .45))
            + ''.join(solid(turn(arrow, angle, 256, 252), 'white', rim=6, depth=.4, paint=FAMILY['white'][2])
                      for angle in (0, 90, 180, 270)))


def mixer_body(colour):
    neck = path('M326 150H408C398 230 402 330 418 412H316C346 330 346 230 326 150Z')
    head = path('M170 70H340C400 70 430 100 430 138C430 176 404 194 366 194H160C112 194 90 166 90 134C90 96 120 70 170 70Z')
    return (solid(neck, colour) + solid(box(112, 404, 312, 46, 23), colour) + metal(box(180, 184, 68, 30, 10), rim=5, drop=False)
            + metal(box(70, 112, 34, 46, 12), rim=5) + solid(head, colour, depth=.9)
            + clip(head, metal(box(150, 60, 20, 150, 0), rim=4, drop=False)) + highlight('M112 128Q114 102 136 94', 13))


def mixer_bowl(colour):
    bowl = path('M98 294H330C330 366 296 402 256 410H172C132 402 98 366 98 294Z')
    return (metal(bowl, rim=6) + solid(box(88, 280, 252, 24, 12), 'steel', rim=5, drop=False)
            + highlight('M120 324Q126 356 146 374', 10) + (medal(colour, 214, 352, 54) if colour in COLORS else ''))


def whisk():
    wires = 'M64 30C10 70 14 140 64 140C114 140 118 70 64 30C40 70 42 140 64 140C86 140 88 70 64 30V6'
    return line(wires, FAMILY['steel'][0], 15) + line(wires, '#F2F9FF', 7)


def batter(colour):
    """Batter that rises out of the bowl."""
    foam = fluff(128, 78, 92, 42, 13, .6)
    return (solid(foam, colour, rim=5, drop=False, paint=down(10, 140, FAMILY[colour][3], FAMILY[colour][3], FAMILY[colour][2]))
            + highlight('M52 56Q58 42 74 40', 8) + spark(150, 44, 5, .8) + spark(186, 60, 7, .8))


def gauge():
    """Three lamps, which the needle reaches one after another."""
    lamps = ''.join(flat(circle(*spot(80, 43, part), 17), FAMILY['steel'][0])
                    + flat(circle(*spot(80, 43, part), 14), '#1B2668') for part in (-1 / 6, 0, 1 / 6))
    return solid(circle(80, 80, 72), 'gold', rim=5, drop=False) + solid(circle(80, 80, 64), 'white', rim=3, drop=False, depth=.35) + lamps


def needle():
    return (solid(path('M32 8L43 50A12 12 0 0 1 21 50Z'), 'red', rim=3, drop=False)
            + solid(circle(32, 50, 13), 'gold', rim=3, drop=False))


def bulb():
    return soft(circle(32, 32, 20), '#FFD43A', 1, 4) + solid(circle(32, 32, 15), 'flame', rim=3, drop=False, ball=True) + spark(27, 27, 4)


def mixer():
    return (mixer_tray() + mixer_body('pink') + place(whisk(), 150, 200) + place(batter('cream'), 86, 216)
            + mixer_bowl('pink') + place(gauge(), 252, 60) + place(needle(), 300, 104))


BELLY = box(38, 38, 180, 180, 52)  # of the jar: the same whichever way its lid points


def jar_back():
    return (shadow(BELLY) + outline(BELLY, FAMILY['white'][0], 7)
            + flat(BELLY, radial([(0, '#B4D4F7'), (.7, '#8FB8EE'), (1, '#D9F0FF')], (128, 122), 112)))


def jar_front():
    marks = line('M188 96H204M188 128H204M188 160H204', '#FFFFFF', 6, .9)
    return (f'<g fill="none" stroke="#F4FBFF" stroke-width="8">{box(42, 42, 172, 172, 48)}</g>' + marks
            + highlight('M60 112V92Q62 64 90 61', 12) + spark(60, 134, 6))


def label(colour):
    """The label's rim shows the jar's colour while the jar is empty."""
    ink, _, base, _, _ = FAMILY[colour]
    return (f'<g fill="none" stroke="{ink}" stroke-width="24">{BELLY}</g>'
            f'<g fill="none" stroke="{base}" stroke-width="15">{BELLY}</g>'
            + highlight('M38 104V90Q40 43 86 38', 7) + medal(colour, 128, 126, 45))


def cap(colour):
    """A lid like the head of an arrow to the right."""
    _, _, base, light, _ = FAMILY[colour]
    return (solid(polygon([(36, 18), (106, 96), (36, 174)], 16), colour, rim=6, drop=False, depth=.35,
                  paint=linear([(0, base), (1, light)], (50, 0), (110, 0)))
            + solid(box(14, 22, 26, 148, 12), 'gold', rim=5, drop=False, paint=FAMILY['gold'][2])
            + line('M58 74L76 96L58 118', '#FFFFFF', 10))


def fizz(colour):
    _, deep, base, light, _ = FAMILY[colour]
    return flat(box(42, 42, 172, 172, 48), down(0, 216, light, base, base, deep))


def meniscus(colour):
    return flat(oval(96, 16, 83, 9), mix(FAMILY[colour][3], '#FFFFFF', .45))


def jar():
    level = clip(box(0, 116, 256, 140, 0), fizz('pink')) + place(meniscus('pink'), 32, 100)
    return place(turn(place(cap('pink'), 196, 32), -90) + jar_back() + level + jar_front(), 15, 46, .88)


def dollop(colour):
    """A dollop of batter from the mixer."""
    return solid(fluff(64, 64, 38, 38, 7, .48), colour, rim=5, drop=False, ball=True) + spark(48, 44, 8)


PICTURES = dict(
    wheel_plate=(256, 256, plate(256)),
    wheel_face_5=(256, 256, wheel(5)),
    wheel_face_6=(256, 256, wheel(6)),
    wheel_plate_2x2=(512, 512, plate(512)),
    wheel_face_2x2=(512, 512, great_wheel()),
    mixer=(256, 256, place(mixer(), 0, 0, .5)),
    mixer_tray=(512, 512, mixer_tray()),
    mixer_whisk=Picture(128, 152, whisk(), pivot=(64, 0)),
    mixer_gauge=(160, 160, gauge()),
    mixer_needle=Picture(64, 72, needle(), pivot=(32, 50)),
    mixer_bulb=(64, 64, bulb()),
    jar=(256, 256, jar()),
    jar_back=(256, 256, jar_back()),
    jar_front=(256, 256, jar_front()),
)
for colour in COLORS:
    PICTURES.update({
        f'lamp_{colour}': (128, 128, lamp(colour)),
        f'mixer_body_{colour}': (512, 512, mixer_body(colour)),
        f'mixer_bowl_{colour}': (512, 512, mixer_bowl(colour)),
        f'mixer_batter_{colour}': (256, 160, batter(colour)),
        f'GEM_COLLECTOR_LABEL_{colour.upper()}': (256, 256, label(colour)),
        f'dollop_{colour}': (128, 128, dollop(colour)),
        f'jar_cap_{colour}': (128, 192, cap(colour)),
        f'GEM_COLLECTOR_FLUID_{colour.upper()}': (256, 256, fizz(colour)),
        f'GEM_COLLECTOR_MENISCUS_{colour.upper()}': (192, 32, meniscus(colour)),
    })
