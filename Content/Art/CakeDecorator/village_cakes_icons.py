"""The patterns of the village cakes, and the whole cakes, as the interface shows them."""
import village_cakes  # its finished pictures are put together here
from cake_layers import icons_of

PICTURES = icons_of(1)
