"""The boxes of rewards, and the catalogue's items that are no pieces of the board."""
from bonuses import bomb, rocket, wheel
from draw import *
from interface import heart

INFINITY = ('M64 64C50 44 40 38 30 40C12 44 12 84 30 88C40 90 50 84 64 64C78 44 88 38 98 40C116 44 116 84 98 88'
            'C88 90 78 84 64 64Z')


def sign(d, ink, width):
    """A white line with an outline of ink, like the letters."""
    return place(line(d, ink, width + 14), 0, 4) + line(d, ink, width + 14) + line(d, '#FFFFFF', width)


# ---------- items ----------
def unlimited_lives():
    return inset(heart() + place(sign(INFINITY, FAMILY['red'][0], 13), 56, 50, 1.15), .91)


def unlimited(booster):
    """A booster with a seal in its upper corner, clear of the count below."""
    seal = solid(circle(62, 62, 50), 'purple', rim=6, ball=True) + place(sign(INFINITY, FAMILY['purple'][0], 15), 19, 18, .67)
    return place(booster, 26, 22, .88) + seal


def ticket(family, emblem):
    """A ticket for one of the items that it shows."""
    shape = path('M40 58H216Q234 58 234 76V106A22 22 0 0 0 234 150V180Q234 198 216 198H40Q22 198 22 180V150'
                 'A22 22 0 0 0 22 106V76Q22 58 40 58Z')
    stitches = (f'<g fill="none" stroke="{FAMILY[family][3]}" stroke-width="5" stroke-dasharray="12 10" '
                f'stroke-linecap="round">{box(58, 78, 140, 100, 14)}</g>')
    return inset(solid(turn(shape, -12), family) + turn(stitches + highlight('M38 94V84Q38 74 50 74', 8), -12) + emblem, .96)


def free_refill():
    return ticket('gold', place(heart(), 58, 54, .56))


def free_continue():
    arrow = polygon([(70, 106), (130, 106), (130, 72), (194, 128), (130, 184), (130, 150), (70, 150)], 10)
    return ticket('blue', solid(turn(arrow, -12), 'green', rim=7) + turn(highlight('M84 119H128', 8), -12))


# ---------- the present: box and lid share one space of 400 px ----------
def dots(spots):
    return ''.join(flat(circle(x, y, 11), '#FFFFFF', .9) for x, y in spots)


def present_box():
    front = path('M66 198H334L324 346Q322 370 298 370H102Q78 370 76 346Z')
    mouth = polygon([(92, 164), (308, 164), (336, 204), (64, 204)], 12)
    inside = flat(polygon([(100, 173), (300, 173), (320, 204), (80, 204)], 8), down(173, 204, '#F08C00', '#FFF1A0'))
    pattern = dots((x, y) for y, xs in ((248, (138, 262)), (292, (108, 292)), (336, (138, 262))) for x in xs)
    return (solid(mouth, 'red', drop=False) + inside + solid(front, 'red', rim=8) + pattern
            + solid(box(168, 196, 64, 176, 6), 'gold', rim=5, drop=False) + highlight('M90 222L92 258', 11))


def present_lid():
    loop = path('M200 132C176 74 128 38 100 58C72 80 92 138 200 138Z')
    hollow = path('M184 126C164 92 134 72 120 82C108 94 128 120 184 126Z')
    return (solid(box(48, 134, 304, 84, 22), 'red', rim=8) + dots(((128, 182), (272, 182), (320, 172)))
            + solid(box(164, 132, 72, 88, 6), 'gold', rim=5, drop=False) + highlight('M68 184V170Q68 154 86 154H104', 11)
            + solid(mirror(loop, 200), 'gold', rim=6) + flat(mirror(hollow, 200), '#C96F00')
            + highlight('M102 92Q100 74 114 68', 8) + solid(box(174, 100, 52, 48, 20), 'gold', rim=6) + spark(190, 114, 6))


# ---------- the chest: its three parts share one space of 400 px ----------
def rivets(spots):
    return ''.join(flat(circle(x, y + 2, 6), '#9A5200') + flat(circle(x, y, 5.5), '#FFF1A0') for x, y in spots)


def band(shape):
    return solid(shape, 'gold', rim=5, drop=False)


def chest_box():
    body = box(44, 214, 312, 154, 22)
    keyhole = circle(200, 252, 11) + path('M194 256H206L210 282H190Z')
    return (solid(body, 'wood', rim=8) + planks(50, 232, 300, 132, 3)
            + band(mirror(box(70, 214, 40, 158, 8), 200)) + band(box(36, 202, 328, 34, 14))
            + rivets((x, y) for x in (90, 310) for y in (262, 304, 346))
            + solid(path('M164 214H236V266Q236 296 200 308Q164 296 164 266Z'), 'gold', rim=6)
            + flat(keyhole, '#6E3410') + highlight('M54 213H130', 7))


def chest_lid():
    dome = path('M44 206V160Q44 82 124 82H276Q356 82 356 160V206Z')
    seams = line('M52 130H348M46 164H354', '#8A4510', 5, .7)
    strap = path('M70 196V150Q70 96 104 78H142Q110 98 110 150V196Z')
    return (solid(dome, 'wood', rim=8, drop=False) + clip(dome, seams) + highlight('M146 104H176', 11)
            + band(mirror(strap, 200)) + rivets(((91, 152), (309, 152), (103, 112), (297, 112)))
            + band(box(36, 176, 328, 32, 14)) + band(circle(200, 176, 33))
            + solid(circle(200, 176, 20), 'blue', rim=4, ball=True, drop=False) + spark(193, 169, 5))


def chest_lid_open():
    shell = path('M52 212L36 96Q32 44 92 44H308Q368 44 364 96L348 212Z')
    lining = path('M78 212L64 100Q62 70 98 70H302Q338 70 336 100L322 212Z')
    coins = ''.join(solid(oval(x, y, 27, 19), 'gold', rim=4, drop=False) + highlight(f'M{x - 15} {y - 4}Q{x - 9} {y - 11} {x} {y - 11}', 4)
                    for x, y in ((200, 156), (160, 172), (240, 170), (118, 190), (282, 190), (200, 184),
                                 (84, 204), (158, 200), (242, 200), (316, 204)))
    glow = radial([(0, '#FFE58A'), (.45, '#A44FFF'), (1, '#471089')], (200, 200), 190)
    return (solid(shell, 'gold', rim=8, drop=False) + outline(lining, '#9A5200', 4) + flat(lining, glow)
            + highlight('M52 84Q56 58 90 57H120', 8) + coins)


PICTURES = dict(
    PRESENT_SMALL=(256, 256, place(present_box() + present_lid(), 2, -14, .63)),
    UNLIMITED_LIVES=(256, 256, unlimited_lives()),
    UNLIMITED_MATCH4_RANDOM_REPLACEMENT=(256, 256, unlimited(rocket())),
    UNLIMITED_MATCHL_RANDOM_REPLACEMENT=(256, 256, unlimited(inset(bomb(), .93))),
    UNLIMITED_MATCH5_RANDOM_REPLACEMENT=(256, 256, unlimited(wheel())),
    FREE_REFILL=(256, 256, free_refill()),
    FREE_CONTINUE=(256, 256, free_continue()),
    **{part.__name__: (480, 480, place(part(), 0, 0, 1.2))
       for part in (present_box, present_lid, chest_box, chest_lid, chest_lid_open)},
)
