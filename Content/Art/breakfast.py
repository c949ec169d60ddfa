"""Things from the breakfast table: honey and its hive, butter on its dish, the waffle iron and its
waffles."""
from debris import DROP
from draw import *

BUTTER = '#FFFBD0', '#FFEE8C', '#FFE46E', '#FFD14A'


def hexagon(x, y, r, soft_corner=6):
    return polygon([(x + r * math.sin(i * math.tau / 6), y - r * math.cos(i * math.tau / 6)) for i in range(6)],
                   soft_corner)


def honey():
    """A piece of comb that fills its cell and runs over."""
    comb = box(18, 22, 220, 212, 46)
    cells = ''
    for row in range(4):
        for i in range(5):
            x, y = 128 + (i - 2 + row % 2 * .5) * 66, 42 + row * 57
            cells += (flat(hexagon(x, y, 31), down(y - 30, y + 30, '#B85400', '#F08A00', '#FFB81C'))
                      + line(f'M{x - 14} {y + 14}L{x} {y + 22}L{x + 14} {y + 14}', '#FFEE8C', 5, .8))
    glaze = path('M14 62Q12 16 60 16H196Q244 16 242 62V120Q242 138 226 138Q210 138 210 120V96Q210 82 196 82'
                 'Q182 82 182 96Q182 112 164 112Q146 112 146 96Q146 82 130 82Q114 82 114 98V140'
                 'Q114 162 94 162Q74 162 74 140V104Q74 90 60 90Q48 90 48 102Q48 116 31 116Q14 116 14 100Z')
    return (shadow(comb) + textured(comb, 'honey', flat(comb, '#FFD95A') + cells, depth=.8, drop=False)
            + solid(glaze, 'honey', rim=4, depth=.6, paint=down(16, 162, '#FFE56A', '#FFB81C', '#FF9F0A'))
            + highlight('M32 62Q32 36 60 34H92', 12) + spark(116, 34, 6) + highlight('M87 122V140', 7, .8))


def coil(y, half):
    ties = ''.join(f'M{128 + half * k:.0f} {y + 12}q{half * k * .1:.0f} 13 0 26' for k in (-.66, -.24, .24, .66))
    straw = down(y, y + 50, '#FFF3B8', '#FFCF5A', '#F0A030')
    return (solid(box(128 - half, y, 2 * half, 50, 25), 'wood', rim=5, drop=False, depth=.5, paint=straw)
            + line(ties, '#B4601C', 5, .55))


def hive():
    """A hive of coiled straw on a board. Honey runs out of its door."""
    coils = ''.join(coil(*each) for each in ((166, 104), (128, 104), (90, 94), (54, 76), (24, 46)))
    door = path('M94 212V178A34 36 0 0 1 162 178V212Z')
    spill = path('M98 196Q128 184 158 196Q160 208 182 210Q198 214 194 226Q190 234 172 232Q164 232 164 238'
                 'Q162 248 150 248Q138 248 138 238Q136 230 124 232Q112 240 100 234'
                 'Q64 236 62 222Q64 210 82 209Q96 208 98 196Z')
    return (shadow(oval(128, 140, 100, 104)) + solid(box(12, 208, 232, 26, 12), 'pine', rim=6) + coils
            + outline(door, '#6E3410', 6) + flat(door, down(142, 212, '#3A1410', '#8A3B22'))
            + solid(spill, 'honey', rim=4, drop=False) + highlight('M78 219H98', 6)
            + highlight('M98 44Q102 35 116 34', 8))


def bee():
    body = oval(64, 78, 42, 32)
    wings = turn(oval(50, 36, 16, 24), -22, 50, 36) + turn(oval(76, 34, 16, 24), 18, 76, 34)
    return (solid(wings, 'white', rim=4, drop=False)
            + solid(body, 'yellow', ink='#5E2418', rim=5, ball=True, drop=False)
            + clip(body, line('M64 44Q74 78 64 112M88 44Q98 78 88 112', '#5E2418', 12))
            + flat(circle(40, 73, 6), '#2A0F2B') + spark(38, 71, 2) + line('M32 87Q39 93 46 88', '#5E2418', 4))


def drop(family):
    shape, shine = DROP
    return solid(shape, family, rim=5, drop=False) + highlight(shine, 10)


def pat(x, y, w, h):
    """A thick slice of butter, stamped with a flower."""
    cx, cy = x + w / 2, y + (h - 24) / 2
    flower = ''.join(circle(round(cx + 19 * math.sin(a)), round(cy - 19 * math.cos(a)), 12)
                     for a in (i * math.tau / 5 for i in range(5)))
    return (solid(box(x, y, w, h, 20), 'yellow', rim=5, depth=.5, paint=down(y, y + h, '#FFD84E', '#F7B81E'))
            + solid(box(x, y, w, h - 24, 20), 'flame', rim=0, drop=False, depth=.2, paint=down(y, y + h, *BUTTER))
            + place(flat(flower, '#FFFDE8'), 0, 3) + flat(flower, '#F5BE2C') + flat(circle(cx, cy, 9), '#FFF6B0'))


