"""The phone's own sheets and banner: flat white shapes that can be tinted, so that they do not look
like the game's."""
from draw import *

PICTURES = dict(
    phone_card=(128, 128, flat(box(0, 0, 128, 128, 52), '#FFFFFF'), (56, 56, 56, 56)),
    phone_pill=(128, 116, flat(box(0, 0, 128, 116, 58), '#FFFFFF'), (60, 57, 60, 57)),
    phone_knob=(56, 56, flat(circle(28, 28, 27), '#FFFFFF')),
)
