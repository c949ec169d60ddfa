"""The patterns of the fairy tale cakes, and the whole cakes, as the interface shows them."""
import fairy_tale_cakes  # its finished pictures are put together here
from cake_layers import icons_of

PICTURES = icons_of(2)
