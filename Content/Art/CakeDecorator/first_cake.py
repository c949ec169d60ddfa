"""The Alpaca's first cake, which the introduction decorates, the stand of all cakes, and a plain
layer in place of a missing one.

Packaged, because the game begins without the bundle of the other cakes.
"""
import ladder_cakes
from cake_layers import Tier, bare, pictures_of, standing

PLAIN = Tier(200, 118)
PICTURES = pictures_of(0) | dict(cake_stand=ladder_cakes.standing(800, 300, ladder_cakes.plate(), 140),
                               decorated_plain=standing(PLAIN, bare(PLAIN), False))
