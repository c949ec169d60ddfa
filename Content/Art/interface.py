"""Panels, buttons, counters and their signs. Pictures that stretch are nine-slices."""
from draw import *

INK, TROUGH = '#0F3F9E', '#0E2468'


class Palette(NamedTuple):
    """The colours of a popup: its panel, wells, ribbon and slots."""
    ink: str = INK
    rim: tuple = ('#8FDCFF', '#43ADFB', '#2A86EC', '#1D74E4')
    groove: str = '#1660CC'
    plate: str = '#E4F3FF'
    well: tuple = ('#9CC9F0', '#CFE7FC')
    cloth: tuple = ('#6CC8FF', '#2E90F5', '#2478E6', '#1B62D8')
    tails: tuple = ('#2C7BEA', '#1450B8')
    seam: str = '#0B2F86'
    fold: str = '#0A2670'
    frame: tuple = ('#CFEBFF', '#5AB9FB')
    hollow: tuple = ('#2F8DF2', '#5FC2FF')
    family: str = 'sky'


PLAIN = Palette()


def panel(palette=PLAIN):
    rim = down(18, 318, *palette.rim)
    return (soft(box(22, 30, 276, 308, 66), '#04103F', .45, 9) + flat(box(16, 12, 288, 318, 70), palette.ink)
            + flat(box(22, 18, 276, 300, 64), rim)
            + line('M34 96V84A54 54 0 0 1 88 26H232A54 54 0 0 1 286 84V96', '#E4F8FF', 6, .9)
            + flat(box(42, 38, 236, 260, 46), palette.groove) + flat(box(44, 42, 232, 254, 44), '#FFC933')
            + flat(box(49, 47, 222, 244, 39), down(47, 291, '#FFFFFF', palette.plate)))


def well(palette=PLAIN):
    return flat(box(4, 4, 152, 152, 38), palette.well[0]) + flat(box(4, 9, 152, 147, 36), palette.well[1])


def ribbon(palette=PLAIN):
    tails = path('M14 62H170V170H14L52 116Z') + path('M706 62H550V170H706L668 116Z')
    folds = path('M106 152H168V170Z') + path('M614 152H552V170Z')
    front = path('M104 34Q104 20 120 19Q360 2 600 19Q616 20 616 34V140Q616 154 600 153Q360 136 120 153'
                 'Q104 154 104 140Z')
    threads = 'M112 40Q360 22 608 40M112 134Q360 117 608 134'
    return (solid(tails, palette.family, rim=6, ink=palette.seam, paint=down(62, 170, *palette.tails), depth=.8)
            + outline(folds, palette.fold, 2)
            + solid(front, palette.family, ink=palette.seam, paint=down(12, 154, *palette.cloth), depth=.9)
            + place(line(threads, '#A65F00', 9, .35), 0, 3) + line(threads, '#FFD242', 7))


def button_lip(family):
    """The lip below a button's face, which makes it look raised."""
    rim, deep, *_ = FAMILY[family]
    return (soft(box(14, 22, 292, 110, 50), '#04103F', .45, 6) + flat(box(8, 15, 304, 113, 54), rim)
            + flat(box(14, 24, 292, 98, 48), deep))


