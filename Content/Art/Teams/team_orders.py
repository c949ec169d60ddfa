"""The orders of the team event: the dishes, the wishes, and the slips and cards that show them."""
from bonuses import bomb, rocket, wheel
from cupcake_run import cake as cupcake
from desserts import macaron
from draw import *
from hot_streak import small_stack
from interface import heart, sliced
from map_hud import tasks
from progress_tracks import scoop
from team_pie import pie, steam


# ---------- what is baked: a picture of 256, seen a little from above ----------
def plate(y=206, half=112):
    return solid(oval(128, y, half, 25), 'white', rim=6) + flat(oval(128, y - 5, half - 26, 13), '#CFE7FC')


def bun():
    dough = circle(128, 128, 102)
    swirl = 'M128 126q16 -16 30 2q10 28 -24 36q-48 2 -50 -40q6 -50 62 -46q62 10 54 66q-12 52 -74 56q-66 -6 -72 -70q2 -56 44 -78'
    return (solid(dough, 'biscuit', ball=True) + clip(dough, line(swirl, '#7A3B12', 22)) + line(swirl[:-14], '#FFFFFF', 9, .95)
            + highlight('M36 110Q42 84 58 66', 9))


def layer_cake():
    sponge = path('M42 112V190Q42 218 128 218Q214 218 214 190V112Z')
    filling = path('M42 152Q128 182 214 152V170Q128 200 42 170Z')
    top = oval(128, 108, 90, 34) + drips(40, 216, 104, 112, (26, 44, 20, 50, 30, 46, 22))
    dabs = ''.join(solid(fluff(x, y, 16, 13, 7), 'white', rim=4, drop=False, depth=.4) + solid(circle(x, y - 15, 10), 'red', rim=3, ball=True, drop=False)
                   for x, y in ((64, 98), (106, 116), (152, 116), (194, 98), (128, 84)))
    return plate(214) + solid(sponge, 'biscuit') + solid(filling, 'red', rim=0, drop=False, depth=.4) + solid(top, 'pink', drop=False, depth=.8) + dabs + highlight('M52 100Q66 84 92 80', 8)


def cookie(x, y, r, seed):
    rnd = random.Random(seed)
    chips = ''
    for i in range(7):
        angle, far = i * 2.4 + rnd.random(), r * (.18 + .1 * i)
        chips += solid(oval(x + far * math.cos(angle), y + far * .9 * math.sin(angle), r * .15, r * .12), 'chocolate', rim=3, drop=False)
    return solid(fluff(x, y, r * .94, r * .9, 12, .16), 'biscuit') + chips + highlight(f'M{x - r * .72:.0f} {y - r * .16:.0f}Q{x - r * .62:.0f} {y - r * .6:.0f} {x - r * .2:.0f} {y - r * .72:.0f}', 8)


def cookies():
    return cookie(84, 96, 62, 2) + cookie(176, 108, 60, 5) + cookie(124, 168, 68, 9)


def croissant():
    """Seven fat rolls in a bow, the middle one on top."""
    rolls = ''
    for i in (0, 6, 1, 5, 2, 4, 3):
        a = math.pi * (1.06 + .147 * i)
        x, y = 128 + 88 * math.cos(a), 200 + 92 * math.sin(a)
        size = (.56, .82, 1.04, 1.16, 1.04, .82, .56)[i]
        rolls += turn(solid(oval(x, y, 32 * size + 4, 56 * size), 'biscuit', rim=6, drop=i in (0, 3, 6))
                      + highlight(f'M{x - 15 * size:.0f} {y + 4:.0f}Q{x - 14 * size:.0f} {y - 22 * size:.0f} {x - 3 * size:.0f} {y - 34 * size:.0f}', 7 * size, .8), (i - 3) * 25, x, y)
    return plate(200, 116) + rolls


def loaf():
    body = path('M30 140C24 84 74 58 128 58S232 84 226 140C230 190 206 206 128 206S26 190 30 140Z')
    cuts = ''.join(solid(path(f'M{x} 84Q{x + 28} 104 {x + 20} 150Q{x - 8} 138 {x - 14} 108Z'), 'cream', rim=4, drop=False, depth=.4) for x in (76, 122, 168))
    return solid(body, 'biscuit') + cuts + highlight('M44 126Q50 92 86 78', 11) + spark(42, 150, 6)


