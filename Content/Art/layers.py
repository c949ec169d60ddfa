"""Blockers that lose a layer with each hit, except the cakes: paper cases under pieces, cages over
them, sandwich cookies."""
from draw import *

PAPERS = {  # by layers left: family, the flat middle, its pleats and their width
    1: ('cream', '#FFE9C4', '#D9A86C', 6),
    2: ('pink', '#FFDCEB', '#FFFFFF', 16),
    3: ('chocolate', '#A9562F', '#FFC421', 6),
}


def rosette(colour):
    """Lies on the bottom of the case, and shows when the case flies."""
    petals = ''.join(turn(flat(box(117, 74, 22, 42, 11), colour, .6), angle) for angle in range(0, 360, 45))
    return petals + flat(circle(128, 128, 8), colour, .6)


def wrapper(layers):
    """A pleated baking case from above. It fills its cell, because the piece hides most of it."""
    family, middle, pleat, width = PAPERS[layers]
    steps = [24 + i * 208 / 7 for i in range(8)]
    rim = [(x, y) for x in steps for y in steps if {x, y} & {steps[0], steps[-1]}]
    rim = [(128 + (x - 128) * k, 128 + (y - 128) * k) for x, y in rim
           for k in [.96 if abs(x - 128) > 100 < abs(y - 128) else 1]]
    paper = box(24, 24, 208, 208, 20) + ''.join(circle(round(x), round(y), 18) for x, y in rim)
    pleats = ''.join(f'M{128 + (x - 128) * .76:.0f} {128 + (y - 128) * .76:.0f}'
                     f'L{128 + (x - 128) * 1.04:.0f} {128 + (y - 128) * 1.04:.0f}' for x, y in rim)
    return (solid(paper, family, rim=4, drop=False, depth=.5) + line(pleats, pleat, width, .8)
            + flat(box(48, 46, 160, 160, 40), FAMILY[family][0], .35) + flat(box(48, 52, 160, 156, 40), middle)
            + rosette(FAMILY[family][1]))


def padlock(x):
    bow = f'M{x - 14} 196V184A14 14 0 0 1 {x + 14} 184V196'
    return (line(bow, '#3B5288', 17) + line(bow, '#F2F9FF', 8) + solid(box(x - 28, 192, 56, 46, 14), 'gold', rim=5)
            + flat(circle(x, 210, 7) + path(f'M{x - 3} 212H{x + 3}L{x + 6} 227H{x - 6}Z'), '#7A4300')
            + highlight(f'M{x - 20} 208Q{x - 20} 200 {x - 12} 199', 5))


def cage(layers):
    """One padlock for each layer. The bars leave the middle free, for the face of a piece."""
    bars = ''.join(metal(box(x, 20, 12, 212, 6), rim=4, depth=.4) for x in (16, 72, 172, 228))
    rails = ''.join(solid(box(9, y, 238, 18, 9), 'steel', rim=5) for y in (8, 224))
    return bars + rails + ''.join(padlock(128 + 36 * (2 * i + 1 - layers)) for i in range(layers))


def wafer(y):
    """A chocolate disc with a fluted edge, seen a little from above."""
    around = [(128 + 94 * math.cos(i * math.tau / 16), 66 * math.sin(i * math.tau / 16)) for i in range(16)]
    disc = lambda at: oval(128, at, 98, 70) + ''.join(oval(round(x), round(at + dy), 17, 14) for x, dy in around)
    return (chocolate(disc(y + 14), paint='#4E1C14', rim=6)
            + chocolate(disc(y), rim=0, drop=False, depth=.5, paint=down(y - 80, y + 80, '#C4713F', '#8A3B22')))


def sandwich_bottom():
    cream = lambda y: oval(128, y, 96, 64)
    return (wafer(142) + solid(cream(138) + cream(122), 'cream', rim=5, drop=False, paint='#F2D2A4')
            + solid(cream(118), 'cream', rim=0, drop=False, depth=.5, paint=down(54, 182, '#FFFFFF', '#FFF1D8'))
            + line('M128 120C116 110 136 98 152 110C172 130 134 148 106 138C70 122 92 84 136 84C164 84 186 100 188 118',
                   '#EBC48E', 7) + highlight('M52 112C56 92 72 78 92 71', 9))


def sandwich_top():
    heart = path('M128 124C92 106 84 84 96 70C108 58 124 64 128 76C132 64 148 58 160 70C172 84 164 106 128 124Z')
    holes = ''.join(flat(oval(round(128 + 74 * math.cos(a)), round(90 + 50 * math.sin(a)), 6, 5), '#4E1C14')
                    for a in (i * math.tau / 10 + .31 for i in range(10)))
    return wafer(90) + holes + icing(heart, 'pink', drop=False) + highlight('M40 72C46 52 62 40 82 32', 9, .85)


PICTURES = {name: (256, 256, picture) for name, picture in dict(
    **{f'wrapper_{layers}': wrapper(layers) for layers in PAPERS},
    wrappers=place(turn(wrapper(2), -8), 16, 16, .78) + place(turn(wrapper(1), 7), 54, 54, .74),
    cage=cage(1),
    cage_2=cage(2),
    cage_3=cage(3),
    sandwich_bottom=inset(sandwich_bottom(), .97),
    sandwich_top=inset(sandwich_top(), .97),
    sandwich=inset(sandwich_bottom() + sandwich_top(), .97),
).items()}
