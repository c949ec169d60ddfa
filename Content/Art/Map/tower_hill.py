"""Tower Hill: lilac and pink blossom over pale rocks, and the sea at its foot."""
import harbour_things
from buildings import *
from solids import *
from world import boat


def lollipop(x, y, height, r, family='pink'):
    """A lollipop that stands at x, y."""
    swirl = ''.join(
        f'M{x} {y - height}q{r * .7 * math.cos(a):.0f} {r * .7 * math.sin(a):.0f} {r * math.cos(a + .9):.0f} {r * math.sin(a + .9):.0f}'
        for a in (i * math.tau / 6 for i in range(6)))
    disc = circle(x, y - height, r)
    return solid(box(x - 6, y - height, 12, height, 5), 'white', rim=4, drop=False) + solid(
        disc, family, rim=6, drop=False
    ) + clip(disc, line(swirl, '#FFFFFF', r * .26, .9)) + highlight(
        f'M{x - r * .62:.0f} {y - height - r * .1:.0f}Q{x - r * .5:.0f} {y - height - r * .55:.0f} {x - r * .1:.0f} {y - height - r * .64:.0f}',
        r * .16)


def candy_cane(x, top, bottom, width=22):
    """A striped post."""
    post = box(x - width / 2, top, width, bottom - top, 8)
    stripes = ''.join(
        line(f'M{x - width} {y + 16}L{x + width} {y - 6}', '#FF3355', 9) for y in range(int(top),
                                                                                        int(bottom) + 20, 30))
    return solid(post, 'white', rim=5, ink='#9C0738', drop=False) + clip(post, stripes)


def sweet_shop(b):
    """The sweet shop, with icing on it."""
    corner = 500, 640
    measures = corner, 360, 230, 230, 175
    front = b.wall(360, 230, b.window(26, 106, 84, 72, sill=True, curtains='#C79BFF'),
                   b.door(150, 92, 74, 128, 'purple'), b.window(258, 106, 74, 72, curtains='#C79BFF'),
                   b.awning(10, 68, 340, 30, 'purple', 9), seed=12)
    side = b.wall(230, 230, b.window(80, 82, 64, 78), seed=14)
    stack = b.weathered(candy_cane(438, 70 if not b.ruined else 110, 260, 44)) + (nest(438, 106) if b.ruined else '')
    icing_ = solid(drips(-6, 426, -14, 44, [34, 70, 22, 54, 88, 30, 62, 20, 76, 40, 58]), 'white', rim=6, ink='#B86A9A',
                   drop=False)
    sprinkles = ''.join(
        flat(turn(box(x, y, 18, 8, 4), a, x, y), c)
        for x, y, a, c in zip(range(20, 420, 34), (20, 44, 14, 34, 52, 18, 40, 12, 46, 26, 36,
                                                   16), range(0, 400, 37), PARTY * 2))
    crumbs = flat(path('M40 0Q90 30 150 10Q200 60 260 0Z') + path('M330 0Q370 44 420 6V0Z'), '#EFE6F2')
    roof_top = b.weathered(on_roof(b.pick(crumbs, icing_, icing_ + sprinkles), 420, 230, *measures))
    shop = stack + b.house(*measures, 'pink', front, side, beds=((4, 140), (232, 354)), blooms='#C79BFF') + roof_top
    sweets = b.weathered(turn(lollipop(118, 630, 170, 42, 'red'), b.pick(-24, 0, 0), 118,
                              630)) + (lollipop(72, 640, 110, 32, 'sky') if b.splendid else '')
    if b.splendid:
        shop += bulbs((172, 368),
                      (500, 438), 12, 9) + lollipop(604, 664, 130, 38, 'purple') + lollipop(650, 650, 84, 27, 'yellow')
    return shop + sweets


