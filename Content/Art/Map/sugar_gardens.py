"""The sugar gardens: mint and rose, glass, water, and a tea pot to live in."""
from draw import *
from island import *
from sugar_things import lemon_tree, lily, roses, topiary
from world import cast, spot, to


# ---------- landmarks ----------
def pane_wall(width, height, state, seed=1, columns=6):
    """Glass between white bars. Lost panes leave dark gaps."""
    rnd, step, out = random.Random(seed), width / columns, ''
    bars = ('#9AA9B8', '#EFF8FF', '#FFFFFF')[state]
    ink = ('#5B6A80', '#3E8F9A', '#1C7562')[state]
    for i in range(columns):
        for y, h in ((0, height * .42), (height * .42, height * .58)):
            pane, lost = box(i * step, y, step, h, 0), state == 0 and rnd.random() < .36
            if lost:
                shard = path(
                    f'M{i * step:.0f} {y:.0f}h{step * .5:.0f}l{-step * .2:.0f} {h * .3:.0f}l{-step * .3:.0f} {h * .16:.0f}Z'
                )
                out += flat(pane, '#2F4A62', .5) + flat(shard, '#DDF2F4', .8)
            else:
                out += flat(pane, ('#A9C9C4', '#D2F6F4', '#D8FFF2')[state], (.5, .34, .26)[state]) + flat(
                    path(
                        f'M{i * step:.0f} {y + h * .7:.0f}L{(i + .8) * step:.0f} {y:.0f}h{step * .2:.0f}L{i * step:.0f} {y + h:.0f}Z'
                    ), '#FFFFFF', (.2, .5, .5)[state])
    grid = ''.join(f'M{i * step:.1f} 0V{height}'
                   for i in range(columns + 1)) + f'M0 {height * .42:.0f}H{width}M0 3H{width}M0 {height - 3}H{width}'
    return out + line(grid, ink, 13) + line(grid, bars, 7)


