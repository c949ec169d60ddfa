"""Diz's friends. Each has one mark that even its shadow shows."""
from draw import *
from figure import ROUND_SIDE, Figure, middle


class Penguin(Figure):
    """The penguin, village postman: wears a hat folded from a letter."""
    fur, glove, cloth = 'navy', 'navy', 'red'
    belly, skin, brow, lip = '#FFFFFF', '#FFFFFF', '#0B1238', '#C25A00'
    pads = 'none'
    skull = path('M300 112C404 112 466 176 466 262C466 352 398 408 300 408C202 408 134 352 134 262C134 176 196 112 300 112Z')
    skull_side = ROUND_SIDE
    muzzle = ''
    SIDE_JOINTS = Figure.SIDE_JOINTS | dict(mouth=((192, 354), 'head'))

    def tail(self):
        return solid(path('M350 600Q420 600 440 650Q400 670 340 640Z'), 'navy', rim=8)

    def legs(self):
        feet = middle(path('M206 660Q230 644 234 596H270L282 660Q296 698 262 698H200Q164 696 172 678Q186 664 206 660Z'))
        return solid(feet, 'orange', rim=8) + highlight('M196 676Q206 666 220 664', 8, .8) + highlight(
            'M330 674Q336 664 350 660', 8, .8)

    def flank(self, view):
        belly = dict(front=oval(300, 552, 82, 88), side=oval(206, 552, 66, 92))
        return flat(belly[view], down(460, 640, '#FFFFFF', '#CFE4FF')) if view in belly else ''

    def hat(self, view='front'):
        brim = path('M96 128Q200 150 300 96Q400 150 504 128Q486 190 430 206Q300 170 170 206Q114 190 96 128Z')
        peak = path('M300 -2Q312 0 320 12L398 150Q300 120 202 150L280 12Q288 0 300 -2Z')
        stamp = solid(turn(box(268, 62, 40, 48, 6), -6, 288, 86), 'red', rim=3, drop=False, depth=.4)
        sheet = solid(peak, 'white', rim=8) + line('M300 10V128', '#A9CDF2', 7)
        return place(sheet + (stamp if view != 'back' else '') + solid(brim, 'white', rim=8), 8 if view == 'side' else 0, -2)

    def marks(self, view):
        if view == 'back':
            return ''
        if view == 'side':
            mask = path('M120 250C146 190 208 170 250 196C296 226 300 300 272 346C246 388 200 404 120 404Z')
        else:
            mask = path('M300 224C318 190 352 178 386 188C428 202 444 250 434 296C422 352 368 394 300 394C232 394 178 352 '
                        '166 296C156 250 172 202 214 188C248 178 282 190 300 224Z')
        return flat(mask, down(186, 394, '#FFFFFF', '#F4FAFF', '#CFE4FF'))

    def nose(self, view='front'):
        if view == 'side':
            beak = path('M156 296C128 292 100 304 82 322C78 332 88 338 100 336C122 340 146 338 160 330Z')
            return solid(beak, 'orange', rim=5, drop=False) + highlight('M112 312Q128 304 144 304', 7)
        return solid(
            path('M262 312C270 292 286 284 300 284C314 284 330 292 338 312Q340 324 326 326Q300 340 274 '
                 '326Q260 324 262 312Z'), 'orange', rim=5, drop=False) + highlight('M282 302Q288 296 296 295', 7)


class RedPanda(Figure):
    """The red panda, baker: the tail is rolled up like a cinnamon bun."""
    fur, glove, cloth = 'rust', 'chocolate', 'green'
    skin, brow = '#F56F33', '#FFFFFF'
    skull = path('M300 100C404 100 466 166 470 246C474 276 496 300 506 322C508 336 490 344 470 340C450 384 380 410 300 410'
                 'C220 410 150 384 130 340C110 344 92 336 94 322C104 300 126 276 130 246C134 166 196 100 300 100Z')
    ear = path('M152 214C96 190 76 116 112 78C138 56 206 84 236 140Z')
    inside = path('M158 186C128 166 114 128 130 106C150 96 188 122 206 152Z')

    def tail(self):
        roll = circle(470, 520, 118)
        spiral = ('M470 520Q492 502 500 526Q500 562 464 560Q420 550 426 506Q440 456 496 464Q552 480 546 '
                  '540Q530 606 456 604Q384 590 382 512')
        return (solid(tube([(320, 610), (400, 640), (470, 620)], [70, 80, 60]), 'rust', rim=8)
                + solid(roll, 'rust', rim=8, ball=True) + line(spiral, FAMILY['rust'][0], 25)
                + line(spiral, '#FFE3B8', 14) + highlight('M376 476Q390 440 424 422', 13, .85))

    def ears(self, view='front'):
        return self.ear_pair(view, 'white', FAMILY['rust'][0], down(100, 190, '#C9401A', '#7A1F0A'))

    def marks(self, view):
        if view == 'back':
            return ''
        if view == 'side':
            patches = (path('M236 250C290 262 322 306 316 352C306 392 262 410 224 408C210 380 206 320 236 250Z')
                       + oval(206, 190, 32, 16) + oval(140, 350, 74, 46))
            tears = path('M196 300C198 336 210 364 232 388L262 404C240 368 234 336 232 298Z')
        else:
            patches = (middle(path('M120 318C130 286 166 280 196 300C226 322 224 372 196 388C160 378 136 354 126 332Z'))
                       + middle(oval(226, 190, 34, 17)) + oval(300, 344, 82, 58))
            tears = middle(path('M196 296C196 336 204 360 222 384L244 396C232 362 232 330 236 300Z'))
        return flat(patches, '#FFF4E4') + flat(tears, '#B5341A', .85)


