"""The cakes of the ladder that are only hosted, and the notice's picture of the one that is not its usual."""
from draw import *
from ladder_cakes import cake, icon

PICTURES = cake(0) | cake(2) | dict(Icn_Ladder_Event_2=(256, 256, icon(2)))
