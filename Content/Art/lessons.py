"""Pointers of tutorials and dialogues, and the plates for speech."""
from draw import *
from interface import INK, sliced


def glove(pressing=False):
    """A hand in a white glove. Its place is the tip of the first finger."""
    finger = box(74, 40 if pressing else 16, 46, 150, 23)
    fingers = box(112, 96, 42, 80, 20) + box(146, 104, 40, 74, 19) + box(178, 116, 34, 64, 16)
    thumb = turn(box(26, 138, 84, 42, 21), 38, 68, 159)
    palm = box(74, 118, 138, 104, 46)
    folds = ''.join(line(f'M{x} {y}V{y + 34}', '#8FB4E6', 6, .9) for x, y in ((131, 122), (165, 128)))
    cuff = box(84, 204, 122, 50, 20)
    return turn(solid(cuff, 'sky', rim=8, depth=.7) + flat(box(92, 240, 106, 7, 3), '#FFC933')
                + solid(finger + fingers + thumb + palm, 'white', rim=8, ink=INK, depth=.8) + folds
                + highlight('M88 62V110' if pressing else 'M88 40V100', 9) + spark(88, 124, 5), -24, 97, 30)


def ripple():
    """A ripple from the tapping finger."""
    return line('M22 80A58 58 0 1 1 138 80A58 58 0 1 1 22 80', '#FFFFFF', 13)


def speech():
    """A bubble that floats over the speaker on the map."""
    bubble = path('M64 10C98 10 120 30 120 56C120 82 98 100 72 102L64 120L54 102C28 98 8 80 8 56C8 30 30 10 64 10Z')
    dots = ''.join(flat(circle(x, 57, 9), '#2A86EC') for x in (36, 64, 92))
    return solid(bubble, 'white', rim=6, ink=INK, depth=.5) + dots


def name_tag():
    """The speaker's name: a ribbon over the plate's upper edge."""
    cloth = box(12, 10, 256, 84, 26)
    threads = 'M36 22H244M36 82H244'
    return (solid(cloth, 'sky', rim=7, ink='#0B2F86', paint=down(10, 94, '#6CC8FF', '#2E90F5', '#1B62D8'), depth=.7)
            + line(threads, '#FFD242', 5))


def go_on():
    """Shows that the page is complete, and that a tap turns it."""
    return solid(path('M18 22Q14 12 26 12H74Q86 12 82 22L58 64Q50 74 42 64Z'), 'gold', rim=6, ink='#FFFFFF', depth=.6) + highlight(
        'M28 22H52', 5)


PICTURES = dict(
    hand_tap=Picture(330, 300, place(glove(), 20, 20), pivot=(118, 34)),
    hand_press=Picture(330, 300, place(glove(True), 20, 20), pivot=(126, 54)),
    hand_ripple=(160, 160, ripple()),
    dialog_speech=(128, 128, speech()),
    dialog_name=sliced(280, 108, name_tag(), 60, 53),
    dialog_go_on=(100, 84, go_on()))
