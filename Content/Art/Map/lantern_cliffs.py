"""The lantern cliffs: dusk, with amber light at the houses."""
from cliff_things import cairn, dusk_grass, dusky, heather_bush
from draw import *
from island import *
from neighbours import KEEPER
from world import cast, spot, to


# ---------- landmarks ----------
def against_the_light(picture):
    """The dark shape of a character whom the player meets later."""
    dark = define('<filter id="NAME" color-interpolation-filters="sRGB"><feColorMatrix values="0 0 0 0 .2  0 0 0 0 .15  0 0 0 0 .4  0 0 0 1 0"/></filter>')
    return f'<g filter="url(#{dark})">{picture}</g>'


def lighthouse(b):
    """A striped lighthouse on a rock. In the ruin, the keeper waves as a dark shape."""
    x, foot = 260, 900
    rock = rocks(((130, foot + 14, 66), (390, foot + 16, 70), (210, foot + 40, 60),
                  (318, foot + 42, 62)), 'cliff') if not b.ruined else rocks(
                      ((120, foot + 14, 74), (400, foot + 18, 78), (200, foot + 42, 64), (322, foot + 44, 66)), 'cliff')
    wall = path(f'M186 330H334L388 {foot}Q260 {foot + 46} 132 {foot}Z')
    lit = linear([(0, '#F6DCD8'), (.25, '#FFF9F0'), (.6, '#F1D3DC'), (1, '#A98AC4')], (132, 0), (388, 0))
    band = lambda y, h: path(f'M100 {y}Q260 {y + 56} 420 {y}V{y + h}Q260 {y + h + 56} 100 {y + h}Z')
    stripes = b.pick(
        flat(band(440, 60), '#D98A94', .55) + flat(band(660, 60), '#D98A94', .5),
        flat(band(440, 66), '#FF8A92') + flat(band(660, 72), '#FF8A92'),
        ''.join(flat(band(y, 62), '#FF4468') + flat(band(y + 62, 7), '#FFC421') for y in (400, 540, 680, 820)))
    shade_ = flat(path(f'M300 320H420V{foot + 60}H330Q350 600 300 320Z'), '#3B2778', .2)
    peeled = b.bare_bricks(260, 500, 4) if b.ruined else ''
    tower = solid(wall, 'cream', rim=8, paint=lit, drop=False) + clip(wall, stripes + place(peeled, 130, 370) + shade_)
    windows = b.window(234, 420, 52, 62) + b.window(232, 580, 56, 66) + b.door(216, 752, 88, 140,
                                                                               b.pick('sky', 'blue', 'purple'))
    gallery = solid(path('M160 316H360L344 350Q260 372 176 350Z'), b.pick('stone', 'stone', 'gold'), rim=6, drop=False)
    lamp = path('M204 204H316V312Q260 330 204 312Z')
    light = b.pick(('#26305F', '#3C4A86'), ('#BFE6F8', '#E8F8FF'), ('#FFF6C8', '#FFC94A'))
    glass_ = outline(lamp, '#3B2778', 7) + flat(lamp, down(204, 320, *light))
    core = b.pick(
        flat(lamp, down(204, 320, '#FFF0B0', '#FFB84A')) + clip(lamp, against_the_light(place(KEEPER.pose('happy', 'wave'), 217, 232, .16))),
        solid(circle(260, 264, 24), 'steel', rim=4, ball=True, drop=False),
        flat(circle(260, 262, 120), radial([(0, '#FFF6C8', .95), (1, '#FFE58A', 0)],
                                           (260, 262), 120)) + flat(star(260, 262, 44, 4, .36), '#FFFFFF'))
    bars = line('M224 206V316M296 206V316' if b.ruined else 'M232 206V318M260 206V322M288 206V318',
                b.pick('#5C6C98', '#3B5288', '#A65F00'), 7)
    rail = line('M164 316V286M196 322V290M228 328V296M292 328V296M324 322V290M356 316V286M160 286Q260 312 360 286',
                '#3B2778', 12) + line(
                    'M164 316V286M196 322V290M228 328V296M292 328V296M324 322V290M356 316V286M160 286Q260 312 360 286',
                    b.pick('#A3B2D2', '#FFFFFF', '#FFF1A0'), 6)
    if b.ruined:
        rail = line('M164 316V286M196 322V290M160 286L210 300M324 322V290M356 316V296', '#3B2778', 12) + line(
            'M164 316V286M196 322V290M160 286L210 300M324 322V290M356 316V296', '#A3B2D2', 6)
    roof = solid(
        path('M260 96Q272 96 278 110Q306 168 346 196Q350 214 260 220Q170 214 174 196Q214 168 242 110Q248 96 260 96Z'),
        b.pick('violet', 'violet', 'coral'), rim=7, drop=False)
    hole = flat(path('M284 130L322 186L296 196L300 172L280 166Z'), '#26205C') if b.ruined else highlight(
        'M206 184Q230 162 240 140', 10, .8)
    top = turn(solid(path('M256 60H264V100H256Z'), 'gold', rim=4, drop=False), b.pick(24, 0, 0), 260,
               100) + (solid(circle(260, 62, 13), 'gold', rim=5, drop=False) if not b.ruined else '')
    whole = cast(x + 30, foot + 20, 330) + rock + b.weathered(tower) + b.weathered(windows) + b.weathered(
        gallery + glass_) + core + bars + b.weathered(rail + roof + hole + top)
    if b.ruined:
        return whole + leaves([(386 - i * 6, foot - 10 - i * 34, 26 - i) for i in range(8)], 'fir', 4, 10, 5) + dusk_grass(
            120, foot + 20, 1.5, 2) + dusk_grass(210, foot + 50, 1.2, 4) + dusk_grass(420, foot + 26, 1.4, 6)
    if b.splendid:
        spiral = [((352, 488), (164, 516)), ((374, 650), (146, 684))]
        return whole + ''.join(''.join(
            lantern(*point, .95, c)
            for point, c in zip(hanging(a, c_, 10, 4), ('flame', 'coral', 'pink', 'teal', 'flame')))
                               for a, c_ in spiral) + ''.join(
                                   lantern(lx, foot - 44, 1.05, c) for lx, c in ((96, 'coral'), (424, 'flame')))
    return whole


