"""What the celebration of a win has of its own: the faces of the next level's button, and the piggy bank."""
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


PICTURES = dict(
    btn_play=play_face('green'),
    btn_play_hard=play_face('purple'),
    btn_play_cupcake=play_face('pink'),
    piggy=(256, 256, piggy()),
)
