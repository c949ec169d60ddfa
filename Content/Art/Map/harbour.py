"""The harbour of Tallow Island: turquoise water, rope and driftwood, palms and shells."""
from draw import *
from island import *
from world import cast, flower, spot, to


# ---------- plants and small things ----------
def palm(bend, height, seed=1, nuts=True):
    """A leaning trunk with rings and a fountain of fat leaves."""
    rnd = random.Random(seed)
    foot, crown = (150, 330), (150 + bend, 330 - height)
    line_ = [foot, (150 + bend * .22, 330 - height * .45), crown]
    trunk = tube(line_, [36, 28, 22])
    rings = ''.join(line(f'M{x - 18:.0f} {y - 2:.0f}Q{x:.0f} {y + 8:.0f} {x + 18:.0f} {y - 4:.0f}', '#8A4516', 4, .45)
                    for x, y in curve(line_, 6)[1:-1])
    x, y = crown
    leaf = lambda a, k, family: frond(x, y, a + rnd.uniform(-5, 5), 128 * k, 32, .3 + .62 * abs(math.cos(
        math.radians(a))), family)
    back = ''.join(leaf(a, .95, 'pine') for a in (-128, -62, -168, -14, 168, 10))
    front = ''.join(leaf(a, 1, 'green') for a in (-98, -44, -144, -24, -160))
    coconuts = ''.join(solid(circle(round(x + dx), round(y + dy), 13), 'sock', rim=4, ball=True, drop=False)
                       + spark(x + dx - 4, y + dy - 5, 3) for dx, dy in ((-14, 10), (14, 12), (0, 18))) if nuts else ''
    return (cast(150, 330, 130) + solid(trunk + path('M122 334Q136 318 134 296H168Q166 318 180 334Q150 344 122 334Z'), 'wood', rim=5, drop=False) + clip(trunk, rings) + back + front + coconuts)


def fan_palm():
    """A low bush of leaves with pink blossoms."""
    leaf = lambda a, k, family: frond(120, 120, a, 100 * k, 30, .35, family)
    return (cast(120, 128, 110) + ''.join(leaf(a, 1, 'pine') for a in (-176, -4, -140, -40, -90))
            + ''.join(leaf(a, .9, 'green') for a in (-160, -20, -118, -62))
            + ''.join(flower(x, y, 13, '#FF7DB4', '#FFE25A') for x, y in ((92, 98), (128, 82), (152, 108))))


def shells():
    return (soft(oval(84, 72, 74, 14), '#9A6636', .4, 5) + shell(52, 66, 36, 'rose', -14) + shell(112, 70, 26, 'sand', 16)
            + starfish(84, 74, 17) + flat(circle(136, 76, 6), '#FFFFFF'))


def coil():
    """A rope, rolled up as the captain likes it."""
    rings = ''.join(rope([(70 + rx * math.cos(a), y + rx * .36 * math.sin(a)) for a in (i * math.tau / 10 for i in range(11))], 13)
                    for y, rx in ((76, 46), (66, 46), (56, 44), (47, 30), (42, 14)))
    return cast(70, 84, 80) + rings + rope([(112, 78), (132, 88), (146, 80)], 12)


def buoys():
    pole = post(92, 108, 92, 13)
    return (cast(86, 110, 80) + pole + rope([(92, 26), (60, 40), (52, 62)], 6) + buoy(48, 84, 27)
            + rope([(92, 30), (124, 44), (130, 66)], 6) + buoy(132, 88, 22, 'yellow') + buoy(90, 100, 20, 'teal'))


def lobster_pot():
    """A half barrel of slats and net."""
    body = path('M20 104V58Q20 22 62 22H118Q158 22 158 58V104Z')
    net = ''.join(line(f'M{x} 20L{x - 60} 110M{x - 60} 20L{x} 110', '#F6DCA8', 4, .8) for x in range(30, 230, 24))
    slats = ''.join(stroke(f'M{x} 104V56Q{x} {24 if 0 < i < 3 else 30} {x + 8} 24', 'wood', 9)
                    for i, x in enumerate((22, 66, 110, 152)))
    return (cast(90, 106, 130) + outline(body, '#5A2A10', 5) + flat(body, '#6E4A3A') + clip(body, net)
            + flat(circle(90, 74, 22), '#3A1A20') + line('M68 74A22 22 0 1 1 112 74A22 22 0 1 1 68 74', '#FFDFA3', 6)
            + slats + beam((16, 106), (160, 106), 12))


def gull(wings=False):
    """White and a little too sure of itself."""
    body = path('M26 66Q20 46 40 42Q40 16 62 16Q84 16 84 38Q86 50 102 56L124 62Q112 82 78 84Q36 88 26 66Z')
    wing = path('M58 54Q86 48 118 64Q98 78 76 74Q60 70 58 54Z')
    legs = line('M62 84V102M76 84V102M54 102H66M68 102H80', '#F26200', 5)
    return (soft(oval(78, 104, 38, 7), MEADOW_SHADE, .4, 4) + legs + solid(body, 'white', rim=4, drop=False)
            + solid(wing, 'steel', rim=3, drop=False) + line('M104 62L120 64', '#3B5288', 6)
            + solid(path('M44 34L20 40Q24 50 44 46Z'), 'orange', rim=3, drop=False) + flat(circle(56, 33, 5), '#14267A')
            + spark(54.5, 31.5, 1.8))


def gull_wing():
    """One wing of a gull in flight; its shoulder is at the left."""
    return solid(path('M10 40Q44 2 96 14Q126 20 140 40Q104 30 78 42Q44 58 10 52Z'), 'white', rim=4, drop=False) + line(
        'M112 22Q128 28 137 38', '#3B5288', 7)


def gull_flight():
    body = path('M14 40Q20 20 44 26Q80 24 112 40L132 38L126 50Q90 64 50 60Q18 60 14 40Z')
    return (solid(body, 'white', rim=4, drop=False) + solid(path('M18 38L2 44Q8 52 20 48Z'), 'orange', rim=3, drop=False)
            + flat(circle(32, 37, 4.5), '#14267A'))


