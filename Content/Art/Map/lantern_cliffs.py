"""The lantern cliffs: dusk and heather, dark firs, sea stacks, and amber light wherever somebody hopes for company."""
import island
from draw import *
from island import *
from world import cast, spot, to

DUSK = '#231A5E'  # shadows up here
STARS = ((40, 46, 9), (96, 20, 6), (150, 54, 10), (206, 26, 7), (252, 60, 9), (70, 84, 6), (190, 86, 6))


def weeds(x, y, size=1, seed=1):
    return island.weeds(x, y, size, seed, ('#23857F', '#3E9F94', '#155A70'))


# ---------- what grows ----------
def fir(height=4, seed=1):
    """Dark skirts; the last sun lies on their left."""
    out = cast(150, 330, 100) + post(150, 330, 90, 26, 'sock', False)
    for i in range(height):
        y, w, h = 296 - i * 58, 104 - i * 19, 104 - i * 6
        hem = ''.join(f'L{150 + w - (k + .5) * w / 3:.0f} {y + 20}L{150 + w - (k + 1) * w / 3:.0f} {y - 2}' for k in range(6))
        skirt = path(f'M150 {y - h}Q160 {y - h} 166 {y - h + 18}Q{150 + w * .5:.0f} {y - 40} {150 + w} {y - 4}{hem}Q{150 - w * .5:.0f} {y - 40} 134 {y - h + 18}Q140 {y - h} 150 {y - h}Z')
        lit = linear([(0, '#6FC9B4'), (.4, '#23857F'), (1, '#134A6A')], (150 - w, 0), (150 + w, 0))
        out += solid(skirt, 'fir', rim=6, paint=lit, drop=False) + highlight(f'M{150 - w * .6:.0f} {y - 20}Q{150 - w * .4:.0f} {y - 34} {150 - w * .26:.0f} {y - 54}', 8, .45)
    return out


def wind_pine():
    """The sea wind has combed it to one side."""
    trunk = tube([(120, 332), (126, 250), (170, 190), (200, 120)], [38, 28, 20, 14])
    cloud = lambda x, y, w: leaves(((x - w * .5, y + 6, 26), (x + w * .5, y + 8, 24), (x, y, 32), (x + w * .95, y + 14, 17)), 'fir', int(x), 10, 6)
    return cast(124, 330, 110) + solid(trunk + path('M104 336Q114 318 112 300H138Q138 320 150 336Q124 344 104 336Z'), 'sock', rim=5, drop=False) + stroke('M138 230Q96 220 82 196', 'sock', 12) + cloud(84, 182, 44) + cloud(196, 158, 62) + cloud(216, 92, 50)


def heather_bush():
    blooms = ''
    rnd = random.Random(3)
    for _ in range(46):
        a, q = rnd.uniform(math.pi, math.tau), math.sqrt(rnd.random())
        x, y = 110 + 84 * q * math.cos(a), 112 + 74 * q * math.sin(a)
        blooms += place(flat(path('M-5 10Q-8 -6 0 -16Q8 -6 5 10Z'), rnd.choice(('#C77BF0', '#E29BFF', '#F0B8FF', '#D46FE0'))), x, y, rnd.uniform(.8, 1.2))
    return shade(110, 118, 180) + leaves(((50, 96, 30), (170, 96, 30), (82, 72, 36), (140, 72, 36), (110, 98, 36)), 'violet', 6, 10) + blooms


def fern():
    return cast(90, 104, 70) + ''.join(frond(90, 104, a, n, 24, .5, f) for a, n, f in ((-172, 76, 'fir'), (-8, 76, 'fir'), (-142, 88, 'pine'), (-38, 88, 'pine'), (-112, 86, 'fir'), (-68, 86, 'pine')))


def mushrooms():
    """They glow when the sun is gone."""
    one = lambda x, y, r: glow(x, y - r, r * 2.4, .55, '#9FF0FF') + solid(path(f'M{x - r * .3:.0f} {y - r}H{x + r * .3:.0f}L{x + r * .4:.0f} {y}Q{x} {y + 6} {x - r * .4:.0f} {y}Z'), 'cream', rim=4, drop=False) + solid(
        path(f'M{x - r} {y - r * .8:.0f}Q{x - r} {y - r * 2:.0f} {x} {y - r * 2:.0f}Q{x + r} {y - r * 2:.0f} {x + r} {y - r * .8:.0f}Q{x} {y - r * .5:.0f} {x - r} {y - r * .8:.0f}Z'), 'teal', rim=4, drop=False) + flat(
            circle(x - r * .4, y - r * 1.4, r * .18) + circle(x + r * .3, y - r * 1.5, r * .15) + circle(x + r * .1, y - r * 1.1, r * .13), '#FFFFFF', .95)
    return cast(80, 100, 80) + one(104, 92, 26) + one(58, 98, 32) + one(92, 108, 18)


def moon_flowers():
    bell = lambda x, y, k: place(line('M0 0Q-4 -40 14 -62', '#0B2B4C', 9) + line('M0 0Q-4 -40 14 -62', '#4FB59A', 4) + glow(20, -46, 34, .6, '#FFF0C0') + solid(
        path('M14 -66Q32 -62 34 -40L38 -28L28 -32L20 -26L12 -32L2 -28L4 -44Q4 -60 14 -66Z'), 'flame', rim=4, drop=False), x, y, k)
    return cast(70, 110, 70) + weeds(70, 112, 1, 4) + bell(40, 110, .95) + bell(70, 112, 1.35) + bell(98, 110, .85)


