"""The painted sea chart: both lands, the course between them, and the pins."""
from draw import *
from island import anchor, frond, shell

INK = '#7A4A24'


def chart(wide, high, lands):
    """Parchment with rolled ends and a painted sea, which is shallow around the lands. `lands` says
    where they lie, and how large they are."""
    turn_of = lambda share: f'{share * wide:.0f}'
    sheet = path(f'M46 60Q{turn_of(.27)} 44 {wide // 2} 56T{wide - 46} 60L{wide - 40} {high - 62}'
                 f'Q{turn_of(.71)} {high - 46} {wide // 2} {high - 58}T40 {high - 60}Z')
    sea = path(f'M92 118Q{turn_of(.33)} 104 {turn_of(.52)} 114T{wide - 92} 118L{wide - 88} {high - 120}'
               f'Q{turn_of(.69)} {high - 106} {turn_of(.49)} {high - 116}T88 {high - 118}Z')
    rnd = random.Random(6)
    waves = ''.join(
        line(f'M{x:.0f} {y:.0f}q13 -12 26 0q13 -12 26 0', '#FFFFFF', 5, .5)
        for x, y in ((rnd.uniform(110, wide - 160), rnd.uniform(140, high - 150)) for _ in range(wide * high // 29000)))
    shallows = ''.join(
        flat(oval(x, y, rx * size, ry * size), '#C9FAEC', .5) for x, y, size in lands for rx, ry in ((268, 171), (228, 139)))
    grid = line(
        ''.join(f'M{x} 100V{high - 100}' for x in range(230, wide - 100, 145))
        + ''.join(f'M80 {y}H{wide - 80}' for y in range(270, high - 100, 145)), '#FFFFFF', 4, .22)
    stains = ''.join(
        flat(oval(x, y, r, r * .7), '#D9A35C', .28)
        for x, y, r in ((70, 160, 34), (wide - 50, 420, 26), (60, high - 220, 30), (wide - 60, high - 110, 36)))
    roll = lambda y: solid(box(24, y, wide - 48, 56, 28), 'biscuit', rim=8, drop=False) + solid(
        circle(34, y + 28, 24), 'gold', rim=6, drop=False) + solid(circle(wide - 34, y + 28, 24), 'gold', rim=6, drop=
                                                                   False) + highlight(f'M90 {y + 15}H330', 9, .7)
    return (solid(sheet, 'sand', rim=8) + clip(sheet, stains) + outline(sea, INK, 9) + outline(sea, '#FFF1C8', 4)
            + flat(sea, down(110, high - 110, '#8FE9F2', '#56CBEC', '#3FA9EA')) + clip(sea, shallows + grid + waves)
            + roll(14) + roll(high - 70))


def course(*stops):
    """Dots from the landing stage to the harbour."""
    dots = [circle(round(x), round(y), 8) for x, y in curve(stops, 7)[::2]]
    return ''.join(outline(dot, '#9C2B1E', 4) + flat(dot, '#FF6A4A') for dot in dots)


# ---------- small houses and trees, as on old maps ----------
def hut(x, y, family, size=1):
    wall = box(-20, -28, 40, 28, 4)
    roof = path('M-30 -24L0 -58L30 -24Z')
    return place(
        outline(wall, INK, 5) + flat(wall, '#FFF1D8') + outline(box(-7, -17, 14, 17, 6), INK, 2)
        + flat(box(-7, -17, 14, 17, 6), '#FFB52E') + outline(roof, FAMILY[family][0], 5)
        + flat(roof, down(-58, -24, FAMILY[family][3], FAMILY[family][2])), x, y, size)


def crown(x, y, family, size=1):
    ball = circle(0, -34, 21)
    return place(
        line('M0 0V-20', INK, 9) + outline(ball, FAMILY[family][0], 5) + flat(ball, body_paint(ball, family, True))
        + spark(-7, -42, 4), x, y, size)


def spruce(x, y, family='pine', size=1):
    shape = path('M0 -66L20 -34H11L26 -6H-26L-11 -34H-20Z')
    return place(
        line('M0 2V-8', INK, 9) + outline(shape, FAMILY[family][0], 5) + flat(
            shape, linear([(0, FAMILY[family][3]), (.5, FAMILY[family][2]), (1, FAMILY[family][1])], (-24, 0),
                          (24, 0))), x, y, size)


def land(shape, family):
    """A beach, a cliff of sand and what grows on top."""
    grass = FAMILY[family]
    return (soft(place(shape, 0, 22), '#0A4F9A', .4, 8) + place(outline(shape, '#FFFFFF', 15), 0, 6)
            + place(outline(shape, INK, 6) + flat(shape, '#E0A566'), 0, 14) + outline(shape, '#FFE3A6', 9)
            + flat(shape, down(60, 260, grass[3], grass[2])))


def brindlewick():
    shape = path(
        'M40 170Q28 110 104 92Q150 44 244 62Q340 40 408 96Q470 128 436 190Q420 250 316 250Q230 284 140 246Q52 236 40 170Z'
    )
    stream = line('M246 62Q226 110 262 148T236 262', '#2E8FD8', 19) + line('M246 62Q226 110 262 148T236 262', '#7FDCFF',
                                                                           11)
    sails = line('M-26 -26L26 26M26 -26L-26 26', INK, 15) + line('M-26 -26L26 26M26 -26L-26 26', '#FFFFFF', 8)
    mill = outline(path('M-16 0L-11 -52H11L16 0Z'), INK, 5) + flat(path('M-16 0L-11 -52H11L16 0Z'), '#FFF1D8') + place(
        sails, 0, -54, .9) + flat(circle(0, -54, 6), '#FFC421')
    tower = outline(path('M-20 0L-15 -74H15L20 0Z'), INK, 5) + flat(
        path('M-20 0L-15 -74H15L20 0Z'), linear([(0, '#FFF9EC'), (1, '#E8C39A')], (-20, 0), (20, 0))) + outline(
            path('M-28 -72L0 -112L28 -72Z'), '#0A3EA6', 5) + flat(path('M-28 -72L0 -112L28 -72Z'), '#25B1FF') + solid(
                path('M0 -150Q16 -132 10 -118Q0 -108 -10 -118Q-16 -132 0 -150Z'), 'flame', rim=4, drop=False)
    return land(shape, 'lime') + clip(shape, stream) + spruce(330, 102, size=.8) + crown(176, 104, 'green', .9) + place(
        tower, 380, 166) + place(mill, 122, 150) + crown(80, 162, 'yellow', .9) + hut(190, 184, 'red', 1.15) + hut(
            300, 196, 'blue') + crown(340, 226, 'pink') + crown(140, 228, 'green') + spruce(416, 206, size=.8) + crown(
                256, 244, 'green', .8)


def tallow_island():
    shape = path(
        'M44 190Q20 130 90 100Q120 50 210 66Q300 26 384 70Q470 90 440 170Q450 240 350 244Q290 276 200 252Q70 262 44 190Z'
    )
    dusk = flat(path('M330 0H500V300H300Q360 150 330 0Z'), '#A78BE8') + flat(path('M0 0H170Q130 150 190 300H0Z'),
                                                                             '#A6F0C4')
    stripes = ''.join(flat(path(f'M-30 {y}H30V{y + 15}H-30Z'), '#FF4468') for y in (-78, -46, -14))
    body = path('M-22 0L-14 -94H14L22 0Z')
    light = outline(body, INK, 5) + flat(body, '#FFFFFF') + clip(body, stripes) + flat(
        circle(0, -108, 46), radial([(0, '#FFF3A0', .95), (1, '#FFF3A0', 0)], (0, -108), 46)) + outline(
            box(-11, -118, 22, 24, 4), INK, 5) + flat(box(-11, -118, 22, 24, 4), '#FFE56B') + outline(
                path('M-19 -116L0 -140L19 -116Z'), '#9C0738', 5) + flat(path('M-19 -116L0 -140L19 -116Z'), '#FF5468')
    pot = outline(
        path('M-30 0Q-40 -44 0 -48Q40 -44 30 0Z') + path('M-30 -10L-52 -36L-44 -42L-26 -28Z'), '#A3285C', 5) + flat(
            path('M-30 0Q-40 -44 0 -48Q40 -44 30 0Z') + path('M-30 -10L-52 -36L-44 -42L-26 -28Z'), '#FFFFFF') + line(
                'M34 -34Q58 -30 34 -10', '#A3285C', 12) + line('M34 -34Q58 -30 34 -10', '#FFFFFF', 5) + outline(
                    path('M-20 -46Q0 -66 20 -46Z'), '#A3285C', 5) + flat(path('M-20 -46Q0 -66 20 -46Z'), '#FF8FB4')
    palm = lambda x, y: place(
        line('M0 0Q2 -26 10 -46', INK, 13) + line('M0 0Q2 -26 10 -46', '#EE9F48', 6) + ''.join(
            frond(10, -48, a, 36, 12, .7) for a in (-170, -10, -130, -50)), x, y)
    pier = line('M214 258V214M236 262V214', INK, 9) + line('M204 236H248M204 250H248M206 222H246', INK, 9) + line(
        'M204 236H248M204 250H248M206 222H246', '#FFD08A', 4)
    return land(shape, 'lime') + clip(shape, dusk) + spruce(330, 110, 'fir', .85) + spruce(424, 132, 'fir', .8) + place(
        light, 382, 160) + crown(76, 150, 'pink', .85) + place(pot, 128, 182, 1.05) + palm(188, 126) + hut(
            250, 176, 'teal', 1.1) + palm(300, 232) + spruce(352, 196, 'fir', .8) + crown(
                96, 226, 'jade', .9) + pier + crown(170, 234, 'jade', .75)


# ---------- pins and what moves ----------
def pin(family, face):
    drop = path('M75 190Q16 122 16 76A59 59 0 0 1 134 76Q134 122 75 190Z')
    return flat(oval(75, 192, 30, 9), '#0A2F6A', .4) + solid(drop, family, rim=8) + solid(
        circle(75, 76, 39), 'white', rim=5, ink=FAMILY[family][0], drop=False) + face + highlight(
            'M32 70Q36 44 54 34', 9)


def cover():
    """Clouds that hide the island until the player can sail there."""
    puffs = box(30, 170, 400, 110, 55) + circle(100, 170, 74) + circle(190, 120, 92) + circle(300, 128, 88) + circle(
        376, 180, 64) + circle(240, 210, 80)
    swirl = line('M120 190Q130 150 168 156T190 196M250 150Q262 112 300 122T318 164M300 226Q318 200 344 212', '#A9CDF2',
                 9, .8)
    return solid(puffs, 'white', rim=7, ink='#6FA6E0', paint=down(30, 290, '#FFFFFF', '#FFFFFF', '#CFE7FC')) + swirl


def compass():
    point = lambda a, long, light, dark: turn(
        flat(path(f'M100 100L{100 - 17} {100 - 17}L100 {100 - long}Z'), light) + flat(
            path(f'M100 100L117 83L100 {100 - long}Z'), dark), a, 100, 100)
    rose = ''.join(point(a, 62, '#FFE9B8', '#D9954A') for a in (45, 135, 225, 315)) + ''.join(
        point(a, 84, *(('#FF7A6A', '#D92A3E') if a == 0 else ('#FFFFFF', '#5B9BE8'))) for a in (90, 180, 270, 0))
    return solid(circle(100, 100, 88), 'gold', rim=7) + outline(circle(100, 100, 70), '#9A5200', 4) + flat(
        circle(100, 100, 70), down(30, 170, '#FFF8E4', '#FFE3B0')) + outline(
            ''.join(turn(path(f'M100 100L83 83L100 {100 - 84}L117 83Z'), a, 100, 100) for a in (0, 90, 180, 270)), INK,
            3.5) + rose + solid(circle(100, 100, 11), 'gold', rim=4, drop=False) + highlight('M34 72Q44 46 66 34', 7)


def little_ferry():
    hull = path('M8 74Q80 92 158 68Q154 112 126 118H46Q16 110 8 74Z')
    return line('M2 118Q40 128 82 120T164 116', '#FFFFFF', 8, .95) + solid(
        path('M74 46L77 14H99L102 46Z'), 'coral', rim=5, drop=False) + flat(
            circle(104, 8, 7) + circle(118, 4, 5), '#FFFFFF', .9) + solid(box(
                44, 42, 78, 40, 9), 'white', rim=5, ink='#0A4F7A', drop=False) + flat(
                    circle(66, 62, 8) + circle(98, 62, 8), '#FFB52E') + solid(hull, 'teal', rim=6, drop=False) + clip(
                        hull, line('M4 92Q80 108 162 86', '#FFFFFF', 8)) + highlight('M24 90Q28 100 36 106', 6)


def sea_friend():
    """A sea serpent, as on old charts."""
    hump = path('M20 96Q22 40 66 40Q108 42 108 96Z')
    neck = path('M130 96Q126 30 160 16Q196 6 204 34Q206 54 180 54Q168 60 172 96Z')
    return solid(hump + neck, 'pine', rim=6, drop=False) + flat(circle(
        184, 30, 6), '#14267A') + spark(182, 28, 2) + line('M188 44Q196 46 200 40', '#064A48', 4) + solid(
            path('M150 20L142 2L160 12Z'), 'yellow', rim=3, drop=False) + line('M2 98Q30 86 58 98T116 98T174 98T214 96',
                                                                               '#FFFFFF', 8, .95)


PICTURES = dict(
    chart_sea=(900, 1120, chart(900, 1120, ((322, 812, 1), (576, 344, 1)))),
    chart_sea_wide=(1440, 840, chart(1440, 840, ((364, 474, 1.2), (1080, 336, 1.2)))),
    chart_course=(260, 300, course((30, 270), (120, 200), (50, 120), (130, 50), (220, 30))),
    chart_course_wide=(340, 200, course((20, 170), (110, 176), (150, 90), (230, 96), (318, 30))),
    chart_home=(480, 310, brindlewick()),
    chart_island=(480, 310, tallow_island()), chart_pin=Picture(
        150, 210, pin('red', solid(path('M75 48Q98 74 90 92Q75 106 60 92Q52 74 75 48Z'), 'flame', rim=4, drop=False)),
        pivot=(75, 192)), chart_pin_locked=Picture(
            150, 210,
            pin(
                'steel',
                line('M61 72V60A14 14 0 0 1 89 60V72', '#3B5288', 9)
                + solid(box(52, 70, 46, 34, 8), 'gold', rim=4, drop=False) + flat(circle(75, 85, 5), '#9A5200')),
            pivot=(75, 192)),
    chart_cloud=(470, 310, cover()), chart_compass=(200, 206, compass()), chart_ferry=(170, 134, little_ferry()),
    chart_sea_friend=(220, 112, sea_friend()), chart_anchor=(190, 190, place(anchor(0, 0, .9, 'gold'), 95, 26)),
    chart_shell=(110, 96, shell(55, 78, 48, 'rose')))
