"""The looks to choose at Bakery Green: for the fountain, the flower beds and the street lamps."""
from buildings import *
from solids import *


def water(d, width=16):
    """A jet, or water that runs over an edge."""
    return line(d, '#1E6FD8', width + 8) + line(d, '#62C6FF', width) + line(d, '#FFFFFF', width * .35, .9)


def foam(x, y, rx, ry=9):
    return flat(
        oval(x, y, rx, ry) + oval(x - rx * .7, y + 3, rx * .4, ry * .7) + oval(x + rx * .7, y + 3, rx * .4, ry * .7),
        '#FFFFFF', .85)


# ---------- the fountain ----------
def basin(b_family='stone', r=150, inside='#35B4F6', y=330):
    wall = drum(200, y, r, 50, b_family, r * .94, inside,
                clip(drum_shape(200, y, r, 50, r * .94), stones(200 - r, y - 46, 2 * r, 110, 4, 44)))
    return cast(210, y + 10, 1.2 * r) + wall


def dry_fountain():
    crack = line('M96 292l16 26l-12 22l18 24M286 300l-14 24l16 20', '#4A4A6A', 6)
    column = turn(drum(200, 286, 24, 110, 'stone', 32, tilt=.3), 7, 200, 286) + turn(
        drum(196, 182, 62, 26, 'stone', 34, '#4A4A6A'), 14, 196, 182)
    leaf = ''.join(
        flat(turn(oval(x, y, 14, 7), a, x, y), c)
        for x, y, a, c in ((130, 286, 20, '#E08A3A'), (250, 296, -30, '#C9662A'), (286, 280, 10, '#E0A040')))
    return faded(basin(inside='#6A5A5A') + crack + column, .3) + leaf + weeds([(104, 296), (296, 290), (60, 352),
                                                                               (150, 384), (330, 356)], 8) + creeper(
                                                                                   [(214, 240, 17), (206, 212, 15),
                                                                                    (216, 186, 14)], 'pine', 2)


def cake_fountain():
    """A fountain of three tiers, like a cake."""
    tier = lambda y, r, h: drum(200, y, r, h, 'white', r * .62, '#62C6FF')
    falls = lambda y, r, drop: ''.join(
        water(f'M{200 + r * c:.0f} {y + r * .3 * s:.0f}q{16 * c:.0f} 6 {20 * c:.0f} {drop}', 12)
        for c, s in ((-.96, .2), (-.5, .86), (.5, .86), (.96, .2)))
    return (basin() + foam(200, 296, 84, 14) + drum(200, 286, 20, 70, 'white', 30, tilt=.3) + tier(232, 92, 26)
            + falls(210, 92, 66) + drum(200, 206, 14, 60, 'white', 22, tilt=.3) + tier(160, 58, 22)
            + falls(140, 58, 54) + drum(200, 140, 9, 40, 'white', 14, tilt=.3)
            + water('M200 100Q196 60 168 70M200 100Q204 60 232 70M200 100V54', 11)
            + solid(circle(200, 98, 15), 'red', rim=4, ball=True, drop=False))


def teapot_fountain():
    """A teapot that pours for ever."""
    cup = cast(214, 344, 200) + drum(200, 350, 168, 12, 'sky', 120) + drum(200, 336, 124, 84, 'white', 84, '#35B4F6')
    band = hoops(200, 336, 112, 84, (.62, ), '#FF7DB4', 12, .34)
    handle = line('M322 266q64 -10 48 36q-16 34 -66 26', '#3E6BB8', 30) + line('M322 266q64 -10 48 36q-16 34 -66 26',
                                                                               '#EFF8FF', 18)
    pot = path('M148 66Q212 40 276 66Q318 104 300 146Q280 184 212 184Q144 184 124 146Q106 104 148 66Z')
    spout = path('M134 120Q96 116 84 78Q80 66 64 64L70 52Q96 50 108 68Q120 86 146 84Z')
    grip = 'M296 86Q352 70 346 122Q340 158 290 152'
    body = (line(grip, '#8E1F63', 30) + line(grip, '#FF7DB4', 18) + solid(spout, 'pink', rim=6, drop=False)
            + solid(pot, 'pink', rim=7, ball=True, drop=False) + flower(190, 126, 17) + flower(246, 136, 13, '#FFF0A0')
            + solid(oval(212, 58, 62, 15), 'white', rim=5, drop=False)
            + solid(circle(212, 36, 16), 'gold', rim=5, ball=True, drop=False)
            + highlight('M144 104Q148 84 164 74', 12))
    stand = solid(path('M196 172H236L248 292H184Z'), 'white', rim=5, drop=False)
    return handle + cup + band + stand + turn(body, -9, 212, 120) + water('M66 82Q52 150 104 262', 17) + foam(
        112, 266, 34, 10)