def glasshouse(b):
    """Glass on a low wall, with a small lantern on the ridge. The plants inside are visible."""
    corner, width, depth, low, high, rise = (450, 540), 380, 230, 44, 150, 118
    at = lambda x, y, z=0: spot(corner, x, y, z)
    walls = block(corner, width, depth, low, 'stone', stones(0, 0, width, low, 3, 44),
                  stones(0, 0, depth, low, 5, 44) + flat(box(0, 0, depth, low, 0), '#4A5A8A', .3),
                  flat(box(0, 0, width, depth, 0), ('#7A8A6A', '#B98A5C', '#B98A5C')[b.state]))
    edge = lambda *points: 'M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in (at(*point) for point in points))
    inside = flat(
        polygon([
            at(width, 0, low),
            at(0, 0, low),
            at(0, depth, low),
            at(0, depth, high),
            at(0, depth / 2, high + rise),
            at(width, depth / 2, high + rise),
            at(width, 0, high)
        ], 3), *b.pick(('#5E7F86', .75), ('#8FDCC0', .55), ('#FFE9A8', .62)))
    plant = lambda x, y, k: b.pick(place(blades(0, 0, 1.7, int(x), ('#4E7F6A', '#6F9A6A', '#8FA86A')), *at(x, y, low)),
                                   place(topiary('ball'),
                                         at(x, y, low)[0] - 100 * k,
                                         at(x, y, low)[1] - 212 * k, k),
                                   place(lemon_tree(),
                                         at(x, y, low)[0] - 130 * k,
                                         at(x, y, low)[1] - 304 * k, k))
    plants = ''.join(
        plant(x, 120, k) for x, k in ((310, b.pick(0, .72, .62)), (190, b.pick(0, .72, .7)), (70, b.pick(0, .72, .62))))
    glass_side = lay(pane_wall(depth, high - low, b.state, 4, 4), depth, high - low, at(0, 0, high),
                     to(corner, at(0, depth)), (0, high - low))
    glass_front = lay(pane_wall(width, high - low, b.state, 2, 7), width, high - low, at(width, 0, high),
                      to(at(width, 0), corner), (0, high - low))
    gable = [at(0, 0, high), at(0, depth, high), at(0, depth / 2, high + rise)]
    slope = lay(pane_wall(width, 160, b.state, 7, 7), width, 160, at(width, depth / 2, high + rise),
                to(at(width, 0), corner), to(at(width, depth / 2, high + rise), at(width, 0, high)))
    ink, bar = b.pick(('#5B6A80', '#A9B6C2'), ('#3E8F9A', '#FFFFFF'), ('#1C7562', '#FFFFFF'))
    frame = edge((width, depth / 2, high + rise), (0, depth / 2, high + rise), (0, 0, high), (width, 0, high),
                 (width, depth / 2, high + rise)) + edge((0, depth / 2, high + rise), (0, depth, high),
                                                         (0, depth, low)) + edge((0, 0, low), (0, 0, high)) + edge(
                                                             (0, depth / 2, high + rise), (0, depth / 2, high))
    gate = lay(b.door(0, 0, 64, 118, b.pick('stone', 'mint', 'rose')), 64, 118, at(width * .58, 0, 118),
               to(at(64, 0), corner), (0, 118))
    top = at(width / 2, depth / 2, high + rise)
    lantern_ = '' if b.ruined else solid(
        path(
            f'M{top[0] - 42:.0f} {top[1] + 4:.0f}V{top[1] - 26:.0f}Q{top[0]:.0f} {top[1] - 84:.0f} {top[0] + 42:.0f} {top[1] - 26:.0f}V{top[1] + 20:.0f}Z'
        ), 'mint', rim=6, drop=False
    ) + line(
        f'M{top[0]:.0f} {top[1] - 50:.0f}V{top[1] + 8:.0f}M{top[0] - 22:.0f} {top[1] - 38:.0f}V{top[1] + 4:.0f}M{top[0] + 22:.0f} {top[1] - 38:.0f}V{top[1] + 12:.0f}',
        '#FFFFFF', 6) + solid(circle(round(top[0]), round(top[1] - 64), 10), 'gold', rim=4, drop=False)
    glass_ = (ground_shade(corner, width, depth, 70) + walls + inside + plants + glass_side
              + flat(polygon(gable, 3), b.pick('#8FA9A8', '#C4F0EE', '#D8FFF2'), .4) + glass_front + slope
              + line(frame, ink, 18) + line(frame, bar, 10) + gate + lantern_)
    if b.ruined:
        ivy = leaves([(*at(width + 2, 0, 10 + 25 * i), 21 - i)
                      for i in range(7)] + [(*at(width - 40 - 26 * i, 0, high + 8 + 12 * i), 17) for i in range(4)],
                     'jade', 5, 9, 5)
        return b.weathered(glass_) + ivy + ''.join(blades(*at(x, -10), 1.2, x)
                                                   for x in (width - 60, 250, 90, 20)) + blades(*at(-6, 150), 1.2, 5)
    if b.splendid:
        row = [at(x, -14, 12) for x in (*range(250, width, 22), *range(10, 140, 22))]
        return glass_ + leaves([(x, y, 15) for x, y in row], 'jade', 4, 8, 4) + roses(
            [(x, y - 7) for x, y in row], 9) + bulbs(at(width + 6, -6, high + 6), at(-6, -6, high + 6), 14, 9,
                                                     colours=('#FFE56B', '#FFB3CC'))
    return glass_


