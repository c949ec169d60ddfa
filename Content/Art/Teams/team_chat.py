"""The team's chat: speech bubbles, notes of events, and the banners of team events."""
from draw import *
from interface import knob, sliced

INK = '#0F3F9E'


def speech(rim, upper, lower, own=False):
    """A bubble whose tip points at the speaker: to the left, or to the right for the player's
    own."""
    side = (lambda shape: flip(shape, 100)) if own else (lambda shape: shape)
    outer = side(box(24, 6, 170, 118, 38) + path('M40 24L6 40Q-1 45 6 50L40 70Z'))
    inner = side(box(29, 11, 160, 104, 33) + path('M40 30L13 43Q9 45 13 48L40 62Z'))
    return (soft(side(box(28, 14, 164, 112, 36)), '#0E3C8A', .3, 4) + flat(outer, rim) + flat(inner, down(11, 115, upper, lower))
            + line('M62 17H138', '#FFFFFF', 5, .9))


def note(rim, upper, lower):
    """A note in the chat, such as that a member came, left or was promoted."""
    return flat(box(4, 4, 152, 72, 34), rim) + flat(box(8, 8, 144, 62, 30), down(8, 70, upper, lower))


def banner(rim, upper, lower):
    """The head of an event's card, above the panorama."""
    top = path('M6 96V40Q6 6 40 6H160Q194 6 194 40V96Z')
    return flat(top, rim) + flat(path('M12 90V40Q12 12 40 12H160Q188 12 188 40V90Z'), down(12, 90, upper, lower)) + line('M40 20H160', '#FFFFFF', 5, .6)


def flag():
    """The sign to report a message."""
    pole = box(30, 14, 12, 74, 6)
    cloth = path('M42 18Q58 8 70 18T88 20V52Q76 60 66 52T42 54Z')
    return solid(pole, 'white', rim=4, drop=False, depth=.3) + solid(cloth, 'red', rim=5, drop=False, depth=.4) + highlight('M48 26Q56 20 62 24', 5)


def plane():
    """The sign to send: a paper plane."""
    wing = path('M18 60L112 16L84 108L58 80Z')
    return solid(wing, 'white', rim=6, depth=.4) + flat(path('M56 78L104 24L68 92Z'), '#A9CDF2') + highlight('M34 58L84 34', 6)


PICTURES = dict(
    chat_bubble=sliced(200, 132, speech('#8FBDF0', '#FFFFFF', '#F1F8FF'), 70, 62),
    chat_bubble_own=sliced(200, 132, speech('#4DBE6A', '#F4FFEC', '#D5F8C4', own=True), 70, 62),
    chat_note_green=sliced(160, 80, note('#7DC98C', '#EFFFE8', '#D8F7CC'), 40, 39),
    chat_note_pink=sliced(160, 80, note('#EE9BB4', '#FFF3F6', '#FFDDE6'), 40, 39),
    chat_banner_start=sliced(200, 100, banner('#0A5A33', '#A9F57C', '#33CF4F'), 50, 48),
    chat_banner_end=sliced(200, 100, banner('#471089', '#DCA8FF', '#A44FFF'), 50, 48),
    chat_flag=(100, 96, flag()),
    chat_send=(128, 124, plane()),
    btn_info=(128, 128, knob('blue', 'M64 62V84', '#0B2F86') + flat(circle(64, 42, 9), '#FFFFFF')),
)
