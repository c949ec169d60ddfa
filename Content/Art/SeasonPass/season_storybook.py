"""The season pass dressed for the theme Storybook."""
from season_themes import season_set

PICTURES = season_set('Storybook')
