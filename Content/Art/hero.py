"""Diz, the hero: brindle-striped, and his tail ends in a candle flame."""
from draw import *
from figure import Figure, middle

STRIPE = '#A5481A'


class Diz(Figure):
    skull = path('M300 92C402 92 462 164 462 240C462 276 474 300 490 318C494 330 480 338 466 340C470 352 464 362 450 364'
                 'C412 398 358 410 300 410C242 410 188 398 150 364C136 362 130 352 134 340C120 338 106 330 110 318C126 300 '
                 '138 276 138 240C138 164 198 92 300 92Z')
    ear = path('M150 214C96 178 78 96 108 50C124 26 152 30 178 50C216 80 240 124 238 160Z')
    inside = path('M152 180C122 150 112 100 126 76C140 66 180 100 200 142Z')

    def tail(self):
        trunk = path('M316 566C372 606 432 586 446 528C456 478 428 428 446 366C462 312 520 296 552 338C584 '
                     '384 580 446 570 506C556 610 468 668 378 652C336 644 312 616 316 566Z')
        rings = 'M430 470Q500 500 590 460M424 400Q500 430 590 386M440 545Q510 590 580 560M390 580Q420 630 430 670'
        flame = path('M440 372C424 312 452 262 506 196C506 236 552 250 572 302C586 340 580 366 566 386C548 '
                     '360 528 372 510 380C490 354 462 356 440 372Z')
        glow = flat(circle(508, 300, 130), radial([(0, '#FFF3A0', .75), (1, '#FFF3A0', 0)], (508, 300), 130))
        core = path('M506 268C512 292 540 304 540 332C538 350 478 350 474 330C472 308 500 296 506 268Z')
        return (solid(trunk, 'fur', rim=8) + clip(trunk, line(rings, STRIPE, 20, .72)) + glow
                + solid(flame, 'flame', rim=8, depth=1.2) + soft(core, '#FFFDE0', .85, 5)
                + highlight('M462 324C462 300 470 282 484 266', 11))

    def flank(self, view):
        stripes = dict(
            front='M204 520Q222 524 232 516M202 556Q220 562 232 554M396 520Q378 524 368 516M398 556Q380 562 368 554',
            side='M394 500Q362 510 344 500M396 542Q362 552 342 542M388 584Q360 592 344 582',
            back='M236 486Q300 512 364 486M222 532Q300 560 378 532M226 580Q300 606 374 580')
        return super().flank(view) + line(stripes[view], STRIPE, 13, .72)

    def marks(self, view):
        if view == 'back':
            nape = middle(path('M246 112C264 150 268 196 258 240C242 200 236 152 246 112ZM196 146C214 172 218 204 212 236'
                               'C196 210 188 176 196 146Z'))
            return flat(path('M300 104C314 150 314 210 300 262C286 210 286 150 300 104Z') + nape, STRIPE, .8)
        if view == 'side':
            mask = path('M70 300C110 280 132 262 150 236C170 196 226 186 262 208C304 236 306 310 286 356C266 400 214 420 '
                        '160 420L70 400Z')
            brindle = path('M262 106C272 128 270 152 258 176C248 152 250 128 262 106ZM322 104C330 128 328 152 314 172C308 '
                           '150 310 124 322 104ZM380 120C386 142 380 164 364 180C360 160 366 138 380 120Z')
        else:
            mask = path('M300 236C318 206 352 190 388 198C428 208 444 250 436 292C428 350 372 396 300 396C228 396 172 350 '
                        '164 292C156 250 172 208 212 198C248 190 282 206 300 236Z')
            brindle = path('M300 104C308 128 308 152 300 180C292 152 292 128 300 104Z') + middle(
                path('M252 108C266 130 272 150 270 172C254 156 248 132 252 108Z'))
        return (flat(mask, down(196, 396, '#FFF6E4', '#FFEFD4', '#F6CF9C'))
                + f'<g opacity=".8">{outline(brindle, STRIPE, 4)}</g>')


DIZ = Diz()
PICTURES = DIZ.pictures('diz')
RIGS = dict(diz=DIZ.rig('diz'))
