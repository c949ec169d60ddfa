"""Blockers of four cells that heat up with each hit: the stove with its popcorn, and the baker's
oven with its two bombs."""
from draw import *

BURNERS = ((124, 122), (388, 122), (124, 374), (388, 374))


def tongue(x, y, width, height):
    """The shape of a flame whose foot is at x, y."""
    at = lambda right, up: f'{x + right * width / 2:.0f} {y - up * height:.0f}'
    return path(f'M{at(.15, 1)}C{at(.3, .62)} {at(1, .56)} {at(1, .28)}C{at(1, -.09)} {at(-1, -.09)} {at(-1, .28)}'
                f'C{at(-1, .62)} {at(-.3, .7)} {at(.15, 1)}Z')


def flame(x, y, width, height, colours=('#FF5A1E', '#FFB81C', '#FFF6B0'), ink='#B8300A'):
    outer, middle, core = colours
    shape = tongue(x, y, width, height)
    return (outline(shape, ink, 3) + flat(shape, down(y - height, y, outer, middle))
            + flat(tongue(x, y - 2, width * .52, height * .56), core))


def popcorn(x, y, size=1, angle=0):
    puff = circle(-13, 4, 16) + circle(12, 6, 16) + circle(0, -11, 17) + circle(0, 12, 13)
    drawn = (solid(turn(puff, angle, 0, 0), 'cream', rim=4, ink='#B9772E', drop=False, depth=.35, paint=radial(
        [(0, '#FFFFFF'), (.6, '#FFF8E6'), (1, '#FFE2A0')], (-6, -8), 38)) + flat(oval(2, 5, 7, 5), '#FFC421'))
    return place(drawn, x, y, size)


def kernel(x, y):
    return solid(oval(x, y, 13, 11), 'gold', rim=3, drop=False) + spark(x - 4, y - 4, 3)


def stove():
    """Seen from above: an enamel top on a green body, with a well for each burner."""
    wells = ''.join(
        flat(circle(x, y + 4, 88), '#FFFFFF') + flat(circle(x, y, 88), down(y - 88, y + 88, '#6F8CC4', '#C6DAF5'))
        for x, y in BURNERS)
    knobs = ''.join(solid(circle(x, 474, 14), 'gold', rim=4, drop=False) + spark(x - 4, 469, 4) for x in (226, 286))
    return (solid(box(14, 22, 484, 472, 84), 'pine', depth=1)
            + solid(box(22, 16, 468, 456, 84), 'white', rim=5, ink=FAMILY['pine'][0], drop=False, depth=.8) + wells
            + knobs + line('M232 46H280M232 66H280M48 238H84M48 258H84M428 238H464M428 258H464', '#8FB8E8', 8))


def burner():
    """A cold burner: an iron ring with four prongs around a brass cap."""
    prongs = ''.join(turn(box(119, 46, 18, 46, 9), angle) for angle in range(0, 360, 90))
    return (solid(circle(128, 128, 68), 'navy', rim=5, depth=.6)
            + f'<g fill="none" stroke="#0B1238" stroke-width="9">{circle(128, 128, 47)}</g>'
            + solid(prongs, 'steel', rim=4, drop=False, depth=.35, paint=down(40, 216, '#FFFFFF', '#A9C3EA'))
            + solid(circle(128, 128, 27), 'steel', rim=4, ball=True) + spark(119, 119, 6))


def low_fire():
    """After one hit: a wreath of small blue flames."""
    blue = ('#25B1FF', '#8FE4FF', '#FFFFFF')
    spots = sorted((146 - 44 * math.cos(a), 128 + 50 * math.sin(a)) for a in (i * math.tau / 8 for i in range(8)))
    return soft(circle(128, 128, 62), '#4FD2FF', .8, 10) + ''.join(
        flame(x, y, 34, 54, blue, '#0C5AD0') for y, x in spots)