def barrels():
    def barrel(x, y, family='wood'):
        shape = path(f'M{x - 30} {y - 70}Q{x - 42} {y - 36} {x - 30} {y}Q{x} {y + 14} {x + 30} {y}Q{x + 42} {y - 36} {x + 30} {y - 70}Z')
        staves = ''.join(line(f'M{x + d} {y - 70}Q{x + d * 1.35:.0f} {y - 36} {x + d} {y + 8}', '#6E3410', 3, .4)
                         for d in (-18, -4, 12))
        hoop = lambda h, w: line(f'M{x - w} {y - h}Q{x} {y - h + 15} {x + w} {y - h}', '#3B5288', 11) + line(
            f'M{x - w} {y - h - 1}Q{x} {y - h + 14} {x + w} {y - h - 1}', '#8FAEDC', 6)
        return (solid(shape, family, rim=5, drop=False) + clip(shape, staves + hoop(54, 38) + hoop(16, 38))
                + solid(oval(x, y - 70, 30, 10), family, rim=4, drop=False))
    return (cast(80, 128, 120) + barrel(108, 112) + barrel(56, 126, 'biscuit')
            + ''.join(solid(path(f'M{x} {y}Q{x + 16} {y - 14} {x + 30} {y - 4}L{x + 42} {y - 12}L{x + 40} {y + 8}L{x + 30} {y + 2}Q{x + 14} {y + 10} {x} {y}Z'),
                            c, rim=3, drop=False) for x, y, c in ((92, 38, 'sky'), (104, 32, 'coral'))))


def hibiscus():
    """A round bush with large coral flowers."""
    return cast(110, 128, 90) + leaves(((56, 96, 34), (164, 98, 32), (110, 78, 44), (112, 104, 36)), 'pine', 5, 12) + ''.join(
        flower(x, y, 15, c, '#FFE25A') for x, y, c in
        ((62, 82, '#FF8468'), (106, 58, '#FF8468'), (150, 78, '#FFB2A0'), (112, 104, '#FF6A6A'), (172, 108, '#FF8468')))


def beach_grass():
    return soft(oval(72, 72, 56, 10), MEADOW_SHADE, .35, 5) + weeds(46, 72, 1, 3, ('#4FAF7A', '#8FCF6A', '#D9E88A')) + weeds(
        90, 74, 1.25, 5, ('#4FAF7A', '#8FCF6A', '#D9E88A'))


def rowing_boat(family='teal'):
    """Drawn up on the sand."""
    hull = path('M16 62Q60 50 130 54T250 40Q248 96 196 112Q120 126 64 112Q26 100 16 62Z')
    inside = path('M30 66Q70 56 130 59T236 47Q224 74 176 80Q110 88 68 84Q38 80 30 66Z')
    bench = lambda x, y: solid(polygon([(x, y), (x + 34, y - 3), (x + 44, y + 17), (x + 8, y + 20)], 4), 'wood', rim=3, drop=False)
    return (cast(130, 116, 190) + solid(hull, family, rim=6, drop=False) + clip(hull, line(
        'M18 84Q60 112 130 106T246 74', '#FFFFFF', 11)) + outline(inside, '#6E3410', 5) + flat(
            inside, down(46, 88, '#8A4A20', '#C87A3A')) + clip(inside, bench(78, 58) + bench(158, 52))
            + stroke('M44 42L214 92', 'wood', 9) + solid(oval(222, 95, 22, 9), 'white', rim=4, ink='#6E3410', drop=False)
            + highlight('M36 88Q44 98 56 102', 7))


def sailing_boat():
    """Sways at anchor."""
    sail = path('M132 14Q206 70 214 156H132Z')
    return (foam(128, 200, 108, 16) + post(124, 178, 168, 13) + solid(sail, 'white', rim=5, drop=False)
            + clip(sail, flat(path('M120 70H230V96H120Z') + path('M120 118H230V144H120Z'), '#2FD6C6', .95))
            + solid(path('M114 40Q64 90 56 156H114Z'), 'coral', rim=5, drop=False)
            + solid(path('M18 170H240Q234 206 192 212H72Q34 208 18 170Z'), 'white', rim=6, ink='#0A4F7A', drop=False)
            + line('M34 188Q40 200 54 204H200Q216 200 224 188', '#FF8468', 8) + highlight('M36 180Q40 190 48 194', 6)
            + line('M14 210Q60 222 128 216T246 208', '#FFFFFF', 7, .9))


def ferry():
    """The captain's pride: a small steamer with a round cabin."""
    hull = path('M16 214Q120 236 250 232T450 196Q446 270 396 300Q240 324 96 306Q36 286 16 214Z')
    cabin = path('M112 226V134Q112 122 124 122H300Q312 122 312 134V222Q210 238 112 226Z')
    funnel = path('M196 116L202 40H254L260 116Z')
    panes = ''.join(outline(circle(x, 172, 19), '#0A4F7A', 7) + outline(circle(x, 172, 19), '#FFC421', 3) + flat(circle(x, 172, 19), '#FFE88A')
                    + line(f'M{x - 9} 168Q{x - 7} 161 {x} 160', '#FFFFFF', 5, .9) for x in (150, 212, 274))
    return (post(378, 226, 156, 12, 'white') + solid(path('M384 74Q410 64 430 76T470 74V112Q450 122 430 112T384 112Z'), 'yellow', rim=4, drop=False)
            + solid(funnel, 'coral', rim=6, drop=False) + clip(funnel, line('M180 70H270', '#FFFFFF', 18)) + solid(box(194, 30, 68, 17, 8), 'navy', rim=4, paint='#3D5BB8', drop=False)
            + solid(cabin, 'white', rim=6, ink='#0A4F7A', drop=False) + panes + solid(box(96, 106, 232, 24, 12), 'coral', rim=5, drop=False)
            + rope([(330, 196), (376, 176), (440, 182)], 8) + solid(hull, 'teal', rim=7, drop=False) + clip(hull, line(
                'M10 240Q120 262 250 258T456 222', '#FFFFFF', 14) + line('M30 290Q240 330 430 280', '#FF8468', 24))
            + place(lifebuoy(0, 0, 24), 92, 262) + place(lifebuoy(0, 0, 24), 350, 258) + highlight('M36 244Q44 268 62 280', 9)
            + line('M8 300Q60 316 130 310T300 314T462 292', '#FFFFFF', 9, .9))


