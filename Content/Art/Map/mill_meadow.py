"""Mill Meadow: gold and blue, between stream and corn."""
from buildings import *
from solids import *
from village_things import apples, basket, sack


def sail(cloth, stripe='#25B1FF'):
    """One of the four sails, from the hub upwards. Without a `cloth` it has bare laths."""
    frame = 'M0 0V-196M14 -60H54M14 -94H54M14 -128H54M14 -162H54M54 -44V-186M14 -44H54M14 -186H54'
    sheet = box(8, -190, 50, 148, 6)
    return (outline(sheet, '#6E3410', 5) + flat(sheet, linear([(0, '#FFFFFF'), (1, cloth)], (0, -190), (70, -40))) +
            (flat(box(8, -166, 50, 18, 0) + box(8, -126, 50, 18, 0) + box(8, -86, 50, 18, 0), stripe) if stripe else '')
            if cloth else '') + line(frame, '#6E3410', 13) + line(frame, '#EE9F48', 6)


def wheel(sails_, angle):
    return ''.join(f'<g transform="rotate({angle + i * 90})">{each}</g>'
                   for i, each in enumerate(sails_)) + solid(circle(0, 0, 20), 'gold', rim=6, ball=True, drop=False)


def mill(b):
    """The mill. When it is splendid its sails turn, so they have a picture of their own."""
    body = b.round_tower(300, 260, 660, 82, 118, b.window(272, 380, 56, 66), b.door(262, 520, 76, 130, 'blue'))
    balcony = b.weathered(
        drum(300, 356, 112, 12, 'wood', 100, tilt=.24) + ''.join(
            solid(box(300 + 108 * math.sin(a) - 5, 312 + 26 * math.cos(a), 10, 42, 4), 'wood', rim=3, drop=False)
            for a in (i * .35 - 1.4 for i in range(9))) + line('M192 318A108 26 0 0 0 408 318', '#6E3410', 15)
        + line('M192 318A108 26 0 0 0 408 318', '#EE9F48', 8))
    top = b.cone(300, 110, 262, 122, 'orange')
    broken = [sail('#F2D2A4', None), sail(None), '', turn(sail(None), 12, 0, 0)]
    still = [sail('#F2D2A4', None)] * 4
    front = b.pick(lambda: b.weathered(place(wheel(broken, 24), 276, 236)), lambda: place(wheel(still, 16), 276, 236),
                   lambda: '')()
    yard = sack(430, 690, 1.05) + sack(474, 702, .9) if not b.ruined else ''
    if b.splendid:
        yard += flower_bed((186, 706), (246, 716), '#25B1FF') + garland((196, 336), (404, 336), 34, 9, 22)
    return body + balcony + top + front + yard


def mill_sails():
    return place(wheel([sail('#DDEBFA')] * 4, 0), 210, 210)


def bridge(b):
    """Leads away from us. Characters walk over all of it, so its rails stand at its sides."""
    steps = 17
    deck = [(172 + 56 * t, 420 - 280 * t - 74 * math.sin(math.pi * t), 94 - 16 * t)
            for t in (i / (steps - 1) for i in range(steps))]
    gone, tilted = (4, 5, 9, 12), (3, 8, 13)
    boards = ''
    for i, (x, y, half) in reversed(list(enumerate(deck))):
        if b.ruined and i in gone:
            continue
        board = solid(box(x - half, y - 12, 2 * half, 25, 8), 'wood', rim=4, drop=False, depth=.4,
                      paint=None if not b.mended or i % 5 else '#FFD79A')
        boards += turn(board, (-9, 7)[i % 2], x, y) if b.ruined and i in tilted else board
    rail_family = b.pick('wood', 'wood', 'sky')

    def rail(side):
        tops = [(x + side * (half + 4), y - 60) for x, y, half in deck[::4]]
        if b.ruined:
            tops = tops[:2] if side < 0 else tops[2:]
        posts = ''.join(solid(box(x - 9, y - 10, 18, 68, 7), rail_family, rim=4, drop=False) for x, y in reversed(tops))
        return posts + solid(tube(tops, [18, 14]), rail_family, rim=4, drop=False)

    far, near = deck[-1], deck[0]
    stone = lambda x, y: drum(x, y, 24, 62, 'stone', 27, tilt=.34)
    ends = lambda x, y, half: stone(x - half - 6, y + 12) + stone(x + half + 6, y + 12)
    lit = ''.join(glowing(x + side * (half + 6), y - 66, 15) for x, y, half in (near, far) for side in (-1, 1))
    whole = b.weathered(
        soft(path('M110 430L290 446L330 170L230 150Z'), '#06306A', .35, 10) + ends(*far) + rail(-1) + rail(1) + boards
        + ends(*near))
    if b.ruined:
        return whole + weeds([(60, 440), (290, 444), (140, 170)], 9, .9)
    if b.splendid:
        lamps = ''.join(glowing(x + side * (half + 4), y - 72, 10) for x, y, half in deck[4:-1:4] for side in (-1, 1))
        return whole + lamps + lit + flower_bed((34, 452), (84, 452), '#FFD84A') + flower_bed((262, 452),
                                                                                              (312, 452), '#FFD84A')
    return whole


