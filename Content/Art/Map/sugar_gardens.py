"""The sugar gardens: mint and rose, clipped hedges, white iron, glass and a tea pot to live in."""
from characters import ALPACA, PENGUIN
from draw import *
from hero import DIZ
from island import *
from world import cast, flower, spot, to

ROSES = '#FF7DA8', '#FFFFFF', '#FFB3CC'


# ---------- what grows ----------
def roses(spots, r=9, colours=ROSES):
    """Full heads: three rings, one in the other."""
    return ''.join(outline(circle(x, y, r), '#A3285C', 2.5) + flat(circle(x, y, r), colours[i % len(colours)]) + line(
        f'M{x - r * .5:.1f} {y}A{r * .5:.1f} {r * .5:.1f} 0 1 1 {x + r * .2:.1f} {y + r * .4:.1f}', '#D9447E', max(2.5, r * .24), .6)
                   for i, (x, y) in enumerate(spots))


def lily(x, y, r, family='rose', stalk=0):
    """A sugar lily: petals like a crown, a golden heart, grains of sugar."""
    ink, deep, base, light, _ = FAMILY[family]
    petal = lambda a, k: turn(path(f'M0 0Q{-r * .42:.1f} {-r * .5 * k:.1f} 0 {-r * k:.1f}Q{r * .42:.1f} {-r * .5 * k:.1f} 0 0Z'), a, 0, 0)
    paint = lambda a: f'<g fill="{linear([(0, "#FFFFFF"), (.5, light), (1, base)], (0, -r), (0, 0))}">{petal(a, 1)}</g>'
    stem = line(f'M0 0Q6 {stalk * .5:.0f} 0 {stalk}', '#0E7A5A', 10) + line(f'M0 0Q6 {stalk * .5:.0f} 0 {stalk}', '#5FD08E', 5) if stalk else ''
    return place(stem + ''.join(outline(petal(a, 1), ink, 3) + paint(a) for a in (-84, 84, -56, 56, -28, 28, 0))
                 + flat(oval(0, -r * .16, r * .3, r * .2), '#FFD84A') + ''.join(spark(dx * r, dy * r, max(1.8, r * .07)) for dx, dy in (
                     (-.5, -.5), (.5, -.6), (0, -.78))), x, y)


def box_hedge(length=240, cut=True):
    """Clipped as straight as a cake, along the houses' fronts."""
    corner, deep_, high = (250, 190), 56, 78
    at = lambda x, y, z: spot(corner, x, y, z)
    rnd = random.Random(length)
    dot = lambda w, h, light: flat(box(0, 0, w, h, 0), tone('jade', light - .14)) + ''.join(
        flat(oval(rnd.uniform(0, w), rnd.uniform(0, h), 8, 5), tone('jade', light + rnd.uniform(-.12, .16))) for _ in range(int(w * h / 60)))
    hedge = block(corner, length, deep_, high, 'jade', dot(length, high, .6), dot(deep_, high, .42), dot(length, deep_, .86), rim=6, r=14)
    return ground_shade(corner, length, deep_, 50) + hedge + roses([at(x, 10, high + 2) for x in range(20, length, 46)], 9)


def topiary(kind):
    """In white tubs: a ball, a spiral, or a bird that the gardener is proud of."""
    tub = solid(path('M66 172H134L126 214Q100 224 74 214Z'), 'white', rim=5, ink='#1C7562', drop=False) + solid(
        box(58, 162, 84, 18, 8), 'white', rim=5, ink='#1C7562', drop=False)
    clipped = lambda clumps, seed=1: leaves(clumps, 'jade', seed, 7, 5)
    if kind == 'ball':
        top = post(100, 168, 60, 12, 'wood', False) + clipped(((100, 72, 50), ))
    elif kind == 'spiral':
        top = clipped(((100, 140, 40), (84, 116, 33), (114, 98, 30), (92, 76, 26), (108, 56, 21), (98, 36, 16))) + line(
            'M62 134Q100 160 138 118M74 92Q104 112 130 78M82 56Q104 68 120 44', '#1C7562', 5, .5)
    else:
        top = clipped(((100, 136, 38), (66, 120, 26), (48, 100, 18), (124, 104, 18), (132, 80, 16), (128, 56, 18))) + solid(
            path('M142 50L164 58L142 66Z'), 'gold', rim=3, drop=False) + flat(circle(132, 52, 4), '#14267A')
    return shade(100, 212, 100) + tub + top


def rose_tree():
    """A head of roses on a thin stem, tied with a bow."""
    heads = [(78, 74), (112, 58), (140, 82), (94, 104), (126, 112), (64, 100), (104, 82)]
    bow = solid(path('M100 172Q74 156 72 172Q74 190 100 176Q126 190 128 172Q126 156 100 172Z'), 'rose', rim=4, drop=False)
    return cast(100, 232, 70) + post(100, 232, 130, 13, 'wood', False) + leaves(((72, 96, 32), (130, 98, 32), (100, 70, 36), (100, 108, 32)), 'pine', 4, 9) + roses(heads, 13) + bow


def rose_bush():
    return shade(110, 118, 170) + leaves(((52, 92, 32), (168, 94, 30), (84, 70, 36), (136, 72, 36), (110, 98, 34)), 'pine', 6, 10) + roses(
        ((50, 80), (82, 52), (120, 64), (156, 58), (176, 90), (98, 94), (136, 100), (66, 108)), 13)


def lilies():
    """Sugar lilies, waist high."""
    leaf = lambda a, n: frond(90, 150, a, n, 22, .1, 'jade')
    return (cast(90, 152, 80) + leaf(-150, 70) + leaf(-30, 70) + leaf(-116, 80) + leaf(-64, 80) + lily(54, 76, 40, 'rose', 74) + lily(128, 70, 38, 'white', 80)
            + lily(90, 48, 44, 'pink', 100))


def lemon_tree():
    tub = solid(path('M88 250H172L162 304Q130 316 98 304Z'), 'rose', rim=5, drop=False) + solid(box(80, 240, 100, 20, 9), 'rose', rim=5, drop=False)
    lemons = ''.join(solid(path(f'M{x - 15} {y}Q{x - 12} {y - 12} {x} {y - 12}Q{x + 12} {y - 12} {x + 16} {y}Q{x + 12} {y + 12} {x} {y + 12}Q{x - 12} {y + 12} {x - 15} {y}Z'),
                           'yellow', rim=4, drop=False) + spark(x - 5, y - 4, 3) for x, y in ((82, 118), (132, 92), (176, 126), (106, 168), (156, 172)))
    return shade(130, 302, 130) + tub + post(130, 244, 70, 18, 'wood', False) + leaves(((80, 148, 44), (180, 148, 44), (104, 102, 42), (158, 102, 42), (130, 150, 46)), 'green', 5, 11) + lemons


