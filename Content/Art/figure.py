"""The parts that all characters share: arms in several gestures, three views, and a figure to pose.

Every part is drawn in one figure space: x from -80 to 680, y from 0 to 720, the middle at x = 300,
the feet at y = 700. From the side a character looks to the left.
"""
from draw import *
from faces import *
from jointed import GESTURES, RAISED, Jointed

ROUND = path('M300 104C404 104 468 170 468 262C468 356 396 410 300 410C204 410 132 356 132 262C132 170 196 104 300 104Z')
ROUND_SIDE = path('M312 100C412 100 470 168 470 258C470 356 400 410 304 410C208 410 142 356 142 262C142 166 210 100 312 100Z')
TUFTED_SIDE = path('M316 92C420 92 474 166 472 250C470 276 482 300 500 316C504 330 488 338 472 338C476 354 466 364 450 362'
                   'C410 400 350 412 292 410C200 408 142 356 142 262C142 164 214 92 316 92Z')
TRUNK = path('M300 380C368 380 404 462 406 540C408 616 362 652 300 652C238 652 192 616 194 540C196 462 232 380 300 380Z')
TRUNK_SIDE = path('M304 380C368 384 396 462 396 540C396 616 356 652 300 652C240 652 204 616 204 548C206 466 240 380 304 380Z')

OPEN_PALM = 'wave', 'cheer'


def hand(gesture, x, y):
    """A mitten with a thumb; pointing puts one finger out."""
    if gesture == 'point':
        return circle(x, y, 33) + tube([(x, y - 10),
                                        (x - 58, y - 20)], [27, 23]) + turn(oval(x - 16, y + 20, 20, 11), -14, x, y)
    if gesture in OPEN_PALM:
        return oval(x, y - 6, 34, 38) + turn(oval(x + 34, y - 8, 13, 22), 38, x + 34, y - 8)
    return circle(x, y, 31) + (turn(oval(x + 22, y - 18, 12, 20), 40, x + 22, y - 18) if gesture == 'hold' else '')


