"""The season pass dressed for the theme Camping."""
from season_themes import season_set

PICTURES = season_set('Camping')
