"""The twelve motifs of the timed sales. Each is drawn in 400 px, standing on y = 372, in the colours of its theme."""
import interface
from draw import *


def shine(x, y, size=1):
    """The highlight of a large round thing, from its upper left."""
    return place(highlight('M0 44Q4 12 34 0', 14), x, y, size) + spark(x - 2 * size, y + 66 * size, 7 * size)


def dots(spots, *families, size=11):
    return ''.join(solid(circle(x, y, size), families[i % len(families)], rim=3, drop=False, ball=True)
                   for i, (x, y) in enumerate(spots))


def flame(x, y, size=1):
    shape = path('M0 -44C6 -20 30 -10 28 16C26 36 14 44 0 44C-14 44 -26 36 -28 16C-29 2 -20 -6 -14 -18C-8 -8 -6 -4 0 -44Z')
    return soft(circle(x, y, 46 * size), '#FFE98A', .7, 14) + place(
        solid(shape, 'flame', rim=5, drop=False) + flat(path('M0 -6C6 6 14 12 12 24C10 34 4 36 0 36C-8 36 -13 30 -12 22C-11 12 -4 8 0 -6Z'),
                                                       '#FFFFFF', .85), x, y, size)


def plate(family='white', y=360):
    return solid(oval(200, y, 184, 20), family, rim=6) + highlight(f'M48 {y - 4}Q90 {y - 15} 150 {y - 17}', 6, .8)


def cake(main, second):
    """Two tiers with icing that runs down, and one candle."""
    tier = lambda x, y, w, h: solid(box(x, y, w, h, 26), main, rim=7)
    berries = [(78, 216), (120, 206), (280, 206), (322, 216)]
    return (plate() + tier(56, 226, 288, 128) + solid(drips(50, 350, 206, 244, (34, 12, 46, 18, 38, 10, 42)), second, rim=6)
            + dots([(76 + 50 * i, 322) for i in range(6)], 'gold', size=9) + tier(112, 128, 176, 98)
            + solid(drips(106, 294, 108, 140, (26, 8, 34, 14, 26)), second, rim=6)
            + dots(berries, 'red', size=17) + ''.join(spark(x - 6, y - 7, 4) for x, y in berries)
            + solid(box(187, 52, 26, 62, 8), 'white', rim=5) + line('M190 74L210 62M190 96L210 84', FAMILY[main][1], 8)
            + flame(200, 26, .78) + highlight('M72 250V300', 11) + highlight('M128 164V196', 9))


def pie(main, second):
    """A pie with a lattice, in a dish, with a scoop on top."""
    dish = path('M36 262H364L334 350Q330 366 312 366H88Q70 366 66 350Z')
    crust = ''.join(circle(200 + 166 * math.cos(a), 252 + 44 * math.sin(a), 25) for a in (i * math.tau / 22 for i in range(22)))
    filling = oval(200, 244, 150, 36)
    strips = ''.join(line(f'M{x} 200L{x + 90} 290', FAMILY['biscuit'][0], 27) + line(f'M{x} 199L{x + 90} 289', FAMILY['biscuit'][2], 18)
                     for x in range(-10, 390, 62))
    across = ''.join(line(f'M{x + 90} 200L{x} 290', FAMILY['biscuit'][0], 27) + line(f'M{x + 90} 198L{x} 288', FAMILY['biscuit'][3], 17)
                     for x in range(-10, 390, 62))
    scoop = fluff(200, 156, 76, 60, 11, .36)
    return (solid(dish, second, rim=7) + dots([(98 + 34 * i, 322) for i in range(7)], 'white', size=8)
            + solid(crust, 'biscuit', rim=6, drop=False) + outline(filling, FAMILY['biscuit'][0], 3)
            + flat(filling, down(208, 282, FAMILY[main][3], FAMILY[main][2], FAMILY[main][1])) + clip(filling, strips + across)
            + solid(scoop, 'cream', rim=6, ball=True)
            + solid(drips(132, 268, 92, 122, (16, 34, 10, 30, 14)), main, rim=5) + shine(150, 106, .7)
            + solid(circle(200, 84, 24), 'red', rim=5, ball=True) + line('M204 62Q208 34 232 26', '#0A5A33', 7) + spark(191, 76, 6)
            + highlight('M62 290L74 326', 10))


