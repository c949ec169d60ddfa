"""The ladder's cakes that are only hosted, and a notice's picture for one of them."""
from draw import *
from ladder_cakes import cake, icon

PICTURES = cake(0) | cake(2) | dict(Icn_Ladder_Event_2=(256, 256, icon(2)))
