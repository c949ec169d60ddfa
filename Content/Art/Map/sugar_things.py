"""Plants and things in the sugar gardens: roses, sugar lilies, clipped trees, white iron, and the
props."""
from draw import *
from island import *
from world import cast, spot

ROSES = '#FF7DA8', '#FFFFFF', '#FFB3CC'


# ---------- what grows ----------
def roses(spots, r=9, colours=ROSES):
    """Full heads: three rings, one in the other."""
    return ''.join(
        outline(circle(x, y, r), '#A3285C', 2.5) + flat(circle(x, y, r), colours[i % len(colours)])
        + line(f'M{x - r * .5:.1f} {y}A{r * .5:.1f} {r * .5:.1f} 0 1 1 {x + r * .2:.1f} {y + r * .4:.1f}', '#D9447E',
               max(2.5, r * .24), .6) for i, (x, y) in enumerate(spots))


def lily(x, y, r, family='rose', stalk=0):
    """A sugar lily: petals like a crown, a golden heart, grains of sugar."""
    ink, deep, base, light, _ = FAMILY[family]
    petal = lambda a, k: turn(
        path(f'M0 0Q{-r * .42:.1f} {-r * .5 * k:.1f} 0 {-r * k:.1f}Q{r * .42:.1f} {-r * .5 * k:.1f} 0 0Z'), a, 0, 0)
    paint = lambda a: f'<g fill="{linear([(0, "#FFFFFF"), (.5, light), (1, base)], (0, -r), (0, 0))}">{petal(a, 1)}</g>'
    stem = line(f'M0 0Q6 {stalk * .5:.0f} 0 {stalk}', '#0E7A5A', 10) + line(f'M0 0Q6 {stalk * .5:.0f} 0 {stalk}',
                                                                            '#5FD08E', 5) if stalk else ''
    return place(
        stem + ''.join(outline(petal(a, 1), ink, 3) + paint(a)
                       for a in (-84, 84, -56, 56, -28, 28, 0)) + flat(oval(0, -r * .16, r * .3, r * .2), '#FFD84A')
        + ''.join(spark(dx * r, dy * r, max(1.8, r * .07)) for dx, dy in ((-.5, -.5), (.5, -.6), (0, -.78))), x, y)


def box_hedge(length=240, cut=True):
    """A clipped hedge along the houses' fronts."""
    corner, deep_, high = (250, 190), 56, 78
    at = lambda x, y, z: spot(corner, x, y, z)
    rnd = random.Random(length)
    dot = lambda w, h, light: flat(box(0, 0, w, h, 0), tone('jade', light - .14)) + ''.join(
        flat(oval(rnd.uniform(0, w), rnd.uniform(0, h), 8, 5), tone('jade', light + rnd.uniform(-.12, .16)))
        for _ in range(int(w * h / 60)))
    hedge = block(corner, length, deep_, high, 'jade', dot(length, high, .6), dot(deep_, high, .42),
                  dot(length, deep_, .86), rim=6)
    return ground_shade(corner, length, deep_, 50) + hedge + roses([at(x, 10, high + 2)
                                                                    for x in range(20, length, 46)], 9)


def topiary(kind):
    """A clipped tree in a white tub: a ball, a spiral or a bird."""
    tub = solid(path('M66 172H134L126 214Q100 224 74 214Z'), 'white', rim=5, ink='#1C7562', drop=False) + solid(
        box(58, 162, 84, 18, 8), 'white', rim=5, ink='#1C7562', drop=False)
    clipped = lambda clumps, seed=1: leaves(clumps, 'jade', seed, 7, 5)
    if kind == 'ball':
        top = post(100, 168, 60, 12, 'wood', False) + clipped(((100, 72, 50), ))
    elif kind == 'spiral':
        top = clipped(
            ((100, 140, 40), (84, 116, 33), (114, 98, 30), (92, 76, 26), (108, 56, 21),
             (98, 36, 16))) + line('M62 134Q100 160 138 118M74 92Q104 112 130 78M82 56Q104 68 120 44', '#1C7562', 5, .5)
    else:
        top = clipped(
            ((100, 136, 38), (66, 120, 26), (48, 100, 18), (124, 104, 18), (132, 80, 16), (128, 56, 18))) + solid(
                path('M142 50L164 58L142 66Z'), 'gold', rim=3, drop=False) + flat(circle(132, 52, 4), '#14267A')
    return shade(100, 212, 100) + tub + top


def rose_tree():
    """A head of roses on a thin stem, tied with a bow."""
    heads = [(78, 74), (112, 58), (140, 82), (94, 104), (126, 112), (64, 100), (104, 82)]
    bow = solid(path('M100 172Q74 156 72 172Q74 190 100 176Q126 190 128 172Q126 156 100 172Z'), 'rose', rim=4,
                drop=False)
    return cast(100, 232, 70) + post(100, 232, 130, 13, 'wood', False) + leaves(
        ((72, 96, 32), (130, 98, 32), (100, 70, 36), (100, 108, 32)), 'pine', 4, 9) + roses(heads, 13) + bow


