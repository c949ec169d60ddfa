"""The harbour of Tallow Island: turquoise water, rope and driftwood."""
from draw import *
from harbour_things import buoys, coil
from island import *
from world import flower, spot


# ---------- landmarks ----------
def pier(state):
    """A pier that leads from the beach into the water, towards us."""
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
        plank = [
            at(0, i * step, 36 - tilt),
            at(width, i * step, 36 + tilt),
            at(width, (i + .86) * step, 36 + tilt),
            at(0, (i + .86) * step, 36 - tilt)
        ]
        shape, under = polygon(plank, 4), polygon([(x, y + 12) for x, y in plank], 4)
        colour = mix(tone(family, .62), tone(family, .95), (i * 7 % 5) / 5)
        deck += outline(under + shape, FAMILY[family][0], 4) + flat(under, tone(family, .3)) + flat(
            shape, colour) + line(
                f'M{plank[1][0] + 8:.0f} {plank[1][1] + 3:.0f}L{plank[0][0] - 8:.0f} {plank[0][1] + 1:.0f}',
                tone(family, 1), 3, .7)
    shade = soft(polygon([at(width, 0), at(-30, -20), at(-30, length), at(width, length)], 10), '#0B5E8A', .42, 8)
    poles = lambda x, skip: ''.join(
        pier_post(at(x, y, -16), min(state, 1 + (x == 0)), i)
        for i, y in reversed(list(enumerate(range(14, length, 200)))) if i not in skip)
    beams = beam(at(width - 10, 0, 22), at(width - 10, length, 22), 12, family) + beam(
        at(10, 0, 22), at(10, length, 22), 12, family)
    far, near = poles(width, (2, ) if state == 0 else ()), poles(0, (1, ) if state == 0 else ())
    ropes = lambda x: ''.join(rope(hanging(at(x, y, 84), at(x, y + 200, 84), 14, 6), 7) for y in (14, 214, 414, 614))
    more = {
        0:
        blades(*at(width * .4, 520, 36), .8, 4, ('#3E8F7A', '#5CAF8A', '#2F7F7A'))
        + beam(at(width * .8, -30, -20), at(30, 90, 44), 17, 'drift') + foam(*at(width * .8, -30, -20), 20), 1:
        place(coil(), *at(150, 150, 110), .62), 2:
        place(coil(), *at(150, 150, 110), .62)
    }[state]
    festive = ''
    if state == 2:
        festive = ''.join(
            bulbs(at(0, y, 148), at(0, y + 200, 148), 20, 4, colours=('#FFE56B', '#FF9FB8', '#9FF0E0'))
            for y in (14, 214, 414, 614))
    return (shade + far + (ropes(width) if state else '') + beams + deck + more + near +
            (ropes(0) if state else '') + festive)


def pier_post(foot, state, number):
    """A post: bare and leaning, plain, or with a lantern on top."""
    x, y = foot
    ring = foam(x, y, 24)
    if state == 0:
        return ring + turn(post(x, y, (96, 70, 104, 88, 60)[number], 22, 'drift'), (-7, 5, -4, 8, -5)[number], x, y)
    if state == 1:
        return ring + post(x, y, 112, 22, 'wood')
    paint = clip(
        box(x - 12, y - 160, 24, 200, 0),
        line(
            f'M{x - 14} {y - 84}L{x + 14} {y - 74}M{x - 14} {y - 114}L{x + 14} {y - 104}M{x - 14} {y - 54}L{x + 14} {y - 44}',
            '#2FD6C6', 14))
    return ring + post(x, y, 176, 22, 'white') + paint + place(ship_lamp(), x, y - 176)


def ship_lamp():
    """A lamp on a post."""
    return glow(0, -22, 56) + solid(path('M-15 -38H15L12 -2H-12Z'), 'flame', rim=4, drop=False) + solid(
        path('M0 -58L22 -38H-22Z'), 'coral', rim=4, drop=False)


