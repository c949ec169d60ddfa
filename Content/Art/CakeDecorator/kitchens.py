"""The kitchen at the other times of the day."""
from backgrounds import SIDE
from kitchen import kitchen

PICTURES = {f'kitchen_{hour}': (SIDE, SIDE, kitchen(hour)) for hour in ('noon', 'evening', 'night')}
