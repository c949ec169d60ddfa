"""Plants and small things of the whole village, and moving ones."""
from buildings import *
from solids import *


def fence_(width, count, family='white', ink='#6B8FC9'):
    """A flat picket fence, 96 high."""
    step = width / count
    pales = ''.join(
        solid(path(f'M{x:.0f} 96V30L{x + 12:.0f} 14L{x + 24:.0f} 30V96Z'), family, rim=4, ink=ink, drop=False, depth=.4)
        for x in (step * (i + .5) - 12 for i in range(count)))
    return solid(box(0, 40, width, 13, 6) + box(0, 68, width, 13, 6), family, rim=4, ink=ink, drop=False,
                 depth=.4) + pales


def fence_front():
    return soft(path('M20 104L210 146L238 138L50 96Z'), MEADOW_SHADE, .4, 5) + along_front(
        fence_(200, 5), 200, 100, 18, 104)


def fence_side():
    return soft(path('M20 186L196 92L236 98L60 194Z'), MEADOW_SHADE, .4, 5) + along_side(
        fence_(200, 5), 200, 100, 18, 186)


def crate(corner, width, depth, height):
    slats = ''.join(line(f'M0 {height * t:.0f}H{width}', '#8A4A16', 4, .7) for t in (.33, .67))
    return block(corner, width, depth, height, 'wood', slats, slats,
                 flat(box(6, 6, width - 12, depth - 12, 4), '#7A3E14'))


def apples(spots, r=12):
    return ''.join(
        solid(circle(x, y, r), 'red', rim=3.5, drop=False) + spark(x - r * .3, y - r * .35, r * .26) for x, y in spots)


def apple_crate():
    return cast(100, 130, 70) + crate((112, 140), 84, 60, 44) + apples(
        ((66, 74), (92, 66), (118, 66), (56, 84), (82, 80), (106, 84), (74, 92), (98, 96)))


def basket(x, y, r=34):
    """Woven, its foot at x, y."""
    weave = ''.join(
        line(f'M{x - r - 4} {y - h}A{r} {r * .36:.0f} 0 0 0 {x + r + 4} {y - h}', '#A65A1C', 5, .75)
        for h in range(4, int(r * 1.2), 12))
    return drum(x, y, r, r * 1.2, 'biscuit', r * .82, '#6E3410', weave)


def milk_cans():
    can = lambda x, y: drum(x, y, 24, 54, 'steel', 26, tilt=.3) + drum(x, y - 56, 15, 18, 'steel', 22, tilt=.3) + drum(
        x, y - 74, 18, 7, 'sky', 18, tilt=.3)
    return cast(80, 112, 70) + can(56, 100) + can(102, 116)


def sack(x, y, size=1, mark=''):
    shape = path('M-30 0Q-44 -50 -20 -66Q-30 -84 -12 -86H14Q30 -84 20 -66Q44 -50 30 0Q0 10 -30 0Z')
    return place(
        solid(shape, 'cream', rim=5, drop=False) + line('M-18 -66Q0 -58 18 -66', '#D9822B', 6) + mark, x, y, size)


def flour_sacks():
    wheat = line('M0 -12V-44M0 -20l-10 -9M0 -20l10 -9M0 -32l-10 -9M0 -32l10 -9', '#E08A1E', 5)
    return cast(96, 122, 80) + sack(64, 108, 1.05, wheat) + sack(124, 112, .95, wheat) + sack(94, 126, .9, wheat)


def barrel(x=70, y=128):
    return cast(x, y, 56) + solid(
        path(f'M{x - 34} {y - 78}Q{x - 46} {y - 38} {x - 34} {y}A34 12 0 0 0 {x + 34} {y}Q{x + 46} '
             f'{y - 38} {x + 34} {y - 78}Z'), 'wood', rim=5, drop=False, paint=linear([(0, '#EE9F48'), (.25, '#FFD08A'),
                                                                                       (.6, '#EE9F48'), (1, '#B4601C')],
                                                                                      (x - 42, 0), (x + 42, 0))
    ) + line(f'M{x - 37} {y - 60}A37 13 0 0 0 {x + 37} {y - 60}M{x - 37} {y - 18}A37 13 0 0 0 {x + 37} {y - 18}',
             '#5468B8', 7) + (outline(oval(x, y - 78, 34, 12), '#6E3410', 4) + flat(oval(x, y - 78, 33, 11), '#35B4F6'))


