"""Kit and Vez in dialogues."""
from miners import KIT, VEZ
from portraits import portraits

PICTURES = portraits('kit', KIT) | portraits('vez', VEZ)