def duck_fountain():
    """A duck as large as a cow, with a crown."""
    body = path(
        'M86 196Q112 214 148 196Q136 120 196 108Q262 104 268 166Q270 186 262 200Q302 214 334 184Q344 262 284 284'
        'H136Q72 270 86 196Z')
    body = flip(body, 205)
    wing = path('M176 222Q230 200 282 226Q262 264 216 260Q182 254 176 222Z')
    beak = path('M138 152Q104 150 90 168Q110 186 144 178Z')
    crown = solid(path('M166 112L160 76L184 92L202 68L220 92L244 78L236 114Z'), 'gold', rim=5, drop=False)
    return (basin('stone', 158) + foam(200, 290, 118, 15) + solid(body, 'yellow', rim=7, drop=False, ball=True)
            + solid(wing, 'yellow', rim=5, drop=False) + solid(beak, 'orange', rim=5, drop=False)
            + flat(circle(172, 146, 11), '#2A0F2B') + spark(168, 141, 4) + highlight('M168 122Q184 112 200 112', 8)
            + crown + water('M202 66Q196 20 150 34Q112 50 96 92M202 66Q210 16 258 32Q304 56 322 110', 12))


# ---------- the flower beds ----------
def soil(shape, family='chocolate', paint='#A8643A'):
    return solid(shape, family, rim=6, paint=paint, drop=False, depth=.5)


def edging(points, r=15, families=('stone', )):
    """Stones around a bed, far ones first."""
    return ''.join(
        solid(oval(x, y, r, r * .74), families[i % len(families)], rim=4, drop=False)
        for i, (x, y) in sorted(enumerate(points), key=lambda entry: entry[1][1]))


def around(x, y, rx, ry, count, start=0.):
    return [(round(x + rx * math.cos(a)), round(y + ry * math.sin(a)))
            for a in (start + i * math.tau / count for i in range(count))]


def tulip(x, y, height, family):
    cup = path(
        f'M{x - 13} {y - height - 22}L{x - 6} {y - height - 13}L{x} {y - height - 26}L{x + 6} {y - height - 13}'
        f'L{x + 13} {y - height - 22}Q{x + 17} {y - height + 8} {x} {y - height + 9}Q{x - 17} {y - height + 8} {x - 13} '
        f'{y - height - 22}Z')
    return line(f'M{x} {y}V{y - height}M{x} {y - 4}q-12 -8 -14 -24M{x} {y - 4}q12 -8 14 -20', '#0A5A33', 10) + line(
        f'M{x} {y}V{y - height}M{x} {y - 4}q-12 -8 -14 -24M{x} {y - 4}q12 -8 14 -20', '#4CC653', 5) + outline(
            cup, FAMILY[family][0], 4) + flat(
                cup, down(y - height - 24, y - height + 9, *FAMILY[family][3:1:-1], FAMILY[family][1]))


def dry_bed():
    bed = soil(oval(220, 232, 180, 62), paint='#A88A74')
    stalks = ''.join(
        line(f'M{x} {y}q{lean / 2} -30 {lean} -{h}q{lean / 2:g} -10 {lean} 6', '#7A5A3A', 7)
        + flat(circle(x + 2 * lean, y - h + 10, 10), '#9A6A4A')
        for x, y, lean, h in ((140, 226, -14, 62), (214, 240, 12, 74), (286, 222, 16, 54)))
    rail = turn(solid(box(60, 240, 140, 15, 6), 'wood', rim=4, drop=False), 8, 60, 248) + ''.join(
        turn(solid(path(f'M{x} 286V216L{x + 11} 202L{x + 22} 216V286Z'), 'wood', rim=4, drop=False), a, x + 11, 286)
        for x, a in ((66, -8), (120, 4), (300, 16)))
    return cast(230, 236, 210) + faded(
        bed + line('M120 236l40 10l26 -12M240 210l30 14l34 -8', '#6A4A3A', 5, .6) + stalks + rail, .25) + weeds(
            [(100, 220), (182, 268), (262, 270), (336, 250), (352, 222)], 12)