def wheelbarrow():
    tray = path('M50 74H166L146 122H74Z')
    blooms = ''.join(
        flower(x, y, 11, c) for x, y, c in ((70, 62, '#FF7DB4'), (96, 52, '#FFFFFF'), (122, 56, '#FFD84A'),
                                            (148, 64, '#FF7DB4'), (108, 70, '#C79BFF')))
    wheel = solid(circle(58, 134, 22), 'wood', rim=5, drop=False) + flat(circle(58, 134, 9), '#FFD08A')
    return (cast(110, 150, 90) + line('M60 130L150 112L216 94', '#6E3410', 18)
            + line('M60 130L150 112L216 94', '#EE9F48', 9) + line('M144 118L150 152', '#6E3410', 16)
            + line('M144 118L150 152', '#EE9F48', 8) + leaves(
                ((76, 70, 20), (108, 62, 24),
                 (142, 70, 20)), 'green', 3, 9, 5) + blooms + solid(tray, 'sky', rim=6, drop=False) + wheel)


def log_pile():
    log = lambda x, y: solid(circle(x, y, 20), 'wood', rim=5, drop=False) + flat(circle(x, y, 13), '#FFDFA8') + line(
        f'M{x - 5} {y}a5 5 0 1 1 5 5', '#C26A22', 3.5)
    return cast(100, 120, 90) + ''.join(
        line(f'M{x} {y}l26 -14', '#6E3410', 48) + line(f'M{x} {y}l26 -14', '#C26A22', 38) + log(x, y)
        for x, y in ((48, 98), (90, 106), (132, 114), (70, 70), (112, 78), (92, 42)))


def stump():
    return cast(74, 96, 60) + drum(70, 96, 34, 40, 'wood', 44, tilt=.36) + line(
        'M56 56a15 6 0 1 1 14 6M46 56a26 10 0 0 1 20 -10', '#C26A22', 4) + line('M48 72V92M86 70V96', '#8A4516', 4,
                                                                                .6) + (toadstool(112, 108, .55))


def toadstool(x, y, size=1):
    cap = path('M-40 -44Q-38 -90 0 -92Q38 -90 40 -44Q0 -30 -40 -44Z')
    return place(
        solid(path('M-13 -46H13L18 0Q0 8 -18 0Z'), 'cream', rim=5, drop=False) + solid(cap, 'red', rim=6, drop=False)
        + flat(oval(-14, -68, 9, 7) + oval(14, -56, 8, 6) + oval(12, -80, 6, 5), '#FFFFFF'), x, y, size)


def toadstools():
    return cast(70, 104, 60) + toadstool(52, 96, .9) + toadstool(98, 106, .6) + blades(26, 106, .6, 3)


def rock(x, y, r, family='stone'):
    shape = polygon([(x - r, y), (x - r * .8, y - r * .7), (x - r * .2, y - r), (x + r * .55, y - r * .8),
                     (x + r, y - r * .2), (x + r * .8, y + r * .15), (x, y + r * .25)], r * .5)
    return solid(shape, family, rim=5, drop=False) + highlight(
        f'M{x - r * .6:.0f} {y - r * .45:.0f}Q{x - r * .45:.0f} {y - r * .7:.0f} {x - r * .15:.0f} {y - r * .76:.0f}',
        r * .12)


def rocks():
    return cast(100, 100, 90) + rock(64, 92, 40) + rock(118, 104, 30) + rock(158, 106, 16) + blades(22, 112, .6, 2)


