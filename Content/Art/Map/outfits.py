"""The tailor's outfits: each has a coat, a hat, and something on his back in place of the
needle."""
from draw import *
from jointed import VIEWS, prefix
from neighbours import LANTERN, TAILOR, Tailor
from people import with_tools

COAT = path('M300 388C364 390 398 450 406 520L426 634Q300 678 174 634L194 520C202 450 236 390 300 388Z')
COAT_SIDE = path('M304 388C354 392 386 450 392 520L412 632Q304 672 192 632L204 520C210 450 248 390 304 388Z')


def slung(shape, family, *more):
    """Something on his back from the lower left to the upper right. Draw it upright around x = 400,
    from y = 180 down to 640."""
    return turn(solid(shape, family, rim=7) + ''.join(more), 42, 446, 446)


class Outfit(Tailor):
    coat = 'white'

    def body(self, view='front'):
        shape = COAT_SIDE if view == 'side' else COAT
        return solid(shape, self.coat, rim=8) + clip(shape, self.trim(view))

    def trim(self, view):
        """The decoration on the coat."""
        return ''


class Raincoat(Outfit):
    coat, sleeve, glove, cloth = 'yellow', 'yellow', 'red', 'sky'

    def trim(self, view):
        hem = line('M160 624Q300 668 440 624', '#F7A400', 16)
        return hem + (solid(''.join(circle(300, y, 13) for y in (540, 590, 636)), 'red', rim=4, drop=False)
                      if view == 'front' else '')

    def tail(self):
        cloth = path('M400 250Q446 300 440 520Q400 560 360 520Q354 300 400 250Z')
        crook = 'M400 560V620Q400 650 430 646'
        return slung(cloth, 'red', line('M400 256V530', '#9C0738', 7), line(crook, '#3B5288', 20), line(crook, '#D3E6FB', 9),
                     line('M400 250V206', '#3B5288', 15))

    def hat(self, view='front'):
        brim = path('M146 148Q300 84 454 148Q492 190 462 222Q300 128 138 222Q108 190 146 148Z')
        if view == 'side':
            brim = path('M170 156Q300 96 430 150Q520 206 510 258Q430 232 380 176Q260 140 150 196Q132 174 170 156Z')
        return (solid(path('M190 152C184 56 236 18 300 18C364 18 416 56 410 152Z'), 'yellow', rim=8)
                + line('M300 22V120', '#F7A400', 9) + solid(brim, 'yellow', rim=8) + highlight('M226 86Q236 56 262 42', 11))


class Beekeeper(Outfit):
    coat, sleeve, glove, cloth = 'white', 'white', 'honey', 'honey'

    def trim(self, view):
        pocket = line('M244 560H356V596Q350 616 300 616Q250 616 244 596Z', '#A9CDF2', 8) if view == 'front' else ''
        return pocket + line('M160 520H440', '#A9CDF2', 10)

    def tail(self):
        rings = ''.join(solid(box(352 - w, y, 96 + 2 * w, 25, 12), 'wood', rim=5, drop=False)
                        for y, w in ((196, -20), (226, 0), (256, 6), (286, 0), (316, -20)))
        return slung(box(386, 330, 28, 310, 14), 'wood', rings, solid(path('M362 346Q400 330 438 346Q432 400 416 392Q404 386 400 420'
                                                                           'Q380 430 378 392Q364 396 362 346Z'), 'honey', rim=5))

    def hat(self, view='front'):
        veil = path('M150 168H450Q476 300 446 416Q300 446 154 416Q124 300 150 168Z')
        mesh = ''.join(f'M{x} 160V440' for x in range(150, 460, 38)) + ''.join(f'M110 {y}H490' for y in range(200, 440, 38))
        bee = (solid(oval(424, 60, 26, 19), 'yellow', rim=5, drop=False) + line('M416 46V74M430 45V75', '#3A1410', 7)
               + flat(turn(oval(420, 34, 10, 17), -24, 420, 34) + turn(oval(438, 36, 10, 17), 24, 438, 36), '#FFFFFF', .9))
        return (flat(veil, '#FFFFFF', .2) + clip(veil, line(mesh, '#FFFFFF', 4, .55)) + line(
            'M154 416Q300 446 446 416', '#FFFFFF', 13) + solid(oval(300, 142, 218, 48), 'biscuit', rim=8)
                + solid(path('M206 138C200 50 246 24 300 24C354 24 400 50 394 138Q300 170 206 138Z'), 'biscuit', rim=8)
                + line('M208 122Q300 152 392 122', '#FFFFFF', 20) + bee)