# ---------- stones ----------
def sea_stack(tall):
    """A pillar that the sea has left standing."""
    shape = path('M50 330Q64 240 58 160Q70 70 130 40Q196 30 214 96Q220 180 236 250Q250 300 252 330Q150 362 50 330Z' if tall else 'M30 330Q40 260 90 220Q140 190 190 226Q260 250 270 330Q150 362 30 330Z')
    top = path('M60 130Q66 66 130 38Q198 28 214 100Q190 84 176 104Q158 82 140 108Q116 88 104 118Q84 100 60 130Z' if tall else 'M56 256Q90 210 140 204Q196 206 232 252Q206 240 194 254Q172 234 152 252Q128 236 110 256Q84 242 56 256Z')
    cracks = line('M96 190L120 214L110 262M190 150L174 190L196 226M150 270L166 300' if tall else 'M100 280L124 292L118 322M200 276L188 306', '#3D3474', 6, .45)
    return foam(150, 336, 130, 30) + solid(shape, 'cliff', rim=7, drop=False) + clip(shape, cracks + flat(path('M200 20H300V360H190Q240 200 200 20Z'), '#3D3474', .25)) + solid(
        top, 'fir', rim=5, drop=False) + (highlight('M82 200Q80 150 90 132', 11, .7) if tall else highlight('M62 300Q70 274 88 262', 10, .7)) + line('M14 340Q80 372 150 372T288 340', '#FFFFFF', 7, .8)


def crag():
    """A step in the cliff, heather on its top."""
    shape = path('M24 300Q14 210 40 150Q50 96 110 92Q170 60 230 84Q300 78 326 140Q356 210 350 300Q190 340 24 300Z')
    top = path('M40 156Q48 92 110 90Q170 58 230 82Q302 76 328 148Q306 132 288 156Q264 136 238 164Q210 140 182 166Q154 142 126 164Q98 142 80 162Q60 144 40 156Z')
    rnd = random.Random(8)
    blooms = ''.join(flat(oval(rnd.uniform(50, 320), rnd.uniform(84, 150), 10, 6), rnd.choice(('#E29BFF', '#C77BF0', '#F0B8FF'))) for _ in range(34))
    cracks = line('M90 190L114 220L100 270M196 190L180 236L206 280M280 180L262 214L290 250', '#3D3474', 6, .45)
    return shade(190, 306, 300) + solid(shape, 'cliff', rim=7, drop=False) + clip(shape, cracks + flat(path('M250 60H380V340H210Q280 200 250 60Z'), '#3D3474', .25)) + solid(
        top, 'violet', rim=5, drop=False) + clip(top, blooms) + highlight('M54 230Q50 190 62 176', 10, .7) + rocks(((30, 306, 24), (250, 322, 26)), 'cliff')


def boulders():
    return shade(110, 116, 170) + rocks(((70, 110, 48), (156, 112, 40), (112, 124, 28)), 'cliff') + flat(oval(66, 66, 26, 8), '#4FA89A', .9) + weeds(30, 122, .8, 3)


def rune_stone(kind):
    """Old signs wake at dusk."""
    slab = path(('M44 196Q36 90 62 44Q90 14 124 38Q146 90 142 196Q92 214 44 196Z', 'M30 196Q24 120 44 96Q90 66 150 90Q168 120 160 196Q92 216 30 196Z')[kind])
    sign = ('M92 70V158M92 92L66 116M92 92L118 116M70 148H114', 'M60 130A34 30 0 1 1 128 130A34 30 0 1 1 60 130M94 112V148M78 130H110')[kind]
    return cast(92, 200, 110) + solid(slab, 'cliff', rim=6, drop=False) + soft(line(sign, '#FFC14A', 20), '#FFC14A', .8, 6) + line(sign, '#FFB52E', 11) + line(sign, '#FFF6C8', 5) + flat(
        oval(60, 196, 24, 8) + oval(130, 198, 22, 7), '#4FA89A') + weeds(36, 204, .8, 3)


def cairn():
    return cast(70, 120, 90) + rocks(((70, 118, 46), (72, 84, 34), (68, 56, 25), (72, 34, 17)), 'cliff') + glow(72, 8, 30, .8) + solid(path('M72 -6Q84 6 78 14Q72 20 66 14Q60 6 72 -6Z'), 'flame', rim=3, drop=False)


