"""The ferry captain on the map. The pictures are only hosted."""
from neighbours import CAPTAIN
from people import drawn

PICTURES, RIGS = drawn(dict(captain=CAPTAIN))