def parasol():
    """Shade on the beach."""
    canopy = path('M14 92Q20 22 104 14Q188 22 196 92Q182 82 166 92Q150 82 134 92Q120 82 104 92Q88 82 74 92Q58 82 42 92Q28 82 14 92Z')
    stripes = flat(path('M104 14Q60 30 42 92L74 92Q84 40 104 14Z') + path('M104 14Q124 40 134 92H166Q150 30 104 14Z')
                   + path('M104 14Q20 22 10 96H14Q40 40 104 14Z'), '#FFFFFF')
    return cast(104, 224, 130) + post(104, 222, 150, 10, 'white') + solid(canopy, 'coral', rim=6, drop=False) + clip(
        canopy, stripes + flat(path('M104 10H210V100H130Q150 50 104 10Z'), '#7A1238', .14)) + highlight(
            'M40 62Q50 42 68 32', 9) + solid(circle(104, 12, 7), 'gold', rim=3, drop=False)


def quay_lamp(lit=True):
    """A ship's lantern on a crooked post."""
    hook = 'M46 214V60Q46 26 78 26Q96 26 98 44'
    glass_ = path('M80 60H116L112 98H84Z')
    return (cast(46, 214, 50) + stroke(hook, 'drift', 14) + (glow(98, 80, 62) if lit else '')
            + solid(glass_, 'flame' if lit else 'navy', rim=5, drop=False)
            + solid(path('M98 42L122 60H74Z'), 'teal', rim=5, drop=False) + solid(box(78, 96, 40, 10, 4), 'teal', rim=4, drop=False)
            + rope([(38, 150), (54, 156), (38, 164), (54, 170)], 7))


def sea_rocks():
    return foam(110, 96, 100, 22) + rocks(((70, 92, 46), (148, 96, 40), (108, 106, 30)), 'cliff') + flat(
        oval(66, 46, 24, 7) + oval(142, 60, 20, 6), '#4FCF8A', .9) + starfish(128, 92, 14)


def crab():
    claws = ''.join(solid(path(d), 'red', rim=4, drop=False) for d in
                    ('M14 40Q2 18 22 14L24 26L34 16Q44 34 26 44Z', 'M106 40Q118 18 98 14L96 26L86 16Q76 34 94 44Z'))
    legs = line('M30 66L14 76M34 74L22 86M90 66L106 76M86 74L98 86', '#9C0738', 8) + line(
        'M30 66L14 76M34 74L22 86M90 66L106 76M86 74L98 86', '#FF3355', 4)
    eyes = ''.join(line(f'M{x} 44V32', '#9C0738', 6) + solid(circle(x, 28, 8), 'white', rim=3, drop=False)
                   + flat(circle(x + 1, 29, 4), '#14267A') for x in (48, 72))
    return soft(oval(62, 86, 48, 8), '#9A6636', .4, 4) + legs + claws + eyes + solid(oval(60, 62, 34, 23), 'red', rim=4, ball=True, drop=False) + line(
        'M52 66Q60 72 68 66', '#7A0A2A', 4)


# ---------- landmarks ----------
def pier(state):
    """Leads from the beach into the water, towards us."""
    corner, width, length = (250, 480), 170, 820
    at = lambda x, y, z=0: spot(corner, x, y, z)
    family = ('drift', 'wood', 'wood')[state]
    gone = {0: (1, 2, 6, 10, 11, 16)}.get(state, ())
    crooked = {0: (5, 13)}.get(state, ())
    deck, step = '', length / 20
    for i in reversed(range(20)):
        if i in gone:
            continue
        tilt = 14 if i in crooked else 0
        plank = [at(0, i * step, 36 - tilt), at(width, i * step, 36 + tilt), at(width, (i + .86) * step, 36 + tilt),
                 at(0, (i + .86) * step, 36 - tilt)]
        shape, under = polygon(plank, 4), polygon([(x, y + 12) for x, y in plank], 4)
        colour = mix(tone(family, .62), tone(family, .95), (i * 7 % 5) / 5)
        deck += outline(under + shape, FAMILY[family][0], 4) + flat(under, tone(family, .3)) + flat(shape, colour) + line(
            f'M{plank[1][0] + 8:.0f} {plank[1][1] + 3:.0f}L{plank[0][0] - 8:.0f} {plank[0][1] + 1:.0f}', tone(family, 1), 3, .7)
    shade = soft(polygon([at(width, 0), at(-30, -20), at(-30, length), at(width, length)], 10), '#0B5E8A', .42, 8)
    poles = lambda x, skip: ''.join(pier_post(at(x, y, -16), min(state, 1 + (x == 0)), i) for i, y in reversed(
        list(enumerate(range(14, length, 200)))) if i not in skip)
    beams = beam(at(width - 10, 0, 22), at(width - 10, length, 22), 12, family) + beam(at(10, 0, 22), at(10, length, 22), 12, family)
    far, near = poles(width, (2, ) if state == 0 else ()), poles(0, (1, ) if state == 0 else ())
    ropes = lambda x: ''.join(rope(hanging(at(x, y, 84), at(x, y + 200, 84), 14, 6), 7) for y in (14, 214, 414, 614))
    more = {0: weeds(*at(width * .4, 520, 36), .8, 4, ('#3E8F7A', '#5CAF8A', '#2F7F7A')) + beam(at(width * .8, -30, -20), at(30, 90, 44), 17, 'drift')
            + foam(*at(width * .8, -30, -20), 20),
            1: place(coil(), *at(150, 150, 110), .62),
            2: place(coil(), *at(150, 150, 110), .62)}[state]
    festive = ''
    if state == 2:
        festive = ''.join(bulbs(at(0, y, 148), at(0, y + 200, 148), 20, 4, ('#FFE88A', '#FF9FB8', '#9FF0E0'))
                          for y in (14, 214, 414, 614))
    return (shade + far + (ropes(width) if state else '') + beams + deck + more + near + (ropes(0) if state else '') + festive)


