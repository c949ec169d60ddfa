"""The five cakes of the second episode: out to sea, and home by moonlight."""
from cake_layers import layers_of

PICTURES = layers_of(2)
