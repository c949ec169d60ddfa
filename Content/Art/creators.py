"""Blockers that bring new pieces onto the board: the gift box, three machines, the gingerbread
house."""
from blockers import GINGER, ginger
from draw import *
from dyes import COLOURS, hollow, liquid, medal, part, plain_piece


# ---------- the gift box ----------
def gift_box(tied):
    body = box(34, 104, 188, 134, 20)
    dots = ''.join(circle(x, y, 11) for x, y in ((62, 156), (90, 186), (62, 214), (194, 156), (166, 186), (194, 214),
                                                 (128, 156), (128, 214)))
    band = solid(box(107, 104, 42, 134, 4), 'pink', rim=4, drop=False, depth=.4) if tied else ''
    return solid(body, 'pine') + flat(dots, '#FFF1D8') + band


def gift_lid(tied):
    band = solid(box(104, 78, 48, 52, 6), 'pink', rim=4, drop=False) if tied else ''
    return solid(box(20, 78, 216, 52, 18), 'pine', depth=.6) + band + highlight('M36 104Q36 92 50 91H76', 8)


def bow():
    loop = path('M128 76C112 24 62 6 50 36C40 68 80 84 128 76Z')
    hole = path('M112 68C100 48 80 38 74 46C70 58 90 68 112 68Z')
    return (solid(mirror(loop), 'pink', rim=6, drop=False) + flat(mirror(hole), '#8E1F63', .7)
            + solid(box(108, 50, 40, 36, 15), 'pink', rim=5, drop=False) + spark(121, 61, 5))


def gift_light():
    """Light from under the lid."""
    beams = ''.join(turn(path('M112 120L104 14H152L144 120Z'), angle, 128, 170) for angle in (-34, 0, 34))
    return (flat(beams, radial([(.55, '#FFF6B0', 1), (.8, '#FFC421', .9), (1, '#FFB81C', 0)], (128, 150), 140))
            + solid(box(40, 88, 176, 40, 14), 'flame', rim=5, ink=FAMILY['pine'][0], drop=False)
            + ''.join(solid(star(x, y, r), 'gold', rim=4, drop=False) for x, y, r in ((78, 80, 28), (132, 70, 22), (180, 84, 20))))


def gift(layers):
    """The gift box by the hits that it still takes: tied, untied, ajar, open."""
    if layers >= 2:
        tied = layers == 3
        return gift_box(tied) + gift_lid(tied) + (bow() if tied else '')
    lid = place(turn(gift_lid(False), 19, 226, 120), 8, -6, .96)
    return gift_light() + gift_box(False) + (lid if layers else '')


# ---------- popcorn ----------
def kernel(x, y, angle, size=1):
    """Three puffs and a small one, golden with butter where they meet."""
    puffs = [(x + size * q * math.cos(math.radians(angle + a)), y + size * q * math.sin(math.radians(angle + a)), size * r)
             for a, q, r in ((0, 17, 21), (115, 18, 18), (225, 17, 20), (290, 4, 14))]
    paint = lambda x, y, r: radial([(0, '#FFFFFF'), (.5, '#FFF6D6'), (1, '#FFC43A')], (x - r * .25, y - r * .3), r * 1.4)
    return outline(''.join(circle(*puff) for puff in puffs), '#9A5200', 5 * size) + ''.join(
        flat(circle(*puff), paint(*puff)) for puff in puffs)


def popcorn(number):
    """A paper bag of popcorn. Each of the four is heaped in its own way."""
    bag = path('M44 122Q58 108 72 122Q86 108 100 122Q114 108 128 122Q142 108 156 122Q170 108 184 122Q198 108 212 122'
               'L184 226Q180 238 166 238H90Q76 238 72 226Z')
    stripes = ''.join(path(f'M{x} 100H{x + 28}L{128 + (x - 100) * .6:.0f} 244H{128 + (x - 128) * .6:.0f}Z') for x in (72, 128, 184))
    heap = ((128 + (-14, 16, 0, -22)[number - 1], 52), (80, 70 + number * 3), (178, 82 - number * 3), (58, 106), (200, 106),
            (104, 102), (154, 102))
    return (''.join(kernel(x, y, 70 * i + 50 * number) for i, (x, y) in enumerate(heap))
            + shadow(bag, 6) + textured(bag, 'red', flat(bag, '#FFFFFF') + flat(stripes, '#FF3355'), rim=6, depth=.6, drop=False)
            + solid(star(128, 178, 27), 'gold', rim=5, drop=False))