def rose_bush():
    return shade(110, 118, 170) + leaves(
        ((52, 92, 32), (168, 94, 30), (84, 70, 36), (136, 72, 36), (110, 98, 34)), 'pine', 6, 10) + roses(
            ((50, 80), (82, 52), (120, 64), (156, 58), (176, 90), (98, 94), (136, 100), (66, 108)), 13)


def lilies():
    """Sugar lilies, waist high."""
    leaf = lambda a, n: frond(90, 150, a, n, 22, .1, 'jade')
    return (cast(90, 152, 80) + leaf(-150, 70) + leaf(-30, 70) + leaf(-116, 80) + leaf(-64, 80)
            + lily(54, 76, 40, 'rose', 74) + lily(128, 70, 38, 'white', 80) + lily(90, 48, 44, 'pink', 100))


def lemon_tree():
    tub = solid(path('M88 250H172L162 304Q130 316 98 304Z'), 'rose', rim=5, drop=False) + solid(
        box(80, 240, 100, 20, 9), 'rose', rim=5, drop=False)
    lemons = ''.join(
        solid(
            path(
                f'M{x - 15} {y}Q{x - 12} {y - 12} {x} {y - 12}Q{x + 12} {y - 12} {x + 16} {y}Q{x + 12} {y + 12} {x} {y + 12}Q{x - 12} {y + 12} {x - 15} {y}Z'
            ), 'yellow', rim=4, drop=False) + spark(x - 5, y - 4, 3)
        for x, y in ((82, 118), (132, 92), (176, 126), (106, 168), (156, 172)))
    return shade(130, 302, 130) + tub + post(130, 244, 70, 18, 'wood', False) + leaves(
        ((80, 148, 44), (180, 148, 44), (104, 102, 42), (158, 102, 42), (130, 150, 46)), 'green', 5, 11) + lemons


def candy_tree():
    """A tree with blossom of spun sugar."""
    return cast(150, 330, 120) + post(150, 330, 170, 24, 'white', False) + clip(
        box(134, 150, 34, 190, 0), line(''.join(f'M130 {y}L172 {y - 22}'
                                                for y in range(190, 360, 38)), '#FF8FB4', 13)) + leaves(
                                                    ((80, 150, 46), (220, 152, 46), (116, 108, 50), (186, 108, 50),
                                                     (150, 76, 44), (150, 150, 52)), 'rose', 11, 13)


def mint_tree():
    return cast(150, 330, 110) + post(150, 330, 150, 24, 'wood', False) + leaves(
        ((98, 200, 46), (202, 200, 46), (112, 140, 46), (190, 140, 46), (150, 88, 44), (150, 190, 50),
         (150, 44, 28)), 'jade', 12, 12)


# ---------- small things ----------
def urn():
    bowl = path('M36 72Q40 118 72 126V140H60L52 156H124L116 140H104V126Q136 118 140 72Z')
    return (cast(88, 154, 80) + leaves(((54, 58, 24), (122, 58, 24), (88, 44, 28)), 'pine', 3, 9, 5) + roses(
        ((50, 52), (76, 30), (104, 34), (128, 54), (88, 56)), 12) + solid(bowl, 'stone', rim=5, drop=False)
            + solid(box(28, 62, 120, 18, 9), 'stone', rim=5, drop=False) + line('M60 96Q88 110 116 96', '#A3B2D2', 6))


def watering_can():
    can = path('M44 52H112L118 112Q80 124 38 112Z')
    return (cast(84, 114, 80) + line('M54 48Q60 14 92 24Q112 32 106 52', '#04575E', 16)
            + line('M54 48Q60 14 92 24Q112 32 106 52', '#2FD6C6', 8)
            + solid(path('M108 96L146 42L158 50L120 110Z'), 'teal', rim=4, drop=False)
            + solid(path('M138 34L170 56L160 66L132 44Z'), 'gold', rim=4, drop=False)
            + solid(can, 'teal', rim=5, drop=False) + highlight('M54 68L52 92', 8) + roses(((82, 86), ), 12))


def garden_lamp():
    """White iron with a bowl of milk glass."""
    return (cast(50, 214, 46) + post(50, 212, 140, 11, 'white', False)
            + solid(box(30, 202, 40, 15, 7), 'white', rim=4, drop=False)
            + line('M50 96Q30 92 32 76M50 96Q70 92 68 76', '#3E6BB8', 10)
            + line('M50 96Q30 92 32 76M50 96Q70 92 68 76', '#EFF8FF', 5) + glow(50, 44, 62, .8, '#FFE9C0')
            + solid(circle(50, 44, 25), 'cream', rim=5, ball=True, drop=False)
            + solid(box(36, 66, 28, 11, 5), 'gold', rim=4, drop=False)
            + solid(path('M50 6Q60 14 56 22H44Q40 14 50 6Z'), 'gold', rim=3, drop=False))


