"""Chocolate: the fountain with its dark blocks, and the white slab that breaks into bars and squares."""
from draw import *

IVORY = '#FFFDF2', '#FFF3D6', '#FFEFC9'


def bevelled(x, y, w, h, family, top, sides, drop=True):
    """A moulded square: a flat top between four slopes. `sides` are their colours, clockwise from
    the upper one."""
    whole, cut = box(x, y, w, h, 30), min(w, h) * .17
    outer = (x, y), (x + w, y), (x + w, y + h), (x, y + h)
    inner = (x + cut, y + cut * .8), (x + w - cut, y + cut * .8), (x + w - cut, y + h - cut * 1.2), (
        x + cut, y + h - cut * 1.2)
    slopes = ''.join(flat(polygon([outer[i - 1], outer[i], inner[i], inner[i - 1]], 0), sides[i - 1]) for i in range(4))
    face = box(*inner[0], w - 2 * cut, h - 2 * cut, 18)
    return ((shadow(whole) if drop else '')
            + textured(whole, family, flat(whole, top[-1]) + slopes, depth=.6, drop=False)
            + solid(face, family, rim=0, drop=False, depth=.35, paint=down(inner[0][1], inner[2][1], *top)))


def block():
    """A block from the fountain, with a golden swirl."""
    swirl = 'M128 122C118 112 132 100 144 110C160 126 136 148 114 138C88 124 98 84 130 82C152 82 168 96 171 114'
    return (bevelled(22, 22, 212, 212, 'chocolate', ('#B25C33', '#8A3B22'),
                     ('#C4713F', '#6B2A1A', '#521E15', '#9A4827'))
            + place(line(swirl, '#4E1C14', 14), 0, 4) + line(swirl, down(80, 146, '#FFF1A0', '#FFB81C'), 12)
            + highlight('M38 78V58Q38 38 60 36', 11) + spark(38, 102, 6))


def raspberry(x, y):
    beads = (-14, -10), (0, -14), (14, -10), (-16, 5), (16, 5), (-8, 18), (8, 18), (0, 2)
    return (solid(turn(oval(x + 24, y - 24, 19, 10), -35, x + 24, y - 24), 'green', rim=4, drop=False)
            + outline(''.join(circle(x + dx, y + dy, 11) for dx, dy in beads), FAMILY['red'][0], 4)
            + ''.join(flat(circle(x + dx, y + dy, 10),
                           radial([(0, '#FF8F92'), (.6, '#FF3355'), (1, '#E0123F')], (x + dx - 3, y + dy - 3), 13))
                      for dx, dy in beads) + spark(x - 16, y - 13, 4))


def white_square(x, y, w, h, **how):
    """A square with drizzled milk chocolate and a raspberry."""
    drizzle = ''.join(f'M{x - 10} {y + h * k:.0f}q{w * .45:.0f} {-h * .08:.0f} {w + 20} {-h * .62:.0f}'
                      for k in (.62, .86, 1.1))
    threads = place(line(drizzle, '#D9A86C', 9, .6), 0, 4) + line(drizzle, '#C4713F', 8)
    return (bevelled(x, y, w, h, 'cream', IVORY, ('#FFFFFF', '#F8DCAE', '#F2D2A4', '#FFF8E6'), **how)
            + clip(box(x, y, w, h, 30), threads) + place(raspberry(0, 0), x + w / 2 - 2, y + h / 2 - 4, 1.3))


def fragment():
    return white_square(24, 24, 208, 208) + highlight('M38 80V60Q38 40 60 37', 10)


def torn(left, right, y, bottom, tears, r=24):
    """The shape of paper whose upper part has been torn off."""
    step = (right - left) / (len(tears) - 1)
    edge = ''.join(f'L{left + i * step:.0f} {y + tear}' for i, tear in enumerate(tears))
    return path(f'M{left} {bottom - r}{edge}V{bottom - r}Q{right} {bottom} {right - r} {bottom}H{left + r}'
                f'Q{left} {bottom} {left} {bottom - r}Z')


def paper(shape, family, width, pattern):
    _, deep, base, light, _ = FAMILY[family]
    paint = linear([(0, base), (.16, mix(base, light, .6)), (.4, base), (.8, base), (1, deep)], (0, 0), (width, 0))
    return textured(shape, family, flat(shape, paint) + pattern, rim=6, depth=.8, drop=False)


def seal(x, y, r):
    """A golden rosette that shows the contents."""
    return (solid(fluff(x, y, r * .86, r * .86, 14, .24), 'gold', rim=5)
            + flat(circle(x, y, r * .74), '#9A5200')
            + flat(circle(x, y, r * .68), down(y - r, y + r, '#5E2418', '#A5502C'))
            + place(turn(fragment(), -12), x - r * .54, y - r * .54, r * 1.08 / 256))


