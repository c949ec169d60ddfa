"""The sweet mine: ten floors below each other, each richer than the one above, the shaft in their middle, and the lift.

A floor is as high as the lift moves for one level, so the pictures close up without a seam.
"""
import ground
import world
from buildings import glowing
from draw import *
from logo import FACE
from miners import KIT, VEZ
from rewards import chest_box, chest_lid, chest_lid_open

WIDTH, HEIGHT = 1920, 300
SHAFT = 810, 1110  # left and right edge
NEAR = 690, 1230  # the part beside the shaft that an upright screen shows
# earth, the sweets sprinkled on it, and the growth in it; two floors share a colour, from the
# surface down
FLOORS = (
    ('biscuit', 'crumbs', 'roots'), ('biscuit', 'crumbs', 'wafers'), ('honey', 'bubbles', 'combs'), ('honey', 'bubbles', 'drops'),
    ('chocolate', 'nuts', 'bars'), ('chocolate', 'nuts', 'truffles'), ('pink', 'seeds', 'canes'), ('purple', 'seeds', 'gumdrops'),
    ('teal', 'stars', 'crystals'), ('diamond', 'stars', 'treasure'))
CHESTS = 2, 5, 9  # floors, from 0


def wavy(rnd, y, wave, left, right, step=120):
    return [(x, y + rnd.uniform(-wave, wave)) for x in range(left, right + step, step)]


