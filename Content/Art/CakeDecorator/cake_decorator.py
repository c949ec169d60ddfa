"""The decorator's pictures outside its scene: sugar cubes, the notice's cake and the prize box."""
from draw import *
from sweets import SWEETS

FACES = ('M0 -44L48 -20L0 6L-48 -20Z', 'M-48 -20L0 6V58L-48 30Z', 'M48 -20L0 6V58L48 30Z')  # top, left, right


def cube(x, y, size=1., angle=0):
    """One lump with glittering grains. Its shade is sky blue."""
    top, left, right = map(path, FACES)
    whole = top + left + right
    rnd = random.Random(x)
    grains = ''.join(flat(circle(rnd.uniform(-42, 42), rnd.uniform(-30, 48), rnd.uniform(1.5, 3)), rnd.choice(('#FFFFFF', '#9FD4F8')))
                     for _ in range(34))
    lump = (shadow(whole, 8, .6) + outline(whole, FAMILY['white'][0], 8)
            + outline(left, '#EAF6FF', 2) + outline(right, '#B4DAF8', 2) + outline(top, '#FFFFFF', 3) + clip(whole, grains)
            + line('M-46 -18L0 7L46 -18M0 7V56', '#FFFFFF', 5, .95))
    return place(turn(lump, angle, 0, 0), x, y, size)


def glint(x, y, r):
    return flat(star(x, y, r, 4, .28), '#FFFFFF')


def cubes():
    """A handful of lumps, for the counter and for rewards."""
    return cube(84, 160, 1.05, -7) + cube(176, 166, 1, 8) + cube(130, 84, 1.1, 3) + glint(196, 64, 24) + glint(52, 96, 16)


def notice():
    """The smallest cake, to be recognised on a button: one layer, a drip and a cherry, with a lump
    of sugar."""
    side = path('M34 128V190Q34 226 128 226Q222 226 222 190V128Z')
    poured = path('M28 122Q28 82 128 82Q228 82 228 122V140Q226 160 210 158Q198 156 196 144Q188 138 182 150Q180 186 162 184Q146 182 146 160'
                  'Q136 150 126 160Q124 176 110 174Q96 172 96 154Q86 142 78 152Q76 174 58 170Q42 166 44 146Q28 150 28 122Z')
    return (solid(oval(128, 216, 120, 26), 'white') + solid(side, 'biscuit', rim=6, drop=False) + line('M40 176Q128 206 216 176', '#FFF6E0', 13)
            + solid(poured, 'pink', rim=6, drop=False) + highlight('M50 118Q60 100 96 96', 9)
            + place(SWEETS['swirl']('cream'), 104, 90, 1.7) + place(SWEETS['cherry'](''), 104, 42, 1.6) + cube(188, 98, .62, 8))


def prize_box():
    """A confectioner's box: striped card with lace along its mouth."""
    front = path('M66 198H334L324 346Q322 370 298 370H102Q78 370 76 346Z')
    mouth = polygon([(92, 164), (308, 164), (336, 204), (64, 204)], 12)
    stripes = ''.join(flat(polygon([(x, 190), (x + 26, 190), (200 + (x + 26 - 200) * .92, 374), (200 + (x - 200) * .92, 374)], 0), '#FF9CC6')
                      for x in range(70, 340, 52))
    lace = ''.join(circle(x, 206, 15) for x in range(76, 332, 31))
    return (solid(mouth, 'pink', drop=False) + flat(polygon([(100, 173), (300, 173), (320, 204), (80, 204)], 8), down(173, 204, '#8E1F63', '#FF7DB4'))
            + textured(front, 'pink', flat(front, '#FFF6FB') + stripes, rim=8) + solid(lace, 'white', rim=4, drop=False, depth=.5)
            + solid(box(172, 200, 56, 170, 6), 'teal', rim=5, drop=False) + place(SWEETS['heart']('red'), 200, 290, 2.1))


def prize_lid():
    """The box's lid, with a bow and a cherry on the knot."""
    top = box(48, 134, 304, 84, 22)
    stripes = flat(''.join(box(x, 130, 26, 96, 0) for x in range(64, 350, 52)), '#FF9CC6')
    return (textured(top, 'pink', flat(top, '#FFF6FB') + stripes, rim=8) + solid(box(168, 132, 64, 88, 6), 'teal', rim=5, drop=False)
            + place(SWEETS['bow']('teal'), 200, 104, 3.1) + place(SWEETS['cherry'](''), 200, 98, 1.9))


PICTURES = dict(
    sugar_cube=(128, 128, cube(64, 56, .98)),
    sugar_cubes=(256, 256, cubes()),
    cake_decorator_notice=(256, 256, place(notice(), 20, 34, .84)),
    CAKE_DECORATOR_PRIZE_BOX=(400, 400, prize_box()),
    CAKE_DECORATOR_PRIZE_LID=(400, 400, prize_lid()))
