"""The tailor in each of his outfits, for the wardrobe; number 0 is his plain look."""
from draw import place
from neighbours import TAILOR
from outfits import OUTFITS

PICTURES = {f'outfit_{number}': (200, 200, place(who.pose(aside=-10), 20, 14, .255))
            for number, who in enumerate((TAILOR, *OUTFITS))}
