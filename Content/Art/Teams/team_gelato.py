"""The team event as a gelato stall, which takes turns with the pie stall. Its names end in the
theme's name."""
from draw import *
from ground import haze, hill, mountains, rays, sky
from progress_tracks import scoop
from team_pie import awning


def cherry(x, y, r=17):
    return (line(f'M{x} {y - r * .8:.0f}Q{x + r * .2:.0f} {y - r * 2.2:.0f} {x + r * 1.4:.0f} {y - r * 2.6:.0f}', '#0A5A33', r * .36)
            + solid(circle(x, y, r), 'red', rim=5, ball=True, drop=False) + spark(x - r * .36, y - r * .4, r * .24))


def wafer_roll(x, y, length, angle):
    """A rolled wafer whose foot sticks in the ice."""
    bands = ''.join(line(f'M{x - 16} {y - d}L{x + 16} {y - d - 14}', '#8A4510', 6, .6) for d in range(10, length, 26))
    roll = box(x - 13, y - length, 26, length, 9)
    return turn(solid(roll, 'biscuit', rim=5, drop=False, depth=.4) + clip(roll, bands), angle, x, y)


def sauce(x, y, r, family='chocolate'):
    """Sauce over the upper half of a ball of ice."""
    at = lambda dx, dy: f'{x + dx * r:.0f} {y + dy * r:.0f}'
    pool = path(f'M{at(-.86, -.3)}Q{at(-.8, -.98)} {at(0, -1)}Q{at(.8, -.98)} {at(.86, -.3)}Q{at(.84, .1)} {at(.66, .04)}Q{at(.52, -.2)} {at(.38, 0)}'
                f'Q{at(.36, .5)} {at(.18, .46)}Q{at(.04, .4)} {at(.02, .04)}Q{at(-.14, -.2)} {at(-.28, .06)}Q{at(-.3, .3)} {at(-.46, .26)}Q{at(-.56, .16)} {at(-.58, -.06)}Q{at(-.84, .06)} {at(-.86, -.3)}Z')
    return solid(pool, family, rim=4, drop=False, depth=.4) + highlight(f'M{at(-.6, -.44)}Q{at(-.46, -.74)} {at(-.16, -.8)}', r * .13)


def sundae(ices=('pink', 'mint', 'cream'), topping='chocolate'):
    """Three balls in a glass on its foot."""
    foot = solid(path('M112 196H144L150 224Q188 228 188 240H68Q68 228 106 224Z'), 'white', rim=6)
    glass_ = path('M34 126H222Q222 206 128 206T34 126Z')
    flutes = ''.join(line(f'M{128 + d * 92:.0f} 138Q{128 + d * 74:.0f} 184 {128 + d * 34:.0f} 200', '#FFFFFF', 7, .6) for d in (-.74, -.38, 0, .38, .74))
    balls = scoop(84, 96, ices[0], 44, '#FFFFFF') + scoop(172, 96, ices[1], 44, '#5E2418') + scoop(128, 72, ices[2], 50)
    return (foot + wafer_roll(188, 84, 96, 24) + balls + sauce(128, 72, 50, topping) + cherry(126, 24, 16)
            + solid(glass_, 'sky', rim=6, drop=False) + flutes + solid(box(26, 116, 204, 20, 10), 'sky', rim=5, drop=False, depth=.4)
            + highlight('M48 148Q54 174 78 188', 9))


def cone(ices, x=0, y=0, size=1.):
    """Two balls in a wafer cone, in a space of 170 x 250."""
    wafer = path('M28 118H142L92 240Q85 250 78 240Z')
    lattice = ''.join(line(f'M{d} 112L{d + 54} 246M{170 - d} 112L{116 - d} 246', '#8A4510', 5, .5) for d in (0, 34, 68, 102))
    return place(solid(wafer, 'biscuit', rim=6) + clip(wafer, lattice) + highlight('M50 132L64 166', 7) + scoop(85, 96, ices[0], 54) + scoop(85, 48, ices[1], 44, '#FFFFFF'), x, y, size)


def ice_spoon():
    """A spoon that takes a ball out of the tub and drops it onto the cone."""
    handle = box(150, 110, 118, 36, 18)
    bowl = path('M38 128A60 60 0 0 0 158 128Z')
    return turn(scoop(98, 112, 'pink', 50, '#FFFFFF') + solid(box(140, 118, 46, 20, 8), 'steel', rim=5, drop=False, depth=.4)
                + solid(bowl, 'steel', rim=6, drop=False) + highlight('M54 142Q62 164 82 174', 8) + solid(handle, 'red', rim=6) + highlight('M168 120H214', 8), -32, 128, 128)


def strawberries():
    """Two, with their leaves."""
    def one(x, y, size, angle):
        fruit = path('M0 66C-58 40 -60 -26 -30 -42Q0 -56 30 -42C60 -26 58 40 0 66Z')
        seeds = ''.join(flat(oval(a, b, 4, 6), '#FFE58A') for a, b in ((-26, -12), (0, -20), (26, -12), (-14, 10), (14, 10), (0, 36), (-30, 14), (30, 14)))
        crown = polygon([(-40, -44), (-20, -36), (-10, -16), (0, -34), (12, -16), (20, -36), (40, -44), (16, -56), (0, -76), (-14, -56)], 6)
        return place(turn(solid(fruit, 'red', rim=6, ball=True) + seeds + solid(crown, 'green', rim=5, drop=False, depth=.4) + highlight('M-36 -8Q-36 -26 -24 -32', 8), angle, 0, 0), x, y, size)
    return one(178, 110, .98, 18) + one(84, 122, 1.12, -14)


