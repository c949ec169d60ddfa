"""Panels, buttons, counters and the signs on them. What stretches is a nine-slice."""
from draw import *

INK, TROUGH = '#0F3F9E', '#0E2468'


def panel():
    rim = down(18, 318, '#8FDCFF', '#43ADFB', '#2A86EC', '#1D74E4')
    return (soft(box(22, 30, 276, 308, 66), '#04103F', .45, 9) + flat(box(16, 12, 288, 318, 70), INK)
            + flat(box(22, 18, 276, 300, 64), rim)
            + line('M34 96V84A54 54 0 0 1 88 26H232A54 54 0 0 1 286 84V96', '#E4F8FF', 6, .9)
            + flat(box(42, 38, 236, 260, 46), '#1660CC') + flat(box(44, 42, 232, 254, 44), '#FFC933')
            + flat(box(49, 47, 222, 244, 39), down(47, 291, '#FFFFFF', '#E4F3FF')))


def well():
    return flat(box(4, 4, 152, 152, 38), '#9CC9F0') + flat(box(4, 9, 152, 147, 36), '#CFE7FC')


def ribbon():
    tails = path('M14 62H170V170H14L52 116Z') + path('M706 62H550V170H706L668 116Z')
    folds = path('M106 152H168V170Z') + path('M614 152H552V170Z')
    front = path('M104 34Q104 20 120 19Q360 2 600 19Q616 20 616 34V140Q616 154 600 153Q360 136 120 153'
                 'Q104 154 104 140Z')
    threads = 'M112 40Q360 22 608 40M112 134Q360 117 608 134'
    return (solid(tails, 'sky', rim=6, ink='#0B2F86', paint=down(62, 170, '#2C7BEA', '#1450B8'), depth=.8)
            + outline(folds, '#0A2670', 2) + solid(front, 'sky', ink='#0B2F86', paint=down(
                12, 154, '#6CC8FF', '#2E90F5', '#2478E6', '#1B62D8'), depth=.9)
            + place(line(threads, '#A65F00', 9, .35), 0, 3) + line(threads, '#FFD242', 7))


def button(family):
    """A thick lower lip says: press me."""
    rim, deep, base, light, _ = FAMILY[family]
    shine = path('M24 56A42 40 0 0 1 64 19H256A42 40 0 0 1 296 56Q160 66 24 56Z')
    return (soft(box(14, 22, 292, 110, 50), '#04103F', .45, 6) + flat(box(8, 6, 304, 122, 54), rim)
            + flat(box(14, 24, 292, 98, 48), deep)
            + flat(box(14, 12, 292, 97, 48), linear([(0, light), (.42, base), (1, base)], (0, 12), (0, 109)))
            + flat(shine, linear([(0, '#FFFFFF', .55), (1, '#FFFFFF', .1)], (0, 19),
                                 (0, 62))) + highlight('M34 44Q42 25 66 23', 8) + spark(84, 23, 4))


def knob(family, sign, ink):
    """A small round button with a white sign."""
    return (solid(circle(64, 60, 46), family, rim=6, ink='#FFFFFF', depth=.5) + place(line(sign, ink, 20, .6), 0, 4)
            + line(sign, '#FFFFFF', 15) + highlight('M28 50C32 36 40 30 50 26', 6))


def coin():
    """The mark on every coin is a candle flame, the sign of the village."""
    flame = path('M128 76C134 108 168 124 166 160C164 186 146 198 128 198C110 198 92 186 90 160C89 142 '
                 '100 134 106 120C112 128 114 132 116 138C126 122 130 100 128 76Z')
    return (solid(circle(128, 128, 108), 'gold', rim=8) + flat(circle(128, 132, 78), '#B86A00', .75)
            + flat(circle(128, 136, 77), down(58, 210, '#FFB319', '#FFDB4D')) + place(flat(flame, '#B86A00'), 0, 5)
            + outline(flame, '#FFF3B8', 2) + highlight('M42 112C46 76 68 52 96 42', 14) + spark(40, 140, 7))


def heart():
    shape = path('M128 232C96 206 20 160 20 94C20 50 52 26 84 26C106 26 120 38 128 52C136 38 150 26 172 '
                 '26C204 26 236 50 236 94C236 160 160 206 128 232Z')
    return solid(shape, 'red', rim=8) + highlight('M46 104C44 74 60 56 82 54', 18) + spark(56, 136, 9)


STAR = path('M128 22C136 22 142 28 146 36L168 82L218 90C238 93 242 112 228 126L192 162L201 212C204 '
            '232 188 242 170 232L128 209L86 232'
            'C68 242 52 232 55 212L64 162L28 126C14 112 18 93 38 90L88 82L110 36C114 28 120 22 128 22Z')


def gold_star():
    return solid(STAR, 'gold', rim=8) + highlight('M50 116Q70 108 92 106') + spark(112, 92, 7)


def empty_star():
    return outline(STAR, '#7FB2EC', 8) + flat(STAR, down(22, 236, '#A9CDF2', '#CFE7FC'))