def landing(b):
    """Leads from the shore into the sea. All characters walk over it."""
    deck = ''
    for x, y in ((96, 250), (250, 284), (404, 318), (560, 352), (180, 190), (330, 222), (484, 256), (640, 290)):
        deck += solid(box(x - 10, y - 46, 20, 110, 8), 'wood', rim=5, drop=False)
    boards = ''
    for i in range(19):
        if b.ruined and i in (5, 6, 10, 13, 14, 15, 18):
            continue
        board = block((112 + i * 26, 244 + i * 5.65), 26, 150, 14, b.pick('wood', 'wood',
                                                                          'biscuit' if i % 2 else 'wood'), rim=4)
        boards += turn(board, (8, -6)[i % 2], 112 + i * 26, 240 + i * 5.6) if b.ruined and i in (4, 9, 12) else board
    post = lambda x, y: solid(box(x - 11, y - 62, 22, 72, 9), 'wood', rim=5, drop=False) + solid(
        oval(x, y - 62, 15, 7), 'white', rim=4, drop=False)
    near = ((102, 250), (256, 284), (410, 318), (566, 350))
    far = ((180, 200), (332, 232), (486, 264), (642, 298))
    rope = lambda spots: ''.join(
        line(f'M{ax} {ay - 44}Q{(ax + cx) / 2} {(ay + cy) / 2 - 6} {cx} {cy - 44}', '#8A5A3A', 11) + line(
            f'M{ax} {ay - 44}Q{(ax + cx) / 2} {(ay + cy) / 2 - 6} {cx} {cy - 44}', '#FFE9B6', 6)
        for (ax, ay), (cx, cy) in zip(spots, spots[1:]))
    foam_ = ''.join(flat(oval(x, y + 62, 24, 7), '#FFFFFF', .75) for x, y in near[1:])
    if b.ruined:
        bent = turn(post(410, 318), 17, 410, 318) + turn(post(566, 350), -12, 566, 350)
        return foam_ + b.weathered(deck + ''.join(post(*p) for p in far[:2]) + boards + post(*near[0]) + bent) + weeds(
            [(84, 262), (140, 210)], 4, .9)
    whole = foam_ + deck + rope(far) + ''.join(post(*p)
                                               for p in far) + boards + rope(near) + ''.join(post(*p) for p in near)
    if b.splendid:
        whole += ''.join(glowing(x, y - 78, 13) for x, y in near + far)
        whole += garland((102, 180), (102 + 78, 134), 6, 3, 20) + flower_bed((60, 262), (96, 270), '#FF7DB4')
    return whole


def sailing_boat():
    return place(boat(), 0, 0, 1.25)


def stair_windows(b, spots):
    return ''.join(b.window(x, y, 46, 58, sill=i % 2 == 0) for i, (x, y) in enumerate(spots))


def lantern_room(b, x, top, bottom, r):
    """The room of the great flame."""
    room = path(f'M{x - r} {top}H{x + r}V{bottom}Q{x} {bottom + r * .5:.0f} {x - r} {bottom}Z')
    bars = ''.join(
        line(f'M{x + r * math.sin(a):.0f} {top}V{bottom + r * .24 * math.cos(a):.0f}',
             b.pick('#5468B8', '#8A5A3A', '#A65F00'), 9) for a in (-1.1, -.66, -.22, .22, .66, 1.1))
    if b.splendid:
        return solid(room, 'flame', rim=7, drop=False) + flat(oval(x, (top + bottom) / 2 + 10, r * .4, r * .5),
                                                              '#FFFFFF', .8) + bars
    return solid(room, 'navy' if b.ruined else 'sky', rim=7, drop=False) + bars


def scaffold():
    """Poles, planks and a bucket on its rope."""
    poles = 'M150 1000V430M232 1030V410M408 1030V410M492 1000V430'
    braces = 'M150 930L232 800M408 800L492 930M232 620L150 740M492 740L408 620'
    floor_ = lambda y: solid(box(126, y, 392, 20, 7), 'wood', rim=5, drop=False)
    bucket = line('M520 440V640', '#8A5A3A', 6) + drum(520, 684, 22, 38, 'sky', 17)
    rods = line(poles, '#6E3410', 20) + line(poles, '#FFD08A', 11) + line(braces, '#6E3410', 14) + line(
        braces, '#EE9F48', 7)
    return rods + floor_(560) + floor_(740) + floor_(900) + line('M492 440H530', '#6E3410', 14) + bucket