def market(state):
    """Three counters in the shade of one roof, on a floor of stones."""
    corner, width, depth = (470, 470), 430, 210
    at = lambda x, y, z=0: spot(corner, x, y, z)
    floor = ground_shade(corner, width, depth, 60) + block(corner, width, depth, 20, 'stone',
                                                           stones(0, 0, width, 20, 4, 40), stones(
                                                               0, 0, depth, 20, 5, 40), paving(width, depth))
    poles = lambda y, tops: ''.join(
        post(*at(x, y, 18), high, 17, ('drift', 'wood', 'white')[state])
        for x, high in zip((width - 16, width * .5, 16), tops))
    counters = ''.join(counter(at(x, 34, 20), state, i) for i, x in enumerate((width - 138, width / 2 - 60, 20)))
    if state == 0:
        rag = polygon([
            at(width - 8, 30, 168),
            at(width * .5, 20, 150),
            at(width * .42, 30, 96),
            at(width * .6, 10, 84),
            at(width * .74, 16, 112),
            at(width * .86, 8, 70),
            at(width - 4, 8, 104)
        ], 6)
        cloth = outline(rag, FAMILY['coral'][0], 5) + flat(rag, '#D99A8A') + clip(
            rag, ''.join(
                line(f'M{at(x, 20, 190)[0]:.0f} {at(x, 20, 190)[1]:.0f}v140', '#F3E3D4', 24)
                for x in range(250, 440, 58)))
        fallen = beam(at(width * .5, -16, 20), at(30, 100, 150), 15, 'drift')
        return (floor + poles(depth - 14, (170, 90, 150)) + counters + poles(16, (178, 160, 64)) + cloth + fallen
                + blades(*at(width - 20, -14), 1.2, 2) + blades(*at(60, -12), 1.3, 6) + blades(*at(-14, 130), 1.2, 7)
                + crate(at(-30, -40), 54, 'drift'))
    if state == 1:
        roof = cloth_roof(at(-14, -14), width + 28, depth + 28, 176, 92, 'cream', 9, '#EAD3B0')
        return floor + poles(depth - 14, (160, 160, 160)) + counters + poles(16, (168, 168, 168)) + roof
    roofs = ''.join(
        cloth_roof(at(x, -14), width / 3 + 12, depth + 28, high, 104, family, 4)
        for x, high, family in ((width * 2 / 3, 176, 'teal'), (width / 3 - 4, 212, 'coral'), (-14, 176, 'yellow')))
    sign = place(lifebuoy(0, 0, 42), *at(width / 2, -10, 282)) + fish(*at(width / 2, -10, 280), .95, 'sky', -12)
    return (floor + poles(depth - 14, (160, 160, 160)) + counters + poles(16, (168, 200, 168)) + roofs + sign + ''.join(
        lantern(*at(x, -16, 158), .8, c)
        for x, c in ((width - 10, 'coral'), (width * .66, 'flame'), (width * .32, 'pink'), (6, 'flame')))
            + crate(at(-40, -20), 56, 'wood', 0, heap(*lid(at(-40, -20), 56, 44), 'yellow', 11)))


def paving(width, depth):
    rnd = random.Random(3)
    return ''.join(
        flat(box(x + 2, y + 2, 46, 32, 9), tone('sand', rnd.uniform(.62, .9)))
        for row, y in enumerate(range(0, int(depth), 36)) for x in range(-25 * (row % 2), int(width), 50))


def counter(corner, state, kind):
    """Fish, fruit or bread on a table of boards."""
    family = ('drift', 'wood', 'wood')[state]
    table = block(corner, 118, 62, 58, family,
                  boards(118, 58, 3, family, lost=(1, ) if state == 0 and kind == 1 else (), seed=kind),
                  boards(62, 58, 3, family) + flat(box(0, 0, 62, 58, 0), FAMILY[family][0], .3))
    on = lambda x, y=24: spot(corner, x, y, 60)
    if state == 0:
        return table + (starfish(*on(60), 15) if kind == 0 else blades(*on(40), .7, 8) if kind == 2 else '')
    ice = solid(polygon([on(110, 8), on(8, 8), on(8, 50), on(110, 50)], 8), 'white', rim=4, drop=False)
    goods = (ice + fish(*on(82), .85, 'sky', 6) + fish(*on(44), .85, 'coral', 6) + fish(*on(64, 42), .85, 'teal', 6),
             heap(*on(88), 'orange', 10) + heap(*on(46), 'green', 10), ''.join(
                 solid(oval(*on(x, y), 21, 14), 'biscuit', rim=4, drop=False)
                 for x, y in ((90, 34), (46, 34), (68, 16))))[kind]
    more = '' if state == 1 else (heap(*on(14, 10), 'yellow', 8, 2),
                                  solid(oval(*on(16, 16), 15, 20), 'lime', rim=4, ball=True, drop=False),
                                  shell(*on(12, 14), 22, 'rose'))[kind]
    return table + goods + more


