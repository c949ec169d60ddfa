"""The looks of the village gate. They are drawn from the front, then laid along the street's
edge."""
from buildings import *
from solids import *
from village_things import rose


def gate(picture, *before):
    return cast(96, 476, 90) + cast(446, 556, 90) + along_front(picture, 500, 460, 42, 480) + ''.join(before)


def beside(x, y):
    """Where a point of a gate lies once the gate is laid."""
    return 42 + .92 * x, 20 + y + .2 * x


def beds(blooms):
    return flower_bed((60, 480), (130, 494), blooms), flower_bed((424, 562), (494, 576), blooms)


def closed_gate():
    """The gate, nailed up."""
    leaf = ''.join(
        solid(
            path(f'M{x} 440V{220 + (i * 37) % 30}L{x + 21} {196 + (i * 37) % 30}L{x + 42} {220 + (i * 37) % 30}V440Z'),
            'wood', rim=5, drop=False, depth=.5) for i, x in enumerate(range(84, 400, 48)))
    post = lambda x, lean: turn(solid(box(x, 120, 44, 330, 12), 'wood', rim=6, drop=False), lean, x + 22, 440)
    sign = turn(
        solid(box(40, 128, 200, 62, 14), 'wood', rim=6, drop=False) + line('M86 150H206M86 170H170', '#8A4A16', 7, .5)
        + flat(circle(62, 146, 6), '#6E3410'), 20, 62, 146)
    plank = turn(solid(box(64, 300, 380, 40, 8), 'biscuit', rim=5, drop=False), -11, 250, 320)
    wood = post(42, -5) + post(416, 6) + leaf + plank + sign
    return gate(faded(wood, .35),
                creeper([(82 + 8 * math.sin(i * 2), 440 - i * 30, 27 - i * 2) for i in range(8)], 'pine', 3),
                weeds([(140, 496), (216, 512), (300, 524), (372, 548), (470, 562)], 4, 1.1))


def open_leaves(family, ink=None):
    """Two narrow halves of a gate that stands open."""
    half = lambda x, lean: ''.join(
        solid(path(f'M{x + i * 17} {440 + lean * i}V{306 + lean * i}l7 -12l7 12V{440 + lean * i}Z'), family, rim=4, ink=
              ink, drop=False, depth=.4) for i in range(3))
    return half(92, 5), half(366, -4)


def rose_arch():
    posts = ''.join(
        solid(box(x, 190, 20, 256, 8), 'white', rim=5, ink='#6B8FC9', drop=False) for x in (46, 82, 398, 434))
    rungs = ''.join(
        solid(box(x, y, 52, 13, 6), 'white', rim=4, ink='#6B8FC9', drop=False) for x in (48, 400)
        for y in (240, 300, 360))
    bow = line('M56 200C56 20 444 20 444 200M92 206C92 74 408 74 408 206', '#6B8FC9', 28) + line(
        'M56 200C56 20 444 20 444 200M92 206C92 74 408 74 408 206', '#FFFFFF', 18)
    arc = [(250 - 186 * math.cos(a), 208 - 146 * math.sin(a)) for a in (i * math.pi / 15 for i in range(16))]
    roses = [(x, y, 30 + 6 * (i % 2)) for i, (x, y) in enumerate(arc)] + [(62, 250, 26), (68, 296, 22), (440, 250, 24)]
    heads = ''.join(
        rose(x + dx, y + dy, 15, c) for i, (x, y) in enumerate(arc)
        for dx, dy, c in (((-8, -8, 'red'), (14, 12, 'pink')) if i % 2 else ((4, 4, 'pink'), )))
    return gate(
        posts + rungs + bow + ''.join(open_leaves('white', '#6B8FC9')) + leaves(roses, 'green', 3, 12, 6) + heads,
        *beds('#FF7DB4'))


def lantern_gate():
    """Stone pillars that carry a little tiled roof, and the village's flame."""
    pillar = lambda x: solid(box(x, 190, 66, 256, 8), 'stone', rim=6, drop=False) + clip(
        box(x, 190, 66, 256, 8), stones(x - 6, 206, 78, 240, x, 36)) + solid(box(x - 10, 176, 86, 24, 8), 'stone', rim=
                                                                             5, drop=False)
    beam = solid(box(24, 150, 452, 32, 10), 'wood', rim=6, drop=False)
    roof = path('M8 150Q40 130 60 60Q250 44 440 60Q460 130 492 150Q250 132 8 150Z')
    cover = textured(roof, 'blue', place(tiles(520, 130, 'blue', 44), 0, 44), 7, 1, drop=False)
    sign = line('M214 180V216M286 180V216', '#6E3410', 7) + solid(circle(
        250, 252, 50), 'white', rim=7, ink='#0A3EA6') + (
            solid(path('M250 212Q286 250 276 274Q250 298 224 274Q216 250 250 212Z'), 'flame', rim=4, drop=False)
            + flat(oval(250, 270, 10, 13), '#FFFFFF', .9))
    lamps = ''.join(line(f'M{x} 182V206', '#6E3410', 6) + glowing(x, 222, 17) for x in (140, 360))
    return gate(pillar(34) + pillar(400) + beam + cover + sign + lamps, *beds('#FFD84A'))


