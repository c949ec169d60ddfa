"""Presents from friends to Bakery Green: a bench, plants, a garden, trees and a fountain."""
from bakery_looks import around, basin, edging, foam, soil, tulip, water
from buildings import *
from solids import *
from world import trunk


def heart(x, y, r):
    return path(f'M{x} {y + r}C{x - 1.7 * r:.1f} {y - .1 * r:.1f} {x - .9 * r:.1f} {y - 1.25 * r:.1f} {x} {y - .4 * r:.1f}'
                f'C{x + .9 * r:.1f} {y - 1.25 * r:.1f} {x + 1.7 * r:.1f} {y - .1 * r:.1f} {x} {y + r}Z')


# ---------- the bench ----------
def bench(back, wood, seat):
    """`back` is a flat picture of 150 x 84."""
    legs = ''.join(block((x, y), 14, 14, 34, wood) for x, y in ((62, 92), (182, 118), (40, 104), (160, 130)))
    return place(cast(110, 126, 80) + along_front(back, 150, 84, 52, 78) + legs + block((166, 100), 148, 44, 12, seat), 6, 20, 1.3)


def biscuit_bench():
    sprinkles = ''.join(turn(flat(box(x, y, 12, 5, 3), colour), a, x, y) for x, y, a, colour in (
        (20, 16, 20, '#25B1FF'), (48, 22, -40, '#FFD220'), (74, 12, 60, '#33CF4F'), (98, 22, 10, '#A44FFF'), (126, 14, -30, '#25B1FF')))
    back = (solid(box(0, 2, 150, 74, 18), 'biscuit', rim=5, drop=False) + ''.join(flat(circle(x, 60, 4), '#A65A1C') for x in (24, 58, 92, 126))
            + solid(drips(6, 144, 8, 16, [26, 14, 30, 12, 24]), 'pink', rim=4, drop=False) + sprinkles)
    return bench(back, 'chocolate', 'biscuit')


def heart_bench():
    rail = solid(box(0, 60, 150, 14, 6), 'white', rim=4, drop=False)
    hearts = ''.join(solid(heart(x, y, r), family, rim=4, drop=False, ball=True)
                     for x, y, r, family in ((28, 40, 23, 'pink'), (122, 40, 23, 'pink'), (75, 32, 32, 'red')))
    return bench(rail + hearts + highlight('M58 20Q62 14 68 14', 5), 'white', 'rose')


def swing_bench():
    """A bench for two, with a roof against the sun."""
    post = lambda x, y: (line(f'M{x - 18} {y}L{x} {y - 196}L{x + 26} {y - 14}', '#04575E', 20)
                         + line(f'M{x - 18} {y}L{x} {y - 196}L{x + 26} {y - 14}', '#2FD6C6', 10))
    rope = line('M92 62V142M208 88V168', '#FFF1D8', 5)
    back = ''.join(solid(box(0, y, 130, 15, 7), 'yellow', rim=4, drop=False, depth=.4) for y in (2, 24))
    cushion = ''.join(solid(heart(x, y, 15), 'red', rim=4, drop=False) for x, y in ((118, 138), (184, 152)))
    return place(cast(150, 186, 120) + post(62, 176) + rope + along_front(back, 130, 48, 88, 160) + cushion + block((198, 178), 124, 40, 12, 'yellow')
            + post(238, 214) + along_front(awning(0, 0, 208, 46, 'teal', 8), 208, 46, 48, 58), 0, 20)


# ---------- the plants ----------
def bloom(x, y, height, colour, r=13, lean=0):
    stem = f'M{x} {y}Q{x} {y - height * .6:.0f} {x + lean} {y - height}'
    return line(stem, '#0A5A33', 9) + line(stem, '#4CC653', 4) + flower(x + lean, y - height, r, colour)


