"""Sweets that only their own colour clears, and sweets that change their colour."""
from draw import *
from stamps import COLORS, SHAPES, at, medal, stamp, stripes


def crystal(colour, x, y, width, height, lean):
    """A prism with a pointed top; it stands on (x, y)."""
    rim, deep, base, light, _ = FAMILY[colour]
    left, right, tip = x - width / 2, x + width / 2, y - height
    eave, a, b = tip + width * .5, x - width * .2, x + width * .2
    body = polygon([(left, y), (left, eave), (x, tip), (right, eave), (right, y)], 7)
    face = lambda points, paint, opacity=1: flat(polygon(points, 0), paint, opacity)
    knee = eave + width * .14
    facets = (flat(body, down(tip, y, light, base, base, deep))
              + face([(left, y), (left, eave), (a, knee), (a, y)], light, .7)
              + face([(right, y), (right, eave), (b, knee), (b, y)], deep, .85)
              + face([(left, eave), (x, tip), (a, knee)], '#FFFFFF', .8)
              + face([(a, knee), (x, tip), (b, knee)], '#FFFFFF', .35)
              + face([(right, eave), (x, tip), (b, knee)], base))
    return turn(outline(body, rim, 6) + clip(body, facets), lean, x, y)


def rock_candy(colours, emblem=True):
    """Crystals that grow from a bed of sugar."""
    prisms = ((92, 204, 62, 172, -15), (166, 204, 62, 160, 16), (66, 218, 52, 112, -24), (192, 218, 52, 104, 26),
              (128, 210, 84, 198, 0))
    bed = fluff(128, 216, 98, 18, 14, .9)
    lumps = ''.join(turn(solid(box(x - 17, y - 17, 34, 34, 8), 'white', rim=4, drop=False), angle, x, y)
                    for x, y, angle in ((42, 214, -14), (76, 220, 10), (214, 214, 16), (180, 220, -8)))
    return (shadow(bed) + ''.join(crystal(colour, *prism) for colour, prism in zip(colours, prisms))
            + solid(box(20, 204, 216, 34, 16), 'white', rim=6, drop=False) + lumps
            + (medal(colours[0], 128, 184, 49) if emblem else '') + highlight('M97 70V112', 8))


def shard(colour):
    return crystal(colour, 50, 110, 48, 100, 18)


GLAZE = path('M' + 'L'.join(f'{128 + r * math.cos(a):.1f} {116 + r * .93 * math.sin(a):.1f}' for r, a in (
    (96 + 5 * math.sin(i * math.tau * 9 / 144) + 3 * math.sin(i * math.tau * 4 / 144), i * math.tau / 144)
    for i in range(144))) + 'Z')


def donut(glaze, hole):
    """A donut from above. The piece of its colour has cut the hole."""
    sprinkles = ''.join(
        turn(turn(flat(box(117, y + 2, 22, 9), '#3A1410', .25) + flat(box(117, y, 22, 9), '#FFFFFF'), tilt, 128, y + 4),
             angle, 128, 116)
        for angle, y, tilt in ((4, 40, 20), (36, 38, -40), (68, 36, 60), (100, 34, -10), (134, 38, 50), (166, 42, -30),
                               (200, 40, 30), (232, 36, -50), (262, 34, 20)))
    ring = solid(oval(128, 126, 112, 108), 'biscuit', ball=True) + glaze + sprinkles
    well = (outline(hole, FAMILY['biscuit'][0], 25) + outline(hole, down(0, 256, '#F7B25A', '#FFDF9E'), 16)
            + flat(hole, down(0, 256, '#1A1440', '#28357F')))
    return ring + at(well, 128, 118, 96) + highlight('M54 92C60 72 72 58 88 50', 12)


def glazed(colour):
    return solid(GLAZE, colour, rim=4, ball=True, drop=False, depth=.6)


def any_glaze():
    return textured(GLAZE, 'pink', turn(stripes(14, 0, 228, 256), 30), rim=4, depth=.6, drop=False)


HALVES = dict(left=72, right=184)


def sticks():
    return ''.join(solid(box(x - 17, 62, 34, 178, 17), 'wood', rim=6) + line(f'M{x - 4} 200V222', '#FFE3B0', 6, .8)
                   for x in HALVES.values())