def orchard(b):
    """Five apple trees and a low fence."""
    out = ''
    for i, (x, y) in enumerate(((150, 260), (330, 240), (510, 270), (230, 420), (430, 430))):
        stem = solid(
            path(f'M{x - 13} {y - 90}H{x + 13}L{x + 15} {y - 14}Q{x + 18} {y} {x + 28} {y + 4}Q{x} {y + 12} {x - 28} '
                 f'{y + 4}Q{x - 18} {y} {x - 15} {y - 14}Z'), 'wood', rim=5, drop=False)
        shadow_ = soft(oval(x + 34, y, 66, 16), MEADOW_SHADE, .35, 6)
        if b.ruined:
            twigs = (
                f'M{x} {y - 70}Q{x - 10} {y - 120} {x - 60} {y - 150}M{x} {y - 80}Q{x + 6} {y - 130} {x + 52} {y - 170}'
                f'M{x - 26} {y - 128}Q{x - 30} {y - 160} {x - 14} {y - 186}M{x + 24} {y - 140}L{x + 66} {y - 128}')
            crown = ((x - 54, y - 130, 26), (x + 44, y - 150, 30)) if i % 2 else ((x + 10, y - 168, 30), (x - 46,
                                                                                                          y - 110, 20))
            out += shadow_ + faded(stem + line(twigs, '#6E3410', 20) + line(twigs, '#B87A44', 11), .3) + leaves(
                crown, 'rust' if i == 2 else 'lime', i, 11, 5)
        else:
            r = b.pick(0, 44, 50)
            crown = [(x - r * .8, y - 116, r), (x + r * .8, y - 116, r), (x, y - 112 - r * .9, r * 1.05),
                     (x, y - 108, r)]
            out += shadow_ + stem + leaves(crown, b.pick('', 'lime', 'green'), i + 2, 13, 6)
            if b.splendid:
                out += apples([(round(x + dx), round(y + dy)) for dx, dy in ((-58, -118), (-24, -160), (18, -104),
                                                                             (52, -136), (22, -176), (-18, -86))], 12)
    pales = ''.join(
        solid(path(f'M{x} 60V16L{x + 10} 4L{x + 20} 16V60Z'), b.pick('wood', 'wood', 'white'), rim=4, drop=False,
              depth=.4, ink=b.pick(None, None, '#6B8FC9')) for x in range(10, 560, 44) if not (b.ruined and x % 5 == 2))
    fence = along_front(
        solid(box(0, 28, 560, 11, 5), b.pick('wood', 'wood', 'white'), rim=4, drop=False, depth=.4, ink=b.pick(
            None, None, '#6B8FC9')) + pales, 560, 64, 70, 424)
    out += b.weathered(fence)
    if b.ruined:
        return out + weeds([(110, 300), (280, 290), (450, 320), (180, 452), (330, 470), (520, 520),
                            (590, 420)], 14, 1.1)
    ladder = 'M520 440L478 300M552 440L510 300M514 418H546M506 388H538M497 358H529M488 328H520'
    out += line(ladder, '#6E3410', 15) + line(ladder, '#FFD08A', 7)
    if b.splendid:
        out += basket(330, 462, 30) + apples([(312, 424), (334, 418), (350, 428), (326, 432)], 11) + basket(
            120, 400, 24) + apples([(108, 370), (126, 366), (120, 376)], 10) + flower_bed((560, 520),
                                                                                          (620, 534), '#FFD84A')
    return out


PICTURES = {
    **landmark('r2_mill', 620, 760, mill, foot=80, middle=300),
    'r2_mill_sails': Picture(420, 420, mill_sails()),
    **landmark('r2_bridge', 400, 500, bridge, foot=70, middle=200),
    **landmark('r2_orchard', 720, 580, orchard, foot=110, middle=350),
}
