"""The parts system that all characters share: six moods, eyes that blink, arms that reach, and a figure to pose.

Every part is drawn in one figure space: x from -80 to 680, y from 0 to 720,
the middle at x = 300, the feet at y = 700.
"""
from math import atan2, degrees

from draw import *
from rig import rig

MOODS = ('happy', 'laughing', 'surprised', 'sad', 'sleepy', 'determined')
PLUM = '#2A0F2B'
BLUSH = '#FF7F6E'


def middle(shape):
    """The shape and its mirror image about the middle of the figure."""
    return mirror(shape, 300)


def round_eye(x, y=264, grow=1):
    iris = linear([(0, PLUM), (.55, '#3D1626'), (1, '#A2512A')], (0, y - 42), (0, y + 42))
    return (flat(oval(x, y, 33 * grow, 42 * grow), PLUM) + flat(oval(x, y, 29 * grow, 38 * grow), iris)
            + spark(x - 10, y - 16, 13 * grow, 1) + spark(x + 12, y + 20, 6, .85))


def eyes(mood, skin='#FFEFD4'):
    """Eyes of a mood, or `closed` ones for a blink."""
    if mood == 'closed':
        return middle(line('M194 264Q228 292 264 268M203 274L190 284', PLUM, 12))
    if mood == 'laughing':
        return line('M196 278Q230 236 264 278M336 278Q370 236 404 278', PLUM, 14)
    pair = ''.join(round_eye(x, grow=1.1 if mood == 'surprised' else 1) for x in (230, 370))
    lids = dict(sleepy=('M186 210H274V268Q230 284 186 268Z', 'M192 268Q230 284 268 268'),
                determined=('M184 208H280V244L190 226Z', 'M197 229Q232 228 264 242'))
    if mood in lids:  # in the colour of the face, cut to the eye
        lid, lash = lids[mood]
        cover = clip(middle(oval(230, 264, 35, 44)), flat(middle(path(lid)), skin))
        return pair + cover + middle(line(lash, PLUM, 12))
    if mood == 'sad':
        return pair + spark(216, 288, 8, .9) + spark(356, 288, 8, .9)
    return pair


def brows(mood, colour):
    d = dict(happy='M196 204Q216 188 242 196M404 204Q384 188 358 196',
             laughing='M194 210Q216 190 246 202M406 210Q384 190 354 202',
             surprised='M194 186Q216 166 244 174M406 186Q384 166 356 174',
             sad='M190 214Q214 206 244 188M410 214Q386 206 356 188',
             sleepy='M196 212Q218 202 246 208M404 212Q382 202 354 208',
             determined='M190 196Q222 192 252 210M410 196Q378 192 348 210')[mood]
    return line(d, colour, 12)


SMILES = dict(
    happy='M262 338C276 346 290 344 300 334C310 344 324 346 338 338C336 368 320 382 300 382C280 382 264 368 262 338Z',
    laughing='M246 334C270 344 330 344 354 334C356 374 332 394 300 394C268 394 244 374 246 334Z',
    surprised='M300 338C320 338 324 354 324 364C324 380 314 390 300 390C286 390 276 380 276 364C276 354 280 338 300 338Z',
    sleepy='M300 344C314 344 318 354 318 362C318 372 310 378 300 378C290 378 282 372 282 362C282 354 286 344 300 344Z')


def mouth(mood, lip='#4A1522'):
    """The mouth of a mood, or a `closed` smile between two words."""
    if mood == 'closed':
        return line('M266 340Q284 362 300 344Q316 362 334 340', lip, 11)
    if mood == 'sad':
        return line('M270 370Q300 344 330 370', lip, 11)
    if mood == 'determined':
        return line('M262 342Q296 378 342 338', lip, 11)
    hole = path(SMILES[mood])
    tongue = flat(oval(300, 386, 27 if mood != 'sleepy' else 12, 22), '#FF6F7F')
    teeth = flat(path('M256 332H344L338 350Q300 356 262 350Z'), '#FFFFFF') if mood == 'laughing' else ''
    return outline(hole, lip, 4) + flat(hole, '#7A1730') + clip(hole, tongue + teeth)


def cheeks(y=322):
    return soft(middle(oval(192, y, 30, 19)), BLUSH, .55)