def doughnut():
    icing_ = path('M34 124C32 66 76 32 128 32S226 66 222 126C220 150 204 146 196 160C186 178 172 166 160 178C146 194 132 178 118 184C100 192 92 172 78 170C58 168 62 150 48 148C36 146 34 136 34 124Z')
    hole = solid(oval(128, 122, 34, 30), 'biscuit', rim=5, drop=False, paint='#8A4510')
    bits = ''.join(turn(flat(box(x - 12, y - 5, 24, 10, 5), colour), angle, x, y) for x, y, angle, colour in (
        (70, 96, 30, '#FFFFFF'), (104, 62, -30, '#FFD220'), (158, 60, 40, '#25B1FF'), (192, 98, -60, '#FFFFFF'), (188, 138, 20, '#FFD220'),
        (146, 160, -20, '#FFFFFF'), (96, 158, 35, '#25B1FF'), (64, 130, -50, '#FFD220'), (130, 76, 5, '#A9F57C')))
    return solid(circle(128, 132, 98), 'biscuit') + solid(icing_, 'pink', rim=4, drop=False) + bits + hole + highlight('M52 102Q62 62 102 48', 12)


def jam():
    glass_ = path('M52 92H204Q220 92 220 112V200Q220 228 192 228H64Q36 228 36 200V112Q36 92 52 92Z')
    cloth = path('M40 88L30 60Q44 52 56 56Q90 40 128 44Q166 40 200 56Q212 52 226 60L216 88Q172 100 128 98Q84 100 40 88Z')
    dots_ = ''.join(flat(circle(x, y, 7), '#FFFFFF', .9) for x, y in ((70, 70), (108, 62), (150, 64), (186, 72), (92, 84), (130, 84), (168, 86)))
    return (solid(glass_, 'red') + solid(cloth, 'red', rim=6, drop=False, depth=.6) + dots_ + line('M42 90Q128 108 214 90', '#FFC421', 9)
            + solid(oval(128, 164, 54, 40), 'cream', rim=5, drop=False, depth=.5)
            + solid(path('M128 142Q146 128 154 146Q156 166 128 186Q100 166 102 146Q110 128 128 142Z'), 'red', rim=3, drop=False) + highlight('M54 128V182', 11))


def ice_cream():
    cone = path('M66 138H190L134 240Q128 248 122 240Z')
    waffle = ''.join(line(f'M{x} 138L{x + 44} 240M{190 - x + 66} 138L{146 - x + 66} 240', '#8A4510', 5, .5) for x in (60, 92, 124, 156))
    return (solid(cone, 'biscuit') + clip(cone, waffle) + place(scoop(88, 112, 'mint', 50, '#5E2418') + scoop(168, 112, 'pink', 50) + scoop(128, 66, 'cream', 50), 0, 4)
            + solid(circle(128, 22, 15), 'red', rim=4, ball=True, drop=False))


def tea():
    pot = path('M62 104Q30 160 70 204Q84 216 128 216T186 204Q226 160 194 104Q128 84 62 104Z')
    handle = line('M196 124C248 112 250 188 200 186', FAMILY['blue'][0], 32) + line('M196 124C248 112 250 188 200 186', FAMILY['blue'][2], 18)
    spout = path('M60 168Q26 166 22 116L6 104Q10 90 26 92Q48 96 48 122Q52 142 74 138Z')
    lid = path('M70 102Q78 62 128 60T186 102Q128 118 70 102Z')
    flower = ''.join(flat(circle(128 + 15 * math.cos(a), 160 + 15 * math.sin(a), 11), '#FFFFFF') for a in (i * math.tau / 5 for i in range(5))) + flat(circle(128, 160, 9), '#FFC421')
    return (handle + solid(spout, 'blue') + solid(pot, 'blue') + solid(lid, 'white', drop=False, depth=.6) + solid(circle(128, 52, 14), 'gold', rim=5, ball=True, drop=False)
            + flower + highlight('M72 136Q78 116 96 110', 10) + steam(60, 66, .5))


def bowl(filling, family):
    """A bowl with its filling, which rises over the rim."""
    body = path('M28 128H228C228 192 186 226 128 226S28 192 28 128Z')
    return (filling + solid(body, family, depth=.8) + solid(box(16, 112, 224, 32, 16), 'white', rim=6, drop=False)
            + highlight('M48 160Q54 190 80 206', 10))