def pumpkin(main, second):
    """A lantern that grins, with a leafy stalk."""
    lobes = ''.join(solid(oval(x, 246, rx, 118), main, rim=7, drop=drop) for x, rx, drop in
                    ((84, 62, True), (316, 62, True), (134, 74, False), (266, 74, False), (200, 76, False)))
    eye = path('M0 -26L28 20Q0 30 -28 20Z')
    face = (place(eye, 142, 226) + place(eye, 258, 226) + path('M200 246L212 268H188Z')
            + path('M104 284Q200 330 296 284Q284 346 236 350L228 330L206 352L184 332L164 350Q116 346 104 284Z'))
    glow = radial([(0, '#FFFBD0'), (.5, '#FFD43A'), (1, '#FF8A14')], (200, 290), 130)
    return (lobes + soft(face, '#FFE98A', .7, 9) + outline(face, FAMILY[main][0], 6) + flat(face, glow)
            + solid(path('M178 142Q172 92 140 74Q160 52 188 66Q216 88 224 142Z'), second, rim=6)
            + solid(path('M222 118Q260 66 322 84Q310 134 226 134Z'), second, rim=6) + line('M240 120Q272 98 300 94', FAMILY[second][3], 5, .8)
            + shine(66, 176, .9))


def hearts(main, second):
    """A heart-shaped box full of chocolates."""
    heart = path('M200 364C150 322 40 256 40 158C40 94 88 56 136 56C168 56 190 74 200 96C210 74 232 56 264 56C312 56 360 94 360 158'
                 'C360 256 250 322 200 364Z')
    inner = f'<g transform="translate(30 28) scale(.85)">{heart}</g>'
    sweet = lambda x, y, family, size: place(interface.heart(family), x - 128 * size, y - 128 * size, size)
    ball = lambda x, y, family: solid(circle(x, y, 33), family, rim=5, ball=True) + line(
        f'M{x - 21} {y + 10}L{x - 9} {y - 4}L{x + 2} {y + 12}L{x + 14} {y - 4}L{x + 22} {y + 6}', FAMILY[second][3], 6) + spark(x - 12, y - 15, 5)
    return (solid(heart, main, rim=8) + outline(inner, FAMILY[main][0], 3)
            + flat(inner, down(80, 340, FAMILY[second][2], FAMILY[second][3]))
            + ball(120, 130, 'chocolate') + sweet(200, 156, main, .32) + ball(280, 130, 'cocoa') + sweet(116, 206, second, .28)
            + ball(200, 234, 'chocolate') + sweet(284, 206, second, .28) + ball(152, 262, 'cream') + ball(248, 262, 'cream')
            + sweet(200, 306, main, .24) + highlight('M58 150Q60 98 102 78', 12))


def tree(main, second):
    """A decorated fir in the snow."""
    tier = lambda y, w, h: path(f'M200 {y}Q{200 + w * .42:.0f} {y + h * .62:.0f} {200 + w} {y + h * .86:.0f}'
                                f'Q{200 + w * .98:.0f} {y + h * 1.06:.0f} {200 + w * .62:.0f} {y + h}Q{200 + w * .3:.0f} {y + h * 1.1:.0f} 200 {y + h}'
                                f'Q{200 - w * .3:.0f} {y + h * 1.1:.0f} {200 - w * .62:.0f} {y + h}Q{200 - w * .98:.0f} {y + h * 1.06:.0f} '
                                f'{200 - w} {y + h * .86:.0f}Q{200 - w * .42:.0f} {y + h * .62:.0f} 200 {y}Z')
    snow = lambda y, w: path(f'M200 {y}Q{200 + w * .5} {y + 42} {200 + w} {y + 62}Q{200 + w * .7} {y + 84} {200 + w * .46} {y + 62}'
                             f'Q{200 + w * .2} {y + 86} 200 {y + 62}Q{200 - w * .24} {y + 88} {200 - w * .5} {y + 62}Q{200 - w * .74} {y + 84} '
                             f'{200 - w} {y + 62}Q{200 - w * .5} {y + 42} 200 {y}Z')
    baubles = [(120, 302), (176, 316), (238, 310), (292, 296), (150, 222), (208, 232), (262, 218), (178, 148), (226, 156)]
    return (solid(box(172, 316, 56, 50, 10), 'wood', rim=6) + solid(fluff(200, 364, 150, 14, 10, .9), 'white', rim=5)
            + solid(tier(200, 160, 130), main, rim=7) + solid(tier(122, 128, 124), main, rim=7) + solid(snow(124, 62), 'white', rim=4)
            + solid(tier(52, 92, 112), main, rim=7) + solid(snow(52, 46), 'white', rim=4)
            + dots(baubles, second, 'gold', 'red' if second != 'red' else 'sky', size=13) + ''.join(spark(x - 4, y - 5, 3.5) for x, y in baubles)
            + soft(circle(200, 40, 44), '#FFE98A', .8, 12) + place(interface.gold_star(), 158, -6, .33))