def cup(x, y, r, family, band, blooms):
    rim = y - r * 1.15
    handle = f'M{x + r * .9:.0f} {rim + 12:.0f}q{r * .7:.0f} -4 {r * .55:.0f} {r * .45:.0f}q{-r * .15:.0f} {r * .35:.0f} {-r * .7:.0f} {r * .3:.0f}'
    return (line(handle, FAMILY[family][0], 17) + line(handle, FAMILY[family][2], 8) + drum(x, y + 6, r * .95, 8, family, r * .8)
            + drum(x, y, r, round(r * 1.15), family, r * .62, '#8A4A2A') + hoops(x, y, r * .86, r * 1.15, (.55,), band, 8)
            + leaves([(x - r * .4, rim - 6, r * .42), (x + r * .4, rim - 6, r * .42), (x, rim - 14, r * .5)], 'green', r, 10, 5)
            + ''.join(bloom(round(x + dx * r), round(rim), round(h), colour, lean=round(dx * 12)) for dx, h, colour in blooms))


def teacups():
    return (cast(150, 206, 130) + cup(88, 176, 40, 'white', '#FF7DB4', ((-.5, 40, '#FF7DB4'), (.1, 58, '#FFD84A'), (.6, 38, '#FF7DB4')))
            + cup(206, 184, 42, 'sky', '#FFFFFF', ((-.5, 38, '#FFFFFF'), (.05, 56, '#FF5C8A'), (.6, 42, '#FFFFFF')))
            + cup(142, 214, 36, 'pink', '#FFFFFF', ((-.45, 34, '#C79BFF'), (.5, 40, '#FFF0A0'))))


def watering_can():
    spout = path('M92 174Q62 160 46 112L30 106L40 88L70 96L66 108Q80 138 104 140Z')
    handle = 'M196 112Q268 96 258 158Q250 198 206 196'
    top = ''.join(tulip(x, y, h, family) for x, y, h, family in ((120, 112, 46, 'pink'), (184, 112, 44, 'yellow'), (152, 118, 62, 'red')))
    return (cast(150, 210, 120) + line(handle, FAMILY['blue'][0], 24) + line(handle, FAMILY['blue'][2], 13)
            + solid(spout, 'blue', rim=6, drop=False) + drum(150, 204, 58, 92, 'blue', 64, '#8A4A2A') + top
            + solid(heart(150, 160, 19), 'white', rim=4, drop=False) + ''.join(flower(x, y, 10, c) for x, y, c in ((60, 212, '#FFFFFF'), (226, 214, '#FFD84A'))))


def boots():
    """Old boots with plants in them."""
    boot = path('M96 92H160V160Q164 172 186 178Q206 184 206 206Q206 218 194 218H108Q94 218 96 202Z')
    one = lambda family, blooms: (solid(boot, family, rim=7, drop=False) + line('M100 208H200', FAMILY[family][0], 7, .6)
                                  + leaves([(112, 84, 19), (146, 84, 19), (128, 74, 22)], 'green', 4, 10, 5)
                                  + solid(box(90, 92, 76, 18, 8), 'white', rim=5, drop=False) + blooms + highlight('M110 126V158', 8))
    far = one('yellow', bloom(112, 74, 34, '#FF7DB4', lean=-8) + bloom(144, 72, 46, '#FFFFFF', 15, 8))
    near = one('red', bloom(110, 74, 36, '#FFD84A', lean=-8) + bloom(146, 74, 30, '#C79BFF', lean=8) + bloom(128, 66, 48, '#FFFFFF', 15))
    return cast(150, 238, 130) + place(far, 66, 8) + place(near, -34, 34)