def candy_tree():
    """Its blossom is spun sugar."""
    return cast(150, 330, 120) + post(150, 330, 170, 24, 'white', False) + clip(box(134, 150, 34, 190, 0), line(
        ''.join(f'M130 {y}L172 {y - 22}' for y in range(190, 360, 38)), '#FF8FB4', 13)) + leaves(
            ((80, 150, 46), (220, 152, 46), (116, 108, 50), (186, 108, 50), (150, 76, 44), (150, 150, 52)), 'rose', 11, 13)


def mint_tree():
    return cast(150, 330, 110) + post(150, 330, 150, 24, 'wood', False) + leaves(
        ((98, 200, 46), (202, 200, 46), (112, 140, 46), (190, 140, 46), (150, 88, 44), (150, 190, 50), (150, 44, 28)), 'jade', 12, 12)


# ---------- small things ----------
def urn():
    bowl = path('M36 72Q40 118 72 126V140H60L52 156H124L116 140H104V126Q136 118 140 72Z')
    return (cast(88, 154, 80) + leaves(((54, 58, 24), (122, 58, 24), (88, 44, 28)), 'pine', 3, 9, 5) + roses(((50, 52), (76, 30), (104, 34), (128, 54), (88, 56)), 12)
            + solid(bowl, 'stone', rim=5, drop=False) + solid(box(28, 62, 120, 18, 9), 'stone', rim=5, drop=False) + line('M60 96Q88 110 116 96', '#A3B2D2', 6))


def watering_can():
    can = path('M44 52H112L118 112Q80 124 38 112Z')
    return (cast(84, 114, 80) + line('M54 48Q60 14 92 24Q112 32 106 52', '#04575E', 16) + line('M54 48Q60 14 92 24Q112 32 106 52', '#2FD6C6', 8)
            + solid(path('M108 96L146 42L158 50L120 110Z'), 'teal', rim=4, drop=False) + solid(path('M138 34L170 56L160 66L132 44Z'), 'gold', rim=4, drop=False)
            + solid(can, 'teal', rim=5, drop=False) + highlight('M54 68L52 92', 8) + roses(((82, 86), ), 12))


def peacock():
    """Vain, and right to be. His fan is a picture of its own."""
    return (soft(oval(74, 134, 44, 8), MEADOW_SHADE, .45, 4) + line('M62 112V132M82 112V132M54 132H70M74 132H90', '#F26200', 6)
            + solid(path('M30 40Q30 14 54 14Q78 16 76 44Q74 62 96 72Q118 88 104 106Q84 124 56 116Q36 108 40 78Q42 58 30 40Z'), 'blue', rim=5, drop=False)
            + solid(path('M30 32L10 42L32 48Z'), 'gold', rim=3, drop=False) + flat(circle(46, 34, 6), '#FFFFFF') + flat(circle(45, 35, 4), '#14267A')
            + line('M52 12L44 -4M58 12V-6M64 13L74 -2', '#0A3EA6', 4) + ''.join(spark(x, y, 4) for x, y in ((44, -5), (58, -8), (75, -4)))
            + line('M62 86Q78 94 92 84', '#0C78EE', 6) + highlight('M52 70Q50 84 56 96', 6, .7))


def peacock_fan():
    fan = ''
    for k, r in ((11, 128), (9, 96)):
        for i in range(k):
            a = math.radians(-168 + 156 * i / (k - 1))
            x, y = 150 + r * math.cos(a), 150 + r * math.sin(a)
            fan += line(f'M150 150L{x:.0f} {y:.0f}', '#0A5A33', 9) + line(f'M150 150L{x:.0f} {y:.0f}', '#4FD08A', 5)
            fan += solid(circle(round(x), round(y), 19), 'mint' if k == 11 else 'teal', rim=4, drop=False) + flat(circle(round(x), round(y), 11), '#0C78EE') + flat(
                circle(round(x) - 1, round(y) - 1, 5), '#FFD84A')
    return fan


def butterfly_wing():
    """One wing; its joint is at the left."""
    return solid(path('M8 36Q14 4 44 6Q66 12 52 34Q62 46 48 58Q24 66 8 42Z'), 'pink', rim=3, drop=False) + flat(circle(42, 20, 6) + circle(38, 46, 5), '#FFF1A0')


def garden_lamp():
    """White iron with a bowl of milk glass."""
    return (cast(50, 214, 46) + post(50, 212, 140, 11, 'white', False) + solid(box(30, 202, 40, 15, 7), 'white', rim=4, drop=False)
            + line('M50 96Q30 92 32 76M50 96Q70 92 68 76', '#3E6BB8', 10) + line('M50 96Q30 92 32 76M50 96Q70 92 68 76', '#EFF8FF', 5)
            + glow(50, 44, 62, .8, '#FFE9C0') + solid(circle(50, 44, 25), 'cream', rim=5, ball=True, drop=False) + solid(box(36, 66, 28, 11, 5), 'gold', rim=4, drop=False)
            + solid(path('M50 6Q60 14 56 22H44Q40 14 50 6Z'), 'gold', rim=3, drop=False))


def iron_fence():
    """Low hoops of white iron between beds."""
    hoops = ''.join(f'M{x} 66V34A20 20 0 0 1 {x + 40} 34V66' for x in range(14, 230, 26))
    return cast(130, 68, 130) + line(hoops, '#3E8F9A', 11) + line(hoops, '#FFFFFF', 6) + line('M8 56H246', '#3E8F9A', 11) + line('M8 56H246', '#FFFFFF', 6)


def cloche():
    """A glass bell over a seedling."""
    return (shade(60, 96, 90) + solid(oval(60, 92, 50, 13), 'chocolate', rim=4, paint='#A8643A', drop=False) + frond(60, 92, -120, 36, 16, .1, 'mint') + frond(60, 92, -60, 36, 16, .1, 'mint')
            + lily(60, 60, 20, 'pink') + glass(path('M18 92V58Q18 18 60 18Q102 18 102 58V92Q60 108 18 92Z'), '#D8FFF4', .2) + solid(circle(60, 14, 8), 'gold', rim=4, drop=False)
            + highlight('M32 66Q32 42 46 34', 7))


