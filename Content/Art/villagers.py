"""The villagers whose heads are profile pictures. Each has one mark that even its shadow shows."""
from draw import *
from figure import PLUM, Figure, middle

ROUND = path('M300 104C404 104 468 170 468 262C468 356 396 410 300 410C204 410 132 356 132 262C132 170 196 104 300 104Z')
WHISKERED = path('M300 104C400 104 458 160 466 240C470 270 488 292 504 306L478 322L490 346C440 392 370 410 300 410'
                 'C230 410 160 392 110 346L122 322L96 306C112 292 130 270 134 240C142 160 200 104 300 104Z')


class Villager(Figure):
    """A head of `skull` with `marks` painted on it, under a `hat`."""
    ink = None

    def marks(self):
        return flat(oval(300, 346, 74, 52), self.belly)

    def head(self):
        return (solid(self.skull, self.fur, rim=8, ink=self.ink) + clip(self.skull, self.marks())
                + highlight('M158 222C164 184 182 158 208 140', 14, .8))

    def ear_pair(self, ear, inside, family=None):
        return solid(middle(ear), family or self.fur, rim=8, ink=self.ink, depth=1) + flat(
            middle(inside), down(60, 200, '#FFB3A0', '#F2787A'))


class Vez(Villager):
    """The raccoon, lamplighter: masked, with a feather behind the ear."""
    fur, skin, brow, belly, skull = 'stone', '#7583B8', '#FFFFFF', '#FFFFFF', WHISKERED

    def ears(self):
        return self.ear_pair(path('M146 208C108 170 104 104 128 74C176 76 226 110 244 146Z'),
                             path('M156 170C138 148 136 118 144 102C170 108 194 126 204 142Z'))

    def marks(self):
        mask = path('M302 250C270 210 216 198 180 222C160 240 150 268 132 288C180 326 250 322 302 284Z')
        stripe = path('M300 104C318 130 318 190 300 240C282 190 282 130 300 104Z')
        cheeks = flat(oval(300, 330, 190, 72), down(260, 402, '#FFFFFF', '#FFFFFF', '#DCE5F5'))
        return cheeks + flat(middle(mask) + stripe, down(170, 330, '#8896C8', '#5C6AA3'))

    def hat(self):
        feather = path('M368 140C350 80 384 30 450 12C456 70 430 124 368 140Z')
        return solid(feather, 'red', rim=7) + line('M368 142Q396 90 430 46', '#FFE0D8', 7)


class Kit(Villager):
    """The kitten, seamstress: wears a bow as large as her ear."""
    fur, skin, brow, belly, skull = 'cream', '#FFF1D8', '#8A5A3A', '#FFFFFF', WHISKERED

    def ears(self):
        return self.ear_pair(path('M140 220C118 170 116 96 134 52C186 62 236 100 258 134Z'),
                             path('M156 176C146 146 146 112 152 88C182 98 206 118 220 136Z'))

    def marks(self):
        patch = flat(oval(196, 150, 108, 84), down(100, 234, '#C97A50', '#A8603A'))
        return patch + super().marks() + middle(line('M176 340L130 336M182 360L144 372', '#8A5A3A', 7))

    def hat(self):
        wings = mirror(path('M390 128C366 86 326 74 314 96C304 122 308 150 322 166C344 172 372 156 390 128Z'), 390)
        return turn(solid(wings, 'pink', rim=7) + solid(circle(390, 128, 22), 'pink', rim=6, drop=False)
                    + spark(383, 121, 6), 20, 390, 128)


class Buzz(Villager):
    """The bee, honey seller: two feelers that end in drops of honey."""
    fur, skin, brow = 'yellow', '#FFD220', '#5E2418'

    def ears(self):
        wings = middle(turn(oval(120, 300, 84, 56), 32, 120, 300) + turn(oval(132, 384, 64, 40), -14, 132, 384))
        return (solid(wings, 'white', rim=7) + middle(line('M252 124Q246 70 204 56', '#3A1410', 17))
                + solid(middle(circle(196, 56, 28)), 'honey', rim=6) + spark(187, 47, 7) + spark(395, 47, 7))

    def marks(self):
        cap = path('M120 100H480V180Q380 136 300 176Q220 136 120 180Z')
        return flat(cap, down(100, 180, '#8A3B22', '#5E2418'))

    def nose(self):
        return flat(oval(300, 312, 14, 10), '#A65F00')


class Hamster(Villager):
    """The hamster, who runs errands: cheeks as wide as his shoulders, and a sweatband."""
    fur, belly = 'biscuit', '#FFFFFF'
    skull = path('M300 108C384 108 440 156 450 236C496 262 506 330 470 370C436 404 370 412 300 412'
                 'C230 412 164 404 130 370C94 330 104 262 150 236C160 156 216 108 300 108Z')

    def ears(self):
        return self.ear_pair(circle(176, 124, 54), circle(178, 126, 31))

    def marks(self):
        pouches = middle(oval(196, 356, 100, 62)) + path('M300 200C320 250 340 300 340 412H260C260 300 280 250 300 200Z')
        band = 'M130 184Q300 122 470 184'
        return (flat(pouches, down(240, 412, '#FFFFFF', '#FFF1D8')) + line(band, '#9C0738', 46)
                + line(band, '#FF3355', 34) + line(band, '#FFFFFF', 9))

    def nose(self):
        return solid(oval(300, 308, 19, 14), 'pink', rim=4, drop=False) + spark(294, 304, 4)