def pill():
    return flat(box(4, 6, 232, 72, 36), '#FFFFFF', .95) + flat(box(9, 11, 222, 62, 31), TROUGH) + flat(
        box(9, 16, 222, 57, 28), down(16, 73, '#1B3A94', '#24489F'))


def bar():
    return (flat(box(4, 4, 312, 64, 32), INK) + flat(box(9, 9, 302, 54, 27), '#FFFFFF')
            + flat(box(16, 16, 288, 40, 20), TROUGH) + flat(box(16, 21, 288, 35, 17), '#1B3A94'))


def bar_fill():
    return flat(box(0, 0, 160, 40, 20), '#C87400') + flat(box(
        0, 0, 160, 37, 18), down(0, 37, '#FFF08A', '#FFC421', '#FF9D0A')) + flat(box(12, 6, 136, 9, 5), '#FFFFFF', .8)


def slot():
    return (soft(box(16, 24, 168, 166, 54), '#04103F', .4, 6) + flat(box(10, 8, 180, 180, 58), INK)
            + flat(box(16, 14, 168, 168, 52), down(14, 182, '#FFFFFF', '#CFEBFF', '#5AB9FB'))
            + flat(box(28, 26, 144, 142, 42), '#1660CC')
            + flat(box(28, 31, 144, 137, 41), down(31, 168, '#2F8DF2', '#5FC2FF')))


def badge():
    return solid(circle(48, 46, 34), 'gold', rim=5, ink='#FFFFFF')


def bubble():
    """A task waits here: nine-slice, its tip is drawn by the scene."""
    return soft(box(14, 20, 212, 130, 46), MEADOW_SHADE, .4, 6) + flat(box(10, 8, 220, 136, 50), INK) + flat(
        box(17, 15, 206, 122, 43), down(15, 137, '#FFFFFF', '#EAF6FF'))


def gear():
    teeth = ''.join(turn(box(106, 18, 44, 60, 14), angle) for angle in range(0, 360, 45))
    return solid(teeth + circle(128, 128, 82), 'white', rim=8, ink='#2B57B5', depth=.8) + flat(
        circle(128, 128, 36), '#2B57B5') + flat(circle(128, 132, 32), '#3D86E6')


FRAME = ((0, .10, INK), (.09, .70, None), (.68, .86, '#F8B21E'), (.85, 1, '#0D1C55')
         )  # from, to as share of the thickness, colour


def frame_edge():
    """96 x 96, its outer side up. Shaded across the thickness only, so that it may be turned."""
    white = down(9, 67, '#FFFFFF', '#E3F4FF', '#8CCFFF')
    return ''.join(
        flat(box(-1, 96 * start, 98, 96 * (end - start), 0), colour or white) for start, end, colour in FRAME)


def frame_corner():
    """192 x 192, open inside so that it lies over the cells."""
    white = radial([(0, '#8CCFFF'), (.651, '#8CCFFF'), (.8, '#E3F4FF'), (.955, '#FFFFFF'), (1, '#FFFFFF')],
                   (192, 192), 192)
    arc = lambda r: f'A{r:g} {r:g} 0 0'
    band = lambda R, r: path(
        f'M{192 - R:g} 193V192{arc(R)} 1 192 {192 - R:g}H193V{192 - r:g}H192{arc(r)} 0 {192 - r:g} 192V193Z')
    return ''.join(flat(band(192 - 96 * start, 192 - 96 * end), colour or white) for start, end, colour in FRAME)


def sliced(width, height, body, side, cap):
    """A nine-slice: `side` pixels stay whole at the left and right, `cap` at the top and bottom."""
    return Picture(width, height, body, (side, cap, side, cap))


PICTURES = dict(
    panel=sliced(320, 360, panel(), 110, 110), well=sliced(160, 160, well(), 50, 50), ribbon=sliced(720, 190, ribbon(), 190, 95),
    btn_primary=sliced(320, 140, button('green'), 70, 70), btn_secondary=sliced(320, 140, button('blue'), 70, 70),
    btn_gold=sliced(320, 140, button('gold'), 70, 70), btn_close=(128, 128, knob('red', 'M46 42L82 78M82 42L46 78', '#8F0636')),
    plus=(128, 128, knob('green', 'M64 39V81M43 60H85', '#0A5A33')),
    check=(128, 128, knob('green', 'M42 62L58 78L86 44', '#0A5A33')), coin=(256, 256, coin()),
    heart=(256, 256, heart()), star=(256, 256, gold_star()), star_empty=(256, 256, empty_star()),
    gear=(256, 256, gear()), pill=sliced(240, 80, pill(), 40, 40), bar=sliced(320, 72, bar(), 36, 36), bar_fill=sliced(160, 40, bar_fill(), 20, 20),
    slot=(200, 200, slot()), badge=(96, 96, badge()), bubble=sliced(240, 160, bubble(), 60, 60),
    frame_edge=(96, 96, frame_edge()), frame_corner=(192, 192, frame_corner()))