def pond(state):
    """A pond with stones around it. The splendid one is full of lilies, and has a fountain of three
    bowls."""
    x, y, rx, ry = 320, 250, 270, 104
    around = sorted((i * math.tau / 26 for i in range(26)), key=math.sin)
    stone = lambda a: place(
        flat(oval(0, 0, 35, 23), '#5C6C98') + flat(oval(0, 0, 30, 18), down(-18, 18, '#FFFFFF', '#D6DFF0', '#A3B2D2')),
        x + rx * math.cos(a), y + ry * math.sin(a))
    far, near = (''.join(
        stone(a) for i, a in enumerate(around) if (i < 13) == back and (state or i not in (6, 7, 15, 20)))
                 for back in (True, False))
    bed = oval(x, y, rx - 8, ry - 6)
    if state == 0:
        cracks = line(
            'M130 240L190 262L180 296M190 262L270 250L300 214M270 250L310 300L400 306M310 300L290 336M400 214L440 252L520 246M440 252L430 290',
            '#7A5A4A', 6, .7)
        return (soft(oval(x, y + 14, rx + 34, ry + 18), MEADOW_SHADE, .4, 8)
                + flat(bed, down(150, 350, '#9A7A62', '#C9A684')) + cracks + flat(oval(360, 270, 70, 18), '#6F9FA8', .8)
                + far + near + blades(180, 280, 1.2, 2) + blades(430, 230, 1, 3) + blades(300, 234, .8, 7)
                + blades(70, 300, 1.3, 5) + blades(560, 306, 1.3, 6)
                + turn(place(urn_bowl(), 250, 196, .8), 24, 290, 240))
    water = flat(bed, radial([(0, '#BDFBEF'), (.5, '#6FE6DC'), (1, '#2FB9CC')], (x - 60, y - 40), rx)) + clip(
        bed, flat(oval(x, y - ry + 8, rx, 24), '#0E7A8A', .4)) + line(
            'M150 232q26 -9 52 0t52 0M380 300q26 -9 52 0t52 0M200 306q20 -7 40 0t40 0M430 214q20 -7 40 0t40 0',
            '#FFFFFF', 5, .7)
    pad = lambda px, py, r: outline(oval(
        px, py, r, r * .42), '#0B5E50', 4) + flat(oval(px, py, r, r * .42), '#4CCB98') + line(
            f'M{px} {py}L{px + r * .8:.0f} {py - r * .14:.0f}', '#0B5E50', 4, .6) + line(
                f'M{px - r * .6:.0f} {py - r * .12:.0f}Q{px - r * .3:.0f} {py - r * .3:.0f} {px} {py - r * .3:.0f}',
                '#D0FFE0', 4, .8)
    base = soft(oval(x, y + 14, rx + 34, ry + 18), MEADOW_SHADE, .4, 8) + water
    if state == 1:
        return base + pad(180, 268, 34) + pad(236, 288, 26) + pad(470, 244, 32) + far + near
    spray = ''.join(
        line(f'M320 62Q{320 + d} {40 - abs(d) * .2:.0f} {320 + d * 1.7:.0f} {150 - abs(d) * .2:.0f}', '#FFFFFF', 7, .85)
        for d in (-40, -20, 20, 40))
    bowls = solid(path('M306 250V96H334V250Z'), 'rose', rim=5, drop=False) + ''.join(
        solid(
            path(
                f'M{320 - w} {top}Q{320 - w * .7:.0f} {top + w * .55:.0f} 320 {top + w * .55:.0f}Q{320 + w * .7:.0f} {top + w * .55:.0f} {320 + w} {top}Z'
            ), 'white', rim=5, ink='#A3285C', drop=False) + flat(oval(320, top, w - 5, w * .16), '#A8FFF0')
        for w, top in ((78, 188), (50, 134), (26, 88)))
    return (base + far + foam(320, 252, 56) + bowls + spray + pad(150, 254, 38) + lily(150, 250, 40)
            + pad(224, 300, 36) + lily(224, 296, 42, 'pink') + pad(470, 290, 40) + lily(470, 286, 44)
            + pad(500, 226, 32) + lily(500, 222, 34, 'white') + pad(396, 314, 30) + near
            + roses([(x + (rx + 34) * math.cos(a), y + 8 + (ry + 22) * math.sin(a))
                     for a in (.3, .42, .54, 1.2, 1.32, 2.2, 2.32, 2.44, 2.9)], 12))


def urn_bowl():
    return solid(path('M10 30Q14 90 70 92Q126 90 130 30Z'), 'stone', rim=5, drop=False) + flat(
        oval(70, 32, 54, 12), '#5C6C98')


