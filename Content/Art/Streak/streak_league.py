"""The streak league's popups: the parade of machines, plates for their multipliers, the box, arrows
and four chests."""
from bean_machines import MACHINES, small
from bean_parts import *
from streak_icons import beans


# ---------- what a machine multiplies by: each plate a little prouder than the last ----------
def tag():
    hole = circle(30, 64, 9)
    return (solid(path('M40 22H186V106H40L10 64Z'), 'biscuit', rim=6, depth=.5) + flat(hole, '#8A4510')
            + line('M30 64Q4 40 12 14', '#C98A5A', 5))


def plate(family, trim):
    return (solid(box(12, 16, 176, 96, 34), trim, rim=6, depth=.5) + solid(box(26, 28, 148, 70, 24), family, rim=4, drop=False, depth=.5))


def rosette(family):
    ribbon = path('M52 88L30 126L64 116L86 130V88Z')
    return (solid(mirror(ribbon, 100), 'red', rim=5, depth=.4) + solid(star(100, 62, 60, 14, .86), 'gold', rim=6, depth=.5)
            + solid(box(26, 26, 148, 72, 34), family, rim=5, drop=False, depth=.5))


def crowned():
    points = path('M48 42L36 6L70 24L100 0L130 24L164 6L152 42Z')
    return (solid(points, 'gold', rim=5, depth=.4) + solid(box(8, 32, 184, 84, 36), 'gold', rim=6, depth=.5)
            + solid(box(22, 44, 156, 60, 24), 'red', rim=4, drop=False, depth=.5)
            + ''.join(solid(circle(x, 74, 8), f, rim=3, drop=False, ball=True) for x, f in ((16, 'blue'), (184, 'blue'))))


# ---------- the box in which the beans are handed in: its parts share one space of 360 x 360 ----------
def box_back():
    return (solid(path('M60 132H300V200H60Z'), 'wood', rim=7) + flat(box(70, 142, 220, 60, 4), down(142, 200, '#6E3410', '#A65A1C')))


def box_heap():
    return clip(box(40, 20, 280, 190, 0), ''.join(
        place(turn(small_bean(BEANS[i % 7]), 70 * i, 0, 0), x, y, .66)
        for i, (x, y) in enumerate(((130, 112), (186, 94), (238, 116), (104, 146), (156, 138), (210, 136), (256, 150), (122, 176), (180, 172), (238, 178)))))


def box_front():
    body = box(52, 172, 256, 160, 14)
    return (solid(body, 'biscuit', rim=8) + solid(box(52, 226, 256, 40, 4), 'sky', rim=0, drop=False, depth=.35)
            + place(beans(True), 130, 190, .4) + line('M270 300V316M284 300V316M262 320H292', '#A65A1C', 6) + highlight('M70 196H110', 9, .8))


def flap(right):
    """One half of the closed top. It folds about its outer edge."""
    shape = polygon([(20, 8), (122, 8), (122, 78), (6, 78)], 6)
    if right:
        shape = flip(shape, 64)
    return solid(shape, 'biscuit', rim=6, drop=False, depth=.5) + line('M34 24H84', '#FFEFC8', 6, .8)


def tape():
    """The tape over the slit, and down the front."""
    return solid(path('M10 6H50L54 70V104L44 96L32 104L20 96L8 104V70Z'), 'sky', rim=4, drop=False, depth=.35) + highlight('M18 22V54', 5, .8)


# ---------- arrows ----------
def arrow(family, down_=False):
    shape = polygon([(100, 12), (188, 104), (140, 104), (140, 206), (60, 206), (60, 104), (12, 104)], 14)
    if down_:
        shape = f'<g transform="translate(0 220) scale(1 -1)">{shape}</g>'
    shine = 'M54 84L96 40' if not down_ else 'M76 30V96'
    return solid(shape, family, rim=9, ink='#FFFFFF', paint=down(12, 206, *FAMILY[family][3:0:-1])) + highlight(shine, 11)


