"""The keeper in dialogues. The pictures are only hosted."""
from neighbours import KEEPER
from portraits import portraits

PICTURES = portraits('keeper', KEEPER)