def clover():
    rnd, out = random.Random(3), ''
    for x, y in sorted(((rnd.uniform(30, 190), rnd.uniform(40, 92)) for _ in range(22)), key=lambda p: p[1]):
        leaf = ''.join(circle(x + 8 * math.cos(a), y + 6 * math.sin(a), 7.5) for a in (.5, 2.6, 4.7))
        out += outline(leaf, '#0A5A33', 3) + flat(leaf, rnd.choice(('#33CF4F', '#57D85C', '#1FB04A')))
    balls = ''.join(
        solid(fluff(x, y, 9, 9, 8, .4), 'pink' if i % 2 else 'white', rim=3, drop=False)
        for i, (x, y) in enumerate(((62, 40), (112, 34), (156, 48), (90, 64), (176, 72))))
    return out + balls


def tall_flowers(kind, count=7, width=200, seed=2):
    """A drift of one kind, far ones first."""
    rnd = random.Random(seed)
    spots = sorted(((24 + (width - 48) * i / (count - 1), rnd.uniform(84, 122)) for i in range(count)),
                   key=lambda p: p[1])
    return ''.join(
        blades(round(x), round(y), .5, i) + kind(round(x), round(y), rnd.uniform(.85, 1.15))
        for i, (x, y) in enumerate(spots))


def poppy(x, y, size=1):
    head = circle(x - 8, y - 52, 11) + circle(x + 8, y - 52, 11) + circle(x, y - 60, 12) + circle(x, y - 46, 11)
    return line(f'M{x} {y}q4 -24 0 -48', '#0A5A33', 6) + outline(head, '#9C0738', 3) + flat(head, '#FF3B3F') + flat(
        circle(x, y - 53, 6), '#3A1410')


def lavender(x, y, size=1):
    bells = ''.join(outline(circle(x + (-5, 5)[i % 2], y - 30 - i * 8, 6), '#471089', 2.5) for i in range(6)) + ''.join(
        flat(circle(x + (-5, 5)[i % 2], y - 30 - i * 8, 6), ('#A97BFF', '#C79BFF')[i % 2]) for i in range(6))
    return line(f'M{x} {y}V{y - 40}', '#0A5A33', 6) + bells


def daisies(colours, seed=1):
    """A handful of daisies in the grass."""
    rnd, out = random.Random(seed), ''
    for i, (x, y) in enumerate(((26, 56), (62, 44), (92, 64), (50, 76), (118, 50))):
        out += line(f'M{x} {y}v{rnd.randint(12, 18)}', '#2FA44E', 5) + flower(x, y, rnd.uniform(7.5, 9.5),
                                                                              colours[i % len(colours)])
    return out + blades(78, 92, .42, seed)


def rose_bush(family='red'):
    spots = ((60, 100, 34), (200, 100, 34), (96, 74, 40), (166, 74, 42), (130, 96, 42))
    return cast(136, 124, 100) + leaves(spots, 'green', 4, 11) + ''.join(
        rose(x, y, 14, family)
        for x, y in ((56, 88), (94, 56), (132, 74), (172, 52), (208, 90), (112, 108), (164, 104)))


def rose(x, y, r, family):
    """A rose of rolled petals."""
    rim, deep, base, light, _ = FAMILY[family]
    return (outline(circle(x, y, r), rim, 3.5) + flat(circle(x, y, r), base)
            + flat(circle(x - r * .15, y - r * .2, r * .66), light)
            + flat(circle(x + r * .05, y - r * .05, r * .5), deep)
            + line(f'M{x - r * .2:.0f} {y - r * .1:.0f}q{r * .3:.0f} {-r * .35:.0f} {r * .45:.0f} 0', light, 3.5))


def topiary():
    """A ball tree in a pot."""
    return cast(80, 200, 56) + solid(box(72, 110, 16, 60, 6), 'wood', rim=4, drop=False) + drum(
        80, 200, 34, 44, 'rust', 25, '#6E3410') + leaves([(80, 76, 50)], 'lime', 5, 11) + ''.join(
            flower(x, y, 7) for x, y in ((56, 56), (92, 46), (76, 88), (110, 78)))