def pier_post(foot, state, number):
    """Bare and leaning, plain, or with a lantern on its top."""
    x, y = foot
    ring = foam(x, y, 24)
    if state == 0:
        return ring + turn(post(x, y, (96, 70, 104, 88, 60)[number], 22, 'drift'), (-7, 5, -4, 8, -5)[number], x, y)
    if state == 1:
        return ring + post(x, y, 112, 22, 'wood')
    paint = clip(box(x - 12, y - 160, 24, 200, 0), line(f'M{x - 14} {y - 84}L{x + 14} {y - 74}M{x - 14} {y - 114}L{x + 14} {y - 104}M{x - 14} {y - 54}L{x + 14} {y - 44}', '#2FD6C6', 14))
    return ring + post(x, y, 176, 22, 'white') + paint + place(ship_lamp(), x, y - 176)


def ship_lamp():
    """Stands on a post."""
    return glow(0, -22, 56) + solid(path('M-15 -38H15L12 -2H-12Z'), 'flame', rim=4, drop=False) + solid(
        path('M0 -58L22 -38H-22Z'), 'coral', rim=4, drop=False)


def market(state):
    """Three counters in the shade of one roof, on a floor of stones."""
    corner, width, depth = (470, 470), 430, 210
    at = lambda x, y, z=0: spot(corner, x, y, z)
    floor = ground_shade(corner, width, depth, 60) + block(
        corner, width, depth, 20, 'stone', stones(0, 0, width, 20, 4, 40), stones(0, 0, depth, 20, 5, 40),
        paving(width, depth))
    poles = lambda y, tops: ''.join(post(*at(x, y, 18), high, 17, ('drift', 'wood', 'white')[state])
                                    for x, high in zip((width - 16, width * .5, 16), tops))
    counters = ''.join(counter(at(x, 34, 20), state, i) for i, x in enumerate((width - 138, width / 2 - 60, 20)))
    if state == 0:
        rag = polygon([at(width - 8, 30, 168), at(width * .5, 20, 150), at(width * .42, 30, 96), at(width * .6, 10, 84),
                       at(width * .74, 16, 112), at(width * .86, 8, 70), at(width - 4, 8, 104)], 6)
        cloth = outline(rag, FAMILY['coral'][0], 5) + flat(rag, '#D99A8A') + clip(rag, ''.join(
            line(f'M{at(x, 20, 190)[0]:.0f} {at(x, 20, 190)[1]:.0f}v140', '#F3E3D4', 24) for x in range(250, 440, 58)))
        fallen = beam(at(width * .5, -16, 20), at(30, 100, 150), 15, 'drift')
        return (floor + poles(depth - 14, (170, 90, 150)) + counters + poles(16, (178, 160, 64)) + cloth + fallen
                + weeds(*at(width - 20, -14), 1.2, 2) + weeds(*at(60, -12), 1.3, 6) + weeds(*at(-14, 130), 1.2, 7)
                + crate(at(-30, -40), 54, 'drift'))
    if state == 1:
        roof = cloth_roof(at(-14, -14), width + 28, depth + 28, 176, 92, 'cream', 9, '#EAD3B0')
        return floor + poles(depth - 14, (160, 160, 160)) + counters + poles(16, (168, 168, 168)) + roof
    roofs = ''.join(cloth_roof(at(x, -14), width / 3 + 12, depth + 28, high, 104, family, 4)
                    for x, high, family in ((width * 2 / 3, 176, 'teal'), (width / 3 - 4, 212, 'coral'), (-14, 176, 'yellow')))
    sign = place(lifebuoy(0, 0, 42), *at(width / 2, -10, 282)) + fish(*at(width / 2, -10, 280), .95, 'sky', -12)
    return (floor + poles(depth - 14, (160, 160, 160)) + counters + poles(16, (168, 200, 168)) + roofs + sign
            + ''.join(lantern(*at(x, -16, 158), .8, c) for x, c in ((width - 10, 'coral'), (width * .66, 'flame'),
                                                                    (width * .32, 'pink'), (6, 'flame')))
            + crate(at(-40, -20), 56, 'wood', 0, heap(*lid(at(-40, -20), 56, 44), 'yellow', 11)))


def boathouse(b):
    """Its gate is as wide as the ferry, which looks out."""
    corner, width, depth, height, rise = (490, 560), 350, 230, 200, 150
    planks_ = lambda w, n, seed: boards(w, height, n, b.pick('drift', 'wood', 'white'), True, b.pick((2, 10), (), ()), seed)
    gate = path('M74 200V92Q78 30 160 28Q242 30 246 92V200Z')
    bow = path('M92 96Q160 74 228 96Q222 168 176 206H144Q98 168 92 96Z')
    paint = b.pick('drift', 'wood', 'coral')
    ship = (solid(bow, paint, rim=5, drop=False) + clip(bow, line('M86 118Q160 96 234 118', b.pick('#8A7470', '#FFD9A0', '#FFFFFF'), 14)
                                                        + line('M160 80V206', FAMILY[paint][0], 5, .5))
            + b.pick(flat(path('M108 140L136 134L140 160L118 166Z'), '#3A2A44') + line('M178 130l14 16l-10 14', '#3A2A44', 5), '',
                     solid(circle(160, 128, 13), 'gold', rim=4, drop=False) + ''.join(
                         solid(circle(x, 136, 8), 'sky', rim=4, drop=False) for x in (122, 198))))
    front = (planks_(width, 14, 2) + outline(gate, '#6E3410', 13) + outline(gate, b.pick('#B59A8C', '#EE9F48', '#2FD6C6'), 7)
             + flat(gate, down(28, 200, *b.pick(('#2A2350', '#40386A'), ('#4A2A50', '#7A4A5A'), ('#FFC94A', '#FF9F4E')))) + clip(gate, ship)
             + b.window(276, 84, 44, 58))
    side = planks_(depth, 9, 5) + flat(box(0, 0, depth, height, 0), '#6E3A5A', b.pick(.32, .3, .22)) + b.window(84, 70, 60, 66)
    house_ = b.house(corner, width, depth, height, rise, 'teal', front, side)
    gable = spot(corner, -26, depth / 2, height + rise)
    if b.ruined:
        return house_ + crate((210, 590), 52, 'drift') + beam((56, 520), (150, 566), 15, 'drift')
    sign = place(lifebuoy(0, 0, 34), *spot(corner, width * .55, 10, height + 84))
    if b.mended:
        return house_ + sign + place(coil(), 250, 520, .8)
    flag = stroke(f'M{gable[0]:.0f} {gable[1]:.0f}v-76', 'white', 8) + solid(
        path('M0 0Q26 -12 48 0T92 -2V40Q70 52 48 42T0 42Z'), 'coral', rim=4, drop=False).join((f'<g transform="translate({gable[0] + 4:.0f} {gable[1] - 74:.0f})">', '</g>'))
    return (house_ + place(anchor(0, 0, .56, 'gold'), *spot(corner, width * .55, 10, height + 118)) + flag
            + bunting(spot(corner, width + 10, -28, height - 34), spot(corner, -20, -28, height - 34), 16, 9)
            + place(coil(), 250, 520, .8) + place(buoys(), 60, 466, .8))


