"""Plants, lights and small things on the lantern cliffs, and the props there."""
from draw import *
from island import *
from world import cast


def dusky(pictures):
    """Makes shadows violet, as they are on the cliffs."""
    return {name: drawn._replace(body=drawn.body.replace(MEADOW_SHADE, '#231A5E')) for name, drawn in pictures.items()}


def dusk_grass(x, y, size=1, seed=1):
    return blades(x, y, size * .85, seed, ('#23857F', '#3E9F94', '#155A70'))


# ---------- what grows ----------
def fir(height=4, seed=1):
    """Dark branches, lit on the left by the last sun."""
    out = cast(150, 330, 100) + post(150, 330, 90, 26, 'sock', False)
    for i in range(height):
        y, w, h = 296 - i * 58, 104 - i * 19, 104 - i * 6
        hem = ''.join(f'L{150 + w - (k + .5) * w / 3:.0f} {y + 20}L{150 + w - (k + 1) * w / 3:.0f} {y - 2}'
                      for k in range(6))
        skirt = path(
            f'M150 {y - h}Q160 {y - h} 166 {y - h + 18}Q{150 + w * .5:.0f} {y - 40} {150 + w} {y - 4}{hem}Q{150 - w * .5:.0f} {y - 40} 134 {y - h + 18}Q140 {y - h} 150 {y - h}Z'
        )
        lit = linear([(0, '#6FC9B4'), (.4, '#23857F'), (1, '#134A6A')], (150 - w, 0), (150 + w, 0))
        out += solid(skirt, 'fir', rim=6, paint=lit, drop=False) + highlight(
            f'M{150 - w * .6:.0f} {y - 20}Q{150 - w * .4:.0f} {y - 34} {150 - w * .26:.0f} {y - 54}', 8, .45)
    return out


def wind_pine():
    """A pine that the sea wind has bent to one side."""
    trunk = tube([(120, 332), (126, 250), (170, 190), (200, 120)], [38, 28, 20, 14])
    cloud = lambda x, y, w: leaves(((x - w * .5, y + 6, 26), (x + w * .5, y + 8, 24), (x, y, 32),
                                    (x + w * .95, y + 14, 17)), 'fir', int(x), 10, 6)
    return cast(124, 330, 110) + solid(trunk + path('M104 336Q114 318 112 300H138Q138 320 150 336Q124 344 104 336Z'),
                                       'sock', rim=5, drop=False) + stroke('M138 230Q96 220 82 196', 'sock',
                                                                           12) + cloud(84, 182, 44) + cloud(
                                                                               196, 158, 62) + cloud(216, 92, 50)


def heather_bush():
    blooms = ''
    rnd = random.Random(3)
    for _ in range(46):
        a, q = rnd.uniform(math.pi, math.tau), math.sqrt(rnd.random())
        x, y = 110 + 84 * q * math.cos(a), 112 + 74 * q * math.sin(a)
        blooms += place(
            flat(path('M-5 10Q-8 -6 0 -16Q8 -6 5 10Z'), rnd.choice(('#C77BF0', '#E29BFF', '#F0B8FF', '#D46FE0'))), x, y,
            rnd.uniform(.8, 1.2))
    return shade(110, 118, 180) + leaves(
        ((50, 96, 30), (170, 96, 30), (82, 72, 36), (140, 72, 36), (110, 98, 36)), 'violet', 6, 10) + blooms


def fern():
    return cast(90, 104, 70) + ''.join(
        frond(90, 104, a, n, 24, .5, f) for a, n, f in ((-172, 76, 'fir'), (-8, 76, 'fir'), (-142, 88, 'pine'),
                                                        (-38, 88, 'pine'), (-112, 86, 'fir'), (-68, 86, 'pine')))


def mushrooms():
    """Mushrooms that glow at dusk."""
    one = lambda x, y, r: glow(x, y - r, r * 2.4, .55, '#9FF0FF') + solid(
        path(f'M{x - r * .3:.0f} {y - r}H{x + r * .3:.0f}L{x + r * .4:.0f} {y}Q{x} {y + 6} {x - r * .4:.0f} {y}Z'
             ), 'cream', rim=4, drop=False
    ) + solid(
        path(
            f'M{x - r} {y - r * .8:.0f}Q{x - r} {y - r * 2:.0f} {x} {y - r * 2:.0f}Q{x + r} {y - r * 2:.0f} {x + r} {y - r * .8:.0f}Q{x} {y - r * .5:.0f} {x - r} {y - r * .8:.0f}Z'
        ), 'teal', rim=4, drop=False) + flat(
            circle(x - r * .4, y - r * 1.4, r * .18) + circle(x + r * .3, y - r * 1.5, r * .15) + circle(
                x + r * .1, y - r * 1.1, r * .13), '#FFFFFF', .95)
    return cast(80, 100, 80) + one(104, 92, 26) + one(58, 98, 32) + one(92, 108, 18)


