"""The kitchen in the morning, where the introduction plays. Packaged."""
from backgrounds import SIDE
from kitchen import kitchen

PICTURES = dict(kitchen_morning=(SIDE, SIDE, kitchen('morning')))
