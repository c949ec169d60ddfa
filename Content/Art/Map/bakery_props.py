"""What blocks the way at Bakery Green, and what its characters use."""
from buildings import *
from solids import *
from village_things import rock, sack


def cane(points, width=17):
    """A thorny shoot."""
    bend = curve(points, 8)
    thorns = ''.join(
        path(f'M{x - 7:.0f} {y + 3:.0f}L{x + (13 if i % 2 else -13):.0f} {y - 21:.0f}L{x + 7:.0f} {y + 3:.0f}Z')
        for i, (x, y) in enumerate(bend[2:-2:3]))
    return outline(thorns, '#3A1438', 3) + flat(thorns, '#C9A0B8') + solid(
        tube(points, [width, width * .8, width * .4]), 'sock', rim=4, drop=False, ink='#3A1438', paint='#8A4A6A',
        depth=.5)


def brambles():
    canes = ([(60, 260), (70, 120), (170, 70),
              (250, 130)], [(420, 268), (400, 130), (300, 66), (216, 110)], [(110, 270), (160, 150), (280, 130),
                                                                             (350, 220)], [(350, 276), (310, 180),
                                                                                           (190, 170),
                                                                                           (130, 236)], [(230, 280),
                                                                                                         (250, 150),
                                                                                                         (340, 96),
                                                                                                         (430, 150)])
    leaf = lambda spots, seed: leaves(spots, 'pine', seed, 12, 6)
    berries = ''.join(
        solid(circle(x + dx, y + dy, 8), 'purple', rim=3, drop=False)
        for x, y in ((120, 170), (250, 120), (366, 180), (210, 226), (300, 236))
        for dx, dy in ((0, 0), (13, 3), (6, 12)))
    return (cast(250, 280, 200) + cane(canes[0]) + cane(canes[1]) + leaf(
        ((84, 230, 44), (400, 236, 44), (150, 180, 44), (330, 176, 46), (240, 160, 50), (190, 226, 50),
         (300, 226, 50)), 4) + ''.join(map(cane, canes[2:])) + leaf(
             ((130, 262, 30), (226, 268, 34), (330, 264, 32), (60, 272, 22), (440, 274, 22)), 7) + berries
            + flower(100, 214, 11, '#FFC3DC') + flower(330, 150, 11, '#FFC3DC') + flower(262, 250, 9, '#FFC3DC'))


def brambles_cleared():
    """Two stones and a tuft of grass."""
    return rock(70, 60, 20) + blades(104, 66, .6, 4) + flower(128, 52, 9, '#FFC3DC')


def rubble():
    """Half a wall, most of a roof, and a snail."""
    wall = polygon([(210, 262), (216, 120), (250, 92), (290, 118), (330, 96), (380, 150), (420, 180), (430, 268)], 10)
    bricks = stones(200, 84, 240, 200, 6, 40)
    beam = lambda a, b: line(f'M{a[0]} {a[1]}L{b[0]} {b[1]}', '#6E3410', 32
                             ) + line(f'M{a[0]} {a[1]}L{b[0]} {b[1]}', '#B98A5A', 22) + line(
                                 f'M{a[0]} {a[1] - 5}L{b[0]} {b[1] - 5}', '#E0B88A', 5, .8)
    fallen = ''.join(
        turn(tile(x, y, 44, tone('red', .6), 'red'), a, x, y)
        for x, y, a in ((70, 236, -30), (120, 250, 24), (150, 216, -12), (320, 262, 40), (196, 262, 8), (250, 240,
                                                                                                         -40)))
    stones_ = ''.join(rock(x, y, r) for x, y, r in ((100, 226, 34), (166, 250, 30), (400, 274, 30), (300, 280, 24)))
    wheel = faded(
        solid(circle(86, 170, 54), 'wood', rim=6, drop=False) + flat(circle(86, 170, 36), '#4A4A6A')
        + line('M50 170H122M86 134V206M61 145L111 195', '#C98A4A', 10) + flat(circle(86, 170, 11), '#8A5A3A'), .2)
    snail = solid(path('M352 284Q396 270 420 284L430 262L436 284Q434 296 400 296H350Z'), 'cream', rim=4,
                  drop=False) + solid(circle(384, 266, 21), 'orange', rim=4, drop=False) + line(
                      'M384 266a8 8 0 1 1 -8 8', '#A13600', 4)
    return (cast(250, 276, 210) + faded(
        textured(wall, 'stone', bricks, 6, .8, drop=False) + beam((120, 250), (264, 76)) + beam((196, 232), (384, 128)))
            + wheel + faded(stones_ + fallen, .2, .1) + weeds([(46, 280), (230, 290), (450, 280)], 6) + snail)


