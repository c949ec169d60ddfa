"""The keeper of the light on the map. The pictures are only hosted."""
from neighbours import KEEPER
from people import drawn

PICTURES, RIGS = drawn(dict(keeper=KEEPER))
