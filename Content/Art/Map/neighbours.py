"""The neighbours that only the map has. Each has one mark that even its shadow shows."""
from draw import *
from figure import ROUND_SIDE, Figure, middle
from villagers import Hamster

TAPE = '#7A4300'


def ticks(start, end, count):
    """The marks of a measuring tape between two points."""
    (x0, y0), (x1, y1) = start, end
    across = (y0 - y1) / math.dist(start, end), (x1 - x0) / math.dist(start, end)
    d = ''
    for i in range(count):
        x, y, length = x0 + (x1 - x0) * i / (count - 1), y0 + (y1 - y0) * i / (count - 1), 18 if i % 2 else 11
        d += f'M{x:.0f} {y:.0f}l{across[0] * length:.0f} {across[1] * length:.0f}'
    return line(d, TAPE, 6)


class Tailor(Figure):
    """The hamster, tailor: a thimble for a hat, and a needle as long as himself on his back."""
    fur, glove, cloth, size = 'biscuit', 'pink', 'yellow', .84
    skin, brow, belly = '#FFFFFF', '#8A4510', '#FFFFFF'
    skull, skull_side = Hamster.skull, ROUND_SIDE + oval(232, 350, 112, 66)
    muzzle, snout = oval(166, 330, 54, 46), (120, 304)
    ear, inside = circle(176, 124, 54), circle(178, 126, 31)

    def marks(self, view):
        if view == 'back':
            return flat(path('M286 100H314V240Q300 290 286 240Z'), '#D9822B', .7)
        if view == 'side':
            pouch = oval(212, 358, 128, 70) + oval(146, 312, 66, 60) + oval(196, 262, 52, 66)
        else:
            pouch = middle(oval(196, 356, 100, 62)) + path('M300 200C320 250 340 300 340 412H260C260 300 280 250 300 200Z')
            pouch += middle(oval(230, 270, 52, 62))
        return flat(pouch, down(200, 412, '#FFFFFF', '#FFFFFF', '#FFF1D8'))

    def nose(self, view='front'):
        x, y = (300, 308) if view == 'front' else self.snout
        return solid(oval(x, y, 19, 14), 'pink', rim=4, drop=False) + spark(x - 6, y - 4, 4)

    def tail(self):
        """The needle on the tailor's back, in place of a tail."""
        needle = polygon([(196, 668), (212, 682), (566, 268), (590, 214), (566, 200), (520, 226)], 12)
        thread = 'M548 240C640 250 654 330 596 372C540 410 560 470 620 462'
        return (solid(needle, 'steel', rim=7) + line('M552 226L530 252', '#3B5288', 13)
                + line(thread, '#9C0738', 19) + line(thread, '#FF3355', 10) + highlight('M250 600L500 304', 7, .8))

    def hat(self, view='front'):
        cup = path('M218 148L236 46Q242 18 300 18Q358 18 364 46L382 148Q300 178 218 148Z')
        brim = path('M206 136Q300 172 394 136Q406 158 392 170Q300 204 208 170Q194 158 206 136Z')
        dents = ''.join(circle(x, y, 8) for y, xs in ((62, (262, 300, 338)), (92, (250, 283, 317, 350)), (122, (262, 300, 338)))
                        for x in xs)
        thimble = solid(cup, 'steel', rim=7) + flat(dents, '#8FAEDC') + solid(brim, 'gold', rim=7) + highlight(
            'M238 120L252 52', 9)
        return turn(place(thimble, 6 if view == 'side' else 0, -10), -7 if view == 'side' else 8, 300, 150)

    def scarf(self, view='front'):
        """His measuring tape."""
        if view != 'front':
            return super().scarf(view)
        ends = solid(turn(box(222, 424, 40, 138, 6), 6, 242, 430) + turn(box(338, 424, 40, 100, 6), -6, 358, 430), self.cloth,
                     rim=6)
        return (ends + ticks((214, 548), (226, 452), 6) + ticks((366, 516), (360, 452), 4) + super().scarf('back')
                + ticks((224, 420), (376, 420), 9))