def iron_fence():
    """Low hoops of white iron between beds."""
    hoops = ''.join(f'M{x} 66V34A20 20 0 0 1 {x + 40} 34V66' for x in range(14, 230, 26))
    return cast(130, 68, 130) + line(hoops, '#3E8F9A', 11) + line(hoops, '#FFFFFF', 6) + line(
        'M8 56H246', '#3E8F9A', 11) + line('M8 56H246', '#FFFFFF', 6)


def cloche():
    """A glass bell over a seedling."""
    return (shade(60, 96, 90) + solid(oval(60, 92, 50, 13), 'chocolate', rim=4, paint='#A8643A', drop=False)
            + frond(60, 92, -120, 36, 16, .1, 'mint') + frond(60, 92, -60, 36, 16, .1, 'mint')
            + lily(60, 60, 20, 'pink')
            + glass(path('M18 92V58Q18 18 60 18Q102 18 102 58V92Q60 108 18 92Z'), '#D8FFF4', .2)
            + solid(circle(60, 14, 8), 'gold', rim=4, drop=False) + highlight('M32 66Q32 42 46 34', 7))


# ---------- animals ----------
def peacock():
    """The peacock's body. Its fan has a picture of its own."""
    return (soft(oval(74, 134, 44, 8), MEADOW_SHADE, .45, 4) + line(
        'M62 112V132M82 112V132M54 132H70M74 132H90', '#F26200', 6) + solid(
            path('M30 40Q30 14 54 14Q78 16 76 44Q74 62 96 72Q118 88 104 106Q84 124 56 116Q36 108 40 78Q42 58 30 40Z'),
            'blue', rim=5, drop=False) + solid(path('M30 32L10 42L32 48Z'), 'gold', rim=3, drop=False)
            + flat(circle(46, 34, 6), '#FFFFFF') + flat(circle(45, 35, 4), '#14267A')
            + line('M52 12L44 -4M58 12V-6M64 13L74 -2', '#0A3EA6', 4)
            + ''.join(spark(x, y, 4) for x, y in ((44, -5), (58, -8), (75, -4)))
            + line('M62 86Q78 94 92 84', '#0C78EE', 6) + highlight('M52 70Q50 84 56 96', 6, .7))


def peacock_fan():
    fan = ''
    for k, r in ((11, 128), (9, 96)):
        for i in range(k):
            a = math.radians(-168 + 156 * i / (k - 1))
            x, y = 150 + r * math.cos(a), 150 + r * math.sin(a)
            fan += line(f'M150 150L{x:.0f} {y:.0f}', '#0A5A33', 9) + line(f'M150 150L{x:.0f} {y:.0f}', '#4FD08A', 5)
            fan += solid(circle(round(x), round(y), 19), 'mint' if k == 11 else 'teal', rim=4, drop=False) + flat(
                circle(round(x), round(y), 11), '#0C78EE') + flat(circle(round(x) - 1,
                                                                         round(y) - 1, 5), '#FFD84A')
    return fan


def butterfly_wing():
    """One wing, with its joint at the left."""
    return solid(path('M8 36Q14 4 44 6Q66 12 52 34Q62 46 48 58Q24 66 8 42Z'), 'pink', rim=3, drop=False) + flat(
        circle(42, 20, 6) + circle(38, 46, 5), '#FFF1A0')


def swan():
    body = path(
        'M28 96Q22 74 44 68Q56 60 44 44Q30 22 50 12Q72 6 76 28Q80 46 70 62Q96 50 128 54L150 44Q150 92 112 104Q60 112 28 96Z'
    )
    return line('M12 104Q80 118 160 100', '#FFFFFF', 6, .8) + solid(body, 'white', rim=4, drop=False) + solid(
        path('M46 24L22 34L46 38Z'), 'orange', rim=3, drop=False) + flat(circle(56, 24, 4.5), '#14267A') + line(
            'M72 84Q96 92 124 74M84 70Q104 76 128 62', '#A9CDF2', 5)


# ---------- props ----------
def tea_bench():
    return cast(80, 104, 110) + solid(box(14, 22, 132, 36, 14), 'rose', rim=5, drop=False) + line(
        'M44 30V50M80 30V50M116 30V50', '#A3285C', 5, .4) + line('M28 70V104M132 70V104', '#A3285C', 15) + line(
            'M28 70V104M132 70V104', '#FFA6C2', 8) + solid(box(8, 60, 144, 22, 10), 'rose', rim=5, drop=False)


