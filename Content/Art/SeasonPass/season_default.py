"""The pictures of a season until its own theme's pictures are there."""
from season_themes import season_set

PICTURES = season_set('Default')
