"""Diz's friends. Each has one mark that a shadow on the wall would show."""
from draw import *
from figure import Figure, middle


class Penguin(Figure):
    """The penguin, village postman: wears a hat folded from a letter."""
    fur, glove, cloth = 'navy', 'navy', 'red'
    belly, skin, brow, lip = '#FFFFFF', '#FFFFFF', '#0B1238', '#C25A00'
    pads = 'none'
    JOINTS = {part: joint for part, joint in Figure.JOINTS.items() if part not in ('ears', 'scarf')} | {
        part: Figure.JOINTS[part] for part in ('ears', 'scarf')}  # the hat sits in front of the face

    def tail(self):
        return solid(path('M350 600Q420 600 440 650Q400 670 340 640Z'), 'navy', rim=8)

    def legs(self):
        feet = middle(path('M206 660Q230 636 262 640L290 664Q296 698 262 698H200Q164 696 172 678Q186 664 206 660Z'))
        return solid(feet, 'orange', rim=8) + highlight('M196 676Q206 666 220 664', 8, .8) + highlight(
            'M330 674Q336 664 350 660', 8, .8)

    def body(self):
        return super().body() + flat(oval(300, 552, 82, 88), down(460, 640, '#FFFFFF', '#CFE4FF'))

    def ears(self):
        """No ears: the paper hat sits here."""
        hat = path('M96 128Q200 150 300 96Q400 150 504 128Q486 190 430 206Q300 170 170 206Q114 190 96 128Z')
        peak = path('M300 -2Q312 0 320 12L398 150Q300 120 202 150L280 12Q288 0 300 -2Z')
        stamp = solid(turn(box(268, 62, 40, 48, 6), -6, 288, 86), 'red', rim=3, drop=False, depth=.4)
        sheet = solid(peak, 'white', rim=8) + line('M300 10V128', '#A9CDF2', 7)
        return place(sheet + stamp + solid(hat, 'white', rim=8), 0, -2)

    def head(self):
        skull = path('M300 112C404 112 466 176 466 262C466 352 398 408 300 408C202 408 134 352 134 262C134 '
                     '176 196 112 300 112Z')
        mask = path('M300 224C318 190 352 178 386 188C428 202 444 250 434 296C422 352 368 394 300 394C232 '
                    '394 178 352 166 296C156 250 172 202 214 188C248 178 282 190 300 224Z')
        return solid(skull, 'navy', rim=8) + flat(mask, down(186, 394, '#FFFFFF', '#F4FAFF', '#CFE4FF')) + highlight(
            'M156 232C160 204 172 184 188 172', 13, .8)

    def nose(self):
        return solid(
            path('M262 312C270 292 286 284 300 284C314 284 330 292 338 312Q340 324 326 326Q300 340 274 '
                 '326Q260 324 262 312Z'), 'orange', rim=5, drop=False) + highlight('M282 302Q288 296 296 295', 7)

    def portrait(self, mood='happy', tilt=0):
        return turn(self.head() + self.whole_face(mood) + self.ears(), tilt, 300, 390)


class RedPanda(Figure):
    """The red panda, baker: the tail is rolled up like a cinnamon bun."""
    fur, glove, cloth = 'rust', 'chocolate', 'green'
    skin, brow = '#F56F33', '#FFFFFF'

    def tail(self):
        roll = circle(470, 520, 118)
        spiral = ('M470 520Q492 502 500 526Q500 562 464 560Q420 550 426 506Q440 456 496 464Q552 480 546 '
                  '540Q530 606 456 604Q384 590 382 512')
        return (solid(tube([(320, 610), (400, 640), (470, 620)], [70, 80, 60]), 'rust', rim=8)
                + solid(roll, 'rust', rim=8, ball=True) + line(spiral, FAMILY['rust'][0], 25)
                + line(spiral, '#FFE3B8', 14) + highlight('M376 476Q390 440 424 422', 13, .85))

    def ears(self):
        ear = path('M152 214C96 190 76 116 112 78C138 56 206 84 236 140Z')
        inside = path('M158 186C128 166 114 128 130 106C150 96 188 122 206 152Z')
        return solid(middle(ear), 'white', rim=8, ink=FAMILY['rust'][0], depth=1) + flat(
            middle(inside), down(100, 190, '#C9401A', '#7A1F0A'))

    def head(self):
        skull = path(
            'M300 100C404 100 466 166 470 246C474 276 496 300 506 322C508 336 490 344 470 340C450 '
            '384 380 410 300 410'
            'C220 410 150 384 130 340C110 344 92 336 94 322C104 300 126 276 130 246C134 166 196 100 300 100Z')
        patches = (middle(path('M120 318C130 286 166 280 196 300C226 322 224 372 196 388C160 378 136 354 126 332Z'))
                   + middle(oval(226, 190, 34, 17)) + oval(300, 344, 82, 58))
        tears = middle(path('M196 296C196 336 204 360 222 384L244 396C232 362 232 330 236 300Z'))
        return (solid(skull, 'rust', rim=8) + clip(skull,
                                                   flat(patches, '#FFF4E4') + flat(tears, '#B5341A', .85))
                + highlight('M158 210C166 172 188 146 214 130', 15, .85))


class Alpaca(Figure):
    """The alpaca, confectioner: the wool on her head is whipped up like cream, with a cherry on top."""
    fur, glove, cloth = 'cream', 'biscuit', 'pink'
    skin = '#FFE6C4'

    def tail(self):
        return solid(fluff(420, 570, 44, 40, 8, .4), 'cream', rim=8)

    def body(self):
        return solid(fluff(300, 536, 106, 112, 14, .26), 'cream', rim=8) + line(
            'M250 520q14 14 28 0M312 560q14 14 28 0M262 600q14 14 28 0M330 510q12 12 24 0', '#E0B07A', 8, .7)

    def ears(self):
        ear = path('M150 178C92 170 62 126 70 92C80 70 128 84 160 112C184 132 196 150 200 166Z')
        inside = path('M150 160C112 150 88 122 90 106C110 102 150 126 170 152Z')
        return solid(middle(ear), 'cream', rim=8, depth=.9) + flat(middle(inside), down(
            100, 164, '#FFB3A0', '#F2787A'))

    def head(self):
        wool = fluff(300, 266, 152, 138, 16, .24)
        cheek = path('M300 182C380 182 426 226 424 288C422 352 372 394 300 394C228 394 178 352 176 288C174 '
                     '226 220 182 300 182Z')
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
        return (solid(wool, 'cream', rim=8) + flat(cheek, down(182, 394, '#FFEFD8', '#FFE0B8', '#F6C48C'))
                + flat(oval(300, 338, 66, 46), '#FFF8EC') + cream + cherry
                + highlight('M200 146Q204 126 226 120', 10))


PENGUIN, RED_PANDA, ALPACA = Penguin(), RedPanda(), Alpaca()
FRIENDS = dict(penguin=PENGUIN, red_panda=RED_PANDA, alpaca=ALPACA)
PICTURES = {part: drawing for name, friend in FRIENDS.items() for part, drawing in friend.pictures(name).items()}
RIGS = {name: friend.rig(name) for name, friend in FRIENDS.items()}