# ---------- the four chests, box and lid like the present's, in one space of 400 px ----------
CHESTS = (('gold', 'purple', 'red'), ('steel', 'blue', 'sky'), ('rust', 'gold', 'gold'), ('wood', 'green', 'steel'))


def chest_body(family, cloth, trim):
    front = path('M62 196H338L328 350Q326 370 304 370H96Q74 370 72 350Z')
    mouth = polygon([(92, 164), (308, 164), (336, 204), (64, 204)], 12)
    inside = flat(polygon([(100, 173), (300, 173), (320, 204), (80, 204)], 8), down(173, 204, '#F08C00', '#FFF1A0'))
    bands = mirror(path('M92 196H136L132 372H98Z'), 200)
    studs = ''.join(solid(circle(x, y, 7), 'white', rim=3, ink=FAMILY[trim][0], drop=False) for x in (114, 286) for y in (222, 284, 346))
    return (solid(mouth, family, drop=False) + inside + solid(front, family, rim=8) + solid(bands, trim, rim=5, drop=False, depth=.5) + studs
            + solid(circle(200, 272, 52), cloth, rim=6, drop=False) + place(beans(), 156, 230, .345) + highlight('M84 222L92 300', 11))


def chest_top(family, cloth, trim, first):
    dome = path('M46 212V176Q46 96 132 96H268Q354 96 354 176V212Z')
    bands = mirror(path('M86 210V160Q90 112 122 98H150Q128 118 128 160V210Z'), 200)
    lock = path('M172 186H228V226Q228 246 200 254Q172 246 172 226Z')
    pride = ''
    if first == 0:
        pride = place(solid(path('M-70 0L-84 -62L-42 -34L0 -78L42 -34L84 -62L70 0Z'), 'gold', rim=6) + ''.join(
            solid(circle(x, y, 9), 'red', rim=3, drop=False, ball=True) for x, y in ((-84, -64), (0, -80), (84, -64))), 200, 102, .9)
    elif first < 3:
        pride = solid(star(200, 84, 44), 'gold' if first == 1 else 'sky', rim=6, depth=.5)
    return (pride + solid(dome, family, rim=8) + solid(bands, trim, rim=5, drop=False, depth=.5) + solid(box(38, 190, 324, 32, 14), trim, rim=6, drop=False)
            + solid(lock, cloth, rim=5, drop=False) + spark(188, 200, 6) + highlight('M64 164Q70 126 100 114', 12))


PICTURES = {f'bean_parade_{i + 1}': small(machine, 'awake', 330) for i, machine in enumerate(MACHINES)}
PICTURES |= dict(
    bean_plate_1=(200, 136, tag()),
    bean_plate_2=(200, 136, plate('sky', 'teal')),
    bean_plate_3=(200, 136, plate('red', 'gold')),
    bean_plate_4=(200, 136, place(rosette('purple'), 6, 8, .94)),
    bean_plate_5=(200, 136, place(crowned(), 8, 10, .92)),
    bean_box_back=(360, 360, box_back()),
    bean_box_heap=(360, 360, box_heap()),
    bean_box_front=(360, 360, box_front()),
    bean_box_flap_left=Picture(128, 88, flap(False), pivot=(6, 78)),
    bean_box_flap_right=Picture(128, 88, flap(True), pivot=(122, 78)),
    bean_box_tape=(62, 112, tape()),
    bean_chevron=(96, 96, solid(path('M48 14L90 56L70 78L48 56L26 78L6 56Z'), 'green', rim=6, ink='#FFFFFF', depth=.5)),
    bean_arrow_up=(200, 224, arrow('green')),
    bean_arrow_down=(200, 224, arrow('red', True)),
)
for number, chest in enumerate(CHESTS):
    PICTURES[f'INFINITE_STREAK_PRIZE_BOX_{number + 1}'] = (480, 480, place(chest_body(*chest), 0, 0, 1.2))
    PICTURES[f'INFINITE_STREAK_PRIZE_LID_{number + 1}'] = (480, 480, place(chest_top(*chest, number), 0, 0, 1.2))