def fireworks(main, second):
    """Stars from a party popper."""
    def bloom(x, y, r, family):
        rays = ''.join(line(f'M{x + r * .34 * math.cos(a):.0f} {y + r * .34 * math.sin(a):.0f}L{x + r * .86 * math.cos(a):.0f} '
                            f'{y + r * .86 * math.sin(a):.0f}', FAMILY[family][k], w)
                       for k, w in ((0, r * .17), (2, r * .1)) for a in (i * math.tau / 12 for i in range(12)))
        tips = dots([(x + r * math.cos(a), y + r * math.sin(a)) for a in (i * math.tau / 12 for i in range(12))], family, 'gold', size=r * .08)
        return soft(circle(x, y, r * .8), FAMILY[family][3], .5, r * .25) + rays + tips + solid(star(x, y, r * .32), 'gold', rim=4, drop=False)

    cone = path('M120 214L262 292Q270 300 260 308L96 374Q64 380 64 350Z')
    stripes = ''.join(line(f'M{x} {y}l46 -70', FAMILY[second][2], 17, .95) for x, y in ((72, 372), (116, 366), (164, 348), (212, 328)))
    ribbon = lambda d, family: line(d, FAMILY[family][0], 21) + line(d, FAMILY[family][2], 12)
    return (bloom(262, 92, 92, main) + bloom(96, 96, 66, second) + bloom(346, 226, 48, second)
            + ribbon('M206 230Q196 180 226 168Q256 158 240 196', second) + ribbon('M248 262Q290 234 296 266Q300 300 344 296', main)
            + ribbon('M160 216Q128 186 152 160', 'gold') + solid(cone, main, rim=7) + clip(cone, stripes)
            + solid(turn(oval(192, 258, 84, 19), 28, 192, 258), 'gold', rim=6) + flat(turn(oval(192, 259, 68, 10), 28, 192, 259), FAMILY[main][0])
            + highlight('M92 330L128 250', 10))