def swan():
    body = path('M28 96Q22 74 44 68Q56 60 44 44Q30 22 50 12Q72 6 76 28Q80 46 70 62Q96 50 128 54L150 44Q150 92 112 104Q60 112 28 96Z')
    return line('M12 104Q80 118 160 100', '#FFFFFF', 6, .8) + solid(body, 'white', rim=4, drop=False) + solid(path('M46 24L22 34L46 38Z'), 'orange', rim=3, drop=False) + flat(
        circle(56, 24, 4.5), '#14267A') + line('M72 84Q96 92 124 74M84 70Q104 76 128 62', '#A9CDF2', 5)


# ---------- landmarks ----------
def pane_wall(width, height, state, seed=1, columns=6):
    """Glass between white bars; where panes are lost one looks into the dark."""
    rnd, step, out = random.Random(seed), width / columns, ''
    bars = ('#9AA9B8', '#EFF8FF', '#FFFFFF')[state]
    ink = ('#5B6A80', '#3E8F9A', '#1C7562')[state]
    for i in range(columns):
        for y, h in ((0, height * .42), (height * .42, height * .58)):
            pane, lost = box(i * step, y, step, h, 0), state == 0 and rnd.random() < .36
            if lost:
                shard = path(f'M{i * step:.0f} {y:.0f}h{step * .5:.0f}l{-step * .2:.0f} {h * .3:.0f}l{-step * .3:.0f} {h * .16:.0f}Z')
                out += flat(pane, '#2F4A62', .5) + flat(shard, '#DDF2F4', .8)
            else:
                out += flat(pane, ('#A9C9C4', '#D2F6F4', '#D8FFF2')[state], (.5, .34, .26)[state]) + flat(
                    path(f'M{i * step:.0f} {y + h * .7:.0f}L{(i + .8) * step:.0f} {y:.0f}h{step * .2:.0f}L{i * step:.0f} {y + h:.0f}Z'), '#FFFFFF', (.2, .5, .5)[state])
    grid = ''.join(f'M{i * step:.1f} 0V{height}' for i in range(columns + 1)) + f'M0 {height * .42:.0f}H{width}M0 3H{width}M0 {height - 3}H{width}'
    return out + line(grid, ink, 13) + line(grid, bars, 7)


def glasshouse(b):
    """Glass on a low wall, with a small lantern on the ridge. One sees what grows inside."""
    corner, width, depth, low, high, rise = (450, 540), 380, 230, 44, 150, 118
    at = lambda x, y, z=0: spot(corner, x, y, z)
    walls = block(corner, width, depth, low, 'stone', stones(0, 0, width, low, 3, 44), stones(0, 0, depth, low, 5, 44) + flat(
        box(0, 0, depth, low, 0), '#4A5A8A', .3), flat(box(0, 0, width, depth, 0), ('#7A8A6A', '#B98A5C', '#B98A5C')[b.state]))
    edge = lambda *points: 'M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in (at(*point) for point in points))
    inside = flat(polygon([at(width, 0, low), at(0, 0, low), at(0, depth, low), at(0, depth, high), at(0, depth / 2, high + rise), at(width, depth / 2, high + rise),
                           at(width, 0, high)], 3), *b.pick(('#5E7F86', .75), ('#8FDCC0', .55), ('#FFE9A8', .62)))
    plant = lambda x, y, k: b.pick(place(weeds(0, 0, 1.7, int(x), ('#4E7F6A', '#6F9A6A', '#8FA86A')), *at(x, y, low)),
                                   place(topiary('ball'), at(x, y, low)[0] - 100 * k, at(x, y, low)[1] - 212 * k, k),
                                   place(lemon_tree(), at(x, y, low)[0] - 130 * k, at(x, y, low)[1] - 304 * k, k))
    plants = ''.join(plant(x, 120, k) for x, k in ((310, b.pick(0, .72, .62)), (190, b.pick(0, .72, .7)), (70, b.pick(0, .72, .62))))
    glass_side = lay(pane_wall(depth, high - low, b.state, 4, 4), depth, high - low, at(0, 0, high), to(corner, at(0, depth)), (0, high - low))
    glass_front = lay(pane_wall(width, high - low, b.state, 2, 7), width, high - low, at(width, 0, high), to(at(width, 0), corner), (0, high - low))
    gable = [at(0, 0, high), at(0, depth, high), at(0, depth / 2, high + rise)]
    slope = lay(pane_wall(width, 160, b.state, 7, 7), width, 160, at(width, depth / 2, high + rise), to(at(width, 0), corner),
                to(at(width, depth / 2, high + rise), at(width, 0, high)))
    ink, bar = b.pick(('#5B6A80', '#A9B6C2'), ('#3E8F9A', '#FFFFFF'), ('#1C7562', '#FFFFFF'))
    frame = edge((width, depth / 2, high + rise), (0, depth / 2, high + rise), (0, 0, high), (width, 0, high), (width, depth / 2, high + rise)) + edge(
        (0, depth / 2, high + rise), (0, depth, high), (0, depth, low)) + edge((0, 0, low), (0, 0, high)) + edge((0, depth / 2, high + rise), (0, depth / 2, high))
    gate = lay(b.door(0, 0, 64, 118, b.pick('stone', 'mint', 'rose')), 64, 118, at(width * .58, 0, 118), to(at(64, 0), corner), (0, 118))
    top = at(width / 2, depth / 2, high + rise)
    lantern_ = '' if b.ruined else solid(path(f'M{top[0] - 42:.0f} {top[1] + 4:.0f}V{top[1] - 26:.0f}Q{top[0]:.0f} {top[1] - 84:.0f} {top[0] + 42:.0f} {top[1] - 26:.0f}V{top[1] + 20:.0f}Z'),
                                         'mint', rim=6, drop=False) + line(f'M{top[0]:.0f} {top[1] - 50:.0f}V{top[1] + 8:.0f}M{top[0] - 22:.0f} {top[1] - 38:.0f}V{top[1] + 4:.0f}M{top[0] + 22:.0f} {top[1] - 38:.0f}V{top[1] + 12:.0f}', '#FFFFFF', 6) + solid(
                                             circle(round(top[0]), round(top[1] - 64), 10), 'gold', rim=4, drop=False)
    glass_ = (ground_shade(corner, width, depth, 70) + walls + inside + plants + glass_side + flat(polygon(gable, 3), b.pick('#8FA9A8', '#C4F0EE', '#D8FFF2'), .4)
              + glass_front + slope + line(frame, ink, 18) + line(frame, bar, 10) + gate + lantern_)
    if b.ruined:
        ivy = leaves([(*at(width + 2, 0, 10 + 25 * i), 21 - i) for i in range(7)] + [(*at(width - 40 - 26 * i, 0, high + 8 + 12 * i), 17) for i in range(4)], 'jade', 5, 9, 5)
        return b.weathered(glass_) + ivy + ''.join(weeds(*at(x, -10), 1.2, x) for x in (width - 60, 250, 90, 20)) + weeds(*at(-6, 150), 1.2, 5)
    if b.splendid:
        row = [at(x, -14, 12) for x in (*range(250, width, 22), *range(10, 140, 22))]
        return glass_ + leaves([(x, y, 15) for x, y in row], 'jade', 4, 8, 4) + roses([(x, y - 7) for x, y in row], 9) + bulbs(
            at(width + 6, -6, high + 6), at(-6, -6, high + 6), 14, 9, ('#FFE88A', '#FFB3CC'))
    return glass_