def boathouse(b):
    """A boathouse whose gate is as wide as the ferry inside."""
    corner, width, depth, height, rise = (490, 560), 350, 230, 200, 150
    planks_ = lambda w, n, seed: boards(w, height, n, b.pick('drift', 'wood', 'white'), True, b.pick((2, 10), (),
                                                                                                     ()), seed)
    gate = path('M74 200V92Q78 30 160 28Q242 30 246 92V200Z')
    bow = path('M92 96Q160 74 228 96Q222 168 176 206H144Q98 168 92 96Z')
    paint = b.pick('drift', 'wood', 'coral')
    ship = (solid(bow, paint, rim=5, drop=False) + clip(
        bow,
        line('M86 118Q160 96 234 118', b.pick('#8A7470', '#FFD9A0', '#FFFFFF'), 14)
        + line('M160 80V206', FAMILY[paint][0], 5, .5)) + b.pick(
            flat(path('M108 140L136 134L140 160L118 166Z'), '#3A2A44') + line('M178 130l14 16l-10 14', '#3A2A44', 5),
            '',
            solid(circle(160, 128, 13), 'gold', rim=4, drop=False)
            + ''.join(solid(circle(x, 136, 8), 'sky', rim=4, drop=False) for x in (122, 198))))
    front = (planks_(width, 14, 2) + outline(gate, '#6E3410', 13)
             + outline(gate, b.pick('#B59A8C', '#EE9F48', '#2FD6C6'), 7)
             + flat(gate, down(28, 200, *b.pick(
                 ('#2A2350', '#40386A'), ('#4A2A50', '#7A4A5A'),
                 ('#FFC94A', '#FF9F4E')))) + clip(gate, ship) + b.window(276, 84, 44, 58))
    side = planks_(depth, 9, 5) + flat(box(0, 0, depth, height, 0), '#6E3A5A', b.pick(.32, .3, .22)) + b.window(
        84, 70, 60, 66)
    house_ = b.house(corner, width, depth, height, rise, 'teal', front, side)
    gable = spot(corner, -26, depth / 2, height + rise)
    if b.ruined:
        return house_ + crate((210, 590), 52, 'drift') + beam((56, 520), (150, 566), 15, 'drift')
    sign = place(lifebuoy(0, 0, 34), *spot(corner, width * .55, 10, height + 84))
    if b.mended:
        return house_ + sign + place(coil(), 250, 520, .8)
    flag = stroke(f'M{gable[0]:.0f} {gable[1]:.0f}v-76', 'white', 8) + solid(
        path('M0 0Q26 -12 48 0T92 -2V40Q70 52 48 42T0 42Z'), 'coral', rim=4, drop=False).join(
            (f'<g transform="translate({gable[0] + 4:.0f} {gable[1] - 74:.0f})">', '</g>'))
    return (house_ + place(anchor(0, 0, .56, 'gold'), *spot(corner, width * .55, 10, height + 118)) + flag
            + garland(spot(corner, width + 10, -28, height - 34), spot(corner, -20, -28, height - 34), 16, 9)
            + place(coil(), 250, 520, .8) + place(buoys(), 60, 466, .8))