class Willie(Villager):
    """The piglet, gardener: a flowerpot for a hat, with a daisy in it."""
    fur, skin, brow = 'pink', '#FFC3DC', '#8E1F63'

    def ears(self):
        return self.ear_pair(path('M176 190C124 196 88 160 84 104C130 78 204 90 234 134Z'),
                             path('M166 164C136 162 116 144 112 118C140 108 180 116 198 136Z'))

    def marks(self):
        return soft(oval(300, 292, 146, 106), '#FFD6E6', .85, 12)

    def nose(self):
        return (solid(oval(300, 306, 44, 28), 'pink', rim=5, drop=False)
                + flat(middle(oval(284, 307, 8, 12)), '#8E1F63'))

    def hat(self):
        petals = ''.join(turn(oval(300, 14, 12, 18), 60 * i, 300, 36) for i in range(6))
        pot = solid(polygon([(254, 86), (346, 86), (336, 146), (264, 146)]), 'rust', rim=6) + solid(
            box(242, 72, 116, 28), 'rust', rim=6)
        return turn(pot + solid(petals, 'white', rim=5, drop=False, depth=.3)
                    + solid(circle(300, 36, 13), 'yellow', rim=4, drop=False), 12, 300, 140)


class Scoops(Villager):
    """The polar bear, ice-cream seller, with a cone on his head."""
    fur, skin, brow, belly = 'white', '#EFF8FF', '#3E6BB8', '#FFFFFF'

    def ears(self):
        return self.ear_pair(circle(164, 138, 52), circle(166, 140, 28))

    def hat(self):
        cone = polygon([(256, 106), (344, 106), (300, 2)])
        waffle = clip(cone, line('M250 60L320 110M270 30L350 90M350 60L280 110M330 30L250 90', '#B86A22', 6))
        scoop = path('M232 130C232 84 368 84 368 130C380 152 354 164 340 154C338 186 306 186 304 158'
                     'C290 172 272 168 266 154C246 166 220 152 232 130Z')
        return turn(solid(cone, 'biscuit', rim=6) + waffle + solid(scoop, 'pine', rim=6)
                    + highlight('M252 124Q260 110 280 108', 8), 18, 300, 180)


class Bean(Villager):
    """The rabbit, who keeps the coffee house: brown, with one ear folded."""
    fur, skin, brow, belly = 'wood', '#EE9F48', '#6E3410', '#FFF4E4'
    skull = path('M300 132C396 132 456 190 460 276C464 360 392 412 300 412C208 412 136 360 140 276C144 190 204 132 300 132Z')

    def ears(self):
        upright = path('M204 180C160 120 152 30 196 6C246 0 280 90 280 160Z')
        folded = path('M322 160C318 90 344 34 396 36C450 40 494 88 488 128C456 142 424 120 406 102C412 130 406 160 396 182Z')
        inside = path('M222 150C194 110 186 56 202 36C230 44 252 100 254 146Z') + path(
            'M346 146C346 104 360 72 380 66C386 90 384 124 376 152Z')
        return solid(upright + folded, self.fur, rim=8, depth=1) + flat(inside, down(30, 160, '#FFD0C0', '#F2787A'))

    def marks(self):
        return flat(oval(300, 356, 104, 66) + path('M300 150C312 200 322 260 330 320H270C278 260 288 200 300 150Z'),
                    self.belly)

    def head(self):
        return solid(self.skull, self.fur, rim=8) + clip(self.skull, self.marks()) + highlight(
            'M162 250C164 222 172 202 186 186', 13, .8)

    nose = Hamster.nose


class Duncan(Villager):
    """The dog, ferryman: long ears under a captain's cap."""
    fur, skin, brow, belly = 'fur', '#F9A350', '#6E2A0C', '#FFFFFF'

    def marks(self):
        return flat(oval(300, 356, 96, 70) + path('M300 130C322 190 326 250 340 320H260C274 250 278 190 300 130Z'),
                    down(130, 420, '#FFFFFF', '#FFF1D8'))

    def nose(self):
        return solid(oval(300, 304, 31, 22), 'navy', rim=4, ink=PLUM, drop=False) + spark(290, 297, 6)

    def hat(self):
        ear = path('M196 130C130 120 84 200 84 300C84 356 132 368 154 320C172 276 164 190 196 130Z')
        crown = path('M190 122C150 60 230 34 300 34C370 34 450 60 410 122Z')
        peak = path('M192 116Q300 92 408 116L414 146Q300 186 186 146Z')
        return (solid(middle(ear), 'sock', rim=8) + solid(crown, 'white', rim=7) + solid(peak, 'navy', rim=7)
                + line('M200 126Q300 106 400 126', '#FFC933', 8) + solid(star(300, 74, 26), 'gold', rim=4, drop=False))


VILLAGERS = dict(VEZ=Vez(), KIT=Kit(), BUZZ=Buzz(), HAMSTER=Hamster(), WILLIE=Willie(), SCOOPS=Scoops(), BEAN=Bean(),
                 DUNCAN=Duncan())