# ---------- small things ----------
def lantern_line():
    """Paper lanterns between two poles."""
    points = hanging((30, 44), (330, 44), 26, 10)
    colours = ('flame', 'coral', 'pink', 'flame', 'teal')
    return (cast(34, 236, 40) + cast(330, 236, 40) + post(30, 236, 206, 13, 'sock') + post(330, 236, 206, 13, 'sock') + line('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in points), '#3B2778', 5)
            + ''.join(lantern(*points[i * 2 + 1], 1, c) for i, c in enumerate(colours)))


def paper_lantern():
    """To rise into the sky, or to float."""
    body = path('M20 30Q20 8 52 8Q84 8 84 30L76 84Q52 94 28 84Z')
    return glow(52, 52, 50, .8, '#FFE09A') + outline(body, '#B85A00', 5) + flat(body, linear([(0, '#FF9A5A'), (.45, '#FFC96A'), (1, '#FFF6C8')], (0, 8), (0, 90))) + line('M38 12L40 86M66 12L64 86', '#B85A00', 3, .35) + solid(
        path('M52 66Q62 76 57 84Q52 90 47 84Q42 76 52 66Z'), 'flame', rim=2, drop=False)


def moth_wing():
    """One wing; its joint is at the left."""
    return solid(path('M6 34Q20 2 52 8Q66 18 54 34Q62 48 44 56Q20 60 6 40Z'), 'violet', rim=3, drop=False) + flat(circle(42, 22, 7), '#FFE9A8') + flat(circle(42, 22, 3.5), '#3B2778') + flat(circle(36, 44, 5), '#FFE9A8')


def driftwood_log():
    return shade(120, 92, 180) + stroke('M150 70Q176 40 204 34', 'drift', 13) + solid(tube([(20, 74), (90, 62), (160, 78), (222, 72)], [34, 46, 40, 26]), 'drift', rim=5, drop=False) + line(
        'M50 62Q90 52 130 66M70 82Q120 74 170 88', '#5B4450', 4, .45) + solid(oval(24, 74, 15, 19), 'sand', rim=4, drop=False) + line('M18 74A6 8 0 1 1 30 74', '#9A6636', 4, .7) + shell(186, 96, 15, 'violet')


def spy_glass():
    """On three legs, for whoever misses somebody."""
    legs = beam((78, 92), (44, 196), 9) + beam((78, 92), (114, 196), 9) + beam((78, 92), (80, 204), 9)
    tube_ = solid(path('M18 96L110 40L124 62L32 118Z'), 'gold', rim=5, drop=False) + solid(path('M104 40L140 18L154 42L120 66Z'), 'navy', rim=5, paint='#5570CC', drop=False) + solid(path('M10 98L22 92L36 116L24 122Z'), 'navy', rim=4, paint='#5570CC', drop=False)
    return cast(80, 200, 80) + legs + tube_ + highlight('M44 88L84 64', 6)


def festival_tent():
    body = path('M40 236L60 120H240L260 236Q150 266 40 236Z')
    stripes = ''.join(flat(path(f'M{60 + i * 36} 116H{78 + i * 36}L{64 + i * 44} 270H{40 + i * 44}Z'), '#FFE7B8', .9) for i in range(5))
    top = path('M150 14Q166 70 262 116Q246 142 222 124Q204 146 182 128Q164 148 148 130Q130 148 112 128Q92 146 76 124Q52 142 38 116Q134 70 150 14Z')
    return shade(150, 240, 230) + solid(body, 'violet', rim=6, drop=False) + clip(body, stripes + flat(box(180, 100, 100, 170, 0), '#3B2778', .2)) + outline(path('M150 130L122 254H178Z'), '#3B2778', 4) + flat(
        path('M150 130L122 254H178Z'), down(130, 254, '#FFF3B0', '#FF9F2E')) + solid(top, 'coral', rim=6, drop=False) + highlight('M96 92Q126 74 140 50', 9) + stroke('M150 20V-10', 'gold', 6) + solid(
            path('M152 -14L186 -4L152 8Z'), 'flame', rim=3, drop=False)


# ---------- landmarks ----------
def lighthouse(b):
    """Sugar stripes on a rock. Even in ruins a small light signals across the water."""
    x, foot = 260, 900
    rock = rocks(((130, foot + 14, 66), (390, foot + 16, 70), (210, foot + 40, 60), (318, foot + 42, 62)), 'cliff') if not b.ruined else rocks(
        ((120, foot + 14, 74), (400, foot + 18, 78), (200, foot + 42, 64), (322, foot + 44, 66)), 'cliff')
    wall = path(f'M186 330H334L388 {foot}Q260 {foot + 46} 132 {foot}Z')
    lit = linear([(0, '#F6DCD8'), (.25, '#FFF9F0'), (.6, '#F1D3DC'), (1, '#A98AC4')], (132, 0), (388, 0))
    band = lambda y, h: path(f'M100 {y}Q260 {y + 56} 420 {y}V{y + h}Q260 {y + h + 56} 100 {y + h}Z')
    stripes = b.pick(flat(band(440, 60), '#D98A94', .55) + flat(band(660, 60), '#D98A94', .5), flat(band(440, 66), '#FF8A92') + flat(band(660, 72), '#FF8A92'),
                     ''.join(flat(band(y, 62), '#FF4468') + flat(band(y + 62, 7), '#FFC421') for y in (400, 540, 680, 820)))
    shade_ = flat(path(f'M300 320H420V{foot + 60}H330Q350 600 300 320Z'), '#3B2778', .2)
    peeled = b.bare_bricks(260, 500, 4) if b.ruined else ''
    tower = solid(wall, 'cream', rim=8, paint=lit, drop=False) + clip(wall, stripes + place(peeled, 130, 370) + shade_)
    windows = b.window(234, 420, 52, 62) + b.window(232, 580, 56, 66) + b.door(216, 752, 88, 140, b.pick('sky', 'blue', 'purple'))
    gallery = solid(path('M160 316H360L344 350Q260 372 176 350Z'), b.pick('stone', 'stone', 'gold'), rim=6, drop=False)
    lamp = path('M204 204H316V312Q260 330 204 312Z')
    light = b.pick(('#26305F', '#3C4A86'), ('#BFE6F8', '#E8F8FF'), ('#FFF6C8', '#FFC94A'))
    glass_ = outline(lamp, '#3B2778', 7) + flat(lamp, down(204, 320, *light))
    core = b.pick(glow(260, 274, 52, .95) + flat(circle(260, 276, 9), '#FFF3A0'), solid(circle(260, 264, 24), 'steel', rim=4, ball=True, drop=False),
                  flat(circle(260, 262, 120), radial([(0, '#FFF6C8', .95), (1, '#FFE58A', 0)], (260, 262), 120)) + flat(star(260, 262, 44, 4, .36), '#FFFFFF'))
    bars = line('M232 206V318M260 206V322M288 206V318', b.pick('#5C6C98', '#3B5288', '#A65F00'), 7)
    rail = line('M164 316V286M196 322V290M228 328V296M292 328V296M324 322V290M356 316V286M160 286Q260 312 360 286', '#3B2778', 12) + line(
        'M164 316V286M196 322V290M228 328V296M292 328V296M324 322V290M356 316V286M160 286Q260 312 360 286', b.pick('#A3B2D2', '#FFFFFF', '#FFF1A0'), 6)
    if b.ruined:
        rail = line('M164 316V286M196 322V290M160 286L210 300M324 322V290M356 316V296', '#3B2778', 12) + line('M164 316V286M196 322V290M160 286L210 300M324 322V290M356 316V296', '#A3B2D2', 6)
    roof = solid(path('M260 96Q272 96 278 110Q306 168 346 196Q350 214 260 220Q170 214 174 196Q214 168 242 110Q248 96 260 96Z'), b.pick('violet', 'violet', 'coral'), rim=7, drop=False)
    hole = flat(path('M284 130L322 186L296 196L300 172L280 166Z'), '#26205C') if b.ruined else highlight('M206 184Q230 162 240 140', 10, .8)
    top = turn(solid(path('M256 60H264V100H256Z'), 'gold', rim=4, drop=False), b.pick(24, 0, 0), 260, 100) + (solid(circle(260, 62, 13), 'gold', rim=5, drop=False) if not b.ruined else '')
    whole = cast(x + 30, foot + 20, 330) + rock + b.weathered(tower) + b.weathered(windows) + b.weathered(gallery + glass_) + core + bars + b.weathered(rail + roof + hole + top)
    if b.ruined:
        return whole + leaves([(386 - i * 6, foot - 10 - i * 34, 26 - i) for i in range(8)], 'fir', 4, 10, 5) + weeds(120, foot + 20, 1.5, 2) + weeds(210, foot + 50, 1.2, 4) + weeds(420, foot + 26, 1.4, 6)
    if b.splendid:
        spiral = [((352, 488), (164, 516)), ((374, 650), (146, 684))]
        return whole + ''.join(''.join(lantern(*point, .95, c) for point, c in zip(hanging(a, c_, 10, 4), ('flame', 'coral', 'pink', 'teal', 'flame'))) for a, c_ in spiral) + ''.join(
            lantern(lx, foot - 44, 1.05, c) for lx, c in ((96, 'coral'), (424, 'flame')))
    return whole


def beam_of_light():
    """Begins in the lamp, at the left, and sweeps over the sea."""
    fade = linear([(0, '#FFF6C8', .95), (.3, '#FFE9A0', .6), (1, '#FFE58A', 0)], (0, 0), (640, 0))
    return soft(path('M8 90L632 14Q640 100 632 186L8 110Z'), fade, 1, 5)


def observatory(b):
    """A round house under a dome that opens for the stars."""
    x, y = 290, 470
    drum_ = path(f'M110 300H470L478 {y}Q290 {y + 84} 102 {y}Z')
    lit = linear([(0, '#D8CCF4'), (.25, '#FBF3FF'), (.6, '#D9C6EE'), (1, '#8A74BE')], (102, 0), (478, 0))
    dome = path('M96 306Q96 118 290 112Q484 118 484 306Q290 372 96 306Z')
    slit = path('M232 122Q290 106 326 118Q340 200 330 334Q280 342 246 334Q226 210 232 122Z')
    family = b.pick('cliff', 'teal', 'navy')
    ribs = line('M290 112Q160 180 150 330M290 112Q420 180 430 330', FAMILY[family][0], 6, .5)
    stars = ''.join(flat(star(px, py, r, 5, .5), '#FFE56B') for px, py, r in ((150, 240, 15), (196, 180, 12), (390, 176, 14), (432, 246, 13), (380, 270, 10), (188, 286, 10), (120, 290, 8)))
    paint = dict(paint=down(112, 340, '#7F90F0', '#3D4FB8', '#26308A')) if b.splendid else {}
    tube_ = solid(path('M248 292L296 266L236 148L196 164Z'), b.pick('stone', 'wood', 'gold'), rim=6, drop=False) + solid(path('M190 168L242 144L228 110L172 134Z'), b.pick('stone', 'steel', 'gold'), rim=6, drop=False)
    if b.ruined:
        tube_ = turn(tube_, 46, 280, 270)
    front = (solid(drum_, 'violet', rim=8, paint=lit, drop=False) + clip(drum_, flat(path(f'M350 290H500V{y + 90}H380Z'), '#3B2778', .16) + (place(b.bare_bricks(340, 180, 3), 110, 320) if b.ruined else '')
                                                                         + place(stones(0, 0, 400, 40, 4, 44), 96, y - 8)))
    things = b.window(150, 358, 54, 66) + b.window(376, 358, 54, 66) + b.door(250, 356, 80, 150, b.pick('purple', 'sky', 'purple'))
    ring = solid(path('M88 296Q290 366 492 296V322Q290 394 88 322Z'), b.pick('stone', 'stone', 'gold'), rim=6, drop=False)
    gap = outline(slit, FAMILY[family][0], 5) + flat(slit, down(112, 340, *b.pick(('#1A1848', '#2F2A66'), ('#26305F', '#4A4A9A'), ('#FFE9A0', '#FFB347'))))
    broken = flat(path('M380 140L440 190L474 270L430 250L420 292L388 256L396 216L360 196Z'), '#26205C') if b.ruined else ''
    whole = b.weathered(cast(x + 20, y + 36, 330) + front + things + solid(dome, family, rim=8, drop=False, **paint) + clip(dome, ribs + broken + (stars if b.splendid else '')) + clip(dome, gap) + ring) + b.weathered(tube_) + (
        '' if b.ruined else highlight('M122 262Q128 190 176 156', 14, .8))
    if b.ruined:
        return whole + leaves([(112 + i * 3, y - 8 - i * 30, 24 - i) for i in range(7)], 'fir', 5, 9, 5) + weeds(190, y + 40, 1.3, 2) + weeds(360, y + 46, 1.2, 4) + weeds(470, y + 14, 1.4, 6) + rocks(((60, y + 30, 24), (500, y + 34, 22)), 'cliff')
    if b.splendid:
        return whole + bulbs((92, 326), (290, 382), 12, 7, ('#FFE88A', )) + bulbs((290, 382), (488, 326), 12, 7, ('#FFE88A', )) + solid(star(290, 100, 30, 5, .5), 'flame', rim=5, drop=False) + lantern(232, 350, .7, 'flame') + lantern(348, 350, .7, 'flame') + ''.join(
            place(heather_bush(), hx, y - 54, .62) for hx in (64, 388))
    return whole


def stage(b):
    """Boards that mean the world; a shell catches every word."""
    corner, width, depth, high = (500, 500), 440, 220, 54
    at = lambda x, y, z=0: spot(corner, x, y, z)
    family = b.pick('drift', 'wood', 'wood')
    floor = ground_shade(corner, width, depth, 70) + block(corner, width, depth, high, family, boards(width, high, 12, family, True, b.pick((3, 8), (), ())), boards(depth, high, 6, family, True) + flat(
        box(0, 0, depth, high, 0), FAMILY[family][0], .3), boards(width, depth, 8, family, False, b.pick((2, 5), (), ())))
    w, h = width - 20, 280
    mouth_ = path(f'M0 {h}V110Q20 0 {w / 2:.0f} -6Q{w - 20} 0 {w} 110V{h}Z')
    inner = path(f'M34 {h}V126Q54 42 {w / 2:.0f} 36Q{w - 54} 42 {w - 34} 126V{h}Z')
    fan = ''.join(flat(path(f'M{w / 2:.0f} {h + 30}L{w / 2 + 420 * math.cos(a):.0f} {h + 30 - 420 * math.sin(a):.0f}L{w / 2 + 420 * math.cos(a + .16):.0f} {h + 30 - 420 * math.sin(a + .16):.0f}Z'), c, .9)
                  for a, c in ((i * .314, '#FFD9B0') for i in range(10)))
    cloth = lambda sign: path(f'M{w / 2 + sign * (w / 2 - 30):.0f} {h}V100Q{w / 2 + sign * 150:.0f} 30 {w / 2 + sign * 20:.0f} 36Q{w / 2 + sign * 60:.0f} 170 {w / 2 + sign * (w / 2 - 74):.0f} {h}Z')
    curtain = lambda c, dark: ''.join(outline(cloth(s), dark, 5) + flat(cloth(s), c) + clip(cloth(s), line(''.join(f'M{w / 2 + s * (40 + i * 34):.0f} 20L{w / 2 + s * (110 + i * 22):.0f} {h}' for i in range(5)), dark, 9, .35)) for s in (-1, 1))
    back = b.pick(
        outline(path(f'M0 {h}V100L40 60V{h}Z') + path(f'M{w - 40} {h}V150L{w} 130V{h}Z'), '#5B4450', 6) + flat(path(f'M0 {h}V100L40 60V{h}Z') + path(f'M{w - 40} {h}V150L{w} 130V{h}Z'), '#BFA79C')
        + outline(path('M40 84L180 110L170 190L140 150L118 214L92 160L64 230L40 190Z'), '#5A2A48', 5) + flat(path('M40 84L180 110L170 190L140 150L118 214L92 160L64 230L40 190Z'), '#A9708A'),
        outline(mouth_, '#6E3410', 7) + flat(mouth_, '#EE9F48') + outline(inner, '#6E3410', 4) + flat(inner, down(36, h, '#F7E6D0', '#DDBFA8')) + line(f'M20 {h}V120M{w - 20} {h}V120', '#FFD08A', 6),
        outline(mouth_, '#7A1238', 8) + flat(mouth_, down(0, h, '#FFE27A', '#FFB02E')) + outline(inner, '#7A1238', 5) + flat(inner, down(36, h, '#FF9F7A', '#FFC98A')) + clip(inner, fan) + curtain('#B02A7E', '#5A0F52')
        + ''.join(outline(circle(px, py, 8), '#A65F00', 3) + flat(circle(px, py, 8), '#FFFBE0') for px, py in [(17, h - 26 - i * 42) for i in range(4)] + [(w - 17, h - 26 - i * 42) for i in range(4)]
                  + [(w / 2 + (w / 2 - 20) * math.cos(a), 118 - 102 * math.sin(a)) for a in (.35, .75, 1.15, 2.0, 2.4, 2.8)]))
    scene = lay(back, w, h, at(width - 10, depth - 60, high + h), to(at(w, 0), corner), (0, h))
    if b.ruined:
        scene = b.weathered(scene) + beam(at(width - 30, depth - 60, high + 214), at(90, depth - 70, high + 60), 18, 'drift')
    steps = ''.join(block(at(width / 2 - 60, -44 + 22 * i, 0), 120, 24, 18 * (i + 1), family) for i in reversed(range(2)))
    if b.ruined:
        return floor + scene + block(at(width / 2 - 60, -44), 120, 24, 18, family) + ''.join(weeds(*at(px, -12), 1.2, px) for px in (420, 120, 20)) + weeds(*at(-12, 120), 1.3, 5) + weeds(*at(300, 100, high), .9, 9) + crate(at(70, 60, high), 52, 'drift')
    if b.mended:
        return floor + scene + steps
    crown = at(width / 2, depth - 60, high + h + 4)
    feet = ''.join(place(shell(0, 0, 19, 'yellow') + glow(0, -14, 30, .7), *at(px, 8, high + 4)) for px in (*range(30, 170, 44), *range(290, 430, 44)))
    return floor + scene + shell(crown[0], crown[1] + 34, 66, 'coral', 8) + steps + feet + lantern(*at(width + 14, -4, high + 60), 1, 'coral') + lantern(*at(-14, -4, high + 60), 1, 'flame')


# ---------- heaps ----------
def fallen_rocks(state):
    if state:
        return cairn()
    sign = turn(solid(box(58, 30, 15, 120, 6), 'sock', rim=5, drop=False) + solid(path('M20 40H100L124 58L100 76H20Z'), 'drift', rim=5, drop=False), 24, 66, 150)
    return shade(170, 214, 280) + place(sign, 160, -6) + rocks(((80, 196, 66), (250, 200, 70), (168, 150, 66), (128, 216, 46), (212, 222, 50), (300, 220, 30), (40, 218, 28)), 'cliff') + line(
        'M140 110L160 134L146 160M250 150L236 176L258 196', '#3D3474', 5, .5) + weeds(60, 224, 1, 3) + weeds(270, 226, 1.1, 5)


def driftwood(state):
    bough = lambda points, widths: solid(tube(points, widths), 'drift', rim=5, drop=False)
    end = lambda x, y, r: solid(circle(x, y, r), 'sand', rim=4, drop=False) + line(f'M{x - r * .45:.1f} {y}A{r * .45:.1f} {r * .45:.1f} 0 1 1 {x + r * .4:.1f} {y + 2}', '#9A6636', 3.5, .7)
    if state:
        return shade(90, 124, 130) + ''.join(end(x, y, 19) for x, y in ((46, 106), (88, 106), (130, 106), (67, 72), (109, 72), (88, 38))) + rope([(24, 92), (60, 44), (88, 14), (118, 44), (152, 92)], 6)
    return (shade(160, 190, 260) + bough([(40, 170), (120, 120), (220, 60), (262, 30)], [30, 34, 20, 10]) + bough([(290, 176), (220, 130), (120, 70), (70, 26)], [34, 36, 22, 12]) + bough([(24, 120), (130, 140), (300, 116)], [22, 34, 18])
            + bough([(150, 180), (170, 110), (150, 40)], [30, 24, 10]) + bough([(26, 180), (130, 168), (300, 186)], [36, 44, 30]) + end(30, 181, 17) + shell(210, 186, 17, 'violet') + starfish(110, 166, 16)
            + line('M60 168Q120 158 190 172', '#5B4450', 4, .5) + weeds(276, 200, .9, 4))


# ---------- chosen slots ----------
def flame(x, y, size=1):
    """A fire with a bright heart, standing at x, y."""
    outer = path('M0 0Q-44 -4 -42 -44Q-40 -74 -18 -92Q-18 -74 -6 -70Q-10 -108 14 -132Q12 -100 32 -80Q46 -62 42 -38Q40 -4 0 0Z')
    inner = path('M0 -4Q-24 -8 -22 -32Q-18 -52 -4 -66Q0 -50 12 -44Q24 -34 20 -20Q16 -6 0 -4Z')
    return place(glow(0, -56, 84, .8, '#FFC96A') + solid(outer, 'orange', rim=5, drop=False) + flat(inner, down(-66, -4, '#FFFFFF', '#FFF291', '#FFD43A')), x, y, size)


def campfire(look):
    under = shade(130, 214, 190)
    stone = place(flat(oval(0, 0, 23, 16), '#3D3474') + flat(oval(0, -1, 18, 11), down(-12, 10, '#E0DAFF', '#A9A0E0')), 0, 0)
    ring = lambda y: ''.join(place(stone, 130 + 86 * math.cos(a), y + 26 * math.sin(a)) for a in sorted(
        (i * math.tau / 11 for i in range(11)), key=math.sin))
    log = lambda a, b_: stroke(f'M{a[0]} {a[1]}L{b_[0]} {b_[1]}', 'sock', 17)
    if look == 0:
        return under + flat(oval(130, 194, 84, 24), '#4A3E6E') + ring(194) + stroke('M92 196L160 184', 'drift', 13) + stroke('M104 182L152 202', 'drift', 13) + weeds(150, 190, .8, 3) + line('M120 164q-8 -12 0 -22t0 -22', '#E0DAFF', 6, .45)
    if look == 1:
        return under + flat(oval(130, 194, 84, 24), '#4A2A4E') + glow(130, 140, 100, .5, '#FFB347') + log((78, 200), (134, 134)) + log((184, 200), (124, 134)) + flame(130, 196, 1.12) + log((90, 208), (146, 158)) + log((172, 208), (118, 158)) + ring(196)
    if look == 2:
        kettle = solid(path('M92 96H168Q176 148 154 158H106Q84 148 92 96Z'), 'navy', rim=5, paint='#5570CC', drop=False) + solid(box(86, 88, 88, 15, 7), 'navy', rim=4, paint='#7F93E0', drop=False) + highlight('M104 110Q102 132 110 144', 6)
        return under + beam((46, 214), (126, 14), 13, 'sock') + beam((214, 214), (134, 14), 13, 'sock') + rope([(130, 20), (130, 66)], 7) + line('M96 90Q130 40 164 90', '#0B1238', 10) + line('M96 90Q130 40 164 90', '#8FAEDC', 4) + flame(130, 206, .62) + kettle + log((88, 210), (172, 204)) + ring(204)
    tower = ''.join(solid(box(62, y, 136, 22, 9), 'sock', rim=5, drop=False) + ''.join(solid(circle(x, y - 12, 12), 'wood', rim=4, drop=False) for x in (76, 184)) for y in (192, 150, 108))
    return under + glow(130, 128, 112, .5, '#FFB347') + flame(130, 206, .9) + tower + flame(130, 112, .84) + solid(box(56, 204, 148, 17, 8), 'cliff', rim=5, drop=False)


def kites(look):
    pole = lambda x, h: cast(x, 330, 50) + post(x, 330, h, 14, 'sock') + rocks(((x - 20, 334, 16), (x + 18, 336, 18)), 'cliff')
    tail = lambda x, y, d, c: line(f'M{x} {y}{d}', '#3B2778', 4) + ''.join(flat(path(f'M{px} {py}l-13 -8v16ZM{px} {py}l13 -8v16Z'), c) for px, py in ((x + 10, y + 26), (x + 2, y + 52), (x + 14, y + 78)))
    diamond = lambda x, y, s, fam, a: place(turn(solid(path('M0 -56L42 0L0 70L-42 0Z'), fam, rim=5, drop=False) + clip(path('M0 -56L42 0L0 70L-42 0Z'), flat(path('M0 -56L42 0H0Z') + path('M0 70L-42 0H0Z'), '#FFFFFF', .5)) + line('M0 -56V70M-42 0H42', FAMILY[fam][0], 4, .6), a, 0, 0), x, y, s)
    if look == 0:
        torn = path('M0 -56L42 0L16 26L22 4L0 70L-12 30L-42 0Z')
        return pole(150, 190) + turn(place(outline(torn, '#5B4450', 5) + flat(torn, '#B9A3B8') + line('M0 -56V60M-42 0H40', '#5B4450', 4, .7), 168, 180, 1.05), 130, 168, 180) + line('M150 150Q190 210 176 280T214 326', '#5B4450', 4) + weeds(110, 336, 1, 3)
    if look == 1:
        return (pole(150, 120) + line('M150 214Q110 170 74 120M150 214Q170 140 160 70M150 214Q210 190 240 130', '#FFFFFF', 4, .8) + tail(74, 150, 'q20 30 6 56t14 40', '#FFD220') + tail(244, 160, 'q20 30 6 56t14 40', '#FF8FB4') + diamond(70, 96, .95, 'coral', -18)
                + diamond(244, 110, .9, 'teal', 18) + tail(160, 96, 'q18 30 4 50t14 40', '#9FF0E0') + diamond(160, 50, .72, 'yellow', 4))
    if look == 2:
        carp = lambda y, fam, k: place(solid(path('M0 -24Q50 -34 110 -18L150 -34Q140 0 150 30L110 16Q50 34 0 24Q14 0 0 -24Z'), fam, rim=5, drop=False) + flat(circle(28, -6, 10), '#FFFFFF') + flat(circle(30, -6, 5), '#14267A')
                                       + line('M52 -16Q62 0 52 16M74 -16Q84 0 74 16M96 -13Q105 0 96 13', '#FFFFFF', 5, .8), 96, y, k)
        return pole(90, 300) + solid(star(90, 24, 20, 5, .5), 'gold', rim=4, drop=False) + carp(74, 'coral', 1.15) + carp(146, 'teal', 1) + carp(208, 'yellow', .84)
    whale = path('M20 120Q30 40 130 38Q220 40 252 96L290 60Q304 96 274 120Q256 134 240 128Q200 172 120 166Q40 160 20 120Z')
    return (pole(150, 110) + line('M150 222Q150 190 130 164M150 222Q190 190 210 150', '#FFFFFF', 4, .8) + solid(whale, 'violet', rim=7, drop=False) + clip(whale, flat(path('M10 120Q100 160 250 120V180H10Z'), '#F3E9FF', .9) + line(
        'M50 140V170M80 148V176M110 150V176M140 150V176M170 146V170', '#A184EA', 5, .7)) + flat(circle(72, 100, 9), '#FFFFFF') + flat(circle(74, 101, 5), '#14267A') + highlight('M58 76Q76 58 104 54', 9) + ''.join(
            solid(star(x, y, r, 5, .5), 'flame', rim=3, drop=False) for x, y, r in ((140, 84, 14), (186, 96, 11), (166, 62, 9))) + line('M130 36Q120 10 96 14M134 36Q146 8 168 16', '#9FE6FF', 7))


def shell_arch(look):
    under = shade(180, 320, 260)
    stump = lambda x, h: rocks(((x, 322, 34), (x, 322 - h * .5, 28)), 'cliff')
    if look == 0:
        return under + stump(60, 60) + stump(296, 40) + shell(60, 268, 30, 'violet', -20) + shell(130, 318, 28, 'sand', 30) + shell(220, 322, 24, 'violet', -50) + shell(300, 286, 20, 'sand', 10) + stroke('M84 300Q110 250 170 262', 'drift', 13) + weeds(90, 328, 1, 3) + weeds(260, 328, 1.1, 5)
    if look == 1:
        arc = [(180 + 126 * math.cos(a), 178 - 126 * math.sin(a), 90 - math.degrees(a)) for a in (i * math.pi / 10 for i in range(11))]
        sides = [(x, y, a) for y in (226, 274) for x, a in ((52, -90), (308, 90))]
        return under + stroke('M54 322V178Q56 52 180 52T306 178V322', 'cliff', 24) + ''.join(shell(x, y, 31, ('rose', 'sand', 'violet')[i % 3], a) for i, (x, y, a) in enumerate(sides + arc)) + solid(circle(180, 66, 17), 'white', rim=4, ball=True, drop=False) + rocks(((54, 328, 26), (306, 328, 26)), 'cliff')
    if look == 2:
        rib = lambda d: line(d, '#8A5A3A', 32) + line(d, '#FFF1D8', 22) + line(d, '#FFFFFF', 6, .9)
        return (under + rib('M44 322Q30 110 176 34') + rib('M316 322Q330 110 184 34') + rope([(66, 150), (120, 176), (180, 182), (240, 176), (294, 150)], 8) + ''.join(lantern(x, y, 1.05, c) for x, y, c in ((116, 176, 'coral'), (180, 182, 'flame'), (244, 176, 'teal')))
                + shell(180, 60, 46, 'coral') + rocks(((44, 328, 30), (316, 328, 30)), 'cliff') + shell(60, 318, 20, 'rose') + shell(298, 318, 20, 'sand'))
    ring = path('M180 30A146 146 0 1 1 179 30ZM180 78A98 98 0 1 0 181 78Z')
    return (under + solid(path('M96 286H264L282 330Q180 350 78 330Z'), 'cliff', rim=6, drop=False) + glow(180, 176, 150, .45, '#FFF0C0') + f'<g fill-rule="evenodd">{solid(ring, "violet", rim=7, drop=False)}</g>' + ''.join(
        shell(180 + 122 * math.cos(a), 176 + 122 * math.sin(a), 20, ('rose', 'flame')[i % 2], math.degrees(a) + 90) for i, a in enumerate(i * math.tau / 14 for i in range(14))) + solid(circle(180, 34, 27), 'white', rim=5, ball=True, drop=False) + spark(171, 25, 6)
            + solid(path('M120 270Q180 292 240 270V296Q180 318 120 296Z'), 'cliff', rim=5, drop=False))


def lantern_post(look):
    foot = rocks(((46, 212, 15), (76, 214, 17)), 'cliff')
    if look == 0:
        return cast(60, 210, 46) + turn(post(60, 210, 140, 13, 'drift'), -8, 60, 210) + beam((44, 74), (86, 66), 9, 'drift') + lantern(86, 70, .95, 'violet', False) + weeds(60, 216, .9, 3)
    if look == 1:
        return cast(50, 210, 46) + stroke('M48 210V84Q48 34 88 40', 'sock', 13) + lantern(90, 40, 1.35, 'flame') + foot
    if look == 2:
        return cast(60, 210, 46) + post(60, 210, 130, 12, 'white') + glow(60, 58, 66) + solid(star(60, 58, 46, 5, .52), 'flame', rim=6, drop=False) + flat(star(60, 56, 22, 5, .5), '#FFFFFF', .8) + line('M60 108Q84 128 78 156M60 108Q40 130 46 150', '#FF5C92', 7) + foot
    house_ = path('M30 96H90V150H30Z')
    return (cast(60, 210, 60) + solid(box(44, 160, 32, 46, 6), 'cliff', rim=5, drop=False) + solid(box(22, 150, 76, 17, 7), 'cliff', rim=5, drop=False) + solid(box(26, 200, 68, 16, 7), 'cliff', rim=5, drop=False) + glow(60, 122, 66) + solid(house_, 'flame', rim=5, drop=False)
            + line('M60 98V148M32 122H88', '#B85A00', 5, .6) + solid(path('M60 40Q70 76 112 88Q108 104 60 104Q12 104 8 88Q50 76 60 40Z'), 'violet', rim=6, drop=False) + solid(circle(60, 38, 9), 'gold', rim=4, drop=False))


# ---------- props ----------
def drum():
    body = path('M24 46V104Q80 132 136 104V46Z')
    return (cast(80, 112, 100) + solid(body, 'coral', rim=5, drop=False) + clip(body, line('M24 60L52 112L80 66L108 112L136 60', '#FFF1A0', 7)) + solid(path('M20 40Q80 66 140 40V54Q80 80 20 54Z'), 'gold', rim=4, drop=False) + solid(
        oval(80, 40, 60, 19), 'cream', rim=5, drop=False) + turn(stroke('M70 20H128', 'wood', 6) + solid(circle(66, 20, 8), 'cream', rim=3, drop=False), -20, 98, 20))


def star_chart():
    sheet_ = path('M20 20Q90 34 164 16L172 122Q96 140 24 124Z')
    signs = 'M46 50L72 74L104 58L132 84L116 108M132 84L152 64'
    return (cast(96, 204, 80) + beam((54, 100), (34, 206), 10) + beam((138, 100), (160, 206), 10) + beam((96, 100), (98, 198), 10) + solid(sheet_, 'navy', rim=6, paint=down(16, 130, '#6A7BE8', '#2F3C9E'), drop=False) + line(signs, '#9FB4FF', 4) + ''.join(
        flat(star(x, y, 9, 5, .45), '#FFE56B') for x, y in ((46, 50), (72, 74), (104, 58), (132, 84), (116, 108), (152, 64))) + solid(box(10, 10, 172, 13, 6), 'gold', rim=4, drop=False) + solid(box(16, 122, 164, 13, 6), 'gold', rim=4, drop=False))


def sea_log():
    return shade(110, 88, 170) + solid(tube([(22, 66), (110, 62), (200, 66)], [46, 50, 44]), 'drift', rim=5, drop=False) + line('M56 56Q100 50 150 58M70 76Q120 70 170 78', '#5B4450', 4, .45) + solid(oval(24, 66, 16, 24), 'sand', rim=4, drop=False) + line(
        'M16 66A8 12 0 1 1 32 66', '#9A6636', 4, .7) + cushion(84, 34, 62, 28, 'coral')


PICTURES = dict(
    **states('r6_lighthouse', 520, 990, lighthouse), **states('r6_observatory', 580, 560, observatory), **states('r6_stage', 620, 560, stage),
    r6_rocks_0=(340, 250, fallen_rocks(0)), r6_rocks_1=(140, 166, place(fallen_rocks(1), 0, 16)), r6_driftwood_0=(320, 226, driftwood(0)), r6_driftwood_1=(180, 154, driftwood(1)),
    **{f'r6_campfire_{i}': (260, 256, place(campfire(i), 0, 10)) for i in range(4)}, **{f'r6_kites_{i}': (300, 360, kites(i)) for i in range(4)},
    **{f'r6_arch_{i}': (360, 352, shell_arch(i)) for i in range(4)}, **{f'r6_lanterns_{i}': (120, 240, lantern_post(i)) for i in range(4)},
    prop_drum=(160, 142, drum()), prop_star_chart=(190, 234, star_chart()), prop_sea_log=(220, 118, sea_log()),
    r6_fir=(300, 360, fir()), r6_fir_small=(300, 360, fir(3)), r6_wind_pine=(300, 360, wind_pine()), r6_heather=(220, 148, heather_bush()), r6_fern=(180, 134, fern()),
    r6_mushrooms=(160, 136, mushrooms()), r6_moon_flowers=(140, 142, moon_flowers()), r6_sea_stack=(300, 380, sea_stack(True)), r6_sea_stack_low=(300, 380, sea_stack(False)),
    r6_crag=(380, 336, crag()), r6_boulders=(220, 156, boulders()), r6_rune_stone=(190, 230, rune_stone(0)), r6_rune_stone_low=(190, 230, rune_stone(1)),
    r6_cairn=(140, 166, place(cairn(), 0, 16)), r6_lantern_line=(360, 266, lantern_line()), r6_driftwood_log=(240, 122, driftwood_log()), r6_spy_glass=(160, 230, spy_glass()),
    r6_tent=(300, 296, place(festival_tent(), 0, 26)))
PICTURES = {name: drawn if isinstance(drawn, Picture) else stand(*drawn) for name, drawn in PICTURES.items()} | dict(
    r6_flame=Picture(180, 180, flame(90, 146), pivot=(90, 146)), r6_beam=Picture(640, 200, beam_of_light(), pivot=(10, 100)),
    r6_paper_lantern=(104, 104, paper_lantern()), r6_moth_wing=Picture(70, 66, moth_wing(), pivot=(6, 36)))
PICTURES = {name: drawn._replace(body=drawn.body.replace(MEADOW_SHADE, DUSK)) if isinstance(drawn, Picture) else drawn for name, drawn in PICTURES.items()}