# ---------- heaps ----------
def nets(state):
    if state:
        folded = ''.join(
            outline(box(34, y, 112, 22, 10), '#04575E', 4) + flat(box(34, y, 112, 22, 10), c)
            + clip(box(34, y, 112, 22, 10), meshes(34, y, 112, 22, 16, '#DFFFF6', 3))
            for y, c in ((78, '#1FA79C'), (58, '#2FC4B4')))
        return shade(90, 100, 110) + folded + buoy(66, 44, 16) + rope([(96, 50), (122, 44), (134, 56)], 7)
    mound = path('M20 150Q10 110 50 96Q62 44 112 48Q150 16 190 54Q236 52 244 100Q284 112 272 150Q150 176 20 150Z')
    folds = line('M50 96Q92 92 112 48M112 140Q130 92 190 54M190 150Q196 110 244 100M66 152Q60 120 92 100', '#04575E', 9,
                 .45)
    boot = solid(path('M0 0H26V34Q52 36 52 56H0Z'), 'rust', rim=4, drop=False) + line('M2 10H25', '#FFB684', 5)
    return (shade(150, 154, 230) + solid(mound, 'teal', rim=6, drop=False, paint=down(40, 160, '#5FBFB0', '#1F8C88'))
            + clip(mound,
                   meshes(0, 20, 300, 160, 26, '#CFEBD8', 4) + folds) + buoy(62, 104, 22)
            + buoy(232, 120, 19, 'yellow') + turn(place(boot, 176, 28), 18, 200, 60)
            + starfish(122, 112, 20, 'coral', 20) + rope([(10, 150), (60, 160), (110, 140), (160, 158), (214, 146),
                                                          (284, 160)], 9) + beam((96, 20), (150, 116), 13, 'drift')
            + fish(176, 140, .9, 'steel', 24))


def wreck(state):
    """The ribs of a stranded boat. Later its bow is a bed of flowers."""
    if state:
        bow = path('M26 104Q20 56 44 20Q110 44 176 52Q182 90 160 112Q90 124 26 104Z')
        blooms = ''.join(
            flower(x, y, 12, c) for x, y, c in ((64, 34, '#FF8468'), (94, 30, '#FFFFFF'), (122, 40, '#FFD84A'),
                                                (150, 42, '#FF8468'), (80, 48, '#FFD84A')))
        return (shade(100, 112, 130) + leaves(
            ((74, 44, 24), (112, 46, 24), (146, 52, 20)), 'green', 3, 9, 5) + solid(bow, 'teal', rim=6, drop=False)
                + clip(bow,
                       line('M20 84Q90 104 180 92', '#FFFFFF', 10) + line('M30 58Q100 78 180 72', '#04575E', 3, .4))
                + blooms)
    hull = path(
        'M30 226Q14 150 60 92L92 106Q86 160 128 190L300 202Q330 196 352 168L372 176Q366 226 316 244Q160 264 30 226Z')
    ribs = ''.join(
        stroke(f'M{x} 214Q{x - 8} {150 - h} {x + 26} {128 - h}', 'drift', 15)
        for x, h in ((150, 34), (198, 20), (250, 4), (300, -26)))
    boards_ = line('M40 168Q110 214 360 208M40 200Q140 240 340 228', '#5B4450', 4, .5)
    sail = path('M214 40Q270 54 300 110L276 104L270 124L248 112L236 138L206 122Z')
    return (shade(200, 238, 300) + stroke('M190 206L222 22', 'drift', 17) + outline(sail, '#8A5A3A', 5)
            + flat(sail, '#F3E3CC') + line('M222 60L280 84M214 92L262 104', '#C9A98A', 5, .7) + ribs
            + solid(hull, 'drift', rim=6, drop=False) + clip(hull, boards_) + flat(oval(96, 176, 18, 14), '#3A2A44')
            + flat(oval(230, 224, 22, 12), '#3A2A44') + rope([(222, 40), (170, 90), (130, 190)], 7)
            + blades(60, 240, 1.1, 3) + blades(330, 246, 1.2, 5) + starfish(160, 216, 15) + blades(206, 252, .8, 9))


PICTURES = {
    **{f'r4_pier_{state}': stand(720, 540, pier(state)) for state in range(3)},
    **{f'r4_market_{state}': stand(600, 500, market(state)) for state in range(3)},
    **states('r4_boathouse', 680, 620, boathouse),
    **standing(r4_nets_0=(290, 186, nets(0)), r4_nets_1=(180, 132, nets(1)), r4_wreck_0=(390, 276, wreck(0)),
               r4_wreck_1=(200, 144, wreck(1))),
}
