"""Plants and small things at the harbour: palms, shells, ropes, buoys, boats, and the props
there."""
from draw import *
from island import *
from world import cast, flower, spot


# ---------- plants ----------
def palm(bend, height, seed=1, nuts=True):
    """A leaning trunk with rings and a fountain of fat leaves."""
    rnd = random.Random(seed)
    foot, crown = (150, 330), (150 + bend, 330 - height)
    line_ = [foot, (150 + bend * .22, 330 - height * .45), crown]
    trunk = tube(line_, [36, 28, 22])
    rings = ''.join(
        line(f'M{x - 18:.0f} {y - 2:.0f}Q{x:.0f} {y + 8:.0f} {x + 18:.0f} {y - 4:.0f}', '#8A4516', 4, .45)
        for x, y in curve(line_, 6)[1:-1])
    x, y = crown
    leaf = lambda a, k, family: frond(x, y, a + rnd.uniform(-5, 5), 128 * k, 32, .3 + .62 * abs(
        math.cos(math.radians(a))), family)
    back = ''.join(leaf(a, .95, 'pine') for a in (-128, -62, -168, -14, 168, 10))
    front = ''.join(leaf(a, 1, 'green') for a in (-98, -44, -144, -24, -160))
    coconuts = ''.join(
        solid(circle(round(x + dx), round(y + dy), 13), 'sock', rim=4, ball=True, drop=False)
        + spark(x + dx - 4, y + dy - 5, 3) for dx, dy in ((-14, 10), (14, 12), (0, 18))) if nuts else ''
    return (cast(150, 330, 130) + solid(trunk + path('M122 334Q136 318 134 296H168Q166 318 180 334Q150 344 122 334Z'),
                                        'wood', rim=5, drop=False) + clip(trunk, rings) + back + front + coconuts)


def fan_palm():
    """A low bush of leaves with pink blossoms."""
    leaf = lambda a, k, family: frond(120, 120, a, 100 * k, 30, .35, family)
    return (cast(120, 128, 110) + ''.join(leaf(a, 1, 'pine') for a in (-176, -4, -140, -40, -90))
            + ''.join(leaf(a, .9, 'green') for a in (-160, -20, -118, -62))
            + ''.join(flower(x, y, 13, '#FF7DB4', '#FFE25A') for x, y in ((92, 98), (128, 82), (152, 108))))


def hibiscus():
    """A round bush with large coral flowers."""
    return cast(110, 128, 90) + leaves(
        ((56, 96, 34), (164, 98, 32), (110, 78, 44), (112, 104, 36)), 'pine', 5, 12) + ''.join(
            flower(x, y, 15, c, '#FFE25A')
            for x, y, c in ((62, 82, '#FF8468'), (106, 58, '#FF8468'), (150, 78, '#FFB2A0'), (112, 104, '#FF6A6A'),
                            (172, 108, '#FF8468')))


def beach_grass():
    return soft(oval(72, 72, 56, 10), MEADOW_SHADE, .35, 5) + blades(
        46, 72, 1, 3, ('#4FAF7A', '#8FCF6A', '#D9E88A')) + blades(90, 74, 1.25, 5, ('#4FAF7A', '#8FCF6A', '#D9E88A'))


# ---------- on the beach and the quay ----------
def shells():
    return (soft(oval(84, 72, 74, 14), '#9A6636', .4, 5) + shell(52, 66, 36, 'rose', -14)
            + shell(112, 70, 26, 'sand', 16) + starfish(84, 74, 17) + flat(circle(136, 76, 6), '#FFFFFF'))


def coil():
    """A rope, rolled up."""
    rings = ''.join(
        rope([(70 + rx * math.cos(a), y + rx * .36 * math.sin(a)) for a in (i * math.tau / 10 for i in range(11))], 13)
        for y, rx in ((76, 46), (66, 46), (56, 44), (47, 30), (42, 14)))
    return cast(70, 84, 80) + rings + rope([(112, 78), (132, 88), (146, 80)], 12)


def buoys():
    pole = post(92, 108, 92, 13)
    return (cast(86, 110, 80) + pole + rope([(92, 26), (60, 40), (52, 62)], 6) + buoy(48, 84, 27) + rope([(92, 30),
                                                                                                          (124, 44),
                                                                                                          (130, 66)], 6)
            + buoy(132, 88, 22, 'yellow') + buoy(90, 100, 20, 'teal'))


