"""The villagers of the later regions, with their profile pictures, which are only hosted."""
from avatars import avatar
from draw import *
from figure import PLUM, middle
from villagers import WHISKERED, Duncan, Hamster, Villager


def beak(family='orange'):
    return solid(path('M266 296Q300 274 334 296Q320 326 300 330Q280 326 266 296Z'), family, rim=5, drop=False)


class Poppy(Villager):
    """The mouse, florist, with ears like saucers and a poppy between them."""
    fur, skin, brow, belly, nose = 'stone', '#D6DFF0', '#5C6C98', '#FFFFFF', Hamster.nose

    def ears(self):
        return self.ear_pair(circle(160, 128, 78), circle(162, 130, 52))

    def hat(self):
        petals = ''.join(solid(turn(circle(330, 72, 30), 72 * i, 330, 102), 'red', rim=5, drop=False) for i in range(5))
        return petals + solid(circle(330, 102, 18), 'navy', rim=4, drop=False) + spark(324, 96, 5)


class Otto(Villager):
    """The otter, fisherman, in a yellow hat."""
    fur, skin, brow, belly, skull, nose = 'wood', '#EE9F48', '#6E3410', '#FFF1D8', WHISKERED, Duncan.nose

    def ears(self):
        return self.ear_pair(circle(132, 204, 36), circle(130, 204, 18))

    def marks(self):
        return flat(oval(300, 366, 170, 76), self.belly) + middle(line('M190 346L140 340M194 366L152 378', self.brow, 7))

    def hat(self):
        brim = path('M196 112Q300 90 404 112L462 166Q300 138 138 166Z')
        return solid(path('M196 122C196 14 404 14 404 122Z'), 'yellow') + solid(brim, 'yellow') + highlight('M232 84Q246 62 274 56', 9)


class Fern(Villager):
    """The fawn, herbalist, with spots and small antlers."""
    fur, skin, brow, belly = 'biscuit', '#F7B25A', '#8A4510', '#FFFFFF'

    def ears(self):
        antlers = 'M250 120L232 34M242 84L200 62'
        return (middle(line(antlers, '#4F1D08', 32)) + middle(line(antlers, '#C9733F', 20))
                + self.ear_pair(turn(oval(132, 160, 74, 40), 30, 132, 160), turn(oval(128, 158, 48, 20), 30, 128, 158)))

    def marks(self):
        return super().marks() + flat(middle(circle(262, 150, 12) + circle(222, 166, 9)) + circle(300, 178, 10), '#FFFFFF')


class Rufus(Villager):
    """The fox, postman, with a blue cap between his pointed ears."""
    fur, skin, brow, belly, skull = 'rust', '#F56F33', '#7A1F0A', '#FFFFFF', WHISKERED

    def ears(self):
        return self.ear_pair(path('M140 220C108 160 106 84 124 36C184 52 236 96 258 134Z'),
                             path('M154 172C140 140 138 104 144 76C178 90 204 114 218 136Z'), 'sock')

    def marks(self):
        return flat(middle(path('M90 290C170 280 250 300 302 330V420H90Z')), self.belly)

    def hat(self):
        return turn(solid(box(236, 60, 128, 66, 24), 'blue') + solid(box(224, 112, 152, 28), 'navy', rim=6)
                    + solid(circle(300, 88, 13), 'gold', rim=4, drop=False), 8, 300, 130)


class Hazel(Villager):
    """The hedgehog, who keeps the orchard, with an apple in her spines."""
    fur, skin, brow, belly = 'cream', '#FFF1D8', '#8A5A3A', '#FFFFFF'

    def ears(self):
        return solid(star(300, 240, 232, 15, .78), 'sock', rim=8)

    def marks(self):
        return super().marks() + flat(path('M130 100H470V200Q380 130 300 196Q220 130 130 200Z'), '#A5481A')

    def hat(self):
        return (solid(circle(388, 96, 44), 'red', rim=6, ball=True) + spark(372, 80, 8)
                + solid(turn(oval(412, 46, 24, 12), -30, 412, 46), 'green', rim=4, drop=False))