def bar(layers):
    """Two squares, one above the other, in pink paper and golden foil."""
    dots = flat(''.join(circle(x + row % 2 * 26, 36 + row * 34, 7) for row in range(14) for x in range(24, 250, 52)),
                '#FFFFFF', .55)
    out = shadow(box(26, 22, 204, 464, 26))
    if layers == 2:
        crimp = ''.join(f'M{x} 32V58M{x} 450V476' for x in range(56, 210, 24))
        return (out + metal(box(28, 20, 200, 468, 22), 'gold', drop=False, depth=.6) + line(crimp, '#C97400', 6, .7)
                + paper(box(22, 72, 212, 364, 14), 'pink', 256, dots) + seal(128, 252, 76)
                + highlight('M42 96V160', 12) + spark(42, 184, 7))
    return (out + white_square(30, 22, 196, 226, drop=False) + white_square(30, 250, 196, 226, drop=False)
            + metal(torn(22, 234, 338, 488, [0, 30, -4, 36, 10, 44, 18, 50]), 'gold', rim=6, drop=False, depth=.6)
            + paper(torn(22, 234, 396, 488, [-8, 12, -2, 22, 6, 28, 14]), 'pink', 256, dots)
            + highlight('M44 80V60Q44 40 64 37', 10))


def slab(layers):
    """Two bars in one wrapper. Each hit tears it further down."""
    whole = box(22, 22, 468, 464, 36)
    stripes = flat(''.join(turn(box(x, -200, 30, 900, 0), 35, 256, 256) for x in range(-100, 640, 84)), '#FFFFFF', .2)
    out = shadow(whole)
    if layers == 3:
        ribbon = solid(box(16, 222, 480, 64, 10), 'pink', rim=5) + line('M26 236H486M26 272H486', '#FFE58A', 5)
        return (out + paper(whole, 'pine', 512, stripes)
                + f'<g fill="none" stroke="#FFE58A" stroke-width="7">{box(50, 50, 412, 404, 20)}</g>' + ribbon
                + seal(256, 252, 132) + highlight('M38 130V70Q38 38 72 37', 13) + spark(38, 160, 8))
    out += flat(box(26, 60, 460, 420, 30), '#064A48') + place(bar(2), 18, 8, .95) + place(bar(2), 251, 8, .95)
    edge, tears = {2: (214, [-40, 6, -22, 26, 0, 44, 14, 58, 30, 70]),
                   1: (400, [16, -8, 20, 0, 30, -6, 22, -14, 12, -24])}[layers]
    out += solid(torn(22, 490, edge - 22, 486, [tear + i % 3 * 4 for i, tear in enumerate(tears)], 36), 'white',
                 ink='#064A48', rim=5, depth=.3)
    out += paper(torn(22, 490, edge, 486, tears, 36), 'pine', 512, stripes)
    return out + (seal(256, 372, 88) + highlight('M42 236V300', 13) + spark(42, 328, 8) if layers == 2 else '')


def bowl(y, half, depth):
    """A porcelain bowl with a golden lip, seen a little from above."""
    lip = half * .17
    return (solid(path(f'M{256 - half} {y}H{256 + half}C{256 + half * .9:.0f} {y + depth * 1.3:.0f} '
                       f'{256 - half * .9:.0f} {y + depth * 1.3:.0f} {256 - half} {y}Z'), 'white', rim=6, depth=.7)
            + solid(oval(256, y, half + 4, lip + 6), 'gold', rim=5, drop=False)
            + flat(oval(256, y - 1, half - 8, lip - 3), down(y - lip, y + lip, '#8FB8E8', '#EFF8FF')))


def curtain(y, half, fall, lengths):
    """Chocolate that fills a bowl and runs over its lip."""
    step, lip = 2 * half / len(lengths), half * .17 + 8
    spots = [256 - half + step * (i + .5) for i in range(len(lengths))]
    sag = lambda x: lip * math.sqrt(1 - ((x - 256) / half)**2)
    runs = ''.join(box(round(x - step / 2 - 1), y, round(step + 2), round(sag(x) + fall * length), step / 2)
                   for x, length in zip(spots, lengths))
    streaks = ''.join(f'M{x - step * .16:.0f} {y + sag(x) + 4:.0f}V{y + sag(x) + fall * length - step * .6:.0f}'
                      for x, length in zip(spots, lengths) if length > .8)
    return (chocolate(oval(256, y, half + 1, lip)
                      + runs, rim=5, depth=.6, paint=down(y, y + fall + lip, '#A5502C', '#7A301D'))
            + flat(oval(256, y - 2, half - 12, lip - 10), down(y - lip, y + lip, '#8A3B22', '#C4713F'))
            + line(streaks, '#E8A070', 6, .8) + highlight(f'M{268 - half} {y + 12}V{y + 26}', 8))