def butter(layers, upright):
    """Four slices on a long dish. They go from the far end and leave a smear."""
    w, h = (256, 512) if upright else (512, 256)
    places = [(48, 40 + 103 * i, 160, 118) if upright else (52 + 104 * i, 44, 96, 158) for i in range(4)]
    dish = (solid(box(16, 18, w - 32, h - 42, 56), 'sky', depth=.8)
            + flat(box(32, 32, w - 64, h - 76, 42), down(32, h - 44, '#A9CDF2', '#EFF8FF', '#FFFFFF')))
    smears = ''.join(flat(oval(x + a / 2, y + b * .55, a * .3, b * .2)
                          + circle(x + a * .74, y + b * .3, 7), '#FFE46E', .8)
                     for x, y, a, b in places[layers:])
    x, y, *_ = places[0]
    return (dish + smears + ''.join(pat(*at) for at in places[:layers])
            + place(highlight('M13 44V26Q13 13 28 12', 8), x, y))


def butter_goal():
    """A short stick with one slice cut off."""
    return (solid(box(12, 150, 232, 78, 39), 'sky') + flat(box(28, 160, 200, 48, 24), '#EFF8FF')
            + pat(36, 62, 122, 134) + turn(pat(152, 70, 74, 126), 10, 190, 196)
            + highlight('M50 106V90Q50 76 66 75', 8))


def waffle():
    """A waffle with a dab of cream and a berry."""
    pockets = ''.join(flat(box(x, y + 3, 42, 42, 10), '#FFE6A8')
                      + flat(box(x, y, 42, 41, 10), down(y, y + 42, '#8A4510', '#C9731F', '#E2933A'))
                      for x in (49, 107, 165) for y in (45, 101, 157))
    return (biscuit(box(28, 26, 200, 200, 38), depth=.7) + pockets
            + solid(fluff(128, 124, 34, 30, 7, .5), 'cream', rim=4, depth=.2)
            + solid(circle(128, 116, 20), 'red', rim=4, drop=False, ball=True)
            + spark(121, 109, 5) + highlight('M38 78V62Q38 38 62 35', 8))


def waffle_rail():
    """Carries one waffle, and reaches to the one before it. The game turns it, so it has no light
    side."""
    rods = 'M14 30H270M14 98H270'
    return line(rods, '#3B5288', 26) + line(rods, '#A9C4EA', 16) + line(rods, '#FFFFFF', 6)


def iron_bottom():
    batter = drips(44, 212, 132, 158, [8, 0, 14, 2, 10])
    return (solid(box(44, 218, 44, 22, 10) + box(168, 218, 44, 22, 10), 'navy', rim=5)
            + flat(box(30, 70, 196, 100, 26), down(70, 170, '#5E2418', '#FF8A14', '#FFE56A'))
            + solid(path('M18 160H238V186Q238 226 196 226H60Q18 226 18 186Z'), 'rust')
            + metal(box(12, 146, 232, 24, 12), rim=5, drop=False) + biscuit(batter, rim=4, drop=False)
            + ''.join(solid(circle(x, 202, 10), family, rim=4, drop=False)
                      for x, family in ((98, 'gold'), (128, 'gold'), (158, 'green'))))


def iron_top():
    grid = line('M112 66V106M144 66V106M98 76H158M98 96H158', '#A65A1C', 6)
    handle = 'M88 44V30Q88 20 100 20H156Q168 20 168 30V44'
    return (line(handle, '#3B5288', 24) + line(handle, '#F2F9FF', 12)
            + solid(path('M18 126V108Q18 38 96 38H160Q238 38 238 108V126Z'), 'rust', drop=False, ball=True)
            + metal(box(12, 116, 232, 24, 12), rim=5, drop=False) + biscuit(box(90, 60, 76, 50, 14), rim=4, drop=False)
            + grid
            + highlight('M38 94Q42 64 70 56', 11))


def waffle_crumb():
    return (biscuit(polygon([(18, 26), (104, 18), (112, 70), (84, 80), (78, 108), (22, 104)], 14), rim=5, drop=False)
            + flat(box(32, 36, 26, 24, 6) + box(70, 33, 26, 24, 6) + box(34, 70, 26, 22, 6), '#B4601C'))


PICTURES = dict(
    honey=(256, 256, inset(honey(), .98)),
    hive=(256, 256, inset(hive(), .97)),
    hive_bee=(128, 128, bee()),
    **{f'drop_{family}': (128, 128, drop(family)) for family in ('honey', 'chocolate')},
    **{f'butter_{layers}': (512, 256, butter(layers, False)) for layers in range(1, 5)},
    # On their side, because the piece turns them a quarter to the right.
    **{f'butter_upright_{layers}': (512, 256, turn(butter(layers, True), -90)) for layers in range(1, 5)},
    butter=(256, 256, butter_goal()),
    butter_pat=(128, 128, pat(18, 10, 92, 98)),
    waffle=(256, 256, waffle()),
    waffle_rail=Picture(284, 128, waffle_rail(), pivot=(200, 64)),
    waffle_iron_bottom=(256, 256, iron_bottom()),
    waffle_iron_top=(256, 256, iron_top()),
    waffle_crumb=(128, 128, waffle_crumb()),
)
