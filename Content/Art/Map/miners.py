"""Kit and Vez, the guides to the sweet mine. Their heads are those of the profile pictures."""
from draw import *
from figure import Figure, middle
from people import drawn
from villagers import Kit, Vez

WHISKERED_SIDE = path('M312 100C412 96 468 162 470 252C472 286 488 306 504 322L478 334L488 356C440 396 372 412 300 410'
                      'C206 408 142 356 142 262C142 164 210 104 312 100Z')


def rings(bone, widths, family, dark, count):
    """A tail with bands across it."""
    trunk, points = tube(bone, widths), curve(bone)
    d = ''
    for i in range(1, count + 1):
        at = int(i / (count + .6) * (len(points) - 2)) + 1
        (ax, ay), (x, y), (bx, by) = points[at - 1:at + 2]
        length = math.dist((ax, ay), (bx, by)) / 62
        d += f'M{x - (by - ay) / length:.0f} {y + (bx - ax) / length:.0f}L{x + (by - ay) / length:.0f} {y - (bx - ax) / length:.0f}'
    return solid(trunk, family, rim=8) + clip(trunk, line(d, dark, 30)) + highlight(
        f'M{bone[2][0] - 16} {bone[2][1] + 6}L{bone[3][0] - 16} {bone[3][1] + 10}', 10, .7)


class Lamplighter(Figure):
    """Vez, the raccoon: masked, with a ringed tail and a feather behind the ear."""
    fur, glove, cloth = 'stone', 'navy', 'orange'
    skin, brow, belly = '#7583B8', '#FFFFFF', '#FFFFFF'
    skull, skull_side = Vez.skull, WHISKERED_SIDE
    muzzle, snout = oval(152, 338, 66, 46), (102, 314)
    ear = path('M146 208C108 170 104 104 128 74C176 76 226 110 244 146Z')
    inside = path('M156 170C138 148 136 118 144 102C170 108 194 126 204 142Z')

    def tail(self):
        return rings([(330, 606), (410, 640), (486, 600), (520, 500), (500, 400)], [58, 84, 92, 84, 48], 'stone', '#5C6AA3', 5)

    def marks(self, view):
        if view == 'front':
            return Vez.marks(self)
        stripe = path('M262 90H338Q330 200 300 260Q270 200 262 90Z')
        if view == 'back':
            return flat(stripe, '#8896C8')
        mask = path('M132 268C150 214 204 196 250 212C306 232 352 268 400 300C350 322 296 330 250 322C200 318 150 306 132 268Z')
        cheeks = oval(210, 362, 130, 62)
        return flat(cheeks, down(300, 420, '#FFFFFF', '#DCE5F5')) + flat(mask, down(200, 330, '#8896C8', '#5C6AA3'))

    def hat(self, view='front'):
        return place(Vez.hat(self), dict(front=0, side=10, back=-214)[view], 0)


class Seamstress(Figure):
    """Kit, the kitten: a patch over one eye, and a bow as large as her ear."""
    fur, glove, cloth, size = 'cream', 'cocoa', 'teal', .96
    skin, brow, belly = '#FFF1D8', '#8A5A3A', '#FFFFFF'
    skull, skull_side = Kit.skull, WHISKERED_SIDE
    muzzle, snout = oval(160, 340, 58, 42), (112, 318)
    ear = path('M140 220C118 170 116 96 134 52C186 62 236 100 258 134Z')
    inside = path('M156 176C146 146 146 112 152 88C182 98 206 118 220 136Z')

    def tail(self):
        return rings([(330, 610), (420, 646), (500, 596), (506, 490), (548, 410)], [46, 50, 50, 48, 40], 'cream', '#C97A50', 3)

    def marks(self, view):
        if view == 'front':
            return flat(oval(196, 150, 108, 84), down(100, 234, '#C97A50', '#A8603A')) + flat(
                oval(300, 346, 74, 52), self.belly) + middle(line('M176 340L130 336M182 360L144 372', '#8A5A3A', 7))
        patch = oval(250, 150, 112, 80) if view == 'side' else oval(390, 150, 110, 84)
        snout = flat(oval(150, 350, 76, 50), self.belly) if view == 'side' else ''
        return flat(patch, down(90, 240, '#C97A50', '#A8603A')) + snout

    def hat(self, view='front'):
        bow = Kit.hat(self)
        return place(bow, -180, 0) if view == 'back' else place(bow, -30, -6) if view == 'side' else bow


KIT, VEZ = Seamstress(), Lamplighter()
PICTURES, RIGS = drawn(dict(kit=KIT, vez=VEZ))