class Miller(Figure):
    """The bear, miller: as broad as his door, dusted with flour, under a nightcap made of a sack."""
    fur, glove, cloth, size = 'cocoa', 'cream', 'sky', 1.08
    skin, brow, belly = '#C27A42', '#5A2810', '#F3CFA2'
    skull_side = ROUND_SIDE
    muzzle, snout = oval(150, 338, 70, 54), (100, 312)
    ear, inside = circle(166, 138, 52), circle(168, 140, 28)
    trunk = path('M300 376C392 380 450 468 452 546C452 626 380 656 300 656C220 656 148 626 148 546C150 468 208 380 300 376Z')
    trunk_side = path('M308 376C380 380 424 462 424 546C424 624 366 656 296 656C212 656 156 624 156 552C158 470 226 380 308 376Z')
    JOINTS = Figure.JOINTS | dict(arm_left=((200, 462), 'body'), arm_right=((400, 462), 'body'),
                                  leg_left=((232, 592), None), leg_right=((368, 592), None))
    BACK_TAIL = 240, 590

    def tail(self):
        return solid(circle(400, 596, 34), 'cocoa', rim=8)

    def marks(self, view):
        if view == 'back':
            return ''
        snout = oval(300, 340, 82, 60) if view == 'front' else oval(140, 346, 84, 60)
        flour = circle(404, 226, 20) + circle(424, 250, 10) if view == 'front' else circle(300, 236, 22) + circle(324, 262, 11)
        return flat(snout, down(280, 400, '#FFE9CF', '#F0C496')) + soft(flour, '#FFFFFF', .85, 3)

    def body(self, view='front'):
        """The miller's body, in an apron."""
        if view == 'back':
            strings = 'M166 516Q300 560 434 516M300 540L262 574M300 540L340 576'
            return super().body(view) + line(strings, '#8A5A3A', 24) + line(strings, '#FFF1D8', 13)
        if view == 'side':
            apron = path('M186 470C232 470 262 520 262 580Q262 620 246 648Q200 646 172 616Q148 580 160 530Z')
            string = line('M258 536Q340 548 420 530', '#8A5A3A', 24) + line('M258 536Q340 548 420 530', '#FFF1D8', 13)
            return super().body(view) + string + solid(apron, 'cream', rim=6, drop=False)
        apron = path('M236 446Q300 462 364 446L372 506Q412 520 414 560Q412 620 384 640Q300 660 216 640Q188 620 186 560'
                     'Q188 520 228 506Z')
        pocket = 'M252 560H348V588Q346 612 300 612Q254 612 252 588Z'
        return super().body(view) + solid(apron, 'cream', rim=6, drop=False) + line(pocket, '#E0B07A', 8)

    def hat(self, view='front'):
        """The nightcap hangs to the side that he leans to."""
        sack = path('M166 150C170 66 240 22 320 28C410 34 476 62 524 128C556 176 566 214 562 250Q538 264 512 252'
                    'C500 214 470 182 412 158Q300 190 166 150Z')
        cuff = path('M156 130Q300 186 428 134Q446 156 430 180Q300 226 164 182Q142 160 156 130Z')
        knot = solid(fluff(538, 280, 27, 25, 8, .4), 'cream', rim=7) + line('M514 252Q538 266 562 252', '#C26A22', 12)
        wheat = ''.join(turn(oval(300 + side * 14, y, 9, 17), side * 32, 300 + side * 14, y)
                        for y in (78, 100) for side in (-1, 1)) + oval(300, 58, 9, 17)
        cap = knot + solid(sack, 'cream', rim=8) + flat(wheat, '#E8912A') + line('M300 70V124', '#E8912A', 6) + solid(
            cuff, 'sky', rim=7)
        return place(cap, 12, 0) if view == 'side' else cap