def pond(state):
    """Stones around it; at last full of lilies, with a fountain in three bowls."""
    x, y, rx, ry = 320, 250, 270, 104
    around = sorted((i * math.tau / 26 for i in range(26)), key=math.sin)
    stone = lambda a: place(flat(oval(0, 0, 35, 23), '#5C6C98') + flat(oval(0, 0, 30, 18), down(-18, 18, '#FFFFFF', '#D6DFF0', '#A3B2D2')), x + rx * math.cos(a), y + ry * math.sin(a))
    far, near = (''.join(stone(a) for i, a in enumerate(around) if (i < 13) == back and (state or i not in (6, 7, 15, 20))) for back in (True, False))
    bed = oval(x, y, rx - 8, ry - 6)
    if state == 0:
        cracks = line('M130 240L190 262L180 296M190 262L270 250L300 214M270 250L310 300L400 306M310 300L290 336M400 214L440 252L520 246M440 252L430 290', '#7A5A4A', 6, .7)
        return (soft(oval(x, y + 14, rx + 34, ry + 18), MEADOW_SHADE, .4, 8) + flat(bed, down(150, 350, '#9A7A62', '#C9A684')) + cracks + flat(oval(360, 270, 70, 18), '#6F9FA8', .8)
                + far + near + weeds(180, 280, 1.2, 2) + weeds(430, 230, 1, 3) + weeds(300, 234, .8, 7) + weeds(70, 300, 1.3, 5) + weeds(560, 306, 1.3, 6)
                + turn(place(urn_bowl(), 250, 196, .8), 24, 290, 240))
    water = flat(bed, radial([(0, '#BDFBEF'), (.5, '#6FE6DC'), (1, '#2FB9CC')], (x - 60, y - 40), rx)) + clip(
        bed, flat(oval(x, y - ry + 8, rx, 24), '#0E7A8A', .4)) + line('M150 232q26 -9 52 0t52 0M380 300q26 -9 52 0t52 0M200 306q20 -7 40 0t40 0M430 214q20 -7 40 0t40 0', '#FFFFFF', 5, .7)
    pad = lambda px, py, r: outline(oval(px, py, r, r * .42), '#0B5E50', 4) + flat(oval(px, py, r, r * .42), '#4CCB98') + line(
        f'M{px} {py}L{px + r * .8:.0f} {py - r * .14:.0f}', '#0B5E50', 4, .6) + line(f'M{px - r * .6:.0f} {py - r * .12:.0f}Q{px - r * .3:.0f} {py - r * .3:.0f} {px} {py - r * .3:.0f}', '#D0FFE0', 4, .8)
    base = soft(oval(x, y + 14, rx + 34, ry + 18), MEADOW_SHADE, .4, 8) + water
    if state == 1:
        return base + pad(180, 268, 34) + pad(236, 288, 26) + pad(470, 244, 32) + far + near
    spray = ''.join(line(f'M320 62Q{320 + d} {40 - abs(d) * .2:.0f} {320 + d * 1.7:.0f} {150 - abs(d) * .2:.0f}', '#FFFFFF', 7, .85) for d in (-40, -20, 20, 40))
    bowls = solid(path('M306 250V96H334V250Z'), 'rose', rim=5, drop=False) + ''.join(
        solid(path(f'M{320 - w} {top}Q{320 - w * .7:.0f} {top + w * .55:.0f} 320 {top + w * .55:.0f}Q{320 + w * .7:.0f} {top + w * .55:.0f} {320 + w} {top}Z'), 'white', rim=5, ink='#A3285C', drop=False)
        + flat(oval(320, top, w - 5, w * .16), '#A8FFF0') for w, top in ((78, 188), (50, 134), (26, 88)))
    return (base + far + foam(320, 252, 56) + bowls + spray + pad(150, 254, 38) + lily(150, 250, 40) + pad(224, 300, 36) + lily(224, 296, 42, 'pink') + pad(470, 290, 40) + lily(470, 286, 44)
            + pad(500, 226, 32) + lily(500, 222, 34, 'white') + pad(396, 314, 30) + near + roses([(x + (rx + 34) * math.cos(a), y + 8 + (ry + 22) * math.sin(a)) for a in (.3, .42, .54, 1.2, 1.32, 2.2, 2.32, 2.44, 2.9)], 12))


def urn_bowl():
    return solid(path('M10 30Q14 90 70 92Q126 90 130 30Z'), 'stone', rim=5, drop=False) + flat(oval(70, 32, 54, 12), '#5C6C98')