def tea_table():
    pot = solid(path('M0 0Q22 -10 44 0Q52 26 36 36H8Q-8 26 0 0Z'), 'white', rim=4, ink='#A3285C', drop=False) + line(
        'M46 6Q62 8 46 26', '#A3285C', 9) + line('M46 6Q62 8 46 26', '#FFFFFF', 4) + solid(
            path('M0 20L-18 4L-12 0L4 8Z'), 'white', rim=4, ink='#A3285C', drop=False) + solid(
                circle(22, -8, 6), 'gold', rim=3, drop=False)
    cup = solid(path('M0 0H26Q26 18 13 18Q0 18 0 0Z'), 'mint', rim=3, drop=False)
    cloth = path(
        'M14 50Q80 66 146 50L150 78Q138 92 126 80Q112 94 100 82Q86 96 72 84Q58 96 46 82Q32 94 24 80Q14 88 10 76Z')
    return (cast(80, 112, 80) + post(80, 110, 50, 15, 'white', False)
            + solid(oval(80, 108, 34, 10), 'white', rim=4, drop=False)
            + solid(cloth, 'white', rim=5, ink='#1C7562', drop=False)
            + solid(oval(80, 50, 68, 17), 'mint', rim=5, drop=False) + place(pot, 60, 16, .95) + place(cup, 22, 38)
            + place(cup, 116, 38) + solid(circle(98, 57, 6), 'biscuit', rim=3, drop=False))


def flower_pot():
    trowel = turn(
        line('M0 0V30', '#6E3410', 13) + line('M0 0V30', '#EE9F48', 7)
        + solid(path('M-11 30H11L8 62L0 72L-8 62Z'), 'steel', rim=4, drop=False), 24, 0, 30)
    return (cast(80, 130, 90) + leaves(
        ((56, 62, 20), (104, 62, 20), (80, 52, 24)), 'jade', 2, 8, 5) + lily(80, 46, 34, 'pink') + roses(
            ((52, 56), (108, 58)), 12) + solid(path('M38 70H122L110 124Q80 136 50 124Z'), 'coral', rim=5, drop=False)
            + solid(box(30, 62, 100, 20, 9), 'coral', rim=5, drop=False) + place(trowel, 142, 62))


def sun_bed(front):
    """One half of the bed. The sleeper lies between the two halves."""
    if front:
        return solid(path('M22 74Q120 104 226 86V104Q120 124 22 94Z'), 'white', rim=5, ink='#1C7562',
                     drop=False) + line('M38 98V126M206 108V130', '#1C7562', 15) + line(
                         'M38 98V126M206 108V130', '#FFFFFF', 8)
    return (shade(120, 126, 200) + solid(path('M14 20Q34 8 60 20L74 74Q46 86 24 78Z'), 'mint', rim=5, drop=False)
            + solid(path('M24 66Q120 44 230 66V88Q120 108 24 82Z'), 'mint', rim=5, drop=False)
            + line('M80 62V92M120 60V96M160 61V95M198 64V92', '#FFFFFF', 12, .85) + cushion(24, 30, 46, 34, 'rose'))


PICTURES = standing(
    r5_hedge_long=(300, 220, box_hedge()), r5_topiary_ball=(200, 244, topiary('ball')),
    r5_topiary_spiral=(200, 244, topiary('spiral')), r5_topiary_bird=(200, 244, topiary('bird')),
    r5_rose_tree=(200, 262, rose_tree()), r5_rose_bush=(220, 148, rose_bush()), r5_lilies=(180, 182, lilies()),
    r5_daisies=(130, 90, blossoms(('#FFFFFF', '#FF9FC2', '#FFFFFF', '#FFC3DC'), 7)),
    r5_lemon_tree=(260, 332, lemon_tree()), r5_candy_tree=(300, 360, candy_tree()),
    r5_mint_tree=(300, 360, mint_tree()), r5_urn=(176, 184, urn()), r5_watering_can=(180, 144, watering_can()),
    r5_peacock=(150, 180, place(peacock(), 0, 16)), r5_lamp_garden=(100, 244, garden_lamp()),
    r5_iron_fence=(256, 98, iron_fence()), r5_cloche=(120, 126, cloche()),
    prop_tea_table=(300, 150, place(tea_bench(), 136, 14) + place(tea_table(), 0, 8)), prop_flower_pot=(160, 160, flower_pot()),
    prop_sunbed=(240, 156, sun_bed(False) + sun_bed(True)), prop_sunbed_front=(240, 156, sun_bed(True))) | dict(
        r5_swan=Picture(170, 124, swan(), pivot=(86, 104)),
        r5_peacock_fan=Picture(300, 190, peacock_fan(), pivot=(150, 150)),
        r5_butterfly_wing=Picture(70, 70, butterfly_wing(), pivot=(8, 38)))
