"""The five cakes of the first episode: a day on the village green."""
from cake_layers import layers_of

PICTURES = layers_of(1)