def cone_stack():
    """Empty cones in a striped cup."""
    def empty(x, top, angle):
        wafer = path(f'M{x - 40} {top}H{x + 40}L{x + 6} {top + 150}H{x - 6}Z')
        lattice = ''.join(line(f'M{x + d - 40} {top}L{x + d + 20} {top + 150}M{x - d + 40} {top}L{x - d - 20} {top + 150}', '#8A4510', 5, .5) for d in (0, 26, 52))
        return turn(solid(wafer, 'biscuit', rim=5) + clip(wafer, lattice) + solid(oval(x, top, 42, 14), 'biscuit', rim=5, drop=False, depth=.4) + flat(oval(x, top, 31, 8), '#8A4510', .8), angle, x, top + 150)
    cup = path('M62 132H194L180 226Q178 240 164 240H92Q78 240 76 226Z')
    stripes = ''.join(flat(path(f'M{128 + d * 66:.0f} 128h24L{128 + d * 50 + 18:.0f} 244h-18Z'), '#33CF4F') for d in (-.92, -.28, .36))
    return (empty(98, 46, -13) + empty(158, 46, 13) + empty(128, 30, 0) + solid(cup, 'white', rim=6) + clip(cup, stripes)
            + solid(box(54, 122, 148, 22, 11), 'green', rim=5, drop=False, depth=.4) + highlight('M82 156L88 200', 8))


def tub(x, y, family, topping, size=1.):
    """A steel tub, heaped in waves. Its foot stands at x, y."""
    waves = ''.join(solid(path(f'M{a} 0Q{a - 8} {-h} {a + 46} {-h - 6}Q{a + 96} {-h + 4} {a + 84} 0Z'), family, rim=5, drop=False, depth=.5)
                    + line(f'M{a + 18} {-h * .55:.0f}Q{a + 38} {-h * .9:.0f} {a + 64} {-h * .7:.0f}', FAMILY[family][3], 8, .9)
                    for a, h in ((-108, 46), (24, 46), (-74, 76), (-10, 76), (-42, 102)))
    pan = path('M-122 -6H122L112 62Q110 72 100 72H-100Q-110 72 -112 62Z')
    return place(soft(oval(0, 74, 128, 14), '#0A4A38', .45, 7) + waves + topping + solid(pan, 'steel', rim=6, drop=False) + solid(box(-130, -14, 260, 22, 11), 'steel', rim=5, drop=False, depth=.4)
                 + highlight('M-100 18L-94 48', 8), x, y - 74 * size, size)


def panorama(width=1000, height=420):
    """Tubs in a row on the counter, before the village."""
    counter = 322
    view = (sky(width, 250) + rays(180, 50, 260) + mountains(width, 250, 90, 5) + hill(width, height, 236, 34, 6, .3, 9) + hill(width, height, 276, 26, 3, .7, 6) + haze(width, 200, 300, .35))
    shelf = (flat(box(0, counter, width, height - counter, 0), down(counter, height, '#FFFFFF', '#EFF8FF', '#A9CDF2')) + flat(box(0, counter, width, 12, 0), '#FFC421')
             + flat(box(0, counter + 12, width, 5, 0), '#9A5200', .6))
    hem = ''.join(flat(path(f'M{x} {counter + 56}h50q0 38 -25 38t-25 -38Z'), '#33CF4F' if i % 2 else '#FF7DB4') for i, x in enumerate(range(0, width, 50)))
    leaf = solid(path('M-4 -96Q-44 -104 -46 -140Q-8 -142 -4 -96ZM0 -96Q4 -142 44 -142Q42 -104 0 -96Z'), 'green', rim=5, drop=False, depth=.4)
    lemon = solid(circle(0, -112, 32), 'yellow', rim=5, drop=False, depth=.5) + flat(circle(0, -112, 23), '#FFF6C4') + ''.join(line(f'M0 -112L{20 * math.cos(a):.0f} {-112 + 20 * math.sin(a):.0f}', '#FFC421', 4) for a in (i * math.tau / 6 for i in range(6)))
    tubs = (tub(106, counter + 42, 'mint', leaf, .76) + tub(894, counter + 42, 'yellow', lemon, .76)
            + tub(302, counter + 42, 'pink', cherry(-30, -112, 19) + cherry(14, -118, 19), .76)
            + tub(698, counter + 42, 'cocoa', wafer_roll(6, -84, 74, 20) + wafer_roll(-12, -84, 70, -14), .76))
    middle = soft(oval(500, counter + 44, 92, 16), '#0A4A38', .45, 8) + place(sundae(), 500 - 128 * 1.22, counter + 44 - 240 * 1.22, 1.22)
    return view + shelf + hem + tubs + middle


PICTURES = {
    'Icn_Theme_Tab_Gelato': (200, 170, turn(cone(('mint', 'pink'), 36, -12, .76), 38, 100, 85)),
    'Icn_Theme_Header_Gelato': (1080, 200, awning('green')),
    'Icn_Theme_Gelato': (256, 256, place(sundae(), 6, 10, .95)),
    'Icn_Theme_Header_P_R_Gelato': (256, 256, ice_spoon()),
    'Icn_Theme_Header_LS_R_Gelato': (256, 256, ice_spoon()),
    'Icn_Theme_Header_R_Gelato': (256, 210, strawberries()),
    'Icn_Theme_Header_LS_L_Gelato': (256, 250, cone_stack()),
    'Icn_Theme_Pano_Gelato': (1000, 420, panorama()),
}
