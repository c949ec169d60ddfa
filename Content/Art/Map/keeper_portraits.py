"""The keeper in dialogues: these pictures are only hosted."""
from neighbours import KEEPER
from portraits import portraits

PICTURES = portraits('keeper', KEEPER)