def popper():
    """A glass stall with a heap of popcorn. Its roof has a picture of its own."""
    case = box(42, 72, 172, 116, 10)
    heap = ''.join(kernel(x, y, 77 * i, .62) for i, (x, y) in enumerate(
        ((128, 128), (96, 144), (162, 144), (62, 166), (194, 166), (106, 170), (150, 170))))
    foot = box(24, 182, 208, 56, 16)
    bulbs = ''.join(solid(circle(x, 208, 10), 'gold', rim=3, drop=False) for x in range(56, 210, 36))
    posts = ''.join(metal(box(x, 66, 16, 122, 6), 'gold', rim=4, drop=False) for x in (32, 208))
    return (shadow(case) + flat(case, radial([(0, '#FFE58A'), (1, '#E0701A')], (128, 100), 120)) + clip(case, heap)
            + line('M64 122L88 96M66 146L108 100', '#FFFFFF', 7, .6) + posts
            + solid(foot, 'sky', rim=6) + bulbs)


def popper_roof():
    scallops = ''.join(circle(x, 72, 22) for x in range(40, 220, 44))
    roof = path('M18 72Q26 30 100 24H156Q230 30 238 72Z') + scallops
    stripes = ''.join(path(f'M{128 + (x - 128) * .45:.0f} 20H{128 + (x + 44 - 128) * .45:.0f}L{x + 44} 66V100H{x}V66Z')
                      for x in (62, 150))
    return (solid(circle(128, 22, 13), 'gold', rim=5, drop=False)
            + textured(roof, 'sky', flat(roof, '#2E9BF5') + flat(stripes, '#FFFFFF'), rim=6, depth=.4, drop=False)
            + highlight('M36 62Q44 46 62 40', 8))


def popper_shutter():
    """The shutter before the glass of a stall that is still closed."""
    return ''.join(solid(box(44, y, 168, 24, 8), 'steel', rim=4, drop=False) for y in (158, 134, 110, 86))


# ---------- the smoothie machine, two cells tall ----------
JUG = path('M30 72H196L178 300Q176 320 154 320H76Q54 320 52 300Z')
JUG_INSIDE = path('M41 74H185L168 298Q167 310 152 310H78Q63 310 62 298Z')


def blender():
    handle = 'M190 108H212Q234 108 232 134L224 222Q222 246 198 248H180'
    base = path('M62 336H194Q210 336 214 354L236 462Q240 486 214 486H42Q16 486 20 462L42 354Q46 336 62 336Z')
    return (line(handle, FAMILY['white'][0], 30) + line(handle, FAMILY['white'][2], 18) + place(hollow(JUG), 6, 0)
            + solid(box(44, 478, 44, 20, 8) + box(168, 478, 44, 20, 8), 'navy', rim=4) + solid(base, 'cream')
            + metal(box(52, 312, 138, 32, 10), 'pink', rim=6, drop=False) + highlight('M56 362L46 412', 11) + spark(42, 436, 6))


def blender_fruit(colour):
    return ''.join(turn(plain_piece(colour, x, y, 92), angle, x, y)
                   for x, y, angle in ((108, 132, -14), (138, 198, 16), (110, 264, -8)))


def blender_smoothie(colour):
    swirl = 'M64 150Q120 182 176 144M74 208Q122 236 168 202M84 262Q122 282 158 258'
    return place(liquid(JUG_INSIDE, colour, 106, ((150, 176, 6), (84, 182, 5), (140, 244, 5))), 6, 0) + line(
        swirl, FAMILY[colour][3], 10, .85)


def blender_lid():
    return (solid(box(92, 20, 54, 36, 14), 'steel', rim=5, drop=False)
            + solid(box(24, 46, 190, 36, 16), 'pink', rim=6, drop=False) + highlight('M40 62Q42 56 54 56H76', 6))


def blender_gloss():
    return highlight('M57 104L63 186', 11, .9) + spark(65, 210, 6) + line('M166 130H182M163 180H178M160 230H174', '#FFFFFF', 5, .7)


