"""The game's icon on the desktop. Task bars show it very small, so it is little more than Diz's
face."""
from draw import *
from hero import DIZ


def app_icon():
    window = box(20, 20, 216, 216, 50)
    sky = flat(window, down(20, 236, '#2F8DF2', '#8FDCFF'))
    return (flat(box(4, 4, 248, 248, 64), '#0B2F86') + flat(box(11, 11, 234, 234, 58), down(11, 245, '#FFE27A', '#FFAE12'))
            + clip(window, sky + place(DIZ.portrait('happy', 0), -22, 8, .5)))


PICTURES = dict(app_icon=(256, 256, app_icon()))
