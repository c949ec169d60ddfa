"""Takes a character apart into pictures that turn about their joints, in three views."""
from itertools import product
from math import atan2, degrees

from draw import Picture, place
from faces import MOODS, eyes, mouth, side_eye, side_mouth
from rig import rig

VIEWS = ('front', 'side', 'back')
# The place of the hand. Shoulders are at (228, 452) and, mirrored, (372, 452).
GESTURES = dict(
    rest=((228, 452), (186, 510), (176, 566)), wave=((232, 458), (128, 476), (72, 372)),
    point=((232, 456), (140, 472), (40, 436)), hold=((228, 452), (166, 520), (232, 560)),
    cheer=((234, 456), (130, 420), (84, 300)))
RAISED = 'wave', 'cheer', 'point'
LIMBS = 'arm_left', 'arm_right', 'leg_left', 'leg_right'


class Jointed:
    """The joints of a `Figure`."""
    size = 1
    # part: joint, parent; from back to front
    JOINTS = dict(tail=((340, 590), 'body'), leg_left=((250, 590), None), leg_right=((350, 590), None),
                  body=((300, 600), None), arm_left=((228, 452), 'body'), arm_right=((372, 452), 'body'),
                  ears=((300, 190), 'head'), head=((300, 390), 'body'), mouth=((300, 350), 'head'),
                  face=((300, 390), 'head'), eyes=((300, 264), 'head'), hat=((300, 190), 'head'),
                  scarf=((300, 420), 'body'))
    SIDE_JOINTS = dict(tail=((372, 590), 'body'), arm_right=((312, 456), 'body'), leg_right=((318, 586), None),
                       leg_left=((282, 590), None), body=((300, 600), None), ears=((320, 150), 'head'),
                       head=((300, 390), 'body'), mouth=((172, 352), 'head'), eyes=((198, 264), 'head'),
                       hat=((310, 190), 'head'), arm_left=((292, 456), 'body'), scarf=((300, 420), 'body'))
    BACK_TAIL = 296, 590

    def drawings(self, view='front'):
        """The body of every part that a rig can show. Limbs and tail of the side and back views are
        those of the front."""
        parts = {part: getattr(self, part)(view) for part in ('body', 'ears', 'head', 'hat', 'scarf')}
        if view == 'front':
            legs = self.legs()
            parts |= dict(tail=self.tail(), leg_left=half(legs, -80), leg_right=half(legs, 300))
            parts |= {f'face_{mood}': self.face(mood) for mood in MOODS}
            parts |= {f'arm_{side}_{gesture}': self.arm(gesture, side == 'right')
                      for side in ('left', 'right') for gesture in GESTURES}
        if view == 'side':  # it turns about the joint of the lowered one, and so reaches past the face
            parts |= {f'arm_left_{gesture}': self.arm(gesture) for gesture in ('wave', 'cheer')}
        if view != 'back':
            draw_mouth, draw_eyes = (mouth, eyes) if view == 'front' else (side_mouth, side_eye)
            parts |= {f'mouth_{mood}': draw_mouth(mood, self.lip) for mood in (*MOODS, 'closed')}
            parts |= {f'eyes_{mood}': draw_eyes(mood, self.skin, self.amber) for mood in (*MOODS, 'closed')}
        return {part: body for part, body in parts.items() if body}

    def joints(self, view):
        if view == 'back':  # seen from behind, the tail is in front
            behind = ('leg_left', 'leg_right', 'arm_left', 'arm_right', 'body', 'ears', 'head', 'hat', 'scarf')
            return {part: self.JOINTS[part] for part in behind} | dict(tail=(self.BACK_TAIL, 'body'))
        return self.SIDE_JOINTS if view == 'side' else self.JOINTS

    def pictures(self, name, view='front'):
        """All parts for the rig, by file name. Each turns about its joint."""
        joints = Jointed().joints(view)  # a character's own joints move its parts
        joint = lambda part: joints[next(key for key in joints if part.startswith(key))][0]
        return {f'{prefix(name, view)}_{part}': picture(body, joint(part), self.size)
                for part, body in self.drawings(view).items()}

    def rig(self, name, view='front'):
        """The joints of a view, with all looks of face and arms."""
        sprites = {part: f'{name}_{part}' for part in self.drawings() if part.startswith((*LIMBS, 'tail'))}
        sprites |= {part: f'{prefix(name, view)}_{part}' for part in self.drawings(view)}
        joints = {part: joint for part, joint in self.joints(view).items() if any(key.startswith(part) for key in sprites)}
        order = list(joints)
        looks = {part: {key[len(part) + 1:]: dict(sprite=sprite) for key, sprite in sprites.items() if key.startswith(part)}
                 for part in ('face', 'mouth', 'eyes') if part in joints}
        looks |= {f'arm_{side}': arm_looks(side, view, sprites) for side in ('left', 'right')}
        if view == 'front':
            for side, gesture in product(('left', 'right'), GESTURES):
                before = order.index('scarf') - .5 if gesture in RAISED else order.index('arm_left')
                looks[f'arm_{side}'][gesture]['order'] = round(10 * before)
        return rig(prefix(name, view), joints, order, (300, 700), 1 / self.size, looks, sprites)


def arm_looks(side, view, sprites):
    """From the side both arms bend to the left."""
    looks = {}
    for gesture in GESTURES:
        shown = side if view != 'side' else 'right' if gesture == 'hold' else 'left'
        looks[gesture] = dict(sprite=sprites[f'arm_{shown}_{gesture}'], reach=reach(gesture, shown))
    return looks


def prefix(name, view):
    return name if view == 'front' else f'{name}_{view}'


def reach(gesture, side):
    """The direction from the shoulder to the hand, in degrees counter-clockwise from the right."""
    (from_x, from_y), _, (x, y) = GESTURES[gesture]
    return round(degrees(atan2(from_y - y, (from_x - x) * (-1 if side == 'left' else 1))))


def half(body, x):
    """The part of a figure drawing between x and x + 380."""
    return f'<svg x="{x}" width="380" height="720" viewBox="{x} 0 380 720">{body}</svg>'


def picture(body, pivot=(300, 700), size=1):
    """A drawing in figure space, with room for tall hats, as an entry of PICTURES. It turns about
    the pivot."""
    return Picture(760 * size, 760 * size, place(body, 80 * size, 40 * size, size),
                   pivot=((pivot[0] + 80) * size, (pivot[1] + 40) * size))