class Alpaca(Figure):
    """The alpaca, confectioner: the wool on her head is whipped up like cream, with a cherry on top."""
    fur, glove, cloth = 'cream', 'biscuit', 'pink'
    skin = '#FFE6C4'
    ear = path('M150 178C92 170 62 126 70 92C80 70 128 84 160 112C184 132 196 150 200 166Z')
    inside = path('M150 160C112 150 88 122 90 106C110 102 150 126 170 152Z')
    trunk, trunk_side = fluff(300, 536, 106, 112, 14, .26), fluff(300, 536, 98, 112, 14, .26)
    skull = fluff(300, 266, 152, 138, 16, .24)
    skull_side = fluff(366, 262, 98, 134, 14, .28)
    snout, BACK_TAIL = (104, 304), (220, 590)

    def tail(self):
        return solid(fluff(420, 570, 44, 40, 8, .4), 'cream', rim=8)

    def flank(self, view):  # curls
        return line('M250 520q14 14 28 0M312 560q14 14 28 0M262 600q14 14 28 0M330 510q12 12 24 0', '#E0B07A', 8, .7)

    def ears(self, view='front'):
        return place(super().ears('front'), 16, 20) if view == 'side' else super().ears(view)

    def marks(self, view):
        if view == 'front':
            cheek = path('M300 182C380 182 426 226 424 288C422 352 372 394 300 394C228 394 178 352 176 288C174 '
                         '226 220 182 300 182Z')
            return flat(cheek, down(182, 394, '#FFEFD8', '#FFE0B8', '#F6C48C')) + flat(oval(300, 338, 66, 46), '#FFF8EC')
        return ''

    def head(self, view='front'):
        if view != 'side':
            return super().head(view)
        face = path('M300 170C330 240 330 340 280 396C212 410 150 400 112 374C84 352 84 304 106 288C134 276 140 250 156 222'
                    'C180 182 230 160 300 170Z')
        return (solid(face, 'cream', rim=8, paint=down(182, 394, '#FFEFD8', '#FFE0B8', '#F6C48C'))
                + flat(oval(146, 344, 50, 36), '#FFF8EC') + self.side_features()
                + solid(self.skull_side, 'cream', rim=8, drop=False))

    def hat(self, view='front'):
        swirl = ((154, 118, 44), (110, 88, 38), (70, 56, 31))
        cream = ''.join(
            solid(
                path(f'M{300 - w} {y}Q{300 - w - 16} {y - h} {300 - w * .4:.0f} {y - h * .9:.0f}Q{300 + w * .6:.0f} '
                     f'{y - h * 1.3:.0f} {300 + w} {y - h * .5:.0f}Q{312 + w} {y + h * .5:.0f} {300 + w * .4:.0f} '
                     f'{y + h * .7:.0f}'
                     f'Q300 {y + h * .9:.0f} {300 - w * .6:.0f} {y + h * .7:.0f}Q{300 - w - 12} {y + h * .4:.0f} '
                     f'{300 - w} {y}Z'), 'pink', rim=7, paint=down(y - h, y + h, '#FFFFFF', '#FFE3EE', '#FFB9D2'))
            for y, w, h in swirl)
        cherry = solid(circle(300, 30, 23), 'red', rim=6) + spark(292, 22, 6)
        return place(cream + cherry + highlight('M200 146Q204 126 226 120', 10), 12 if view == 'side' else 0, 0)


PENGUIN, RED_PANDA, ALPACA = Penguin(), RedPanda(), Alpaca()
FRIENDS = dict(penguin=PENGUIN, red_panda=RED_PANDA, alpaca=ALPACA)
PICTURES = {part: drawing for name, friend in FRIENDS.items() for part, drawing in friend.pictures(name).items()}
RIGS = {name: friend.rig(name) for name, friend in FRIENDS.items()}
