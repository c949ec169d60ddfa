"""The five toys of the booster bar: their icons, their moving parts on the board, and the cells
that each clears."""
from bonuses import EMBLEMS, WHEEL
from draw import *


def stripes(shape, family, colour, bands, rim=6, depth=.5):
    """A solid with bands of another colour."""
    cloth = flat(shape, body_paint(shape, family)) + flat(bands, colour)
    return shadow(shape, rim, depth) + textured(shape, family, cloth, rim, depth, drop=False)


def spoon():
    """A spoon with its bowl at the upper left."""
    aim = lambda shape: turn(shape, -42)
    bowl, hollow = aim(oval(128, 50, 55, 68)), aim(oval(128, 48, 40, 52))
    neck = aim(path('M104 100H152Q140 124 141 156H115Q116 124 104 100Z'))
    grip = aim(path('M113 152H143L150 250A22 22 0 0 1 106 250Z'))
    bands = aim(''.join(turn(box(90, y, 76, 13, 0), -24, 128, y) for y in (178, 206, 234)))
    gold = FAMILY['gold']
    return (stripes(grip, 'red', '#FFFFFF', bands)
            + solid(bowl + neck, 'gold', paint=down(10, 170, gold[3], gold[2], gold[2], gold[1]), depth=.7)
            + flat(hollow, radial([(0, gold[3]), (.45, gold[2]), (1, '#E07A00')], (90, 88), 66))
            + solid(aim(box(106, 144, 44, 20, 10)), 'gold', rim=4, drop=False)
            + highlight('M27 62C24 44 30 30 44 23', 9) + highlight('M88 104C100 101 107 94 110 84', 8, .8))


WHEELS = ((66, 190, 38), (140, 203, 25), (196, 203, 25))  # x, y and radius on the engine


def wheel():
    """A wheel of the engine. It turns, so it is lit from the front. 128 px."""
    spokes = ''.join(turn(box(59, 22, 10, 84, 4), angle, 64, 64) for angle in (0, 60, 120))
    return (outline(circle(64, 64, 54), FAMILY['red'][0], 8)
            + flat(circle(64, 64, 54), radial([(.6, '#E0123F'), (.84, '#FF8F92'), (1, '#FF3355')], (64, 64), 54))
            + flat(circle(64, 64, 37), FAMILY['red'][0]) + flat(spokes, '#FFF1D8')
            + outline(circle(64, 64, 13), FAMILY['gold'][0], 4) + flat(circle(64, 64, 13), FAMILY['gold'][2]))


def engine():
    """The engine without its wheels. It drives to the right."""
    funnel = path('M166 104L160 66Q144 58 146 42Q146 34 156 34H206Q216 34 216 42Q218 58 202 66L196 104Z')
    plough = polygon([(206, 164), (226, 164), (250, 212), (214, 212)], 8)
    return (metal(funnel, 'gold', rim=6) + solid(box(142, 28, 78, 20, 10), 'red', rim=5, drop=False)
            + solid(circle(126, 96, 17), 'gold', rim=5, drop=False, ball=True)
            + solid(circle(228, 128, 17), 'flame', rim=5, drop=False, ball=True)
            + solid(box(84, 92, 144, 80, 34), 'green')
            + solid(box(132, 89, 14, 84, 6) + box(184, 89, 14, 84, 6), 'gold', rim=0, drop=False, depth=.35)
            + solid(box(24, 56, 84, 118, 14), 'red') + solid(box(12, 38, 108, 26, 13), 'gold', rim=6, drop=False)
            + solid(box(44, 80, 46, 44, 13), 'sky', rim=5, ink='#FFF1D8', drop=False) + highlight('M55 104L68 90', 7)
            + solid(box(16, 162, 208, 24), 'navy', rim=5) + solid(plough, 'gold', rim=5, drop=False)
            + highlight('M154 108H176', 10) + spark(120, 108, 5))