def beam_of_light():
    """Light to both sides of the lamp."""
    fade = linear([(0, '#FFE58A', 0), (.32, '#FFE9A0', .55), (.5, '#FFFBE4', .95), (.68, '#FFE9A0', .55),
                   (1, '#FFE58A', 0)], (0, 0), (1200, 0))
    return soft(path('M8 30L600 88L1192 6V150L600 112L8 174Z'), fade, 1, 5)


def observatory(b):
    """A round house under a dome that opens."""
    x, y = 290, 470
    drum_ = path(f'M110 300H470L478 {y}Q290 {y + 84} 102 {y}Z')
    lit = linear([(0, '#D8CCF4'), (.25, '#FBF3FF'), (.6, '#D9C6EE'), (1, '#8A74BE')], (102, 0), (478, 0))
    dome = path('M96 306Q96 118 290 112Q484 118 484 306Q290 372 96 306Z')
    slit = path('M232 122Q290 106 326 118Q340 200 330 334Q280 342 246 334Q226 210 232 122Z')
    family = b.pick('cliff', 'teal', 'navy')
    ribs = line('M290 112Q160 180 150 330M290 112Q420 180 430 330', FAMILY[family][0], 6, .5)
    stars = ''.join(
        flat(star(px, py, r, 5, .5), '#FFE56B')
        for px, py, r in ((150, 240, 15), (196, 180, 12), (390, 176, 14), (432, 246, 13), (380, 270, 10),
                          (188, 286, 10), (120, 290, 8)))
    paint = dict(paint=down(112, 340, '#7F90F0', '#3D4FB8', '#26308A')) if b.splendid else {}
    tube_ = solid(path('M248 292L296 266L236 148L196 164Z'), b.pick('stone', 'wood', 'gold'),
                  rim=6, drop=False) + solid(path('M190 168L242 144L228 110L172 134Z'), b.pick(
                      'stone', 'steel', 'gold'), rim=6, drop=False)
    if b.ruined:
        tube_ = turn(tube_, 46, 280, 270)
    front = (solid(drum_, 'violet', rim=8, paint=lit, drop=False) + clip(
        drum_,
        flat(path(f'M350 290H500V{y + 90}H380Z'), '#3B2778', .16) +
        (place(b.bare_bricks(340, 180, 3), 110, 320) if b.ruined else '')
        + place(stones(0, 0, 400, 40, 4, 44), 96, y - 8)))
    things = b.window(150, 358, 54, 66) + b.window(376, 358, 54, 66) + b.door(250, 356, 80, 150,
                                                                              b.pick('purple', 'sky', 'purple'))
    ring = solid(path('M88 296Q290 366 492 296V322Q290 394 88 322Z'), b.pick('stone', 'stone', 'gold'), rim=6,
                 drop=False)
    gap = outline(slit, FAMILY[family][0], 5) + flat(
        slit, down(112, 340, *b.pick(('#1A1848', '#2F2A66'), ('#26305F', '#4A4A9A'), ('#FFE9A0', '#FFB347'))))
    broken = flat(path('M380 140L440 190L474 270L430 250L420 292L388 256L396 216L360 196Z'),
                  '#26205C') if b.ruined else ''
    whole = b.weathered(
        cast(x + 20, y + 36, 330) + front + things + solid(dome, family, rim=8, drop=False, **paint)
        + clip(dome, ribs + broken + (stars if b.splendid else '')) + clip(dome, gap)
        + ring) + b.weathered(tube_) + ('' if b.ruined else highlight('M122 262Q128 190 176 156', 14, .8))
    if b.ruined:
        return whole + leaves([(112 + i * 3, y - 8 - i * 30, 24 - i) for i in range(7)], 'fir', 5, 9, 5) + dusk_grass(
            190, y + 40, 1.3, 2) + dusk_grass(360, y + 46, 1.2, 4) + dusk_grass(470, y + 14, 1.4, 6) + rocks(
                ((60, y + 30, 24), (500, y + 34, 22)), 'cliff')
    if b.splendid:
        return whole + bulbs(
            (92, 326), (290, 382), 12, 7) + bulbs((290, 382), (488, 326), 12, 7) + solid(
                star(290, 100, 30, 5, .5), 'flame', rim=5, drop=False) + lantern(232, 350, .7, 'flame') + lantern(
                    348, 350, .7, 'flame') + ''.join(place(heather_bush(), hx, y - 54, .62) for hx in (64, 388))
    return whole