def paving(width, depth):
    rnd = random.Random(3)
    return ''.join(flat(box(x + 2, y + 2, 46, 32, 9), tone('sand', rnd.uniform(.62, .9)))
                   for row, y in enumerate(range(0, int(depth), 36)) for x in range(-25 * (row % 2), int(width), 50))


def counter(corner, state, kind):
    """Fish, fruit or bread on a table of boards."""
    family = ('drift', 'wood', 'wood')[state]
    table = block(corner, 118, 62, 58, family, boards(118, 58, 3, family, lost=(1, ) if state == 0 and kind == 1 else (), seed=kind),
                  boards(62, 58, 3, family) + flat(box(0, 0, 62, 58, 0), FAMILY[family][0], .3))
    on = lambda x, y=24: spot(corner, x, y, 60)
    if state == 0:
        return table + (starfish(*on(60), 15) if kind == 0 else weeds(*on(40), .7, 8) if kind == 2 else '')
    ice = solid(polygon([on(110, 8), on(8, 8), on(8, 50), on(110, 50)], 8), 'white', rim=4, drop=False)
    goods = (ice + fish(*on(82), .85, 'sky', 6) + fish(*on(44), .85, 'coral', 6) + fish(*on(64, 42), .85, 'teal', 6),
             heap(*on(88), 'orange', 10) + heap(*on(46), 'green', 10),
             ''.join(solid(oval(*on(x, y), 21, 14), 'biscuit', rim=4, drop=False) for x, y in ((90, 34), (46, 34), (68, 16))))[kind]
    more = '' if state == 1 else (heap(*on(14, 10), 'yellow', 8, 2), solid(oval(*on(16, 16), 15, 20), 'lime', rim=4, ball=True, drop=False),
                                  shell(*on(12, 14), 22, 'rose'))[kind]
    return table + goods + more


# ---------- heaps ----------
def nets(state):
    if state:
        folded = ''.join(outline(box(34, y, 112, 22, 10), '#04575E', 4) + flat(box(34, y, 112, 22, 10), c) + clip(
            box(34, y, 112, 22, 10), meshes(34, y, 112, 22, 16, '#DFFFF6', 3)) for y, c in ((78, '#1FA79C'), (58, '#2FC4B4')))
        return shade(90, 100, 110) + folded + buoy(66, 44, 16) + rope([(96, 50), (122, 44), (134, 56)], 7)
    mound = path('M20 150Q10 110 50 96Q62 44 112 48Q150 16 190 54Q236 52 244 100Q284 112 272 150Q150 176 20 150Z')
    folds = line('M50 96Q92 92 112 48M112 140Q130 92 190 54M190 150Q196 110 244 100M66 152Q60 120 92 100', '#04575E', 9, .45)
    boot = solid(path('M0 0H26V34Q52 36 52 56H0Z'), 'rust', rim=4, drop=False) + line('M2 10H25', '#FFB684', 5)
    return (shade(150, 154, 230) + solid(mound, 'teal', rim=6, drop=False, paint=down(40, 160, '#5FBFB0', '#1F8C88'))
            + clip(mound, meshes(0, 20, 300, 160, 26, '#CFEBD8', 4) + folds) + buoy(62, 104, 22) + buoy(232, 120, 19, 'yellow')
            + turn(place(boot, 176, 28), 18, 200, 60) + starfish(122, 112, 20, 'coral', 20)
            + rope([(10, 150), (60, 160), (110, 140), (160, 158), (214, 146), (284, 160)], 9)
            + beam((96, 20), (150, 116), 13, 'drift') + fish(176, 140, .9, 'steel', 24))


def wreck(state):
    """The ribs of a boat that the storm threw on land; later its bow is a bed of flowers."""
    if state:
        bow = path('M26 104Q20 56 44 20Q110 44 176 52Q182 90 160 112Q90 124 26 104Z')
        blooms = ''.join(flower(x, y, 12, c) for x, y, c in ((64, 34, '#FF8468'), (94, 30, '#FFFFFF'), (122, 40, '#FFD84A'),
                                                             (150, 42, '#FF8468'), (80, 48, '#FFD84A')))
        return (shade(100, 112, 130) + leaves(((74, 44, 24), (112, 46, 24), (146, 52, 20)), 'green', 3, 9, 5)
                + solid(bow, 'teal', rim=6, drop=False) + clip(bow, line('M20 84Q90 104 180 92', '#FFFFFF', 10)
                                                               + line('M30 58Q100 78 180 72', '#04575E', 3, .4)) + blooms)
    hull = path('M30 226Q14 150 60 92L92 106Q86 160 128 190L300 202Q330 196 352 168L372 176Q366 226 316 244Q160 264 30 226Z')
    ribs = ''.join(stroke(f'M{x} 214Q{x - 8} {150 - h} {x + 26} {128 - h}', 'drift', 15) for x, h in ((150, 34), (198, 20), (250, 4), (300, -26)))
    boards_ = line('M40 168Q110 214 360 208M40 200Q140 240 340 228', '#5B4450', 4, .5)
    sail = path('M214 40Q270 54 300 110L276 104L270 124L248 112L236 138L206 122Z')
    return (shade(200, 238, 300) + stroke('M190 206L222 22', 'drift', 17) + outline(sail, '#8A5A3A', 5) + flat(sail, '#F3E3CC')
            + line('M222 60L280 84M214 92L262 104', '#C9A98A', 5, .7) + ribs + solid(hull, 'drift', rim=6, drop=False) + clip(hull, boards_)
            + flat(oval(96, 176, 18, 14), '#3A2A44') + flat(oval(230, 224, 22, 12), '#3A2A44') + rope([(222, 40), (170, 90), (130, 190)], 7)
            + weeds(60, 240, 1.1, 3) + weeds(330, 246, 1.2, 5) + starfish(160, 216, 15) + weeds(206, 252, .8, 9))