def moon_flowers():
    bell = lambda x, y, k: place(
        line('M0 0Q-4 -40 14 -62', '#0B2B4C', 9) + line('M0 0Q-4 -40 14 -62', '#4FB59A', 4) + glow(
            20, -46, 34, .6, '#FFF0C0') + solid(
                path('M14 -66Q32 -62 34 -40L38 -28L28 -32L20 -26L12 -32L2 -28L4 -44Q4 -60 14 -66Z'), 'flame', rim=4,
                drop=False), x, y, k)
    return cast(70, 110, 70) + dusk_grass(70, 112, 1, 4) + bell(40, 110, .95) + bell(70, 112, 1.35) + bell(98, 110, .85)


# ---------- stones ----------
def sea_stack(tall):
    """A pillar of rock in the sea."""
    shape = path('M50 330Q64 240 58 160Q70 70 130 40Q196 30 214 96Q220 180 236 250Q250 300 252 330Q150 362 50 330Z'
                 if tall else 'M30 330Q40 260 90 220Q140 190 190 226Q260 250 270 330Q150 362 30 330Z')
    top = path(
        'M60 130Q66 66 130 38Q198 28 214 100Q190 84 176 104Q158 82 140 108Q116 88 104 118Q84 100 60 130Z' if tall else
        'M56 256Q90 210 140 204Q196 206 232 252Q206 240 194 254Q172 234 152 252Q128 236 110 256Q84 242 56 256Z')
    cracks = line(
        'M96 190L120 214L110 262M190 150L174 190L196 226M150 270L166 300'
        if tall else 'M100 280L124 292L118 322M200 276L188 306', '#3D3474', 6, .45)
    return foam(150, 336, 130, 30) + solid(shape, 'cliff', rim=7, drop=False) + clip(
        shape, cracks + flat(path('M200 20H300V360H190Q240 200 200 20Z'), '#3D3474', .25)) + solid(
            top, 'fir', rim=5, drop=False) + (highlight('M82 200Q80 150 90 132', 11, .7) if tall else highlight(
                'M62 300Q70 274 88 262', 10, .7)) + line('M14 340Q80 372 150 372T288 340', '#FFFFFF', 7, .8)


def crag():
    """A step in the cliff, with heather on top."""
    shape = path('M24 300Q14 210 40 150Q50 96 110 92Q170 60 230 84Q300 78 326 140Q356 210 350 300Q190 340 24 300Z')
    top = path(
        'M40 156Q48 92 110 90Q170 58 230 82Q302 76 328 148Q306 132 288 156Q264 136 238 164Q210 140 182 166Q154 142 126 164Q98 142 80 162Q60 144 40 156Z'
    )
    rnd = random.Random(8)
    blooms = ''.join(
        flat(oval(rnd.uniform(50, 320), rnd.uniform(84, 150), 10, 6), rnd.choice(('#E29BFF', '#C77BF0', '#F0B8FF')))
        for _ in range(34))
    cracks = line('M90 190L114 220L100 270M196 190L180 236L206 280M280 180L262 214L290 250', '#3D3474', 6, .45)
    return shade(190, 306, 300) + solid(shape, 'cliff', rim=7, drop=False) + clip(
        shape, cracks + flat(path('M250 60H380V340H210Q280 200 250 60Z'), '#3D3474', .25)) + solid(
            top, 'violet', rim=5, drop=False) + clip(top, blooms) + highlight('M54 230Q50 190 62 176', 10, .7) + rocks(
                ((30, 306, 24), (250, 322, 26)), 'cliff')


def boulders():
    return shade(110, 116, 170) + rocks(
        ((70, 110, 48), (156, 112, 40),
         (112, 124, 28)), 'cliff') + flat(oval(66, 66, 26, 8), '#4FA89A', .9) + dusk_grass(30, 122, .8, 3)


def rune_stone(kind):
    """A stone with old signs that glow."""
    slab = path(('M44 196Q36 90 62 44Q90 14 124 38Q146 90 142 196Q92 214 44 196Z',
                 'M30 196Q24 120 44 96Q90 66 150 90Q168 120 160 196Q92 216 30 196Z')[kind])
    sign = ('M92 70V158M92 92L66 116M92 92L118 116M70 148H114',
            'M60 130A34 30 0 1 1 128 130A34 30 0 1 1 60 130M94 112V148M78 130H110')[kind]
    return cast(92, 200, 110) + solid(slab, 'cliff', rim=6, drop=False) + soft(line(
        sign, '#FFC14A', 20), '#FFC14A', .8, 6) + line(sign, '#FFB52E', 11) + line(sign, '#FFF6C8', 5) + flat(
            oval(60, 196, 24, 8) + oval(130, 198, 22, 7), '#4FA89A') + dusk_grass(36, 204, .8, 3)