class Captain(Figure):
    """The parrot, ferry captain, who cannot swim and always wears a lifebuoy."""
    fur, glove, cloth = 'blue', 'yellow', 'white'
    skin, brow, belly, lip, pads = '#FFFFFF', '#0A3EA6', '#FFD220', '#141C55', 'none'
    skull_side, muzzle = ROUND_SIDE, ''
    SIDE_JOINTS = Figure.SIDE_JOINTS | dict(mouth=((196, 366), 'head'))

    def tail(self):
        feathers = (('red', 62, 168), ('yellow', 40, 188), ('blue', 20, 176))
        return ''.join(solid(turn(path(f'M330 566Q{330 + length * 1.5:.0f} 540 {330 + length * 1.7:.0f} 590Q'
                                       f'{330 + length * 1.5:.0f} 640 330 620Z'), angle - 58, 330, 592), family, rim=7)
                       for family, angle, length in feathers)

    def legs(self):
        feet = middle(path('M210 668Q226 636 240 604H274L284 664Q292 698 262 698H194Q160 696 170 680Q186 668 210 668Z'))
        return solid(feet, 'orange', rim=8) + line('M200 694V682M226 694V680M374 694V680M400 694V682', '#A13600', 6)

    def marks(self, view):
        if view == 'back':
            return ''
        face = middle(oval(226, 276, 74, 82)) if view == 'front' else oval(196, 286, 74, 90)
        lines = 'M176 322Q196 334 220 332M184 342Q202 352 222 348'
        lines = middle(line(lines, '#A9CDF2', 7)) if view == 'front' else line('M226 332Q246 326 254 312', '#A9CDF2', 7)
        return flat(face, down(190, 370, '#FFFFFF', '#E4F3FF')) + lines

    def nose(self, view='front'):
        if view == 'side':
            beak = path('M160 262C112 258 76 290 78 336C80 366 96 382 106 384C108 360 122 346 164 344Q182 300 160 262Z')
            return solid(beak, 'yellow', rim=6, drop=False) + highlight('M100 316Q108 290 134 282', 9)
        beak = path('M250 302C250 270 276 256 300 256C324 256 350 270 350 302C350 326 328 330 316 336Q308 358 300 360Q292 358 '
                    '284 336C272 330 250 326 250 302Z')
        return solid(beak, 'yellow', rim=6, drop=False) + highlight('M270 296Q274 278 292 274', 8)

    def body(self, view='front'):
        ring = [(152, 566), (212, 600), (300, 612), (388, 600), (448, 566)]
        if view == 'side':
            ring = [(166, 572), (226, 598), (300, 604), (374, 598), (434, 572)]
        buoy = tube(ring, [68, 76, 68])
        bands = ''.join(line(f'M{x - 12 * side} {y - 50}L{x + 16 * side} {y + 60}', '#FF3355', 44)
                        for (x, y), side in zip(ring[1::2] + ring[::4], (1, -1, 1, -1)))
        return super().body(view) + textured(buoy, 'red', flat(box(100, 480, 400, 200), '#FFFFFF') + bands)

    def hat(self, view='front'):
        crest = ''.join(solid(turn(path('M300 120Q262 60 300 -24Q338 60 300 120Z'), angle, 300, 130), family, rim=7)
                        for angle, family in ((34, 'red'), (-4, 'yellow'), (15, 'red')))
        crown = path('M176 132C132 64 222 40 300 40C378 40 468 64 424 132Q300 170 176 132Z')
        band = path('M182 118Q300 156 418 118L424 154Q300 196 176 154Z')
        peak = path('M190 158Q300 198 410 158Q440 186 398 200Q300 216 202 200Q160 186 190 158Z')
        badge = solid(star(300, 92, 27), 'gold', rim=4, drop=False)
        if view == 'side':
            peak = path('M176 150Q240 178 300 174Q280 206 212 206Q130 200 108 190Q120 166 176 150Z')
            badge = ''
        cap = solid(crown, 'white', rim=8) + (solid(peak, 'navy', rim=7) if view != 'back' else '') + solid(
            band, 'navy', rim=7) + line('M190 136Q300 172 410 136', '#FFC933', 8) + (badge if view != 'back' else '')
        return crest + cap


