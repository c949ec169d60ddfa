"""Who lives on the map: every character in three views, drawn for their size there."""
from characters import FRIENDS
from hero import DIZ
from jointed import VIEWS, prefix

PEOPLE = dict(diz=DIZ) | FRIENDS
PICTURES = {part: drawing for name, who in PEOPLE.items() for view in VIEWS
            for part, drawing in who.pictures(f'map_{name}', view).items()}
RIGS = {prefix(f'map_{name}', view): who.rig(f'map_{name}', view) for name, who in PEOPLE.items() for view in VIEWS}
