"""The patterns of the first cake, and the whole cakes, as the interface shows them."""
import first_cake  # its finished pictures are put together here
from cake_layers import icons_of

PICTURES = icons_of(0)