# ---------- chosen slots ----------
def hammock(look):
    under = shade(170, 246, 250)
    if look == 0:
        rag = path('M62 108Q92 190 150 214L176 236L130 232L120 244Q74 200 50 120Z')
        return (under + turn(post(52, 246, 160, 18, 'drift'), -8, 52, 246) + outline(rag, '#5B4450', 4) + flat(rag, '#C9D6C4')
                + clip(rag, meshes(40, 90, 150, 170, 18, '#8A9A94', 3)) + turn(post(292, 246, 120, 18, 'drift'), 12, 292, 246)
                + rope([(306, 150), (296, 180), (306, 214)], 6) + weeds(40, 250, 1.1, 2) + weeds(280, 250, 1, 4) + weeds(176, 250, .8, 8))
    if look == 1:
        cloth = path('M66 116Q110 202 170 202T276 116Q250 236 170 238T66 116Z')
        stripes = ''.join(line(f'M{x} 110Q{x * .8 + 34:.0f} 180 {x * .8 + 34:.0f} 250', '#FFFFFF', 14) for x in range(84, 290, 36))
        return (under + post(48, 246, 190, 20) + post(292, 246, 190, 20) + rope([(50, 84), (66, 116)], 8)
                + rope([(292, 84), (276, 116)], 8) + solid(cloth, 'teal', rim=6, drop=False) + clip(cloth, stripes)
                + cushion(96, 158, 54, 34, 'coral') + place(shell(0, 0, 20, 'rose'), 48, 60) + place(shell(0, 0, 20, 'rose'), 292, 60))
    if look == 2:
        hull = path('M52 152Q120 172 170 172T290 148Q284 214 226 226H116Q64 214 52 152Z')
        return (under + beam((62, 248), (108, 24), 17) + beam((146, 248), (112, 24), 17) + beam((194, 248), (232, 24), 17)
                + beam((284, 248), (236, 24), 17) + beam((84, 34), (262, 34), 19) + rope([(112, 40), (76, 160)], 8)
                + rope([(232, 40), (266, 156)], 8) + cushion(86, 134, 62, 42, 'yellow') + cushion(150, 138, 56, 40, 'rose') + cushion(206, 134, 54, 42, 'yellow')
                + solid(hull, 'coral', rim=6, drop=False) + clip(hull, line('M50 160Q170 214 292 184', '#FFFFFF', 11)) + highlight('M72 176Q78 194 92 204', 7)
                + bunting((88, 40), (258, 40), 10, 7, size=20))
    corner = (214, 252)
    at = lambda x, y, z=0: spot(corner, x, y, z)
    top = polygon([at(-12, -12, 160), at(182, -12, 160), at(182, 142, 160), at(-12, 142, 160)], 10)
    fringe = ''.join(solid(path(f'M{a[0]:.0f} {a[1]:.0f}L{b[0]:.0f} {b[1]:.0f}Q{(a[0] + b[0]) / 2:.0f} {(a[1] + b[1]) / 2 + 44:.0f} {a[0]:.0f} {a[1]:.0f}Z'),
                           c, rim=4, drop=False) for a, b, c in
                     [(at(182 - i * 48.5, -12, 160), at(133.5 - i * 48.5, -12, 160), ('white', 'teal')[i % 2]) for i in range(4)]
                     + [(at(-12, -12 + i * 51, 160), at(-12, 39 + i * 51, 160), ('teal', 'white')[i % 2]) for i in range(3)])
    poles = lambda *spots: ''.join(post(*at(x, y), 160, 14, 'white') for x, y in spots)
    bed = block(corner, 170, 130, 40, 'wood', boards(170, 40, 2), boards(130, 40, 2)) + block(
        at(6, 6, 40), 158, 118, 22, 'white', r=10)
    return (ground_shade(corner, 170, 130) + poles((164, 124), (6, 124)) + bed + cushion(*at(160, 70, 108), 56, 36, 'teal')
            + cushion(*at(104, 74, 108), 56, 36, 'coral') + poles((164, 6), (6, 6)) + outline(top, FAMILY['teal'][0], 5)
            + flat(top, '#5FE6D4') + fringe)


def small_stall(look):
    under = shade(130, 214, 180)
    if look == 0:
        return (under + post(44, 214, 150, 14, 'drift') + turn(post(214, 214, 130, 14, 'drift'), 9, 214, 214) + beam((34, 76), (150, 96), 13, 'drift')
                + place(outline(box(0, 0, 190, 66, 6), FAMILY['drift'][0], 5) + boards(190, 66, 3, 'drift', lost=(1, )), 34, 148)
                + outline(path('M40 80L104 90L98 130L84 112L70 136L56 116L44 126Z'), '#5B4450', 4)
                + flat(path('M40 80L104 90L98 130L84 112L70 136L56 116L44 126Z'), '#D9A99A') + weeds(30, 220, 1, 2) + weeds(226, 220, 1, 5))
    goods = heap(76, 140, 'orange', 11) + heap(132, 140, 'yellow', 11) + heap(188, 140, 'red', 11)
    if look == 1:
        table = solid(path('M30 146H230L220 206Q130 228 40 206Z'), 'wood', rim=6, drop=False) + line('M52 154L58 208M96 156L99 214M164 156L161 214M208 154L202 208', '#6E3410', 4, .4)
        canopy = path('M10 92Q22 26 130 14Q238 26 250 92Q226 78 202 92Q178 78 154 92Q130 78 106 92Q82 78 58 92Q34 78 10 92Z')
        stripes = flat(path('M130 14Q74 34 58 92H106Q112 44 130 14Z') + path('M130 14Q148 44 154 92H202Q186 34 130 14Z'), '#FFFFFF')
        return (under + post(130, 190, 110, 13, 'white') + goods + table + solid(oval(130, 146, 102, 15), 'wood', rim=5, drop=False) + goods
                + solid(canopy, 'teal', rim=6, drop=False) + clip(canopy, stripes) + solid(circle(130, 13, 8), 'gold', rim=4, drop=False)
                + highlight('M46 62Q58 46 78 38', 9))
    if look == 2:
        hull = path('M14 132Q130 152 256 120Q246 196 204 212H70Q28 196 14 132Z')
        sail = path('M128 8Q216 40 236 108Q186 96 128 112Z')
        return (under + post(122, 160, 152, 13) + solid(sail, 'white', rim=5, drop=False) + clip(sail, line('M126 44H230M126 84H240', '#FF8468', 16))
                + solid(path('M112 30Q52 60 36 112Q70 102 112 112Z'), 'coral', rim=5, drop=False) + place(goods, 0, 8) + solid(hull, 'sky', rim=6, drop=False)
                + clip(hull, line('M10 164Q130 188 256 152', '#FFFFFF', 12)) + place(lifebuoy(0, 0, 24), 128, 184) + highlight('M34 160Q40 180 54 192', 7))
    return (under + shell(130, 170, 150, 'rose') + goods + solid(path('M24 146H236L226 206Q130 224 34 206Z'), 'white', rim=6, drop=False, ink='#8E1F63')
            + ''.join(shell(x, 196, 20, c) for x, c in ((66, 'coral'), (108, 'yellow'), (152, 'coral'), (196, 'yellow')))
            + flat(circle(130, 60, 17), '#FFFFFF') + solid(circle(130, 60, 15), 'white', rim=4, ball=True, drop=False))