def lolly(colour, x):
    """One half of the twin lolly, dipped in cream."""
    bar = path(f'M{x - 52} 68C{x - 52} 0 {x + 52} 0 {x + 52} 68V174Q{x + 52} 194 {x + 32} 194H{x - 32}'
               f'Q{x - 52} 194 {x - 52} 174Z')
    dip = path(f'M{x - 60} 164Q{x - 40} 150 {x - 20} 162T{x + 20} 162T{x + 60} 160V200H{x - 60}Z')
    return (solid(bar, colour, rim=6, drop=False) + clip(bar, solid(dip, 'cream', rim=3, ink=FAMILY[colour][0], drop=False))
            + stamp(colour, x, 104, 76) + highlight(f'M{x - 35} 58Q{x - 31} 38 {x - 12} 34', 10))


def jawbreaker(colour):
    """A jawbreaker, licked down on one side, where rings show the colours to come."""
    ball = circle(128, 124, 108)
    start = COLORS.index(colour) if colour in COLORS else 0
    inner = [COLORS[(start + step) % 6] for step in (2, 3, 4, 5)]
    rings = ''.join(flat(circle(214, 212, r + 4), '#FFFFFF') + flat(circle(214, 212, r), FAMILY[below][2])
                    for below, r in zip(inner, (82, 64, 46, 28)))
    specks = ''.join(flat(circle(x, y, r), '#FFFFFF', .7)
                     for x, y, r in ((150, 36, 5), (182, 54, 7), (208, 92, 5), (40, 158, 5), (62, 192, 7), (98, 212, 5)))
    skin = flat(ball, body_paint(ball, colour, ball=True)) + specks + flat(circle(214, 212, 90), FAMILY[colour][0]) + rings
    return (shadow(ball) + textured(ball, colour, skin, depth=.6, drop=False)
            + highlight('M44 104C50 76 68 54 94 43', 16) + spark(42, 130, 7))


def scoop(colour):
    """A ball of ice with its ruffled hem, a wafer and sprinkles."""
    wafer = turn(biscuit(box(176, 14, 36, 110, 8), rim=5, drop=False)
                 + line('M180 38H208M180 58H208M180 78H208', '#B4601C', 5, .7), 26, 194, 70)
    ball = path('M40 132C30 62 76 28 128 28C180 28 226 62 216 132Z')
    hem = ''.join(circle(x, 128, 21) for x in range(44, 213, 28))
    flakes = ''.join(turn(flat(box(x - 9, y - 4, 18, 8), '#FFFFFF', .9), angle, x, y)
                     for x, y, angle in ((112, 52, -20), (148, 50, 35), (130, 80, 70), (168, 82, -35), (98, 88, 30)))
    return (wafer + solid(ball, colour, rim=6, ball=True, drop=False, depth=.5) + flakes
            + solid(hem, colour, rim=5, drop=False, paint=FAMILY[colour][2]) + highlight('M60 92Q62 68 80 56', 12))


def tub():
    cup = path('M40 156H216L198 226Q194 240 178 240H78Q62 240 58 226Z')
    waffle = ''.join(line(f'M{x} 150L{x + 90} 240M{x + 90} 150L{x} 240', '#B4601C', 5, .7) for x in range(-52, 240, 30))
    band = box(22, 138, 212, 34, 17)
    return (solid(cup, 'biscuit', rim=6) + clip(cup, waffle)
            + textured(band, 'white', stripes(22, 130, 212, 50), rim=5, depth=.35, drop=False))


def gelato(colour):
    return scoop(colour) + tub() + (medal(colour, 128, 186, 45) if colour in COLORS else '')


PICTURES = {name: (256, 256, picture) for name, picture in dict(
    COLOR_IMMOVABLE_BLOCKER=rock_candy(('yellow', 'green', 'blue', 'purple', 'red'), emblem=False),
    COLOR_MOVABLE_BLOCKER=inset(donut(any_glaze(), circle(128, 128, 90)), .97),
    DUAL_COLOR_MOVABLE_BLOCKER=sticks() + lolly('blue', 72) + lolly('red', 184),
    lolly_sticks=sticks(),
    COLOR_CHANGING_BLOCKER=jawbreaker('pink'),
    gelato=gelato('pink'),
).items()}
for colour in COLORS:
    name = colour.upper()
    PICTURES.update({
        f'COLOR_IMMOVABLE_BLOCKER_{name}': (256, 256, rock_candy([colour] * 5)),
        f'COLOR_MOVABLE_BLOCKER_{name}': (256, 256, inset(donut(glazed(colour), SHAPES[colour]), .97)),
        f'lolly_{colour}': Picture(128, 208, lolly(colour, 64), pivot=(64, 128)),
        f'COLOR_CHANGING_BLOCKER_{name}': (256, 256, jawbreaker(colour)),
        f'stamp_{colour}': (128, 128, stamp(colour, 62, 58, 108)),
        f'gelato_{colour}': (256, 256, gelato(colour)),
        f'shard_{colour}': (128, 128, shard(colour)),
    })
