"""The items of the hosted shared bundle: the packaged pictures, with a twinkle."""
from draw import *
from interface import coin, gold_star


def twinkle(x, y, r):
    return soft(circle(x, y, r * .6), '#FFF6B0', .8, 4) + flat(star(x, y, r, 4, .24), '#FFFFFF')


PICTURES = dict(
    coin_polished=(256, 256, inset(coin(), .96) + twinkle(200, 58, 36) + twinkle(54, 186, 20)),
    star_polished=(256, 256, inset(gold_star(), .91) + twinkle(176, 84, 34) + twinkle(72, 186, 18)))