def tea_house(b):
    """A house in the shape of a teapot. Steam can come from its spout."""
    x, china, ink = 330, b.pick('stone', 'white', 'white'), b.pick('#5C6C98', '#2E7F8A', '#A3285C')
    belly = path('M190 300Q176 190 330 184Q484 190 470 300Q486 430 424 494Q330 516 236 494Q174 430 190 300Z')
    spout = path('M196 400Q110 400 96 310Q90 262 54 248L84 214Q140 230 150 300Q156 340 200 336Z')
    handle = 'M462 286Q576 236 572 336Q566 424 460 420'
    lid_ = path('M226 214Q236 124 330 118Q424 124 434 214Q330 246 226 214Z')
    knob = solid(circle(330, 100, 24), b.pick('stone', 'mint', 'gold'), rim=6, ball=True, drop=False)
    trim = b.pick('stone', 'mint', 'rose')
    pattern = b.pick(
        line('M240 250L268 290L250 322L280 360M430 330L404 356L424 392', '#5C6C98', 6, .8),
        line('M186 300Q330 344 474 300', '#95EBC6', 16),
        line('M186 296Q330 340 474 296', '#FFC421', 7) + roses([(214, 330), (250, 342), (410, 342), (446, 330),
                                                                (290, 350), (370, 350)], 15))
    house_ = (cast(x + 10, 506, 300) + line(handle, ink, 46) + line(handle, FAMILY[china][2], 32)
              + line('M470 280Q556 246 556 320', '#FFFFFF', 8, .8) +
              (solid(path('M196 400Q130 400 112 352L140 344L150 318L176 336L200 336Z'), china, rim=7, ink=ink,
                     drop=False) if b.ruined else solid(spout, china, rim=7, ink=ink, drop=False))
              + solid(belly, china, rim=8, ink=ink, drop=False, ball=True) + clip(belly, pattern)
              + b.window(226, 372, 50, 62, sill=True) + b.window(384, 372, 50, 62, sill=True)
              + b.door(294, 368, 74, 130, b.pick('mint', 'mint', 'rose')) + solid(lid_, trim, rim=7, drop=False) +
              (clip(lid_, line('M226 196Q330 232 434 196', '#FFFFFF', 12)) if not b.ruined else flat(
                  path('M360 120L392 150L366 166L400 196L434 214L424 150Z'), '#40386A')) +
              (knob if not b.ruined else '')
              + highlight('M216 290Q218 240 258 216' if b.ruined else 'M206 300Q206 250 244 226', 12, .85))
    saucer = solid(path('M150 492Q330 540 510 492Q500 532 420 542Q330 552 240 542Q160 532 150 492Z'), trim, rim=6,
                   drop=False)
    full = house_ + saucer
    if b.ruined:
        return b.weathered(full) + leaves(
            ((470, 470, 24), (482, 436, 21), (478, 402, 18), (484, 372, 15), (190, 480, 22),
             (180, 452, 17)), 'jade', 5, 9, 5) + blades(170, 544, 1.3, 2) + blades(260, 556, 1, 4) + blades(
                 480, 546, 1.4, 6) + place(solid(circle(330, 100, 24), china, rim=6, ball=True, drop=False), -240, 440)
    if b.splendid:
        return full + lantern(206, 256, .9, 'pink') + lantern(456, 256, .9, 'flame') + garland(
            (236, 210), (424, 210), 22, 7, colours=('#FF7DA8', '#FFFFFF', '#95EBC6')) + leaves(
                ((170, 536, 20), (200, 546, 20), (232, 552, 18), (430, 552, 18), (462, 546, 20),
                 (494, 534, 20)), 'jade', 3, 8, 5) + roses(
                     ((168, 528), (196, 536), (230, 544), (432, 544), (464, 536), (494, 526)), 12)
    return full