# ---------- the jawbreaker machine, two cells tall ----------
GLOBE = circle(128, 164, 108)
BALLS = (  # from the bottom up; each hit lets more in
    ((128, 238), (76, 220), (180, 220)),
    ((102, 186), (156, 186), (50, 170), (206, 170)),
    ((76, 130), (128, 136), (180, 130), (102, 88), (156, 88)),
)


def jawbreaker(x, y, colour):
    specks = ''.join(circle(x + dx, y + dy, r) for dx, dy, r in ((10, -10, 3.5), (13, 8, 4), (-3, 14, 3.5), (-15, 6, 3)))
    return solid(circle(x, y, 27), colour, rim=3, drop=False, ball=True) + flat(specks, '#FFFFFF', .75) + spark(x - 9, y - 11, 6)


def dispenser():
    stand = path('M70 280H186C190 350 204 410 224 452H32C52 410 66 350 70 280Z')
    mouth = path('M92 452V416Q92 382 128 382Q164 382 164 416V452Z')
    return (hollow(GLOBE) + solid(stand, 'rust') + solid(mouth, 'steel', rim=5, drop=False)
            + flat(path('M103 452V418Q103 394 128 394Q153 394 153 418V452Z'), '#141C55')
            + solid(box(20, 448, 216, 44, 18), 'rust', rim=6) + highlight('M76 352Q70 392 58 424', 10))