def high_fire():
    """After two hits: a roaring flame. The burner takes no more hits."""
    flames = ((88, 150, 56, 104), (168, 150, 56, 112), (128, 160, 84, 148), (78, 178, 48, 76), (178, 178, 48, 80),
              (128, 196, 72, 108))
    return soft(circle(128, 130, 80), '#FF9A12', .95, 9) + ''.join(flame(*one) for one in flames)


HEAP = (  # popcorn in the order in which it pops: place, size, turn
    (108, 128, 1, 0), (200, 124, .95, 50), (156, 138, 1.05, 100), (132, 102, 1.05, 30), (182, 98, 1, 80),
    (84, 112, .9, 60), (228, 116, .9, 10), (158, 82, 1, 20), (104, 78, 1, 90), (212, 80, 1, 40), (134, 54, 1.05, 70),
    (184, 52, 1, 0), (66, 142, .85, 20), (250, 146, .85, 70))


def pot(popped):
    """Red with white dots; the popcorn rises over its rim."""
    belly = path('M62 136H258L248 216C244 262 76 262 72 216Z')
    dots = ''.join(
        oval(x, y, r, 12)
        for x, y, r in ((88, 196, 9), (132, 222, 12), (160, 194, 12), (190, 222, 12), (232, 196, 9)))
    ears = 'M66 160C26 150 24 196 72 196M254 160C294 150 296 196 248 196'
    handles = line(ears, '#9A5200', 23) + line(ears, '#FFC421', 12)
    kernels = ''.join(
        kernel(x, y) for x, y in ((140, 122), (180, 120), (110, 136), (210, 136), (160, 136), (134, 148), (186, 148)))
    heap = ''.join(popcorn(*puff) for puff in sorted(HEAP[:popped], key=lambda puff: puff[1]))
    return (handles + solid(belly, 'red', ball=True, depth=1) + flat(dots, '#FFFFFF', .95)
            + solid(oval(160, 132, 104, 46), 'steel', rim=5, drop=False)
            + flat(oval(160, 132, 88, 33), down(99, 165, '#3A1410', '#A5481A')) + kernels + heap
            + highlight('M92 216Q98 228 110 232', 7, .7))


def lit_stove():
    """The whole stove, for its goal."""
    fires = ''.join(place(burner() + high_fire(), x - 128, y - 128) for x, y in BURNERS)
    return place(stove() + fires + place(pot(len(HEAP)), 64, 100, 1.2), 0, 0, .5)


DOME = path('M30 440V290C30 130 120 44 256 44C392 44 482 130 482 290V440Z')
MOUTH = path('M116 432V316C116 224 172 178 256 178C340 178 396 224 396 316V432Z')


def bricks():
    rnd, out = random.Random(4), flat(box(0, 0, 512, 512, 0), '#8E2A10')
    for row in range(9):
        for x in range(-60 + row % 2 * 44, 512, 88):
            brick = box(x + 3, 34 + row * 46, 82, 40, 11)
            out += flat(brick, tone('rust', rnd.uniform(.55, .78) - x / 4000))
            out += line(f'M{x + 14} {41 + row * 46}H{x + 72}', '#FFB684', 5, .6)
    return out


def arch(lit):
    """Five stones over the mouth. A flame on a stone stands for a hit."""
    out = ''.join(solid(box(x, 352, 62, 84, 14), 'cream', rim=5) for x in (60, 390))
    for i in range(5):
        angle = (i - 2) * 38.5
        x, y = 256 + 168 * math.sin(math.radians(angle)), 322 - 172 * math.cos(math.radians(angle))
        stone = turn(
            polygon([(x - 62, y - 32), (x, y - 41), (x + 62, y - 32), (x + 44, y + 38), (x, y + 32),
                     (x - 44, y + 38)], 16), angle, x, y)
        out += solid(stone, 'gold' if i < lit else 'cream', rim=5, depth=.5)
        if i < lit:
            out += soft(circle(round(x), round(y), 28), '#FFFFFF', .8, 6) + flame(x, y + 24, 42, 56,
                                                                                  ('#E0123F', '#FF7A14', '#FFF6B0'))
        else:
            out += flat(tongue(x, y + 22, 36, 48), '#C99A66', .8)
    return out


