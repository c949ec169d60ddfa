"""All characters from the waist up, for dialogues and popups: one picture for each emote, all
framed alike."""
from characters import FRIENDS
from draw import Picture, place
from hero import DIZ
from neighbours import MILLER, TAILOR

# emote: mood, the arm towards the listener, the other arm, tilt of the head
EMOTES = dict(
    neutral=('happy', 'rest', 'rest', 0), excited=('laughing', 'cheer', 'cheer', -3), surprised=('surprised', 'rest', 'wave', 3),
    sad=('sad', 'rest', 'rest', -6), sleepy=('sleepy', 'rest', 'rest', 8), determined=('determined', 'point', 'rest', -2))


def portraits(name, who, to_the_right=False):
    """Diz stands on the left of a dialogue and looks to the right; the others look at him."""
    pictures = {}
    for emote, (mood, near, far, tilt) in EMOTES.items():
        left, right, side = (far, near, 1) if to_the_right else (near, far, -1)
        body = who.pose(mood, left, right, tilt=-side * tilt, aside=14 * side)
        pictures[f'portrait_{name}_{emote}'] = Picture(760, 560, place(body, 80, 30))
    return pictures


PICTURES = portraits('diz', DIZ, to_the_right=True)
for name, who in (FRIENDS | dict(tailor=TAILOR, miller=MILLER)).items():
    PICTURES |= portraits(name, who)
