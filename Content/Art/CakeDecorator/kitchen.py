"""Behind the cake: Meringue's kitchen at four times of the day. The middle is calm, for the cake stands there.

The worktop's upper edge is at 1330, so that a cake whose foot is at 1440 stands on it on every screen. Wide screens show the
picture's mirror images beside it, so cupboards and tiles end at its edges.
"""
import ground
from backgrounds import SIDE, stand
from characters import ALPACA
from draw import *
from sweets import SWEETS

TOP = 1330
MIDDLE = 960


class Hour(NamedTuple):
    """The light of a time of day: the families of wall and cupboards, and the colours over the land
    outside."""
    wall: str
    wood: str
    veil: str
    strength: float
    glow: str
    lamps: bool = False


HOURS = dict(
    morning=Hour('cream', 'jade', '#FFE9A8', .12, '#FFF7C8'),
    noon=Hour('mint', 'rose', '#FFFFFF', 0, '#FFFFFF'),
    evening=Hour('rose', 'violet', '#FF5A6C', .2, '#FFC46A', True),
    night=Hour('lilac', 'blue', '#101C6E', .66, '#FFDF8C', True),
)


def wall(hour):
    """Soft wallpaper above, tiles along the worktop."""
    _, deep, base, light, _ = FAMILY[hour.wall]
    paper = flat(box(0, 0, SIDE, TOP, 0), down(0, TOP, mix(light, base, .5), mix(light, base, .25), mix(base, deep, .2)))
    stripes = flat(''.join(box(x, 0, 48, 1010, 0) for x in range(24, SIDE, 96)), '#FFFFFF', .2)
    rnd, tiles_ = random.Random(4), ''
    for row in range(4):
        for i in range(21):
            x, y = i * 96 - row % 2 * 48, 1020 + row * 78
            tiles_ += flat(box(x + 3, y + 3, 90, 72, 12), mix(light, base, rnd.uniform(.1, .6)))
            tiles_ += line(f'M{x + 16} {y + 16}H{x + 54}', '#FFFFFF', 6, .6)
    return (paper + stripes + flat(box(0, 1010, SIDE, TOP - 1010, 0), mix(base, deep, .55)) + tiles_
            + solid(box(-150, 984, SIDE + 300, 34, 8), hour.wood, rim=5, depth=.6))


def window(hour):
    """A wide arch with a view of the village's land."""
    pane = path('M560 960V520A400 400 0 0 1 1360 520V960Z')
    frame = path('M512 1000V520A448 448 0 0 1 1408 520V1000Z')
    trees = ''.join(stand(*tree) for tree in (('tree_pine', 600, 850, 130), ('tree_round', 690, 880, 170), ('cottage', 1240, 900, 250),
                                              ('tree_blossom', 1340, 930, 200), ('tree_gold', 590, 950, 190)))
    land = (ground.mountains(SIDE, 670, 150, 3) + ground.hill(SIDE, SIDE, 660, 14, 3, .3, 40)
            + ground.hill(SIDE, SIDE, 730, 16, 8, .8, 30) + ground.hill(SIDE, SIDE, 810, 14, 5, 1) + trees)
    sky = stars = ''
    if hour.strength > .6:
        rnd = random.Random(9)
        stars = ''.join(flat(star(rnd.uniform(590, 1330), rnd.uniform(150, 500), rnd.uniform(5, 13), 4, .35), '#FFF6C4') for _ in range(44))
        stars += place(SWEETS['moon']('yellow'), 1180, 300, 2.6)
    elif hour.lamps:  # the sun goes down
        sky = flat(box(500, 0, 920, 700, 0), linear([(0, '#F0709C', .95), (.5, '#FF9A6B', .95), (.85, '#FFDF8C', .9), (1, '#FFDF8C', 0)],
                                                    (0, 130), (0, 690)))
        sky += flat(circle(960, 600, 74), '#FFF6C4') + flat(circle(960, 600, 150), '#FFF1A0', .3)
    veil = flat(box(500, 0, 920, 1000, 0), hour.veil, hour.strength) + flat(box(500, 0, 920, 1000, 0), radial(
        [(0, hour.glow, .25 if stars else .6), (1, hour.glow, 0)], (MIDDLE, 820), 460))
    bars = line('M960 118V960', '#FFFFFF', 20) + line('M560 520H1360', '#FFFFFF', 20)
    soft_bars = f'<g opacity=".55">{bars}</g>'
    sill = solid(box(470, 962, 980, 52, 18), 'white', rim=6)
    return solid(frame, 'white', rim=8) + outline(pane, FAMILY['white'][0], 5) + clip(pane, ground.sky(SIDE, 640) + sky + land + veil + stars + soft_bars) + sill