# ---------- the garden ----------
def strawberry_bed():
    """Strawberries, with a sign on which a number is crossed out twice."""
    rows = ''
    for y, x0, x1, seed in ((186, 118, 322, 1), (222, 84, 356, 2), (258, 118, 322, 3)):
        for i in range(count := round((x1 - x0) / 50)):
            x = round(x0 + (i + .5) * (x1 - x0) / count)
            rows += leaves([(x - 14, y, 17), (x + 14, y, 17), (x, y - 12, 19)], 'green', seed * 9 + i, 9, 5)
            rows += ''.join(solid(path(f'M{bx - 10} {by - 8}Q{bx} {by - 14} {bx + 10} {by - 8}Q{bx + 8} {by + 8} {bx} {by + 14}Q{bx - 8} {by + 8} {bx - 10} {by - 8}Z'),
                                  'red', rim=3, drop=False) + spark(bx - 3, by - 4, 2.4) for bx, by in ((x - 12, y + 8), (x + 13, y + 5)))
    sign = (solid(box(212, 92, 12, 70, 5), 'wood', rim=4, drop=False) + solid(box(170, 66, 98, 48, 10), 'cream', rim=5, drop=False)
            + solid(heart(219, 88, 14), 'red', rim=3, drop=False))
    return cast(230, 236, 210) + soil(oval(220, 226, 178, 68)) + edging(around(220, 226, 178, 68, 26), 15, ('stone', 'white')) + sign + rows