def tower(b):
    """The tower, a great candle. Its flame has a picture of its own."""
    x = 320
    body = b.round_tower(x, 470, 1020, 112, 152, stair_windows(b, ((296, 560), (262, 690), (330, 790))),
                         b.door(276, 880, 88, 146, 'purple'))
    wax = b.weathered(
        solid(
            drips(x - 126, x + 126, 440, 476,
                  b.pick([14, 40, 8, 30, 12, 22, 6], [30, 70, 18, 54, 90, 24, 48], [40, 92, 26, 66, 116, 34, 60])),
            'sky', rim=8, drop=False) + highlight(f'M{x - 110} 480V{510}', 11))
    room = b.weathered(lantern_room(b, x, 300, 440, 96))
    balcony = b.weathered(
        drum(x, 456, 142, 14, 'white', 130, tilt=.22) + ''.join(
            solid(box(x + 136 * math.sin(a) - 5, 404 + 30 * math.cos(a), 10, 46, 4), 'gold', rim=3, drop=False)
            for a in (i * .3 - 1.35 for i in range(10)) if not (b.ruined and .2 < a < 1))
        + (line(f'M{x - 136} 412A138 31 0 0 0 {x + 136} 412', '#9A5200', 15)
           + line(f'M{x - 136} 412A138 31 0 0 0 {x + 136} 412', '#FFC421', 8) if not b.ruined else ''))
    roof = b.cone(x, 92, 300, 158, 'blue', 4)
    cup = b.weathered(drum(x, 108, 34, 22, 'gold', 22))
    halo = flat(circle(x, 370, 300), radial([(0, '#FFF3A0', .95), (1, '#FFF3A0', 0)],
                                            (x, 370), 300)) if b.splendid else ''
    out = halo + body + wax + room + balcony + roof + cup
    if b.ruined:
        out += creeper([(200 + 14 * math.sin(i * 2), 990 - i * 40, 34 - i * 2) for i in range(9)], 'pine', 6, leaf=12)
    if b.mended:
        out += scaffold()
    if b.splendid:
        out += garland((x - 136, 420), (70, 1000), 60, 14, 30) + garland((x + 136, 420), (572, 1000), 60, 14, 30)
        out += flower_bed((140, 1060), (250, 1092), '#C79BFF', r=22) + flower_bed((392, 1092),
                                                                                  (500, 1060), '#C79BFF', r=22)
    return out


def great_flame():
    """The flame, which stands in its cup and sways about its foot."""
    outer = path('M110 14Q196 120 176 196Q156 250 110 252Q64 250 44 196Q26 120 110 14Z')
    inner = path('M110 96Q152 160 140 206Q128 236 110 236Q92 236 80 206Q68 160 110 96Z')
    halo = flat(circle(110, 150, 110), radial([(0, '#FFF3A0', .9), (1, '#FFF3A0', 0)], (110, 150), 110))
    return halo + solid(outer, 'flame', rim=8, drop=False) + flat(inner, '#FFF6B0') + flat(
        oval(110, 206, 14, 22), '#FFFFFF') + highlight('M72 166Q70 134 88 108', 12)


PICTURES = {
    **landmark('r3_sweetshop', 760, 700, sweet_shop),
    **landmark('r3_landing', 720, 440, landing, foot=190, middle=360),
    'r3_boat':
    Picture(330, 250, sailing_boat(), pivot=(160, 210)),
    'r3_ferry': harbour_things.PICTURES['r4_ferry'],  # also here: the island's can be missing
    **landmark('r3_tower', 640, 1120, tower, foot=80, middle=320),
    'r3_tower_flame':
    Picture(220, 270, great_flame(), pivot=(110, 246)),
}