def lobster_pot():
    """A half barrel of slats and net."""
    body = path('M20 104V58Q20 22 62 22H118Q158 22 158 58V104Z')
    net = ''.join(line(f'M{x} 20L{x - 60} 110M{x - 60} 20L{x} 110', '#F6DCA8', 4, .8) for x in range(30, 230, 24))
    slats = ''.join(
        stroke(f'M{x} 104V56Q{x} {24 if 0 < i < 3 else 30} {x + 8} 24', 'wood', 9)
        for i, x in enumerate((22, 66, 110, 152)))
    return (cast(90, 106, 130) + outline(body, '#5A2A10', 5) + flat(body, '#6E4A3A') + clip(body, net)
            + flat(circle(90, 74, 22), '#3A1A20') + line('M68 74A22 22 0 1 1 112 74A22 22 0 1 1 68 74', '#FFDFA3', 6)
            + slats + beam((16, 106), (160, 106), 12))


def barrels():

    def barrel(x, y, family='wood'):
        shape = path(
            f'M{x - 30} {y - 70}Q{x - 42} {y - 36} {x - 30} {y}Q{x} {y + 14} {x + 30} {y}Q{x + 42} {y - 36} {x + 30} {y - 70}Z'
        )
        staves = ''.join(
            line(f'M{x + d} {y - 70}Q{x + d * 1.35:.0f} {y - 36} {x + d} {y + 8}', '#6E3410', 3, .4)
            for d in (-18, -4, 12))
        hoop = lambda h, w: line(f'M{x - w} {y - h}Q{x} {y - h + 15} {x + w} {y - h}', '#3B5288', 11) + line(
            f'M{x - w} {y - h - 1}Q{x} {y - h + 14} {x + w} {y - h - 1}', '#8FAEDC', 6)
        return (solid(shape, family, rim=5, drop=False) + clip(shape, staves + hoop(54, 38) + hoop(16, 38))
                + solid(oval(x, y - 70, 30, 10), family, rim=4, drop=False))

    return (cast(80, 128, 120) + barrel(108, 112) + barrel(56, 126, 'biscuit') + ''.join(
        solid(
            path(
                f'M{x} {y}Q{x + 16} {y - 14} {x + 30} {y - 4}L{x + 42} {y - 12}L{x + 40} {y + 8}L{x + 30} {y + 2}Q{x + 14} {y + 10} {x} {y}Z'
            ), c, rim=3, drop=False) for x, y, c in ((92, 38, 'sky'), (104, 32, 'coral'))))


def parasol():
    canopy = path(
        'M14 92Q20 22 104 14Q188 22 196 92Q182 82 166 92Q150 82 134 92Q120 82 104 92Q88 82 74 92Q58 82 42 92Q28 82 14 92Z'
    )
    stripes = flat(
        path('M104 14Q60 30 42 92L74 92Q84 40 104 14Z') + path('M104 14Q124 40 134 92H166Q150 30 104 14Z')
        + path('M104 14Q20 22 10 96H14Q40 40 104 14Z'), '#FFFFFF')
    return cast(104, 224, 130) + post(104, 222, 150, 10, 'white') + solid(canopy, 'coral', rim=6, drop=False) + clip(
        canopy, stripes + flat(path('M104 10H210V100H130Q150 50 104 10Z'), '#7A1238', .14)) + highlight(
            'M40 62Q50 42 68 32', 9) + solid(circle(104, 12, 7), 'gold', rim=3, drop=False)


def quay_lamp(lit=True):
    """A ship's lantern on a crooked post."""
    hook = 'M46 214V60Q46 26 78 26Q96 26 98 44'
    glass_ = path('M80 60H116L112 98H84Z')
    return (cast(46, 214, 50) + stroke(hook, 'drift', 14) +
            (glow(98, 80, 62) if lit else '') + solid(glass_, 'flame' if lit else 'navy', rim=5, drop=False)
            + solid(path('M98 42L122 60H74Z'), 'teal', rim=5, drop=False)
            + solid(box(78, 96, 40, 10, 4), 'teal', rim=4, drop=False) + rope([(38, 150), (54, 156), (38, 164),
                                                                               (54, 170)], 7))