def curtain(hour, side):
    """Drawn aside, with a tie."""
    at = lambda x: MIDDLE + side * x
    cloth = path(f'M{at(500)} 60Q{at(470)} 420 {at(360)} 560Q{at(470)} 640 {at(500)} 960H{at(590)}V60Z')
    folds = ''.join(line(f'M{at(540 - 18 * i)} 80Q{at(520 - 16 * i)} 420 {at(470 - 22 * i)} 560', FAMILY[hour.wood][0], 6, .25) for i in range(3))
    return solid(cloth, hour.wood, rim=6, depth=1) + folds + place(SWEETS['bow']('gold'), at(430), 570, 1.5)


def jar(x, foot, family, sweet, tall=150):
    """Of glass, filled with one kind of sweets."""
    body = box(x - 58, foot - tall, 116, tall, 26)
    rnd = random.Random(x)
    filling = ''.join(place(SWEETS[sweet](family), x + rnd.uniform(-44, 44), foot - 18 - row * 26, .8) for row in range(int(tall / 36)) for _ in range(4))
    return (soft(oval(x + 10, foot + 2, 66, 9), NIGHT, .3, 5) + flat(body, '#EAF8FF', .55) + clip(body, filling) + glass(body)
            + solid(box(x - 50, foot - tall - 26, 100, 32, 12), family, rim=5, drop=False) + highlight(f'M{x - 40} {foot - tall + 34}V{foot - 50}', 8, .8))


def shelf(hour, x, y, things):
    """A board on the wall, with things on it."""
    return (''.join(things) + solid(box(x - 170, y, 340, 34, 12), hour.wood, rim=6)
            + ''.join(solid(path(f'M{x + s - 12} {y + 34}H{x + s + 12}V{y + 84}Q{x + s} {y + 96} {x + s - 12} {y + 84}Z'), 'gold', rim=4, drop=False)
                      for s in (-120, 120)))


def bowl(x, foot, family):
    """A bowl for whisking, heaped with cream."""
    cream = fluff(x, foot - 104, 92, 34, 9, .6)
    shape = path(f'M{x - 112} {foot - 104}H{x + 112}Q{x + 104} {foot} {x + 44} {foot}H{x - 44}Q{x - 104} {foot} {x - 112} {foot - 104}Z')
    whisk = line(f'M{x + 50} {foot - 120}L{x + 130} {foot - 236}', '#3B5288', 24) + line(f'M{x + 50} {foot - 120}L{x + 130} {foot - 236}', '#D3E6FB', 13)
    return (soft(oval(x + 20, foot, 120, 16), NIGHT, .35, 8) + whisk + solid(cream, 'cream', rim=5, drop=False, depth=.5) + solid(shape, family)
            + line(f'M{x - 90} {foot - 66}Q{x} {foot - 44} {x + 90} {foot - 66}', '#FFFFFF', 9, .8) + highlight(f'M{x - 92} {foot - 88}Q{x - 86} {foot - 50} {x - 66} {foot - 28}', 9))


def sack(x, foot):
    """A sack with a sign for sugar."""
    shape = path(f'M{x - 96} {foot}Q{x - 130} {foot - 110} {x - 78} {foot - 190}Q{x - 104} {foot - 226} {x - 70} {foot - 236}Q{x} {foot - 216} '
                 f'{x + 70} {foot - 236}Q{x + 104} {foot - 226} {x + 78} {foot - 190}Q{x + 130} {foot - 110} {x + 96} {foot}Z')
    lump = box(x - 32, foot - 122, 64, 64, 12)
    return (soft(oval(x + 20, foot, 120, 16), NIGHT, .35, 8) + solid(shape, 'sand') + line(f'M{x - 78} {foot - 190}Q{x} {foot - 172} {x + 78} {foot - 190}', '#E0478F', 13)
            + solid(lump, 'white', rim=5, drop=False) + spark(x - 14, foot - 106, 6))