# ---------- heaps ----------
def weed_heap(state):
    """Thistles, burdock and old leaves on the gravel."""
    if state:
        basket = solid(path('M30 60H130L118 108Q80 120 42 108Z'), 'wood', rim=5, drop=False) + line(
            'M34 74H126M38 92H122M60 60L64 112M100 60L96 112', '#6E3410', 4, .5)
        return cast(80, 110, 90) + leaves(((56, 54, 20), (104, 54, 20), (80, 44, 24)), 'jade', 2, 8, 5) + basket + line(
            'M40 60Q80 -8 120 60', '#6E3410', 14) + line('M40 60Q80 -8 120 60', '#EE9F48', 7)
    thistle = lambda x, y, h, c: line(f'M{x} {y}Q{x - 8} {y - h / 2:.0f} {x} {y - h}', '#0B5E50', 12) + line(
        f'M{x} {y}Q{x - 8} {y - h / 2:.0f} {x} {y - h}', '#5FAF7A', 6
    ) + solid(circle(x, y - h, 15), 'fir', rim=4, ball=True, drop=False) + solid(
        path(
            f'M{x - 16} {y - h - 10}L{x - 20} {y - h - 32}L{x - 9} {y - h - 24}L{x} {y - h - 38}L{x + 9} {y - h - 24}L{x + 20} {y - h - 32}L{x + 16} {y - h - 10}Z'
        ), c, rim=4, drop=False)
    return (shade(160, 200, 260) + leaves(
        ((60, 160, 40), (262, 160, 40), (110, 130, 46), (210, 128, 46), (160, 150, 50)), 'fir', 7, 12)
            + thistle(90, 170, 112, 'purple') + thistle(226, 172, 126, 'purple') + thistle(158, 176, 148, 'pink')
            + blades(40, 200, 1.3, 3) + blades(130, 206, 1.1, 5) + blades(200, 206, 1.2, 8) + blades(282, 200, 1.3, 9)
            + ''.join(frond(160, 190, a, 90, 28, .4, 'jade') for a in (-170, -10)))


def wild_hedge(state):
    """A hedge that has grown over a garden chair."""
    if state:
        ball = lambda x: leaves(((x, 96, 34), ), 'jade', x, 7, 5) + roses([(x - 12, 88), (x + 14, 100)], 9)
        return cast(60, 126, 60) + cast(240, 126, 60) + ball(56) + ball(244)
    clumps = ((50, 190, 44), (270, 188, 46), (90, 134, 48), (230, 128, 50), (160, 100, 54), (130, 180, 54),
              (200, 184, 54), (284, 120, 26), (44, 118, 24), (190, 56, 26))
    chair = turn(
        line('M0 0V84M52 0V84M0 40H52M0 4H52M0 18H52', '#3E8F9A', 14)
        + line('M0 0V84M52 0V84M0 40H52M0 4H52M0 18H52', '#FFFFFF', 7), -16, 26, 40)
    sprig = lambda x, y, a: frond(x, y, a, 62, 18, .2, 'jade')
    return (shade(160, 230, 260) + sprig(60, 112, -130) + sprig(250, 96, -60) + sprig(160, 60, -100)
            + sprig(200, 50, -70) + leaves(clumps, 'jade', 9, 13) + place(chair, 138, 116) + leaves(
                ((120, 212, 34), (196, 216, 34)), 'jade', 3, 12, 4) + roses(
                    ((76, 150), (250, 160), (214, 90)), 11) + blades(34, 236, 1.2, 3) + blades(286, 236, 1.2, 5))


PICTURES = {
    **states('r5_glasshouse', 640, 600, glasshouse),
    **{f'r5_pond_{state}': stand(640, 400, pond(state), 150) for state in range(3)},
    **states('r5_teahouse', 640, 580, tea_house),
    **standing(r5_weeds_0=(320, 286, place(weed_heap(0), 0, 50)), r5_weeds_1=(160, 140, weed_heap(1)),
               r5_hedge_0=(320, 260, wild_hedge(0)), r5_hedge_1=(300, 156, wild_hedge(1))),
}