class Basil(Villager):
    """The badger, cook, with two dark stripes under a tall white hat."""
    fur, skin, brow, belly, skull, nose = 'white', '#7583B8', '#FFFFFF', '#FFFFFF', WHISKERED, Duncan.nose

    def ears(self):
        return self.ear_pair(circle(152, 160, 46), circle(152, 160, 24), 'stone')

    def marks(self):
        return flat(middle(path('M176 110H258C276 200 284 270 262 312C220 330 176 310 166 270Z')), down(110, 330, '#8896C8', '#5C6AA3'))

    def hat(self):
        return solid(fluff(300, 66, 96, 40, 8), 'white') + solid(box(226, 90, 148, 50), 'white', rim=6)


class Tilly(Villager):
    """The duckling, who rows the mill pond, with a curl and a straw hat far back."""
    fur, skin, brow, belly = 'flame', '#FFD43A', '#B85A00', '#FFF6B0'

    def ears(self):
        return solid(oval(300, 196, 216, 156), 'biscuit', rim=8) + flat(oval(300, 214, 186, 138), '#FF5C8A')

    def nose(self):
        return solid(oval(300, 310, 54, 22), 'orange', rim=5, drop=False) + flat(middle(oval(286, 304, 5, 4)), '#A13600')

    def hat(self):
        return solid(path('M270 124C256 84 290 56 330 66C310 76 308 92 314 100C326 88 346 92 350 104C334 104 330 116 330 124Z'), 'flame', rim=6, drop=False)


class Moss(Villager):
    """The turtle, the oldest in the village, with a toadstool that grows on him."""
    fur, skin, brow, belly = 'lime', '#8EE044', '#FFFFFF', '#F2FFC4'

    def ears(self):
        return solid(oval(300, 330, 232, 190), 'pine', rim=8) + middle(line('M84 300L140 310M118 220L160 246', '#064A48', 8))

    def nose(self):
        return flat(middle(oval(286, 306, 6, 8)), '#2A7A1E')

    def hat(self):
        dots = flat(circle(268, 66, 12) + circle(312, 48, 10) + circle(342, 76, 9), '#FFFFFF')
        return turn(solid(box(276, 80, 48, 52, 18), 'cream', rim=6) + solid(path('M218 92C222 4 378 4 382 92Q300 110 218 92Z'), 'red')
                    + dots, -14, 300, 150)


class Olive(Villager):
    """The owl, librarian, with tufts and round golden spectacles."""
    fur, skin, brow, belly = 'purple', '#FFF1D8', '#471089', '#FFF1D8'

    def ears(self):
        return solid(middle(path('M150 210C124 160 120 104 132 62C170 96 224 104 262 124Z')), self.fur, rim=8)

    def marks(self):
        return flat(middle(circle(228, 266, 84)) + oval(300, 340, 110, 70), self.belly)

    def nose(self):
        return beak('gold')

    def hat(self):
        rims = middle(path('M230 204A60 60 0 1 0 230.1 204')) + path('M290 256Q300 246 310 256')
        return ''.join(f'<g fill="none" stroke="{ink}" stroke-width="{width}">{rims}</g>'
                       for ink, width in ((PLUM, 14), ('#FFC421', 8)))


class Pip(Villager):
    """The bluebird, who rings the bell, with a red breast up to his beak and a crest."""
    fur, skin, brow, belly = 'sky', '#62C6FF', '#0F4FB4', '#FFB684'

    def ears(self):
        return ''.join(solid(turn(oval(300, 76, 24, 60), angle, 300, 150), 'blue', rim=7) for angle in (-34, 34, 0))

    def marks(self):
        return flat(oval(300, 384, 150, 84), down(300, 412, '#FFE0C0', self.belly))

    def nose(self):
        return beak()


PICTURES = {f'USER_PROFILE_{type(who).__name__.upper()}': (200, 200, avatar(who, *look)) for who, *look in (
    (Poppy(), 'happy', 'pine', -4), (Otto(), 'laughing', 'blue', 4), (Fern(), 'happy', 'green', 3),
    (Rufus(), 'happy', 'sky', -4), (Hazel(), 'happy', 'lime', -3), (Basil(), 'happy', 'red', 4),
    (Tilly(), 'happy', 'blue', -5), (Moss(), 'happy', 'purple', 3), (Olive(), 'happy', 'yellow', 0),
    (Pip(), 'laughing', 'pink', 5))}