def anchor_place(look):
    under = shade(120, 222, 170)
    if look == 0:
        dune = path('M16 222Q50 180 110 190Q180 172 226 222Q120 240 16 222Z')
        return (shade(120, 222, 150) + anchor(124, 84, 1.05, 'rust', 58) + solid(dune, 'sand', rim=4, drop=False) + rope([(30, 206), (70, 218), (104, 206), (150, 222)], 8)
                + weeds(204, 226, 1, 3) + weeds(36, 226, .9, 5) + shell(168, 212, 14))
    plinth = solid(path('M38 186H202L212 218Q120 244 28 218Z'), 'stone', rim=6, drop=False) + solid(oval(120, 184, 84, 22), 'stone', rim=5, drop=False)
    if look == 1:
        return under + plinth + anchor(120, 34, 1.05, 'gold') + rope([(110, 40), (150, 70), (106, 108), (140, 140), (176, 184), (206, 204)], 10) + shell(66, 200, 18) + shell(170, 206, 18, 'coral')
    if look == 2:
        bell = solid(path('M0 0Q22 2 24 30L32 44H-32L-24 30Q-22 2 0 0Z'), 'gold', rim=4, drop=False) + solid(circle(0, 48, 7), 'gold', rim=3, drop=False)
        return (under + beam((36, 224), (112, 16), 18) + beam((206, 224), (128, 16), 18) + beam((120, 200), (120, 20), 15) + anchor(120, 66, .92, 'steel')
                + rope([(120, 24), (120, 58)], 9) + place(bell, 180, 84, .7) + rope([(154, 74), (180, 84)], 6) + bunting((52, 172), (108, 34), 6, 4, size=20)
                + solid(circle(120, 18, 14), 'coral', rim=5, drop=False))
    return (under + anchor(66, 46, 1.1, 'teal', 14) + anchor(174, 46, 1.1, 'coral', -14) + shell(120, 66, 52, 'yellow') + leaves(
        ((24, 214, 18), (54, 222, 18), (186, 222, 18), (216, 214, 18)), 'green', 2, 8, 5) + ''.join(
            flower(x, y, 10, c) for x, y, c in ((26, 208, '#FF8468'), (56, 216, '#FFFFFF'), (188, 218, '#FF8468'), (216, 208, '#FFFFFF'))))


def kiosk(look):
    under = shade(130, 300, 180)
    shelf = lambda y, family='wood': solid(box(38, y, 184, 18, 7), family, rim=5, drop=False)
    hatch = lambda x, y, w, h: outline(box(x, y, w, h, 12), '#6E3410', 6) + flat(box(x, y, w, h, 12), down(y, y + h, '#5A2A40', '#FF9F2E', '#FFD87A'))
    if look == 0:
        wall = box(44, 110, 172, 186, 4)
        nailed = ''.join(turn(outline(box(62, y, 136, 22, 4), '#5B4450', 4) + flat(box(62, y, 136, 22, 4), '#D9C4B0'), a, 130, y + 11)
                         for y, a in ((150, -7), (184, 5)))
        return (under + turn(outline(wall, '#5B4450', 6) + clip(wall, place(boards(172, 186, 7, 'drift', True, (5, )), 44, 110)) + flat(box(66, 146, 128, 70, 6), '#3A2A44')
                             + nailed + solid(path('M26 116L60 62H206L236 108L180 116L168 100L150 118Z'), 'teal', rim=6, drop=False, paint=down(60, 118, '#8FC0B8', '#4F8F90')), -3, 130, 296)
                + weeds(40, 302, 1.2, 2) + weeds(218, 304, 1.2, 4) + weeds(126, 306, .8, 6))
    if look == 1:
        body = path('M130 92C196 92 222 140 220 200C218 262 190 298 130 302C70 298 42 262 40 200C38 140 64 92 130 92Z')
        lozenges = line(''.join(f'M{x} 80l220 230M{x} 80l-220 230' for x in range(-90, 360, 44)), '#A65F00', 5, .5)
        crown = ''.join(frond(130, 98, a, n, 24, .15, f) for a, n, f in ((-150, 78, 'pine'), (-30, 78, 'pine'), (-122, 96, 'green'), (-58, 96, 'green'), (-90, 104, 'lime')))
        return under + crown + solid(body, 'yellow', rim=7, ball=True, drop=False) + clip(body, lozenges) + hatch(76, 158, 108, 62) + heap(102, 216, 'orange', 10, 2) + solid(
            path('M142 184H170L164 218H148Z'), 'sky', rim=4, drop=False) + line('M158 182L168 162', '#FF5468', 5) + shelf(218) + highlight('M62 170Q70 130 96 114', 12)
    if look == 2:
        thatch = path('M130 16Q146 18 150 34Q190 92 246 132L228 148L212 138L196 154L178 142L160 158L140 146L120 158L102 144L84 156L66 140L48 150L32 138L16 134Q74 92 110 34Q114 18 130 16Z')
        straw = line(''.join(f'M130 20Q{130 + d * .5:.0f} 80 {130 + d} 150' for d in range(-110, 120, 22)), '#A65F00', 4, .45)
        return (under + post(58, 296, 170, 16) + post(202, 296, 170, 16) + hatch(66, 146, 128, 84) + place(outline(box(0, 0, 164, 70, 6), '#6E3410', 5) + boards(164, 70, 8, 'wood', True), 48, 228)
                + shell(130, 284, 34, 'coral') + heap(96, 222, 'lime', 10, 2) + heap(160, 222, 'orange', 10, 2) + shelf(222, 'teal')
                + solid(thatch, 'honey', rim=6, drop=False) + clip(thatch, straw) + highlight('M84 88Q98 70 108 54', 9) + lantern(40, 142, .8, 'coral') + lantern(220, 142, .8, 'flame'))
    hull = path('M130 10Q214 90 216 214Q216 270 204 298Q130 316 56 298Q44 270 44 214Q46 90 130 10Z')
    return (under + solid(hull, 'white', rim=7, ink='#0A4F7A', drop=False) + clip(hull, line('M36 212Q40 90 130 2Q220 90 224 212', '#2FD6C6', 46) + line('M62 214Q64 110 130 40Q196 110 198 214', '#0A4F7A', 4, .3))
            + hatch(82, 146, 96, 74) + place(lifebuoy(0, 0, 25), 130, 100) + heap(110, 218, 'red', 9, 2) + fish(154, 208, .7, 'coral', -70) + shelf(220)
            + awning_small(60, 138, 140) + line('M58 262Q130 282 202 262', '#FF8468', 12) + highlight('M68 132Q76 104 92 82', 9))


