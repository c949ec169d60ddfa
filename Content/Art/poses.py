"""Whole figures without joints: for popups, messages and the map from afar."""
from characters import FRIENDS
from draw import *
from figure import MOODS
from hero import DIZ
from jointed import picture

STAR_IN_HANDS = solid(star(300, 546, 84), 'gold')
PICTURES = {name: picture(body) for name, body in dict(
    diz=DIZ.pose(), diz_waves=DIZ.pose(left='wave', tilt=4), diz_points=DIZ.pose('determined', left='point'),
    diz_laughs=DIZ.pose('laughing', left='cheer', right='cheer'), diz_sad=DIZ.pose('sad'),
    diz_holds=DIZ.pose(left='hold', right='hold', held=STAR_IN_HANDS),
    **{f'{name}_waves': friend.pose(left='wave') for name, friend in FRIENDS.items()}).items()}
# These heads fill their pictures, hats included: for lists and bubbles.
PICTURES.update({name: Picture(512, 512, place(head, -44, 34)) for name, head in dict(
    **{f'diz_portrait_{mood}': DIZ.bust(mood) for mood in MOODS},
    **{f'{name}_portrait': friend.bust() for name, friend in FRIENDS.items()}).items()})
PICTURES['diz_paws'] = Picture(600, 100, DIZ.paws(440, 50))  # on the edge of a ribbon, over which he looks