def beach_hut(family):
    """A small striped hut."""
    wall = path('M28 206V92L90 40L152 92V206Z')
    stripes = ''.join(flat(box(x, 30, 21, 190, 0), '#FFFFFF') for x in (28, 70, 112))
    eaves = 'M14 100L90 34L166 100'
    return (shade(90, 206, 150) + solid(wall, family, rim=6, drop=False)
            + clip(wall, stripes + flat(box(118, 30, 60, 190, 0), FAMILY[family][0], .16))
            + outline(path('M66 206V138Q66 112 90 112Q114 112 114 138V206Z'), FAMILY[family][0], 6)
            + flat(path('M66 206V138Q66 112 90 112Q114 112 114 138V206Z'), FAMILY[family][2]) + spark(104, 164, 5)
            + line(eaves, FAMILY[family][0], 24) + line(eaves, '#FFFFFF', 14) + shell(90, 90, 17, 'sand'))


def sand_castle():
    tower = lambda x, y, h: solid(
        path(
            f'M{x - 20} {y}V{y - h}H{x - 10}V{y - h + 8}H{x - 4}V{y - h}H{x + 4}V{y - h + 8}H{x + 10}V{y - h}H{x + 20}V{y}Z'
        ), 'sand', rim=4, drop=False)
    flag = line('M80 34V10', '#8A4510', 5) + flat(path('M82 8L104 16L82 24Z'), '#FF5468')
    return (cast(80, 108, 90)
            + solid(path('M10 108Q20 76 80 76Q140 76 150 108Q80 124 10 108Z'), 'sand', rim=4, drop=False)
            + tower(44, 96, 44) + tower(116, 96, 44) + tower(80, 100, 66)
            + flat(path('M72 100V86Q80 76 88 86V100Z'), '#B0763A') + flag + shell(124, 112, 12))


def sea_rocks():
    return foam(110, 96, 100, 22) + rocks(((70, 92, 46), (148, 96, 40), (108, 106, 30)), 'cliff') + flat(
        oval(66, 46, 24, 7) + oval(142, 60, 20, 6), '#4FCF8A', .9) + starfish(128, 92, 14)


# ---------- animals ----------
def gull(wings=False):
    body = path('M26 66Q20 46 40 42Q40 16 62 16Q84 16 84 38Q86 50 102 56L124 62Q112 82 78 84Q36 88 26 66Z')
    wing = path('M58 54Q86 48 118 64Q98 78 76 74Q60 70 58 54Z')
    legs = line('M62 84V102M76 84V102M54 102H66M68 102H80', '#F26200', 5)
    return (soft(oval(78, 104, 38, 7), MEADOW_SHADE, .4, 4) + legs + solid(body, 'white', rim=4, drop=False)
            + solid(wing, 'steel', rim=3, drop=False) + line('M104 62L120 64', '#3B5288', 6)
            + solid(path('M44 34L20 40Q24 50 44 46Z'), 'orange', rim=3, drop=False)
            + flat(circle(56, 33, 5), '#14267A') + spark(54.5, 31.5, 1.8))


def gull_wing():
    """One wing of a flying gull, with its shoulder at the left."""
    return solid(path('M10 40Q44 2 96 14Q126 20 140 40Q104 30 78 42Q44 58 10 52Z'), 'white', rim=4, drop=False) + line(
        'M112 22Q128 28 137 38', '#3B5288', 7)


def gull_flight():
    """A flying gull with both wings up."""
    body = path('M24 84Q30 64 54 70Q90 68 122 84L142 82L136 94Q100 108 60 104Q28 102 24 84Z')
    far = solid(path('M82 76Q84 40 122 16Q136 10 140 22Q130 54 112 80Z'), 'steel', rim=4, drop=False)
    near = solid(path('M56 80Q48 36 14 12Q2 8 2 22Q10 58 40 84Q60 96 88 86Z'), 'white', rim=4, drop=False)
    return (far + solid(body, 'white', rim=4, drop=False) + near + line('M4 18Q6 12 14 14', '#3B5288', 7)
            + solid(path('M28 82L10 88Q18 98 30 92Z'), 'orange', rim=3, drop=False)
            + flat(circle(42, 81, 4.5), '#14267A'))


