"""The piggy bank: whole, asleep while it is empty, cracked and in pieces."""
from draw import *
from interface import coin
from store import heap, twinkle

PINK = FAMILY['pink']


def ear(x):
    outer = path('M56 108C40 74 44 46 58 36C84 40 104 58 112 80Z')
    inner = path('M64 92C56 72 58 58 64 54C78 58 90 68 96 80Z')
    both = solid(outer, 'pink', rim=6) + flat(inner, down(54, 92, '#F25C9A', '#FF9CC6'))
    return both if x < 128 else solid(flip(outer), 'pink', rim=6) + flat(flip(inner), down(54, 92, '#F25C9A', '#FF9CC6'))


def eyes(asleep):
    if asleep:
        return ''.join(line(f'M{x - 13} 124Q{x} 138 {x + 13} 124', '#5A1240', 7) for x in (86, 170))
    return ''.join(flat(oval(x, 126, 13, 17), '#2A0F2B') + flat(oval(x, 133, 9, 8), '#8A3B5E', .7) + spark(x - 4, 119, 5.5) + spark(x + 5, 132, 2.5)
                   for x in (86, 170))


def pig(asleep=False):
    tail = 'M222 128C244 124 250 104 236 100C224 98 222 116 238 118'
    foot = lambda x: solid(box(x, 196, 48, 52, 18), 'pink', rim=6) + flat(path(f'M{x + 2} 232H{x + 46}V234Q{x + 46} 246 {x + 32} 246H{x + 16}Q{x + 2} 246 {x + 2} 234Z'), '#B8306F')
    scarf = path('M38 172Q128 226 218 172L222 190Q128 246 34 190Z')
    slot = flat(box(94, 62, 68, 17, 8), '#9A5200') + flat(box(97, 65, 62, 11, 5.5), '#5A1240')
    return (line(tail, PINK[0], 17) + line(tail, PINK[2], 8) + foot(52) + foot(156) + ear(0) + ear(200)
            + solid(oval(128, 138, 104, 84), 'pink', ball=True) + slot
            + soft(oval(54, 152, 18, 12) + oval(202, 152, 18, 12), '#FF3F80', .5, 4) + eyes(asleep)
            + solid(oval(128, 158, 37, 26), 'pink', rim=6, depth=.5) + flat(oval(115, 158, 6, 10) + oval(141, 158, 6, 10), '#A02463')
            + solid(scarf, 'blue', rim=5, depth=.5) + solid(circle(128, 214, 16), 'gold', rim=5, ball=True, drop=False, depth=.4) + spark(123, 208, 4)
            + highlight('M40 128C44 106 56 90 74 80', 12) + spark(38, 146, 5.5))


CRACK = [(128, 40), (112, 78), (146, 104), (116, 132), (150, 160), (120, 190), (138, 216), (126, 260)]


def half(right):
    """One side of the crack, with the white of the clay along it."""
    edge = ' '.join(f'L{x} {y}' for x, y in CRACK)
    side = 270 if right else -20
    piece = path(f'M{side} -10L{CRACK[0][0]} -10{edge}L{side} 270Z')
    clay = line('M' + edge[1:], '#FFE6F0', 9)
    image = '<image href="picture:piggy" x="0" y="0" width="256" height="256"/>'
    body = path('M24 138A104 84 0 0 1 232 138A104 84 0 0 1 24 138Z')
    return clip(piece, image) + clip(body, clay)


def crack():
    edge = 'M' + ' '.join(f'L{x} {y}' for x, y in CRACK[1:-1])[1:]
    twigs = 'M146 104L176 92L186 100M116 132L84 126L74 134M150 160L186 168M120 190L92 196'
    return line(edge + twigs, '#7D1656', 9) + line(edge + twigs, '#FFF3B0', 3.5)


def shard(points):
    shape = polygon(points, 5)
    return solid(shape, 'pink', rim=5, depth=.5) + highlight(f'M{points[0][0] + 14} {points[0][1] + 16}L{points[1][0] - 12} {points[1][1] + 12}', 5)


def treasure():
    """The contents of the piggy bank."""
    return (soft(oval(200, 226, 176, 16), NIGHT, .4, 8) + heap(200, 96, (2, 3, 4, 5, 6, 6, 7), 27, .92) + twinkle(92, 96, 26) + twinkle(318, 76, 22) + twinkle(206, 36, 18))


PICTURES = dict(
    piggy=(256, 256, pig()),
    piggy_asleep=(256, 256, pig(True)),
    piggy_left=(256, 256, half(False)), piggy_right=(256, 256, half(True)),
    piggy_crack=(256, 256, crack()),
    piggy_coins=(400, 250, treasure()),
    piggy_plug=(96, 48, place(coin(), 0, 0, .375)),
    piggy_shard_1=(96, 96, shard([(14, 22), (70, 12), (84, 52), (46, 84), (20, 62)])),
    piggy_shard_2=(96, 96, shard([(20, 16), (78, 30), (60, 82), (26, 70)])),
    piggy_shard_3=(96, 96, shard([(12, 40), (50, 14), (86, 44), (58, 78)])),
)