class Figure(Jointed):
    """A character. Override only the parts that make it unmistakable."""
    fur, glove, cloth = 'fur', 'sock', 'sky'
    sleeve = None  # the family of dressed arms
    belly, skin, brow, lip = '#FFF4DF', '#FFEFD4', '#8A3D12', '#4A1522'
    pads = '#FF9C93'  # the colour of the pads on an open palm
    amber = False  # whether the eyes are amber
    skull, skull_side = ROUND, TUFTED_SIDE
    trunk, trunk_side = TRUNK, TRUNK_SIDE
    muzzle = oval(158, 336, 66, 50)  # from the side
    snout = 112, 296  # the place of the nose, from the side
    ear = inside = ''  # the left one, from the front

    def tail(self):
        return ''

    def hat(self, view='front'):
        return ''

    def ears(self, view='front'):
        return self.ear_pair(view) if self.ear else ''

    def ear_pair(self, view, family=None, ink=None, lining=down(60, 200, '#FFB3A0', '#F2787A')):
        """Both ears. From the side, the far one shows behind the near one."""
        shape, inside = (turn(part, 24, 190, 190) for part in (self.ear, self.inside))
        one = solid(shape, family or self.fur, rim=8, ink=ink, depth=1) + flat(inside, lining)
        if view == 'side':
            return place(one, 50, -12) + place(one, 150, -20)
        pair = solid(middle(self.ear), family or self.fur, rim=8, ink=ink, depth=1)
        return pair + (flat(middle(self.inside), lining) if view == 'front' else '')

    def legs(self):
        leg = path('M214 566C200 600 200 630 206 646C190 652 176 668 178 682C180 694 194 698 214 698H258'
                   'C280 698 288 688 286 668L284 590Z')
        dip = path('M160 640Q190 656 214 644T262 644T300 640T350 646T400 642T440 640V720H160Z')
        _, deep, base, *_ = FAMILY[self.glove]
        return (solid(middle(leg), self.fur, rim=8, depth=1)
                + clip(middle(leg), flat(dip, down(560, 700, base, deep), .88))
                + highlight('M196 676C200 668 206 664 214 662', 8, .75)
                + highlight('M332 676C336 668 342 664 350 662', 8, .75))

    def body(self, view='front'):
        trunk = self.trunk_side if view == 'side' else self.trunk
        return solid(trunk, self.fur, rim=8) + clip(trunk, self.flank(view))

    def flank(self, view):
        """The pattern on the body."""
        if view == 'back':
            return ''
        patch = path('M190 470C226 462 262 500 264 560C264 610 240 646 200 650Z') if view == 'side' else oval(300, 560, 70, 78)
        return flat(patch, down(480, 640, self.belly, mix(self.belly, '#F0A860', .35)))

    def scarf(self, view='front'):
        """The scarf. From the side its end blows backwards."""
        if view == 'side':
            end = path('M352 414C392 410 430 424 462 452L442 462L446 484L420 482C396 458 368 446 340 444Z')
            band = path('M214 392C246 416 350 416 384 390C400 402 398 424 386 434C346 454 250 456 212 434C200 424 200 402 '
                        '214 392Z')
            return solid(end, self.cloth) + solid(band, self.cloth, depth=.9)
        if view == 'back':
            return self.collar(False)
        end = path('M332 412C362 436 372 480 364 516L344 508L330 524L312 512C322 478 314 440 300 424Z')
        return solid(end, self.cloth) + self.collar()

    def collar(self, button=True):
        """The part of the scarf around the neck."""
        band = solid(path('M196 390C230 420 370 420 404 390C420 402 418 424 404 434C360 458 240 458 196 434C182 424 180 402 '
                          '196 390Z'), self.cloth, depth=.9)
        return band + (solid(circle(300, 436, 22), 'gold', rim=6) + spark(293, 430, 5) if button else '')

    def marks(self, view):
        """The pattern on the head."""
        return ''

    def head(self, view='front'):
        if view == 'side':
            skull = self.skull_side + self.muzzle
            return (solid(skull, self.fur, rim=8) + clip(skull, self.marks(view)) + self.side_features()
                    + highlight('M204 158C222 136 246 122 272 116', 13, .8))
        return solid(self.skull, self.fur, rim=8) + clip(self.skull, self.marks(view)) + highlight(
            'M158 214C166 174 186 148 212 132', 15, .85)

    def side_features(self):
        return (soft(oval(256, 334, 28, 18), BLUSH, .55) + line('M172 206Q194 186 222 194', self.brow, 12)
                + self.nose('side'))

    def nose(self, view='front'):
        x, y = (300, 304) if view == 'front' else self.snout
        shape = path('M276 300C276 290 290 286 300 286C310 286 324 290 324 300C324 312 308 324 300 324C292 '
                     '324 276 312 276 300Z')
        tip = solid(shape, 'sock', rim=3, ink='#3B1020', paint=down(286, 324, '#8A3A3A', '#4A1522'),
                    drop=False) + spark(291, 297, 5)
        return place(tip, x - 300, y - 304)

    def face(self, mood):
        """The face without eyes and mouth, which move by themselves."""
        return cheeks() + self.nose() + brows(mood, self.brow)

    def arm(self, gesture='rest', right=False):
        """One arm, its paw in the glove colour, with pads on an open palm."""
        shoulder, elbow, (x, y) = GESTURES[gesture]
        shape = tube([shoulder, elbow, (x, y)], [62, 54, 46]) + hand(gesture, x, y)
        dip = clip(shape, soft(circle(x, y, 50) + circle(x - 40, y - 12, 40), tone(self.glove, .45), .95, 2))
        pads = flat(
            oval(x, y + 6, 13, 11) + circle(x - 15, y - 14, 6) + circle(x, y - 21, 6) + circle(x + 15, y - 14, 6),
            self.pads, .9)
        picture = solid(shape, self.sleeve or self.fur, rim=8, depth=1) + dip + (pads if gesture in OPEN_PALM else '')
        shine = highlight(
            f'M{elbow[0] - 12} {elbow[1] - 4}L{(elbow[0] + x) / 2 - 12:.0f} {(elbow[1] + y) / 2 - 4:.0f}', 9, .7)
        return flip(picture, 300) if right else picture + shine

    def paws(self, gap=240, y=0):
        """Two paws on an edge at height y, for a figure that looks over it."""
        pair = middle(oval(300 - gap / 2, y, 38, 33))
        fingers = ''.join(f'M{300 + side * gap / 2 + dx:g} {y + 6}V{y + 24}' for side in (-1, 1) for dx in (-11, 11))
        return solid(pair, self.glove, rim=7, depth=.9) + line(fingers, FAMILY[self.glove][0], 6)

    def portrait(self, mood='happy', tilt=0, aside=0):
        """The head. With `aside`, the face moves and seems to look to a side."""
        face = self.whole_face(mood)
        return turn(self.ears() + self.head() + (place(face, aside, 0) if aside else face) + self.hat(), tilt, 300, 390)

    def bust(self, mood='happy'):
        """The head on its scarf, for pictures without a body."""
        return self.portrait(mood) + self.collar()

    def whole_face(self, mood):
        return mouth(mood, self.lip) + self.face(mood) + eyes(mood, self.skin, self.amber)

    def pose(self, mood='happy', left='rest', right='rest', held='', tilt=0, aside=0):
        """The whole figure. Raised arms lie over the head, and held things under the hands."""
        arms = [(gesture in RAISED, self.at_joint(f'arm_{side}', self.arm(gesture, side == 'right')))
                for gesture, side in ((left, 'left'), (right, 'right'))]
        lowered, raised = (''.join(picture for up, picture in arms if up == wanted) for wanted in (False, True))
        return (self.tail() + self.legs() + self.body() + held + lowered + self.portrait(mood, tilt, aside) + raised
                + self.scarf())

    def at_joint(self, part, picture):
        """A limb, moved to this character's own joint."""
        (x, y), (from_x, from_y) = self.JOINTS[part][0], Jointed.JOINTS[part][0]
        return place(picture, x - from_x, y - from_y) if (x, y) != (from_x, from_y) else picture