def bun(x, heat):
    """Dough that rises, browns, and becomes a bomb."""
    r = (36, 43, 49, 54, 57)[heat]
    y = 418 - r * (.75 if heat == 0 else .95)
    if heat < 3:
        ball = oval(x, round(y), r + 8 - 4 * heat, round(r * (.75, .9, 1)[heat]))
        out = solid(ball, ('cream', 'biscuit', 'chocolate')[heat], rim=5, ball=True)
    else:
        out = (line(f'M{x + 22} {y - r - 2:.0f}Q{x + 26} {y - r - 22:.0f} {x + 42} {y - r - 24:.0f}', '#FFF1D8', 8)
               + turn(solid(box(x - 15, round(y - r - 13), 30, 24, 7), 'gold', rim=4, drop=False), 22, x, y)
               + solid(circle(x, round(y), r), 'navy', rim=5, ball=True))
    if heat == 4:
        out += outline(star(x + 44, round(y - r - 26), 20, 7), '#B8300A', 3) + flat(
            star(x + 44, round(y - r - 26), 20, 7), '#FFFFFF')
    at = lambda left, up: f'{x - r * left:.0f} {y - r * up:.0f}'
    return out + highlight(f'M{at(.62, .1)}Q{at(.56, .48)} {at(.2, .58)}', 9)


def oven(heat):
    """`heat` counts the hits: 0 to 4, and 5 when the bombs have left."""
    glow = (('#6E2A0C', '#2A0F2B'), ('#E2701A', '#3A1410'), ('#FFA928', '#6E1C0C'), ('#FFD43A', '#9C2A0A'),
            ('#FFF6B0', '#D9480E'), ('#FFFFFF', '#FF9A12'))[heat]
    tall = (0, 100, 135, 170, 205, 230)[heat]
    fire = ''.join(
        flame(x, 424, 50 + tall * .22, tall * k) for x, k in ((150, .78), (362, .8), (204, .92), (308, .9), (256, 1))
        if tall)
    inside = flat(MOUTH, radial([(0, glow[0]), (1, glow[1])], (256, 400), 230)) + fire
    buns = bun(192, heat) + bun(320, heat) if heat < 5 else ''
    chimney = solid(box(366, 36, 78, 130, 10), 'rust', rim=6) + solid(box(352, 16, 106, 36, 14), 'cream', rim=6)
    return (chimney + shadow(DOME) + textured(DOME, 'rust', bricks(), drop=False, depth=1.3) + clip(MOUTH, inside)
            + arch(heat) + buns + solid(box(14, 424, 484, 68, 26), 'stone', depth=.7)
            + line('M136 434V480M256 434V480M376 434V480', '#5C6C98', 5, .55) + highlight('M38 442H96', 8)
            + highlight('M78 166C96 126 126 96 164 80', 13, .85) + spark(66, 194, 7))


def brick():
    return turn(
        solid(box(16, 38, 96, 52, 13), 'rust', rim=5, drop=False, depth=.4) + highlight('M32 52H66', 7, .7), -15, 64,
        64)


PICTURES = dict(
    stove=(512, 512, stove()),
    stove_goal=(256, 256, lit_stove()),
    burner=(256, 256, burner()),
    burner_low=(256, 256, low_fire()),
    burner_high=(256, 256, high_fire()),
    **
    {f'pot_{stage}': Picture(320, 288, pot(popped), pivot=(160, 244))
     for stage, popped in enumerate((0, 3, 8, 14))},
    **{f'oven_{5 - heat}': (512, 512, oven(heat)) for heat in range(6)},
    oven_goal=(256, 256, place(oven(4), 0, 0, .5)),
    chunk_popcorn_1=(128, 128, popcorn(64, 64, 1.8)),
    chunk_popcorn_2=(128, 128, popcorn(64, 64, 1.6, 55)),
    chunk_brick=(128, 128, brick()),
    chunk_flame=(128, 128, flame(64, 116, 72, 104)),
)