# Where the hand goes; shoulders are at (228, 452) and, mirrored, (372, 452).
GESTURES = dict(
    rest=((228, 452), (186, 510), (176, 566)), wave=((232, 458), (128, 476), (72, 372)),
    point=((232, 456), (140, 472), (40, 436)), hold=((228, 452), (166, 520), (232, 560)),
    cheer=((234, 456), (130, 420), (84, 300)))

OPEN_PALM, RAISED = ('wave', 'cheer'), ('wave', 'cheer', 'point')


def hand(gesture, x, y):
    """A mitten with a thumb; pointing puts one finger out."""
    if gesture == 'point':
        return circle(x, y, 33) + tube([(x, y - 10),
                                        (x - 58, y - 20)], [27, 23]) + turn(oval(x - 16, y + 20, 20, 11), -14, x, y)
    if gesture in OPEN_PALM:
        return oval(x, y - 6, 34, 38) + turn(oval(x + 34, y - 8, 13, 22), 38, x + 34, y - 8)
    return circle(x, y, 31) + (turn(oval(x + 22, y - 18, 12, 20), 40, x + 22, y - 18) if gesture == 'hold' else '')


class Figure:
    """A character: override the parts that make it unmistakable, keep the rest."""
    fur, glove, cloth = 'fur', 'sock', 'sky'
    belly, skin, brow, lip = '#FFF4DF', '#FFEFD4', '#8A3D12', '#4A1522'
    pads = '#FF9C93'  # on an open palm
    # part: joint, parent; from back to front
    JOINTS = dict(tail=((340, 590), 'body'), leg_left=((250, 590), None), leg_right=((350, 590), None),
                  body=((300, 600), None), arm_left=((228, 452), 'body'), arm_right=((372, 452), 'body'),
                  ears=((300, 190), 'head'), head=((300, 390), 'body'), mouth=((300, 350), 'head'),
                  face=((300, 390), 'head'), eyes=((300, 264), 'head'), scarf=((300, 420), 'body'))

    def tail(self):
        return ''

    def ears(self):
        return ''

    def legs(self):
        leg = path('M214 566C200 600 200 630 206 646C190 652 176 668 178 682C180 694 194 698 214 698H258'
                   'C280 698 288 688 286 668L284 590Z')
        dip = path('M160 640Q190 656 214 644T262 644T300 640T350 646T400 642T440 640V720H160Z')
        _, deep, base, *_ = FAMILY[self.glove]
        return (solid(middle(leg), self.fur, rim=8, depth=1)
                + clip(middle(leg), flat(dip, down(560, 700, base, deep), .88))
                + highlight('M196 676C200 668 206 664 214 662', 8, .75)
                + highlight('M332 676C336 668 342 664 350 662', 8, .75))

    def body(self):
        trunk = path('M300 380C368 380 404 462 406 540C408 616 362 652 300 652C238 652 192 616 194 540C196 '
                     '462 232 380 300 380Z')
        return solid(trunk, self.fur, rim=8) + flat(oval(300, 560, 70, 78),
                                                    down(480, 640, self.belly, mix(self.belly, '#F0A860', .35)))

    def scarf(self):
        end = path('M332 412C362 436 372 480 364 516L344 508L330 524L312 512C322 478 314 440 300 424Z')
        band = path('M196 390C230 420 370 420 404 390C420 402 418 424 404 434C360 458 240 458 196 434C182 '
                    '424 180 402 196 390Z')
        return solid(end, self.cloth) + solid(band, self.cloth, depth=.9) + solid(circle(300, 436, 22), 'gold',
                                                                                  rim=6) + spark(293, 430, 5)

    def nose(self):
        shape = path('M276 300C276 290 290 286 300 286C310 286 324 290 324 300C324 312 308 324 300 324C292 '
                     '324 276 312 276 300Z')
        return solid(shape, 'sock', rim=3, ink='#3B1020', paint=down(286, 324, '#8A3A3A', '#4A1522'),
                     drop=False) + spark(291, 297, 5)

    def face(self, mood):
        """All but eyes and mouth, which move by themselves."""
        return cheeks() + self.nose() + brows(mood, self.brow)

    def arm(self, gesture='rest', right=False):
        """One arm, its paw dipped in the glove colour, pads on an open palm."""
        shoulder, elbow, (x, y) = GESTURES[gesture]
        shape = tube([shoulder, elbow, (x, y)], [62, 54, 46]) + hand(gesture, x, y)
        dip = clip(shape, soft(circle(x, y, 50) + circle(x - 40, y - 12, 40), tone(self.glove, .45), .95, 2))
        pads = flat(
            oval(x, y + 6, 13, 11) + circle(x - 15, y - 14, 6) + circle(x, y - 21, 6) + circle(x + 15, y - 14, 6),
            self.pads, .9)
        picture = solid(shape, self.fur, rim=8, depth=1) + dip + (pads if gesture in OPEN_PALM else '')
        shine = highlight(
            f'M{elbow[0] - 12} {elbow[1] - 4}L{(elbow[0] + x) / 2 - 12:.0f} {(elbow[1] + y) / 2 - 4:.0f}', 9, .7)
        return flip(picture, 300) if right else picture + shine

    def paws(self, gap=240, y=0):
        """Two paws that hold on to an edge at height y, for a figure that looks over it."""
        pair = middle(oval(300 - gap / 2, y, 38, 33))
        fingers = ''.join(f'M{300 + side * gap / 2 + dx:g} {y + 6}V{y + 24}' for side in (-1, 1) for dx in (-11, 11))
        return solid(pair, self.glove, rim=7, depth=.9) + line(fingers, FAMILY[self.glove][0], 6)

    def portrait(self, mood='happy', tilt=0):
        return turn(self.ears() + self.head() + self.whole_face(mood), tilt, 300, 390)

    def whole_face(self, mood):
        return mouth(mood, self.lip) + self.face(mood) + eyes(mood, self.skin)

    def pose(self, mood='happy', left='rest', right='rest', held='', tilt=0):
        """The whole figure; raised arms lie over the head, what is held lies under the hands."""
        arms = [(gesture in RAISED, self.arm(gesture, side)) for gesture, side in ((left, False), (right, True))]
        lowered, raised = (''.join(picture for up, picture in arms if up == wanted) for wanted in (False, True))
        return self.tail() + self.legs() + self.body() + held + lowered + self.portrait(mood,
                                                                                        tilt) + raised + self.scarf()

    def drawings(self):
        """The body of every part that a rig may show."""
        legs, sides = self.legs(), ('left', 'right')
        return dict(
            tail=self.tail(), leg_left=half(legs, -80), leg_right=half(legs, 300), body=self.body(), ears=self.ears(),
            head=self.head(), scarf=self.scarf(), **{f'face_{mood}': self.face(mood) for mood in MOODS},
            **{f'mouth_{mood}': mouth(mood, self.lip) for mood in (*MOODS, 'closed')},
            **{f'eyes_{mood}': eyes(mood, self.skin) for mood in (*MOODS, 'closed')},
            **{f'arm_{side}_{gesture}': self.arm(gesture, side == 'right') for side in sides for gesture in GESTURES})

    def pictures(self, name):
        """All parts for the rig, by file name, each turning about its joint."""
        joint = lambda part: self.JOINTS[next(key for key in self.JOINTS if part.startswith(key))][0]
        return {f'{name}_{part}': picture(body, joint(part)) for part, body in self.drawings().items()}

    def rig(self, name):
        """The joints, with all looks that face and arms may take."""
        order = list(self.JOINTS)
        raised, lowered = 10 * order.index('scarf') - 5, 10 * order.index('arm_left')
        looks = dict(face={mood: {} for mood in MOODS}, mouth={mood: {} for mood in (*MOODS, 'closed')},
                     eyes={mood: {} for mood in (*MOODS, 'closed')})
        for side, sign in (('left', -1), ('right', 1)):
            looks[f'arm_{side}'] = {
                gesture: dict(order=raised if gesture in RAISED else lowered, reach=reach(gesture, sign))
                for gesture in GESTURES}
        return rig(name, self.JOINTS, order, (300, 700), looks=looks)


def reach(gesture, sign):
    """Where the hand lies from the shoulder, in degrees counter-clockwise from the right."""
    (from_x, from_y), _, (x, y) = GESTURES[gesture]
    return round(degrees(atan2(from_y - y, sign * (from_x - x))))


def half(body, x):
    """The part of a figure drawing between x and x + 380."""
    return f'<svg x="{x}" width="380" height="720" viewBox="{x} 0 380 720">{body}</svg>'


def picture(body, pivot=(300, 700)):
    """A drawing in figure space, with room for tall hats, as an entry of PICTURES. It turns about the pivot."""
    return Picture(760, 760, place(body, 80, 40), pivot=(pivot[0] + 80, pivot[1] + 40))