def tea_house(b):
    """A pot big enough to live in; steam comes from its spout when the kettle is on."""
    x, china, ink = 330, b.pick('stone', 'white', 'white'), b.pick('#5C6C98', '#2E7F8A', '#A3285C')
    belly = path('M190 300Q176 190 330 184Q484 190 470 300Q486 430 424 494Q330 516 236 494Q174 430 190 300Z')
    spout = path('M196 400Q110 400 96 310Q90 262 54 248L84 214Q140 230 150 300Q156 340 200 336Z')
    handle = 'M462 286Q576 236 572 336Q566 424 460 420'
    lid_ = path('M226 214Q236 124 330 118Q424 124 434 214Q330 246 226 214Z')
    knob = solid(circle(330, 100, 24), b.pick('stone', 'mint', 'gold'), rim=6, ball=True, drop=False)
    trim = b.pick('stone', 'mint', 'rose')
    pattern = b.pick(line('M240 250L268 290L250 322L280 360M430 330L404 356L424 392', '#5C6C98', 6, .8),
                     line('M186 300Q330 344 474 300', '#95EBC6', 16),
                     line('M186 296Q330 340 474 296', '#FFC421', 7) + roses([(214, 330), (250, 342), (410, 342), (446, 330), (290, 350), (370, 350)], 15))
    house_ = (cast(x + 10, 506, 300) + line(handle, ink, 46) + line(handle, FAMILY[china][2], 32) + line('M470 280Q556 246 556 320', '#FFFFFF', 8, .8)
              + (solid(path('M196 400Q130 400 112 352L140 344L150 318L176 336L200 336Z'), china, rim=7, ink=ink, drop=False) if b.ruined else solid(spout, china, rim=7, ink=ink, drop=False))
              + solid(belly, china, rim=8, ink=ink, drop=False, ball=True) + clip(belly, pattern) + b.window(226, 372, 50, 62, sill=True) + b.window(384, 372, 50, 62, sill=True)
              + b.door(294, 368, 74, 130, b.pick('mint', 'mint', 'rose')) + solid(lid_, trim, rim=7, drop=False) + (
                  clip(lid_, line('M226 196Q330 232 434 196', '#FFFFFF', 12)) if not b.ruined else flat(path('M360 120L392 150L366 166L400 196L434 214L424 150Z'), '#40386A'))
              + (knob if not b.ruined else '') + highlight('M216 290Q218 240 258 216' if b.ruined else 'M206 300Q206 250 244 226', 12, .85))
    saucer = solid(path('M150 492Q330 540 510 492Q500 532 420 542Q330 552 240 542Q160 532 150 492Z'), trim, rim=6, drop=False)
    full = house_ + saucer
    if b.ruined:
        return b.weathered(full) + leaves(((470, 470, 24), (482, 436, 21), (478, 402, 18), (484, 372, 15), (190, 480, 22), (180, 452, 17)), 'jade', 5, 9, 5) + weeds(
            170, 544, 1.3, 2) + weeds(260, 556, 1, 4) + weeds(480, 546, 1.4, 6) + place(solid(circle(330, 100, 24), china, rim=6, ball=True, drop=False), -240, 440)
    if b.splendid:
        return full + lantern(206, 256, .9, 'pink') + lantern(456, 256, .9, 'flame') + bunting((236, 210), (424, 210), 22, 7, ('#FF7DA8', '#FFFFFF', '#95EBC6')) + leaves(
            ((170, 536, 20), (200, 546, 20), (232, 552, 18), (430, 552, 18), (462, 546, 20), (494, 534, 20)), 'jade', 3, 8, 5) + roses(
                ((168, 528), (196, 536), (230, 544), (432, 544), (464, 536), (494, 526)), 12)
    return full


# ---------- heaps ----------
def weed_heap(state):
    """Thistles, burdock and old leaves on the gravel."""
    if state:
        basket = solid(path('M30 60H130L118 108Q80 120 42 108Z'), 'wood', rim=5, drop=False) + line('M34 74H126M38 92H122M60 60L64 112M100 60L96 112', '#6E3410', 4, .5)
        return cast(80, 110, 90) + leaves(((56, 54, 20), (104, 54, 20), (80, 44, 24)), 'jade', 2, 8, 5) + basket + line('M40 60Q80 -8 120 60', '#6E3410', 14) + line('M40 60Q80 -8 120 60', '#EE9F48', 7)
    thistle = lambda x, y, h, c: line(f'M{x} {y}Q{x - 8} {y - h / 2:.0f} {x} {y - h}', '#0B5E50', 12) + line(f'M{x} {y}Q{x - 8} {y - h / 2:.0f} {x} {y - h}', '#5FAF7A', 6) + solid(
        circle(x, y - h, 15), 'fir', rim=4, ball=True, drop=False) + solid(path(f'M{x - 16} {y - h - 10}L{x - 20} {y - h - 32}L{x - 9} {y - h - 24}L{x} {y - h - 38}L{x + 9} {y - h - 24}L{x + 20} {y - h - 32}L{x + 16} {y - h - 10}Z'), c, rim=4, drop=False)
    return (shade(160, 200, 260) + leaves(((60, 160, 40), (262, 160, 40), (110, 130, 46), (210, 128, 46), (160, 150, 50)), 'fir', 7, 12)
            + thistle(90, 170, 112, 'purple') + thistle(226, 172, 126, 'purple') + thistle(158, 176, 148, 'pink') + weeds(40, 200, 1.3, 3) + weeds(130, 206, 1.1, 5) + weeds(200, 206, 1.2, 8) + weeds(282, 200, 1.3, 9)
            + ''.join(frond(160, 190, a, 90, 28, .4, 'jade') for a in (-170, -10)))


def wild_hedge(state):
    """It has swallowed a garden chair."""
    if state:
        ball = lambda x: leaves(((x, 96, 34), ), 'jade', x, 7, 5) + roses([(x - 12, 88), (x + 14, 100)], 9)
        return cast(60, 126, 60) + cast(240, 126, 60) + ball(56) + ball(244)
    clumps = ((50, 190, 44), (270, 188, 46), (90, 134, 48), (230, 128, 50), (160, 100, 54), (130, 180, 54), (200, 184, 54), (284, 120, 26), (44, 118, 24), (190, 56, 26))
    chair = turn(line('M0 0V84M52 0V84M0 40H52M0 4H52M0 18H52', '#3E8F9A', 14) + line('M0 0V84M52 0V84M0 40H52M0 4H52M0 18H52', '#FFFFFF', 7), -16, 26, 40)
    sprig = lambda x, y, a: frond(x, y, a, 62, 18, .2, 'jade')
    return (shade(160, 230, 260) + sprig(60, 112, -130) + sprig(250, 96, -60) + sprig(160, 60, -100) + sprig(200, 50, -70) + leaves(clumps, 'jade', 9, 13) + place(chair, 138, 116)
            + leaves(((120, 212, 34), (196, 216, 34)), 'jade', 3, 12, 4) + roses(((76, 150), (250, 160), (214, 90)), 11) + weeds(34, 236, 1.2, 3) + weeds(286, 236, 1.2, 5))