def niche():
    arch = lambda gap: box(28 + gap, 14 + gap, 456 - 2 * gap, 460 - 2 * gap, 104 - gap)
    joints = ''.join(f'M{x} 0L{x + 400} 400M{x + 400} 0L{x} 400' for x in range(-384, 512, 64))
    return (solid(arch(0), 'white', rim=6) + outline(arch(20), FAMILY['sky'][0], 3)
            + clip(arch(20), flat(arch(20), down(30, 400, '#2E9BF5', '#62C6FF', '#8FDBFF'))
                   + line(joints, '#C4F0FF', 4, .5)))


def lamp(x, lit):
    bulb = (radial([(0, '#FFFFFF'), (.5, '#FFF291'), (1, '#FFB81C')], (x - 3, 443), 20) if lit
            else down(428, 464, '#3A1410', '#8A3B22'))
    return ((soft(circle(x, 446, 32), '#FFE56A', .9, 7) if lit else '')
            + solid(circle(x, 446, 25), 'gold', rim=4, drop=False) + flat(circle(x, 446, 18), bulb))


def strawberry():
    berry = path('M256 112C222 98 210 66 222 48Q238 34 256 44Q274 34 290 48C302 66 290 98 256 112Z')
    seeds = ''.join(oval(x, y, 3, 4) for x, y in ((240, 72), (258, 64), (275, 72), (250, 88), (266, 88)))
    leaves = polygon([(226, 36), (246, 34), (256, 18), (266, 34), (286, 36), (272, 52), (256, 46), (240, 52)], 4)
    return (solid(berry, 'red', rim=5, ball=True, drop=False) + flat(seeds, '#FFE58A')
            + solid(leaves, 'green', rim=4, drop=False))


def fountain(layers):
    """Each hit sets one more bowl running, from the top down, and lights a lamp. With no layer left
    it gushes."""
    hits = 3 - layers
    lamps = ''.join(lamp(x, i < hits) for i, x in enumerate((180, 256, 332)))
    basin = (solid(box(70, 470, 70, 30, 14) + box(372, 470, 70, 30, 14), 'gold', rim=6)
             + solid(path('M24 372H488Q490 486 400 486H112Q22 486 24 372Z'), 'pink', depth=1)
             + solid(oval(256, 372, 236, 42), 'gold', rim=6, drop=False)
             + flat(oval(256, 370, 220, 31), down(338, 402, '#4E1C14', '#A5502C'))
             + line('M70 372Q100 388 160 392M360 391Q410 387 440 374', '#D98A5C', 6, .8) + lamps
             + highlight('M48 416Q54 444 74 458', 12))
    stem = lambda top, foot, w: metal(path(f'M{256 - w} {top}H{256 + w}Q{250 + w} {foot - 16} {276 + w} {foot}'
                                           f'Q256 {foot + 16} {236 - w} {foot}Q{262 - w} {foot - 16} {256 - w} {top}Z'),
                                      'gold', rim=5, drop=False)
    lower = stem(290, 368, 28) + bowl(250, 184, 76)
    if hits >= 2:
        lower += curtain(250, 194, 96, [1.1, .5, 1, .6, .9, .45, 1, .55, 1.1] if hits == 2 else [1.2, *[1.05] * 7, 1.2])
    upper = stem(170, 248, 20) + bowl(136, 122, 60)
    if hits >= 1:
        upper += curtain(136, 130, 86, [1.1, .5, .95, .6, 1, .5, 1.1] if hits == 1 else [1.2, 1.05, 1, 1, 1, 1.05, 1.2])
    return niche() + basin + lower + upper + stem(100, 134, 14) + strawberry()


def scrap(family):
    """A scrap of a wrapper."""
    shape = polygon([(16, 40), (58, 22), (70, 38), (110, 26), (100, 84), (66, 106), (54, 88), (26, 98)], 5)
    return solid(shape, family, rim=5, drop=False, depth=.4) + highlight('M32 52L52 43', 7, .8)


PICTURES = dict(
    chocolate_block=(256, 256, block()),
    **{f'fountain_{layers}': (512, 512, place(fountain(layers), 5, 0, .98)) for layers in range(4)},
    **{f'slab_{layers}': (512, 512, slab(layers)) for layers in (1, 2, 3)},
    **{f'slab_bar_{layers}': (256, 512, bar(layers)) for layers in (1, 2)},
    fountain=(256, 256, place(fountain(1), 3, 0, .49)),
    slab=(256, 256, place(slab(3), 8, 8, .47)),
    slab_bar=(256, 256, turn(place(bar(1), 69, 10, .46), 25)),
    slab_square=(256, 256, fragment()),
    **{f'scrap_{family}': (128, 128, scrap(family)) for family in ('pine', 'pink', 'gold')},
)