def bird_bath():
    return cast(84, 140, 60) + drum(80, 140, 20, 60, 'stone', 30) + drum(80, 78, 48, 14, 'stone', 24, '#62C6FF') + bird(
        104, 50, 'red', .8)


def bird(x, y, family='sky', size=1):
    body = path('M-30 0Q-30 -30 0 -32Q26 -32 28 -10Q28 14 0 16Q-16 16 -26 10L-48 2Z')
    return place(
        solid(body, family, rim=4, drop=False) + flat(path('M26 -14L42 -8L26 -2Z'), '#FF9A12')
        + flat(circle(12, -14, 4.5), '#2A0F2B') + flat(path('M-20 -8Q0 -16 8 0Q-6 10 -20 -8Z'), FAMILY[family][1]), x,
        y, size)


def hen():
    body = path('M26 64Q18 40 32 30Q46 56 72 46Q70 20 90 18Q110 20 108 46Q110 92 70 94Q36 92 26 64Z')
    return (cast(70, 104, 40) + line('M60 90V106M78 90V106', '#F26200', 6)
            + solid(body, 'white', rim=5, drop=False, ink='#8A5A3A')
            + flat(circle(84, 16, 6) + circle(93, 12, 7) + circle(102, 17, 6), '#FF3355')
            + flat(path('M107 34L124 40L107 46Z'), '#FF9A12') + flat(circle(98, 33, 4), '#2A0F2B')
            + line('M46 62Q60 78 78 66', '#D9A06A', 5))


def butterfly(family):
    wing = path('M0 0Q-8 -34 -32 -30Q-48 -22 -38 -4Q-48 12 -34 22Q-14 26 0 4Z')
    wings = f'{wing}<g transform="scale(-1 1)">{wing}</g>'
    return place(
        outline(wings, FAMILY[family][0], 3) + flat(wings, FAMILY[family][2])
        + flat(circle(-25, -14, 6) + circle(25, -14, 6) + circle(-22, 10, 5) + circle(22, 10, 5), '#FFFFFF', .8)
        + line('M0 -16V14M0 -16l-8 -12M0 -16l8 -12', '#3A1410', 6), 52, 40)


def flag(family, emblem=''):
    """A flag that sways about its upper left corner, where the pole is."""
    cloth = path('M8 12Q44 -2 78 12Q108 22 140 12L128 44L140 78Q108 88 78 76Q44 62 8 78Z')
    return solid(cloth, family, rim=5, drop=False) + highlight('M22 26Q44 18 62 24', 7) + emblem


def flagpole():
    return cast(40, 300, 40) + solid(box(33, 24, 12, 276, 6), 'white', rim=4, drop=False) + solid(
        circle(39, 18, 11), 'gold', rim=4, ball=True, drop=False) + drum(39, 302, 24, 12, 'stone')


def smoke_puff():
    return f'<g opacity=".88">{flat(fluff(40, 40, 22, 20, 8, .5), radial([(0, "#FFFFFF"), (1, "#D4EDF8")], (34, 30), 42))}</g>'


def dust_puff():
    """One ball of a cloud that hides a whole house, so its middle is opaque. The game gives it its
    rim."""
    cloud = fluff(120, 120, 80, 74, 8, .56)
    return flat(cloud, '#EFD2A6') + clip(cloud, soft(place(cloud, -14, -20, 1.02), '#FFF4E0', 1, 7)
                                         + soft(oval(96, 84, 62, 52), '#FFFFFF', 1, 14))


def wash(kind):
    """One piece of washing on the line, hung from the middle of its upper edge."""
    shapes = dict(shirt=('sky', 'M16 10H28Q40 20 52 10H64L78 34L62 44V86H18V44L2 34Z'),
                  towel=('pink', 'M14 10H66V92H14Z'), trousers=('purple', 'M16 10H64L68 92H46L40 44L34 92H12Z'))
    family, d = shapes[kind]
    return solid(path(d), family, rim=4, drop=False) + flat(circle(24, 12, 4) + circle(56, 12, 4), '#8A4A16')