def rubble_cleared():
    """The good bricks, stacked."""
    brick = lambda x, y: block((x, y), 44, 30, 20, 'rust')
    return cast(100, 100, 60) + ''.join(brick(x, y) for x, y in ((76, 84), (124, 94), (76, 64), (124, 74), (102, 49)))


# ---------- for sitting, kneading and looking ----------
def bench():
    """156 wide. The front picture has the arm that is nearer to us than the sitter."""
    legs = ''.join(block((x, y), 12, 12, 34, 'wood') for x, y in ((62, 92), (182, 118), (40, 104), (160, 130)))
    back = ''.join(solid(box(0, y, 150, 17, 7), 'sky', rim=4, drop=False, depth=.4) for y in (4, 28)) + ''.join(
        solid(box(x, 0, 12, 84, 5), 'wood', rim=4, drop=False, depth=.4) for x in (10, 128))
    return (cast(110, 126, 80) + along_front(back, 150, 84, 52, 98) + legs + block((166, 100), 148, 44, 10, 'sky'))


def bench_front():
    return line('M166 98V66L192 52', '#6E3410', 18) + line('M166 98V66L192 52', '#EE9F48', 9)


def dough_table():
    """The baker stands behind it."""
    top = flat(oval(60, 36, 40, 22), '#FFFFFF', .8)
    dough = solid(path('M92 78Q96 48 128 48Q164 50 166 78Q130 94 92 78Z'), 'cream', rim=5, drop=False)
    pin = turn(
        solid(box(30, 62, 56, 18, 9), 'wood', rim=4, drop=False)
        + solid(box(14, 67, 14, 8, 4) + box(88, 67, 14, 8, 4), 'red', rim=3, drop=False), 22, 58, 70)
    legs = ''.join(block((x, y), 16, 16, 56, 'wood') for x, y in ((224, 132), (46, 132), (190, 158)))
    return (cast(130, 156, 110) + legs + block((194, 116), 176, 74, 16, 'wood', top=top) + pin + dough
            + sack(200, 92, .62) + drum(166, 104, 16, 22, 'sky', 12, '#FFFFFF'))


def letter_box():
    """A picture of the village before the storm is pinned to its side."""
    photo = turn(
        solid(box(20, 92, 46, 40, 4), 'white', rim=4, drop=False) + flat(box(26, 98, 34, 20, 2), '#62C6FF')
        + flat(path('M26 118V110Q38 100 46 110L60 106V118Z'), '#33CF4F') + flat(circle(43, 92, 5), '#FFC421'), -7, 43,
        112)
    letter = turn(box(72, 52, 38, 26, 3), 12, 90, 64)
    return (cast(84, 204, 56) + drum(80, 206, 44, 14, 'stone')
            + solid(path('M42 66Q42 20 80 18Q118 20 118 66V190A38 13 0 0 1 42 190Z'), 'red', rim=6, drop=False)
            + outline(letter, '#3E6BB8', 4) + flat(letter, '#FFFFFF')
            + solid(box(56, 74, 62, 15, 7), 'navy', rim=4, drop=False)
            + line('M42 170A38 13 0 0 0 118 170', '#FFC421', 9) + highlight('M56 58Q58 38 70 32', 8) + photo)


PICTURES = dict(r1_brambles_0=stands(520, 340, brambles(), 60,
                                     240), r1_brambles_1=stands(160, 100, brambles_cleared(), 30),
                r1_rubble_0=stands(520, 340, rubble(), 60, 240), r1_rubble_1=stands(200, 130, rubble_cleared(), 30),
                prop_bench=stands(240, 170, bench(), 40), prop_bench_front=stands(240, 170, bench_front(), 40),
                prop_dough_table=stands(280, 200, dough_table(), 40,
                                        130), prop_letter_box=stands(160, 240, letter_box(), 34))