def dispenser_balls(rows):
    spots = [spot for row in BALLS[:rows] for spot in row]
    return ''.join(jawbreaker(x, y, COLOURS[(i * 5 + i // 6 * 3) % 6]) for i, (x, y) in reversed(list(enumerate(spots))))


def dispenser_front():
    cap = path('M68 70Q72 34 128 32Q184 34 188 70Q128 82 68 70Z')
    return (glass(GLOBE) + highlight('M42 148C46 120 60 100 80 87', 13) + spark(41, 174, 7)
            + solid(circle(128, 26, 14), 'gold', rim=5, drop=False) + solid(cap, 'rust', rim=6, drop=False)
            + metal(box(56, 258, 144, 32, 12), 'gold', rim=6, drop=False))


def crank():
    return (solid(circle(128, 334, 33), 'steel', rim=5, drop=False) + solid(box(88, 324, 80, 20, 10), 'gold', rim=5, drop=False)
            + solid(circle(128, 334, 12), 'gold', rim=4, drop=False))


def as_goal(tall):
    """A picture of two cells, tilted to fill a square."""
    return turn(place(tall, 64, -4, .5), 14)


# ---------- the gingerbread house, four cells ----------
def house():
    roof = tube([(34, 226), (110, 122), (256, 44)], [50, 56, 58]) + tube([(256, 44), (402, 122), (478, 226)], [58, 56, 50])
    edge = curve([(38, 250), (118, 144), (256, 68)], 3)
    frill = mirror(''.join(circle(round(x), round(y), 19) for x, y in edge), 256)
    drops = curve([(36, 212), (108, 114), (256, 38)], 2)
    drops += [(512 - x, y) for x, y in drops[-2::-1]]
    bricks = ''.join(f'M{x} {y}H{x + 44}' for i, y in enumerate(range(150, 480, 44)) for x in range(20 + i % 2 * 40, 480, 80))
    gable = path('M40 494V230Q90 110 256 56Q422 110 472 230V494Z')
    return (solid(box(372, 34, 66, 110, 10), 'pink', rim=6) + icing(drips(364, 446, 20, 40, [10, 2, 14]), drop=False)
            + solid(gable, 'wood', paint=down(60, 494, '#C9772F', '#B9631F', '#9A4A16'), depth=1)
            + clip(gable, line(bricks, '#6E3410', 6, .28)) + icing(box(20, 468, 472, 28, 14), rim=6)
            + icing(frill + roof, rim=6, depth=.6, paint=down(20, 270, '#FFFFFF', '#EFF8FF', '#D5E9FB'))
            + ''.join(solid(circle(round(x), round(y) + 8, 15), COLOURS[i * 5 % 6], rim=4, drop=False, ball=True)
                      + spark(x - 5, y + 3, 4) for i, (x, y) in enumerate(drops)))


def house_heart():
    heart = path('M64 108C18 82 8 54 22 34C36 18 58 24 64 42C70 24 92 18 106 34C120 54 110 82 64 108Z')
    return solid(heart, 'pink', rim=7, ink='#FFFFFF', drop=False, ball=True) + highlight('M30 54Q30 40 42 37', 8)


def house_window():
    """A window for a figure of one cell, which stands at the lower edge."""
    arch = path('M28 296V144C28 66 84 26 160 26C236 26 292 66 292 144V296Z')
    return (outline(arch, '#6E3410', 20) + outline(arch, '#FFFFFF', 14)
            + flat(arch, radial([(0, '#7A4FC0'), (.6, '#43267F'), (1, '#22134F')], (160, 190), 190))
            + clip(arch, soft(box(0, -10, 320, 56, 0), NIGHT, .6, 12)))


def candy_bar():
    """A bar that keeps a figure in its window."""
    stick = box(12, 14, 296, 40, 20)
    stripes = ''.join(path(f'M{x} 60L{x + 26} 8H{x + 52}L{x + 26} 60Z') for x in range(-10, 310, 54))
    return shadow(stick, 6, .6) + textured(stick, 'red', flat(stick, '#FFFFFF') + flat(stripes, '#FF3355'), rim=6, depth=.4,
                                           drop=False)


def house_goal():
    figure = place(''.join(ginger(limb) for limb in GINGER), 32, 50)
    return place(house() + place(house_window() + figure, 96, 170), 0, 0, .5)


def ribbon_scrap():
    return solid(tube([(20, 92), (46, 44), (80, 84), (108, 34)], [22, 26, 26, 22]), 'pink', rim=5, drop=False)


def candy_scrap():
    stick = box(14, 46, 100, 36, 14)
    return textured(stick, 'red', flat(stick, '#FFFFFF') + flat(path('M24 90L46 40H68L46 90ZM70 90L92 40H114L92 90Z'), '#FF3355'),
                    rim=5, depth=.4, drop=False)


MIDDLE = 128, 256  # of a picture that is two cells tall
PICTURES = dict(
    **{f'gift_{layers}': (256, 256, inset(gift(layers), .98)) for layers in range(4)},
    **{f'popcorn_{number}': (256, 256, inset(popcorn(number), .97)) for number in range(1, 5)},
    popper=(256, 256, popper() + popper_roof()),
    popper_stall=(256, 256, popper()),
    popper_roof=part(popper_roof(), 0, 0, 256, 108, (128, 128)),
    popper_shutter=part(popper_shutter(), 32, 76, 192, 116, (128, 128)),
    blender=(256, 256, as_goal(blender() + blender_smoothie('pink') + blender_gloss() + blender_lid() + medal(None, 128, 412, 50))),
    blender_body=(256, 512, blender()),
    blender_lid=part(blender_lid(), 12, 8, 214, 86, (119, 64)),
    blender_gloss=part(blender_gloss(), 44, 92, 148, 148, MIDDLE),
    **{f'blender_fruit_{colour}': part(blender_fruit(colour), 48, 76, 148, 244, (120, 200)) for colour in COLOURS},
    **{f'blender_smoothie_{colour}': part(blender_smoothie(colour), 42, 86, 154, 230, (120, 310)) for colour in COLOURS},
    dispenser=(256, 256, as_goal(dispenser() + dispenser_balls(3) + dispenser_front() + crank())),
    dispenser_body=(256, 512, dispenser()),
    dispenser_front=part(dispenser_front(), 8, 0, 240, 304, MIDDLE),
    dispenser_crank=part(crank(), 78, 284, 100, 100, (128, 334)),
    **{f'dispenser_balls_{layers}': part(dispenser_balls(4 - layers), 16, 52, 224, 224, (128, 164)) for layers in (1, 2, 3)},
    ginger_house_goal=(256, 256, house_goal()),
    ginger_house=(512, 512, house()),
    ginger_house_heart=(128, 128, house_heart()),
    ginger_house_window=Picture(320, 320, house_window(), pivot=(160, 292)),
    ginger_house_bar=(320, 80, candy_bar()),
    chunk_popcorn=(128, 128, kernel(64, 64, 20, 1.35)),
    chunk_ribbon=(128, 128, ribbon_scrap()),
    chunk_candy_cane=(128, 128, candy_scrap()),
    chunk_gift=(128, 128, solid(polygon([(20, 30), (106, 18), (98, 100), (34, 108)], 12), 'pine', rim=5, drop=False)
                + flat(circle(50, 52, 11) + circle(78, 78, 11), '#FFF1D8')),
)