def bread_gate():
    """A plaited loaf over two tarts."""
    column = lambda x: drum(x, 440, 44, 60, 'biscuit', 50, tilt=.2) + drum(
        x, 388, 36, 70, 'cream', 38, tilt=.2) + solid(drips(x - 40, x + 40, 306, 322, [16, 30, 12, 24]), 'pink', rim=4,
                                                      drop=False) + drum(x, 312, 32, 70, 'biscuit', 34, tilt=.2)
    arc = [(250 - 172 * math.cos(a), 236 - 150 * math.sin(a), a) for a in (i * math.pi / 12 for i in range(13))]
    plait = ''.join(
        solid(turn(oval(x, y, 44, 29),
                   math.degrees(a) - 90 + (34 if i % 2 else -34), x, y), 'biscuit', rim=6, drop=False, paint=radial([(
                       0, '#FFE3A8'), (.6, '#F2A64A'), (1, '#D07A28')], (x - 12, y - 12), 56))
        for i, (x, y, a) in enumerate(arc))
    seeds = ''.join(
        flat(turn(oval(x + dx, y + dy, 5, 3), 40 * i, x, y), '#FFF6DC') for i, (x, y, _) in enumerate(arc)
        for dx, dy in ((-14, -8), (10, -12), (2, 8)))
    cherry = solid(circle(250, 52, 27), 'red', rim=6, ball=True, drop=False) + spark(241, 42, 7) + line(
        'M252 28Q256 8 276 4', '#0A5A33', 7)
    return gate(column(76) + column(424) + plait + seeds + cherry, *beds('#FFFFFF'))


def hedge_gate():
    """A clipped hedge with round towers and an owl."""
    green = lambda shape, x0, x1: solid(
        shape, 'green', rim=6, drop=False, paint=linear([(0, '#7FE06A'), (.5, '#33B84F'), (1, '#128A46')], (x0, 0),
                                                        (x1, 0)))
    wall = path('M22 446V150H70V180H118V150H166V176H214V150H286V176H334V150H382V180H430V150H478V446H372V330'
                'Q372 214 250 214Q128 214 128 330V446Z')
    rnd = random.Random(5)
    dabs = ''.join(
        flat(turn(oval(x, y, 11, 6), rnd.uniform(-60, 60), x, y), tone('green', .98 - x / 900 - y / 1600), .8)
        for x, y in ((rnd.uniform(20, 480), rnd.uniform(146, 446)) for _ in range(420)))
    return gate(
        green(wall, 20, 480) + clip(wall, dabs) + ''.join(
            flower(x, y, 10, '#FFFFFF')
            for x, y in ((60, 230), (96, 330), (430, 260), (404, 380), (200, 196), (320, 200), (50, 400), (452, 340))),
        *(leaves([(*beside(x, y), r)], 'lime', x, 10, 6)
          for x, y, r in ((46, 120, 36), (250, 110, 50), (454, 120, 36))))


def feast_gate():
    """Gold and purple, with the great flame on top."""
    post = lambda x: drum(x, 444, 36, 36, 'gold', 42, tilt=.2) + solid(box(
        x - 22, 150, 44, 262, 10), 'purple', rim=6, drop=False) + clip(
            box(x - 22, 150, 44, 262, 10), ''.join(
                line(f'M{x - 40} {y + 44}L{x + 40} {y}', '#FFD220', 13)
                for y in range(120, 420, 56))) + solid(circle(x, 134, 28), 'gold', rim=6, ball=True, drop=False)
    bow = path('M60 206Q60 60 250 44Q440 60 440 206L396 214Q388 118 250 104Q112 118 104 214Z')
    flame = path('M250 -44Q300 20 288 58Q250 92 212 58Q202 20 250 -44Z')
    stars = ''.join(flat(star(x, y, 15), '#FFF1A0') for x, y in ((92, 152), (150, 100), (350, 100), (408, 152)))
    return gate(
        post(76) + post(424) + solid(bow, 'purple', rim=7, drop=False) + stars + glowing(250, 30, 34)
        + solid(flame, 'flame', rim=6, drop=False) + flat(oval(250, 46, 15, 22), '#FFFFFF', .9)
        + garland((104, 214), (396, 214), 22, 9, 28))


PICTURES = looks('r1_entrance', 580, 640, closed_gate(), rose_arch(), lantern_gate(), bread_gate(), hedge_gate(),
                 feast_gate(), foot=124)
