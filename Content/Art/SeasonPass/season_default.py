"""What a season shows while its own theme's pictures are not there."""
from season_themes import season_set

PICTURES = season_set('Default')