def train():
    return engine() + ''.join(place(wheel(), x - r * 64 / 58, y - r * 64 / 58, r / 58) for x, y, r in WHEELS)


def balloon():
    hull = path('M128 12C182 12 214 48 214 90C214 130 174 152 156 180H100C82 152 42 130 42 90C42 48 74 12 128 12Z')
    gore = lambda wide: path(f'M128 8C{128 + wide * 1.5} 12 {128 + wide * 1.2} 120 {128 + wide * .36} 184'
                             f'H{128 - wide * .36}C{128 - wide * 1.2} 120 {128 - wide * 1.5} 12 128 8Z')
    paint = lambda family: body_paint(hull, family, ball=True)
    cloth = flat(hull, paint('purple')) + flat(gore(58), paint('yellow')) + flat(gore(22), paint('purple'))
    arrow = polygon([(128, 44), (166, 92), (143, 92), (143, 132), (113, 132), (113, 92), (90, 92)], 7)
    ropes = 'M106 180L110 212M150 180L146 212'
    return (line(ropes, '#6E3410', 10) + line(ropes, '#FFD08A', 4)
            + solid(path('M128 184Q142 198 136 208H120Q114 198 128 184Z'), 'flame', rim=3, drop=False)
            + shadow(hull) + textured(hull, 'purple', cloth, drop=False)
            + solid(arrow, 'white', rim=5, ink=FAMILY['purple'][0], depth=.35)
            + solid(box(95, 170, 66, 15, 7), 'gold', rim=4, drop=False)
            + solid(path('M102 212H154L150 234Q149 241 141 241H115Q107 241 106 234Z'), 'wood', rim=5)
            + line('M119 220V236M137 220V236', '#B4601C', 4, .7) + solid(box(97, 206, 62, 12, 6), 'wood', rim=4, drop=False)
            + highlight('M60 80C63 58 74 44 90 35', 11) + spark(61, 100, 5.5))


def rolling_pin(angle, family):
    """A rolling pin, turned by `angle`."""
    aim = lambda shape: turn(shape, angle)
    grips = aim(mirror(tube([(200, 128), (226, 128), (254, 128)], [20, 22, 34])))
    barrel, bands = aim(box(42, 95, 172, 66, 20)), aim(mirror(box(184, 90, 13, 76, 0)))
    wood = FAMILY['wood']
    grain = aim(flat(box(40, 93, 176, 70, 0), down(95, 161, wood[3], '#FFE3B0', wood[2], wood[1])))
    return (solid(grips, family, rim=6, paint=FAMILY[family][2], depth=.4) + shadow(barrel, 6, .7)
            + textured(barrel, 'wood', grain + flat(bands, FAMILY[family][2]), 6, .5, drop=False)
            + aim(highlight('M88 110H150', 9) + spark(167, 110, 4.5)))


def crossed_pins():
    return rolling_pin(45, 'pink') + rolling_pin(-45, 'red')


def plump_star(x, y, r):
    corners = [(r if i % 2 == 0 else r * .56, math.pi * (i / 5 - .5)) for i in range(10)]
    return polygon([(x + q * math.cos(a), y + q * math.sin(a)) for q, a in corners], r * .2)