class StarCape(Outfit):
    coat, sleeve, glove, cloth = 'navy', 'navy', 'purple', 'gold'

    def trim(self, view):
        spots = ((236, 470, 17), (352, 500, 22), (250, 574, 24), (338, 606, 16), (392, 580, 14), (210, 620, 14))
        return flat(''.join(star(*spot) for spot in spots), '#FFD220') + line('M160 628Q300 672 440 628', '#A44FFF', 18)

    def tail(self):
        rays = solid(star(400, 222, 66), 'gold', rim=7)
        return slung(box(388, 270, 24, 370, 12), 'purple', rays, highlight('M380 196L390 180', 8))

    def hat(self, view='front'):
        cone = path('M180 156Q260 40 330 -18Q400 -40 452 30Q462 50 444 54Q410 26 384 46Q404 90 420 156Q300 196 180 156Z')
        moon = path('M330 62A34 34 0 1 0 352 112A30 30 0 1 1 330 62Z')
        return (solid(cone, 'navy', rim=8) + flat(moon + star(262, 124, 15) + star(366, 30, 13), '#FFD220')
                + solid(path('M166 146Q300 200 434 146Q448 172 432 190Q300 236 168 190Q152 172 166 146Z'), 'purple', rim=7)
                + solid(star(450, 58, 22), 'gold', rim=5))


class Sailor(Outfit):
    coat, sleeve, glove, cloth = 'white', 'white', 'navy', 'red'

    def trim(self, view):
        stripes = ''.join(f'M150 {y}Q300 {y + 40} 450 {y}' for y in (500, 546, 592))
        collar = path('M190 380H410V470Q300 520 190 470Z')
        return line(stripes, '#25B1FF', 18) + (flat(collar, '#0C78EE') + line('M190 458Q300 508 410 458', '#FFFFFF', 7)
                                               if view == 'back' else '')

    def tail(self):
        anchor = 'M400 250V600M330 300H470M300 500Q310 606 400 612Q490 606 500 500'
        return turn(line(anchor, '#3B5288', 44) + line(anchor, '#8FAEDC', 29) + line(anchor, '#D3E6FB', 12)
                    + solid(path('M276 530L300 456L336 520Z') + path('M464 520L500 456L524 530Z'), 'steel', rim=6, drop=False)
                    + line('M400 216a24 24 0 1 1 -1 0', '#3B5288', 26) + line('M400 216a24 24 0 1 1 -1 0', '#D3E6FB', 11),
                    40, 446, 446)

    def hat(self, view='front'):
        crown = path('M176 128C150 50 230 30 300 30C370 30 450 50 424 128Q300 168 176 128Z')
        ribbon = path('M184 112Q300 152 416 112L420 152Q300 196 180 152Z')
        tails = path('M396 130L470 176L446 188L452 214L388 160Z')
        return (solid(tails, 'navy', rim=6) + solid(crown, 'white', rim=8) + solid(ribbon, 'navy', rim=7)
                + solid(fluff(300, 24, 28, 24, 9, .4), 'red', rim=7))


class Gardener(Outfit):
    coat, sleeve, glove, cloth = 'pine', 'pink', 'lime', 'yellow'

    def trim(self, view):
        shirt = flat(path('M150 370H450V480H384V520H216V480H150Z'), down(380, 520, '#FFC3DC', '#FF7DB4'))
        straps = line('M236 390V520M364 390V520', '#064A48', 36) + line('M236 390V520M364 390V520', '#1FBF86', 23)
        pocket = solid(box(250, 566, 100, 62, 14), 'lime', rim=5, drop=False, depth=.5) if view == 'front' else ''
        return shirt + straps + flat(circle(236, 512, 12) + circle(364, 512, 12), '#FFD220') + pocket

    def tail(self):
        teeth = 'M340 214V290Q340 320 400 320Q460 320 460 290V214M400 214V320'
        return slung(box(386, 320, 28, 320, 14), 'wood', line(teeth, '#3B5288', 31), line(teeth, '#D3E6FB', 16))

    def hat(self, view='front'):
        petals = lambda x, y, family: solid(''.join(turn(oval(x, y - 20, 12, 17), 72 * i, x, y) for i in range(5)), family, rim=4,
                                            drop=False, depth=.3) + flat(circle(x, y, 9), '#FFD220')
        weave = line('M120 150Q300 196 480 150M150 168Q300 210 450 168M240 60Q300 76 360 60M224 92Q300 110 376 92', '#D9822B', 6, .6)
        return (solid(oval(300, 146, 226, 52), 'yellow', rim=8) + solid(
            path('M204 140C202 50 248 24 300 24C352 24 398 50 396 140Q300 174 204 140Z'), 'yellow', rim=8) + weave
                + line('M206 124Q300 156 394 124', '#33CF4F', 20) + petals(236, 128, 'red') + petals(300, 142, 'white')
                + petals(362, 130, 'pink'))