def cairn():
    return cast(70, 120, 90) + rocks(((70, 118, 46), (72, 84, 34), (68, 56, 25), (72, 34, 17)), 'cliff') + glow(
        72, 8, 30, .8) + solid(path('M72 -6Q84 6 78 14Q72 20 66 14Q60 6 72 -6Z'), 'flame', rim=3, drop=False)


# ---------- small things ----------
def lantern_line():
    """Paper lanterns between two poles."""
    points = hanging((30, 44), (330, 44), 26, 10)
    colours = ('flame', 'coral', 'pink', 'flame', 'teal')
    return (cast(34, 236, 40) + cast(330, 236, 40) + post(30, 236, 206, 13, 'sock') + post(330, 236, 206, 13, 'sock')
            + line('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in points), '#3B2778', 5)
            + ''.join(lantern(*points[i * 2 + 1], 1, c) for i, c in enumerate(colours)))


def paper_lantern():
    """A paper lantern that can rise or float."""
    body = path('M20 30Q20 8 52 8Q84 8 84 30L76 84Q52 94 28 84Z')
    return glow(52, 52, 50, .8, '#FFE09A') + outline(body, '#B85A00', 5) + flat(
        body, linear([(0, '#FF9A5A'), (.45, '#FFC96A'), (1, '#FFF6C8')], (0, 8),
                     (0, 90))) + line('M38 12L40 86M66 12L64 86', '#B85A00', 3, .35) + solid(
                         path('M52 66Q62 76 57 84Q52 90 47 84Q42 76 52 66Z'), 'flame', rim=2, drop=False)


def moth_wing():
    """One wing, with its joint at the left."""
    return solid(path('M6 34Q20 2 52 8Q66 18 54 34Q62 48 44 56Q20 60 6 40Z'), 'violet', rim=3, drop=False) + flat(
        circle(42, 22, 7), '#FFE9A8') + flat(circle(42, 22, 3.5), '#3B2778') + flat(circle(36, 44, 5), '#FFE9A8')


def driftwood_log():
    return shade(120, 92, 180) + stroke('M150 70Q176 40 204 34', 'drift', 13) + solid(
        tube([(20, 74), (90, 62), (160, 78), (222, 72)], [34, 46, 40, 26]), 'drift', rim=5, drop=False) + line(
            'M50 62Q90 52 130 66M70 82Q120 74 170 88', '#5B4450', 4, .45) + solid(oval(
                24, 74, 15, 19), 'sand', rim=4, drop=False) + line('M18 74A6 8 0 1 1 30 74', '#9A6636', 4, .7) + shell(
                    186, 96, 15, 'violet')


def spy_glass():
    """A spyglass on three legs."""
    legs = beam((78, 92), (44, 196), 9) + beam((78, 92), (114, 196), 9) + beam((78, 92), (80, 204), 9)
    tube_ = solid(path('M18 96L110 40L124 62L32 118Z'), 'gold', rim=5, drop=False) + solid(
        path('M104 40L140 18L154 42L120 66Z'), 'navy', rim=5, paint='#5570CC', drop=False) + solid(
            path('M10 98L22 92L36 116L24 122Z'), 'navy', rim=4, paint='#5570CC', drop=False)
    return cast(80, 200, 80) + legs + tube_ + highlight('M44 88L84 64', 6)


def festival_tent():
    body = path('M40 236L60 120H240L260 236Q150 266 40 236Z')
    stripes = ''.join(
        flat(path(f'M{60 + i * 36} 116H{78 + i * 36}L{64 + i * 44} 270H{40 + i * 44}Z'), '#FFE7B8', .9)
        for i in range(5))
    top = path(
        'M150 14Q166 70 262 116Q246 142 222 124Q204 146 182 128Q164 148 148 130Q130 148 112 128Q92 146 76 124Q52 142 38 116Q134 70 150 14Z'
    )
    return shade(150, 240, 230) + solid(body, 'violet', rim=6, drop=False) + clip(
        body, stripes + flat(box(180, 100, 100, 170, 0), '#3B2778', .2)) + outline(
            path('M150 130L122 254H178Z'), '#3B2778', 4) + flat(
                path('M150 130L122 254H178Z'), down(130, 254, '#FFF3B0', '#FF9F2E')) + solid(
                    top, 'coral', rim=6, drop=False) + highlight('M96 92Q126 74 140 50', 9) + stroke(
                        'M150 20V-10', 'gold', 6) + solid(path('M152 -14L186 -4L152 8Z'), 'flame', rim=3, drop=False)


def flame(x, y, size=1):
    """A fire with a bright heart, standing at x, y."""
    outer = path(
        'M0 0Q-44 -4 -42 -44Q-40 -74 -18 -92Q-18 -74 -6 -70Q-10 -108 14 -132Q12 -100 32 -80Q46 -62 42 -38Q40 -4 0 0Z')
    inner = path('M0 -4Q-24 -8 -22 -32Q-18 -52 -4 -66Q0 -50 12 -44Q24 -34 20 -20Q16 -6 0 -4Z')
    return place(
        glow(0, -56, 84, .8, '#FFC96A') + solid(outer, 'orange', rim=5, drop=False)
        + flat(inner, down(-66, -4, '#FFFFFF', '#FFF291', '#FFD43A')), x, y, size)


# ---------- props ----------
def drum():
    body = path('M24 46V104Q80 132 136 104V46Z')
    return (cast(80, 112, 100) + solid(body, 'coral', rim=5, drop=False)
            + clip(body, line('M24 60L52 112L80 66L108 112L136 60', '#FFF1A0', 7))
            + solid(path('M20 40Q80 66 140 40V54Q80 80 20 54Z'), 'gold', rim=4, drop=False)
            + solid(oval(80, 40, 60, 19), 'cream', rim=5, drop=False)
            + turn(stroke('M70 20H128', 'wood', 6) + solid(circle(66, 20, 8), 'cream', rim=3, drop=False), -20, 98, 20))


def star_chart():
    sheet_ = path('M20 20Q90 34 164 16L172 122Q96 140 24 124Z')
    signs = 'M46 50L72 74L104 58L132 84L116 108M132 84L152 64'
    return (cast(96, 204, 80) + beam((54, 100), (34, 206), 10) + beam((138, 100), (160, 206), 10) + beam(
        (96, 100), (98, 198), 10) + solid(sheet_, 'navy', rim=6, paint=down(16, 130, '#6A7BE8', '#2F3C9E'), drop=False)
            + line(signs, '#9FB4FF', 4) + ''.join(
                flat(star(x, y, 9, 5, .45), '#FFE56B')
                for x, y in ((46, 50), (72, 74), (104, 58), (132, 84), (116, 108),
                             (152, 64))) + solid(box(10, 10, 172, 13, 6), 'gold', rim=4, drop=False)
            + solid(box(16, 122, 164, 13, 6), 'gold', rim=4, drop=False))


def sea_log():
    return shade(110, 88, 170) + solid(tube([(22, 66), (110, 62),
                                             (200, 66)], [46, 50, 44]), 'drift', rim=5, drop=False) + line(
                                                 'M56 56Q100 50 150 58M70 76Q120 70 170 78', '#5B4450', 4, .45) + solid(
                                                     oval(24, 66, 16, 24), 'sand', rim=4, drop=False) + line(
                                                         'M16 66A8 12 0 1 1 32 66', '#9A6636', 4, .7) + cushion(
                                                             84, 34, 62, 28, 'coral')


PICTURES = dusky(standing(
    r6_fir=(300, 360, fir()), r6_fir_small=(300, 360, fir(3)), r6_wind_pine=(300, 360, wind_pine()),
    r6_heather=(220, 148, heather_bush()), r6_fern=(180, 134, fern()), r6_mushrooms=(160, 136, mushrooms()),
    r6_star_flowers=(130, 90, blossoms(('#FFFFFF', '#F0B8FF', '#BFD0FF'), 9, ('#4E8FA8', '#8FC4D0'))),
    r6_moon_flowers=(140, 142, moon_flowers()), r6_sea_stack=(300, 380, sea_stack(True)),
    r6_sea_stack_low=(300, 380, sea_stack(False)), r6_crag=(380, 336, crag()), r6_boulders=(220, 156, boulders()),
    r6_rune_stone=(190, 230, rune_stone(0)), r6_rune_stone_low=(190, 230, rune_stone(1)),
    r6_cairn=(140, 166, place(cairn(), 0, 16)), r6_lantern_line=(360, 266, lantern_line()),
    r6_driftwood_log=(240, 122, driftwood_log()), r6_spy_glass=(160, 230, spy_glass()),
    r6_tent=(300, 296, place(festival_tent(), 0, 26)), prop_drum=(160, 142, drum()),
    prop_star_chart=(190, 234, star_chart()), prop_sea_log=(220, 118, sea_log()))) | dict(
        r6_flame=Picture(180, 180, flame(90, 146), pivot=(90, 146)), r6_paper_lantern=(104, 104, paper_lantern()),
        r6_moth_wing=Picture(70, 66, moth_wing(), pivot=(6, 36)))