def porridge():
    oats = solid(oval(128, 112, 96, 34), 'cream', drop=False)
    honey = solid(fluff(128, 102, 34, 12, 7), 'gold', rim=4, drop=False, depth=.4)
    berries = ''.join(solid(circle(x, y, 14), family, rim=4, ball=True, drop=False) for x, y, family in (
        (70, 104, 'blue'), (96, 88, 'red'), (166, 90, 'blue'), (190, 106, 'red')))
    spoon = turn(solid(box(188, 6, 20, 116, 10), 'wood', rim=6), 24, 198, 64)
    return bowl(spoon + oats + honey + berries, 'blue') + steam(118, 50, .5)


def fruit_salad():
    orange = solid(circle(84, 92, 44), 'orange', ball=True) + line('M84 56V128M52 74L116 110M116 74L52 110', '#FFE3B0', 6)
    apple = solid(circle(170, 88, 42), 'red', ball=True) + highlight('M140 80Q144 62 160 56', 8)
    grapes = ''.join(solid(circle(x, y, 20), 'green', rim=5, ball=True) for x, y in ((112, 60), (144, 54), (128, 84), (48, 108), (208, 110)))
    kiwi = solid(circle(128, 108, 26), 'green', rim=5) + flat(circle(128, 108, 9), '#FFFFFF', .9)
    return bowl(orange + apple + grapes + kiwi, 'pink')


def brownies():
    """Three on a plate, one leaning on the others."""
    def one(x, y, angle):
        return turn(solid(box(x, y, 88, 76, 12), 'chocolate') + solid(box(x + 3, y + 2, 82, 26, 11), 'biscuit', rim=4, drop=False, depth=.5, paint='#A9683A')
                    + ''.join(flat(circle(x + dx, y + dy, 6), '#FFDF9E') for dx, dy in ((22, 48), (50, 56), (68, 44))) + highlight(f'M{x + 14} {y + 42}V{y + 58}', 6), angle, x + 44, y + 38)
    return plate(206, 118) + one(36, 122, -3) + one(134, 122, 3) + one(84, 46, -8)


def macarons():
    return plate(208, 112) + place(macaron('green'), 14, 108, .92) + place(macaron('pink'), 124, 108, .92) + place(macaron('yellow'), 66, 32, .96)


# ---------- what an order asks for ----------
def pair(first, second):
    """Two bonuses that are fired together."""
    plus = box(108, 92, 40, 72, 8) + box(92, 108, 72, 40, 8)
    return place(first, 0, 0, .6) + place(second, 98, 94, .6) + place(outline(plus, '#14267A', 9) + flat(plus, '#FFFFFF'), 128 - 128 * .62, 128 - 128 * .62, .62)


def sent_life():
    wing = mirror(path('M160 88Q198 20 250 30Q246 56 228 66Q244 68 248 78Q238 100 212 102Q222 108 222 118Q196 134 164 122Z'))
    return solid(wing, 'white', rim=6) + place(heart(), 26, 44, .8)


def point():
    """A point, which orders bring to the team."""
    hat = path('M78 142C44 130 52 84 90 92C96 58 160 58 166 92C204 84 212 130 178 142V178H78Z')
    return (solid(circle(128, 128, 108), 'gold') + solid(circle(128, 128, 82), 'purple', rim=4, drop=False) + solid(hat, 'white', rim=5, ink='#471089', drop=False, depth=.5)
            + line('M80 160H176', '#A9CDF2', 7) + highlight('M42 108Q52 64 88 44', 10))


# ---------- paper ----------
def slip(rim, upper, lower, edge):
    """An order on its rail: a sheet with a torn lower edge and a strip on the left."""
    return (soft(box(10, 14, 180, 104, 22), '#0E3C8A', .35, 4) + flat(box(6, 6, 188, 110, 24), rim) + flat(box(11, 11, 178, 98, 19), down(11, 109, upper, lower))
            + clip(box(11, 11, 178, 98, 19), flat(box(0, 0, 30, 130, 0), edge)) + line('M44 17H170', '#FFFFFF', 4, .9))


def glow():
    return soft(box(16, 16, 188, 108, 28), '#FFC421', 1, 6) + flat(box(12, 12, 196, 116, 30), '#FFC421') + flat(box(19, 19, 182, 102, 24), '#FFF3A0')