def button_face(family):
    """The face of a button. It sinks into the lip when pressed, so it has only the upper half of
    the rim."""
    rim, _, base, light, _ = FAMILY[family]
    shine = path('M24 56A42 40 0 0 1 64 19H256A42 40 0 0 1 296 56Q160 66 24 56Z')
    return (flat(path('M8 69V60A54 54 0 0 1 62 6H258A54 54 0 0 1 312 60V69Z'), rim)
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


def heart(family='red'):
    shape = path('M128 232C96 206 20 160 20 94C20 50 52 26 84 26C106 26 120 38 128 52C136 38 150 26 172 '
                 '26C204 26 236 50 236 94C236 160 160 206 128 232Z')
    return solid(shape, family, rim=8) + highlight('M46 104C44 74 60 56 82 54', 18) + spark(56, 136, 9)


STAR = path('M128 22C136 22 142 28 146 36L168 82L218 90C238 93 242 112 228 126L192 162L201 212C204 '
            '232 188 242 170 232L128 209L86 232'
            'C68 242 52 232 55 212L64 162L28 126C14 112 18 93 38 90L88 82L110 36C114 28 120 22 128 22Z')


def gold_star():
    return solid(STAR, 'gold', rim=8) + highlight('M50 116Q70 108 92 106') + spark(112, 92, 7)


def pill():
    return flat(box(4, 6, 232, 72, 36), '#FFFFFF', .95) + flat(box(9, 11, 222, 62, 31), TROUGH) + flat(
        box(9, 16, 222, 57, 28), down(16, 73, '#1B3A94', '#24489F'))


def bar():
    return (flat(box(4, 4, 312, 64, 32), INK) + flat(box(9, 9, 302, 54, 27), '#FFFFFF')
            + flat(box(16, 16, 288, 40, 20), TROUGH) + flat(box(16, 21, 288, 35, 17), '#1B3A94'))


def bar_fill():
    return flat(box(0, 0, 160, 40, 20), '#C87400') + flat(box(
        0, 0, 160, 37, 18), down(0, 37, '#FFF08A', '#FFC421', '#FF9D0A')) + flat(box(12, 6, 136, 9, 5), '#FFFFFF', .8)


def slot(palette=PLAIN):
    return (soft(box(16, 24, 168, 166, 54), '#04103F', .4, 6) + flat(box(10, 8, 180, 180, 58), palette.ink)
            + flat(box(16, 14, 168, 168, 52), down(14, 182, '#FFFFFF', *palette.frame))
            + flat(box(28, 26, 144, 142, 42), palette.groove)
            + flat(box(28, 31, 144, 137, 41), down(31, 168, *palette.hollow)))


def badge():
    return solid(circle(48, 46, 34), 'gold', rim=5, ink='#FFFFFF')


def bubble():
    """The bubble over a waiting task: a nine-slice, whose tip the scene draws."""
    return soft(box(14, 20, 212, 130, 46), MEADOW_SHADE, .4, 6) + flat(box(10, 8, 220, 136, 50), INK) + flat(
        box(17, 15, 206, 122, 43), down(15, 137, '#FFFFFF', '#EAF6FF'))


def bubble_tip():
    """Hangs below a bubble, 12 units into it, and hides the bubble's rim there."""
    return flat(path('M8 4H96Q84 8 78 18L60 50Q52 60 44 50L26 18Q20 8 8 4Z'), INK) + flat(
        path('M12 0H92Q80 6 72 16L56 42Q52 47 48 42L32 16Q24 6 12 0Z'), '#EAF6FF')


def tab(active):
    """A tab on the upper edge of a well. The active one runs into the well."""
    shape = 'M{0} 124V{1}Q{0} {2} {1} {2}H{3}Q{4} {2} {4} {1}V124Z'
    outer, inner = (path(shape.format(*sizes)) for sizes in ((6, 54, 8, 186, 234), (14, 56, 16, 184, 226)))
    if not active:
        return flat(outer, INK) + flat(inner, down(16, 124, '#6CC0FA', '#2F86EA', '#1F6AD2')) + highlight(
            'M28 56Q30 32 54 30', 6, .6)
    return flat(outer, INK) + flat(inner, '#FFC933') + flat(
        path(shape.format(20, 58, 22, 182, 220)), down(22, 124, '#FFFFFF', '#F2F9FF', '#CFE7FC'))


def toggle(on):
    """The trough of a switch. Its knob has a picture of its own."""
    deep, base = ('#0A8A40', '#33CF4F') if on else ('#6C8FC4', '#A9C4E8')
    return flat(box(4, 4, 152, 84, 42), '#0A5A33' if on else '#4468A8') + flat(box(10, 10, 140, 72, 36), deep) + flat(
        box(10, 17, 140, 65, 33), base)


def knob_plain():
    """A knob that slides: a white ball with a blue heart."""
    return (solid(circle(64, 61, 48), 'white', rim=7, ink='#2B57B5', depth=.6) + flat(circle(64, 61, 17), '#2B57B5')
            + flat(circle(64, 63, 15), '#3D9BF5') + highlight('M32 56Q36 38 50 31', 7, .9))


def ring(radius, width, colour, opacity=1):
    return line(f'M115 {115 - radius}A{radius} {radius} 0 1 1 114.9 {115 - radius}Z', colour, width, opacity)


def hold_ring():
    """A ring that fills around a resting finger."""
    return ring(88, 22, '#F08C00') + ring(88, 17, '#FFC421') + ring(92, 5, '#FFF1A0')


def hold_ring_back():
    return ring(88, 36, '#0F3F9E', .9) + ring(88, 24, '#CFE7FC')


def field():
    """A text field."""
    return flat(box(4, 4, 192, 92, 34), '#2B7BE0') + flat(box(9, 9, 182, 82, 29), '#B9D9F7') + flat(
        box(9, 15, 182, 76, 27), '#FFFFFF')


def open_list():
    """The list of a drop-down list, which floats over the screen."""
    return (soft(box(14, 24, 172, 122, 34), '#04103F', .45, 6) + flat(box(4, 8, 192, 128, 36), '#2B7BE0')
            + flat(box(9, 13, 182, 118, 31), '#FFFFFF'))


def row(rim, upper, lower):
    """The plate of one entry in a list."""
    return (soft(box(8, 12, 184, 104, 32), '#0E3C8A', .3, 4) + flat(box(6, 6, 188, 108, 34), rim) + flat(
        box(11, 11, 178, 94, 29), down(11, 105, upper, lower)) + line('M38 16H162', '#FFFFFF', 5, .9))


def checkbox():
    return flat(box(6, 6, 84, 84, 24), '#2B7BE0') + flat(box(12, 12, 72, 72, 18), '#B9D9F7') + flat(
        box(12, 18, 72, 66, 17), '#FFFFFF')


def tick():
    """A free-standing check mark, larger than its box."""
    d = 'M26 62L52 88L104 30'
    return place(line(d, NIGHT, 34, .3), 0, 6) + line(d, '#0A5A33', 36) + line(d, '#33CF4F', 22) + line(
        'M28 60L52 84L102 28', '#A9F57C', 6, .9)


def spinner():
    """A ring of fading beads, to be turned."""
    beads = ''.join(flat(circle(64 + 44 * math.sin(a), 64 - 44 * math.cos(a), 6 + i * .65), '#FFFFFF', .15 + i * .085)
                    for i, a in ((i, i * math.tau / 10) for i in range(11) if i))
    return outline(beads, '#1C5FD8', 3)


def dot():
    """A dot that marks something new."""
    return solid(circle(32, 30, 20), 'red', rim=5, ink='#FFFFFF', depth=.4) + highlight('M20 28Q22 20 28 17', 4)


def missing():
    """Stands in for a picture that does not exist."""
    return (flat(box(6, 6, 116, 116, 30), '#B7CDEA') + flat(box(14, 14, 100, 100, 23), '#DCE9F8')
            + line('M48 52Q48 36 64 36T80 52Q80 64 64 68V76', '#9DB8DC', 11) + flat(circle(64, 94, 7), '#9DB8DC'))


def sliced(width, height, body, side, cap, scale=1.):
    """A nine-slice: `side` units stay whole at the left and right, `cap` at the top and bottom.

    `scale` brings it to the largest size at which it is used.
    """
    side, cap = round(side * scale), round(cap * scale)
    return Picture(width * scale, height * scale, place(body, 0, 0, scale), (side, cap, side, cap))


PICTURES = dict(
    white=(16, 16, flat(box(-1, -1, 18, 18, 0), '#FFFFFF')),
    missing=(128, 128, missing()),
    panel=sliced(320, 360, panel(), 110, 110, 1.15),
    panel_small=sliced(320, 360, panel(), 110, 110, .8),
    well=sliced(160, 160, well(), 50, 50),
    ribbon=sliced(720, 190, ribbon(), 190, 94, 1.42),
    btn_primary=sliced(320, 140, button_face('green'), 70, 69, 1.4),
    btn_primary_lip=sliced(320, 140, button_lip('green'), 70, 69, 1.4),
    btn_secondary=sliced(320, 140, button_face('blue'), 70, 69, 1.4),
    btn_secondary_lip=sliced(320, 140, button_lip('blue'), 70, 69, 1.4),
    btn_gold=sliced(320, 140, button_face('gold'), 70, 69, 1.4),
    btn_gold_lip=sliced(320, 140, button_lip('gold'), 70, 69, 1.4),
    btn_close=(128, 128, knob('red', 'M46 42L82 78M82 42L46 78', '#8F0636')),
    plus=(128, 128, knob('green', 'M64 39V81M43 60H85', '#0A5A33')),
    check=(128, 128, knob('green', 'M42 62L58 78L86 44', '#0A5A33')),
    btn_confirm=(176, 176, place(knob('green', 'M42 62L58 78L86 44', '#0A5A33'), 0, 0, 1.375)),
    coin=(256, 256, inset(coin(), .96)),
    heart=(256, 256, inset(heart(), .91)),
    star=(256, 256, inset(gold_star(), .91)),
    pill=sliced(240, 80, pill(), 40, 39),
    bar=sliced(320, 72, bar(), 36, 35, 1.25),
    bar_fill=sliced(160, 40, bar_fill(), 20, 19, 1.25),
    slot=(200, 200, slot()),
    badge=(96, 96, badge()),
    badge_dot=(64, 64, dot()),
    bubble=sliced(240, 160, bubble(), 64, 64),
    bubble_tip=(104, 60, bubble_tip()),
    tab_active=sliced(240, 124, tab(True), 60, 60),
    tab_inactive=sliced(240, 124, tab(False), 60, 60),
    toggle_on=(160, 92, toggle(True)),
    toggle_off=(160, 92, toggle(False)),
    toggle_knob=(88, 92, place(knob_plain(), 0, 0, .69)),
    slider_knob=(128, 128, knob_plain()),
    field=sliced(200, 100, field(), 40, 40),
    list=sliced(200, 160, open_list(), 50, 62),
    list_arrow=(64, 64, line('M14 23L32 42L50 23', '#2B7BE0', 13)),
    row=sliced(200, 124, row('#8FBDF0', '#FFFFFF', '#EAF4FF'), 46, 46),
    row_own=sliced(200, 124, row('#F0A21E', '#FFFDF0', '#FFEBAE'), 46, 46),
    checkbox=(96, 96, checkbox()),
    tick=(128, 116, tick()),
    spinner=(128, 128, spinner()),
    hold_ring=(230, 230, hold_ring()),
    hold_ring_back=(230, 230, hold_ring_back()),
)