class FestivalRobe(Outfit):
    coat, sleeve, glove, cloth = 'red', 'red', 'gold', 'gold'

    def trim(self, view):
        edge = line('M160 626Q300 670 440 626', '#FFC421', 24)
        if view == 'back':
            return edge + flat(circle(300, 530, 50), '#FFC421') + flat(circle(300, 530, 36), '#FF8F92')
        lapels = 'M248 384L316 530V680' if view == 'front' else 'M232 390L216 530V680'
        return edge + line(lapels, '#FFC421', 22) + solid(box(150, 524, 300, 42, 8), 'gold', rim=5, drop=False, depth=.5)

    def tail(self):
        pole = 'M236 640L540 262Q560 236 592 250'
        return line(pole, '#6E3410', 30) + line(pole, '#EE9F48', 16) + place(LANTERN, 532, 262)

    def hat(self, view='front'):
        ribs = 'M236 44Q196 96 236 150M300 30V164M364 44Q404 96 364 150'
        glow = flat(circle(300, 96, 150), radial([(0, '#FFE98A', .7), (1, '#FFE98A', 0)], (300, 96), 150))
        tassels = line('M176 150V214M424 150V214', '#A65F00', 15) + line('M176 150V214M424 150V214', '#FFD220', 7)
        return (glow + solid(oval(300, 96, 122, 76), 'orange', rim=8, ball=True) + line(ribs, '#F26200', 8)
                + solid(box(240, 8, 120, 28, 10), 'gold', rim=6) + solid(box(176, 140, 248, 32, 14), 'gold', rim=7) + tassels)


class Knight(Outfit):
    """A storybook knight with a sword."""
    coat, sleeve, glove, cloth = 'steel', 'steel', 'purple', 'red'

    def trim(self, view):
        tunic = flat(path('M214 370H386V690H214Z'), down(380, 680, '#C98BFF', '#7726D8'))
        hem = line('M214 380V690M386 380V690', '#FFC421', 11)
        return tunic + hem + (solid(star(300, 560, 46), 'gold', rim=6, drop=False, depth=.5) if view == 'front' else '')

    def tail(self):
        grip = solid(box(384, 176, 32, 84, 14), 'purple', rim=6) + solid(circle(400, 172, 23), 'gold', rim=6)
        return slung(path('M372 270H428V590L400 644L372 590Z'), 'steel', line('M400 286V600', '#8FAEDC', 8), grip,
                     solid(box(326, 250, 148, 32, 14), 'gold', rim=6))

    def hat(self, view='front'):
        dome = path('M184 156C178 56 232 14 300 14C368 14 422 56 416 156Q300 190 184 156Z')
        plume = path('M292 24C286 -12 340 -34 400 -22C446 -12 474 14 470 56C440 26 420 30 398 40C384 12 340 4 308 28Z')
        return (solid(plume, 'red', rim=7) + solid(dome, 'steel', rim=8) + line('M300 22V160', '#8FAEDC', 10)
                + solid(path('M170 138Q300 182 430 138Q444 160 428 180Q300 222 172 180Q156 160 170 138Z'), 'gold', rim=7)
                + highlight('M216 104Q222 66 252 46', 11))