def sheet(width=300, height=220):
    """The sheet of a whole order, on a clipboard."""
    board = box(10, 10, width - 20, height - 24, 34)
    return (solid(board, 'wood', rim=6, depth=.7) + soft(box(30, 34, width - 60, height - 66, 20), '#6E3410', .5, 4)
            + flat(box(28, 28, width - 56, height - 62, 20), down(28, height - 34, '#FFFFFF', '#FFF6E2')) + line(f'M52 34H{width - 52}', '#FFFFFF', 4))


def clasp():
    return (solid(path('M20 74Q20 46 52 46H92Q96 14 130 14T168 46H208Q240 46 240 74V92Q240 100 232 100H28Q20 100 20 92Z'), 'gold', rim=6) + flat(circle(130, 44, 13), '#9A5200')
            + highlight('M36 70Q38 58 54 58H88', 7))


def frame():
    """Lies over a picture in a well, and rounds its corners."""
    outer = 'M0 0H200V140H0Z'
    hole = 'M34 8Q8 8 8 34V106Q8 132 34 132H166Q192 132 192 106V34Q192 8 166 8Z'
    return (f'<path d="{outer}{hole}" fill="#CFE7FC" fill-rule="evenodd"/>' + line(hole, '#8FBDF0', 12) + line(hole, '#FFFFFF', 8) + line('M38 14H162', '#FFC933', 3, .9))


def bar(filled):
    if filled:
        return flat(box(0, 0, 120, 18, 9), down(0, 18, '#A9F57C', '#33CF4F', '#0E9E48')) + line('M10 5H110', '#FFFFFF', 3, .7)
    return flat(box(1, 1, 130, 26, 13), '#FFFFFF') + flat(box(4, 4, 124, 20, 10), '#14307E')


PICTURES = {
    'Icn_Order_Pie': (256, 256, place(steam(128, 46, .6) + pie(y=118), 0, 10)),
    'Icn_Order_Bun': (256, 256, bun()),
    'Icn_Order_Cake': (256, 256, layer_cake()),
    'Icn_Order_Cookies': (256, 256, cookies()),
    'Icn_Order_Pastry': (256, 256, croissant()),
    'Icn_Order_Cupcakes': (256, 256, place(cupcake('blue', 'pink', 150, 150, 3) + solid(circle(0, -178, 18), 'red', rim=5, ball=True, drop=False), 128, 228)),
    'Icn_Order_Bread': (256, 256, loaf()),
    'Icn_Order_Doughnuts': (256, 256, doughnut()),
    'Icn_Order_Pancakes': (256, 256, place(small_stack(), -18, -42, 1.14)),
    'Icn_Order_Jam': (256, 256, jam()),
    'Icn_Order_IceCream': (256, 256, ice_cream()),
    'Icn_Order_Tea': (256, 256, tea()),
    'Icn_Order_Porridge': (256, 256, porridge()),
    'Icn_Order_Fruit': (256, 256, fruit_salad()),
    'Icn_Order_Brownies': (256, 256, brownies()),
    'Icn_Order_Macarons': (256, 256, macarons()),
    'LIVES_SENT': (256, 256, sent_life()),
    'QUESTS_COMPLETED': (256, 256, place(tasks(), 0, 0, 2)),
    'TWO_ROCKET': (256, 256, pair(rocket(), rocket())),
    'TWO_LAVA': (256, 256, pair(bomb(), bomb())),
    'TWO_SPRINKLES': (256, 256, pair(wheel(), wheel())),
    'ROCKET_LAVA': (256, 256, pair(rocket(), bomb())),
    'SPRINKLES_ROCKET': (256, 256, pair(wheel(), rocket())),
    'SPRINKLES_LAVA': (256, 256, pair(wheel(), bomb())),
    'order_point': (256, 256, point()),
    'order_slip': sliced(200, 124, slip('#8FBDF0', '#FFFFFF', '#EAF4FF', '#FFB84A'), 46, 40),
    'order_slip_held': sliced(200, 124, slip('#9DB2D8', '#E8EEF8', '#D3DDED', '#7E9CCB'), 46, 40),
    'order_slip_own': sliced(200, 124, slip('#E0A21A', '#FFFCE0', '#FFE98A', '#33CF4F'), 46, 40),
    'order_glow': sliced(220, 140, glow(), 54, 50),
    'order_sheet': sliced(300, 220, sheet(), 66, 66),
    'order_frame': sliced(200, 140, frame(), 44, 44),
    'order_bar': (132, 28, bar(False)),
    'order_bar_fill': (120, 18, bar(True)),
    'order_clasp': (260, 116, clasp()),
}