def crab():
    claws = ''.join(
        solid(path(d), 'red', rim=4, drop=False)
        for d in ('M14 40Q2 18 22 14L24 26L34 16Q44 34 26 44Z', 'M106 40Q118 18 98 14L96 26L86 16Q76 34 94 44Z'))
    legs = line('M30 66L14 76M34 74L22 86M90 66L106 76M86 74L98 86', '#9C0738', 8) + line(
        'M30 66L14 76M34 74L22 86M90 66L106 76M86 74L98 86', '#FF3355', 4)
    eyes = ''.join(
        line(f'M{x} 44V32', '#9C0738', 6) + solid(circle(x, 28, 8), 'white', rim=3, drop=False)
        + flat(circle(x + 1, 29, 4), '#14267A') for x in (48, 72))
    return soft(oval(62, 86, 48, 8), '#9A6636', .4, 4) + legs + claws + eyes + solid(
        oval(60, 62, 34, 23), 'red', rim=4, ball=True, drop=False) + line('M52 66Q60 72 68 66', '#7A0A2A', 4)


# ---------- boats ----------
def rowing_boat(family='teal'):
    """A rowing boat on the sand."""
    hull = path('M16 62Q60 50 130 54T250 40Q248 96 196 112Q120 126 64 112Q26 100 16 62Z')
    inside = path('M30 66Q70 56 130 59T236 47Q224 74 176 80Q110 88 68 84Q38 80 30 66Z')
    bench = lambda x, y: solid(polygon([(x, y), (x + 34, y - 3), (x + 44, y + 17),
                                        (x + 8, y + 20)], 4), 'wood', rim=3, drop=False)
    return (cast(130, 116, 190) + solid(hull, family, rim=6, drop=False)
            + clip(hull, line('M18 84Q60 112 130 106T246 74', '#FFFFFF', 11)) + outline(inside, '#6E3410', 5)
            + flat(inside, down(46, 88, '#8A4A20', '#C87A3A')) + clip(inside,
                                                                      bench(78, 58) + bench(158, 52))
            + stroke('M44 42L214 92', 'wood', 9)
            + solid(oval(222, 95, 22, 9), 'white', rim=4, ink='#6E3410', drop=False)
            + highlight('M36 88Q44 98 56 102', 7))


def sailing_boat():
    """A sailing boat at anchor."""
    sail = path('M132 14Q206 70 214 156H132Z')
    return (foam(128, 200, 108, 16) + post(124, 178, 168, 13) + solid(sail, 'white', rim=5, drop=False)
            + clip(sail, flat(path('M120 70H230V96H120Z') + path('M120 118H230V144H120Z'), '#2FD6C6', .95))
            + solid(path('M114 40Q64 90 56 156H114Z'), 'coral', rim=5, drop=False)
            + solid(path('M18 170H240Q234 206 192 212H72Q34 208 18 170Z'), 'white', rim=6, ink='#0A4F7A', drop=False)
            + line('M34 188Q40 200 54 204H200Q216 200 224 188', '#FF8468', 8) + highlight('M36 180Q40 190 48 194', 6)
            + line('M14 210Q60 222 128 216T246 208', '#FFFFFF', 7, .9))


def ferry():
    """A small steamer with a round cabin."""
    hull = path('M16 214Q120 236 250 232T450 196Q446 270 396 300Q240 324 96 306Q36 286 16 214Z')
    cabin = path('M112 226V134Q112 122 124 122H300Q312 122 312 134V222Q210 238 112 226Z')
    funnel = path('M196 116L202 40H254L260 116Z')
    panes = ''.join(
        outline(circle(x, 172, 19), '#0A4F7A', 7) + outline(circle(x, 172, 19), '#FFC421', 3)
        + flat(circle(x, 172, 19), '#FFE88A') + line(f'M{x - 9} 168Q{x - 7} 161 {x} 160', '#FFFFFF', 5, .9)
        for x in (150, 212, 274))
    return (post(378, 226, 156, 12, 'white')
            + solid(path('M384 74Q410 64 430 76T470 74V112Q450 122 430 112T384 112Z'), 'yellow', rim=4, drop=False)
            + solid(funnel, 'coral', rim=6, drop=False) + clip(funnel, line('M180 70H270', '#FFFFFF', 18))
            + solid(box(194, 30, 68, 17, 8), 'navy', rim=4, paint='#3D5BB8', drop=False)
            + solid(cabin, 'white', rim=6, ink='#0A4F7A', drop=False)
            + panes + solid(box(96, 106, 232, 24, 12), 'coral', rim=5, drop=False) + rope([(330, 196), (376, 176),
                                                                                           (440, 182)], 8)
            + solid(hull, 'teal', rim=7, drop=False) + clip(
                hull,
                line('M10 240Q120 262 250 258T456 222', '#FFFFFF', 14) + line('M30 290Q240 330 430 280', '#FF8468', 24))
            + place(lifebuoy(0, 0, 24), 92, 262) + place(lifebuoy(0, 0, 24), 350, 258)
            + highlight('M36 244Q44 268 62 280', 9) + line('M8 300Q60 316 130 310T300 314T462 292', '#FFFFFF', 9, .9))