# ---------- chosen slots ----------
def swing(look):
    under = shade(160, 300, 230)
    if look == 0:
        return (under + turn(post(60, 300, 210, 18, 'drift'), -5, 60, 300) + turn(post(258, 300, 190, 18, 'drift'), 7, 258, 300) + beam((38, 96), (276, 112), 18, 'drift')
                + rope([(112, 104), (108, 180), (116, 246)], 7) + turn(outline(box(96, 244, 100, 17, 6), '#5B4450', 5) + flat(box(96, 244, 100, 17, 6), '#CDB6A6'), 22, 116, 250)
                + rope([(206, 110), (210, 150), (200, 172)], 7) + leaves(((44, 86, 20), (74, 92, 17), (52, 120, 15)), 'fir', 3, 9, 5) + weeds(50, 304, 1.2, 3) + weeds(270, 304, 1.1, 5) + weeds(170, 306, .9, 8))
    if look == 1:
        legs = beam((40, 302), (80, 60), 17, 'white') + beam((120, 302), (84, 60), 17, 'white') + beam((200, 302), (236, 60), 17, 'white') + beam((282, 302), (240, 60), 17, 'white')
        bench = solid(box(88, 168, 144, 50, 12), 'mint', rim=5, drop=False) + line('M112 176V210M136 176V210M160 176V210M184 176V210M208 176V210', '#1C7562', 5, .4) + solid(box(82, 218, 156, 26, 10), 'rose', rim=5, drop=False)
        return under + legs + beam((62, 62), (258, 62), 20, 'white') + rope([(96, 66), (94, 222)], 7) + rope([(224, 66), (226, 222)], 7) + bench + leaves(
            ((64, 54, 22), (96, 46, 22), (226, 46, 22), (258, 54, 22)), 'jade', 3, 8, 5) + roses(((58, 50), (82, 40), (104, 50), (220, 50), (240, 38), (262, 52)), 12)
    if look == 2:
        moon = path('M232 124Q250 236 160 254Q76 250 72 160Q96 214 148 206Q214 196 232 124Z')
        arch = 'M40 304V150Q44 30 160 28T280 150V304'
        return (under + stroke(arch, 'mint', 18) + rope([(96, 60), (82, 168)], 6) + rope([(222, 56), (230, 132)], 6) + solid(moon, 'yellow', rim=7, drop=False) + highlight('M94 200Q110 230 138 236', 8) + cushion(126, 170, 56, 38, 'rose')
                + ''.join(solid(star(x, y, r, 5, .5), 'flame', rim=4, drop=False) for x, y, r in ((160, 28, 22), (60, 100, 14), (262, 100, 14))))
    stem = 'M70 304Q40 90 130 46Q186 24 196 78'
    cup = path('M196 96Q262 104 268 186Q268 262 196 264Q124 262 124 186Q130 104 196 96Z')
    inside = path('M196 130Q240 138 244 188Q240 236 196 238Q152 236 148 188Q152 138 196 130Z')
    petals = ''.join(solid(path(d), 'pink', rim=5, drop=False) for d in ('M130 170Q100 210 136 262Q170 284 196 270Q160 230 130 170Z', 'M262 170Q292 210 256 262Q222 284 196 270Q232 230 262 170Z'))
    return (under + stroke(stem, 'jade', 20) + frond(66, 250, -150, 74, 26, .2, 'jade') + frond(62, 220, -30, 70, 26, .3, 'jade') + solid(cup, 'rose', rim=6, drop=False) + outline(inside, '#A3285C', 4) + flat(inside, '#C94A7E')
            + cushion(160, 196, 72, 40, 'white') + petals + solid(circle(196, 92, 14), 'gold', rim=4, drop=False) + highlight('M146 140Q156 122 172 116', 8))


def arbour(look):
    under = shade(180, 330, 250)
    if look == 0:
        lattice = lambda x, a: turn(line(''.join(f'M{x} {y}h66' for y in range(150, 330, 36)) + f'M{x} 130V330M{x + 33} 120V330M{x + 66} 140V330', '#5B4450', 13) + line(
            ''.join(f'M{x} {y}h66' for y in range(150, 330, 36)) + f'M{x} 130V330M{x + 33} 120V330M{x + 66} 140V330', '#CDB6A6', 6), a, x + 33, 330)
        return under + lattice(50, -9) + lattice(240, 13) + beam((60, 110), (196, 306), 15, 'drift') + leaves(((70, 300, 30), (90, 262, 22), (290, 304, 28), (60, 240, 16)), 'fir', 3, 10, 5) + weeds(150, 334, 1.1, 3) + weeds(210, 336, .9, 5) + weeds(330, 334, 1.2, 7)
    bench = lambda y, family: solid(box(106, y, 148, 20, 8), family, rim=5, drop=False) + solid(box(116, y - 50, 128, 38, 12), family, rim=5, drop=False) + line(f'M120 {y + 24}V{y + 50}M240 {y + 24}V{y + 50}', FAMILY[family][0], 13) + line(
        f'M120 {y + 24}V{y + 50}M240 {y + 24}V{y + 50}', FAMILY[family][2], 6)
    if look == 1:
        arc = [(180 + 122 * math.cos(a), 176 - 120 * math.sin(a)) for a in (i * math.pi / 12 for i in range(13))]
        posts_ = [(58, y) for y in range(206, 330, 30)] + [(302, y) for y in range(206, 330, 30)]
        green = leaves([(round(x), round(y), 26) for x, y in arc + posts_], 'jade', 4, 9, 5)
        return under + bench(270, 'white') + stroke('M58 330V176Q60 54 180 54T302 176V330', 'white', 16) + green + roses([(x + 7 * (-1)**i, y + 5) for i, (x, y) in enumerate(arc + posts_)], 13)
    if look == 2:
        dome = path('M50 150Q60 44 180 36Q300 44 310 150Q180 186 50 150Z')
        floor = solid(path('M36 304Q180 344 324 304V318Q180 362 36 318Z'), 'stone', rim=5, drop=False) + solid(oval(180, 304, 144, 32), 'stone', rim=5, drop=False)
        gores = line('M180 36Q96 80 96 160M180 36Q150 90 150 172M180 36Q210 90 210 172M180 36Q264 80 264 160', '#A3285C', 5, .5)
        return (shade(180, 336, 280) + floor + post(120, 296, 150, 15, 'white') + post(240, 296, 150, 15, 'white') + bench(276, 'mint') + post(60, 308, 166, 18, 'white') + post(300, 308, 166, 18, 'white')
                + solid(dome, 'rose', rim=7, drop=False) + clip(dome, gores) + solid(box(44, 142, 272, 18, 9), 'white', rim=5, ink='#A3285C', drop=False) + solid(circle(180, 28, 15), 'gold', rim=5, drop=False) + highlight('M86 110Q98 74 130 58', 11))
    heart = 'M180 316Q60 250 44 150Q40 60 112 56Q164 56 180 110Q196 56 248 56Q320 60 316 150Q300 250 180 316'
    spots = [(46, 150), (58, 100), (100, 62), (150, 74), (180, 110), (210, 74), (260, 62), (302, 100), (314, 150), (300, 206), (60, 206)]
    return (shade(180, 330, 200) + solid(path('M120 308H240L252 332Q180 348 108 332Z'), 'stone', rim=5, drop=False) + stroke(heart, 'rose', 22) + stroke('M122 232H238', 'white', 18) + rope([(110, 66), (124, 226)], 6) + rope([(250, 66), (236, 226)], 6)
            + cushion(140, 198, 80, 30, 'mint') + leaves([(x, y, 19) for x, y in spots[::2]], 'jade', 4, 8, 5) + roses(spots, 14) + solid(circle(180, 110, 13), 'gold', rim=4, drop=False))