def basket(main, second, eggs=None):
    """Flowers in a woven basket, with painted eggs among them if `eggs` gives their colour."""
    def egg(x, y, angle, family, other):
        shape = path('M0 -62C30 -62 46 -12 46 12C46 42 26 58 0 58C-26 58 -46 42 -46 12C-46 -12 -30 -62 0 -62Z')
        paint = clip(shape, line('M-60 -4L-36 -22L-12 -4L12 -22L36 -4L60 -22', FAMILY[other][2], 12)
                     + ''.join(flat(circle(dx, 26, 7), FAMILY[other][2]) for dx in (-26, 0, 26)))
        return f'<g transform="translate({x} {y}) rotate({angle})">{solid(shape, family, rim=6) + paint + highlight("M-26 -6Q-24 -34 -10 -46", 9)}</g>'

    def flower(x, y, family, size=1):
        petals = ''.join(circle(round(26 * math.cos(a)), round(26 * math.sin(a)), 19) for a in (i * math.tau / 6 for i in range(6)))
        return place(solid(petals, family, rim=5) + solid(circle(0, 0, 15), 'gold', rim=4, drop=False, ball=True), x, y, size)

    body = path('M44 240H356L326 348Q320 370 298 370H102Q80 370 74 348Z')
    weave = ''.join(solid(box(40 + 32 * i - (16 if row % 2 else 0), 250 + 30 * row, 30, 26, 11), 'biscuit', rim=3, drop=False, depth=.4)
                    for row in range(4) for i in range(12))
    handle = 'M62 250C62 40 338 40 338 250'
    return (line(handle, FAMILY['biscuit'][0], 36) + line(handle, FAMILY['biscuit'][2], 23) + line(handle, FAMILY['biscuit'][3], 6, .9)
            + (egg(126, 196, -16, main, 'white') + egg(274, 196, 14, second, 'white') + egg(200, 176, 2, eggs, main) if eggs else
               flower(124, 166, second, 1.25) + flower(278, 164, main, 1.25) + flower(200, 134, 'white', 1.4) + flower(172, 196, main, 1.2)
               + flower(232, 196, second, 1.2))
            + solid(leafy(), 'lime', rim=5) + flower(92, 226, second, .9) + flower(308, 228, main, .9) + flower(160, 236, 'white', .8)
            + flower(240, 238, second, .8)
            + solid(body, 'cocoa', rim=7) + clip(body, weave) + solid(box(34, 234, 332, 30, 15), 'biscuit', rim=6)
            + solid(mirror(path('M200 300C170 262 128 262 130 296C132 326 174 322 200 300Z'), 200), main, rim=6)
            + solid(box(182, 280, 36, 38, 13), main, rim=5) + highlight('M146 290Q146 280 156 279', 6))


def leafy():
    return ''.join(oval(x, 238 + (i % 2) * 6, 22, 13) for i, x in enumerate(range(60, 350, 26)))


def cart(main, second):
    """A street cart under a striped awning."""
    awning = path('M38 128Q44 60 74 52H326Q356 60 362 128Z')
    scallops = lambda odd: ''.join(path(f'M{38 + 54 * i} 122H{92 + 54 * i}V146Q{65 + 54 * i} 184 {38 + 54 * i} 146Z') for i in range(odd, 6, 2))
    stripes = ''.join(flat(path(f'M{74 + 42 * i} 50H{116 + 42 * i}L{92 + 54 * i} 130H{38 + 54 * i}Z'), '#FFFFFF', .95) for i in (1, 3, 5))
    wheel = lambda x: (solid(circle(x, 330, 42), 'wood', rim=7) + flat(circle(x, 330, 26), FAMILY['cream'][2])
                       + ''.join(line(f'M{x} 330L{x + 30 * math.cos(a):.0f} {330 + 30 * math.sin(a):.0f}', FAMILY['wood'][1], 7)
                                 for a in (i * math.tau / 8 for i in range(8))) + solid(circle(x, 330, 11), 'gold', rim=4, drop=False))
    things = (solid(box(96, 182, 36, 46, 10), 'white', rim=5) + solid(circle(114, 176, 21), 'pink', rim=5, ball=True)
              + solid(fluff(200, 200, 34, 26, 8, .5), 'cream', rim=5) + solid(circle(200, 170, 12), 'red', rim=4, ball=True)
              + solid(box(268, 182, 36, 46, 10), 'white', rim=5) + solid(circle(286, 176, 21), 'mint', rim=5, ball=True))
    return (solid(box(58, 120, 18, 130, 6), 'white', rim=5) + solid(box(324, 120, 18, 130, 6), 'white', rim=5) + things
            + solid(box(42, 218, 316, 104, 22), main, rim=7) + solid(box(32, 212, 336, 26, 13), 'cream', rim=6)
            + solid(box(132, 252, 136, 54, 18), second, rim=5) + place(interface.heart('white'), 177, 254, .18)
            + flat(circle(152, 279, 6), '#FFFFFF') + flat(circle(248, 279, 6), '#FFFFFF') + wheel(106) + wheel(294)
            + solid(awning, main, rim=7) + clip(awning, stripes) + solid(scallops(0), main, rim=5) + solid(scallops(1), 'white', rim=5)
            + highlight('M64 104Q68 74 84 66', 9) + solid(circle(200, 42, 16), 'gold', rim=5, ball=True))