def lamp(x, length, glow):
    light = flat(circle(x, length + 60, 260), radial([(0, glow, .75), (1, glow, 0)], (x, length + 60), 260))
    shade = path(f'M{x - 34} {length - 50}H{x + 34}L{x + 92} {length + 40}H{x - 92}Z')
    return light + line(f'M{x} -10V{length - 50}', '#6E3410', 9) + solid(circle(x, length + 46, 30), 'flame', rim=4, drop=False) + solid(shade, 'gold', rim=6)


def confectioner():
    """Meringue looks at the cake from behind the table, over a bowl of cream. A picture of its own,
    because mirror images of the kitchen lie beside it. She stands on the left, where even the
    narrowest screen has room beside the upper tiers, unless she waves."""
    she = clip(box(0, 0, SIDE, TOP, 0), place(ALPACA.pose('happy', tilt=5, aside=12), 480, 806, .76))
    return 500, 650, place(she + place(bowl(0, 0, 'sky'), 530, 1430, .8), -420, -800)


def worktop(hour):
    """Marble, with drawers below it: the scene repeats their row towards the floor."""
    slab = box(-150, TOP, SIDE + 300, 250, 20)
    veins = ''.join(line(f'M{x} {TOP + 30}Q{x + 70} {TOP + 90} {x + 30} {TOP + 140}T{x + 120} {TOP + 230}', '#A9CDF2', 7, .4) for x in range(40, SIDE, 310))
    doors = ''
    for x in range(0, SIDE, 320):
        doors += solid(box(x + 12, 1640, 296, 264, 24), hour.wood, rim=6, drop=False) + solid(box(x + 52, 1680, 216, 184, 20), hour.wood, rim=4, drop=False)
        doors += solid(circle(x + 160, 1772, 19), 'gold', rim=4, ball=True)
    return (flat(box(0, 1560, SIDE, 400, 0), FAMILY[hour.wood][0]) + doors + solid(slab, 'white', rim=6, paint=down(TOP, TOP + 250, '#FFFFFF', '#F4FAFF', '#D5E9FB'))
            + clip(slab, veins) + solid(box(-150, TOP + 226, SIDE + 300, 46, 16), 'gold', rim=5)
            + soft(oval(MIDDLE + 30, 1462, 420, 62), '#2A4FA0', .3, 18))


def kitchen(name):
    hour = HOURS[name]
    high = [jar(110, 420, 'red', 'heart'), jar(250, 420, 'teal', 'candy', 120)], [jar(1670, 420, 'yellow', 'star', 120), jar(1810, 420, 'purple', 'gem')]
    low = [jar(110, 760, 'orange', 'citrus', 120), jar(250, 760, 'pink', 'blossom')], [jar(1670, 760, 'sky', 'macaron'), jar(1810, 760, 'lime', 'candy', 120)]
    shelves = ''.join(shelf(hour, x, y, things) for x, y, things in ((180, 420, high[0]), (1740, 420, high[1]), (180, 760, low[0]), (1740, 760, low[1])))
    lamps = lamp(250, 130, hour.glow) + lamp(1670, 130, hour.glow) if hour.lamps else ''
    dusk = flat(box(0, 0, SIDE, SIDE, 0), radial([(0, hour.veil, 0), (.45, hour.veil, 0), (1, hour.veil, hour.strength * .55)], (MIDDLE, 900), 1300))
    things = (sack(130, 1460) + jar(330, 1450, 'red', 'berry', 190) + place(bowl(0, 0, 'pink'), 1360, 1430, .8)
              + jar(1600, 1450, 'chocolate', 'button', 190) + jar(1770, 1460, 'teal', 'lolly', 230))
    rail = solid(box(340, 44, 1240, 30, 15), 'gold', rim=6)
    return wall(hour) + window(hour) + curtain(hour, -1) + curtain(hour, 1) + rail + shelves + worktop(hour) + things + dusk + lamps