def carved(figure):
    """A figure cut from pale stone."""
    ramp = [FAMILY['stone'][0], '#8796BC', '#B9C5DE', '#DCE4F2', '#F8FBFF']
    table = lambda i: ' '.join(f'{int(colour[i:i + 2], 16) / 255:.2f}' for colour in ramp)
    name = define('<filter id="NAME" x="-5%" y="-5%" width="110%" height="110%" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0"/>'
                  f'<feComponentTransfer><feFuncR type="table" tableValues="{table(1)}"/><feFuncG type="table" tableValues="{table(3)}"/><feFuncB type="table" tableValues="{table(5)}"/>'
                  '</feComponentTransfer></filter>')
    return f'<g filter="url(#{name})">{figure}</g>'


def statue(look):
    """Who stands there? The island still remembers the neighbours across the water."""
    under = shade(130, 320, 150)
    plinth = solid(path('M62 232H198L208 312Q130 334 52 312Z'), 'stone', rim=6, drop=False) + solid(box(50, 222, 160, 22, 9), 'stone', rim=5, drop=False)
    if look == 0:
        feet = solid(path('M96 226Q94 196 112 196Q128 198 126 226Z') + path('M136 226Q136 186 152 190Q170 194 166 226Z'), 'stone', rim=5, drop=False)
        return (under + feet + turn(plinth, -3, 130, 320) + line('M90 250L112 274L98 300M178 248L160 262', '#5C6C98', 5, .7) + leaves(((64, 250, 20), (58, 286, 18), (84, 228, 14)), 'fir', 3, 8, 5) + solid(
            path('M196 320Q190 286 220 282Q250 286 246 318Q220 330 196 320Z'), 'stone', rim=5, drop=False) + weeds(40, 324, 1.1, 3) + weeds(180, 328, .9, 6))
    figure, size, high = ((DIZ.pose('happy', 'cheer'), .3, 226), (PENGUIN.pose('determined', 'wave'), .26, 236), (ALPACA.pose('happy', 'point'), .23, 166))[look - 1]
    stone = carved(place(figure, 130 - 300 * size, high - 700 * size, size))
    if look == 1:
        return under + plinth + stone + roses(((76, 312), (100, 320), (160, 320), (184, 312)), 11)
    if look == 2:
        globe = solid(circle(130, 272, 50), 'mint', rim=6, ball=True, drop=False) + clip(circle(130, 272, 50), line('M80 272Q130 296 180 272M130 222Q100 272 130 322M130 222Q166 272 130 322', '#1C7562', 5, .5))
        return under + solid(path('M72 306H188L198 328Q130 342 62 328Z'), 'stone', rim=5, drop=False) + globe + stone
    column = solid(path('M88 176H172L178 306Q130 318 82 306Z'), 'white', rim=6, ink='#A3285C', drop=False) + line('M108 190V300M130 192V304M152 190V300', '#A9CDF2', 7) + solid(
        box(70, 160, 120, 20, 9), 'rose', rim=5, drop=False) + solid(box(64, 298, 132, 24, 10), 'rose', rim=5, drop=False)
    return under + column + stone


