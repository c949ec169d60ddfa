"""The celebration of a win: the faces of the next level's button, prizes of events, and the things
that the bursting board throws at the viewer."""
import random

from draw import *
from interface import button_face, button_lip, sliced
from pieces import PICTURES as PIECES


def play_face(family):
    return sliced(320, 140, button_lip(family) + button_face(family), 70, 69, 1.4)


def cupcake():
    paper = path('M58 138H198L180 226Q178 234 168 234H88Q78 234 76 226Z')
    pleats = ''.join(line(f'M{x} 160L{128 + (x - 128) * .78:g} 224', FAMILY['blue'][0], 5, .4) for x in (84, 113, 143, 172))
    swirls = ''.join(solid(box(128 - half, y, 2 * half, 52, 26), 'pink', rim=6, depth=.6)
                     for half, y in ((86, 106), (64, 74), (40, 46)))
    return (solid(paper, 'blue') + pleats + swirls + solid(circle(128, 38, 20), 'red', rim=5, ball=True, depth=.4)
            + highlight('M58 130Q62 118 78 118', 9))


def trophy():
    handle = tube([(72, 92), (34, 92), (36, 146), (92, 152)], [16, 16])
    bowl = path('M62 78H194C194 140 168 172 140 178V204H116V178C88 172 62 140 62 78Z')
    return (solid(handle, 'gold', rim=5, depth=.4) + solid(mirror(handle), 'gold', rim=5, depth=.4)
            + place(cupcake(), 56, 2, .56) + solid(bowl, 'gold') + solid(box(78, 202, 100, 32, 12), 'pink', rim=6, depth=.5)
            + solid(star(128, 122, 26), 'pink', rim=3, drop=False, depth=.35) + highlight('M78 94Q80 120 92 138', 10))


def season_medal():
    tail = path('M84 140L130 160L104 234L86 208L54 212Z')
    return (solid(tail, 'purple', rim=6, depth=.5) + solid(mirror(tail), 'purple', rim=6, depth=.5)
            + solid(star(128, 106, 94, 12, .86), 'gold') + solid(circle(128, 106, 58), 'purple', rim=5, drop=False, depth=.6)
            + solid(star(128, 108, 42), 'gold', rim=3, drop=False, depth=.4) + highlight('M58 94Q66 56 98 40', 9))


def spark_tail():
    """The tail behind a piece that flies past: a glow at its back, on the right, and sparks."""
    chance = random.Random(4)
    glow = linear([(0, '#FFE27A', 0), (.6, '#FFE27A', .1), (.9, '#FFF1A0', .5), (1, '#FFFFFF', 0)], (0, 0), (512, 0))
    sparks = ''
    for i in range(44):
        along = (i + chance.random()) / 44
        x, y, size = 490 * along, 80 + chance.uniform(-1, 1) * (10 + 56 * along), chance.uniform(4, 10) + 12 * along ** 2
        sparks += flat(star(x, y, size, 4, .3), chance.choice(['#FFFFFF', '#FFF1A0', '#FFC421']), .4 + .6 * along)
    return flat(path('M60 80Q330 70 470 34A46 46 0 0 1 470 126Q330 90 60 80Z'), glow) + sparks


# Large enough to fill a third of a screen.
NEAR = {f'near_{name}': (320, 320, place(PIECES[f'piece_{name}'][2], 0, 0, 1.25))
        for name in ('red', 'orange', 'yellow', 'green', 'blue', 'purple')}
PICTURES = dict(
    NEAR,
    spark_tail=Picture(512, 160, spark_tail(), pivot=(470, 80)),
    btn_play=play_face('green'),
    btn_play_hard=play_face('purple'),
    league_cupcake=(256, 256, cupcake()),
    CUPCAKERUN_TROPHY=(256, 256, trophy()),
    SeasonPass_Medal=(180, 180, place(season_medal(), 0, 0, 180 / 256)),
)