def stage(b):
    """A stage of boards under a shell."""
    corner, width, depth, high = (500, 500), 440, 220, 54
    at = lambda x, y, z=0: spot(corner, x, y, z)
    family = b.pick('drift', 'wood', 'wood')
    floor = ground_shade(corner, width, depth, 70) + block(
        corner, width, depth, high, family, boards(width, high, 12, family, True, b.pick((3, 8), (), ())),
        boards(depth, high, 6, family, True) + flat(box(0, 0, depth, high, 0), FAMILY[family][0], .3),
        boards(width, depth, 8, family, False, b.pick((2, 5), (), ())))
    w, h = width - 20, 280
    mouth_ = path(f'M0 {h}V110Q20 0 {w / 2:.0f} -6Q{w - 20} 0 {w} 110V{h}Z')
    inner = path(f'M34 {h}V126Q54 42 {w / 2:.0f} 36Q{w - 54} 42 {w - 34} 126V{h}Z')
    fan = ''.join(
        flat(
            path(
                f'M{w / 2:.0f} {h + 30}L{w / 2 + 420 * math.cos(a):.0f} {h + 30 - 420 * math.sin(a):.0f}L{w / 2 + 420 * math.cos(a + .16):.0f} {h + 30 - 420 * math.sin(a + .16):.0f}Z'
            ), c, .9) for a, c in ((i * .314, '#FFD9B0') for i in range(10)))
    cloth = lambda sign: path(
        f'M{w / 2 + sign * (w / 2 - 30):.0f} {h}V100Q{w / 2 + sign * 150:.0f} 30 {w / 2 + sign * 20:.0f} 36Q{w / 2 + sign * 60:.0f} 170 {w / 2 + sign * (w / 2 - 74):.0f} {h}Z'
    )
    curtain = lambda c, dark: ''.join(
        outline(cloth(s), dark, 5) + flat(cloth(s), c) + clip(
            cloth(s),
            line(''.join(f'M{w / 2 + s * (40 + i * 34):.0f} 20L{w / 2 + s * (110 + i * 22):.0f} {h}'
                         for i in range(5)), dark, 9, .35)) for s in (-1, 1))
    back = b.pick(
        outline(path(f'M0 {h}V100L40 60V{h}Z') + path(f'M{w - 40} {h}V150L{w} 130V{h}Z'), '#5B4450', 6)
        + flat(path(f'M0 {h}V100L40 60V{h}Z') + path(f'M{w - 40} {h}V150L{w} 130V{h}Z'), '#BFA79C')
        + outline(path('M40 84L180 110L170 190L140 150L118 214L92 160L64 230L40 190Z'), '#5A2A48', 5)
        + flat(path('M40 84L180 110L170 190L140 150L118 214L92 160L64 230L40 190Z'), '#A9708A'),
        outline(mouth_, '#6E3410', 7) + flat(mouth_, '#EE9F48') + outline(inner, '#6E3410', 4)
        + flat(inner, down(36, h, '#F7E6D0', '#DDBFA8')) + line(f'M20 {h}V120M{w - 20} {h}V120', '#FFD08A', 6),
        outline(mouth_, '#7A1238', 8) + flat(mouth_, down(0, h, '#FFE27A', '#FFB02E')) + outline(inner, '#7A1238', 5)
        + flat(inner, down(36, h, '#FF9F7A', '#FFC98A')) + clip(inner, fan) + curtain('#B02A7E', '#5A0F52') + ''.join(
            outline(circle(px, py, 8), '#A65F00', 3) + flat(circle(px, py, 8), '#FFFBE0')
            for px, py in [(17, h - 26 - i * 42) for i in range(4)] + [(w - 17, h - 26 - i * 42) for i in range(4)]
            + [(w / 2 + (w / 2 - 20) * math.cos(a), 118 - 102 * math.sin(a)) for a in (.35, .75, 1.15, 2.0, 2.4, 2.8)]))
    scene = lay(back, w, h, at(width - 10, depth - 60, high + h), to(at(w, 0), corner), (0, h))
    if b.ruined:
        scene = b.weathered(scene) + beam(at(width - 30, depth - 60, high + 214), at(90, depth - 70, high + 60), 18,
                                          'drift')
    steps = ''.join(
        block(at(width / 2 - 60, -44 + 22 * i, 0), 120, 24, 18 * (i + 1), family) for i in reversed(range(2)))
    if b.ruined:
        return floor + scene + block(at(width / 2 - 60, -44), 120, 24, 18, family) + ''.join(
            dusk_grass(*at(px, -12), 1.2, px) for px in (420, 120, 20)) + dusk_grass(*at(-12, 120), 1.3, 5) + dusk_grass(
                *at(300, 100, high), .9, 9) + crate(at(70, 60, high), 52, 'drift')
    if b.mended:
        return floor + scene + steps
    crown = at(width / 2, depth - 60, high + h + 4)
    feet = ''.join(
        place(shell(0, 0, 19, 'yellow') + glow(0, -14, 30, .7), *at(px, 8, high + 4))
        for px in (*range(30, 170, 44), *range(290, 430, 44)))
    return floor + scene + shell(crown[0], crown[1] + 34, 66, 'coral', 8) + steps + feet + lantern(
        *at(width + 14, -4, high + 60), 1, 'coral') + lantern(*at(-14, -4, high + 60), 1, 'flame')