def heart_bed():
    """Tulips in the shape of a heart."""
    heart = [(220 + 11.4 * 16 * math.sin(a)**3 * .92, 206 - 5.8 *
              (13 * math.cos(a) - 5 * math.cos(2 * a) - 2 * math.cos(3 * a) - math.cos(4 * a)))
             for a in (i * math.tau / 34 for i in range(34))]
    inner = lambda t: [(220 + (x - 220) * t, 206 + (y - 206) * t) for x, y in heart]
    rows = [(x, y, family) for t, family, step in ((.78, 'red', 2), (.46, 'pink', 4), (.16, 'yellow', 12))
            for x, y in inner(t)[::step]]
    return cast(230, 236, 210) + soil(polygon(heart, 10)) + edging(heart[::2], 15, ('white', 'pink')) + ''.join(
        tulip(round(x), round(y), 20, family) for x, y, family in sorted(rows, key=lambda entry: entry[1]))


def tiered_bed():
    """Flowers in tiers, like a cake."""
    tier = lambda y, r, h, family: drum(220, y, r, h, family, r * .96, '#A8643A')
    ring = lambda y, r, count, blooms: ''.join(
        leaves([(x, yy - 6, 20)], 'green', i + 3, 9, 5) + flower(x - 6, yy - 14, 9, blooms) + flower(
            x + 9, yy - 6, 8, '#FFFFFF')
        for i, (x, yy) in enumerate(sorted(around(220, y, r, r * .34, count, .2), key=lambda p: p[1])))
    return (cast(230, 246, 210) + tier(256, 168, 46, 'pink') + hoops(220, 256, 164, 46, (.5, ), '#FFFFFF', 9)
            + ring(210, 142, 16, '#FFD84A') + tier(206, 106, 50, 'cream') + hoops(220, 206, 104, 50,
                                                                                  (.5, ), '#FF7DB4', 9)
            + ring(156, 84, 11, '#C79BFF') + tier(150, 52, 50, 'pink') + ring(100, 32, 6, '#FF5C8A')
            + tulip(220, 98, 40, 'red') + tulip(200, 102, 26, 'yellow') + tulip(240, 102, 26, 'yellow'))


def sunflower(x, y, height, r=30):
    petals = ''.join(turn(oval(x, y - height - r, r * .3, r * .62), a, x, y - height) for a in range(0, 360, 30))
    stem = f'M{x} {y}V{y - height}M{x} {y - height * .3:.0f}q-26 -4 -34 -26M{x} {y - height * .45:.0f}q24 -4 32 -24'
    return (line(stem, '#0A5A33', 14) + line(stem, '#3FB94E', 8) + outline(petals, '#A65F00', 4)
            + flat(petals, '#FFD220') + solid(circle(x, y - height, r * .62), 'chocolate', rim=3, drop=False)
            + spark(x - r * .2, y - height - r * .25, 4))


def sunflower_bed():
    """Sunflowers before a white trellis."""
    lattice = ''.join(
        line(f'M{x} 240L{x + 70} 60M{x + 70} 240L{x} 60', '#6B8FC9', 13)
        + line(f'M{x} 240L{x + 70} 60M{x + 70} 240L{x} 60', '#FFFFFF', 7) for x in range(70, 360, 76))
    frame = solid(path('M52 250V70Q220 -10 388 70V250H366V84Q220 14 74 84V250Z'), 'white', rim=5, ink='#6B8FC9',
                  drop=False)
    plants = ''.join(
        sunflower(x, y, h, r)
        for x, y, h, r in ((110, 236, 130, 30), (176, 232, 168, 34), (256, 232, 150, 32), (326, 236, 116, 28)))
    return cast(230, 250, 210) + lattice + frame + soil(oval(220, 240, 182, 34)) + plants + flower_bed(
        (54, 262), (386, 262), '#FF9D4A')


# ---------- the street lamps ----------
def post_(x, y, height, paint='#3D5BB8'):
    return (
        solid(path(f'M{x - 7} {y - height}H{x + 7}L{x + 11} {y - 8}H{x - 11}Z'), 'navy', rim=4, paint=paint, drop=False)
        + solid(box(x - 21, y - 14, 42, 17, 8), 'navy', rim=4, paint=paint, drop=False))


