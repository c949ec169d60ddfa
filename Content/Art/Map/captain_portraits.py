"""The captain in dialogues: these pictures are only hosted."""
from neighbours import CAPTAIN
from portraits import portraits

PICTURES = portraits('captain', CAPTAIN)
