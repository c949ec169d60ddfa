"""The kitchen in the morning, where the introduction plays. Packaged."""
from backgrounds import SIDE
from kitchen import confectioner, kitchen

PICTURES = dict(kitchen_morning=(SIDE, SIDE, kitchen('morning')), kitchen_confectioner=confectioner())