def glass(main, second):
    """A tall cold drink with a straw, a slice and ice."""
    body = path('M104 112H296L272 340Q268 368 240 368H160Q132 368 128 340Z')
    drink = path('M112 158H288L269 334Q266 356 240 356H160Q134 356 131 334Z')
    ice = lambda x, y, angle: turn(flat(box(x, y, 52, 52, 13), '#FFFFFF', .42) + line(f'M{x + 10} {y + 30}V{y + 16}Q{x + 10} {y + 10} {x + 20} {y + 10}',
                                                                                 '#FFFFFF', 6, .9), angle, x + 26, y + 26)
    slice_ = (solid(circle(300, 116, 62), second, rim=7) + flat(circle(300, 116, 49), '#FFFFFF')
              + ''.join(flat(turn(path('M300 110L282 76Q300 66 318 76Z'), 60 * i, 300, 116), FAMILY[second][2]) for i in range(6)))
    straw = 'M188 320L152 44L96 26'
    foam = ''.join(circle(x, 158 + dy, r) for x, dy, r in ((130, 2, 15), (160, -3, 18), (196, 2, 16), (232, -3, 18), (266, 1, 15)))
    return (slice_ + line(straw, FAMILY['white'][0], 33) + line(straw, '#FFFFFF', 21)
            + line('M118 34L128 37M156 62L160 80M165 102L169 120', FAMILY[main][1], 21)
            + shadow(body) + flat(body, '#E4F6FF', .75) + flat(drink, down(150, 356, FAMILY[main][3], FAMILY[main][2], FAMILY[main][1]))
            + clip(drink, ice(142, 170, 14) + ice(208, 188, -18) + ice(160, 244, -8)
                   + ''.join(spark(x, y, r, .6) for x, y, r in ((230, 268, 8), (206, 318, 6), (248, 310, 9), (160, 326, 7))))
            + flat(foam, FAMILY[main][3]) + glass_edge(body) + highlight('M128 190L142 306', 14, .85)
            + solid(box(96, 100, 208, 20, 10), 'white', rim=5, drop=False))


def glass_edge(shape):
    return (f'<g fill="none" stroke="#3E6BB8" stroke-width="9" stroke-linejoin="round">{shape}</g>'
            f'<g fill="none" stroke="#EAF8FF" stroke-width="4" stroke-linejoin="round">{shape}</g>')


def pot(main, second):
    """A pot of gold at the end of the rainbow."""
    arcs = ''.join(line(f'M{200 - r} 250A{r} {r} 0 0 1 {200 + r} 250', colour, 23)
                   for r, colour in ((186, '#FF5A6E'), (165, '#FFA53A'), (144, '#FFE04A'), (123, '#4ED968'), (102, '#3FB6FF'), (81, '#A86BFF')))
    coins = ''.join(place(interface.coin(), x - 38, y - 38, .3) for x, y in
                    ((96, 214), (304, 214), (140, 190), (260, 190), (200, 170), (170, 214), (232, 214), (200, 204)))
    body = path('M66 238H334Q362 288 330 336Q306 368 262 368H138Q94 368 70 336Q38 288 66 238Z')
    leaf = lambda angle: turn(path('M200 296C180 284 166 262 178 250C188 242 198 248 200 256C202 248 212 242 222 250C234 262 220 284 200 296Z'),
                              angle, 200, 298)
    return (flat(f'<g opacity=".98">{arcs}</g>', '#FFF') + solid(fluff(32, 244, 34, 20, 8, .7), 'white', rim=5)
            + solid(fluff(368, 244, 34, 20, 8, .7), 'white', rim=5) + coins + solid(body, main, rim=8)
            + solid(box(50, 222, 300, 34, 17), main, rim=7) + line('M202 300Q208 330 222 342', FAMILY[second][0], 15)
            + solid(''.join(leaf(a) for a in (0, 90, 180, 270)), second, rim=5) + line('M202 300Q208 330 222 342', FAMILY[second][2], 8)
            + highlight('M76 288Q72 306 86 326', 12) + highlight('M68 236H110', 8))


