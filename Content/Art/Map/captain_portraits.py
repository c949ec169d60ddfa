"""The captain in dialogues. The pictures are only hosted."""
from neighbours import CAPTAIN
from portraits import portraits

PICTURES = portraits('captain', CAPTAIN)
