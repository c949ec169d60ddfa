"""The season pass dressed for the theme Beach."""
from season_themes import season_set

PICTURES = season_set('Beach')
