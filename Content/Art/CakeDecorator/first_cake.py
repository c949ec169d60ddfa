"""The Alpaca's first cake, which the introduction decorates, and a plain layer for any that is missing. Packaged."""
from cake_layers import Tier, bare, layers_of, standing

PLAIN = Tier(200, 118)
PICTURES = layers_of(0) | dict(decorated_plain=standing(PLAIN, bare(PLAIN), False))