class Keeper(Figure):
    """The lemur, keeper of the light, with a lantern on the tip of the ringed tail and a very long
    scarf."""
    fur, glove, cloth = 'stone', 'navy', 'purple'
    skin, brow, belly, amber = '#5C6AA3', '#FFFFFF', '#FFFFFF', True
    muzzle, snout = oval(150, 340, 66, 44), (100, 318)
    ear = path('M150 216C94 190 60 120 86 62C104 66 112 74 122 84Q126 66 138 56C176 70 232 116 240 152Z')
    inside = path('M156 184C128 160 110 128 114 102C146 100 184 124 204 148Z')
    BONE = [(330, 606), (420, 650), (510, 600), (534, 480), (494, 350), (516, 236), (610, 206)]

    def tail(self):
        trunk = tube(self.BONE, [56, 74, 78, 76, 66, 50])
        points, rings = curve(self.BONE), ''
        for i in range(8, len(points) - 6, 15):
            (ax, ay), (bx, by) = points[i - 1], points[i + 1]
            dx, dy = ((by - ay) * 60 / math.dist((ax, ay), (bx, by)), (ax - bx) * 60 / math.dist((ax, ay), (bx, by)))
            x, y = points[i]
            rings += f'M{x - dx:.0f} {y - dy:.0f}L{x + dx:.0f} {y + dy:.0f}'
        return solid(trunk, 'white', rim=8, ink='#2C3B8C') + clip(trunk, line(rings, '#39458F', 27)) + place(
            LANTERN, 546, 200)

    def marks(self, view):
        if view == 'back':
            return flat(path('M262 90H338Q330 200 300 270Q270 200 262 90Z'), '#A3B2D2', .8)
        if view == 'side':
            return (flat(path('M60 300C120 250 140 190 210 190C280 196 316 270 296 350C280 400 200 420 60 420Z'), '#FFFFFF')
                    + flat(turn(oval(204, 262, 48, 62), 14, 204, 262) + oval(96, 330, 50, 34), self.skin))
        face = path('M300 216C330 180 396 176 430 222C462 290 428 396 300 396C172 396 138 290 170 222C204 176 270 180 300 216Z')
        patches = middle(turn(oval(230, 266, 50, 62), 12, 230, 266)) + oval(300, 316, 46, 34)
        return flat(face, down(190, 396, '#FFFFFF', '#FFFFFF', '#DCE5F5')) + flat(patches, self.skin)

    def scarf(self, view='front'):
        patch = lambda x, y, family, angle: turn(solid(box(x - 15, y - 15, 30, 30, 5), family, rim=4, drop=False, depth=.4),
                                                 angle, x, y)
        if view == 'side':
            long = path('M340 410C420 410 470 470 480 560L486 640L462 628L444 648L432 560C424 500 390 456 330 446Z')
            return solid(long, 'purple') + patch(452, 560, 'yellow', 8) + super().scarf(view)
        long = path('M330 416C372 450 388 520 384 650L362 638L344 656L326 640C334 540 326 470 296 430Z')
        if view == 'back':
            return super().scarf(view)
        return solid(long, 'purple') + patch(357, 540, 'yellow', 6) + patch(356, 604, 'pine', -8) + super().scarf(view)


def lantern():
    """A lantern that hangs from 60, 0, 150 high."""
    glow = flat(circle(60, 84, 96), radial([(0, '#FFF3A0', .8), (1, '#FFF3A0', 0)], (60, 84), 96))
    flame = path('M60 56Q84 88 60 108Q36 88 60 56Z')
    return (glow + line('M32 40Q60 -24 88 40', '#0B1238', 12) + solid(box(24, 46, 72, 74, 12), 'honey', rim=7)
            + flat(flame, '#FFFDE0') + solid(path('M22 50Q60 10 98 50Z'), 'navy', rim=7, drop=False)
            + solid(box(16, 112, 88, 20, 8), 'navy', rim=7, drop=False))


LANTERN = lantern()
TAILOR, MILLER, CAPTAIN, KEEPER = Tailor(), Miller(), Captain(), Keeper()
