"""Diz from the side and from the back, for the map: the same joints, so the same animations move him."""
from draw import *
from figure import PLUM, middle, picture
from hero import DIZ, STRIPE
from rig import rig


def ear(shape, inside):
    return solid(path(shape), 'fur', rim=8, depth=1) + flat(path(inside), down(20, 170, '#FFB3A0', '#F2787A'))


def side_ears():
    """The far one looks out from behind the near one."""
    shape = 'M258 150C238 92 250 30 296 8C344 24 384 84 388 150Z'
    inside = 'M276 146C262 100 270 56 296 36C322 54 340 96 342 140Z'
    return place(ear(shape, inside), -72, 14) + place(ear(shape, inside), 24, 0)


def side_head():
    """Looks to the left."""
    skull = path('M316 92C420 92 474 166 472 250C470 276 482 300 500 316C504 330 488 338 472 338C476 354 466 364 450 '
                 '362C410 400 350 412 292 410C236 410 190 396 160 368C122 364 98 340 104 312C108 290 126 278 144 266C142 '
                 '160 214 92 316 92Z')
    mask = path('M90 300C110 280 132 262 150 236C170 196 226 186 262 208C304 236 306 310 286 356C266 400 214 420 160 '
                '400L90 380Z')
    brindle = path('M262 106C272 128 270 152 258 176C248 152 250 128 262 106ZM322 104C330 128 328 152 314 172C308 150 '
                   '310 124 322 104ZM380 120C386 142 380 164 364 180C360 160 366 138 380 120Z')
    nose = path('M98 300C96 286 110 280 122 282C136 286 140 298 132 308C122 318 102 314 98 300Z')
    smile = path('M130 344C146 352 160 350 172 342C186 350 200 348 210 340C206 366 190 378 170 376C150 374 134 362 130 344Z')
    return (solid(skull, 'fur', rim=8) + clip(skull, flat(mask, down(196, 396, '#FFF6E4', '#FFEFD4', '#F6CF9C')))
            + flat(brindle, STRIPE, .8) + outline(smile, '#4A1522', 4) + flat(smile, '#7A1730')
            + clip(smile, flat(oval(172, 378, 22, 18), '#FF6F7F')) + soft(oval(256, 334, 28, 18), '#FF7F6E', .55)
            + line('M172 206Q194 186 222 194', '#8A3D12', 12)
            + solid(nose, 'sock', rim=3, ink='#3B1020', paint=down(282, 314, '#8A3A3A', '#4A1522'), drop=False)
            + spark(112, 292, 5) + highlight('M204 158C222 136 246 122 272 116', 13, .8))


def side_eye(closed=False):
    if closed:
        return line('M168 266Q196 290 228 268M176 276L164 286', PLUM, 12)
    iris = linear([(0, PLUM), (.55, '#3D1626'), (1, '#A2512A')], (0, 222), (0, 306))
    return (flat(oval(198, 264, 27, 42), PLUM) + flat(oval(198, 264, 23, 38), iris) + spark(190, 248, 12, 1)
            + spark(207, 284, 6, .85))


def side_body():
    trunk = path('M304 380C368 384 396 462 396 540C396 616 356 652 300 652C240 652 204 616 204 548C206 466 240 380 304 '
                 '380Z')
    belly = path('M190 470C226 462 262 500 264 560C264 610 240 646 200 650Z')
    flank = 'M394 500Q362 510 344 500M396 542Q362 552 342 542M388 584Q360 592 344 582'
    return solid(trunk, 'fur', rim=8) + clip(trunk, flat(belly, down(480, 640, '#FFF4DF', '#F8D4A0'))
                                             + line(flank, STRIPE, 13, .72))


def side_scarf():
    """Its end blows backwards."""
    end = path('M352 414C392 410 430 424 462 452L442 462L446 484L420 482C396 458 368 446 340 444Z')
    band = path('M214 392C246 416 350 416 384 390C400 402 398 424 386 434C346 454 250 456 212 434C200 424 200 402 214 '
                '392Z')
    return solid(end, 'sky') + solid(band, 'sky', depth=.9)


