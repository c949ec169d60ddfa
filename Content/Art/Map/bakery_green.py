"""Bakery Green: red roofs, apple trees and clover."""
from buildings import *


def cottage(b):
    corner = 465, 580
    front = b.wall(330, 215, b.window(40, 82, 58, 72, 'purple', curtains='#FF9CC4'), b.door(146, 70, 70, 130, 'purple'),
                   b.window(252, 86, 50, 66, curtains='#FF9CC4'), seed=4)
    side = b.wall(210, 215, b.window(74, 76, 60, 74, curtains='#FF9CC4'), seed=6)
    return (b.chimney((408, 168), 46, 38, 96)
            + b.house(corner, 330, 210, 215, 160, 'blue', front, side, beds=((8, 130), (240, 326)))
            + b.dormer(corner, 210, 215, 160, 120, 22, 84, 46, 'blue'))


PICTURES = {
    **landmark('r1_cottage', 720, 640, cottage),
}
