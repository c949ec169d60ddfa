"""Signs of live events: the prize rosette, and pictures for the hub and the notices."""
from draw import *

PLEATS = 14


def pleats(radius, length):
    """The folds of a ruffle, from its inner edge outwards."""
    return ''.join(turn(line(f'M128 {108 - radius}V{108 - radius - length}', '#9C0738', 5, .4), (i + .5) * 360 / PLEATS, 128, 108)
                   for i in range(PLEATS))


def rosette():
    """A first prize: a ruffle of red ribbon around a gold medal with a star."""
    tail = path('M92 150L64 232Q62 242 72 238L92 228L104 246Q110 252 114 242L134 160Z')
    ends = solid(tail, 'red', rim=6, depth=.6) + solid(flip(tail), 'red', rim=6, depth=.6)
    edges = line('M84 214L112 160M172 214L144 160', '#FFC9C4', 5, .7)
    rim = [(128 + 78 * math.cos(a), 108 + 78 * math.sin(a)) for a in (math.tau * i / PLEATS for i in range(PLEATS))]
    ruffle = circle(128, 108, 80) + ''.join(circle(x, y, 20) for x, y in rim)
    return (ends + edges + solid(ruffle, 'red', rim=7) + pleats(62, 30) + solid(circle(128, 108, 64), 'white', rim=5, drop=False)
            + solid(circle(128, 108, 52), 'gold', rim=4, ball=True, drop=False)
            + outline(star(128, 108, 29), '#9A5200', 5) + flat(star(128, 108, 29), '#FFFFFF') + highlight('M58 82Q64 58 84 44', 10)
            + spark(53, 98, 6))


def burst():
    """Rays of light behind a new prize."""
    ray = path('M128 128L104 6Q128 -4 152 6Z')
    light = radial([(.2, '#FFFFFF'), (.55, '#FFF3B8', .9), (1, '#FFD220', 0)], (128, 128), 124)
    glow = radial([(0, '#FFFFFF'), (.45, '#FFF3B8', .95), (1, '#FFE27A', 0)], (128, 128), 92)
    return f'<g fill="{light}">{"".join(turn(ray, 45 * i) for i in range(8))}</g>' + flat(circle(128, 128, 92), glow)


def won_level():
    """A cup with a star. It has no tick, because it also stands for levels that are not won yet."""
    ears = 'M70 66C8 56 18 142 92 146M186 66C248 56 238 142 164 146'
    bowl = path('M62 36H194Q196 150 128 166Q60 150 62 36Z')
    return (line(ears, FAMILY['gold'][0], 28) + line(ears, '#FFC421', 14) + solid(box(112, 154, 32, 44, 6), 'gold')
            + solid(path('M74 226Q74 192 128 192T182 226Q182 232 174 232H82Q74 232 74 226Z'), 'red') + solid(bowl, 'gold')
            + solid(star(128, 92, 36), 'white', rim=5, drop=False, depth=.5) + highlight('M80 54Q80 92 92 116', 11))


def divider():
    """A thread of gold, across a card or down."""
    return flat(box(4, 4, 6, 6, 3), '#FFC933')


PICTURES = dict(
    prize_rosette=(256, 256, rosette()), tally_burst=(256, 256, burst()), LEVEL_WIN=(256, 256, won_level()),
                card_divider=Picture(14, 14, divider(), (6, 6, 6, 6)))
