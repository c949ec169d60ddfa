"""The motifs on the notices of the timed sales."""
from sale_scenes import THEMES, sign

PICTURES = {f'sale_sign_{key}': (128, 128, sign(row)) for key, row in THEMES.items()}