def back_ears():
    shape = 'M150 214C96 178 78 96 108 50C124 26 152 30 178 50C216 80 240 124 238 160Z'
    return solid(middle(path(shape)), 'fur', rim=8, depth=1)


def back_head():
    skull = path('M300 92C402 92 462 164 462 240C462 276 474 300 490 318C494 330 480 338 466 340C470 352 464 362 450 '
                 '364C412 398 358 410 300 410C242 410 188 398 150 364C136 362 130 352 134 340C120 338 106 330 110 318C126 '
                 '300 138 276 138 240C138 164 198 92 300 92Z')
    stripes = path('M300 104C314 150 314 210 300 262C286 210 286 150 300 104Z') + middle(
        path('M246 112C264 150 268 196 258 240C242 200 236 152 246 112ZM196 146C214 172 218 204 212 236C196 210 188 176 '
             '196 146Z'))
    return solid(skull, 'fur', rim=8) + flat(stripes, STRIPE, .8) + highlight('M160 204C168 168 188 142 214 126', 15, .85)


def back_body():
    trunk = path('M300 380C368 380 404 462 406 540C408 616 362 652 300 652C238 652 192 616 194 540C196 462 232 380 300 '
                 '380Z')
    stripes = 'M236 486Q300 512 364 486M222 532Q300 560 378 532M226 580Q300 606 374 580'
    return solid(trunk, 'fur', rim=8) + line(stripes, STRIPE, 15, .72)


def back_scarf():
    band = path('M196 390C230 420 370 420 404 390C420 402 418 424 404 434C360 458 240 458 196 434C182 424 180 402 196 '
                '390Z')
    return solid(band, 'sky', depth=.9)


JOINTS = DIZ.JOINTS
SIDE = dict(
    tail=((372, 590), 'body'), arm_right=((312, 456), 'body'), leg_right=((318, 586), None), leg_left=((282, 590), None),
    body=((300, 600), None), ears=((320, 150), 'head'), head=((300, 390), 'body'), eyes=((198, 264), 'head'),
    arm_left=((292, 456), 'body'), scarf=((300, 420), 'body'))
BACK = {part: JOINTS[part] for part in ('leg_left', 'leg_right', 'arm_left', 'arm_right', 'body', 'ears', 'head', 'scarf')}
BACK['tail'] = ((296, 590), 'body')  # now before him

DRAWN = dict(
    diz_side_ears=(side_ears(), SIDE['ears']), diz_side_head=(side_head(), SIDE['head']),
    diz_side_eyes_open=(side_eye(), SIDE['eyes']), diz_side_eyes_closed=(side_eye(closed=True), SIDE['eyes']),
    diz_side_body=(side_body(), SIDE['body']), diz_side_scarf=(side_scarf(), SIDE['scarf']),
    diz_back_ears=(back_ears(), BACK['ears']), diz_back_head=(back_head(), BACK['head']),
    diz_back_body=(back_body(), BACK['body']), diz_back_scarf=(back_scarf(), BACK['scarf']))
PICTURES = {name: picture(body, joint[0]) for name, (body, joint) in DRAWN.items()}

LIMBS = dict(tail='diz_tail', arm_left='diz_arm_left_rest', arm_right='diz_arm_right_rest', leg_left='diz_leg_left',
             leg_right='diz_leg_right')
RIGS = dict(
    diz_side=rig('diz_side', SIDE, list(SIDE), (300, 700), looks=dict(eyes=dict(open={}, closed={})),
                 shared=LIMBS | dict(arm_right='diz_arm_left_rest', leg_right='diz_leg_left')),
    diz_back=rig('diz_back', BACK, list(BACK), (300, 700), shared=LIMBS))
