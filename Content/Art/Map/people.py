"""The characters of the map in three views, drawn for their size there."""
from characters import FRIENDS
from draw import MEADOW_SHADE, oval, soft
from hero import DIZ
from jointed import VIEWS, prefix
from neighbours import MILLER, TAILOR
from tools import BEFORE_FACE, CARRIED, HELD


def with_tools(rig, view):
    """Gives a rig the parts `held` and `carried`, with a look for each tool. At rest they show
    none."""
    orders = {part['name']: part['order'] for part in rig['parts']}
    looks = lambda tools: {tool: dict(sprite=f'tool_{tool}', order=orders['scarf' if tool in BEFORE_FACE else 'arm_left'] - 6)
                           for tool in tools}
    hands = [-74 if view == 'side' else 0, 44]
    return dict(parts=[*rig['parts'], dict(name='held', parent='arm_left', position=[4, -108], looks=looks(HELD)),
                       dict(name='carried', parent='body', position=hands, looks=looks(CARRIED))])


def drawn(people):
    """Pictures and rigs of these characters, by their names."""
    people = {f'map_{name}': who for name, who in people.items()}
    return ({part: picture for name, who in people.items() for view in VIEWS
             for part, picture in who.pictures(name, view).items()},
            {prefix(name, view): with_tools(who.rig(name, view), view) for name, who in people.items() for view in VIEWS})


PICTURES, RIGS = drawn(dict(diz=DIZ, tailor=TAILOR, miller=MILLER) | FRIENDS)
PICTURES['map_shadow'] = (440, 130, soft(oval(220, 65, 170, 32), MEADOW_SHADE, .42, 9))  # for all characters