def awning_small(x, y, w):
    from world import awning
    return awning(x, y, w, 18, 'coral', 6)


# ---------- props ----------
def fish_crate():
    corner = (98, 112)
    return cast(80, 112, 110) + crate(corner, 84, 'wood', 50) + ''.join(
        fish(*spot(corner, x, y, 56), .8, c, a) for x, y, c, a in ((66, 60, 'sky', -20), (30, 60, 'coral', 12), (50, 26, 'teal', -4)))


def bollard():
    """Wide enough to sit on."""
    return cast(70, 92, 80) + solid(path('M44 92Q52 70 48 46H92Q88 70 96 92Q70 104 44 92Z'), 'coral', rim=5, drop=False) + solid(
        box(32, 28, 76, 26, 13), 'coral', rim=5, drop=False) + highlight('M42 38H62', 6) + rope(
            [(42, 78), (70, 88), (98, 78)], 9) + rope([(42, 88), (72, 98), (100, 88), (130, 96)], 9)


def fishing_place():
    """A small platform over the water with a bucket and a stool of rope."""
    corner = (150, 152)
    at = lambda x, y, z=0: spot(corner, x, y, z)
    bucket = solid(path('M0 0H34L29 32Q17 38 5 32Z'), 'sky', rim=4, drop=False) + flat(oval(17, 1, 16, 5), '#0F4FB4') + fish(18, -6, .55, 'coral', -70)
    return (foam(*at(120, 0, -14), 16) + foam(*at(8, 0, -14), 16) + post(*at(118, 6, -14), 30, 14) + post(*at(8, 6, -14), 30, 14)
            + block(at(0, 0, 14), 130, 130, 12, 'wood', top=boards(130, 130, 5)) + place(bucket, *at(118, 90, 62)) + post(*at(16, 118, 24), 66, 13)
            + place(lifebuoy(0, 0, 20), *at(16, 110, 64)))


PICTURES = dict(
    r4_nets_0=(290, 186, nets(0)), r4_nets_1=(180, 132, nets(1)), r4_wreck_0=(390, 276, wreck(0)), r4_wreck_1=(200, 144, wreck(1)),
    **{f'r4_hammock_{i}': (340, 280, hammock(i)) for i in range(4)}, **{f'r4_stalls_{i}': (270, 246, small_stall(i)) for i in range(4)},
    **{f'r4_anchor_{i}': (240, 256, anchor_place(i)) for i in range(4)}, **{f'r4_kiosk_{i}': (260, 334, kiosk(i)) for i in range(4)},
    prop_fish_crate=(160, 142, fish_crate()), prop_bollard=(140, 122, bollard()), prop_fishing_quay=(220, 176, fishing_place()),
    **states('r4_boathouse', 680, 620, boathouse),
    r4_market_0=(600, 500, market(0)), r4_market_1=(600, 500, market(1)), r4_market_2=(600, 500, market(2)),
    r4_pier_0=(720, 540, pier(0)), r4_pier_1=(720, 540, pier(1)), r4_pier_2=(720, 540, pier(2)),
    r4_palm=(300, 360, palm(34, 210)), r4_palm_tall=(300, 400, place(palm(-46, 250, 4), 0, 40)),
    r4_palm_small=(300, 300, place(palm(18, 130, 7, False), 0, -60)), r4_fan_palm=(250, 158, fan_palm()),
    r4_hibiscus=(230, 158, hibiscus()), r4_beach_grass=(150, 104, beach_grass()), r4_shells=(168, 106, shells()),
    r4_coil=(160, 118, coil()), r4_buoys=(180, 140, buoys()), r4_lobster_pot=(190, 138, lobster_pot()),
    r4_barrels=(180, 158, barrels()), r4_gull=(140, 136, gull()), r4_rowing_boat=(270, 150, rowing_boat()),
    r4_parasol=(220, 254, parasol()), r4_lamp_quay=(140, 246, quay_lamp()), r4_sea_rocks=(220, 140, sea_rocks()),
    r4_crab=(124, 120, crab()))
PICTURES = {name: drawn if isinstance(drawn, Picture) else stand(*drawn) for name, drawn in PICTURES.items()} | dict(
    r4_ferry=Picture(480, 330, ferry(), pivot=(240, 300)),
    r4_sailing_boat=Picture(256, 236, sailing_boat(), pivot=(128, 206)),
    r4_gull_flight=(140, 80, gull_flight()), r4_gull_wing=Picture(150, 70, gull_wing(), pivot=(14, 46)))