def wand(colour=None):
    """A wand with the piece that it calls on its star, or in all colours without one."""
    x, y = 104, 104
    aim = lambda shape: turn(shape, -14, x, y)
    stick = tube([(x, y), (168, 168), (226, 226)], [28, 28])
    bands = ''.join(turn(box(at - 40, at - 7, 80, 14, 0), -20, at, at) for at in (168, 192, 216))
    head, face = aim(plump_star(x, y, 106)), aim(plump_star(x, y, 84))
    at = lambda i: f'{x + 140 * math.sin(i * math.tau / 5):.1f} {y - 140 * math.cos(i * math.tau / 5):.1f}'
    points = aim(''.join(flat(path(f'M{x} {y}L{at(i - .5)}L{at(i + .5)}Z'), FAMILY[family][2])
                         for i, family in enumerate(('red', 'orange', 'green', 'blue', 'purple'))))
    if colour:
        jewel = (solid(face, colour, rim=3, drop=False, ball=True, depth=.5)
                 + solid(circle(x, y, 39), 'white', rim=4, ink=FAMILY[colour][0], ball=True, depth=.4)
                 + place(EMBLEMS[colour](), x - 33, y - 34, .26))
    else:
        jewel = (outline(face, FAMILY['gold'][0], 3) + clip(face, points + soft(circle(x, y, 34), '#FFFFFF', .55, 12))
                 + solid(circle(x, y, 20), 'white', rim=4, ink='#C87400', ball=True))
    return (stripes(stick, 'purple', '#FFFFFF', bands) + solid(circle(226, 224, 18), 'gold', rim=5, ball=True)
            + solid(head, 'gold', rim=6, depth=.6) + jewel + highlight('M78 58L83 38', 8))


def reach(is_hit, family='gold'):
    """A board of five by five cells. The cells that a breaker clears shine."""
    out = solid(box(8, 6, 240, 240, 30), 'navy', rim=5, paint='#16286A', drop=False, depth=.35)
    for row in range(-2, 3):
        for column in range(-2, 3):
            cell = box(109 + 44 * column, 107 + 44 * row, 38, 38, 11)
            out += solid(cell, family, rim=0, drop=False) if is_hit(row, column) else flat(cell, '#2C4A9F')
    return out + solid(star(128, 128, 15), 'white', rim=3, ink=FAMILY[family][0], drop=False)


def chosen_slot():
    """The golden twin of the interface's `slot`."""
    return (solid(box(10, 8, 180, 176, 54), 'white', rim=6, ink=FAMILY['gold'][0], depth=.5)
            + outline(box(27, 25, 146, 140, 39), FAMILY['gold'][1], 3)
            + flat(box(27, 25, 146, 140, 39), radial([(0, '#FFFBD8'), (.55, '#FFE27A'), (1, '#FFB81C')], (100, 92), 100)))


def larger(picture, pivot=None):
    """For things that are two cells wide on the board."""
    return Picture(384, 384, place(picture, 0, 0, 1.5), pivot=pivot and tuple(1.5 * at for at in pivot))


SCATTERED = {(0, 0), (0, 1), (-1, 1), (-2, -1), (-1, -2), (1, -1), (2, -2), (2, 1), (1, 2), (-2, 2)}
PICTURES = dict(
    SINGLE_BREAKER=(256, 256, inset(spoon(), .95)),
    ROW_BREAKER=(256, 256, inset(train(), .96)),
    COLUMN_BREAKER=(256, 256, inset(balloon(), .96)),
    X_BREAKER=(256, 256, inset(crossed_pins(), .94)),
    COLOR_BREAKER=(256, 256, inset(wand(), .94)),
    breaker_engine=larger(engine()),
    breaker_wheel=(128, 128, wheel()),
    breaker_balloon=larger(inset(balloon(), .96), pivot=(128, 14)),
    breaker_pin_left=(256, 256, inset(rolling_pin(-45, 'red'), .94)),
    breaker_pin_right=(256, 256, inset(rolling_pin(45, 'pink'), .94)),
    **{f'breaker_wand_{colour}': Picture(256, 256, inset(wand(colour), .94), pivot=(105, 101)) for colour in WHEEL},
    reach_single=(256, 256, reach(lambda row, column: row == column == 0)),
    reach_row=(256, 256, reach(lambda row, column: row == 0)),
    reach_column=(256, 256, reach(lambda row, column: column == 0)),
    reach_x=(256, 256, reach(lambda row, column: abs(row) == abs(column))),
    reach_color=(256, 256, reach(lambda row, column: (row, column) in SCATTERED, 'red')),
    slot_chosen=(200, 200, chosen_slot()),
)