def band(upper, lower):
    """The earth between two edges."""
    up, low = curve(upper, 8), curve(lower, 8)
    return path('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in up + low[::-1]) + 'Z')


def sprinkle(kind, family, rnd, spots):
    rim, deep, base, light, _ = FAMILY[family]
    out = ''
    for x, y in spots:
        size = rnd.uniform(.7, 1.3)
        if kind == 'stars':
            out += flat(star(x, y, 10 * size, 4, .3), '#FFFFFF', .85)
        elif kind == 'seeds':
            out += flat(turn(oval(x, y, 5 * size, 9 * size), rnd.uniform(0, 180), x, y), mix(light, '#FFFFFF', .4), .8)
        elif kind == 'bubbles':
            out += flat(circle(x, y, 11 * size), mix(base, light, .8), .55) + flat(circle(x - 3, y - 3, 4 * size), '#FFFFFF', .8)
        else:
            out += flat(turn(oval(x, y, 13 * size, 8 * size), rnd.uniform(0, 180), x, y), mix(base, light, .6), .8) + flat(
                oval(x - 3, y - 3, 4 * size, 2.5 * size), '#FFFFFF', .5)
    return out


# The things in a tunnel, with their foot at 0, 0.
def cane(family='red', height=170):
    hook = tube([(0, 0), (0, -height * .6), (4, -height * .86), (34, -height), (62, -height * .86), (64, -height * .7)], [28, 28])
    stripes = ''.join(line(f'M-30 {-i * 34}L90 {-i * 34 - 52}', FAMILY[family][2], 13) for i in range(7))
    return textured(hook, family, flat(box(-40, -height - 30, 140, height + 60, 0), '#FFFFFF') + stripes, rim=5, drop=False, depth=.5)


def crystal(family='diamond', size=1.):
    shards = (((-34, 0), (-58, -66), (-38, -104), (-12, -60), (-8, 0)), ((28, 0), (20, -56), (46, -92), (66, -50), (56, 0)),
              ((-24, 0), (-30, -112), (2, -168), (34, -108), (30, 0)))
    out = ''
    for shard in shards:
        top = min(shard, key=lambda p: p[1])
        out += solid(polygon(list(shard), 5), family, rim=5, drop=False, depth=.6) + flat(
            polygon([top, shard[1], (top[0] - 4, -8)], 3), '#FFFFFF', .5)
    return place(flat(oval(0, -70, 120, 110), radial([(0, FAMILY[family][3], .6), (1, FAMILY[family][3], 0)], (0, -70), 116)) + out, 0, 0, size)


def gumdrop(family, size=1.):
    shape = path('M-46 0C-52 -60 -30 -96 0 -96C30 -96 52 -60 46 0Q0 14 -46 0Z')
    sugar = ''.join(flat(circle(x, y, 4), '#FFFFFF', .9) for x, y in ((-26, -24), (-8, -48), (16, -30), (28, -56), (4, -76), (-24, -62), (32, -14)))
    return place(solid(shape, family, rim=6, drop=False, depth=.7) + sugar + highlight('M-30 -52Q-26 -74 -12 -80', 7), 0, 0, size)


def comb():
    cells = ''.join(solid(polygon([(x + 28 * math.cos(a), y + 28 * math.sin(a)) for a in (math.tau * i / 6 for i in range(6))], 5), 'honey', rim=4,
                          drop=False, depth=.4) + flat(circle(x, y + 3, 13), '#A34A00', .45)
                    for x, y in ((-50, -32), (0, -32), (50, -32), (-25, -75), (25, -75), (0, -118)))
    return cells + line('M50 -10Q56 14 46 20', '#FFB81C', 12)


def truffle(x=0, size=1.):
    return place(solid(circle(0, -42, 42), 'chocolate', rim=6, ball=True, drop=False) + line('M-26 -60Q0 -76 26 -58M-34 -42Q0 -58 34 -40', '#FFC3DC', 7)
                 + spark(-18, -60, 6), x, 0, size)


def bar():
    return ''.join(solid(box(x, y, 46, 34, 7), 'cocoa', rim=4, drop=False, depth=.4) + flat(box(x + 8, y + 7, 30, 18, 4), '#F2BE8A', .45)
                   for y in (-36, -74, -112) for x in (-74, -24, 26) if not (y == -112 and x == 26))


def wafer():
    return ''.join(solid(turn(box(x, -86, 30, 88, 6), angle, x + 15, 0), 'cream', rim=5, drop=False, depth=.4)
                   + turn(line(f'M{x + 4} -66H{x + 26}M{x + 4} -42H{x + 26}M{x + 4} -18H{x + 26}', '#C98A50', 5, .7), angle, x + 15, 0)
                   for x, angle in ((-46, -14), (-8, 3), (26, 16)))


def roots():
    return ''.join(line(d, '#8A4510', 15) + line(d, '#D9822B', 7) for d in
                   ('M-70 -224Q-50 -170 -76 -130T-50 -70', 'M-20 -224Q-30 -180 -6 -150T-20 -100', 'M40 -224Q60 -180 36 -140T60 -90'))


def drops():
    return ''.join(solid(path(f'M{x} {-y - 60}Q{x + 34} {-y - 8} {x} {-y}Q{x - 34} {-y - 8} {x} {-y - 60}Z'), 'honey', rim=5, drop=False, depth=.5)
                   + spark(x - 7, -y - 18, 4) for x, y in ((-50, 120), (0, 90), (48, 130))) + flat(oval(0, -4, 92, 14), '#FFB81C') + flat(
                       oval(-20, -8, 40, 5), '#FFFFFF', .6)


def cart(load):
    """A cart on rails, heaped with its load."""
    heap = ''.join(solid(circle(x, y, 24), family, rim=5, ball=True, drop=False, depth=.5) + spark(x - 8, y - 9, 5)
                   for (x, y), family in zip(((-52, -112), (0, -124), (52, -112), (-28, -140), (26, -142)), load * 5))
    wheel = lambda x: solid(circle(x, -16, 22), 'steel', rim=5, drop=False, depth=.5) + flat(circle(x, -16, 7), '#3B5288')
    return (heap + solid(path('M-96 -112H96L74 -24H-74Z'), 'wood', rim=6, depth=.6) + line('M-88 -88H88M-80 -58H80', '#C26A22', 5, .6)
            + solid(box(-102, -122, 204, 20, 9), 'steel', rim=5, drop=False, depth=.4) + wheel(-48) + wheel(48))


def growth(kind, rnd):
    """Three things of a kind, for the places in the floor's tunnels."""
    things = dict(
        roots=lambda i: roots() if i != 1 else cart(('biscuit', 'cream')), wafers=lambda i: wafer(), combs=lambda i: comb(),
        drops=lambda i: drops() if i != 2 else cart(('honey', 'yellow')), bars=lambda i: bar() if i != 1 else cart(('chocolate', 'cocoa')),
        truffles=lambda i: truffle(-46) + truffle(44, .8) + truffle(2, 1.15),
        canes=lambda i: cane(('red', 'pink', 'green')[i]) + place(cane('red', 130), -74, 0, .8),
        gumdrops=lambda i: place(gumdrop(('green', 'yellow', 'pink')[i]), -44, 0) + place(gumdrop(('red', 'blue', 'orange')[i], 1.15), 34, 2),
        crystals=lambda i: crystal(('teal', 'mint', 'sky')[i], 1.1),
        treasure=lambda i: crystal(('diamond', 'pink', 'gold')[i], 1.2) if i != 1 else cart(('gold', 'diamond', 'pink')))
    return [things[kind](i) for i in range(3)]


def prop(x, foot=262):
    """Two posts and a beam that hold the roof."""
    post = lambda at: solid(box(at, 62, 30, foot - 62, 6), 'wood', rim=5, drop=False, depth=.5) + line(
        f'M{at + 10} 96V{foot - 30}', '#C26A22', 5, .5)
    return post(x) + post(x + 168) + solid(box(x - 16, 46, 232, 32, 8), 'wood', rim=5, drop=False, depth=.5) + line(
        f'M{x + 6} 62H{x + 120}', '#C26A22', 5, .5)


def tunnel(x, rim):
    """A tunnel that leads into the dark between two posts."""
    return flat(path(f'M{x + 20} 262V150Q{x + 20} 72 {x + 99} 72Q{x + 178} 72 {x + 178} 150V262Z'), mix(rim, '#050B30', .7)) + glowing(
        x + 99, 138, 8)


def rails(left, right, y=264):
    sleepers = ''.join(flat(box(x, y, 34, 12, 4), '#8A4510') for x in range(left, right - 20, 62))
    return sleepers + line(f'M{left} {y}H{right}', '#3B5288', 11) + line(f'M{left} {y - 2}H{right}', '#D3E6FB', 5)


def boulders(family, seed):
    """The rock behind the lift, in blocks as large as loaves."""
    left, right = SHAFT
    rim, deep, base, _, _ = FAMILY[family]
    rnd, out = random.Random(seed), ''
    for row, y in enumerate(range(-4, HEIGHT, 76)):
        x = left - 40 - 50 * (row % 2)
        while x < right:
            width = rnd.choice((84, 104, 124))
            light = rnd.uniform(.1, .32)
            out += flat(box(x + 4, y + 4, width - 8, 68, 22), mix(mix(rim, deep, light), '#0B1238', .3))
            out += line(f'M{x + 24} {y + 15}H{x + width - 34}', mix(base, '#0B1238', .3), 6, .45)
            x += width
    return out


def shaft(family, seed):
    """The wall behind the lift: rock in the floor's own colour, the two ropes, and the guide
    rails."""
    left, right = SHAFT
    rim = FAMILY[family][0]
    hole = box(left, 0, right - left, HEIGHT, 0)
    shade = linear([(0, '#050B30', .75), (.28, '#050B30', .1), (.72, '#050B30', .1), (1, '#050B30', .75)], (left, 0), (right, 0))
    ropes = ''.join(line(f'M{x} 0V{HEIGHT}', '#3A1410', 13) + line(f'M{x - 1} 0V{HEIGHT}', '#EE9F48', 7)
                    + ''.join(line(f'M{x - 4} {y + 8}L{x + 3} {y}', '#A65F00', 3) for y in range(0, HEIGHT, 20)) for x in (932, 988))
    beam = solid(box(left - 4, 262, right - left + 8, 26, 8), 'wood', rim=5, drop=False, depth=.5)
    guides = ''.join(flat(box(x, 0, 30, HEIGHT, 0), '#6E3410') + flat(box(x + 5, 0, 20, HEIGHT, 0), linear(
        [(0, '#FFD08A'), (.4, '#EE9F48'), (1, '#C26A22')], (x + 5, 0), (x + 25, 0))) for x in (left - 15, right - 15))
    bolts = ''.join(flat(circle(x, y, 7), '#6E3410') + flat(circle(x - 1, y - 2, 4), '#FFE3B8') for x in (left, right) for y in (30, 270))
    return clip(hole, flat(hole, mix(rim, '#050B30', .62)) + boulders(family, seed) + beam + flat(hole, shade) + ropes) + guides + bolts


def sign(number):
    """A sign on the roof with the floor's number."""
    word = lambda colour, stroke, low=0: (f'<text x="0" y="{96 + low}" font-family="{FACE}" font-size="58" text-anchor="middle" fill="{colour}" '
                                          f'stroke="{colour}" stroke-width="{stroke}" stroke-linejoin="round">{number}</text>')
    return (line('M-24 0V44M24 0V44', '#3A1410', 7) + solid(box(-48, 40, 96, 74, 16), 'wood', rim=6, depth=.7)
            + word('#6E3410', 14, 3) + word('#FFFFFF', 1))


def floor(number):
    family, grains, kind = FLOORS[number]
    below = FLOORS[min(number + 1, 9)][0]
    rnd = random.Random(number + 20)
    rim, deep, base, light, _ = FAMILY[family]
    wall = flat(box(0, 0, WIDTH, HEIGHT, 0), down(0, HEIGHT, mix(rim, '#0B1238', .35), mix(rim, deep, .5)))
    lumps = ''.join(flat(oval(rnd.uniform(0, WIDTH), rnd.uniform(70, 240), rnd.uniform(40, 90), rnd.uniform(20, 40)), mix(deep, base, .2), .3)
                    for _ in range(18))
    out = wall + lumps
    things = growth(kind, rnd)
    spots = [(NEAR[0], 0), (NEAR[1], 1), (170, 2), (1760, 0)]
    if number in CHESTS:
        del spots[1]  # the chest's place
    for x, thing in spots:
        out += place(things[thing], x, 256, .92)
    out += ''.join(tunnel(x, rim) + prop(x) for x in (340, 1400))
    roof = band([(-20, -40), (WIDTH + 20, -40)], wavy(rnd, 44, 13, -120, WIDTH + 120))
    ledge = band(wavy(rnd, 270, 4, -120, WIDTH + 120, 240), [(-20, HEIGHT + 40), (WIDTH + 20, HEIGHT + 40)])
    out += solid(roof, family, rim=6, drop=False, depth=.8) + rails(0, SHAFT[0]) + rails(SHAFT[1], WIDTH)
    out += solid(ledge, below if number % 2 else family, rim=5, drop=False, depth=.6)
    out += clip(roof, sprinkle(grains, family, rnd, [(rnd.uniform(0, WIDTH), rnd.uniform(6, 36)) for _ in range(46)]))
    return clip(box(0, 0, WIDTH, HEIGHT, 0), out + place(sign(number + 1), SHAFT[1] + 62, 34, .62) + shaft(family, number))


def depth():
    """The ground below the last floor, where all the sugar comes from."""
    height = 640
    rnd = random.Random(5)
    cave = flat(box(0, 0, WIDTH, height, 0), down(0, height, '#1B1464', '#5A2BB8', '#B04BE0'))
    glow = flat(oval(960, 420, 820, 330), radial([(0, '#FFD6FF', .85), (.4, '#E58BFF', .4), (1, '#E58BFF', 0)], (960, 420), 820))
    far = ''.join(flat(polygon([(x - 46, height), (x - 30, y + 60), (x, y), (x + 36, y + 70), (x + 50, height)], 8), '#7B3BD6', .55)
                  for x, y in ((rnd.uniform(0, WIDTH), rnd.uniform(200, 380)) for _ in range(26)))
    teeth = ''.join(solid(path(f'M{x - w} -20H{x + w}Q{x + w * .5} {h * .5} {x} {h}Q{x - w * .5} {h * .5} {x - w} -20Z'), 'diamond', rim=6,
                          drop=False, depth=.6) + highlight(f'M{x - w * .4} 8L{x - w * .18} {h * .45}', 7, .8)
                    for x, w, h in ((70, 60, 150), (200, 44, 90), (330, 62, 170), (470, 40, 80), (600, 52, 130), (716, 38, 76), (1200, 40, 84),
                                    (1320, 54, 140), (1450, 40, 80), (1580, 62, 170), (1720, 46, 96), (1850, 60, 150)))
    lake = path(f'M-20 500Q240 470 480 498T960 492T1440 498T1940 488V{height + 20}H-20Z')
    shine = ''.join(line(f'M{x} {y}h{w}', '#FFFFFF', 7, .5) for x, y, w in ((180, 560, 120), (620, 548, 90), (850, 596, 210), (1180, 560, 110), (1560, 580, 140)))
    gems = ''.join(place(crystal(family, size), x, y) for family, size, x, y in (
        ('teal', 1.3, 130, 520), ('pink', 1.9, 330, 530), ('diamond', 1.5, 560, 524), ('gold', 1.9, 730, 540), ('gold', 1.9, 1200, 540),
        ('mint', 1.5, 1370, 526), ('pink', 1.9, 1580, 534), ('teal', 1.3, 1800, 522)))
    heart = path('M0 118C-150 22 -156 -112 -70 -122C-26 -126 -6 -92 0 -70C6 -92 26 -126 70 -122C156 -112 150 22 0 118Z')
    sweet = flat(circle(0, 0, 300), radial([(0, '#FFFFFF', .9), (.35, '#FFB3D9', .55), (1, '#FFB3D9', 0)], (0, 0), 300)) + solid(
        heart, 'red', rim=9, ball=True) + highlight('M-104 -24C-108 -66 -88 -90 -66 -92', 16) + spark(-92, 16, 10)
    buffer = solid(box(SHAFT[0] - 40, -20, SHAFT[1] - SHAFT[0] + 80, 66, 14), 'wood', rim=7) + ''.join(
        flat(circle(x, 14, 8), '#FFF1A0') for x in (SHAFT[0] - 10, 960, SHAFT[1] + 10))
    return clip(box(0, 0, WIDTH, height, 0), cave + far + glow + place(sweet, 960, 330) + gems + solid(
        lake, 'pink', rim=7, drop=False) + shine + teeth + buffer)


def lantern(lit):
    """A lantern at the shaft on each floor."""
    glass = box(-34, 44, 68, 78, 20)
    glow = flat(circle(0, 84, 110), radial([(0, '#FFF3A0', .95), (1, '#FFF3A0', 0)], (0, 84), 110)) if lit else ''
    flame = flat(path('M0 56Q24 90 0 112Q-24 90 0 56Z'), '#FFFDE0') if lit else ''
    return (glow + line('M0 0V30', '#3A1410', 8) + solid(glass, 'honey' if lit else 'navy', rim=6) + flame
            + solid(path('M-44 48Q0 0 44 48Z'), 'red', rim=6, drop=False) + solid(box(-42, 114, 84, 20, 8), 'red', rim=6, drop=False)
            + highlight('M-20 64V92', 7, .8))


def broken_lantern():
    """A lantern broken by a lost level: shards of glass, and a wisp of smoke."""
    glass = path('M-34 122V64L-20 78L-12 56L2 84L14 62L22 76L34 58V122Z')
    return (line('M0 0V30', '#3A1410', 8) + line('M-4 62Q-18 48 -4 36T2 6', '#B9C6E8', 8, .7) + solid(glass, 'navy', rim=6)
            + solid(path('M-44 48Q0 0 44 48Z'), 'red', rim=6, drop=False) + solid(box(-42, 114, 84, 20, 8), 'red', rim=6, drop=False)
            + highlight('M-20 84V100', 7, .8))


def lift_back():
    """The back of the cage. The passengers stand between this and `lift_front`."""
    bars = ''.join(flat(box(x, 74, 8, 180, 4), '#8FAEDC', .55) for x in range(44, 280, 36))
    wheel = lambda x: solid(circle(x, 18, 17), 'steel', rim=5, depth=.5) + flat(circle(x, 18, 6), '#3B5288')
    return (flat(box(28, 64, 264, 200, 10), '#2C3B8C', .85) + bars + flat(oval(160, 150, 130, 96), radial(
        [(0, '#FFE9A0', .6), (1, '#FFE9A0', 0)], (160, 150), 130)) + wheel(132) + wheel(188)
            + solid(path('M12 78Q160 2 308 78L300 96H20Z'), 'red', rim=6) + line('M48 72Q160 24 272 72', '#FFFFFF', 6, .5))


def lift_front():
    post = lambda x: solid(box(x, 82, 20, 196, 8), 'gold', rim=5, drop=False, depth=.5)
    return post(20) + post(280) + planks(18, 232, 284, 46, 2) + solid(box(8, 270, 304, 26, 10), 'wood', rim=6) + ''.join(
        flat(circle(x, 283, 6), '#FFF1A0') for x in (30, 160, 290))


def surface():
    """The top of the shaft: the winding tower on the hill, above the first floor."""
    height = 1000
    left, right = SHAFT
    rnd = random.Random(3)
    sky = ground.sky(WIDTH, 560) + ground.mountains(WIDTH, 600, 190, 4) + ground.hill(WIDTH, height, 590, 18, 3, .3, 40)
    turf = ground.hill(WIDTH, height, 700, 10, 6, 1)
    grown = dict(round=world.tree('green', world.ROUND), gold=world.tree('yellow', world.ROUND, seed=9), pink=world.tree('pink', world.WIDE, seed=4),
                 slim=world.tree('green', world.SLIM, 70, 7), pine=world.pine())
    wood = ''.join(place(grown[kind], x - 150 * size, y - 330 * size, size) for kind, x, y, size in (
        ('slim', 120, 740, .66), ('round', 250, 760, .72), ('pink', 420, 748, .66), ('pine', 545, 742, .6), ('pine', 1390, 742, .62),
        ('gold', 1500, 760, .74), ('slim', 1640, 748, .66), ('round', 1780, 764, .76)))
    home = place(world.cottage('pink', 'teal'), 250, 500, .92)
    trail = flat(path(f'M{left - 60} 930Q620 900 560 880T420 872L430 900Q520 914 560 940T{left - 60} 990Z'), '#FFE3B0') + line(
        f'M{left - 60} 990Q620 960 560 940T430 900', '#C9924E', 6)
    beam = lambda a, b, width=30: solid(tube([a, b], [width, width]), 'wood', rim=6, depth=.5)
    tower = (beam((right + 80, 960), (1010, 420)) + beam((left - 80, 960), (910, 420)) + beam((left - 30, 790), (right + 30, 790), 26)
             + beam((left + 40, 620), (right - 40, 620), 26) + solid(path('M780 436L960 322L1140 436L1114 460H806Z'), 'red', rim=8)
             + line('M830 430L960 350', '#FFFFFF', 8, .6) + line('M960 322V262', '#6E3410', 12) + solid(
                 path('M964 264Q1010 250 1060 276Q1020 286 1050 316Q1000 296 964 312Z'), 'gold', rim=6))
    wheel = solid(circle(960, 510, 74), 'gold', rim=8) + flat(circle(960, 510, 50), '#6E3410') + ''.join(
        turn(flat(box(954, 462, 12, 96, 4), '#FFC421'), angle, 960, 510) for angle in (0, 45, 90, 135)) + solid(
            circle(960, 510, 16), 'red', rim=5, ball=True, drop=False)
    ropes = ''.join(line(f'M{x} 520V{height}', '#3A1410', 13) + line(f'M{x - 1} 520V{height}', '#EE9F48', 7) for x in (932, 988))
    hole = box(left, 924, right - left, height - 924, 0)
    mouth = clip(hole, place(shaft(FLOORS[0][0], 0), 0, height - HEIGHT)) + flat(
        hole, linear([(0, '#050B30', .85), (1, '#050B30', 0)], (left, 924), (left, height))) + ''.join(
        solid(box(x, 906, 66, 110, 12), 'biscuit', rim=7, drop=False) for x in (left - 66, right))
    sweets = (place(gumdrop('red', 1.2), 640, 930) + place(gumdrop('green', .9), 712, 944) + place(cane('red', 230), 150, 940)
              + place(cane('green', 190), 1580, 936) + place(cart(('yellow', 'pink', 'green')), 1290, 944, .96)
              + place(gumdrop('purple', 1.2), 1710, 950) + place(crystal('diamond', .9), 60, 950) + place(crystal('pink', .8), 1450, 950))
    meadow = ''.join(ground.tuft(rnd.uniform(0, WIDTH), rnd.uniform(770, 960), 1, rnd) for _ in range(50)) + ''.join(
        ground.bloom(rnd.uniform(0, WIDTH), rnd.uniform(780, 970), 1, rnd) for _ in range(36))
    return sky + turf + wood + meadow + home + trail + ropes + tower + wheel + sweets + mouth


def chest(is_open):
    """A chest on a floor with a prize."""
    return place(chest_box() + (chest_lid_open() if is_open else chest_lid()), 0, 0, .62)


def icon():
    """A full cart before the mouth of the mine."""
    arch = path('M34 226V120Q34 22 128 22Q222 22 222 120V226Z')
    hole = path('M62 226V124Q62 52 128 52Q194 52 194 124V226Z')
    return (solid(arch, 'wood', rim=7) + flat(hole, down(52, 226, '#0B1238', '#2C3B8C')) + place(crystal('diamond', .62), 56, 226)
            + place(crystal('pink', .56), 204, 228) + place(cart(('gold', 'pink', 'green')), 128, 236, .62))


PICTURES = dict(
    TEN_LAYER_LADDER_EVENT_NOTICE_ICON=(256, 256, icon()),
    **{f'mine_floor_{number + 1}': (WIDTH, HEIGHT, floor(number)) for number in range(10)},
    mine_surface=(WIDTH, 1000, surface()),
    mine_depth=(WIDTH, 640, depth()),
    mine_lantern=Picture(240, 240, place(lantern(False), 120, 20), pivot=(120, 20)),
    mine_lantern_lit=Picture(240, 240, place(lantern(True), 120, 20), pivot=(120, 20)),
    mine_lantern_broken=Picture(240, 240, place(broken_lantern(), 120, 20), pivot=(120, 20)),
    mine_lift_back=(320, 310, place(lift_back(), 0, 8)),
    mine_lift_front=(320, 310, place(lift_front(), 0, 8)),
    mine_chest=(248, 248, chest(False)),
    mine_chest_open=(248, 248, chest(True)),
    kit_paws=(600, 100, KIT.paws(262, 50)),  # on a popup's ribbon
    vez_paws=(600, 100, VEZ.paws(262, 50)),
)