def lantern(x, y, lit=True, roof='blue'):
    """A lantern that hangs or stands, with its foot at x, y."""
    cage = path(f'M{x - 24} {y - 58}H{x + 24}L{x + 17} {y}H{x - 17}Z')
    halo = flat(circle(x, y - 30, 62), radial([(0, '#FFF3A0', .85), (1, '#FFF3A0', 0)], (x, y - 30), 62)) if lit else ''
    return (halo + solid(cage, 'flame' if lit else 'navy', rim=5, drop=False)
            + highlight(f'M{x - 13} {y - 42}L{x - 10} {y - 18}', 5, .95 if lit else .3) + solid(
                path(f'M{x} {y - 90}L{x + 32} {y - 62}Q{x + 32} {y - 53} {x + 24} {y - 53}H{x - 24}Q{x - 32} {y - 53} '
                     f'{x - 32} {y - 62}Z'), roof, rim=5, drop=False))


def dark_lamp():
    web = line('M104 84L128 70M104 98L134 98M112 66Q124 84 122 108', '#FFFFFF', 3, .7)
    return cast(90, 250, 50) + faded(turn(post_(90, 250, 140) + lantern(90, 112, False) + web, 11, 90, 250),
                                     .2) + weeds([(66, 256), (112, 260)], 5, .8)


def twin_lamp():
    arms = 'M90 120Q90 96 46 96V112M90 120Q90 96 134 96V112'
    return cast(90, 250, 60) + post_(90, 250, 176) + line(arms, '#0B1238', 16) + line(arms, '#3D5BB8', 8) + solid(
        circle(90, 66, 12), 'gold', rim=4, ball=True, drop=False) + lantern(46, 186) + lantern(134, 186) + flower_bed(
            (62, 256), (118, 256), '#FF7DB4', r=13)


def candle_lamp():
    """A candle in its stick, as high as a house door."""
    flame = path('M90 20Q122 62 112 84Q90 102 68 84Q60 60 90 20Z')
    return (cast(90, 250, 60) + drum(90, 252, 46, 10, 'gold', 40) + drum(90, 240, 15, 50, 'gold', 20, tilt=.3)
            + drum(90, 196, 36, 10, 'gold', 28) + solid(box(68, 104, 44, 88, 10), 'white', rim=5, drop=False)
            + solid(drips(64, 116, 98, 110, [26, 8, 40]), 'yellow', rim=4, drop=False) + glowing(90, 70, 27)
            + solid(flame, 'flame', rim=5, drop=False) + flat(oval(90, 78, 8, 12), '#FFFFFF', .9))


def crook_lamp():
    """Fireflies in a honey jar, hung from a crook."""
    crook = 'M62 246V92Q62 34 104 38Q136 44 128 84'
    jar = path('M104 112H152Q164 118 164 134V168Q164 184 148 184H108Q92 184 92 168V134Q92 118 104 112Z')
    bugs = ''.join(glowing(x, y, 6) for x, y in ((112, 138), (140, 148), (120, 164), (146, 168)))
    return (cast(70, 250, 60) + line(crook, '#6E3410', 24) + line(crook, '#EE9F48', 14)
            + line('M56 220V110', '#FFD08A', 4, .8)
            + flat(circle(128, 148, 66), radial([(0, '#FFF3A0', .8), (1, '#FFF3A0', 0)],
                                                (128, 148), 66)) + solid(jar, 'honey', rim=5, drop=False) + bugs
            + solid(box(98, 96, 60, 20, 8), 'red', rim=4, drop=False) + line('M128 84V96', '#6E3410', 6)
            + highlight('M102 134V160', 6) + creeper([(62, 238, 17), (56, 214, 13),
                                                      (68, 194, 11)], 'green', 3, '#FFC3DC'))


PICTURES = {
    **looks('r1_fountain', 460, 410, dry_fountain(), cake_fountain(), teapot_fountain(), duck_fountain(), middle=200),
    **looks('r1_garden', 500, 350, dry_bed(), heart_bed(), tiered_bed(), sunflower_bed(), foot=100, middle=220),
    **looks('r1_lamps', 180, 290, dark_lamp(), twin_lamp(), candle_lamp(), crook_lamp(), foot=40),
}