def washing_line():
    pole = lambda x, y: solid(box(x - 6, y - 150, 12, 150, 5), 'wood', rim=4, drop=False) + line(
        f'M{x - 24} {y - 136}H{x + 24}', '#6E3410', 13) + line(f'M{x - 24} {y - 136}H{x + 24}', '#EE9F48', 7)
    return cast(40, 180, 30) + cast(300, 200, 30) + pole(36, 176) + pole(296, 200) + line(
        'M36 40Q160 76 296 64', '#14307E', 6) + line('M36 40Q160 76 296 64', '#FFFFFF', 3)


def hand_cart():
    """A cart with cabbages and carrots."""
    wheel = lambda x, y: solid(circle(x, y, 30), 'wood', rim=6, drop=False) + flat(circle(x, y, 19), '#7A3E14') + line(
        f'M{x - 20} {y}H{x + 20}M{x} {y - 20}V{y + 20}', '#FFD08A', 7) + flat(circle(x, y, 8), '#FFC421')
    load = ''.join(
        solid(fluff(x, y, 20, 17, 8, .4), c, rim=4, drop=False)
        for x, y, c in ((90, 60, 'lime'), (130, 56, 'pine'), (168, 66, 'lime'), (112, 76, 'lime'), (150, 82, 'pine')))
    return (cast(130, 158, 110) + line('M196 120L262 132', '#6E3410', 16) + line('M196 120L262 132', '#EE9F48', 8)
            + wheel(150, 124) + block(
                (190, 140), 130, 60, 46, 'red', top=flat(box(0, 0, 200, 90, 0), '#7A3E14')) + load + wheel(92, 140))


def small(width, height, picture, foot=30):
    return stands(width, height, picture, foot)


PICTURES = dict(
    fence_front=small(240, 166, fence_front(), 40),
    fence_side=small(240, 220, fence_side(), 80),
    apple_crate=small(200, 170, apple_crate()),
    milk_cans=small(180, 150, milk_cans()),
    flour_sacks=small(200, 160, flour_sacks()),
    barrel=small(140, 160, barrel()),
    wheelbarrow=small(240, 180, wheelbarrow()),
    log_pile=small(220, 160, log_pile()),
    stump=small(160, 130, stump()),
    toadstools=small(150, 136, toadstools()),
    rocks=small(210, 140, rocks()),
    clover=small(220, 110, clover(), 40),
    poppies=small(200, 140, tall_flowers(poppy)),
    lavender=small(200, 140, tall_flowers(lavender, 9, seed=5)),
    daisies=small(140, 110, daisies(('#FFFFFF', '#FFFFFF', '#FFD84A'))),
    primroses=small(140, 110, daisies(('#FF8FC0', '#FFFFFF', '#C79BFF'), 4)),
    tuft=small(90, 70, blades(44, 44, .62, 8)),
    rose_bush=small(270, 158, rose_bush()),
    rose_bush_pink=small(270, 158, rose_bush('pink')),
    topiary=small(160, 230, topiary()),
    bird_bath=small(160, 172, bird_bath()),
    hen=small(140, 134, hen()),
    washing_line=small(340, 230, washing_line()),
    wash_shirt=Picture(80, 100, wash('shirt'), pivot=(40, 10)),
    wash_towel=Picture(80, 100, wash('towel'), pivot=(40, 10)),
    wash_trousers=Picture(80, 100, wash('trousers'), pivot=(40, 10)),
    hand_cart=small(280, 190, hand_cart()),
    flagpole=small(80, 330, flagpole()),
    flag_red=Picture(150, 92, flag('red'), pivot=(8, 12)),
    flag_blue=Picture(150, 92, flag('sky'), pivot=(8, 12)),
    butterfly_orange=Picture(104, 80, butterfly('orange')),
    butterfly_pink=Picture(104, 80, butterfly('pink')),
    smoke_puff=Picture(80, 80, smoke_puff()),
    dust_puff=Picture(240, 240, dust_puff()),
)
