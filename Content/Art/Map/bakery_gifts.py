"""What timed sales add to Bakery Green: the sugar tree, which grows three times, and the royal
cake."""
import interface
from buildings import *
from solids import *

CANES = ('#FFFFFF', '#FF5A7A')


def bed(y, r):
    """A ring of daisies around soft earth."""
    spots = [(200 + r * math.cos(a), y + r * .34 * math.sin(a)) for a in (i * math.tau / 11 for i in range(11))]
    earth = oval(200, y, r * .94, r * .32)
    return (soft(oval(212, y + 8, r * 1.05, r * .36), MEADOW_SHADE, .4, 8) + outline(earth, '#6E3410', 4)
            + flat(earth, down(y - r * .3, y + r * .3, '#C98A52', '#9A5A2C')) + ''.join(flower(x, y, 13) for x, y in sorted(spots, key=lambda s: s[1])))


def trunk(top, width):
    """A trunk that is twisted like a candy cane."""
    shape = path(f'M{200 - width * .5} {top}H{200 + width * .5}L{200 + width * .72} 412Q200 432 {200 - width * .72} 412Z')
    twist = ''.join(line(f'M{190 - width} {y}L{210 + width} {y - width * .9:.0f}', CANES[1], width * .42) for y in range(top, 470, round(width * .95)))
    return solid(shape, 'white', rim=6, drop=False) + clip(shape, twist) + line(f'M{200 - width * .28} {top + 20}L{200 - width * .4} 396', '#FFFFFF', width * .14, .8)


def lolly(x, y, r, family):
    curl = f'M{x} {y}q{r * .3:.0f} {-r * .3:.0f} {r * .36:.0f} {r * .1:.0f}q{-r * .1:.0f} {r * .5:.0f} {-r * .56:.0f} {r * .2:.0f}q{-r * .34:.0f} {-r * .7:.0f} {r * .36:.0f} {-r * .78:.0f}'
    return solid(circle(x, y, r), family, rim=5, ball=True, drop=False) + line(curl, '#FFFFFF', max(4, r * .16), .95) + spark(x - r * .5, y - r * .5, r * .12)


def crown(clumps, family, sweets):
    """Spun sugar with sweets in it."""
    return (leaves(clumps, family, 4, 15, 7)
            + ''.join(lolly(x, y, r, colour) for x, y, r, colour in sweets))


def sugar_tree_1():
    return (bed(414, 92) + trunk(300, 26) + crown([(200, 268, 62)], 'pink', [(178, 250, 19, 'sky'), (222, 274, 17, 'yellow'), (194, 300, 15, 'mint')]))


def sugar_tree_2():
    return (bed(414, 116) + trunk(260, 40) + crown([(146, 234, 66), (256, 230, 66), (200, 176, 78)], 'pink',
                                                   [(150, 212, 24, 'sky'), (250, 206, 24, 'yellow'), (200, 146, 22, 'mint'), (200, 236, 24, 'purple'),
                                                    (116, 254, 18, 'orange'), (286, 250, 18, 'red')]))


def sugar_tree_3():
    lights = ''.join(soft(circle(x, y, 18), '#FFF6B0', .8, 5) + solid(circle(x, y, 9), ('gold', 'sky', 'mint')[i % 3], rim=3, drop=False, ball=True)
                     for i, (x, y) in enumerate(((92, 262), (126, 284), (162, 296), (238, 296), (274, 284), (308, 262))))
    swing = (line('M118 268V372M164 284V372', '#8A4510', 6) + solid(box(104, 368, 74, 16, 7), 'wood', rim=5, drop=False))
    presents = (solid(box(246, 372, 54, 44, 8), 'teal', rim=5) + solid(box(266, 372, 14, 44, 2), 'gold', rim=3, drop=False)
                + solid(mirror(path('M273 372Q250 346 246 362Q248 374 273 372Z'), 273), 'gold', rim=4, drop=False))
    return (bed(414, 146) + trunk(240, 52) + crown([(100, 214, 70), (300, 212, 70), (150, 138, 78), (252, 136, 78), (200, 194, 92)], 'pink',
                                                   [(92, 196, 27, 'sky'), (306, 194, 27, 'yellow'), (148, 116, 27, 'mint'), (254, 112, 27, 'orange'),
                                                    (200, 174, 32, 'red'), (150, 232, 22, 'purple'), (254, 232, 22, 'sky')])
            + lights + swing + presents + soft(circle(200, 52, 50), '#FFF6B0', .8, 12) + place(interface.gold_star(), 150, 4, .39))


def royal_cake():
    """A cake of marble and gold."""
    tier = lambda y, r, h: (drum(200, y, r, h, 'white', r * .9, '#FFF1D8') + hoops(200, y, r * .97, h, (.1, .9), '#FFC421', 8, .35))
    jewels = ''.join(solid(circle(200 + r * c, y + r * .34 * s, 10), family, rim=3, drop=False, ball=True)
                     for y, r in ((322, 132), (242, 94)) for c, s, family in
                     ((-.8, .6, 'red'), (-.42, .9, 'sky'), (0, 1, 'purple'), (.42, .9, 'green'), (.8, .6, 'red')))
    gold = path('M140 196L124 104L164 142L200 78L236 142L276 104L260 196Q200 216 140 196Z')
    pearls = ''.join(solid(circle(x, y, 12), 'red', rim=4, drop=False, ball=True) for x, y in ((124, 98), (200, 70), (276, 98)))
    cushion = solid(oval(200, 208, 86, 26), 'purple', rim=6, drop=False)
    return (bed(414, 168) + tier(350, 138, 46) + tier(270, 98, 48) + jewels + cushion + soft(circle(200, 140, 92), '#FFF6B0', .55, 18)
            + solid(gold, 'gold', rim=7, drop=False) + solid(path('M136 182Q200 206 264 182L260 204Q200 224 140 204Z'), 'gold', rim=5, drop=False)
            + ''.join(solid(circle(x, 199, 7), 'sky', rim=3, drop=False, ball=True) for x in (168, 200, 232)) + pearls + highlight('M146 176L138 134', 8))


PICTURES = {
    **looks('r1_sugar', 400, 480, bed(410, 84), sugar_tree_1(), sugar_tree_2(), sugar_tree_3(), foot=68),
    **looks('r1_crown', 400, 480, bed(410, 84), royal_cake(), foot=68),
}