def flower_beds(look):
    under = shade(180, 180, 280)
    if look == 0:
        earth = solid(oval(180, 156, 160, 44), 'chocolate', rim=5, paint=down(110, 200, '#B98A6A', '#8A6A5A'), drop=False)
        return under + earth + weeds(70, 166, 1.1, 3) + weeds(190, 150, 1.2, 5) + weeds(290, 172, 1.1, 7) + line('M120 176Q116 146 132 132M244 150Q236 130 246 118', '#7A5A3A', 6) + flat(circle(133, 130, 8) + circle(247, 116, 7), '#A98A6A')
    border = lambda spots: ''.join(flat(oval(x, y, 17, 12), '#5C6C98') + flat(oval(x, y, 13, 9), '#F2F6FF') for x, y in spots)
    if look == 1:
        heart = [(180 + 9.2 * 16 * math.sin(t)**3, 124 - 4.4 * (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t))) for t in (i * math.tau / 40 for i in range(40))]
        ring = lambda k: [(180 + (x - 180) * k, 128 + (y - 128) * k) for x, y in heart]
        shape = path('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in heart) + 'Z')
        fill = sorted([(p, 'r') for p in ring(.8)[::2]] + [(p, 'w') for p in ring(.52)[::3]] + [(p, 'r') for p in ring(.24)[::6]], key=lambda spot: spot[0][1])
        return under + flat(shape, '#7A4A3A') + border(sorted(heart, key=lambda p: p[1])) + clip(shape, leaves([(round(x), round(y) + 6, 20) for (x, y), _ in fill], 'jade', 4, 8, 3)) + ''.join(
            roses((p, ), 13, ('#FF5C92', ) if kind == 'r' else ('#FFFFFF', )) for p, kind in fill)
    if look == 2:
        tier = lambda y, r, h, family: solid(path(f'M{180 - r} {y}V{y + h}Q180 {y + h + r * .4:.0f} {180 + r} {y + h}V{y}Z'), family, rim=5, drop=False) + solid(oval(180, y, r, r * .26), 'chocolate', rim=4, paint='#8A5A4A', drop=False)
        wreath = lambda y, r, colours, n: ''.join(place(leaves(((0, 4, 14), ), 'jade', i, 7, 3), 180 + r * .86 * math.cos(a), y + r * .2 * math.sin(a)) + flower(180 + r * .86 * math.cos(a), y - 8 + r * .2 * math.sin(a), 9, colours[i % len(colours)])
                                                  for i, a in enumerate(sorted((i * math.tau / n for i in range(n)), key=math.sin)))
        return (under + tier(142, 150, 30, 'rose') + wreath(142, 150, ('#FFFFFF', '#FF7DA8'), 18) + tier(98, 96, 30, 'white') + wreath(98, 96, ('#FFD84A', '#FF7DA8'), 12) + tier(58, 50, 28, 'mint')
                + wreath(58, 50, ('#FFFFFF', ), 7) + lily(180, 56, 40, 'pink'))
    tail = ''.join(line(f'M236 150L{236 + r * math.cos(a):.0f} {150 + r * math.sin(a):.0f}', '#0B5E50', 5, .6) + place(leaves(((0, 0, 17), ), 'jade', i, 7, 4), 236 + r * math.cos(a), 150 + r * math.sin(a)) + flower(
        236 + r * math.cos(a), 150 + r * math.sin(a), 10, ('#FF7DA8', '#FFD84A', '#FFFFFF')[i % 3]) for r in (112, 76) for i, a in enumerate(math.radians(-190 + 200 * i / (8 if r > 100 else 5)) for i in range(9 if r > 100 else 6)))
    swan_ = leaves(((190, 156, 40), (226, 160, 38), (150, 148, 26), (134, 122, 19), (128, 96, 16), (122, 72, 19)), 'jade', 5, 7, 5)
    return (under + flat(oval(190, 180, 150, 26), '#0B5E50') + flat(oval(190, 178, 145, 22), '#4CCB98') + tail + swan_ + solid(path('M106 66L82 78L108 82Z'), 'orange', rim=3, drop=False) + flat(circle(118, 68, 5), '#14267A')
            + roses([(60 + i * 29, 190 + 8 * math.sin(i * .35)) for i in range(10)], 11))


# ---------- props ----------
def tea_bench():
    return cast(80, 104, 110) + solid(box(14, 22, 132, 36, 14), 'rose', rim=5, drop=False) + line('M44 30V50M80 30V50M116 30V50', '#A3285C', 5, .4) + line('M28 70V104M132 70V104', '#A3285C', 15) + line(
        'M28 70V104M132 70V104', '#FFA6C2', 8) + solid(box(8, 60, 144, 22, 10), 'rose', rim=5, drop=False)


def tea_table():
    pot = solid(path('M0 0Q22 -10 44 0Q52 26 36 36H8Q-8 26 0 0Z'), 'white', rim=4, ink='#A3285C', drop=False) + line('M46 6Q62 8 46 26', '#A3285C', 9) + line('M46 6Q62 8 46 26', '#FFFFFF', 4) + solid(
        path('M0 20L-18 4L-12 0L4 8Z'), 'white', rim=4, ink='#A3285C', drop=False) + solid(circle(22, -8, 6), 'gold', rim=3, drop=False)
    cup = solid(path('M0 0H26Q26 18 13 18Q0 18 0 0Z'), 'mint', rim=3, drop=False)
    cloth = path('M14 50Q80 66 146 50L150 78Q138 92 126 80Q112 94 100 82Q86 96 72 84Q58 96 46 82Q32 94 24 80Q14 88 10 76Z')
    return (cast(80, 112, 80) + post(80, 110, 50, 15, 'white', False) + solid(oval(80, 108, 34, 10), 'white', rim=4, drop=False) + solid(cloth, 'white', rim=5, ink='#1C7562', drop=False) + solid(
        oval(80, 50, 68, 17), 'mint', rim=5, drop=False) + place(pot, 60, 16, .95) + place(cup, 22, 38) + place(cup, 116, 38) + solid(circle(80, 56, 6), 'biscuit', rim=3, drop=False))


def flower_pot():
    trowel = turn(line('M0 0V30', '#6E3410', 13) + line('M0 0V30', '#EE9F48', 7) + solid(path('M-11 30H11L8 62L0 72L-8 62Z'), 'steel', rim=4, drop=False), 24, 0, 30)
    return (cast(80, 130, 90) + leaves(((56, 62, 20), (104, 62, 20), (80, 52, 24)), 'jade', 2, 8, 5) + lily(80, 46, 34, 'pink') + roses(((52, 56), (108, 58)), 12)
            + solid(path('M38 70H122L110 124Q80 136 50 124Z'), 'coral', rim=5, drop=False) + solid(box(30, 62, 100, 20, 9), 'coral', rim=5, drop=False) + place(trowel, 142, 62))


def sun_bed(front):
    """Somebody naps between the two halves."""
    if front:
        return solid(path('M22 74Q120 104 226 86V104Q120 124 22 94Z'), 'white', rim=5, ink='#1C7562', drop=False) + line('M38 98V126M206 108V130', '#1C7562', 15) + line('M38 98V126M206 108V130', '#FFFFFF', 8)
    return (shade(120, 126, 200) + solid(path('M14 20Q34 8 60 20L74 74Q46 86 24 78Z'), 'mint', rim=5, drop=False) + solid(path('M24 66Q120 44 230 66V88Q120 108 24 82Z'), 'mint', rim=5, drop=False) + line(
        'M80 62V92M120 60V96M160 61V95M198 64V92', '#FFFFFF', 12, .85) + cushion(24, 30, 46, 34, 'rose'))


PICTURES = dict(
    **states('r5_glasshouse', 640, 600, glasshouse), **{f'r5_pond_{i}': (640, 400, pond(i)) for i in range(3)},
    **states('r5_tea_house', 640, 580, tea_house),
    r5_weeds_0=(320, 286, place(weed_heap(0), 0, 50)), r5_weeds_1=(160, 140, weed_heap(1)), r5_hedge_0=(320, 260, wild_hedge(0)), r5_hedge_1=(300, 156, wild_hedge(1)),
    **{f'r5_swing_{i}': (320, 330, swing(i)) for i in range(4)}, **{f'r5_arbour_{i}': (360, 364, arbour(i)) for i in range(4)},
    **{f'r5_statue_{i}': (260, 350, statue(i)) for i in range(4)}, **{f'r5_beds_{i}': (360, 220, flower_beds(i)) for i in range(4)},
    prop_tea_bench=(160, 134, tea_bench()), prop_tea_table=(160, 142, tea_table()), prop_flower_pot=(160, 160, flower_pot()),
    prop_sunbed=(240, 156, sun_bed(False)), prop_sunbed_front=(240, 156, sun_bed(True)),
    r5_hedge_long=(300, 220, box_hedge()), r5_topiary_ball=(200, 244, topiary('ball')), r5_topiary_spiral=(200, 244, topiary('spiral')),
    r5_topiary_bird=(200, 244, topiary('bird')), r5_rose_tree=(200, 262, rose_tree()), r5_rose_bush=(220, 148, rose_bush()),
    r5_lilies=(180, 182, lilies()), r5_lemon_tree=(260, 332, lemon_tree()), r5_candy_tree=(300, 360, candy_tree()), r5_mint_tree=(300, 360, mint_tree()),
    r5_urn=(176, 184, urn()), r5_watering_can=(180, 144, watering_can()), r5_peacock=(150, 180, place(peacock(), 0, 16)),
    r5_lamp_garden=(100, 244, garden_lamp()), r5_iron_fence=(256, 98, iron_fence()), r5_cloche=(120, 126, cloche()))
PICTURES = {name: drawn if isinstance(drawn, Picture) else stand(*drawn) for name, drawn in PICTURES.items()} | dict(
    r5_swan=Picture(170, 124, swan(), pivot=(86, 104)), r5_peacock_fan=Picture(300, 190, peacock_fan(), pivot=(150, 150)),
    r5_butterfly_wing=Picture(70, 70, butterfly_wing(), pivot=(8, 38)))
