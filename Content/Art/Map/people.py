"""Who lives on the map, in three views, drawn for the size there."""
from characters import FRIENDS
from hero import DIZ
from jointed import VIEWS, prefix
from neighbours import MILLER, TAILOR
from tools import RAISED, TOOLS


def with_hands(rig):
    """Gives a rig the part `held`: one look for each tool, none at rest."""
    parts = {part['name']: part for part in rig['parts']}
    below = {tool: parts['scarf' if tool in RAISED else 'arm_left']['order'] - 6 for tool in TOOLS}
    held = dict(name='held', parent='arm_left', position=[4, -108],
                looks={tool: dict(sprite=f'held_{tool}', order=order) for tool, order in below.items()})
    return dict(parts=rig['parts'] + [held])


def drawn(people):
    """Pictures and rigs of these characters, by their names."""
    people = {f'map_{name}': who for name, who in people.items()}
    return ({part: picture for name, who in people.items() for view in VIEWS
             for part, picture in who.pictures(name, view).items()},
            {prefix(name, view): with_hands(who.rig(name, view)) for name, who in people.items() for view in VIEWS})


PICTURES, RIGS = drawn(dict(diz=DIZ, tailor=TAILOR, miller=MILLER) | FRIENDS)