class Scout(Outfit):
    coat, sleeve, glove, cloth = 'sand', 'sand', 'wood', 'red'

    def trim(self, view):
        sash = line('M196 392L420 640', '#064A48', 56) + line('M196 392L420 640', '#1FBF86', 42)
        badges = flat(circle(262, 466, 14) + circle(346, 558, 14), '#FFD220') + flat(circle(304, 512, 14), '#FF8F92')
        return sash + (badges if view == 'front' else '') + line('M160 626Q300 670 440 626', '#C26A22', 18)

    def tail(self):
        """A sleeping bag, rolled up."""
        roll = box(346, 210, 108, 400, 50)
        return slung(roll, 'orange', line('M372 250V570M400 240V580', '#F26200', 7, .6),
                     *(solid(box(336, y, 128, 26, 10), 'chocolate', rim=5, drop=False) for y in (290, 500)), highlight('M366 248V300', 10))

    def hat(self, view='front'):
        crown = path('M196 138C196 60 232 14 268 18Q300 40 332 18C368 14 404 60 404 138Q300 172 196 138Z')
        return (solid(oval(300, 148, 230, 50), 'wood', rim=8) + solid(crown, 'wood', rim=8)
                + line('M300 34V84', FAMILY['wood'][0], 8, .5) + line('M202 124Q300 156 398 124', '#0A5A33', 30)
                + line('M202 124Q300 156 398 124', '#33CF4F', 18) + solid(star(300, 138, 28), 'gold', rim=5) + highlight('M224 88Q230 58 250 46', 10))


class Surfer(Outfit):
    """A shirt with flowers, and a surfboard."""
    coat, sleeve, glove, cloth = 'sky', 'sky', 'sand', 'pink'

    def trim(self, view):
        petals = lambda x, y, colour: flat(''.join(turn(oval(x, y - 19, 12, 17), 72 * i, x, y) for i in range(5)), colour) + flat(
            circle(x, y, 8), '#FFD220')
        flowers = ((230, 470, '#FFFFFF'), (368, 500, '#FF7DB4'), (250, 566, '#FF7DB4'), (344, 610, '#FFFFFF'), (412, 584, '#FFFFFF'),
                   (188, 616, '#FFFFFF'))
        return ''.join(petals(*flower) for flower in flowers) + (line('M300 430V670', '#0F4FB4', 7) if view == 'front' else '')

    def tail(self):
        board = path('M400 130C470 210 484 480 440 650Q400 676 360 650C316 480 330 210 400 130Z')
        return slung(board, 'yellow', clip(board, line('M300 300L500 240M300 350L500 290', '#FF3355', 22)), line('M400 160V650', '#FFFFFF', 9),
                     highlight('M360 260Q352 330 352 380', 10))

    def hat(self, view='front'):
        """Sunglasses pushed up into a flower wreath."""
        wreath = ''.join(solid(''.join(turn(oval(x, y - 20, 14, 19), 72 * i, x, y) for i in range(5)), family, rim=5, depth=.4)
                         + flat(circle(x, y, 10), '#FFD220')
                         for x, y, family in ((158, 182, 'pink'), (194, 138, 'white'), (406, 138, 'white'), (442, 182, 'pink')))
        band = line('M150 176Q300 70 450 176', '#0A5A33', 34) + line('M150 176Q300 70 450 176', '#33CF4F', 20)
        lens = path('M218 92Q254 74 294 92Q294 144 256 148Q220 144 218 92Z')
        glasses = solid(mirror(lens, 300), 'navy', rim=8, ink='#FFFFFF') + line('M290 98H310', '#FFFFFF', 12) + highlight('M234 118L246 96M322 118L334 96', 8)
        return band + wreath + (glasses if view == 'front' else '')


OUTFITS = Raincoat(), Beekeeper(), StarCape(), Sailor(), Gardener(), FestivalRobe(), Knight(), Scout(), Surfer()


def dressed(name, who, view):
    """The pictures and the rig of an outfit. Everything that it does not change are the tailor's
    own pictures."""
    plain = {picture.body: sprite for sprite, picture in shown(TAILOR, 'map_tailor', view).items()}
    pictures = shown(who, name, view)
    kept = {sprite: plain[picture.body] for sprite, picture in pictures.items() if picture.body in plain}
    own = {sprite: picture for sprite, picture in who.pictures(name, view).items() if sprite not in kept}
    return own, with_tools(renamed(who.rig(name, view), kept), view)


def shown(who, name, view):
    """All pictures of a view, with those that it takes from the front."""
    return who.pictures(name) | who.pictures(name, view)


def renamed(data, names):
    if isinstance(data, dict):
        return {key: renamed(value, names) for key, value in data.items()}
    if isinstance(data, list):
        return [renamed(value, names) for value in data]
    return names.get(data, data) if isinstance(data, str) else data


PICTURES, RIGS = {}, {}
for number, outfit in enumerate(OUTFITS, 1):
    for view in VIEWS:
        pictures, RIGS[prefix(f'map_outfit_{number}', view)] = dressed(f'map_outfit_{number}', outfit, view)
        PICTURES |= pictures
