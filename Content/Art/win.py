"""What the celebration of a win has of its own: the faces of the next level's button, the league's prizes, the piggy bank."""
from draw import *
from interface import button_face, button_lip, coin, sliced


def play_face(family):
    return sliced(320, 140, button_lip(family) + button_face(family), 70, 69, 1.4)


def piggy():
    part = lambda shape, **how: solid(shape, 'pink', rim=6, **how)
    ear = path('M62 100C52 76 56 56 66 48C86 52 102 64 108 78Z')
    eye = lambda x: flat(oval(x, 128, 8, 11), '#2A0F2B') + spark(x - 2, 124, 3)
    return (place(coin(), 90, 2, .3) + part(box(66, 186, 42, 50, 16)) + part(box(148, 186, 42, 50, 16))
            + part(ear) + part(mirror(ear)) + solid(oval(128, 142, 100, 80), 'pink', ball=True)
            + line('M106 78H150', FAMILY['pink'][0], 9) + eye(90) + eye(166)
            + soft(oval(64, 160, 16, 11) + oval(192, 160, 16, 11), '#FF5F8E', .55, 3)
            + part(oval(128, 166, 36, 26), depth=.5) + flat(oval(115, 166, 5, 9) + oval(141, 166, 5, 9), FAMILY['pink'][0])
            + highlight('M46 130C50 110 62 96 78 88', 11) + spark(44, 146, 5))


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


PICTURES = dict(
    btn_play=play_face('green'),
    btn_play_hard=play_face('purple'),
    btn_play_cupcake=play_face('pink'),
    league_cupcake=(256, 256, cupcake()),
    CUPCAKERUN_TROPHY=(256, 256, trophy()),
    piggy=(256, 256, piggy()),
)