# ---------- props ----------
def fish_crate():
    corner = (98, 112)
    return cast(80, 112, 110) + crate(corner, 84, 'wood', 50) + ''.join(
        fish(*spot(corner, x, y, 56), .8, c, a)
        for x, y, c, a in ((66, 60, 'sky', -20), (30, 60, 'coral', 12), (50, 26, 'teal', -4)))


def bollard():
    """Wide enough to sit on."""
    return cast(70, 92, 80) + solid(
        path('M44 92Q52 70 48 46H92Q88 70 96 92Q70 104 44 92Z'), 'coral', rim=5, drop=False) + solid(
            box(32, 28, 76, 26, 13), 'coral', rim=5, drop=False) + highlight('M42 38H62', 6) + rope(
                [(42, 78), (70, 88), (98, 78)], 9) + rope([(42, 88), (72, 98), (100, 88), (130, 96)], 9)


def fishing_place():
    """A small platform over the water with a bucket and a stool of rope."""
    corner = (150, 152)
    at = lambda x, y, z=0: spot(corner, x, y, z)
    bucket = solid(path('M0 0H34L29 32Q17 38 5 32Z'), 'sky', rim=4, drop=False) + flat(oval(
        17, 1, 16, 5), '#0F4FB4') + fish(18, -6, .55, 'coral', -70)
    return (foam(*at(120, 0, -14), 16) + foam(*at(8, 0, -14), 16) + post(*at(118, 6, -14), 30, 14)
            + post(*at(8, 6, -14), 30, 14) + block(at(0, 0, 14), 130, 130, 12, 'wood', top=boards(130, 130, 5))
            + place(bucket, *at(118, 90, 62)) + post(*at(16, 118, 24), 66, 13)
            + place(lifebuoy(0, 0, 20), *at(16, 110, 64)))


PICTURES = standing(
    r4_palm=(300, 360, palm(34, 210)), r4_palm_tall=(300, 400, place(palm(
        -46, 250, 4), 0, 40)), r4_palm_small=(300, 300, place(palm(18, 130, 7, False), 0, -60)),
    r4_fan_palm=(250, 158, fan_palm()), r4_hibiscus=(230, 158, hibiscus()), r4_beach_grass=(150, 104, beach_grass()),
    r4_dune_flowers=(130, 90, blossoms(('#FF8FA8', '#FFFFFF', '#FFB09A'), 4)),
    r4_shells=(168, 106, shells()), r4_coil=(160, 118, coil()), r4_buoys=(180, 140, buoys()),
    r4_lobster_pot=(190, 138, lobster_pot()), r4_barrels=(180, 158, barrels()), r4_gull=(140, 136, gull()),
    r4_rowing_boat=(270, 150, rowing_boat()), r4_parasol=(220, 254, parasol()), r4_lamp_quay=(140, 246, quay_lamp()),
    r4_sea_rocks=(220, 140, sea_rocks()), r4_crab=(124, 120, crab()), **{
        f'r4_hut_{family}': (180, 236, beach_hut(family))
        for family in ('coral', 'teal', 'yellow')
    }, r4_sand_castle=(160, 138, sand_castle()), prop_fish_crate=(160, 142, fish_crate()),
    prop_bollard=(140, 122, bollard()), prop_fishing_quay=(220, 176, fishing_place())) | dict(
        r4_ferry=Picture(480, 330, ferry(), pivot=(240, 300)), r4_sailing_boat=Picture(
            256, 236, sailing_boat(), pivot=(128, 206)), r4_gull_flight=(150, 116, gull_flight()), r4_gull_wing=Picture(
                150, 70, gull_wing(), pivot=(14, 46)))