# ---------- heaps ----------
def fallen_rocks(state):
    if state:
        return cairn()
    sign = turn(
        solid(box(58, 30, 15, 120, 6), 'sock', rim=5, drop=False)
        + solid(path('M20 40H100L124 58L100 76H20Z'), 'drift', rim=5, drop=False), 24, 66, 150)
    return shade(170, 214, 280) + place(sign, 160, -6) + rocks(
        ((80, 196, 66), (250, 200, 70), (168, 150, 66), (128, 216, 46), (212, 222, 50), (300, 220, 30),
         (40, 218, 28)), 'cliff') + line('M140 110L160 134L146 160M250 150L236 176L258 196', '#3D3474', 5, .5) + dusk_grass(
             60, 224, 1, 3) + dusk_grass(270, 226, 1.1, 5)


def driftwood(state):
    bough = lambda points, widths: solid(tube(points, widths), 'drift', rim=5, drop=False)
    end = lambda x, y, r: solid(circle(x, y, r), 'sand', rim=4, drop=False) + line(
        f'M{x - r * .45:.1f} {y}A{r * .45:.1f} {r * .45:.1f} 0 1 1 {x + r * .4:.1f} {y + 2}', '#9A6636', 3.5, .7)
    if state:
        return shade(90, 124, 130) + ''.join(
            end(x, y, 19)
            for x, y in ((46, 106), (88, 106), (130, 106), (67, 72), (109, 72), (88, 38))) + rope([(24, 92), (60, 44),
                                                                                                   (88, 14), (118, 44),
                                                                                                   (152, 92)], 6)
    return (shade(160, 190, 260) + bough([(40, 170), (120, 120), (220, 60),
                                          (262, 30)], [30, 34, 20, 10]) + bough([(290, 176), (220, 130), (120, 70),
                                                                                 (70, 26)], [34, 36, 22, 12])
            + bough([(24, 120), (130, 140),
                     (300, 116)], [22, 34, 18]) + bough([(150, 180), (170, 110),
                                                         (150, 40)], [30, 24, 10]) + bough([(26, 180), (130, 168),
                                                                                            (300, 186)], [36, 44, 30])
            + end(30, 181, 17) + shell(210, 186, 17, 'violet') + starfish(110, 166, 16)
            + line('M60 168Q120 158 190 172', '#5B4450', 4, .5) + dusk_grass(276, 200, .9, 4))


PICTURES = dusky({
    **states('r6_lighthouse', 520, 990, lighthouse),
    **states('r6_observatory', 580, 560, observatory),
    **states('r6_stage', 620, 560, stage),
    **standing(r6_rocks_0=(340, 250, fallen_rocks(0)), r6_rocks_1=(140, 166, place(fallen_rocks(1), 0, 16)),
               r6_driftwood_0=(320, 226, driftwood(0)), r6_driftwood_1=(180, 154, driftwood(1))),
}) | dict(r6_beam=(1200, 200, beam_of_light()))