def snail_bed():
    """Flowers in a spiral, and a snail."""
    spots = [(224 + (150 - 9.6 * i ** .94) * math.cos(.46 * i + .6), 214 + (56 - 3.6 * i ** .94) * math.sin(.46 * i + .6)) for i in range(17)]
    colours = '#FF7DB4', '#FF7DB4', '#FFD84A', '#FFFFFF', '#C79BFF'
    blooms = ''.join(leaves([(x, y, 17)], 'green', i, 9, 5) + flower(round(x), round(y - 12), 15, colours[i * 5 // 17])
                     for i, (x, y) in sorted(enumerate(spots), key=lambda spot: spot[1][1]))
    head = path('M24 238Q44 226 40 188Q40 166 60 166Q82 168 82 194Q84 224 120 234Q134 254 110 262H40Q20 256 24 238Z')
    horns = line('M50 172L40 142M68 172L78 144', FAMILY['honey'][0], 12) + line('M50 172L40 142M68 172L78 144', FAMILY['honey'][2], 5)
    face = (solid(circle(40, 140, 9), 'honey', rim=4, drop=False) + solid(circle(78, 142, 9), 'honey', rim=4, drop=False)
            + flat(circle(52, 190, 5) + circle(70, 190, 5), '#2A0F2B') + line('M54 202Q61 209 68 202', '#8A3A00', 5))
    return (cast(230, 236, 210) + soil(oval(230, 220, 172, 72)) + edging(around(230, 220, 172, 72, 25), 15, ('honey', 'cream')) + blooms
            + horns + solid(head, 'honey', rim=6, drop=False) + face)


def flower_bed_bed():
    """A flower bed in a bed with a pillow."""
    corner, width, depth = (318, 264), 220, 150
    at = lambda x, y, z: spot(corner, x, y, z)
    rnd = random.Random(3)
    quilt = sorted((at(18 + (width - 74) * (i % 5 + .5) / 5 + rnd.uniform(-5, 5), 12 + (depth - 22) * (i // 5 + .5) / 5, 44) for i in range(25)),
                   key=lambda spot_: spot_[1])
    blooms = ''.join(leaves([(x, y, 16)], 'green', i, 9, 4) + flower(round(x), round(y - 11), 13, ('#FF7DB4', '#FFFFFF', '#FFD84A', '#C79BFF')[(i * 7 // 3) % 4])
                     for i, (x, y) in enumerate(quilt))
    pillow = polygon([at(width - 48, 18, 50), at(width - 6, 18, 50), at(width - 6, depth - 18, 50), at(width - 48, depth - 18, 50)], 16)
    head = block(at(width + 12, 0, 0), 16, depth, 108, 'sky')
    foot = block(at(-4, 0, 0), 14, depth, 66, 'sky')
    knobs = ''.join(solid(circle(x, y, 11), 'gold', rim=4, drop=False, ball=True) for x, y in (at(-12 + 14, 4, 76), at(-12 + 14, depth - 4, 76)))
    return (cast(230, 246, 210) + head + block(corner, width, depth, 40, 'white') + solid(pillow, 'white', rim=5, drop=False) + blooms + foot + knobs)


# ---------- the trees ----------
def grown(x, y, size, family, clumps, seed, extra='', height=120):
    """A tree that stands at x, y. Its clumps lie around 0, 0, the top of its trunk."""
    return place(cast(0, 0, 120) + trunk(0, 0, height) + place(leaves(clumps, family, seed, 12) + extra, 0, -height), x, y, size)


CROWN = [(-52, -34, 56), (52, -34, 56), (0, -86, 62), (0, -30, 60)]


def lemon_trees():
    lemon = lambda x, y: solid(oval(x, y, 16, 13) + circle(x + 15, y, 5), 'yellow', rim=4, drop=False) + spark(x - 5, y - 5, 3.5)
    fruit = ''.join(lemon(x, y) for x, y in ((-64, -30), (-14, -64), (40, -96), (62, -26), (4, -8), (-34, -104)))
    return (grown(130, 330, .92, 'green', CROWN, 3, fruit) + grown(340, 336, .86, 'green', CROWN, 5, fruit) + grown(236, 380, .98, 'green', CROWN, 7, fruit))


def hammock_trees():
    cloth = path('M128 268Q232 392 340 274Q330 350 236 362Q140 352 128 268Z')
    stripes = ''.join(line(f'M{x} 260L{x + (x - 236) * -.2:.0f} 380', '#FFFFFF', 13) for x in range(150, 340, 34))
    pillow = solid(turn(oval(168, 300, 30, 17), 42, 168, 300), 'yellow', rim=5, drop=False)
    return (grown(106, 366, 1.1, 'pink', CROWN, 2, height=140) + grown(364, 372, 1.1, 'pink', CROWN, 4, height=140)
            + line('M106 250L132 272M364 256L338 278', '#FFF1D8', 7) + pillow + solid(cloth, 'sky', rim=6, drop=False) + clip(cloth, stripes))


def tree_house():
    ladder = ''.join(line(f'M{x} 262L{x - 10} 376', '#6E3410', 13) + line(f'M{x} 262L{x - 10} 376', '#EE9F48', 6) for x in (262, 298)) + ''.join(
        line(f'M{260 - i * 1.8:.0f} {278 + i * 20}h34', '#6E3410', 12) + line(f'M{260 - i * 1.8:.0f} {278 + i * 20}h34', '#FFD08A', 5) for i in range(5))
    walls = box(168, 172, 128, 92, 6)
    door_ = path('M212 262V220Q212 198 232 198Q252 198 252 220V262Z')
    roof = path('M146 182L232 108L318 182Q320 194 306 194H158Q144 194 146 182Z')
    house_ = (solid(walls, 'wood', rim=6, drop=False) + clip(walls, planks(168, 172, 128, 92, 5)) + solid(door_, 'sky', rim=5, drop=False)
              + solid(circle(276, 222, 13), 'flame', rim=5, drop=False) + solid(circle(189, 222, 13), 'flame', rim=5, drop=False)
              + solid(roof, 'red', rim=6, drop=False) + solid(heart(232, 158, 17), 'white', rim=4, drop=False))
    crown_ = leaves([(112, 170, 66), (352, 170, 66), (150, 98, 70), (316, 98, 70), (232, 64, 74)], 'green', 6, 13)
    skirt = leaves([(140, 262, 34), (326, 262, 34)], 'green', 9, 11)
    return (cast(232, 380, 170) + trunk(232, 380, 170, 54) + crown_ + house_ + ladder + solid(box(146, 258, 176, 16, 7), 'wood', rim=5, drop=False)
            + skirt + bulbs((98, 214), (160, 190), 16, 4) + bulbs((306, 190), (372, 214), 16, 4))


# ---------- the fountain ----------
def mushroom_fountain():
    cap = path('M108 196Q104 112 200 108Q296 112 292 196Q246 222 200 222Q154 222 108 196Z')
    dots = ''.join(flat(oval(x, y, rx, ry), '#FFFFFF') for x, y, rx, ry in ((152, 162, 17, 14), (208, 136, 18, 12), (256, 170, 15, 15), (204, 190, 15, 11)))
    falls = ''.join(water(f'M{x} {y}q{lean} 30 {lean} {drop}', 12) for x, y, lean, drop in ((114, 202, -8, 84), (162, 220, -3, 84), (238, 220, 3, 84), (286, 202, 8, 84)))
    stem = drum(200, 302, 34, 92, 'cream', 44, tilt=.3)
    return (basin(r=134, y=336) + foam(200, 304, 86, 13) + stem + solid(cap, 'red', rim=7, drop=False, ball=True) + dots + falls
            + water('M200 110Q196 74 168 84M200 110Q204 74 232 84M200 110V66', 11) + highlight('M130 158Q138 138 154 130', 9))


def whale_fountain():
    tail = path('M282 216Q312 196 306 168Q280 166 284 146Q300 132 318 150Q338 130 354 146Q354 168 330 170Q336 228 296 262Z')
    body = path('M74 246Q74 172 158 168Q238 166 284 214L306 232Q300 300 196 300Q84 300 74 246Z')
    belly = path('M78 258Q140 288 226 268Q210 302 150 300Q86 294 78 258Z')
    face = (flat(circle(118, 226, 9), '#2A0F2B') + spark(115, 222, 3) + line('M84 248Q106 262 128 250', '#0A3EA6', 6)
            + flat(oval(140, 244, 12, 8), '#FF7DB4', .75))
    return (basin(r=146, y=336) + solid(tail, 'blue', rim=6, drop=False) + solid(body, 'blue', rim=7, drop=False, ball=True)
            + flat(belly, '#D9F4FF') + face + foam(200, 300, 122, 13) + water('M164 168V96M164 112Q156 62 116 78Q100 88 98 114M164 112Q172 62 212 78Q228 88 230 114', 13)
            + highlight('M104 198Q120 184 142 182', 8))


def heart_fountain():
    jets = ''.join(water(f'M{200 + s * 44} 244Q{200 + s * 60} 150 {200 + s * 96} 168Q{200 + s * 118} 184 {200 + s * 112} 296', 12) for s in (-1, 1))
    ring = ''.join(solid(heart(round(x), round(y), 12), family, rim=3, drop=False) for (x, y), family in zip(
        ((84, 332), (122, 352), (166, 362), (234, 362), (278, 352), (316, 332)), ('red', 'white', 'yellow', 'red', 'white', 'yellow')))
    return (basin('pink', 142, y=336) + ring + foam(200, 300, 100, 14) + drum(200, 296, 30, 50, 'white', 44, tilt=.3) + drum(200, 250, 66, 16, 'white', 40, '#62C6FF')
            + jets + solid(heart(200, 160, 74), 'red', rim=8, drop=False, ball=True) + highlight('M146 128Q154 108 176 106', 12) + spark(142, 146, 6)
            + soft(circle(200, 150, 96), '#FFF6B0', .16, 16))


def designs(name, width, height, *pictures, foot, middle=None):
    """The looks of a place that is empty until the player chooses."""
    return {f'{name}_{look}': stands(width, height, picture, foot, middle) for look, picture in enumerate(pictures, 1)}



PICTURES = {
    **designs('v1_bench', 310, 250, biscuit_bench(), swing_bench(), heart_bench(), foot=60, middle=150),
    **designs('v1_plants', 300, 270, place(teacups(), 0, 24), place(watering_can(), 0, 24), boots(), foot=36, middle=150),
    **designs('v1_garden', 490, 330, strawberry_bed(), snail_bed(), flower_bed_bed(), foot=84, middle=225),
    **designs('v1_trees', 560, 460, *(place(trees, 30, 36) for trees in (lemon_trees(), hammock_trees(), tree_house())), foot=44, middle=265),
    **designs('v1_fountain', 430, 400, mushroom_fountain(), whale_fountain(), heart_fountain(), foot=60, middle=200),
}