def jar(main, second):
    """Sweets in glass, and a lollipop in front."""
    body = path('M86 138H314Q344 160 344 200V330Q344 368 306 368H94Q56 368 56 330V200Q56 160 86 138Z')
    rnd = random.Random(3)
    spots = [(84 + 34 * i + (17 if row % 2 else 0), 344 - 30 * row) for row in range(6) for i in range(8 - row % 2)]
    balls = ''.join(solid(circle(x, y, 20), rnd.choice((main, second, main, 'white', 'gold')), rim=4, drop=False, ball=True) + spark(x - 7, y - 8, 4)
                    for x, y in spots)
    swirl = 'M310 262Q310 250 298 250Q282 250 282 268Q282 290 304 290Q332 290 332 262Q332 232 300 230'
    return (shadow(body) + flat(body, '#DDF4FF', .8) + clip(body, balls) + glass_edge(body) + highlight('M80 216V306', 15, .85)
            + solid(box(78, 112, 244, 34, 14), second, rim=6) + solid(path('M104 112Q110 62 156 56H244Q290 62 296 112Z'), main, rim=7)
            + solid(circle(200, 48, 20), 'gold', rim=6, ball=True) + highlight('M126 98Q130 76 150 72', 9)
            + line('M304 290L282 378', '#3E6BB8', 19) + line('M304 290L282 378', '#FFFFFF', 10)
            + solid(circle(304, 258, 56), main, rim=7, ball=True) + line(swirl, '#FFFFFF', 11, .95) + spark(276, 226, 7))


def pastry(main, second):
    """Rings and a roll on a stand."""
    def ring(x, y, family, sprinkle):
        dough, glaze = oval(x, y + 8, 82, 46), path(f'M{x - 76} {y}A76 42 0 0 1 {x + 76} {y}Q{x + 74} {y + 20} {x + 58} {y + 16}Q{x + 44} {y + 36} {x + 22} {y + 24}'
                                                  f'Q{x} {y + 42} {x - 24} {y + 24}Q{x - 44} {y + 36} {x - 58} {y + 16}Q{x - 74} {y + 20} {x - 76} {y}Z')
        crumbs = ''.join(turn(flat(box(x + dx - 8, y + dy - 3, 17, 7, 3.5), FAMILY[sprinkle][3] if i % 2 else '#FFFFFF'), 47 * i, x + dx, y + dy)
                         for i, (dx, dy) in enumerate(((-52, -6), (-34, -22), (-4, -31), (30, -24), (52, -8), (46, 10), (-44, 10), (6, 20))))
        return (solid(dough, 'biscuit', rim=6) + solid(glaze, family, rim=5, drop=False) + crumbs + flat(oval(x, y - 4, 24, 10), FAMILY['biscuit'][0])
                + flat(oval(x, y, 21, 7), FAMILY['biscuit'][1]) + highlight(f'M{x - 62} {y - 4}Q{x - 54} {y - 24} {x - 36} {y - 31}', 7))

    swirl = 'M200 158Q182 160 182 142Q182 122 206 122Q238 124 236 156Q232 190 194 188Q150 184 152 140Q158 92 210 92Q266 96 268 154'
    roll = (solid(circle(206, 146, 92), 'biscuit', rim=7, ball=True) + line(swirl, FAMILY['cocoa'][0], 17) + line(swirl, FAMILY['cocoa'][1], 9)
            + clip(circle(206, 146, 91), solid(drips(110, 302, 40, 84, (22, 48, 14, 58, 18, 40, 16)), main, rim=5, drop=False))
            + highlight('M134 126Q140 92 164 76', 11))
    return (solid(path('M168 310H232L246 360Q200 370 154 360Z'), 'white', rim=6) + solid(oval(200, 364, 104, 13), 'white', rim=6) + roll
            + solid(oval(200, 304, 192, 22), 'white', rim=7) + solid(drips(12, 388, 296, 308, (14, 8) * 7), second, rim=4, drop=False)
            + ring(108, 250, second, main) + ring(292, 250, main, second) + solid(circle(206, 52, 22), 'red', rim=5, ball=True)
            + spark(198, 44, 5))


MOTIFS = {motif.__name__: motif for motif in
          (cake, pie, pumpkin, hearts, tree, fireworks, basket, cart, glass, pot, jar, pastry)}
